/*
 * Tells the player which bet or level is still needed to take part, and lets the tournament's info
 * alternate with the diamonds a spin can bring. The panel's OnUpdate calls UpdateOverlay and
 * AlternateInfo on every 20th frame while a tournament is active and the player is at a machine. A
 * changed bet goes straight to SetGemAreaEnabled, which also restarts the interval that
 * AlternateInfo waits for.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// What keeps the player from scoring, and what a spin is worth in diamonds.
public partial class TournamentGameUiPanel
{
    private const string LEVEL_TO_JOIN_TEXT = "Reach level {0} to qualify for TOURNAMENT BONUSES!";
    private const string BET_TO_JOIN_TEXT = "Bet {0:N0} or higher to qualify for TOURNAMENT BONUSES!";
    private const double INFO_SECONDS = 5;

    /// <summary>The leaderboard's rows, which fade behind the overlay.</summary>
    public Group _slotsGroup = null!;
    public Node _overlay = null!;
    public Label _overlayText = null!;

    /// <summary>Takes turns with <see cref="_gemInfoArea"/> while diamonds are counted.</summary>
    public Node _tournamentInfoArea = null!;
    public Node _gemInfoArea = null!;
    public Label _spinText = null!;
    public Label _bonusText = null!;
    public Label _bigWinText = null!;

    /// <summary>
    /// Starts as (null, 0), which stands for no overlay.
    /// </summary>
    private (string? Text, double Number) _shownOverlay;
    private double _lastInfoToggle;

    /// <summary>Shows at once what the present bet is worth.</summary>
    public void OnBetButtonPressed() => SetGemAreaEnabled(ValidVeradunBet());

    protected override void OnEnabled() => SlotMachine.instance?.OnBetChange += OnBetButtonPressed;

    protected override void OnDisabled() => SlotMachine.instance?.OnBetChange -= OnBetButtonPressed;

    // The present bet wins diamonds, whose worth is to be shown.
    private static bool ValidVeradunBet() => Tournaments.VeradunStyleTournamentPoints();

    /// <summary>
    /// The bet is named only when it is the one thing missing, so the check that leaves the bet out
    /// comes before the level message.
    /// </summary>
    private void UpdateOverlay()
    {
        if (!Tournaments.TournamentActive(includeProgressive: false)
            || Tournaments.IsBettingInTournament(includeProgressive: false))
            ShowOverlay(null, number: 0);
        else if (Tournaments.CanPlayInTournament(checkBetAmount: false))
            ShowOverlay(BET_TO_JOIN_TEXT, Tournaments.GetMinBetAmount());
        else
        {
            // UpdateUi puts up the loading row only for those who can take part, so it must not
            // stay beneath this message.
            _rankingSection.ShowLoading(false);
            ShowOverlay(LEVEL_TO_JOIN_TEXT, TournamentDataManager._data!.GetLockLevel());
        }
    }

    private void ShowOverlay(string? text, double number)
    {
        // The number counts too: a new minimum bet rewrites the same text.
        if (_shownOverlay == (text, number))
            return;
        _shownOverlay = (text, number);
        _overlay.Active = text != null;
        _slotsGroup.Alpha = text == null ? 1 : 0.3f;
        _overlayText.Text = string.Format(null, text ?? "", number);
    }

    private void AlternateInfo()
    {
        // After a switch at second 12, the first look at or after second 17 switches again. A bet
        // that wins no diamonds always leads back to the tournament's info.
        if (Time.Now >= _lastInfoToggle + INFO_SECONDS)
            SetGemAreaEnabled(!_gemInfoArea.Active && ValidVeradunBet());
    }

    private void SetGemAreaEnabled(bool enabled)
    {
        if (enabled)
        {
            var bet = Brain.instance._slotMachineModel!.GetBetAmount(dropToLowestIfOutOfRange: false);
            _spinText.SetNumber(TournamentDataManagerModel.GetNormalPointsForBet(bet), Label.Icon);
            _bonusText.SetNumber(TournamentDataManagerModel.GetBonusReelPointsForBet(bet), Label.Icon);
            _bigWinText.SetNumber(TournamentDataManagerModel.GetBigWinPointsForBet(bet), Label.Icon);
        }
        _tournamentInfoArea.Active = !enabled;
        _gemInfoArea.Active = enabled;
        // Restarted even if nothing changed, so the amounts for a new bet stay for the full
        // interval.
        _lastInfoToggle = Time.Now;
    }
}
