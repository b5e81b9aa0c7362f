using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    public const float COIN_LAUNCH_INTERVAL = 0.13f;
    public const float COIN_ANIMATION_TIME = 1;

    private const float _WAY_SPREAD = 45;

    private readonly List<Action> _countsToCome = [];

    /// <summary>Lets coins run to a balance for some seconds while it counts up.</summary>
    /// <param name="customOffset">The place that they pass on their way; zero stands for the usual one.</param>
    /// <param name="forceNonPellham">Counts smoothly in the Pellham edition too, not by whole bets.</param>
    public void SpewCoinsLoop(float animationTime, Node? startTransform, Vector3 startPosMod,
        CreditBalance? creditBalance, Vector3 customOffset, double coinsToAddToView, bool forceNonPellham = false,
        bool playSounds = true, string preText = "")
    {
        // The last chime begins right before the last coin lands.
        if (playSounds)
            LoopCoinAudio(animationTime + COIN_ANIMATION_TIME - AudioPlayer.PELLHAM_COIN_SOUND_LENGTH);
        if (coinsToAddToView > 0)
            CountAtFirstLanding(() => creditBalance.OrNull()?.AddCredits(coinsToAddToView, immediately: false,
                giver: CreditBalanceModel.Giver.SlotMachineWin, preText: preText, timeOverride: animationTime,
                forceNonPellham: forceNonPellham));
        var spew = new Spew();
        _spews.Add(spew);
        StartRoutine(LaunchCoins(spew, animationTime, startTransform, startPosMod, creditBalance, customOffset));
    }

    /// <summary>Sends no more coins; those in the air still land.</summary>
    public void StopCoinsLoop()
    {
        _spews.Clear();
        _endCoinLoopTime = Time.Now;
    }

    /// <summary>Tells the balances now of all that is still on its way to them.</summary>
    public void CountCoinsInFlight()
    {
        foreach (var count in _countsToCome)
            count();
        _countsToCome.Clear();
    }

    private void CountAtFirstLanding(Action count)
    {
        _countsToCome.Add(count);
        // Brain never rests; only a template that is shown alone has none.
        HelperMethods.CallAfterDelay(() =>
        {
            if (_countsToCome.Remove(count))
                count();
        }, COIN_ANIMATION_TIME, Brain.instance.OrNull() ?? (Component)this);
    }

    private IEnumerator LaunchCoins(Spew spew, float seconds, Node? start, Vector3 startPosMod,
        CreditBalance? balance, Vector3 middle)
    {
        if (start.Exists() && balance.Exists())
        {
            var from = start.Position + startPosMod;
            var to = TargetOf(balance) with { Z = from.Z };
            if (middle == Vector3.Zero)
                middle = Vector3.Lerp(from, to, 0.6f) + new Vector3(120, 0, 0);
            var end = Time.Now + seconds;
            var next = Time.Now;
            while (next < end && _spews.Contains(spew) && start.Exists() && balance.Exists())
            {
                if (next <= Time.Now)
                {
                    next = Time.Now + COIN_LAUNCH_INTERVAL;
                    if (_coinQueue.TryDequeue(out var coin))
                        Launch(coin, from, middle, to, balance);
                }
                yield return null;
            }
            yield return Wait.Seconds(COIN_ANIMATION_TIME);
        }
        _spews.Remove(spew);
    }

    private void Launch(TreasureCoin coin, Vector3 from, Vector3 middle, Vector3 to, CreditBalance balance)
    {
        Show(_coinStartFx, from);
        coin.StartMoving();
        coin._topT.Position = from;
        var aside = new Vector3(Dice.Shared.NextSingle() - 0.5f, Dice.Shared.NextSingle() - 0.5f, 0) * _WAY_SPREAD;
        coin._topT.MoveAlong([from, middle + aside, to], COIN_ANIMATION_TIME).Ease(Ease.InOutSine).OnDone(() =>
        {
            coin.Hide();
            ShowHit(balance, to);
            _coinQueue.Enqueue(coin);
        });
    }

    private static Vector3 TargetOf(CreditBalance balance) => (balance._coinTarget.OrNull() ?? balance.Node).Position;
}
