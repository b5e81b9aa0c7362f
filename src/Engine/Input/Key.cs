namespace Quillmarsh.Engine;

/// <summary>The keys that a game of ours reads.</summary>
public enum Key
{
    Escape,
    Space,
    Enter,
    Backspace,
    Tab,
    Left,
    Right,
    Up,
    Down,
    F1,
    F2,
    F3,
    F11,
    F12,
    E,
}
