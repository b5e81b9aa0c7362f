using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>One gift of the inbox. Taking it pays at once; the row goes when its goods have flown to their counter.</summary>
public sealed class GiftBoxRow : Component
{
    private const int MOST_FLYING_KEYS = 10;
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
        _description.Text = gift.quantity == 0
            ? ""
            : FormattableString.Invariant($"{gift.quantity:N0} {TreasurePrize.GetNameForPrize(Kind, gift.quantity).ToLowerInvariant()}").Replace("vip", "VIP");
        _prizeImage.Sprite = Array.FindLast(_prizeSprites, entry => entry._prizeType == Kind)?._prizeSprite ?? _prizeImage.Sprite;
        _sender?.Node.Active = gift.senderSnId.IsNotEmpty();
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
        if (_model.ProcessGift(_gift, WallClock.UtcNow) is { _success: false } failure)
        {
            Logger.LogError("Error Collecting Gift: " + failure._errorMsg);
            return;
        }
        _collectButton.Node.Active = false;
        _takenMark?.Active = true;
        _prizeImage.Node.PunchScale(new Vector3(0.3f), 0.3f);
        GlobalSounds.Play(sounds => sounds.GetSoundForPrize(Kind));
        Fly(_gift.quantity, _prizeImage.Node, GameSettings.instance._isPellham);
    }

    private void Fly(double quantity, Node from, bool counts)
    {
        switch (quantity > 0 ? Kind : TreasurePrizeType.None)
        {
            case TreasurePrizeType.CoinVariableAmount when counts:
                SpewManager.instance!.LoopCoinAudio(CreditBalance.AnimationTimeForWinAmountSpew((float)quantity, quantity / 10, ""));
                CreditBalance.instanceTotalCredits!.AddCredits(quantity, immediately: false,
                    betOverride: quantity / 10);
                break;
            case TreasurePrizeType.CoinVariableAmount:
                SpewManager.instance!.SpewFakeCoins(quantity, 0.5f, from, Vector3.Zero,
                    CreditBalance.instanceTotalCredits!, onCoinSpewDone: Leave);
                return;
            case TreasurePrizeType.ExperienceVariableAmount when counts:
                ExpManager.instance!.AddExperienceToView(quantity);
                break;
            case TreasurePrizeType.ExperienceVariableAmount:
                ExpManager.instance!.AddFakeExperienceWithSpewingStars(quantity, from, 5, minUp: 70,
                    maxUp: 250, onLastHitCB: Leave);
                return;
            case TreasurePrizeType.Key when KeyManagerUI.instance is { _keyLocator: { } counter } keys:
                keys.AnimateKeys(from.Position, counter.Position, (int)Math.Min(quantity, MOST_FLYING_KEYS), 0, () =>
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
