using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The table of prizes that opens out of the panel. A tap closes it, a drag scrolls it.</summary>
public class PrizePoolSlideout : Component
{
    private const float SCALE_TIME = 0.1f;

    private static readonly Vector3 Shut = new(0.01f, 0.01f, 1);

    public Node _contentPanel = null!;
    public Template _rowPrefab = null!;
    public Node _scrollArea = null!;
    public Node _fbButton = null!;

    /// <summary>The table grows until it shows so many rows, and scrolls beyond that.</summary>
    public int _maxRows = 10;

    private bool _isShown;

    /// <summary>Opens the table, or closes it.</summary>
    public void Toggle()
    {
        if (_isShown)
            Hide();
        else
            Show();
    }

    [Bindable]
    public void Hide() => Scale(Shut).OnDone(HideImmediate);

    public void HideImmediate()
    {
        _isShown = false;
        Node.Active = false;
    }

    /// <summary>Opens the ranking of the joined tournament.</summary>
    [Bindable]
    public void ShowRankingScreen()
    {
        Hide();
        TournamentDataManager.instance!.ShowRankingScreen(key: "", avoidCache: false, playerRank: -1);
    }

    [Bindable]
    public void OnFbButtonPressed()
    {
        if (SlotMachine.instance?._inBonusGame == false)
            LobbyBottomBar.instance.OrNull()?.ConnectToFB("prize pool slideout");
    }

    protected override void OnEnabled()
    {
        TournamentDataManager.instance?.OnPayoutsUpdated += Populate;
        _fbButton.Active = LobbyBottomBarButtonRotator.ShouldShowFbLogin();
    }

    protected override void OnDisabled() => TournamentDataManager.instance?.OnPayoutsUpdated -= Populate;

    private void Show()
    {
        Node.LocalScale = Shut;
        _isShown = true;
        Node.Active = true;
        TournamentDataManager.instance!.GetPayoutForTournament();
        Populate(TournamentDataManager.instance.GetPayouts() ?? []);
        Scale(Vector3.One);
    }

    private Tween Scale(Vector3 scale)
    {
        Tween.Kill(Node);
        return Node.ScaleTo(scale, SCALE_TIME).Ease(Ease.InCubic);
    }

    // The area that scrolls is anchored to the whole, and grows with it.
    private void Populate(TournamentPayoutLevel[] levels)
    {
        PrizePoolRow.Fill(_contentPanel, _rowPrefab, levels);
        if (levels.Length == 0)
            return;
        var height = Math.Min(levels.Length, _maxRows) * _contentPanel.Child(0).Box!.Height;
        Node.Box!.Size += new Vector2(0, height - _scrollArea.Box!.Height);
    }
}
