using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>An effect that tells of its clip's moments, and is gone at the one called "Destroy".</summary>
public sealed class GenericAnimation : Component
{
    /// <summary>Raised at the moment that <see cref="_completedEventName"/> names.</summary>
    public event Action<string>? OnComplete;

    /// <summary>Raised at every moment of the clip.</summary>
    public event Action<string>? OnEvent;

    public AnimationEventsListener? _eventListener;
    public string _completedEventName = "Completed";
    public bool _destroyOnCompletion = true;
    public Animator? _animator;

    /// <summary>Holds the clip where it is.</summary>
    public void Stop() => _animator.OrNull()?.Enabled = false;

    /// <summary>Acts on a moment of the clip and passes it on.</summary>
    public void HandleEvent(string s)
    {
        if (s == _completedEventName)
            OnComplete.Raise(s);
        else if (s == "Destroy" && _destroyOnCompletion)
            Node.Destroy();
        OnEvent.Raise(s);
    }

    protected override void OnCreated() => _eventListener?.OnEventReceived += HandleEvent;
}
