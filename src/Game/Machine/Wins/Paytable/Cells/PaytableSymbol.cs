using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A tile with a symbol or a group and what it wins. It lays itself out for the size that it was given.</summary>
public sealed class PaytableSymbol : Component
{
    private const float ROW_PITCH = 30, WIDE_ROW_PITCH = 38, LEAST_ART = 80, GROUP_ART = 196, WIDEST_ROWS = 210, EDGE = 16;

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
        SetPayouts(pays, beside: !showPayoutsUnder && (size.X > size.Y && pays.Count > 1 || hints._isTallSymbol),
            showPayoutsUnder ? hints : null);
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
        SetPayouts(PaytablePay.Of(entry, Model), Node.Box!.Width > Node.Box.Height, null, GROUP_ART);
        _background.Enabled = showBackground;
        var room = _symbolPosition.Box!.Size;
        _symbolNameText.Text = "ANY "
            + (groupNameOverride.IsEmpty() ? entry._source._name : groupNameOverride).ToUpperInvariant();
        _symbolNameText.Node.Put(0, 0, room.X, 44);
        var width = Math.Min(room.Y - 44, room.X / (0.7f * symbols.Count + 0.3f));
        for (var i = 0; i < symbols.Count; i++)
            _symbolPosition.PutPicture(symbols[i].PaytableArt,
                (room.X - width) / 2 + (i - (symbols.Count - 1) / 2f) * width * 0.7f, 44, width, room.Y - 44);
    }

    private void SetPayouts(List<PaytablePay> pays, bool beside, Symbol.PaytableHints? hints, float? tallestArt = null)
    {
        var size = Node.Box!.Size;
        _panelPayouts.Active = pays.Count > 0;
        if (pays.Count == 0)
        {
            _symbolPosition.Put(10, 8, size.X - 20, size.Y - 16);
            return;
        }
        var pitch = size.X > 200 ? WIDE_ROW_PITCH : size.Y < 200 ? ROW_PITCH - 4 : ROW_PITCH;
        if (beside)
        {
            var rows = Math.Min(WIDEST_ROWS, size.X / 2 - EDGE);
            var art = size.X - rows - 3 * EDGE;
            _symbolPosition.Put(EDGE, 10, art, size.Y - 20);
            _panelPayouts.Put(art + 1.5f * EDGE, 14, rows, size.Y - 28);
        }
        else
        {
            var rows = hints is { _customPayoutBoxHeight: > 0 }
                ? hints._customPayoutBoxHeight
                : Math.Min(pays.Count * pitch, size.Y - LEAST_ART - 24);
            var art = hints is { _customPayoutOffestHeight: > 0 }
                ? hints._customPayoutOffestHeight
                : Math.Min(tallestArt ?? size.X - 20, size.Y - rows - 24);
            var air = (size.Y - art - rows - 24) / 3;
            var width = Math.Min(WIDEST_ROWS, size.X - 2 * EDGE);
            _symbolPosition.Put(10, 7 + air, size.X - 20, art);
            _panelPayouts.Put((size.X - width) / 2, art + 10 + 2 * air, width, rows);
        }
        PaytableRow.List(_row, _panelPayouts, pays, pitch);
    }

    private void SetSymbolView(Symbol symbol, bool expanded, bool ignoreScale, int stackIndex, bool isStacked)
    {
        var hints = symbol._paytableHints;
        var room = _symbolPosition.Box!.Size;
        var picture = hints._isTallSymbol && symbol._tallSymbolSprites is [.., var tall] ? tall : symbol.PaytableArt;
        var template = (expanded ? symbol._expandingSymbolAnimation : null)
            ?? (picture != null ? null : symbol._symbolStatic ?? symbol._symbolAnimation);
        Node art;
        if (template != null)
        {
            art = template.Spawn(_symbolPosition);
            art.SetLayerInTree(Node.Layer);
            art.Get<SymbolAnimation>()?.MakeStatic();
            art.LocalScale = ignoreScale ? Vector3.One
                : !hints._isTallSymbol && !hints._isExpandingSymbol ? _symbolScaleX1
                : hints._symbolHeight == 2 ? _tallSymbolScaleX2 : _tallSymbolScaleX3;
        }
        else if (picture is { } sprite)
        {
            // Atlases hold a symbol at its size on the reels; much more would blur it.
            var size = Vector2.Min(room, sprite.Size * (isStacked ? 1 : 1.6f));
            art = _symbolPosition.PutPicture(sprite, (room.X - size.X) / 2, (room.Y - size.Y) / 2, size.X, size.Y).Node;
        }
        else
        {
            _symbolNameText.Text = symbol._name;
            return;
        }
        art.Name = "paytable-animation";
        if (hints._useCustomScale)
            art.LocalScale = hints._customScale;
        if (isStacked)
            art.LocalPosition += new Vector3(0,
                hints._stackedStartOffset + hints._stackedOffset * (stackIndex - hints._stackedCount * 0.5f),
                hints._stackedZOffset * stackIndex);
    }
}
