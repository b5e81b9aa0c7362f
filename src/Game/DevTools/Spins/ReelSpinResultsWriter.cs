using System.Text;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Logs which sequences each spin would qualify for, of those named here or of the machine's list.</summary>
public sealed partial class ReelSpinResultsWriter : Component
{
    public static ReelSpinResultsWriter? instance;

    /// <summary>The candidates for a spin that has won.</summary>
    public List<ReelSpinSequence> _spins = [];

    /// <summary>The candidates for a spin that has not won, or has missed the feature that it promised.</summary>
    public List<ReelSpinSequence> _missSpins = [];
    public ReelSpinConditionBlock[] _scatterAnticipateConditions = [];
    public ReelSpinConditionBlock[] _bonusAnticipateConditions = [];

    private readonly StringBuilder _sb = new();

    /// <summary>The sum of the wins that no feature has brought.</summary>
    public double _currentWin { get; private set; }
    public double _featureWinAmount { get; private set; }

    /// <summary>How many spins the writer has listed.</summary>
    public double _count { get; private set; }

    private static ReelSpinManager Manager => ReelSpinManager.instance!;

    protected override void OnCreated()
    {
        if (!instance.Exists())
            instance = this;
        if (_spins.Count + _missSpins.Count > 0 || ReelSpinManager.instance?._reelSpinList is not { } list)
            return;
        _spins = Sequences([.. list._scatterSequences, .. list._genericSequences, .. list._genericSequences2]);
        _missSpins = Sequences([.. list._scatterMissSequences, .. list._normalMissSequences,
            .. list._backupMissSequences]);
        _scatterAnticipateConditions = list._scatterAnticipateConditions;

        static List<ReelSpinSequence> Sequences(ReelSpinSequenceWithProbability[] entries) =>
            [.. entries.Select(entry => entry.sequence).OfType<ReelSpinSequence>()];
    }

    /// <summary>Logs the line of the present spin, unless it is a free one.</summary>
    public void CalculateSpinInfo(double simulatorSpin)
    {
        var machine = SlotMachine.instance;
        if (machine == null || machine._inFreeSpinMode)
            return;
        if (machine._model?._currentSpinResultSummary is not { } summary)
            return;
        var scatterAnticipated = Holds(_scatterAnticipateConditions);
        var bonusAnticipated = Holds(_bonusAnticipateConditions);
        var isMiss = !machine.WonAnything() || scatterAnticipated && !machine.WonFreeSpins()
            || bonusAnticipated && !machine.WonBonusGame();
        _sb.Clear();
        HashSet<string> listed = [];
        foreach (var candidate in isMiss ? _missSpins : _spins)
        {
            if (listed.Contains(candidate._statsName) || !IsValid(candidate))
                continue;
            listed.Add(candidate._statsName);
            _sb.Append(candidate._statsName).Append(' ');
        }
        _sb.Append(scatterAnticipated ? "SA" : "").Append(bonusAnticipated ? "BA" : "")
            .Append(scatterAnticipated || bonusAnticipated ? " " : "- ")
            .Append(summary._minigamePlays + summary._freeSpins);
        _count++;
        // No error, but as one it stands out in the log.
        Logger.LogError($"Calculated spins. Count: {_count} Sim: {simulatorSpin} Spins: {_sb}");
    }

    /// <summary>
    /// Whether one of the sequences suits the present spin; one of several parts needs a part that does.
    /// </summary>
    public static bool CanFindValidSubSequence(List<ReelSpinSequence> sequences) => sequences.Exists(IsValid);

    /// <summary>Adds a win to the sum of its kind.</summary>
    public void AddWinInfo(double winAmount, bool featureWin)
    {
        if (featureWin)
            _featureWinAmount += winAmount;
        else
            _currentWin += winAmount;
    }

    /// <summary>Forgets the sums and the lines that were read.</summary>
    public void Reset()
    {
        _resultsIterator = 0;
        _resultsList = [];
        _results = [];
        _currentWin = 0;
        _featureWinAmount = 0;
        _count = 0;
    }

    private static bool Holds(ReelSpinConditionBlock[] conditions) =>
        conditions.Length > 0 && Manager.AreConditionsMet(conditions, sequence: null, reelId: -1);

    private static bool IsValid(ReelSpinSequence sequence)
    {
        var passes = Manager.AreConditionsForSequenceMet(sequence);
        // a sequence that is only looked at must not keep the moments that its check has settled for
        sequence._cutTimes = null;
        return passes && (!sequence._multiSequence || CanFindValidSubSequence(sequence._subSequences));
    }
}
