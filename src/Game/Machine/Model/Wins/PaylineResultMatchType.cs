namespace Quillmarsh.Game;

public enum PaylineResultMatchType
{
    None = 0,
    Scatter = 1,

    /// <summary>Any win but a scatter's: on a line, in ways or as an island.</summary>
    InARow = 2,
}
