using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>What keyboard and pointer did since the last frame. The window, or a test, feeds it.</summary>
public static class Input
{
    private static List<Touch> _touches = [];
    private static HashSet<Key> _down = [];
    private static HashSet<Key> _pressed = [];
    private static HashSet<Key> _released = [];

    // Until the button is let go, the finger counts as lifted.
    private static bool _isCancelled;

    /// <summary>The fingers on the screen in this frame, those just lifted included.</summary>
    public static IReadOnlyList<Touch> Touches => _touches;

    /// <summary>The mouse in window pixels, y up.</summary>
    public static Vector2 Pointer { get; private set; }

    public static bool PointerDown { get; private set; }

    /// <summary>Wheel steps in this frame, up positive.</summary>
    public static float Wheel { get; private set; }

    /// <summary>Characters typed in this frame.</summary>
    public static string Typed { get; private set; } = "";

    public static bool IsDown(Key key) => _down.Contains(key);
    public static bool WasPressed(Key key) => _pressed.Contains(key);
    public static bool WasReleased(Key key) => _released.Contains(key);

    /// <summary>Tells where the mouse is and whether its left button is held; call once before each step.</summary>
    public static void FeedPointer(Vector2 position, bool down)
    {
        if (_isCancelled)
            Follow(position, down: false, TouchPhase.Canceled);
        else
            Follow(position, down, TouchPhase.Ended);
        if (!down)
            _isCancelled = false;
    }

    public static void FeedKey(Key key, bool down)
    {
        if (down && _down.Add(key))
            _pressed.Add(key);
        else if (!down && _down.Remove(key))
            _released.Add(key);
    }

    public static void FeedWheel(float steps) => Wheel += steps;

    public static void FeedText(string typed) => Typed += typed;

    /// <summary>The player has left the game with the finger down: it ends without a click.</summary>
    internal static void CancelTouches() => _isCancelled = PointerDown;

    internal static void EndFrame()
    {
        _pressed.Clear();
        _released.Clear();
        Wheel = 0;
        Typed = "";
        // Without news a finger that was lifted is gone, and one that is down rests.
        Follow(Pointer, PointerDown, TouchPhase.Ended);
    }

    private static void Follow(Vector2 position, bool down, TouchPhase end)
    {
        var moved = position - Pointer;
        _touches.Clear();
        if (down || PointerDown)
        {
            var phase = down ? PhaseOfHeld(moved) : end;
            var way = phase == TouchPhase.Began ? Vector2.Zero : moved;
            _touches.Add(new Touch(Finger: 0, phase, position, way));
        }
        Pointer = position;
        PointerDown = down;
    }

    private static TouchPhase PhaseOfHeld(Vector2 moved)
    {
        if (!PointerDown)
            return TouchPhase.Began;
        return moved == Vector2.Zero ? TouchPhase.Stationary : TouchPhase.Moved;
    }
}
