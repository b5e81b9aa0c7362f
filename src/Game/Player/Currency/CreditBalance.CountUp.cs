using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class CreditBalance
{
    private const double SECONDS_BETWEEN_COIN_SOUNDS = 0.1;

    private static bool CountsByBets => GameSettings.instance is { _isPellham: true, _isBrisbow: false };

    private IEnumerator ApplyPendingCredits(bool playCoinSounds, CreditBalanceModel.Giver giver, double betOverride, float timeOverride, bool forceNonPellham)
    {
        _uiIsUpdating = true;
        var startTime = Time.Now;
        var lastSoundTime = Time.Now;
        _animStartCredits = _displayedCredits;
        var difference = _actualCredits - _displayedCredits;
        var isWin = giver == CreditBalanceModel.Giver.SlotMachineWin;
        _uiUpdateTime = timeOverride > 0 ? timeOverride
            : isWin || betOverride > 0 ? AnimationTimeForWinAmountSpew((float)Math.Abs(difference), betOverride, "")
            : DEFAULT_COUNTUP_TIME;
        if (playCoinSounds && GameSettings.instance._isBrisbow)
            SpewManager.instance?.LoopCoinAudio(_uiUpdateTime);
        var playsHits = playCoinSounds && !GameSettings.instance._isBrisbow && SlotMachine.instance is not { _themeLoaded: true, _themeConfig._playCoinHitSound: false };

        while (true)
        {
            if (playsHits && Time.Now - lastSoundTime > SECONDS_BETWEEN_COIN_SOUNDS)
            {
                if (AudioPlayer.instance is { } player)
                    player.PlayRandomSoundEffect(player._globalAudio?._coinHit, volume: SpewManager.instance?._coinHitVolume ?? 1);
                lastSoundTime = Time.Now;
            }
            var progress = (float)((Time.Now - startTime) / _uiUpdateTime);
            if (!CountsByBets)
                progress *= progress;
            if (_uiUpdateForceStop)
                progress = 1;
            var bet = isWin && CountsByBets && !forceNonPellham ? betOverride > 0 ? betOverride : LastBet : 0;
            ShowProgress(progress, difference, bet);
            if (_pendingCredits == 0)
                break;
            yield return CountsByBets ? Wait.Seconds(AudioPlayer.PELLHAM_COIN_SOUND_LENGTH) : null;
        }
        FixRounding();
        UpdateUiText();
        _uiIsUpdating = _uiUpdateForceStop = false;
        _animStartCredits = 0;
    }

    /// <summary>Shows the start value and a part of the difference; with a bet given, in whole bets.</summary>
    private void ShowProgress(float progress, double difference, double bet)
    {
        var target = _animStartCredits + difference * progress;
        if (bet > 0)
        {
            target = _animStartCredits + bet * (Math.Round(difference * progress / bet) + 1);
            if (target > _actualCredits)
                progress = 1;
        }
        _displayedCredits = progress >= 1 ? _actualCredits : target;
        _pendingCredits = progress >= 1 ? 0 : _actualCredits - target;
        UpdateUiText();
    }
}
