using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Opens a mystery gift that is due, or tells how far the next one is. However the player closes it, he collects.
/// </summary>
public sealed class MysteryGiftWindow : FullScreenWindow
{
    private const float SPEW_TIME = 1;

    public static MysteryGiftWindow? instance;

    public Label _titleText = null!;
    public Label _instructionsTxt = null!;
    public Label _giftLevelTxt = null!;
    public RewardCounter _coinAmtTxt = null!;

    /// <summary>Shown while the next gift is still to be reached.</summary>
    public Node[] _mysteryStateGos = [];

    /// <summary>Shown with a gift that is due.</summary>
    public Node[] _collectStateGos = [];
    public Node _startCoinsTransform = null!;

    /// <summary>The way from the last gift to the next.</summary>
    public ProgressBarControl? _way;
    public Label? _wayStartText;
    public Label? _wayText;

    private MysteryGiftModel.MysteryGiftLevel _gift;

    /// <summary>False while the window holds the end of the spin.</summary>
    public static bool _finished => !instance.Exists() && !UiManager.instance._inStateTransition;

    private bool _inCollectState => _gift.lvl > 0;

    /// <summary>A gift is due, and the edition has a window to give it in.</summary>
    public static bool WillShow()
    {
        var settings = GameSettings.instance;
        var hasWindow = settings._useMysteryGift && !string.IsNullOrEmpty(settings._footprint?.mysteryGiftWindow);
        return hasWindow && MysteryGiftModel.DueGift.lvl > 0;
    }

    /// <summary>Asks for the window when a gift is due.</summary>
    public static bool TryShowForCollecting()
    {
        if (!WillShow())
            return false;
        Logger.Log($"MysteryGift: opening window for collection. {MysteryGiftModel.DueGift}");
        UiManager.instance.MysteryGiftButtonPressed();
        return true;
    }

    /// <summary>Pays and closes.</summary>
    [Bindable]
    public void CollectButtonPressed()
    {
        if (!_inCollectState || !CanHide(overrideAdvance: true))
            return;
        _coinAmtTxt.Finish();
        // Another record may have been loaded meanwhile.
        if (_gift == MysteryGiftModel.DueGift)
            Pay();
        _gift = default;
        Hide(overrideAdvance: true);
    }

    /// <summary>Ends the window after a second, as a press would.</summary>
    [Bindable]
    public void HideAfterDelay() => Tweens.After(this, 1, Hide);

    /// <summary>A wish to close takes a gift that is due.</summary>
    public override bool Advance()
    {
        if (!_inCollectState)
            return base.Advance();
        CollectButtonPressed();
        return true;
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void BeforeShow()
    {
        _gift = MysteryGiftModel.DueGift;
        foreach (var part in _mysteryStateGos)
            part.Active = !_inCollectState;
        foreach (var part in _collectStateGos)
            part.Active = _inCollectState;
        _titleText.Text = _inCollectState ? $"LEVEL {_gift.lvl}. Mystery Gift Awarded!" : "Mystery Gift";
        if (_inCollectState)
            _coinAmtTxt.CountTo(_gift.coins);
        else
            DescribeWay(Math.Max(MysteryGiftModel._currentGift.lvl, 1), MysteryGiftModel._nextGift.lvl);
    }

    private void DescribeWay(int from, int to)
    {
        var experience = Brain.instance._xp!;
        _giftLevelTxt.Text = to.ToString();
        _instructionsTxt.Text = $"Reach Player Level {to}\nto open your next Mystery Gift!";
        _wayStartText?.Text = from.ToString();
        var left = to - experience._expLevel;
        _wayText?.Text = left > 1 ? $"{left} LEVELS TO GO" : "1 LEVEL TO GO";
        var gone = experience._expLevel + experience._levelUpPercent - from;
        _way?.SetValue((float)gone / Math.Max(1, to - from), immediate: false);
    }

    private void Pay()
    {
        DataPersister.instance._data!.lastMysteryGiftLevel = _gift.lvl;
        if (GameSettings.instance._isPellham)
            Brain.instance._credits!.AddCredits(_gift.coins, addToView: true, CreditBalanceModel.Giver.Other,
                betOverride: 0, playCoinSounds: true);
        else
            BonusCoins.Spew(_gift.coins, _startCoinsTransform, Vector3.Zero, SPEW_TIME);
        Logger.Log($"MysteryGift: granting reward. {_gift}");
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.feature, TrackingEventType.mystery_gift)
        {
            coin_source = (ulong)_gift.coins,
        }, sendToOurTrackingSystem: true);
        DataPersister.instance.SaveData();
    }
}
