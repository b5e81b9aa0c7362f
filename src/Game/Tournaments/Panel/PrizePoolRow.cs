using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>What a range of ranks is paid.</summary>
public class PrizePoolRow : Component
{
    public Label _rank = null!;
    public Label _coins = null!;
    public Label? _xp;
    public string _coinsPrefix = Label.Icon + " ";

    /// <summary>Marks the range that the player is in.</summary>
    public Node? _highlight;

    /// <summary>Puts a row for each level in the place of those that a list has.</summary>
    public static void Fill(Node list, Template row, TournamentPayoutLevel[] levels)
    {
        list.GetAllBelow<PrizePoolRow>(includeHidden: true).ForEach(old => old.Node.DestroyNow());
        var own = TournamentDataManager.instance?.GetCurrentPayoutLevel();
        foreach (var level in levels)
            row.Spawn(list).Get<PrizePoolRow>()!.SetData(level, level == own);
    }

    /// <summary>Stands in for a table that is on its way.</summary>
    public void ShowLoading()
    {
        _rank.Text = "LOADING";
        _coins.Text = "LOADING";
        _xp?.Text = "LOADING";
    }

    private void SetData(TournamentPayoutLevel level, bool isPlayers)
    {
        if (level.p is [var first, var last])
            _rank.Text = first < last ? $"{first}-{last}" : $"{first}";
        else
            Logger.LogError("Bad data in Tournament Payout Slot! " + level);
        _coins.SetNumber(level.c, _coinsPrefix);
        _xp?.SetNumber(Brain.instance._xp!.Gained(level.x));
        _highlight?.Active = isPlayers;
    }
}
