/*
 * Pays out an amount in flying coins and fits the sounds to them. SpewFakeCoins settles the
 * number, the pace and the flight data that the coins share, then starts PayCoins, which launches
 * a MoveCoin routine for each coin and adds what no coin carries straight to the view. Each
 * landing and the end of the launching call EndWhenAllLanded, which takes the spew out of _spews
 * once nothing is left to launch or land. The Spew object holds that state between the routines.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    private const int _FEWEST_COINS = 5;
    private const int _MOST_ON_SLOW_DEVICE = 7;
    private const float _INTERVAL_AT_ONCE = 0.001f;

    /// <summary>Seconds between two coins when few fly, and when many do.</summary>
    public float _coinSpewTimeMinCoins = 0.1f;
    public float _coinSpewTimeMaxCoins = 0.03f;

    /// <summary>Pays an amount coin by coin; <paramref name="amount"/> from 0 to 1 says how many fly.</summary>
    public void SpewFakeCoins(double coinsToAddToBank, float amount, Node? startTransform, Vector3 startPosMod,
        CreditBalance creditBalance, float speedMod = 1, bool allCoinsAtOnce = false, Action? onCoinSpewDone = null,
        CoinSpewType spewType = CoinSpewType.Normal, Action<double>? onCoinHit = null, bool playSounds = true)
    {
        var (bendFrom, bendTo) = spewType switch
        {
            CoinSpewType.FreeSpinning => (50, 150),
            CoinSpewType.NormalReversed => (-200, -10),
            _ => (200, 10),
        };
        var sample = new Flight
        {
            Type = TreasureCoin.Type.Coin,
            To = TargetOf(creditBalance),
            Speed = speedMod,
            Bend = _upRotateCurveEarly,
            MinUp = bendFrom,
            MaxUp = bendTo,
            Balance = creditBalance,
            Credited = onCoinHit,
        };
        // An amount of 0 still throws five coins; the cap comes after this, so a slow device
        // throws five to seven.
        var coins = Math.Max(_FEWEST_COINS, (int)MathF.Round(Math.Clamp(amount, 0, 1) * _coins));
        if (Brain._slowDevice)
            coins = Math.Min(coins, _MOST_ON_SLOW_DEVICE);
        // The nearer the count is to _coins, the shorter the pause: half of _coins gives 0.065
        // seconds with the default times.
        var interval = allCoinsAtOnce
            ? _INTERVAL_AT_ONCE
            : float.Lerp(_coinSpewTimeMinCoins, _coinSpewTimeMaxCoins, (float)coins / _coins);
        _coinHitVolume = 1;
        if (playSounds)
            PlaySpewStart(allCoinsAtOnce, coins * interval);
        var spew = new Spew { IsCounted = true };
        _spews.Add(spew);
        StartRoutine(PayCoins(spew, sample, coinsToAddToBank, coins, interval, startTransform.OrNull() ?? _coinParent!,
            startPosMod, onCoinSpewDone, playSounds));
    }

    private IEnumerator PayCoins(Spew spew, Flight sample, double total, int coins, float interval, Node start,
        Vector3 startPosMod, Action? done, bool playSounds)
    {
        // Whole credits only: 103 over 5 coins is 20 each and leaves 3 for the rest; 3 over 5 is 0
        // each, and the rest pays it all.
        var perCoin = Math.Floor(total / coins);
        var added = 0.0;
        // If the start node goes away, launching ends early and the rest pays what is still owed.
        for (var i = 0; i < coins && start.Exists(); i++)
        {
            // Passes over this coin without a pause or credits; two passed over out of five at 20
            // leave 43 of 103 for the rest.
            if (_coinQueue.Count == 0)
                continue;
            var credits = Math.Min(perCoin, total - added);
            added += credits;
            spew.Flying++;
            // The place is read at each launch, so coins follow a start node that moves.
            StartRoutine(MoveCoin(sample with
            {
                From = start.Position + startPosMod,
                Credits = credits,
                Landed = () =>
                {
                    ShowHit(sample.Balance, sample.To);
                    spew.Flying--;
                    EndWhenAllLanded(spew, playSounds);
                },
            }));
            yield return Wait.Seconds(interval);
        }
        // What the division left over, and the share of coins for which the pool had none.
        var rest = total - added;
        if (rest > 0)
        {
            AddToView(sample.Balance, rest);
            sample.Credited?.Invoke(rest);
        }
        // Must be cleared before the check below: if all coins have landed, or none flew, no later
        // landing would end the spew.
        spew.IsLaunching = false;
        EndWhenAllLanded(spew, playSounds);
        // Comes when the launching is over; the last coins may still be in the air.
        done?.Invoke();
    }

    private void EndWhenAllLanded(Spew spew, bool playSounds)
    {
        if (spew.IsLaunching || spew.Flying > 0)
            return;
        // Only the call that really takes the spew out goes on to the ending sound.
        var wasRunning = _spews.Remove(spew);
        if (!wasRunning || IsPaying || !playSounds)
            return;
        if (_coinsLoopAudioSource.Exists())
            StopCoinLoopAudio();
        else
            PlayCoinAccendEnd();
    }

    private void PlaySpewStart(bool atOnce, float seconds)
    {
        if (atOnce)
        {
            // Coins thrown at once have neither a start sound nor a loop.
            PlayCoinAccendEnd();
            return;
        }
        if (IsPaying)
            return;
        var start = AudioPlayer.instance?._globalAudio?._coinAccentStart;
        if (start?._audioClip == null)
        {
            LoopCoinAudio(seconds);
            return;
        }
        // The loop waits for the start sound to finish, and is left out if the paying is over by
        // then.
        Play(start, started: null, finished: _ =>
        {
            if (IsPaying)
                LoopCoinAudio(seconds);
        });
    }
}
