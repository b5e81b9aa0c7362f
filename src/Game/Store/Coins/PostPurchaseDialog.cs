/*
 * Thanks the player for coins or keys and celebrates them. A Set call must come before the window
 * shows, because it stores _coins, which later steps read to tell coins (above 0) from keys.
 * BeforeShow lifts the matching counter to the top and lets the picture pop in, and the start of
 * that tween runs Celebrate, which counts coins up from zero.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Thanks for a purchase and shows what it has brought.</summary>
public class PostPurchaseDialog : FullScreenWindow
{
    private const float COUNT_TIME = 1.2f;
    private const float WIDE_WELL = 440;

    public Picture _picture = null!;

    /// <summary>The pictures of the coin packages, the smallest first.</summary>
    public Sprite[] _piles = [];

    /// <summary>The pictures of the key packages, the smallest first.</summary>
    public Sprite[] _keys = [];

    public Label _amount = null!;
    public Label _vipPoints = null!;
    public Node _vipWell = null!;
    public Picture _rays = null!;
    public Particles _coinShower = null!;

    private double _coins;

    /// <summary>Shows coins and VIP points, under a pile of about that size.</summary>
    public void Set(double finalCoinAmount, double finalVipPoints)
    {
        _coins = finalCoinAmount;
        // The number of packages with a smaller base amount is the index of the picture. With
        // bases of 100, 200 and 500, an amount of 300 has two below it and gets _piles[2]; an
        // amount above them all is held to the last picture.
        var smaller = IAPManager.instance!._packageData.Count(package => package.baseCreditAmount < finalCoinAmount);
        _picture.Sprite = _piles[Math.Min(smaller, _piles.Length - 1)];
        _amount.SetNumber(0, "+");
        _vipPoints.SetNumber(Math.Floor(finalVipPoints), Label.Icon + " +", " VIP points");
        // Points are floored for the label, so less than one would read as +0; the well is hidden
        // instead.
        _vipWell.Active = finalVipPoints >= 1;
    }

    /// <summary>Shows a purchase of coins or of keys.</summary>
    public void Set(PurchaseResult result)
    {
        // Runs first, since it stores _coins and writes the points text to which ShowNewVipLevel
        // appends.
        Set(result._coinsAmount, result._vipPoints._points);
        var sku = result._package.sku;
        var place = Array.FindIndex(IAPManager.instance!.GetPackageData(), package => package.sku == sku);
        // The package's real place in the list replaces the guess by amount; a product that isn't
        // listed keeps the guess.
        if (place >= 0)
            _picture.Sprite = _piles[Math.Min(place, _piles.Length - 1)];
        if (result._vipPoints._leveledUp)
            ShowNewVipLevel();
        if (_coins > 0)
            return;
        // Reached for keys only, and replaces the picture and amount set above. An unlisted
        // product gives -1, which the clamp turns into the smallest key picture.
        var keyPlace = Array.FindIndex(IAPManager.instance.GetKeyPackages(), package => package.sku == sku);
        _picture.Sprite = _keys[Math.Clamp(keyPlace, 0, _keys.Length - 1)];
        _amount.SetNumber(IAPManager.GetKeysForSku(sku), "+", " KEYS");
    }

    protected override void BeforeShow()
    {
        if (_coins > 0)
            LobbyTopBar.instance.OrNull()?.MoveCreditBalanceToTop();
        else
            LobbyTopBar.instance.OrNull()?.MoveKeyManagerToTop();
        _rays.FadeTo(0, 0.6f).From();
        _picture.Node.LocalScale = Vector3.Zero;
        _picture.Node.ScaleTo(1, 0.45f).Ease(Ease.OutBack).Delay(0.5f * _showTime).OnStart(Celebrate);
    }

    protected override void BeforeClose()
    {
        // Both counters are restored, whichever of them BeforeShow moved.
        LobbyTopBar.instance.OrNull()?.RestoreCreditBalance();
        LobbyTopBar.instance.OrNull()?.RestoreKeyManager();
        _rays.FadeTo(0, 0.5f * _hideTime);
    }

    private void ShowNewVipLevel()
    {
        var level = Brain.instance._vipManagerModel!.GetCurrentVipLevelName().ToUpperInvariant();
        _vipPoints.Text += $": you are now <color=#F6C453>{level}</color>!";
        _vipWell.Box!.Size = _vipWell.Box.Size with { X = WIDE_WELL };
        // Counting starts at half of _showTime and lasts COUNT_TIME, so this punch follows its end
        // by another half of _showTime.
        _vipWell.PunchScale(new Vector3(0.12f), 0.4f).Delay(_showTime + COUNT_TIME)
            .OnStart(() => GlobalSounds.Play(sounds => sounds._rewardVip));
    }

    private void Celebrate()
    {
        GlobalSounds.Play(sounds => _coins > 0 ? sounds._rewardCoins : sounds._rewardKey);
        if (_coins <= 0)
            return;
        GlobalSounds.Play(sounds => sounds._coinRainSound);
        _coinShower.Play();
        Tweens.Number(this, 0, _coins, COUNT_TIME, (double coins) => _amount.SetNumber(Math.Round(coins), "+"))
            .Ease(Ease.OutCubic)
            .OnDone(() =>
            {
                _amount.Node.PunchScale(new Vector3(0.14f), 0.3f);
                GlobalSounds.Play(sounds => sounds._coinAccentEnd);
            });
    }
}
