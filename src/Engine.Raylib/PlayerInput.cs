using System.Numerics;
using System.Text;
using Raylib_cs;
using static Raylib_cs.Raylib;
using Rectangle = System.Drawing.Rectangle;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Gathers what mouse and keyboard do between two frames and tells the engine.</summary>
internal sealed class PlayerInput
{
    private static readonly (KeyboardKey Theirs, Key Ours)[] Keys =
    [
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Space, Key.Space), (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up),
        (KeyboardKey.Down, Key.Down), (KeyboardKey.F1, Key.F1), (KeyboardKey.F2, Key.F2), (KeyboardKey.F3, Key.F3),
        (KeyboardKey.F11, Key.F11), (KeyboardKey.F12, Key.F12), (KeyboardKey.E, Key.E),
    ];

    // The button's changes since the last frame, so that a click shorter than a frame is still one.
    private readonly Queue<(Vector2 At, bool Down)> _clicks = [];
    private readonly QuickClicks _quick = new();
    private readonly StringBuilder _typed = new();
    private readonly bool[] _keys = new bool[Keys.Length];
    private float _wheel;
    private bool _isDownForEngine;
    private bool _isButtonDown;
    private bool _isOver;
    private int _knownPresses;
    private int _looksSinceMissed;

    /// <summary>Reads what happened at the last poll; call it after each.</summary>
    public void Collect()
    {
        _wheel += GetMouseWheelMove();
        for (var letter = GetCharPressed(); letter != 0; letter = GetCharPressed())
            _typed.Append(new Rune(letter));
        for (var i = 0; i < Keys.Length; i++)
            if (IsKeyDown(Keys[i].Theirs) != _keys[i])
            {
                _keys[i] = !_keys[i];
                Input.FeedKey(Keys[i].Ours, _keys[i]);
            }
        // The list of pressed keys also holds those that are up again.
        for (var pressed = GetKeyPressed(); pressed != 0; pressed = GetKeyPressed())
            foreach (var (theirs, ours) in Keys)
                if ((int)theirs == pressed && !IsKeyDown(theirs))
                {
                    Input.FeedKey(ours, down: true);
                    Input.FeedKey(ours, down: false);
                }
        if (IsMouseButtonDown(MouseButton.Left) != _isButtonDown)
        {
            _isButtonDown = !_isButtonDown;
            _clicks.Enqueue((GetMousePosition(), _isButtonDown));
            if (_isButtonDown)
                _knownPresses++;
        }
        AddMissed();
    }

    /// <summary>Adds the clicks that began and ended between two looks at the button.</summary>
    private void AddMissed()
    {
        var wasOver = _isOver;
        _isOver = IsCursorOnScreen();
        var pressesBefore = _quick.Presses;
        _quick.Update();
        // The X server also reports clicks beside the window, and on a menu over it that is gone by now. They are not
        // meant for the game.
        if (_quick.Presses > pressesBefore && !(wasOver && _isOver))
            _knownPresses = _quick.Presses;
        if (_quick.Presses == _knownPresses || _quick.IsDown || _isButtonDown)
        {
            _looksSinceMissed = 0;
            return;
        }
        // The library's report and that of the X server travel apart: one may come a moment after the other.
        _looksSinceMissed++;
        if (_looksSinceMissed <= 2)
            return;
        while (_knownPresses < _quick.Presses)
        {
            _clicks.Enqueue((GetMousePosition(), true));
            _clicks.Enqueue((GetMousePosition(), false));
            _knownPresses++;
        }
        // The library may also have seen more than the X server reports.
        _knownPresses = _quick.Presses;
    }

    /// <summary>Tells the engine where the pointer is inside the game's part of the window, and what it did.</summary>
    /// <param name="area">That part in pixels, counted from the window's lower left.</param>
    public void Feed(Rectangle area)
    {
        var at = GetMousePosition();
        // One change a frame, so that the engine sees a press and its release apart.
        if (_clicks.TryDequeue(out var click))
        {
            at = click.At;
            _isDownForEngine = click.Down;
        }
        var scale = new Vector2((float)GetRenderWidth() / GetScreenWidth(),
            (float)GetRenderHeight() / GetScreenHeight());
        at *= scale;
        Input.FeedPointer(new Vector2(at.X - area.X, GetRenderHeight() - at.Y - area.Y), _isDownForEngine);
        if (_wheel != 0)
            Input.FeedWheel(_wheel);
        if (_typed.Length > 0)
            Input.FeedText(_typed.ToString());
        _wheel = 0;
        _typed.Clear();
    }
}
