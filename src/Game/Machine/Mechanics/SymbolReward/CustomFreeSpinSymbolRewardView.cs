using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Counts the symbols of <see cref="CustomFreeSpinSymbolReward"/> as they land. It belongs into the theme's scene, not
/// among its rules.
/// </summary>
public sealed class CustomFreeSpinSymbolRewardView : CustomMechanics
{
    private const float LAST_REEL_PAUSE = 0.5f;

    public Sprite? _symbolSprite;

    /// <summary>Where the symbols are counted in editions without a cabinet.</summary>
    public BonusArea? _plate;

    /// <summary>A <see cref="FlyingSpark"/> from each symbol to the count.</summary>
    public Template? _spark;

    /// <summary>One sound for each reel of a spin that brings such symbols, in turn.</summary>
    public SoundClip[] _landSounds = [];

    private SlotMachine _slotMachine = null!;
    private CustomFreeSpinSymbolReward? _rule;
    private bool _symbolOnFinalReel;
    private int _reelsWithSymbols;

    private BonusArea? Area => UiManagerBrisbow.instance.OrNull()?._bonusRoot ?? _plate;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _rule = _slotMachine._model!.GetCustomMechanics<CustomFreeSpinSymbolReward>();
        if (_rule == null)
        {
            Logger.LogError("CustomFreeSpinSymbolRewardView: CustomFreeSpinSymbolReward model not found!");
            return;
        }
        _rule._onBonusSpinsDone += Open;
        _slotMachine.OnStartFreeSpins += OpenIfResumed;
        _slotMachine.OnAfterFreeSpinsSummary += Close;
        _slotMachine.OnBeforeReelsStopped += SilenceAnnouncer;
    }

    protected override void OnDestroyed()
    {
        _rule?._onBonusSpinsDone -= Open;
        _slotMachine.OnStartFreeSpins -= OpenIfResumed;
        _slotMachine.OnAfterFreeSpinsSummary -= Close;
        _slotMachine.OnBeforeReelsStopped -= SilenceAnnouncer;
        StopCounting();
    }

    // Free spins of an earlier visit go on without their wheel.
    private void OpenIfResumed(int freeSpins)
    {
        if (!_slotMachine._isHandlingEndOfSpin)
            Open();
    }

    private void Open()
    {
        UiManagerBrisbow.instance.OrNull()?.ShowBonusArea();
        Area?.Node.Active = true;
        Area?.Get<Animator>()?.Play("drop");
        Area?.SetBonusDataInitial(_rule!.Raised(_rule._coinRewardForSymbol), _symbolSprite);
        StopCounting();
        _slotMachine.OnReelStop += CountReel;
        _slotMachine.OnReelsStopBlocking += Announce;
    }

    private void Close(double payout)
    {
        UiManagerBrisbow.instance.OrNull()?.HideBonusArea();
        _plate?.Node.Active = false;
        StopCounting();
        RestartMusic();
    }

    private void StopCounting()
    {
        _slotMachine.OnReelStop -= CountReel;
        _slotMachine.OnReelsStopBlocking -= Announce;
        _symbolOnFinalReel = false;
        _reelsWithSymbols = 0;
    }

    private void CountReel(int reelId)
    {
        if (_rule!._rewardsSymbolCountPerReel[reelId] == 0)
            return;
        if (reelId == _rule._rewardsSymbolCountPerReel.Length - 1)
            _symbolOnFinalReel = true;
        _reelsWithSymbols++;
        ClipFor(_landSounds, _reelsWithSymbols).Play();
        foreach (var position in _rule._rewardSymbolPositionsThisSpin)
            if (position._reel == reelId && Area is { } area)
                area.Collect(_spark, CellAt(position).GetPosition(includeOffset: false));
    }

    private void SilenceAnnouncer()
    {
        if (_rule!._symbolsThisSpin > 0)
            ReelSpinManager.instance.OrNull()?._audio._ignoreReelStopSoundsThisSpinTrigger = true;
    }

    private IEnumerator Announce()
    {
        if (_rule!._symbolsThisSpin == 0)
            yield break;
        if (_symbolOnFinalReel)
            yield return Wait.Seconds(LAST_REEL_PAUSE);
        _symbolOnFinalReel = false;
        _reelsWithSymbols = 0;
        // The line would wish luck until the results are told.
        InformationMessages.instance.OrNull()?.TryShowMessage(InformationMessage.ShowEvent.OnStopAndWinFS,
            InformationMessages.TargetTextbox.YouWonX);
        foreach (var position in _rule._rewardSymbolPositionsThisSpin)
            CellAt(position).PlaySymbolAnim(symbolHighlight: null, state: null);
        var calls = AudioPlayer.instance.OrNull()?._globalVo?._youWonXBonusPrizeVO;
        var call = ClipFor(calls ?? [], _rule._symbolsThisSpin);
        call.Play();
        // The next free spin may turn under the call; a total or the news of more free spins waits for its end.
        if (_slotMachine._model!._numFreeSpins <= 0 || _slotMachine.WonMoreFreeSpins())
            yield return Wait.Seconds(call?._audioClip?.Length ?? 0);
    }

    private void RestartMusic()
    {
        if (AudioPlayer.instance.OrNull() is not { } player)
            return;
        if (_slotMachine._themeConfig!._music?._audioClip == null)
            MusicController.instance.OrNull()?.Play(player._globalAudio?._inGameAmbience, forcePlay: false, delay: 0,
                priority: 100, volume: 0.25f);
        else
            MusicController.instance.OrNull()?.PlayMusic(delay: 0, forcePlay: false);
        if (player.GetGroupEnabled(AudioPlayer.SoundGroup.Music))
            player.FadeMixer(time: 0, fadeUp: true, AudioPlayer.SoundGroup.Music);
    }

    private static ReelSymbol CellAt(SymbolPosition position) =>
        ReelManagerView.instance!.GetSymbols(position._reel, includeExtra: false)![position._position];

    // The last serves for all greater counts.
    private static SoundClip? ClipFor(SoundClip[] clips, int count) =>
        clips.Length == 0 ? null : clips[Math.Min(count, clips.Length) - 1];
}
