using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Windows may keep the bar, or a part of it, in front of them.
public partial class LobbyTopBar
{
    private const string WINDOWS = "FSW";
    private const int ABOVE_WINDOWS = 200;

    public SortGroup? _creditBalanceCanvas;
    public SortGroup? _keyManagerCanvas;

    // The parts that are lifted over all windows now.
    private readonly Dictionary<SortGroup, CanvasValues> _canvasList = [];

    private bool _aboveBlack;

    /// <summary>How something was sorted before it was lifted.</summary>
    public record struct CanvasValues(bool _overrideSorting, string _sortingLayerName, int _sortingOrder);

    /// <summary>Draws the bar above the backdrop, or below it again.</summary>
    /// <param name="aboveBlack">Above the backdrop, together with the windows.</param>
    /// <param name="moveXp">Makes no difference.</param>
    public void MoveAboveBlack(bool aboveBlack, bool moveXp)
    {
        if (_aboveBlack == aboveBlack)
            return;
        _aboveBlack = aboveBlack;
        Node.Require<SortGroup>().SortingLayer = aboveBlack ? WINDOWS : "Default";
        foreach (var part in new[] { _creditBalanceCanvas, _keyManagerCanvas })
            if (part.Exists() && !_canvasList.ContainsKey(part))
                part.SortingLayer = aboveBlack ? WINDOWS : "Default";
        if (aboveBlack)
            GreyOutIdleButtons(Node);
    }

    /// <summary>The balance counts up in front of the window.</summary>
    public void MoveCreditBalanceToTop() => MoveCanvasToTop(_creditBalanceCanvas);

    /// <summary>The balance lies behind the windows again.</summary>
    public void RestoreCreditBalance() => RestoreCanvas(_creditBalanceCanvas);

    /// <summary>The keys count up in front of the window.</summary>
    public void MoveKeyManagerToTop() => MoveCanvasToTop(_keyManagerCanvas);

    /// <summary>The keys lie behind the windows again.</summary>
    public void RestoreKeyManager() => RestoreCanvas(_keyManagerCanvas);

    /// <summary>Lifts any part over all windows.</summary>
    public void MoveCanvasToTop(SortGroup? canvas)
    {
        if (!canvas.Exists())
            return;
        _canvasList.TryAdd(canvas, new CanvasValues(canvas.Enabled, canvas.SortingLayer, canvas.Order));
        canvas.Enabled = true;
        canvas.SortingLayer = WINDOWS;
        canvas.Order = ABOVE_WINDOWS;
        GreyOutIdleButtons(canvas.Node);
    }

    /// <summary>Puts a lifted part back.</summary>
    public void RestoreCanvas(SortGroup? canvas)
    {
        if (!canvas.Exists() || !_canvasList.Remove(canvas, out var before))
            return;
        canvas.Enabled = before._overrideSorting;
        canvas.SortingLayer = _aboveBlack ? WINDOWS : before._sortingLayerName;
        canvas.Order = before._sortingOrder;
    }

    // No backdrop darkens what lies in front of it. `UiManager` lights the buttons again when they take clicks.
    private static void GreyOutIdleButtons(Node lifted)
    {
        foreach (var button in lifted.GetAllBelow<SpriteButtonWrapper>())
            button.Interactable = button.Enabled;
    }
}
