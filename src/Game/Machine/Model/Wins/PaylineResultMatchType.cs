namespace Quillmarsh.Game;

public enum PaylineResultMatchType
{
    None = 0,
    Scatter = 1,
    InARow = 2,
}
