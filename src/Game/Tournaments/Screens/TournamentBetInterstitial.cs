using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Offers four bets before the first spin in a tournament:
/// the highest, a middle one, the least that counts and one that does not.
/// </summary>
public class TournamentBetInterstitial : FullScreenWindow
{
    private const int BETS = 4;

    public static TournamentBetInterstitial? instance;

    public Label _prizePool = null!;
    public PlayerPortrait _portrait = null!;
    public Label _playerName = null!;
    public Label[] _betAmountsText = [];
    public Node[] _betButtons = [];

    private int[] _betAmountIndex = [];
    private bool _hasChosen;

    /// <summary>The machine has enough bets, and one of them counts.</summary>
    public static bool CanOffer =>
        TournamentDataManager.instance?.CanPlayInTournament(checkBetAmount: true) == true
            && Model._betAmounts.Length >= BETS;

    private static SlotMachineModel Model => Brain.instance._slotMachineModel!;

    /// <summary>Takes the bet of a button; one that the player cannot pay leads to the store.</summary>
    [Bindable]
    public void BetButtonClicked(int index)
    {
        _hasChosen = true;
        if (Model._betAmounts[_betAmountIndex[index]] > CreditBalance.instanceTotalCredits!.GetCredits())
        {
            HideImmediately();
            UiManager.instance.AddCreditsButton();
            return;
        }
        SlotMachine.instance!.ChangeBetIndex(_betAmountIndex[index] - Model._currentBetAmountIndex,
            dropToLowestIfOutOfRange: false);
        Hide();
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
        if (!CanOffer)
        {
            Logger.Log("TBI: ABORTING TOURNAMENT BET DIALOG BECAUSE YOU CANNOT PLAY IN THE TOURNEY");
            Node.Destroy();
            return;
        }
        var state = TournamentDataManager.instance!;
        _prizePool.SetNumber(TournamentDataManager._data!.prizePool, Label.Icon);
        ShowPlayer();
        _betAmountIndex =
        [
            Model._maxNormalBetIndex,
            state.GetMidBetIndex(),
            state.GetMinBetIndex(),
            state.GetNonValidTournamentBet(),
        ];
        TakeTunedBets(state);
        for (var i = 0; i < BETS; i++)
        {
            // The last one, which does not count, is always offered.
            var isRepeated = Array.IndexOf(_betAmountIndex, _betAmountIndex[i]) < i;
            _betButtons[i].Active = !isRepeated || i == BETS - 1;
            _betAmountsText[i].SetNumber(Model._betAmounts[_betAmountIndex[i]]);
        }
    }

    // Entering has raised the bet; whoever chooses none here gets his old one back.
    protected override void BeforeClose()
    {
        if (!_hasChosen && TournamentGameUiPanel.instance.OrNull() is { } panel)
            SlotMachine.instance!.ChangeBetIndex(-panel._betRaise, dropToLowestIfOutOfRange: false);
    }

    // Noted as seen, so that the window which shows only the player need not follow.
    private void ShowPlayer()
    {
        _portrait.ShowPlayer();
        _playerName.Text = TournamentDataManagerModel.GetPlayerName();
        PersistedDataLog.GetLog()?.lastTimeShownTornamentIdentity = WallClock.Now;
    }

    private void TakeTunedBets(TournamentDataManager state)
    {
        var machines = TuningDataManager._data?.tourneyBetInterstitialValues;
        var tuned = machines?.GetValueOrDefault(SlotMachine.instance!._themeId ?? "")?.Split('-');
        // The fourth may be left out.
        if (tuned == null || tuned.Length < 3)
            return;
        for (var i = 0; i < Math.Min(BETS, tuned.Length); i++)
        {
            var index = double.TryParse(tuned[i], out var bet) ? state.GetBetIndexForValue(bet) : -1;
            if (index >= 0)
                _betAmountIndex[i] = index;
        }
    }
}
