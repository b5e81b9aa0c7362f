using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A window before free spins that settles what they bring, so that no click beside it closes it.</summary>
public abstract class FreeSpinsChoiceWindow : Component, iWindow
{
    protected Action? _onClose;
    protected bool _shown, _hiding;

    public abstract void Show();
    public abstract void Hide();
    public abstract void HideImmediately();
    public abstract void SetBlackStatus(bool status);

    public void AddOnCloseCallback(Action callback) => _onClose += callback;
    public bool Shown() => _shown;
    public bool CanCloseFromBlackClick() => false;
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
