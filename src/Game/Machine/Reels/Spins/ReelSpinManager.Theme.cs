/*
 * Readies the reel spin manager for each machine theme that loads. OnCreated secures the audio
 * assistant, OnStart claims the static instance and starts Initialize, and that routine waits for
 * the sound catalogue and the machine's model before it subscribes to the machine's events. From
 * then on OnSlotMachineLoad swaps the list, movement table, quick-stop sequences and effect
 * replacements that the rest of the class reads, and DropSpin empties the running spin before the
 * machine is disabled.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinManager
{
    /// <summary>
    /// Maps an effect to its replacement. Refilled at each load; if a list names the same old
    /// effect twice, the later pair wins.
    /// </summary>
    private readonly Dictionary<ReelSpinVFXConfiguration, ReelSpinVFXConfiguration> _vfxOverrides = [];
    private ReelSpinSequence? _quickStopReelSequence;
    private ReelSpinSequence? _quickStopReelSequenceFreeSpins;
    private ReelSpinSequence? _quickStopReelSequenceSpecialSpins;

    protected override void OnCreated()
    {
        if (Get<ReelSpinAudioAssistant>() is not { } audio)
        {
            Logger.LogError("ReelSpinAudioAssistant is required");
            audio = Node.Add<ReelSpinAudioAssistant>();
        }
        _audio = audio;
    }

    protected override void OnStart()
    {
        // A living earlier manager keeps the static field; it is taken over only when that one no
        // longer exists.
        if (!instance.Exists())
            instance = this;
        // In this mode Initialize never runs, so neither machine event is subscribed to.
        if (_reelSpinManagerMode == ReelSpinManagerMode.Disabled)
            return;
        _quickStopReelSequence = _defaultQuickStopReelSequence;
        _quickStopReelSequenceFreeSpins = _defaultQuickStopReelSequenceFreeSpins;
        StartRoutine(Initialize());
    }

    protected override void OnDestroyed()
    {
        if (SlotMachine.instance.Exists())
        {
            // Removing a handler that was never added does nothing, so this also holds when
            // Initialize had not got as far as subscribing.
            SlotMachine.instance.OnLoad -= OnSlotMachineLoad;
            SlotMachine.instance.OnBeforeDisable -= DropSpin;
        }
    }

    private IEnumerator Initialize()
    {
        // Both are needed further on: SetupSoundDict returns without a catalogue, and
        // OnSlotMachineLoad reads the model without a null check.
        while (AudioPlayer.instance.OrNull()?._globalAudio == null || SlotMachine.instance.OrNull()?._model == null)
            yield return Wait.Seconds(0.2);
        SlotMachine.instance!.OnLoad += OnSlotMachineLoad;
        SlotMachine.instance.OnBeforeDisable += DropSpin;
        _audio.SetupSoundDict();
    }

    /// <summary>Takes the loaded theme's list, movements and looks.</summary>
    public void OnSlotMachineLoad(SlotMachineThemeConfig themeConfig)
    {
        var layout = themeConfig._reelsConfig;
        _numReels = layout?._NumReels ?? 0;
        // The theme's own list comes first, then the one in the game settings, then this
        // component's. If all three are null the error is logged and the load goes on with the
        // defaults below.
        _reelSpinList = themeConfig._reelSpinList
            ?? GameSettings.instance.OrNull()?._defaultReelSpinList ?? _defaultReelSpinList;
        if (_reelSpinList == null)
            Logger.LogError("ERROR! NO REEL SPIN LIST SET FOR THEME!");
        // Only some themes decide this for each spin; the others must not keep what the last theme decided.
        _forceOverride = false;
        BuildMovementConfigDict(layout?._overrideMovementConfigs ?? []);
        _slotMachineModel = SlotMachine.instance!._model!;
        _symbolCollectionManagerModel = _slotMachineModel._symbolCollectionManagerModel;
        var bigWinAmount = _reelSpinList?._bigWinAmount ?? 0;
        // A missing list counts as 0 here, so it gets the usual multiple just as a zero or
        // negative amount does.
        _slotMachineModel._bigWinMultiple = bigWinAmount > 0 ? bigWinAmount : SlotMachineModel.USUAL_BIG_WIN_MULTIPLE;

        _quickStopReelSequence = _reelSpinList?._quickStop ?? _defaultQuickStopReelSequence;
        _quickStopReelSequenceFreeSpins = _reelSpinList?._quickStopFreeSpins ?? _defaultQuickStopReelSequenceFreeSpins;
        _quickStopReelSequenceSpecialSpins = _reelSpinList?._quickStopSpecialSpins
            ?? _defaultQuickStopReelSequenceSpecialSpins;

        _vfxOverrides.Clear();
        foreach (var pair in _reelSpinList?._vfxOverrides ?? [])
            if (pair._oldVfx != null && pair._newVfx != null)
                _vfxOverrides[pair._oldVfx] = pair._newVfx;
            else
                Logger.Log("ReelSpinManager: Null Vfx found in Vfx Override List");

        // Has to follow the choice of _reelSpinList, which it reads to find the writer.
        SetUpResultsWriter();
        var player = AudioPlayer.instance.OrNull();
        // The voice pack must be in place before SetupSoundDict, which copies the announcer's
        // clips into the table.
        if (player?._globalAudio is { } sounds)
            player._globalVo = sounds.GetVoPack(themeConfig._voPack);
        _audio.SetupSoundDict();
        // Raised last, so that listeners find the list, movements and sounds of the new theme in
        // place.
        OnReelSpinManagerSetUpForMachine.Raise();
    }

    /// <summary>One configuration for each kind of movement; a layout of reels may bring its own.</summary>
    public void BuildMovementConfigDict(IReadOnlyList<ReelSpinMovementConfiguration> movementConfigOverrides)
    {
        _movementConfigDict = [];
        foreach (var config in _movementConfigs)
        {
            // The first configuration of a movement wins and later ones are reported and skipped.
            if (_movementConfigDict.ContainsKey(config._movement))
            {
                Logger.LogError("Extra movement configuration found for movement type: " + config._movement);
                continue;
            }
            // An override replaces a configuration of the same movement; one whose movement is
            // missing from _movementConfigs is never picked up.
            var chosen = movementConfigOverrides.FirstOrDefault(other => other._movement == config._movement) ?? config;
            chosen.ResetSpeed();
            _movementConfigDict[config._movement] = chosen;
        }
    }

    // A machine may be left while its reels turn; the next one's reels must not be moved by what is left of that spin.
    private void DropSpin()
    {
        _spinning = false;
        _reelSpinInfos = [];
    }
}
