using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One page of the paytable. It carries every layout, and shows the one that it is given data for.</summary>
public sealed class PaytablePage : Component
{
    private const float SLIDE = 36;
    private const float SLIDE_TIME = 0.22f;

    public LayoutSymbols _layoutSymbols = new();
    public LayoutTallSymbols _layoutTallSymbols = new();
    public LayoutTallSymbols _layoutTallSymbolsFull = new();
    public LayoutSymbolWithDescription _layoutSymbolWithDescription = new();
    public LayoutTallSymbolWithDescription _layoutTallSymbolWithDescription = new();
    public LayoutExpandingSymbol _layoutExpandingSymbol = new();
    public LayoutSymbolsGroup _layoutSymbolsGroup = new();
    public LayoutSymbolsGroup _layoutSymbolsGroupHorizontal = new();
    public LayoutCombinations _layoutCombinations = new();
    public LayoutPaylines _layoutPaylines = new();
    public LayoutPaylines1024 _layoutPaylines1024 = new();
    public LayoutCustomPage _layoutCustomPage = new();
    public LayoutTournament _layoutTournament = new();
    public LayoutProgressiveTournament _layoutProgressiveTournament = new();
    public LayoutMultipleSymbolsWithDescription _layoutMultipleSymbolsWithDescription = new();

    /// <summary>Raised whenever the page comes into sight.</summary>
    public event Action? _onEnabled;

    /// <summary>What a page explains, and how.</summary>
    public enum Layout
    {
        None = 0,
        Symbols = 1,
        TallSymbols = 2,
        TallSymbolAndSymbols = 3,
        SymbolWithDescription = 4,
        TallSymbolWithDescription = 5,
        ExpandingSymbol = 6,
        Paylines = 7,
        Paylines1024 = 8,
        TallSymbolsFull = 9,
        CustomPage = 10,
        Tournament = 11,
        ProgressiveTournament = 12,
        GroupSymbols = 13,
        MultipleSymbolsWithDescription = 14,
        GroupSymbolsHorizontal = 15,
        Combinations = 16,
    }

    public Layout _currentLayout { get; private set; }

    public Paytable _paytable { get; private set; } = null!;

    public string _captionText { get; private set; } = "";

    public string _detailsText { get; private set; } = "";

    /// <summary>Shows one layout and lets it fill itself.</summary>
    public void SetData(Paytable paytable, Layout layout, object?[] data)
    {
        _paytable = paytable;
        _currentLayout = layout;
        BaseLayout[] layouts =
        [
            _layoutSymbols, _layoutTallSymbols, _layoutTallSymbolsFull, _layoutSymbolWithDescription,
            _layoutTallSymbolWithDescription, _layoutExpandingSymbol, _layoutSymbolsGroup,
            _layoutSymbolsGroupHorizontal, _layoutPaylines, _layoutPaylines1024, _layoutCustomPage, _layoutTournament,
            _layoutProgressiveTournament, _layoutMultipleSymbolsWithDescription, _layoutCombinations,
        ];
        // Layouts may share their nodes, so all are hidden before the one is shown.
        foreach (var other in layouts)
            other._t?.Active = false;
        var chosen = Array.Find(layouts, one => one._layout == layout);
        if (chosen?._t == null)
            return;
        chosen._t.Active = true;
        chosen.SetData(this, data);
    }

    /// <summary>What the window writes above this page.</summary>
    public void SetCaption(string caption, string details)
    {
        _captionText = caption;
        _detailsText = details;
    }

    /// <summary>Lets the page come in from the side of the arrow that was pressed.</summary>
    public void SlideIn(int direction)
    {
        Tween.Kill(this);
        var group = Node.Require<Group>();
        group.Alpha = 0;
        Node.AddBox().AnchoredPosition = new Vector2(direction * SLIDE, 0);
        group.FadeTo(1, SLIDE_TIME).Id(this);
        Node.MoveAnchoredTo(Vector2.Zero, SLIDE_TIME).Ease(Ease.OutCubic).Id(this);
    }

    /// <summary>Turns to the page after this one, for the button under a prize.</summary>
    [Bindable]
    public void TurnOn() => _paytable.ForwardOnClick();

    protected override void OnEnabled() => _onEnabled.Raise();
}
