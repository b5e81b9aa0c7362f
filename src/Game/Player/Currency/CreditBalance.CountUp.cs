/*
 * The routine behind a gradual AddCredits, which has already raised _actualCredits when it starts
 * this. It first settles the duration, the sounds and the step size, then moves _displayedCredits
 * towards the target until time runs out or the target is reached. StopCreditsAnimation then sets
 * the exact end value and clears _uiIsUpdating.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class CreditBalance
{
    private const double SECONDS_BETWEEN_COIN_SOUNDS = 0.1;

    private double _countEnd;

    private static bool CountsByBets => GameSettings.instance?._isPlainPellham == true;

    private IEnumerator ApplyPendingCredits(double amount, bool playCoinSounds, CreditBalanceModel.Giver giver,
        double betOverride, float timeOverride, bool forceNonPellham)
    {
        // AddCredits stops a running count without clearing the flag, so a set flag here means
        // that _countEnd still holds the old count's end.
        var secondsLeft = _uiIsUpdating ? (float)(_countEnd - Time.Now) : 0;
        _uiIsUpdating = true;
        // Kept in a field because an immediate AddCredits during the count shifts it along with
        // _actualCredits, which keeps the difference valid.
        _animStartCredits = _displayedCredits;
        var startTime = Time.Now;
        var lastSoundTime = Time.Now;
        var difference = _actualCredits - _displayedCredits;
        var isWin = giver == CreditBalanceModel.Giver.SlotMachineWin;
        var seconds = DEFAULT_COUNTUP_TIME;
        if (timeOverride > 0)
            seconds = timeOverride;
        else if (isWin || betOverride > 0)
            seconds = AnimationTimeForWinAmountSpew((float)Math.Abs(amount), betOverride, "");
        // A small gain never shortens a running count: with 3 seconds left, a new count of 1
        // second still takes 3.
        seconds = Math.Max(seconds, secondsLeft);
        _countEnd = startTime + seconds;
        if (playCoinSounds && GameSettings.instance._isBrisbow)
            SpewManager.instance?.LoopCoinAudio(seconds);
        var machine = SlotMachine.instance;
        var isMachineWithoutHits = machine?._themeLoaded == true && machine._themeConfig?._playCoinHitSound == false;
        var playsHits = playCoinSounds && !GameSettings.instance._isBrisbow && !isMachineWithoutHits;
        // 0 lets the number grow smoothly
        var step = 0.0;
        if (isWin && CountsByBets && !forceNonPellham)
            step = betOverride > 0 ? betOverride : LastBet;

        while (true)
        {
            if (playsHits && Time.Now - lastSoundTime > SECONDS_BETWEEN_COIN_SOUNDS)
            {
                if (AudioPlayer.instance is { } player)
                    player.PlayRandomSoundEffect(player._globalAudio?._coinHit,
                        volume: SpewManager.instance?._coinHitVolume ?? 1);
                lastSoundTime = Time.Now;
            }
            var progress = (float)((Time.Now - startTime) / seconds);
            // Squaring makes a slow start: at half the time a quarter is counted.
            if (!CountsByBets)
                progress *= progress;
            var counted = difference * progress;
            // A win of 250 at a bet of 100 shows 100, then 200; 300 would overshoot, so the loop
            // ends and the full 250 appears.
            if (step > 0)
                // Whole bets, the first of them at once.
                counted = step * (Math.Round(counted / step) + 1);
            var next = _animStartCredits + counted;
            // The progress of a count of 0 seconds is NaN, which is not below 1 either.
            if (!(progress < 1) || next == _actualCredits || step > 0 && next > _actualCredits)
                break;
            _displayedCredits = next;
            UpdateUiText();
            yield return CountsByBets ? Wait.Seconds(AudioPlayer.PELLHAM_COIN_SOUND_LENGTH) : null;
        }
        StopCreditsAnimation();
    }
}
