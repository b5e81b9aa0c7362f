using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Explains one feature: title, pictures, example board, small table and words, as far as given.</summary>
public sealed class PaytableCard : Component
{
    private const float EDGE = 16;
    private const float TOP = 58;
    private const float ROW_PITCH = 38;
    private const float ROWS_ROOM = 170;
    private const float WIDEST_ROW = 300;
    private const float CELL = 100;
    private const float GREATEST_PICTURE = 220;

    public Label _title = null!;
    public Node _pictures = null!;
    public Node _glow = null!;
    public PaytableBoard _board = null!;
    public Template _row = null!;

    /// <summary>What the symbol wins, where the theme's own pages are the only ones.</summary>
    public Node _pays = null!;
    public Template _payRow = null!;
    public Label _text = null!;

    /// <summary>Fills the card from its foot upwards; the pictures get what room is left.</summary>
    public void Show(Info info, SlotMachineModel model)
    {
        var size = Node.Box!.Size;
        var width = size.X - 2 * EDGE;
        _title.Text = info._title;
        _title.Color = info._color;

        _text.Text = PaytableWords.Fill(info._text, model);
        // At its width the text tells how high it is, and then takes its place.
        _text.Node.Put(EDGE, TOP, width, size.Y / 2 - TOP);
        var textHeight = Math.Max(MathF.Ceiling(_text.TextSize.Y) + 4, 64);
        var foot = size.Y - 16 - textHeight;
        _text.Node.Put(EDGE, foot, width, textHeight);

        var symbol = model._symbolCollectionManagerModel.GetSymbolForSymbolId(info._symbol);
        foot = AddRows(info._rows, foot - 6, model);
        foot = AddPays(symbol, foot, model) - 2;
        var sprites = PicturesOf(info, symbol);
        if (info._board.Length > 0)
        {
            var height = foot - TOP;
            if (sprites.Length > 0)
            {
                var rows = info._board.Max(reel => reel.Split(' ').Length);
                var cell = Math.Min(CELL, width / info._board.Length);
                height = Math.Min(rows * cell, height * 0.6f);
            }
            foot -= height;
            _board.Node.Put(EDGE, foot, width, height);
            _board.Show(info._board, info._marks);
        }
        _pictures.Put(EDGE, TOP, width, foot - TOP - 2);
        _glow.Active = sprites.Length > 0;
        AddPictures(sprites);
        info._art?.Spawn(_pictures).SetLayerInTree(Node.Layer);
    }

    // The symbol stands for a feature without pictures, unless a whole board shows it.
    private static Sprite[] PicturesOf(Info info, Symbol? symbol)
    {
        var hasWholeBoard = info._board.Length > 1 && info._board[0].Contains(' ');
        if (info._pictures.Length > 0 || hasWholeBoard)
            return info._pictures;
        return symbol?.PaytableArt is { } own ? [own] : [];
    }

    // Answers where the rows begin, as AddPays does.
    private float AddRows(string[] rows, float foot, SlotMachineModel model)
    {
        var pitch = Math.Min(ROW_PITCH, MathF.Floor(ROWS_ROOM / Math.Max(rows.Length, 1)));
        var width = Math.Min(WIDEST_ROW, Node.Box!.Width - 2 * EDGE);
        var top = foot - rows.Length * pitch;
        for (var i = 0; i < rows.Length; i++)
        {
            var row = _row.Spawn(Node);
            row.Put((Node.Box.Width - width) / 2, top + i * pitch, width, pitch);
            var columns = PaytableWords.Fill(rows[i], model).Split('|');
            foreach (var (label, words) in row.GetAllBelow<Label>().Zip(columns))
                label.Text = words;
        }
        return top;
    }

    private float AddPays(Symbol? symbol, float foot, SlotMachineModel model)
    {
        var isOnlyPage = Array.Exists(model._themeConfig!._paytablePages, page => page._singlePage);
        if (symbol == null || !isOnlyPage)
            return foot;
        var pays = PaytablePay.Of(symbol, model);
        if (pays.Count == 0)
            return foot;
        var height = pays.Count * ROW_PITCH;
        _pays.Put(2 * EDGE, foot - height, Node.Box!.Width - 4 * EDGE, height);
        PaytableRow.List(_payRow, _pays, pays, ROW_PITCH);
        return foot - height;
    }

    private void AddPictures(Sprite[] sprites)
    {
        var room = _pictures.Box!.Size;
        if (sprites.Length == 3 && sprites[0] == sprites[2])
        {
            AddFlankedPicture(sprites[1], sprites[0], room);
            return;
        }
        var areLargerInTwoLines = sprites.Length > 3 && room.Y / 2 > room.X / sprites.Length;
        var lines = areLargerInTwoLines ? 2 : 1;
        var perLine = (sprites.Length + lines - 1) / lines;
        var height = room.Y / lines;
        for (var i = 0; i < sprites.Length; i++)
        {
            var (line, place) = Math.DivRem(i, perLine);
            var inLine = Math.Min(perLine, sprites.Length - line * perLine);
            var width = Math.Min(room.X / perLine, Math.Max(GREATEST_PICTURE, sprites[i].Size.X));
            _pictures.PutPicture(sprites[i], room.X / 2 + (place - inLine / 2f) * width, line * height, width, height);
        }
    }

    // The three only touch, since such symbols carry a word from edge to edge.
    private void AddFlankedPicture(Sprite middle, Sprite side, Vector2 room)
    {
        var large = Math.Min(room.Y, room.X * 0.44f);
        var small = large * 0.72f;
        var reach = large * 0.46f;
        _pictures.PutPicture(side, room.X / 2 - reach - small, (room.Y - small) / 2 + 4, small, small);
        _pictures.PutPicture(side, room.X / 2 + reach, (room.Y - small) / 2 + 4, small, small);
        _pictures.PutPicture(middle, (room.X - large) / 2, (room.Y - large) / 2, large, large);
    }

    /// <summary>What a theme says about one feature; content/machines/PAYTABLE.md has examples.</summary>
    public sealed class Info
    {
        public string _title = "";
        public Color _color = new(1, 0.79f, 0.29f);

        /// <summary>The symbol that this card explains, so that it needs no page of its own.</summary>
        public SymbolValue _symbol = SymbolValue.END_ENUM;
        public Sprite[] _pictures = [];

        /// <summary>Something that moves, made in the middle of the pictures' place.</summary>
        public Template? _art;
        public string[] _board = [];
        public PaytableBoard.Mark[] _marks = [];

        /// <summary>A small table: "left|right".</summary>
        public string[] _rows = [];
        public string _text = "";
    }
}
