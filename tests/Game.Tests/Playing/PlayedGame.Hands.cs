using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

// Places are those of the drawings: 1366 x 768 from the upper left corner. A screen of another shape has more around
// them.
public partial class PlayedGame
{
    private static readonly Vector2 SCREEN = new(1366, 768);

    public void Click(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    /// <summary>Clicks where a thing is drawn; whatever lies in front of it gets the click.</summary>
    public void Click(Node node)
    {
        var place = PlaceOf(node);
        Click(place.X, place.Y);
    }

    public void Press(float x, float y)
    {
        Point(new(x, y), down: false);
        Point(new(x, y), down: true);
    }

    /// <summary>Moves the pointer with its button held.</summary>
    public void Move(float x, float y) => Point(new(x, y), down: true);

    public void Release(float x, float y) => Point(new(x, y), down: false);

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Press(from.X, from.Y);
        for (var i = 1; i <= frames; i++) Point(Vector2.Lerp(from, to, (float)i / frames), down: true);
        Release(to.X, to.Y);
    }

    /// <summary>Turns the wheel above a place; up is positive.</summary>
    public void Wheel(float x, float y, int steps)
    {
        Point(new(x, y), down: false);
        SendWheel(steps);
        Wait(2 * FRAME);
    }

    public void Type(Key key)
    {
        foreach (var down in (bool[])[true, false])
        {
            SendKey(key, down);
            Wait(2 * FRAME);
        }
    }

    /// <summary>Where the middle of a thing is on the screen, which shows the world around (512, 384).</summary>
    public static Vector2 PlaceOf(Node node) => new(node.Position.X - 512 + SCREEN.X / 2, SCREEN.Y - node.Position.Y);

    protected virtual void SendPointer(Vector2 pixel, bool down) =>
        Input.FeedPointer(new(pixel.X, Stage.Size.Y - pixel.Y), down);

    protected virtual void SendWheel(int steps) => Input.FeedWheel(steps);

    protected virtual void SendKey(Key key, bool down) => Input.FeedKey(key, down);

    private static Vector2 ShareOfScreen(Vector2 place) => (place + Stage.Margin) / (SCREEN + 2 * Stage.Margin);

    private void Point(Vector2 place, bool down)
    {
        SendPointer(ShareOfScreen(place) * Stage.Size, down);
        Wait();
    }
}
