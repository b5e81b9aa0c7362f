using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// For those who tune a machine's list of sequences.
public sealed partial class ReelSpinManager
{
    /// <summary>Each machine gets a results writer.</summary>
    public bool _reelSpinResultsWriterLogging;

    /// <summary>How many wins deserved suspense and found no sequence for it.</summary>
    public double _noSequenceFound { get; private set; }

    /// <summary>The sum of all simulated wins.</summary>
    public double _currentWin { get; private set; }

    /// <summary>The part of the sum that scatters have won.</summary>
    public double _scatterAmount { get; private set; }

    /// <summary>The part of the sum that other symbols have won.</summary>
    public double _normalWinAmount { get; private set; }

    /// <summary>Adds a simulated win to the sums.</summary>
    public void AddSimulatorInfo(double winAmount, bool scatterWin)
    {
        _currentWin += winAmount;
        if (scatterWin)
            _scatterAmount += winAmount;
        else
            _normalWinAmount += winAmount;
    }

    /// <summary>Takes the last machine's writer away and, while the switch is on, makes the present one's.</summary>
    public void SetUpResultsWriter()
    {
        ReelSpinResultsWriter.instance.OrNull()?.Node.DestroyNow();
        if (!_reelSpinResultsWriterLogging || _reelSpinList == null)
            return;
        var writer = _reelSpinList._reelSpinResultsWriter ?? _defaultReelSpinList?._reelSpinResultsWriter;
        if (writer != null)
            writer.Spawn(Node);
        else
            Logger.LogError("Reel spin results writer logging set to true "
                + "but no reel spin results writer linked into reel spin list!");
    }
}
