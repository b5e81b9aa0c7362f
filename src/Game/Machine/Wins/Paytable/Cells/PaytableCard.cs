using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Explains one feature: a title, pictures, an example board, a small table and a few words, each where it is given.</summary>
public sealed class PaytableCard : Component
{
    private const float EDGE = 16, TOP = 58, ROW_PITCH = 38, ROWS_ROOM = 170, WIDEST_ROW = 300, CELL = 100, GREATEST_PICTURE = 220;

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
        _text.Node.Put(EDGE, TOP, width, size.Y / 2 - TOP);
        var words = Math.Max(MathF.Ceiling(_text.TextSize.Y) + 4, 64);
        var foot = size.Y - 16 - words;
        _text.Node.Put(EDGE, foot, width, words);

        var symbol = model._symbolCollectionManagerModel.GetSymbolForSymbolId(info._symbol);
        foot = AddPays(symbol, AddRows(info._rows, foot - 6, model), model) - 2;
        var sprites = info._pictures.Length > 0 || info._board.Length > 1 && info._board[0].Contains(' ') ? info._pictures
            : symbol?.PaytableArt is { } own ? [own] : [];
        if (info._board.Length > 0)
        {
            var rows = info._board.Max(reel => reel.Split(' ').Length);
            var height = sprites.Length == 0
                ? foot - TOP
                : Math.Min(rows * Math.Min(CELL, width / info._board.Length), (foot - TOP) * 0.6f);
            _board.Node.Put(EDGE, foot -= height, width, height);
            _board.Show(info._board, info._marks);
        }
        _pictures.Put(EDGE, TOP, width, foot - TOP - 2);
        _glow.Active = sprites.Length > 0;
        AddPictures(sprites);
        info._art?.Spawn(_pictures).SetLayerInTree(Node.Layer);
    }

    private float AddRows(string[] rows, float foot, SlotMachineModel model)
    {
        var pitch = Math.Min(ROW_PITCH, MathF.Floor(ROWS_ROOM / Math.Max(rows.Length, 1)));
        var width = Math.Min(WIDEST_ROW, Node.Box!.Width - 2 * EDGE);
        var top = foot - rows.Length * pitch;
        for (var i = 0; i < rows.Length; i++)
        {
            var row = _row.Spawn(Node);
            row.Put((Node.Box.Width - width) / 2, top + i * pitch, width, pitch);
            foreach (var (label, words) in row.GetAllBelow<Label>().Zip(PaytableWords.Fill(rows[i], model).Split('|')))
                label.Text = words;
        }
        return top;
    }

    private float AddPays(Symbol? symbol, float foot, SlotMachineModel model)
    {
        if (symbol == null || !Array.Exists(model._themeConfig!._paytablePages, page => page._singlePage)
            || PaytablePay.Of(symbol, model) is not { Count: > 0 } pays)
            return foot;
        var height = pays.Count * ROW_PITCH;
        _pays.Put(2 * EDGE, foot - height, Node.Box!.Width - 4 * EDGE, height);
        PaytableRow.List(_payRow, _pays, pays, ROW_PITCH);
        return foot - height;
    }

    private void AddPictures(Sprite[] sprites)
    {
        var room = _pictures.Box!.Size;
        if (sprites is [var left, var middle, var right] && left == right)
        {
            // They only touch, since such symbols carry a word from edge to edge.
            var large = Math.Min(room.Y, room.X * 0.44f);
            var small = large * 0.72f;
            var reach = large * 0.46f;
            _pictures.PutPicture(left, room.X / 2 - reach - small, (room.Y - small) / 2 + 4, small, small);
            _pictures.PutPicture(right, room.X / 2 + reach, (room.Y - small) / 2 + 4, small, small);
            _pictures.PutPicture(middle, (room.X - large) / 2, (room.Y - large) / 2, large, large);
            return;
        }
        var lines = sprites.Length > 3 && room.Y / 2 > room.X / sprites.Length ? 2 : 1;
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
