using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>One row of a leaderboard; until it has a player it says that it is loading.</summary>
public class TournamentSlotUi : Component
{
    private const float BOUNCE_TIME = 0.4f;

    // The player's row passes in front of the others.
    private const float PLAYER_DEPTH = -10;

    public RankBadge _rank = null!;
    public Label _name = null!;
    public Label _coinsText = null!;
    public string _coinsTextPrefix = "";
    public bool _shortenCoins;
    public PlayerPortrait _avatar = null!;
    public Sprite? _playerBackground;

    /// <summary>From 0 back to 0; at 1 the row would be a third larger.</summary>
    public Curve _bounceCurve = null!;

    private Tween? _bounce;
    private Tween? _glide;

    public LeaderboardRank? _data { get; private set; }

    /// <summary>Shows a player, whose rank is counted from 1.</summary>
    public void SetData(LeaderboardRank rank)
    {
        _data = rank;
        _rank.Show(rank.r);
        _name.Text = rank.ShownName();
        _avatar.Node.Active = true;
        _avatar.Show(rank);
        SetScore(rank.s, bounce: false);
        if (!rank.IsCurrentPlayer())
            return;
        Get<Picture>()!.Sprite = _playerBackground;
        Node.LocalPosition = Node.LocalPosition with { Z = PLAYER_DEPTH };
    }

    /// <summary>Shows a score; no bounce begins while another goes on.</summary>
    public void SetScore(double score, bool bounce)
    {
        if (_shortenCoins)
            _coinsText.Text = _coinsTextPrefix + HelperMethods.ConvertToShortNumberNotation3(score);
        else
            _coinsText.SetNumber(score, _coinsTextPrefix);
        var isBouncing = _bounce?.IsDone == false;
        if (bounce && !isBouncing)
            _bounce = Node.ScaleTo(new Vector3(1.3f, 1.3f, 1), BOUNCE_TIME).Ease(_bounceCurve)
                .OnDone(() => Node.LocalScale = Vector3.One);
    }

    /// <summary>Moves to another place in its list.</summary>
    public Tween GlideTo(Vector3 place, float seconds)
    {
        _glide?.Kill();
        _glide = Node.MoveLocalTo(place with { Z = Node.LocalPosition.Z }, seconds).Ease(Ease.Linear);
        return _glide;
    }
}
