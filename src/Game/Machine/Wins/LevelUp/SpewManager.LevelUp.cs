namespace Quillmarsh.Game;

public partial class SpewManager : iWindow
{
    private bool _shown = false;
    private Action? _onClose;

    /// <summary>Celebrates a new level: the callbacks raise it and begin it; <see cref="AddOnCloseCallback"/> tells the end.</summary>
    public void ActivateJackpotMode(Action? onJackpotPrizeGiven, Action? onJackpotStart, Action? onCongratsScreenShow)
    {
    }

    /// <summary>The player has tapped.</summary>
    public void Advance()
    {
    }

    public void SetBlackStatus(bool status)
    {
    }

    public bool StillShowTopBar() => false;
    public void Hide() => Advance();
    public void HideImmediately() => Advance();
    public bool CanCloseFromBlackClick() => true;
    public bool Shown() => _shown;
    public void AddOnCloseCallback(Action callback) => _onClose += callback;
    public bool IsBlackEnabled() => true;

    public void LostFocus()
    {
    }

    public void GainedFocus()
    {
    }

    public bool HasCustomPendingSkuMessage() => false;
}
