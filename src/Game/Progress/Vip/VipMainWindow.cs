/*
 * Draws the player's VIP standing once, in OnStart, from the VipManagerModel that Brain holds. The
 * level read there is an index into the model's table: it marks the posts of the ladder, fills the
 * player's own panel through ShowOwn, and decides which level ShowPerks describes.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The ladder of VIP levels, the player's place on it, and what the next step brings.</summary>
public class VipMainWindow : FullScreenWindow
{
    public static VipMainWindow? instance;

    public VipLadderPost[] _posts = [];

    public Picture _badge = null!;
    public Label _name = null!;
    public Label _points = null!;
    public ProgressBarControlBase _bar = null!;
    public Label _barText = null!;
    public Label _toGo = null!;

    public Label _nextName = null!;
    public Picture _nextBadge = null!;
    public Label _coinPerk = null!;
    public Label _dailyPerk = null!;
    public Label _xpPerk = null!;

    /// <summary>Tells where points come from, and what else lies ahead.</summary>
    public Label _extras = null!;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void OnStart()
    {
        var vip = Brain.instance._vipManagerModel!;
        var level = vip.GetCurrentLevel();
        // A post's place in the array is the level it shows, so _posts must run from the lowest
        // level up; posts without a level are hidden.
        for (var i = 0; i < _posts.Length; i++)
        {
            var hasLevel = i < vip._levels.Count;
            _posts[i].Node.Active = hasLevel;
            if (hasLevel)
                _posts[i].Set(vip._levels[i].Name, i, level);
        }
        ShowOwn(vip, level);
        // With levels 0 to 4, a player at 2 sees the perks of 3; one at 4 has no NextLevel and
        // sees those of 4, which keeps the index in ShowPerks inside the table.
        ShowPerks(vip, vip.NextLevel == null ? level : level + 1);
        DataPersister.instance._data?.vipWindowShown = true;
        base.OnStart();
    }

    private void ShowOwn(VipManagerModel vip, int level)
    {
        var points = vip._points;
        var next = vip.NextLevel;
        _badge.Sprite = VipManagerView.GetBigSpriteForVipLevel(level);
        _name.Text = vip.GetCurrentVipLevelName().ToUpperInvariant();
        _points.Text = points == 1 ? "1 VIP point" : $"{points:N0} VIP points";
        _barText.Text = next == null ? "TOP LEVEL" : $"{points:N0} / {next.Points:N0}";
        _toGo.Text = next == null
            ? "Nobody in the marsh stands higher."
            : $"{next.Points - points:N0} more to reach {next.Name.ToUpperInvariant()}.";
        // The share counts from zero points, not from the beginning of the level, to agree with
        // the text: 300 of 1,200 is a quarter, unless the minimum fill is larger. The divisor is
        // above zero, as VipLevelInfo.Read starts at 0 and refuses a table that does not rise.
        var share = 1f;
        if (next != null)
            share = Math.Max(GameSettings.instance._minVipProgressBarFill, (float)points / next.Points);
        _bar.SetValue(share, immediate: false);
    }

    private void ShowPerks(VipManagerModel vip, int level)
    {
        var info = vip._levels[level];
        var name = info.Name.ToUpperInvariant();
        _nextName.Text = vip.NextLevel == null ? "YOUR PERKS" : "NEXT: " + name;
        _nextBadge.Sprite = VipManagerView.GetBigSpriteForVipLevel(level);
        _coinPerk.Text = Bonus(info.CoinPackageMultiplier);
        _dailyPerk.Text = $"×{info.DailyGiftMultiplier:0.##}";
        _xpPerk.Text = Bonus(info.XpMultiplier);

        // Keys come once, on reaching a level, so they are named only while that level is ahead;
        // open machines last, so the top level names them too.
        List<string> extras = [];
        if (vip.NextLevel != null && info.BonusKeys > 0)
            extras.Add(info.BonusKeys == 1 ? "brings a key" : $"brings {info.BonusKeys} keys");
        if (info.UnlocksAllThemes)
            extras.Add("opens every machine");
        _extras.Text = "VIP points come with new levels and from the coin store."
            + (extras.Count > 0 ? $"\n{name} also {string.Join(" and ", extras)}." : "");
    }

    /// <summary>
    /// Turns a factor into its gain in whole percent: 1.25 gives "+25%", and 1 gives "+0%".
    /// </summary>
    private static string Bonus(float multiplier) => $"+{(multiplier - 1) * 100:N0}%";
}
