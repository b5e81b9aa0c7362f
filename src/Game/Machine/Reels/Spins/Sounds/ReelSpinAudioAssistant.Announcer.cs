/*
 * Picks what the announcer says about a win once the reels have stopped. PlayReelStopAudio starts
 * a routine that notes the win ratio, waits out the delay and then lets Choose match the ratio
 * against the list's thresholds. One spin can be kept silent through
 * _ignoreReelStopSoundsThisSpinTrigger.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinAudioAssistant
{
    /// <summary>Lets the announcer cheer a win after the reels have stopped.</summary>
    public void PlayReelStopAudio(float delay) => StartRoutine(PlayReelStopAudioCor(delay));

    /// <summary>Lets the announcer say any of the cheers.</summary>
    public void PlayRandomExclamation(float delay) =>
        AudioPlayer.instance.OrNull()?._globalVo?.GetRandomExclamation().Play(delay);

    private IEnumerator PlayReelStopAudioCor(float delay)
    {
        // The flag silences a single call: it is cleared here, so the next one speaks again.
        if (_ignoreReelStopSoundsThisSpinTrigger)
        {
            _ignoreReelStopSoundsThisSpinTrigger = false;
            yield break;
        }
        var machine = SlotMachine.instance!;
        // Read before the wait, so the cheer fits the win as it stood at the call; the free spin
        // checks below are made after it.
        var ratio = machine.GetWinRatio();
        yield return Wait.Seconds(delay);
        if (machine.WonFreeSpins() || machine.WonMoreFreeSpins()
            || AudioPlayer.instance.OrNull()?._globalVo is not { } voice)
            yield break;
        Choose(machine, ratio, voice).Play();
    }

    /// <summary>
    /// Tests from the highest threshold down, so the list's amounts must fall in that order. The
    /// comparisons are strict: a ratio equal to _epicWinAmount is judged as a mega win.
    /// </summary>
    private SoundClip? Choose(SlotMachine machine, double ratio, AudioVoPack voice)
    {
        if (_reelSpinManager._reelSpinList is not { } list)
            return null;
        if (ratio > list._epicWinAmount)
            return voice._brisbow_VO_epic_win;
        if (ratio > list._megaWinAmount)
            return voice._brisbow_VO_mega_win;
        // A draw below 0.4 gives one of the mixed cheers, any other the big win line.
        if (ratio > list._bigWinAmount)
            return ReelSpinManager.GetRandomPercent() < 0.4f ? voice.GetRandomExclamation() : voice._brisbow_VO_big_win;
        if (ratio <= list._randomExclamationAmount)
            return null;
        if (machine.WonXInARow(5, ignoreSpecialSymbols: true))
            return voice._brisbow_VO_five_of_a_kind;
        // A true answer drops the cheer. The five of a kind line and the bigger wins have returned
        // by now and are not affected.
        return PlayingCustomStopSoundEvent.Ask(otherwise: false) ? null : voice.GetRandomExclamation();
    }
}
