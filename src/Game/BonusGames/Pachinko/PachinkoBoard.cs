using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Pegs, baskets and the chute that swings above them. It decides nothing:
/// each ball is told its basket. The board's own place is the middle of the first row of pegs.
/// </summary>
public sealed class PachinkoBoard : Component
{
    private const float FALL_TIME = 0.22f;
    private const float USUAL_HOP = 14;

    /// <summary>Seconds that a hop of the usual height takes.</summary>
    private const float BOUNCE_TIME = 0.2f;

    /// <summary>The baskets from left to right.</summary>
    public PachinkoBasket[] _baskets = [];

    /// <summary>Rows of pegs: an even number, so that the last bounce ends over a basket.</summary>
    public int _rows = 10;

    /// <summary>Half a basket's width, and the height of a row.</summary>
    public Vector2 _step = new(36, 33);

    /// <summary>The way from the middle of a peg to that of a ball on it.</summary>
    public float _reach = 20;

    /// <summary>A peg, whose animator has the clip "hit".</summary>
    public Template _peg = null!;
    public Template _ball = null!;

    /// <summary>Where the balls come out.</summary>
    public Node _chute = null!;

    private readonly Dictionary<(int Row, int Column), Animator> _pegs = [];

    // The outermost column; columns are half a basket wide, with 0 in the middle.
    private int Edge => _baskets.Length - 1;

    /// <summary>Lets a ball fall from the chute; the routine is over when it lies in that basket.</summary>
    public IEnumerator Drop(PachinkoBasket basket)
    {
        var ball = Make(_ball, _chute.LocalPosition with { Z = -2 });
        var aim = ball.LocalPosition.X / _step.X;
        var basketColumn = 2 * Array.IndexOf(_baskets, basket) - Edge;
        var path = PachinkoPath.Find(aim, basketColumn, _rows, Edge, Dice.Shared);
        for (var row = 0; row < _rows; row++)
        {
            var hop = row == 0 ? 0 : 11 + 6 * (float)Dice.Shared.NextDouble();
            var seconds = row == 0 ? FALL_TIME : BOUNCE_TIME * hop / USUAL_HOP;
            yield return Fly(ball, PlaceOf(row, path[row]) + new Vector3(0, _reach, 0), hop, seconds);
            Ring(row, path[row]);
        }
        yield return Fly(ball, basket.Node.LocalPosition, hop: 30, seconds: 1.6f * BOUNCE_TIME);
        ball.Destroy();
        basket.Catch();
    }

    protected override void OnCreated()
    {
        for (var row = 0; row < _rows; row++)
            for (var column = row % 2 - Edge; column <= Edge; column += 2)
                _pegs[(row, column)] = Make(_peg, PlaceOf(row, column)).Get<Animator>()!;
    }

    private Vector3 PlaceOf(int row, int column) => new(column * _step.X, -row * _step.Y, -1);

    private Node Make(Template template, Vector3 place)
    {
        var node = template.Spawn(Node);
        node.SetLayerInTree(Node.Layer);
        node.LocalPosition = place;
        return node;
    }

    // Never flatter than a free fall, which bulges a quarter of its drop above the straight line.
    private static Tween Fly(Node ball, Vector3 to, float hop, float seconds)
    {
        var height = Math.Max(hop, (ball.LocalPosition.Y - to.Y) / 4);
        return ball.HopLocalTo(to with { Z = ball.LocalPosition.Z }, height, seconds);
    }

    // The further out, the higher: one hears a ball make for the rich baskets.
    private void Ring(int row, int column)
    {
        _pegs[(row, column)].Play("hit");
        GlobalSounds.Play(sounds =>
        {
            var hits = sounds._pachinkoPegHit;
            return hits.ElementAtOrDefault(Math.Abs(column) * hits.Length / (Edge + 1));
        });
    }
}
