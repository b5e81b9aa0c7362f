namespace Quillmarsh.Game;

/// <summary>One rule of the message line: when it applies, and what it says.</summary>
public partial class InformationMessage
{
    public ShowEvent _showEvent = ShowEvent.OnLoad;

    /// <summary>The words, with placeholders such as %WILD%. Square brackets vanish, what is in them stays.</summary>
    public string _text = "";
    public Storage _storage;

    /// <summary>How often it lies in the bag.</summary>
    public int _weight = 1;
    public Condition _condition;

    /// <summary>The number that the condition compares with, or the lower end of its range.</summary>
    public float _arg1;

    /// <summary>The symbol that the condition looks for.</summary>
    public SymbolValue _arg2 = SymbolValue.None;

    /// <summary>The upper end of the condition's range; only numbers below it are in the range.</summary>
    public float _arg3;

    /// <summary>A note of the author's.</summary>
    public string _tag = "";

    /// <summary>The class of the mechanic that fills %MECH_REWARD%.</summary>
    public string _data = "";

    /// <summary>Decides instead of the condition; it is given the win that is shown, if any.</summary>
    public Func<PaylineResult?, bool>? CheckCondition;

    /// <summary>The moments at which the line changes; FS stands for the same moment in free spins.</summary>
    [Flags]
    public enum ShowEvent
    {
        OnLoad = 1,
        OnSpin = 2,

        /// <summary>The reels have stopped, and the spin has won something.</summary>
        OnStopAndWin = 4,
        OnNoWin = 8,

        /// <summary>One of the spin's wins is shown; this comes again for each of them.</summary>
        OnWin = 16,
        OnStopAndWinFS = 32,
        OnNoWinFS = 64,
        OnWinFS = 128,
    }

    /// <summary>How a rule is chosen among those of its moment.</summary>
    public enum Storage
    {
        /// <summary>The first rule that applies is shown.</summary>
        OrderedList = 0,

        /// <summary>Drawn by chance, when no ordered rule applies.</summary>
        ShuffleBag = 1,
    }
}
