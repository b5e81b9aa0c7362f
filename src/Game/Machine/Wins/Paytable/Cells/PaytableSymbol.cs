/*
 * Fills a tile with art and a list of wins, both sized from the tile's own box, which must be set
 * beforehand. LoadSymbol serves one symbol and LoadGroup several that pay together. Both call
 * SetPayouts first, because it places the nodes for art and wins, and the art is then measured
 * against the room this leaves. SetSymbolView makes the art of one copy, from a template or a
 * drawing. New nodes are added without removing earlier ones, so a tile should be loaded once.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A tile with a symbol or a group and what it wins, laid out for whatever size it is given.</summary>
public sealed class PaytableSymbol : Component
{
    private const float ROW_PITCH = 30;
    private const float WIDE_ROW_PITCH = 38;
    private const float LEAST_ART = 80;
    private const float GROUP_ART = 196;
    private const float WIDEST_ROWS = 210;
    private const float EDGE = 16;
    private const float GROUP_NAME_HEIGHT = 44;

    public Node _symbolPosition = null!;
    public Picture _background = null!;

    /// <summary>The plainer background of the low symbols.</summary>
    public Sprite? _lowBackground;
    public Node _panelPayouts = null!;
    public Template _row = null!;
    public Label _symbolNameText = null!;

    /// <summary>For art that is made of a template; a drawing is fitted to its place instead.</summary>
    public Vector3 _tallSymbolScaleX3 = Vector3.One;
    public Vector3 _tallSymbolScaleX2 = Vector3.One;
    public Vector3 _symbolScaleX1 = Vector3.One;

    private static SlotMachineModel Model => SlotMachine.instance!._model!;

    /// <summary>Shows a symbol; its wins stand under it, or beside it where a wide tile has several.</summary>
    public void LoadSymbol(Symbol symbol, bool showBackground, bool showExpandedView, bool showPayouts,
        bool ignoreScale, bool showPayoutsUnder, float[]? customPayouts = null)
    {
        var hints = symbol._paytableHints;
        var size = Node.Box!.Size;
        var pays = showPayouts ? PaytablePay.Of(symbol, Model, customPayouts) : [];
        // && binds tighter than ||, so a tall symbol has its wins beside it even in a narrow tile
        // or with a single win. showPayoutsUnder overrules both cases.
        var hasRoomBeside = size.X > size.Y && pays.Count > 1 || hints._isTallSymbol;
        SetPayouts(pays, beside: hasRoomBeside && !showPayoutsUnder, customHeights: showPayoutsUnder ? hints : null);
        // An expanding symbol is many only when it has expanded.
        var copies = hints._showStacked && (showExpandedView || !hints._isExpandingSymbol) ? hints._stackedCount : 1;
        for (var i = 0; i < copies; i++)
            SetSymbolView(symbol, showExpandedView, ignoreScale, i, isStacked: copies > 1);
        _background.Enabled = showBackground;
        if (PaytableKinds.IsLow(symbol))
            _background.Sprite = _lowBackground;
    }

    /// <summary>Shows what any mix of a group's symbols wins.</summary>
    public void LoadGroup(PayoutTable.Entry entry, bool showBackground, List<Symbol> symbols, string groupNameOverride)
    {
        var isWide = Node.Box!.Width > Node.Box.Height;
        SetPayouts(PaytablePay.Of(entry, Model), beside: isWide, customHeights: null, GROUP_ART);
        _background.Enabled = showBackground;
        var room = _symbolPosition.Box!.Size;
        var name = groupNameOverride.IsEmpty() ? entry._source._name : groupNameOverride;
        _symbolNameText.Text = "ANY " + name.ToUpperInvariant();
        _symbolNameText.Node.Put(0, 0, room.X, GROUP_NAME_HEIGHT);
        var artHeight = room.Y - GROUP_NAME_HEIGHT;
        // Each picture covers 0.3 of the one before it.
        var width = Math.Min(artHeight, room.X / (0.7f * symbols.Count + 0.3f));
        for (var i = 0; i < symbols.Count; i++)
        {
            // Neighbours are 0.7 of a width apart, so n pictures span 0.7n + 0.3 widths. Three
            // span 2.4, and their offsets are -0.7, 0 and 0.7 widths.
            var fromMiddle = (i - (symbols.Count - 1) / 2f) * width * 0.7f;
            var x = (room.X - width) / 2 + fromMiddle;
            _symbolPosition.PutPicture(symbols[i].PaytableArt, x, GROUP_NAME_HEIGHT, width, artHeight);
        }
    }

    private void SetPayouts(List<PaytablePay> pays, bool beside, Symbol.PaytableHints? customHeights,
        float? tallestArt = null)
    {
        var size = Node.Box!.Size;
        _panelPayouts.Active = pays.Count > 0;
        // Without wins the art gets the whole tile less a margin. The early return is needed
        // because PaytableRow.List reads its first row and can't take an empty list.
        if (pays.Count == 0)
        {
            _symbolPosition.Put(10, 8, size.X - 20, size.Y - 16);
            return;
        }
        // This is only the greatest pitch: 38 in tiles wider than 200, 26 in narrower ones less
        // than 200 high, otherwise 30. PaytableRow.List reduces it when the panel is too low.
        var pitch = ROW_PITCH;
        if (size.X > 200)
            pitch = WIDE_ROW_PITCH;
        else if (size.Y < 200)
            pitch -= 4;
        if (beside)
        {
            // A tile of 400 x 200 gives the rows min(210, 184) = 184 and the art 400 - 184 - 48 =
            // 168. The three edges become 16 at the left, 8 between and 24 at the right.
            var rowsWidth = Math.Min(WIDEST_ROWS, size.X / 2 - EDGE);
            var artWidth = size.X - rowsWidth - 3 * EDGE;
            _symbolPosition.Put(EDGE, 10, artWidth, size.Y - 20);
            _panelPayouts.Put(artWidth + 1.5f * EDGE, 14, rowsWidth, size.Y - 28);
        }
        else
        {
            // A custom height counts only above zero. Otherwise the rows take their natural
            // height, but leave at least LEAST_ART and 24 for margins.
            var rowsHeight = customHeights?._customPayoutBoxHeight > 0
                ? customHeights._customPayoutBoxHeight
                : Math.Min(pays.Count * pitch, size.Y - LEAST_ART - 24);
            var artHeight = customHeights?._customPayoutOffestHeight > 0
                ? customHeights._customPayoutOffestHeight
                : Math.Min(tallestArt ?? size.X - 20, size.Y - rowsHeight - 24);
            // Spare height is shared out above, between and below. With three wins in a tile of
            // 180 x 310 the rows take 90 and the art 160, so air is (310 - 160 - 90 - 24) / 3 =
            // 12.
            var air = (size.Y - artHeight - rowsHeight - 24) / 3;
            var width = Math.Min(WIDEST_ROWS, size.X - 2 * EDGE);
            _symbolPosition.Put(10, 7 + air, size.X - 20, artHeight);
            _panelPayouts.Put((size.X - width) / 2, artHeight + 10 + 2 * air, width, rowsHeight);
        }
        PaytableRow.List(_row, _panelPayouts, pays, pitch);
    }

    private void SetSymbolView(Symbol symbol, bool expanded, bool ignoreScale, int stackIndex, bool isStacked)
    {
        var hints = symbol._paytableHints;
        var room = _symbolPosition.Box!.Size;
        var hasTallPicture = hints._isTallSymbol && symbol._tallSymbolSprites.Length > 0;
        var picture = hasTallPicture ? symbol._tallSymbolSprites[^1] : symbol.PaytableArt;
        // A template goes before a picture, but the static and animated ones are tried only where
        // no picture exists. With neither, just the symbol's name is written.
        var template = expanded ? symbol._expandingSymbolAnimation : null;
        if (picture == null)
            template ??= symbol._symbolStatic ?? symbol._symbolAnimation;
        Node art;
        if (template != null)
        {
            art = template.Spawn(_symbolPosition);
            art.SetLayerInTree(Node.Layer);
            art.Get<SymbolAnimation>()?.MakeStatic();
            art.LocalScale = ignoreScale ? Vector3.One : ScaleOfTemplate(hints);
        }
        else if (picture != null)
        {
            // Atlases hold a symbol at its size on the reels; much more would blur it.
            var size = Vector2.Min(room, picture.Size * (isStacked ? 1 : 1.6f));
            // Each axis is limited alone, and PutPicture keeps the aspect inside the result: a 100
            // x 100 picture, not stacked, in a room of 200 x 140 gets a place of 160 x 140.
            var corner = (room - size) / 2;
            art = _symbolPosition.PutPicture(picture, corner.X, corner.Y, size.X, size.Y).Node;
        }
        else
        {
            _symbolNameText.Text = symbol._name;
            return;
        }
        art.Name = "paytable-animation";
        // Replaces the scale chosen above, even with ignoreScale, and applies to drawings too.
        if (hints._useCustomScale)
            art.LocalScale = hints._customScale;
        if (!isStacked)
            return;
        // With a count of 3, an offset of 100 and no start offset, the copies move by -150, -50
        // and 50. The shift is added, so that a drawing keeps the place PutPicture gave it.
        var height = hints._stackedStartOffset + hints._stackedOffset * (stackIndex - hints._stackedCount * 0.5f);
        art.LocalPosition += new Vector3(0, height, hints._stackedZOffset * stackIndex);
    }

    private Vector3 ScaleOfTemplate(Symbol.PaytableHints hints)
    {
        if (!hints._isTallSymbol && !hints._isExpandingSymbol)
            return _symbolScaleX1;
        // Every height other than 2 takes the scale for 3.
        return hints._symbolHeight == 2 ? _tallSymbolScaleX2 : _tallSymbolScaleX3;
    }
}
