namespace Quillmarsh.Game;

/// <summary>A screen that takes its place on the window stacks.</summary>
public interface iWindow
{
    /// <summary>Switches the black backdrop for this window.</summary>
    void SetBlackStatus(bool status);

    /// <summary>True when the top bar stays above the backdrop while this window is up.</summary>
    bool StillShowTopBar();

    /// <summary>Closes with the out transition.</summary>
    void Hide();

    /// <summary>Closes at once.</summary>
    void HideImmediately();

    bool CanCloseFromBlackClick();

    /// <summary>True while the window counts as open.</summary>
    bool Shown();

    void AddOnCloseCallback(Action callback);

    /// <summary>True when the backdrop should stay on while this is the top window.</summary>
    bool IsBlackEnabled();

    /// <summary>Another window has opened above this one.</summary>
    void LostFocus();

    /// <summary>The windows above this one have all closed.</summary>
    void GainedFocus();

    /// <summary>True when the window itself presents a purchase that was pending.</summary>
    bool HasCustomPendingSkuMessage();
}
