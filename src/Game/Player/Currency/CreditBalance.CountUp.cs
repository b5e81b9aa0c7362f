using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class CreditBalance
{
    private const double SECONDS_BETWEEN_COIN_SOUNDS = 0.1;

    private static bool CountsByBets => GameSettings.instance?._isPlainPellham == true;

    private IEnumerator ApplyPendingCredits(bool playCoinSounds, CreditBalanceModel.Giver giver, double betOverride,
        float timeOverride, bool forceNonPellham)
    {
        _uiIsUpdating = true;
        _animStartCredits = _displayedCredits;
        var startTime = Time.Now;
        var lastSoundTime = Time.Now;
        var difference = _actualCredits - _displayedCredits;
        var isWin = giver == CreditBalanceModel.Giver.SlotMachineWin;
        var seconds = timeOverride > 0 ? timeOverride
            : isWin || betOverride > 0 ? AnimationTimeForWinAmountSpew((float)Math.Abs(difference), betOverride, "")
            : DEFAULT_COUNTUP_TIME;
        if (playCoinSounds && GameSettings.instance._isBrisbow)
            SpewManager.instance?.LoopCoinAudio(seconds);
        var playsHits = playCoinSounds && !GameSettings.instance._isBrisbow
            && SlotMachine.instance is not { _themeLoaded: true, _themeConfig._playCoinHitSound: false };
        var bet = isWin && CountsByBets && !forceNonPellham ? betOverride > 0 ? betOverride : LastBet : 0;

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
            if (!CountsByBets)
                progress *= progress;
            var counted = bet > 0 ? bet * (Math.Round(difference * progress / bet) + 1) : difference * progress;
            var next = _animStartCredits + counted;
            // A count that takes no time has no progress either.
            if (!(progress < 1) || next == _actualCredits || bet > 0 && next > _actualCredits)
                break;
            _displayedCredits = next;
            UpdateUiText();
            yield return CountsByBets ? Wait.Seconds(AudioPlayer.PELLHAM_COIN_SOUND_LENGTH) : null;
        }
        StopCreditsAnimation();
    }
}
