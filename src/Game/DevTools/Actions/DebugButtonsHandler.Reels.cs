using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugButtonsHandler
{
    private static bool IsEditingReels => SlotMachine.instance?._editReelMode == true;

    private static string ReelIndexesText =>
        "Server Reel Indexes: " + OnOrOff(PredefinedReelIndexController._enableIndexes);

    /// <summary>Switches reel editing on or off: reels are dragged to the board that the next spin brings.</summary>
    [Bindable]
    public void ReelEditDev()
    {
        SlotMachine.instance.OrNull()?.SetReelEditMode(forceOn: false);
        UpdateReelEditText();
    }

    [Bindable]
    public void DisableReelEditDev()
    {
        if (IsEditingReels)
            ReelEditDev();
    }

    /// <summary>Switches between the game's own stops and the server's.</summary>
    [Bindable]
    public void TogglePredefinedReelIndexes()
    {
        PredefinedReelIndexController._enableIndexes = !PredefinedReelIndexController._enableIndexes;
        UpdatedPredefinedReelIndexesText();
    }

    /// <summary>Switches the line on the screen that tells whose stops are used.</summary>
    [Bindable]
    public void ShowReelIndexesDebugText()
    {
        PredefinedReelIndexController._debugText = !PredefinedReelIndexController._debugText;
        UiManager.instance._debugText?.text = PredefinedReelIndexController._debugText ? ReelIndexesText : "";
    }

    /// <summary>The next spin brings the last board once more, with the same win.</summary>
    [Bindable]
    public void ReplayLatestBoard()
    {
        SlotMachine.instance.OrNull()?._model?._symbolCollectionManagerModel._replayTrigger = true;
        Hide();
    }

    [Bindable]
    public void StickFreeSpins()
    {
        OptionsScreen._nonAutoFreeSpin = true;
        Logger.Log("From now on each free spin waits for a press.");
    }

    /// <summary>Lets one of the free spins remain.</summary>
    [Bindable]
    public void ResetFreeSpins()
    {
        if (SlotMachine.instance.OrNull()?._model is { _IsFreeSpinningOrWonFreeSpins: true } model)
            model._numFreeSpins = 1;
        Hide();
    }

    /// <summary>
    /// Goes on from sequences that suit the outcome to those of the list to try out, then to a single one, and back.
    /// </summary>
    [Bindable]
    public void TryOutSequences()
    {
        var spins = ReelSpinManager.instance!;
        spins._reelSpinManagerMode = spins._reelSpinManagerMode switch
        {
            ReelSpinManager.ReelSpinManagerMode.UseNewListTech =>
                ReelSpinManager.ReelSpinManagerMode.UseGlobalTestSequences,
            ReelSpinManager.ReelSpinManagerMode.UseGlobalTestSequences =>
                ReelSpinManager.ReelSpinManagerMode.UseDefaultTestSequence,
            _ => ReelSpinManager.ReelSpinManagerMode.UseNewListTech,
        };
        Logger.Log($"The reels choose their sequences by {spins._reelSpinManagerMode}.");
        Hide();
    }

    /// <summary>Switches the log of the sequences that each spin could have had, and of boards on their way.</summary>
    [Bindable]
    public void ToggleSpinResultsWriter()
    {
        var spins = ReelSpinManager.instance!;
        spins._reelSpinResultsWriterLogging = !spins._reelSpinResultsWriterLogging;
        spins._midSpinLogging = spins._reelSpinResultsWriterLogging;
        spins.SetUpResultsWriter();
        Logger.Log($"{nameof(ReelSpinResultsWriter)}: {OnOrOff(spins._reelSpinResultsWriterLogging)}");
    }

    /// <summary>Has the writer read the machine's file of simulated spins.</summary>
    [Bindable]
    public void ReadSimulatorSpins() => ReelSpinResultsWriter.instance.OrNull()?.ReadInfo();

    private void UpdateReelEditText() =>
        _buttons?._reelEdit?._text.text = IsEditingReels ? "Reel Edit: ON!" : "Reel Edit: Off";

    private void UpdatedPredefinedReelIndexesText()
    {
        _buttons?._reelIndexes?._text.text = ReelIndexesText;
        if (PredefinedReelIndexController._debugText)
            UiManager.instance._debugText?.text = ReelIndexesText;
    }
}
