using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A small board of the machine's symbols that shows an example.</summary>
public sealed class PaytableBoard : Component
{
    public Template _cell = null!;
    public Template _litCell = null!;
    public float _greatestPitch = 100;

    /// <summary>What tints the other symbols while some are lit.</summary>
    public Color _dimmed = Color.White;

    /// <summary>
    /// Draws reels given as letters from the top, such as "SA* K .": a star lights a cell, a dot is an empty cell, and
    /// an underscore leaves one out.
    /// </summary>
    public void Show(string[] reels, Mark[] marks)
    {
        var cells = Array.ConvertAll(reels, reel => reel.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        var room = Node.Box!.Size;
        var rows = cells.Max(reel => reel.Length);
        var pitch = MathF.Floor(Math.Min(_greatestPitch, Math.Min(room.X / cells.Length, room.Y / rows)));
        var corner = (room - new Vector2(cells.Length, rows) * pitch) / 2;
        var hasLitCells = Array.Exists(reels, reel => reel.Contains('*'));
        for (var reel = 0; reel < cells.Length; reel++)
        {
            // A shorter reel stands in the middle.
            var top = (rows - cells[reel].Length) / 2f;
            for (var row = 0; row < cells[reel].Length; row++)
                AddCell(cells[reel][row], corner + new Vector2(reel, row + top) * pitch, pitch, hasLitCells);
        }
        foreach (var mark in marks)
        {
            var at = corner + (new Vector2(mark._reel + 0.5f, mark._row + 0.5f) - mark._size / 2) * pitch;
            Node.PutPicture(mark._sprite, at.X, at.Y, mark._size.X * pitch, mark._size.Y * pitch);
        }
    }

    private void AddCell(string letters, Vector2 at, float pitch, bool dimsUnlessLit)
    {
        if (letters == "_")
            return;
        var lit = letters.EndsWith('*');
        (lit ? _litCell : _cell).Spawn(Node).Put(at.X + 1, at.Y + 1, pitch - 2, pitch - 2);
        var name = letters.TrimEnd('*');
        if (name == ".")
            return;
        var value = SlotMachineSpinResolverModel.StringToSymbolValue(name);
        var symbol = SlotMachine.instance!._model!._symbolCollectionManagerModel.GetSymbolForSymbolId(value);
        var edge = pitch * 0.09f;
        var size = pitch - 2 * edge;
        var picture = Node.PutPicture(symbol?.PaytableArt, at.X + edge, at.Y + edge, size, size);
        picture.Color = dimsUnlessLit && !lit ? _dimmed : Color.White;
    }

    /// <summary>A picture over the board, measured in cells; its middle is a reel and row, counted from 0.</summary>
    public sealed class Mark
    {
        public Sprite? _sprite;
        public float _reel;
        public float _row;
        public Vector2 _size = Vector2.One;
    }
}
