namespace Quillmarsh.Game;

/// <summary>
/// One scripted win: due after so many spins without one,
/// until the player has had enough of its kind.
/// </summary>
public sealed class ForcedWin
{
    /// <summary>Switches the counting on.</summary>
    public static bool _enabled = true;

    public ForcedWinType _type;

    /// <summary>How many wins of the kind the player should have had in a lifetime.</summary>
    public int _objectiveCount;
    public int _maxSpins;
    public int _spinsSinceWin;

    /// <summary>A scripted win as a text names it: its type is the number of a bit, counted from 1.</summary>
    public ForcedWin(int type, int objectiveCount, int maxSpins, int spinsSinceWin)
    {
        _type = type is > 0 and < 32 ? (ForcedWinType)(1 << (type - 1)) : ForcedWinType.None;
        _objectiveCount = objectiveCount;
        _maxSpins = maxSpins;
        _spinsSinceWin = spinsSinceWin;
    }

    /// <summary>Counts a spin; true when the win is due.</summary>
    public bool AddSpin()
    {
        if (!_enabled)
            return false;
        _spinsSinceWin++;
        Logger.LogDetail($"ForcedWin: type({_type}) spins({_spinsSinceWin}) MaxSpin: {_maxSpins}");
        return _spinsSinceWin >= _maxSpins;
    }

    /// <summary>
    /// True while a player with so many wins of the kind has yet to reach the <see cref="_objectiveCount"/>.
    /// </summary>
    public bool IsActiveForObjectiveCount(int objectiveCount) => objectiveCount < _objectiveCount;

    public override string ToString() =>
        $$"""{"_type":{{(int)_type}},"_objectiveCount":{{_objectiveCount}}"""
        + $$""","_maxSpins":{{_maxSpins}},"_spinsSinceWin":{{_spinsSinceWin}}}""";
}
