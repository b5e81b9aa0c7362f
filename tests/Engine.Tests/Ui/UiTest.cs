using System.Numerics;

namespace Quillmarsh.Engine.Tests;

/// <summary>Offers a pointer that works in design coordinates, and boxes to aim at.</summary>
public abstract class UiTest : EngineTest
{
    protected static Node MakeBox(float x, float y, float width, float height, Node? parent = null)
    {
        var node = new Node("box", parent);
        node.AddBox().Size = new Vector2(width, height);
        node.LocalPosition = new Vector3(x, y, 0);
        return node;
    }

    /// <summary>Moves the pointer to a place of the design screen, button up or down, and runs a frame.</summary>
    protected static void Point(float x, float y, bool down, float seconds = 0.02f)
    {
        Input.FeedPointer(ToScreen(x, y), down);
        Step(1, seconds);
    }

    protected static void Click(float x, float y)
    {
        Point(x, y, down: true);
        Point(x, y, down: false);
        Step(1, 0.02f);
    }

    protected static Vector2 ToScreen(float x, float y) =>
        new Vector2((x - 512) / 768, (y - 384) / 768) * Stage.Size.Y + Stage.Size / 2;
}
