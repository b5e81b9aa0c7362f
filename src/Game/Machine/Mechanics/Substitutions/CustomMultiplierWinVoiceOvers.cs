using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Calls out the largest multiplier of a middling win, in place of the announcer's cheer.</summary>
public sealed class CustomMultiplierWinVoiceOvers : Component
{
    /// <summary>The win must be more than so many bets. Big wins have a call of their own.</summary>
    public float _multiplierWinVoiceOverAmount;

    public SoundClip? _2TimesVO, _3TimesVO, _4TimesVO, _5TimesVO, _6TimesVO, _8TimesVO;
    public SoundClip? _10TimesVO, _12TimesVO, _16TimesVO, _20TimesVO;

    private ReelSpinAudioAssistant? _announcer;

    /// <summary>The call for a multiplier. Logs an error for one that has none.</summary>
    public SoundClip? GetVoiceOverForClip(int multiplier) => multiplier switch
    {
        2 => _2TimesVO,
        3 => _3TimesVO,
        4 => _4TimesVO,
        5 => _5TimesVO,
        6 => _6TimesVO,
        8 => _8TimesVO,
        10 => _10TimesVO,
        12 => _12TimesVO,
        16 => _16TimesVO,
        20 => _20TimesVO,
        _ => Missing(multiplier),
    };

    protected override void OnCreated()
    {
        _announcer = ReelSpinManager.instance.OrNull()?._audio;
        _announcer?.PlayingCustomStopSoundEvent += PlayVoiceOverForMultiplier;
    }

    protected override void OnDestroyed() => _announcer?.PlayingCustomStopSoundEvent -= PlayVoiceOverForMultiplier;

    private bool PlayVoiceOverForMultiplier()
    {
        var machine = SlotMachine.instance!;
        if (machine.GetWinRatio() <= _multiplierWinVoiceOverAmount)
            return false;
        var largest = machine._lastPaylineResults.Select(win => win._multiplier).Append(1).Max();
        if (largest == 1)
            return false;
        var call = GetVoiceOverForClip(largest);
        if (call?._audioClip == null)
            return false;
        call.Play();
        return true;
    }

    private static SoundClip? Missing(int multiplier)
    {
        Logger.LogError("CustomMultiplierWinVoiceOvers.GetVoiceOverForClip: "
            + "No multiplier voice over found for multiplier of value:" + multiplier);
        return null;
    }
}
