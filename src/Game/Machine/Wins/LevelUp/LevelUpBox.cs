/*
 * Plays one prize box through three calls that have to come in order: Arrive fills in the prize
 * and hops the box in, Open shakes it and then runs Reveal, and Deliver fades the box while the
 * prize flies off. None of them waits or reports its end, so LevelUpBoxes does the timing. The
 * fields _rocking and _hovering keep the running tweens so that the next stage can stop them
 * before it moves the same node.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A gift box of the level-up screen, from hopping in until its prize has flown away.</summary>
public class LevelUpBox : Component
{
    /// <summary>
    /// LevelUpBoxes waits this long after Deliver, so a longer flight needs no change there. Both
    /// flight tweens use it and end together.
    /// </summary>
    public const float FLIGHT_SECONDS = 0.55f;
    private const float SHAKE_SECONDS = 0.3f;

    /// <summary>Everything but the prize.</summary>
    public Group _stand = null!;
    public Picture _box = null!;
    public Button _button = null!;
    public Sprite _openSprite = null!;
    public Node _rays = null!;
    public Picture _prize = null!;
    public Particles _sparks = null!;
    public Group _texts = null!;
    public Label _amount = null!;
    public Label _caption = null!;

    private TreasurePrizeType _type;
    private Tween? _rocking;
    private Tween? _hovering;

    /// <summary>Hops in after a delay with a prize inside; after the other delay it rocks every two seconds.</summary>
    public void Arrive(TreasurePrize prize, float delay, float rockDelay)
    {
        _type = prize._type;
        var definition = TreasurePrizeDefinitions.Of(_type);
        var caption = definition?._caption;
        if (string.IsNullOrEmpty(caption))
            caption = TreasurePrize.GetNameForPrize(_type, prize._quantity);
        _prize.Sprite = definition?._sprite;
        _amount.SetNumber(prize._quantity, _type == TreasurePrizeType.MaxBet ? "" : "+ ");
        _caption.Text = caption.ToUpperInvariant();
        Node.Active = true;

        var box = _box.Node;
        var rest = box.LocalPosition.Y;
        box.LocalScale = Vector3.Zero;
        new Sequence(this)
            .At(delay, box.ScaleTo(1, 0.3f).Ease(Ease.OutBack))
            .At(delay, box.MoveLocalYTo(rest + 46, 0.16f).Ease(Ease.OutQuad))
            .At(delay + 0.16f, box.MoveLocalYTo(rest, 0.3f).Ease(Ease.OutBounce));
        // Rocking for 0.6 and resting for 1.4 seconds make one round. The loop has no end of its
        // own; Open has to kill it.
        _rocking = Rock(7, 0.6f).Pause(1.4f).Loops(-1).Delay(rockDelay);
    }

    /// <summary>Shakes, springs open and lets its prize rise.</summary>
    public void Open()
    {
        _rocking?.Kill();
        Rock(11, SHAKE_SECONDS).Call(Reveal);
    }

    /// <summary>The box fades, and the prize flies to where it counts.</summary>
    public void Deliver()
    {
        _hovering?.Kill();
        _stand.FadeTo(0, 0.3f);
        var prize = _prize.Node;
        var from = prize.Position;
        // Without a target the prize flies back to where it started. Keeping its own Z holds the
        // flight at the prize's depth.
        var to = (Destination().OrNull()?.Position ?? from) with { Z = from.Z };
        // Bends the path away from the target first. With the prize at x 100 and the target at x
        // 300 the difference is -200, so the bend is -70 and the middle point lies at 100 + 90 -
        // 70 = 120.
        var aside = new Vector3(MathF.CopySign(70, from.X - to.X), 20, 0);
        var middle = Vector3.Lerp(from, to, 0.45f) + aside;
        prize.MoveAlong([middle, to], FLIGHT_SECONDS).Ease(Ease.InQuad);
        prize.ScaleTo(0.3f, FLIGHT_SECONDS).Ease(Ease.InBack).OnDone(PlayPrizeSound);
    }

    private void PlayPrizeSound() =>
        AudioPlayer.instance?.PlaySoundEffect(AudioPlayer.instance._globalAudio?.GetSoundForPrize(_type));

    // Keys and VIP points have no counter over a machine, and fly to the level's star.
    private Node? Destination() => _type switch
    {
        TreasurePrizeType.CoinVariableAmount => CreditBalance.instanceTotalCredits.OrNull()?._coinTarget,
        TreasurePrizeType.MaxBet => CreditBalance.instanceBetAmount.OrNull()?.Node,
        _ => ExpManager.instance.OrNull()?._starT,
    };

    private Sequence Rock(float degrees, float seconds)
    {
        var rocking = new Sequence(this);
        // Four equal steps: 7 degrees over 0.6 seconds gives 7, -7, 4.2 and 0, each in 0.15
        // seconds. The closing 0 leaves the box upright for the next round or for Reveal.
        foreach (var side in (ReadOnlySpan<float>)[1, -1, 0.6f, 0])
            rocking.Then(_box.Node.TurnTo(side * degrees, seconds / 4).Ease(Ease.InOutSine));
        return rocking;
    }

    private void Reveal()
    {
        _box.Sprite = _openSprite;
        _box.Node.PunchScale(new Vector3(0.14f, -0.14f, 0), 0.35f);
        _stand.Node.MoveLocalYTo(-38, 0.3f).Ease(Ease.OutCubic);
        _rays.ScaleTo(1, 0.45f).Ease(Ease.OutCubic);
        _rays.TurnTo(360, 20).Ease(Ease.Linear).Loops(-1);
        _sparks.Burst(22);
        _texts.FadeTo(1, 0.25f).Delay(0.1f);
        _prize.Node.ScaleTo(1, 0.4f).Ease(Ease.OutBack);
        // The field holds the rise first and the endless hover after it, so Deliver stops
        // whichever is running.
        _hovering = _prize.Node.MoveLocalYTo(44, 0.4f).Ease(Ease.OutBack).OnDone(Hover);
        AudioPlayer.instance?.PlaySoundEffect(AudioPlayer.instance._globalAudio?._levelUpReward);
    }

    private void Hover() =>
        _hovering = _prize.Node.MoveLocalYTo(52, 0.9f).Ease(Ease.InOutSine).Loops(-1, backAndForth: true);
}
