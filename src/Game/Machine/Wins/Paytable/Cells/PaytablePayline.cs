/*
 * Draws one payline as a grid of small pictures with a line through the lit ones. Set walks reel
 * by reel, hangs each cell under the lit or the plain node, and collects the middles of the lit
 * cells as the line's points. It adds to what is there and clears nothing, so it should run once
 * per instance.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One payline on a small board of the machine's shape.</summary>
public sealed class PaytablePayline : Component
{
    public Label _text = null!;
    public Node _cells = null!;
    public Line _line = null!;
    public Node _litCells = null!;
    public Sprite? _cell;
    public Sprite? _litCell;

    /// <summary>Draws a numbered line through one row of each reel.</summary>
    public void Set(int index, ReelsConfig reelsConfig, int[] pos, Color color)
    {
        _text.SetNumber(index);
        _text.Color = color;
        _line.Color = color;
        var reels = reelsConfig._reels;
        var room = _cells.Box!.Size;
        // Three reels alone would make the cells too wide.
        var pitch = room / new Vector2(Math.Max(reels.Length, 4), reels.Max(reel => reel._numSymbolsVisible));
        var size = pitch - new Vector2(2, 4);
        for (var reel = 0; reel < reels.Length; reel++)
        {
            var rows = reels[reel]._numSymbolsVisible;
            for (var row = 0; row < rows; row++)
            {
                // A line with fewer entries than reels leaves the remaining reels unlit.
                var lit = reel < pos.Length && pos[reel] == row;
                // Each reel is centred by its own row count: of 5 reels with 3 rows, the first
                // cell lies at (-2, 1) pitches.
                var middle = new Vector2(reel - (reels.Length - 1) / 2f, (rows - 1) / 2f - row) * pitch;
                var cell = new Node("cell", lit ? _litCells : _cells) { Layer = Node.Layer };
                cell.LocalPosition = new Vector3(middle, 0);
                var picture = cell.Add<Picture>();
                picture.Sprite = lit ? _litCell : _cell;
                picture.Size = size;
                picture.Color = lit ? color : Color.White;
                if (lit)
                    _line.Points.Add(middle);
            }
        }
        _line.Changed();
    }
}
