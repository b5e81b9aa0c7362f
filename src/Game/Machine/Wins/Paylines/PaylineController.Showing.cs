using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class PaylineController
{
    private const float _SECONDS_BETWEEN_HIGHLIGHTS = 0.1f;

    /// <summary>The colour of the line being drawn.</summary>
    protected Color _targetColor { get; private set; }

    /// <summary>The line of the win before is still on the screen.</summary>
    protected bool _isPaylineShown { get; private set; }

    /// <summary>Prepares the shape of a win's line.</summary>
    protected virtual void CreatePayline(PaylineSymbolPositions payline)
    {
    }

    /// <summary>
    /// Draws the line of a win. <paramref name="firstLoop"/> marks the first win of a new list, and
    /// <paramref name="index"/> is the win's place in the list.
    /// </summary>
    protected virtual void ShowInARowMatchPayline(PaylineSymbolPositions payline, bool firstLoop, int index)
    {
    }

    /// <summary>Marks a win that counts anywhere.</summary>
    protected virtual void ShowScatterMatchPayline(PaylineSymbolPositions payline)
    {
    }

    /// <summary>Takes every drawn line off the screen.</summary>
    protected virtual void HidePayline()
    {
    }

    /// <summary>Puts the drawn lines back on the screen.</summary>
    protected virtual void ShowPayline()
    {
    }

    /// <summary>Called when a machine's assets have been loaded.</summary>
    public virtual void SetupSymbolHighlightSprites()
    {
    }

    /// <summary>Runs the clips of a theme's symbols through the first highlight, which keeps the last.</summary>
    public void LoadHighlightClips(IEnumerable<Symbol> symbols)
    {
        foreach (var symbol in symbols)
            if (symbol._anim is { } library)
                _symbolHighlights.FirstOrDefault()?.PlayClip(library);
    }

    /// <summary>Puts one of the highlights on one cell and lets that cell play its win.</summary>
    public void HighlightSymbol(int reelId, int symbolId, int symbolHighlightCounter)
    {
        if (ReelManagerView.instance.OrNull()?.GetSymbols(reelId, includeExtra: false)?[symbolId] is not { } cell)
            return;
        _go.Active = true;
        var highlight = _symbolHighlights[symbolHighlightCounter];
        highlight.Node.Active = true;
        // A highlight counts its rows from -1 at the top.
        highlight.Setup(cell.GetPosition(includeOffset: true) with { Z = 0 }, reelId, row: symbolId - 1);
        SymbolHighlight._gotHighlightController = false;
        cell.PlaySymbolAnim(highlight, new PaylineAnimationState());
    }

    private void Show(PaylineResult win, PaylineAnimationState state, int index)
    {
        var positions = new PaylineSymbolPositions(win);
        SlotMachine.instance.OrNull()?.OnPaylineAnimate.Raise(positions, state, index);
        SymbolHighlight._gotHighlightController = false;
        if (win._match == PaylineResultMatchType.Scatter)
        {
            ForgetLine();
            ShowScatterMatchPayline(positions);
        }
        else if (win._match == PaylineResultMatchType.InARow)
            ShowInARow(positions, state, index);
        if (state._animateIcons)
            AnimateSymbols(positions, state);
        InformationMessages.instance.OrNull()?.ShowPayline(win);
    }

    private void ForgetLine()
    {
        HidePayline();
        _isPaylineShown = false;
    }

    private void ShowInARow(PaylineSymbolPositions positions, PaylineAnimationState state, int index)
    {
        _targetColor = GetNextColor();
        if (!PaysWithoutLines)
        {
            CreatePayline(positions);
            ShowInARowMatchPayline(positions, state._firstItem, index);
            _isPaylineShown = true;
        }
        if (!state._firstLoop || !state._firstItem)
            return;
        for (var i = 0; i < positions._symbols.Length; i++)
            positions.GetSymbolForIdx(i).OrNull()?.PaylineHighlight(_SECONDS_BETWEEN_HIGHLIGHTS * i);
    }

    private void AnimateSymbols(PaylineSymbolPositions positions, PaylineAnimationState state)
    {
        var lastTallReel = -1;
        for (var i = 0; i < positions._symbols.Length; i++)
        {
            if (!positions.IsWinning(i, PaysWithoutLines) || positions.GetSymbolForIdx(i) is not { } cell)
                continue;
            if (i >= _symbolHighlights.Count && PaysWithoutLines && cell._AttachedTallSymbol.Exists())
            {
                // All pieces of a tall symbol play the same animation; those without a light of their own do so once.
                if (cell._ReelId == lastTallReel)
                    continue;
                lastTallReel = cell._ReelId;
            }
            var highlight = i < _symbolHighlights.Count ? _symbolHighlights[i] : _symbolHighlights.FirstOrDefault();
            cell.PlaySymbolAnim(highlight, state);
        }
    }

    private static bool PaysWithoutLines
    {
        get
        {
            var theme = SlotMachine.instance.OrNull()?._themeConfig;
            return theme != null && (theme._use1024Paylines || theme._useIslandPays);
        }
    }
}
