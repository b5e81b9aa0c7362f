/*
 * Checks the rules of the vesko machine on its model alone, with no scene. The constructor loads
 * the two mechanics, animals and reel swap, into a lone machine and hooks into board generation,
 * where the stops handed to Spin replace the drawn ones. Chances are set to 0 or 1 where a test
 * depends on them, so each payout can be worked out from the strips by hand. Tuning and server
 * stops are reached through statics, which Dispose resets after each test.
 */
namespace Quillmarsh.Game.Tests;

public sealed class VeskoRulesTests : IDisposable
{
    // Stop 0 shows nothing of note, 3 a creel in the middle row, 6 a sheaf. Only queens pay, on the top row of stop 0.
    private const int Plain = 0, Creel = 3, Sheaf = 6;
    private const SymbolValue Queen = SymbolValue.Low5;
    /// <summary>
    /// The five reels are alike, so a stop shows the same rows on each of them. Three, four or five
    /// queens from the left pay 1, 2 or 4.
    /// </summary>
    private const string Text = """
        reel 1: { E,Q,T,J,K,SG,A,N,S,E }
        reel 2: { E,Q,T,J,K,SG,A,N,S,E }
        reel 3: { E,Q,T,J,K,SG,A,N,S,E }
        reel 4: { E,Q,T,J,K,SG,A,N,S,E }
        reel 5: { E,Q,T,J,K,SG,A,N,S,E }
        payline line1 { 1,1,1,1,1 }
        pay 1,2,4 on left 3,4,5 Q

        """;

    private readonly VeskoTuning _tuning = new()
    {
        _wildStacksEnabled = true,
        _totalLockedReelsAllowed = 2,
        _firstWildStackChance = 1,
        _secondWildStackChance = 1,
        _animalBetMod = 2.5f,
        _animalsNeededForBonus = 3,
        _defaultAnimalValue = 7,
    };

    private readonly CustomLockedReelSymbolSwap _swap = new()
    {
        _symbolsToSwap = [SymbolValue.Mid1],
        _symbolToSwapTo = SymbolValue.Hi_Wild,
    };
    private readonly CustomVeskoSpins _animals = new();
    private readonly LoneMachine _machine;
    private int[] _stops = [];

    public VeskoRulesTests()
    {
        var theme = TestMachine.Theme(Text);
        // The server's stops are filed under this same id in a later test.
        theme._id = "vesko";
        _machine = new LoneMachine(theme, withMechanics: false, seed: 1);
        _animals._tuning = _tuning;
        Model.CustomMechanicsLoad([_animals, _swap]);
        // Runs while a board is being made. A locked reel gets -1, which holds it, and an empty
        // _stops leaves the given stops untouched, as the test with server stops needs.
        Boards.OnBeforeBoardGeneration += (stops, _) =>
        {
            if (stops == null)
                return;
            for (var reel = 0; reel < _stops.Length; reel++)
                stops[reel] = Boards._lockedReels[reel] ? -1 : _stops[reel];
        };
    }

    private SlotMachineModel Model => _machine.Model;
    private SymbolCollectionManagerModel Boards => Model._symbolCollectionManagerModel;
    private int[] Locked => [.. Enumerable.Range(0, 5).Where(reel => Boards._lockedReels[reel])];

    public void Dispose()
    {
        // These are static and would otherwise carry over into the next test, for which xUnit
        // makes a new instance of this class.
        VeskoTuning.instance = null;
        PredefinedReelIndexController._enableIndexes = false;
    }

    [Fact]
    public void Each_open_creel_holds_its_reel_for_a_respin_and_the_last_respin_pays_the_wilds_it_shows()
    {
        // The creel sits in the middle row but the line runs along the top, so a payout of 1 shows
        // that the whole of reel 1 turned wild: queen, wild, queen. The creel on reel 3 stays shut
        // for now and ends the line.
        Assert.Equal(1, Spin(Plain, Creel, Plain, Creel, Sheaf));
        Assert.Equal((1, 1), (_swap._swapReel, _swap._swapSymbol));
        Assert.Equal([1], Locked);

        // Reel 1 is held, so its stop here is ignored. With the creel on reel 3 open as well, four
        // in a row pay 2, and the sheaf on reel 4 ends the line.
        Assert.Equal(2, Spin(Plain, Plain, Plain, Creel, Sheaf));
        Assert.Equal(SlotMachineModel.SpinType.Special, Model._spinType);
        Assert.Equal([1, 3], Locked);

        // No third reel is allowed.
        Assert.Equal(2, Spin(Plain, Plain, Plain, Plain, Creel));
        Assert.Empty(Locked);
        Assert.True(_swap._doneRespinning);
        Assert.False(_machine.HasFreeSpins);
    }

    [Fact]
    public void A_creel_stays_shut_on_a_board_that_brings_free_spins_or_an_animal()
    {
        // The record counts once for the sheaves, and once for the free spins that they bring.
        Spin(Sheaf, Creel, Sheaf, Plain, Sheaf);
        Assert.Equal((-1, 2), (_swap._swapReel, Model._data.scatterMatches));

        _tuning._captureAnimalChance = 1;
        _tuning._firstWildStackChanceFreeSpins = 1;
        // The free-spin chance is 1 here, so the captured animal is what keeps the creel shut.
        Spin(Plain, Creel, Plain, Plain, Plain);
        Assert.Equal(-1, _swap._swapReel);

        // The free spins go on, and have a chance of their own.
        _tuning._captureAnimalChance = 0;
        // With the regular chance at 0, a creel that opens proves that the free-spin chance was
        // used.
        _tuning._firstWildStackChance = 0;
        Spin(Plain, Creel, Plain, Plain, Plain);
        Assert.Equal(1, _swap._swapReel);
    }

    [Fact]
    public void A_look_ahead_leaves_the_played_swap_as_it_was()
    {
        Spin(Plain, Creel, Plain, Plain, Plain);
        // This board has its creel on reel 3. Had the look-ahead written to shared state, the swap
        // would name reel 3 and the queen there would be gone.
        Boards.GetSpinResultSummaryForIndexes([Plain, Plain, Plain, Creel, Plain], out _);

        Assert.Equal(1, _swap._swapReel);
        Assert.Equal(Queen, Boards._finalBoard[3][0]._symbolValue);
    }

    // The stops of two boards; -1 holds the third reel on the second one.
    // In the second row that reel has shown no creel to open.
    [Theory]
    [InlineData("0,0,3,0,0,0,0,-1,0,0", 1, 0)]
    [InlineData("0,0,0,0,0,0,0,-1,0,0", -1, 1)]
    public void With_stops_from_the_server_the_reel_opens_that_its_next_board_holds(string set, int row, int complaints)
    {
        PredefinedReelIndexController._enableIndexes = true;
        // Rules out a creel opened by chance, so the reel opens on account of the server's stops
        // or not at all.
        _tuning._firstWildStackChance = 0;
        PredefinedReelIndexController.OnSlotMachineLoad(Model._themeConfig!);
        PredefinedReelIndexController.GotPredefinedReelIndexes([new()
        {
            _themeId = "vesko",
            _rawReelIndexesArray = [set, "0,0,0,0,0"],
        }]);
        // Without this the controller would not hear that a spin has ended, which it needs to move
        // on to the next board of the set.
        Model.OnEndOfSpin += PredefinedReelIndexController.OnEndOfSpin;

        // The first five numbers are this spin's board. In the second, the -1 is in third place,
        // so reel 2 must open: at row 1 if stop 3 showed a creel there, otherwise at row -1 with
        // one complaint.
        Assert.Equal(complaints, TestMachine.Complaints(() => Spin()).Count);
        Assert.Equal((2, row), (_swap._swapReel, _swap._swapSymbol));
        // Four queens and the held wild reel make five in a row.
        Assert.Equal(4, Spin());
        Assert.Empty(Locked);
    }

    [Fact]
    public void The_animal_that_fills_the_last_box_starts_the_bonus_game()
    {
        List<AnimalData> captured = [];
        _animals.OnNewAnimalCaptured += captured.Add;
        _tuning._useTigerMechanicForAnimals = true;
        _tuning._animalSymbols = [Queen, SymbolValue.Hi_Scatter];

        // Queens alone capture nothing; the later boards show a sheaf as well, and each of them
        // brings one animal.
        Spin(Plain, Plain, Plain, Plain, Plain);
        // Three boxes at the usual value; an animal then makes its box worth two and a half bets of 1,000.
        Assert.Equal(21, _animals.GetAnimalBonus());
        List<int> plays = [];
        for (var spin = 0; spin < 4; spin++)
        {
            Spin(Plain, Sheaf, Plain, Plain, Plain);
            plays.Add(Model._currentSpinResultSummary!._minigamePlays);
        }

        Assert.Equal([0, 0, 1, 0], plays);
        Assert.Equal([0, 1, 2, 0], captured.Select(animal => animal._position));
        // Three boxes at 2,500 each. The fourth animal went into box 0 again, yet the other two
        // keep their worth: at the usual value they would make the sum 2,514.
        Assert.Equal(7500, _animals.GetAnimalBonus());
        Assert.Equal(2500, Model._currentSpinResultSummary!.GetMechanicData<int>(CustomVeskoSpins.ANIMAL_MECHANIC_KEY));
    }

    [Fact]
    public void Leaving_takes_back_the_locks_the_modifier_and_the_switch_for_server_stops()
    {
        _tuning._paytableModifier = 3;
        _tuning._useServerReelIndexes = true;
        // Five in a row with the wild reel pay 4, times the modifier of 3.
        Assert.Equal(12, Spin(Plain, Creel, Plain, Plain, Plain));
        Model.ReloadMechanics();
        Assert.True(PredefinedReelIndexController._enableIndexes);
        // Locked by hand, so that there is surely a lock for Unload to take back.
        Boards._lockedReels[1] = true;

        _swap.Unload();
        _animals.Unload();

        Assert.False(PredefinedReelIndexController._enableIndexes);
        Assert.Empty(Locked);
        // Back to the plain 4 for five queens, so the modifier is gone.
        Assert.Equal(4, Spin(Plain, Plain, Plain, Plain, Plain));
    }

    /// <summary>Spins onto these stops, and answers what that pays.</summary>
    private double Spin(params int[] stops)
    {
        // Must be set before the spin, since the hook reads it while the board is made.
        _stops = stops;
        return _machine.Spin();
    }
}
