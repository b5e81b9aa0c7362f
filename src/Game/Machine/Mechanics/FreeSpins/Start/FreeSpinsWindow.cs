using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A window that holds the machine before free spins. Most such windows settle what the spins bring, so no click beside
/// them closes them.
/// </summary>
public abstract class FreeSpinsWindow : Component, iWindow
{
    protected Action? _onClose;
    protected bool _shown, _hiding;

    public abstract void Hide();
    public abstract void HideImmediately();
    public abstract void SetBlackStatus(bool status);

    public void AddOnCloseCallback(Action callback) => _onClose += callback;
    public bool Shown() => _shown;
    public virtual bool CanCloseFromBlackClick() => false;
    public bool StillShowTopBar() => false;
    public bool IsBlackEnabled() => true;
    public bool HasCustomPendingSkuMessage() => false;

    public void LostFocus()
    {
    }

    public void GainedFocus()
    {
    }
}
