using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays the camera's moves and tells when one is over.</summary>
public class CameraAnimator : Component
{
    public static CameraAnimator? instance;

    private Animator? _anim;
    private Action? OnCameraTransistionComplete;

    protected override void OnCreated()
    {
        if (instance.Exists())
            Logger.LogError("CameraAnimator Error: multiple instances");
        instance = this;
        _anim = Get<Animator>();
    }

    /// <summary>Starts a move; the callback takes the place of one that still waits.</summary>
    public void Animate(string animTrigger, Action? onComplete)
    {
        OnCameraTransistionComplete = onComplete;
        _anim?.SetTrigger(animTrigger);
    }

    /// <summary>Lets the animator move the camera, or leaves it to whoever moves it by hand.</summary>
    public void SetAnimatorActive(bool active) => _anim?.Enabled = active;

    /// <summary>Called by the last frame of each move.</summary>
    [Bindable]
    public void CameraTransitionComplete()
    {
        var done = OnCameraTransistionComplete;
        OnCameraTransistionComplete = null;
        done?.Invoke();
    }
}
