using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// One gift of the inbox. Taking it pays at once; the row goes when its goods have flown to their counter.
/// </summary>
public sealed class GiftBoxRow : Component
{
    private const int MOST_FLYING_KEYS = 10;
    private const float SHARE_OF_MOST_COINS = 0.5f;
    private const float LEAVE_TIME = 0.25f;

    public Picture _prizeImage = null!;
    public Label _title = null!;
    public Label _description = null!;
    public Button _collectButton = null!;
    public PlayerPortrait? _sender;

    /// <summary>Takes the button's place when the gift is paid.</summary>
    public Node? _takenMark;
    public PrizeTypeSprite[] _prizeSprites = [];

    private FreeGifts _gift = null!;
    private GiftBoxModel _model = null!;

    public sealed class PrizeTypeSprite
    {
        public TreasurePrizeType _prizeType;
        public Sprite? _prizeSprite;
    }

    /// <summary>True from the first press on.</summary>
    public bool isCollecting { get; private set; }

    private TreasurePrizeType Kind => (TreasurePrizeType)_gift.prizeId;

    /// <summary>Shows a gift, which that model pays.</summary>
    public void SetGift(FreeGifts gift, GiftBoxModel model)
    {
        _gift = gift;
        _model = model;
        _title.Text = gift.giftDescription ?? "";
        _description.Text = gift.quantity == 0 ? "" : DescribeGoods(gift.quantity);
        var look = Array.FindLast(_prizeSprites, entry => entry._prizeType == Kind);
        _prizeImage.Sprite = look?._prizeSprite ?? _prizeImage.Sprite;
        _sender?.Node.Active = gift.senderSnId.IsNotEmpty();
        // A portrait takes a tournament's row. Of the sender only one id is known, so it stands for both.
        if (gift.senderSnId.IsNotEmpty())
            _sender?.Show(new LeaderboardRank { g = gift.senderSnId, f = gift.senderSnId });
    }

    /// <summary>Takes the gift; only the first press counts.</summary>
    [Bindable]
    public void CollectOnClick()
    {
        if (isCollecting)
            return;
        isCollecting = true;
        _collectButton.Interactable = false;
        var result = _model.ProcessGift(_gift, WallClock.UtcNow);
        if (!result._success)
        {
            Logger.LogError("Error Collecting Gift: " + result._errorMsg);
            return;
        }
        _collectButton.Node.Active = false;
        _takenMark?.Active = true;
        _prizeImage.Node.PunchScale(new Vector3(0.3f), 0.3f);
        GlobalSounds.Play(sounds => sounds.GetSoundForPrize(Kind));
        Fly(_gift.quantity, _prizeImage.Node, counts: GameSettings.instance._isPellham);
    }

    private string DescribeGoods(ulong quantity)
    {
        var name = TreasurePrize.GetNameForPrize(Kind, quantity).ToLowerInvariant();
        return FormattableString.Invariant($"{quantity:N0} {name}").Replace("vip", "VIP");
    }

    // Where it counts, coins and experience run up on their counters at once, without flying there.
    private void Fly(double quantity, Node from, bool counts)
    {
        if (quantity == 0)
        {
            Leave();
            return;
        }
        switch (Kind)
        {
            case TreasurePrizeType.CoinVariableAmount when counts:
                // A count lasts one clink of a coin for each bet won, so this bet makes it so many clinks.
                var bet = quantity / CreditBalance.PELLHAM_COUNT_STEPS;
                var seconds = CreditBalance.AnimationTimeForWinAmountSpew((float)quantity, bet, tag: "");
                SpewManager.instance!.LoopCoinAudio(seconds);
                CreditBalance.instanceTotalCredits!.AddCredits(quantity, immediately: false, betOverride: bet);
                break;
            case TreasurePrizeType.CoinVariableAmount:
                SpewManager.instance!.SpewFakeCoins(quantity, SHARE_OF_MOST_COINS, from, Vector3.Zero,
                    CreditBalance.instanceTotalCredits!, onCoinSpewDone: Leave);
                return;
            case TreasurePrizeType.ExperienceVariableAmount when counts:
                ExpManager.instance!.AddExperienceToView(quantity);
                break;
            case TreasurePrizeType.ExperienceVariableAmount:
                ExpManager.instance!.AddFakeExperienceWithSpewingStars(quantity, from, starAmount: 5,
                    minUp: 70, maxUp: 250, onLastHitCB: Leave);
                return;
            case TreasurePrizeType.Key when KeyManagerUI.instance?._keyLocator is { } counter:
                var keys = KeyManagerUI.instance;
                var flying = (int)Math.Min(quantity, MOST_FLYING_KEYS);
                keys.AnimateKeys(from.Position, counter.Position, flying, delay: 0, () =>
                {
                    keys.SetKeys(Brain.instance._keyManager!._keys);
                    Leave();
                });
                return;
        }
        Leave();
    }

    // The rows below move up as this one folds.
    private void Leave()
    {
        if (!this.Exists())
            return;
        Node.Require<Group>().FadeTo(0, LEAVE_TIME);
        Node.SizeTo(Node.Box!.Size with { Y = 0 }, LEAVE_TIME).Delay(LEAVE_TIME).OnDone(() => Node.Destroy());
    }
}
