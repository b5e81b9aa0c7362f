/*
 * Plays the rimerail machine through a PlayedGame and checks what the marks and sacks on its reels
 * pay. A test enters the machine, lets Lay fix the number of marks a spin brings, and narrows with
 * Force which board may come up, so that the expected sum can be worked out from the model. Marks
 * and Plates read the reels and popups on screen, which lets the tests compare what is shown with
 * what was counted. The machine has to be entered before Lay is called, because the weights belong
 * to the model of the running machine.
 */
namespace Quillmarsh.Game.Tests;

public sealed class SacksAndStarsTests : IDisposable
{
    private readonly PlayedGame _game = new();

    /// <summary>
    /// Looked up anew at each use, so a test that quits and enters again does not hold on to the
    /// model of its first visit.
    /// </summary>
    private SlotMachineModel Model => _game.Machine._model!;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(0.25)]
    public void Stars_pay_once_however_many_boards_are_tried_and_lie_on_free_cells(double share)
    {
        const int marks = 2;
        const double betsPerStar = 0.2;
        Enter(marks);
        Model.GetCustomMechanics<CustomOverlaySymbols>()!._shareOfSpinExperience = share;
        // Taken after entering and before the spin, so the difference below holds nothing but what
        // this spin earned.
        var before = Model._xp!._expAmount;
        // So high a win takes many tries. Stars need cells that no win covers, so only one may win.
        _game.Force(spin => spin._totalPayout > 5 * Model._lastBetAmount
            && Model._spinResolver._winningSpinResults.Count == 1);
        _game.PressSpin();
        // One more board is tried, and its stars must not pay.
        Model._symbolCollectionManagerModel.GetSpinResultSummaryForIndexes([5, 5, 5, 5, 5], out _);

        // With a share of 0.25, two stars add 2 * 0.25, half of the spin's own experience. With 0
        // they fall back to the bet: 2 * 0.2, or 0.4 of it, times the VIP multiplier.
        var stars = share > 0
            ? marks * share * Model._lastBetAmountXp
            : marks * betsPerStar * Model._lastBetAmount * Brain.instance._vipManagerModel!.GetCurrentXpMultiplier();
        Assert.Equal(Model._lastBetAmountXp + stars, Model._xp._expAmount - before, 3);
        // A win keeps its reels and rows in two parallel lists. Zipped, they become cells that
        // Except can compare by value with those from Marks.
        var winning = Model._currentPaylineResults!
            .SelectMany(win => win._reelPositions.Zip(win._symbolPositions, (reel, row) => (Reel: reel, Row: row)));
        // The last reel and the last row never get one.
        Assert.Equal(marks, Marks(SymbolValue.Xp_Star).Except(winning).Count(cell => cell.Reel < 4 && cell.Row < 2));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void In_a_tournament_gems_add_their_points_to_those_of_the_spin(int bigWinPoints)
    {
        // The columns are explained in tournaments.txt. The 1 before the points for big wins lays gems on the reels.
        // With such points each spin scores, by its bet.
        _game.AnnounceTournaments($"rimerail, 5000000, 1x, 360x, 1800, 1, 0, 1, {bigWinPoints}, no, Gem Express");
        _game.StartAsRegular();
        _game.EnterTournament("rimerail");
        Lay(3);
        var tournament = TournamentDataManager.instance!;
        // A board without a win or extra spins leaves the gems and the points for the bet as what
        // can score.
        _game.Force(spin => spin._totalPayout == 0 && spin._freeSpins == 0 && spin._specialSpins == 0);
        _game.PlaySpin();
        // Points fly to the display after the spin, so the shown total is compared once they have
        // landed.
        _game.Until(() => !SpewManager.instance!.TournamentPointsFlying());

        var points = 3 * tournament.GetReelTournamentPointAmount()
            + bigWinPoints * Model._tdm!.GetNormalPointsForBet(Model._lastBetAmount);
        Assert.Equal(3, Marks(SymbolValue.Tournament_Symbol).Count());
        Assert.Equal(points, tournament.GetTournamentPointsModel(), 3);
        Assert.Equal(points, tournament._displayedPoints, 3);
        _game.AssertNoErrors();
    }

    [Fact]
    public void Sacks_pay_in_free_spins_only_and_keep_marks_off()
    {
        Enter(marks: 4);
        var sacks = RimerailFeatures.Sacks(_game);
        // Sacks on both outer reels trigger in the free spin below, but must not do so here.
        _game.Force(spin => spin._freeSpins == 0 && spin._specialSpins == 0
            && RimerailFeatures.HasSack(_game, 0) && RimerailFeatures.HasSack(_game, 4));
        _game.PlaySpin();
        Assert.False(sacks._triggered);

        // No big win, which a banner would tell, but one of the lines as well.
        sacks._weights = [new() { _quantity = 1, _multiplier = 4 }];
        // The conditions apply to successive spins: one wins free spins, the next shows both
        // sacks. As the sacks pay 4 bets, a total above that needs a line too.
        _game.ForceInTurn(spin => spin._freeSpins > 0, spin => spin._freeSpins == 0
            && RimerailFeatures.HasSack(_game, 0) && RimerailFeatures.HasSack(_game, 4)
            && spin._totalPayout > 4 * Model._lastBetAmount && spin._totalPayout < Model.bigWinAmount);
        _game.PressSpin();
        _game.TapUntil(() => sacks._triggered);
        var lines = Model._currentPaylineResults!.Sum(win => win._payOut) * Model._lastBetAmount;
        Assert.Equal(lines + sacks._winAmount, Model._currentSpinResultSummary!._totalPayout, 1);
        Assert.Equal([0, 4], sacks._symbolPositions.Select(place => place._reel));
        Assert.DoesNotContain(Marks(SymbolValue.Xp_Star),
            cell => sacks._symbolPositions.Contains(new(cell.Reel, cell.Row)));

        var before = Plates;
        // Filled at each poll, since a plate may be gone by the next one.
        HashSet<WinAmountPopup> told = [];
        _game.TapUntil(() =>
        {
            told.UnionWith(Plates.Except(before));
            return _game.Machine._totalFreeSpins == 2;
        });
        // The order counts as well: the sacks' amount is told before that of the lines.
        Assert.Equal([sacks._winAmount, lines], told.Select(plate => double.Parse(plate._text.Text.Trim('+'))));
    }

    [Fact]
    public void Free_spins_that_count_in_no_round_lay_none_of_its_gems()
    {
        // The columns are explained in tournaments.txt.
        _game.AnnounceTournaments("rimerail, 30, 1x, 1000000, 500, 1, 0, 1, 0, no, Regatta");
        // The free spins are won before the tournament is entered, which is why they count in no
        // round.
        Enter(marks: 4);
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();
        _game.TapUntil(() => Model._numFreeSpins == 2);
        _game.Quit();
        _game.Start();

        _game.EnterTournament("rimerail");
        // The restart brought a new model, so the weights have to be laid again.
        Lay(4);
        _game.TapUntil(() => _game.Machine._totalFreeSpins == 2);
        Assert.Empty(Marks(SymbolValue.Tournament_Symbol));
        _game.TapUntil(() => _game.IsMachineAtRest);
        // The same weights do lay gems on this paid spin, so the empty reels above were not due to
        // the set-up.
        _game.PressSpin();
        Assert.NotEmpty(Marks(SymbolValue.Tournament_Symbol));
    }

    private static List<WinAmountPopup> Plates => Engine.World.Root.GetAllBelow<WinAmountPopup>();

    private static IEnumerable<(int Reel, int Row)> Marks(SymbolValue kind) =>
        ReelManagerView.instance!._reels.SelectMany(reel => Enumerable.Range(0, 3)
            .Where(row => reel.OverlaySymbols[row] == kind).Select(row => (reel._reelId, row)));

    private void Enter(int marks)
    {
        _game.StartAsRegular();
        _game.Enter("rimerail");
        Lay(marks);
    }

    // Lets every spin bring that many marks.
    private void Lay(int marks)
    {
        // The index is the number of marks, from 0 to 4. Lay(3) gives 0, 0, 0, 1, 0, so no other
        // number can be drawn.
        var weights = new int[5];
        weights[marks] = 1;
        Model.GetCustomMechanics<CustomOverlaySymbols>()!.weights = weights;
    }
}
