namespace Quillmarsh.Game.Tests;

public sealed class StreakTests
{
    // A stop is the cell hidden above the three that show, so stop 0 shows the stack of wilds.
    // Only queens pay, in the middle row of stop 4.
    private const int Stack = 0, Queen = 4, Nothing = 6;
    private const string Strip = "{ E,W,W,W,T,J,Q,K,A,N }";

    private readonly CustomWinStreak _streak = new();
    private readonly LoneMachine _machine;
    private readonly List<string> _drawnFrom = [];
    private int[] _stops = [];
    private int _completed;

    public StreakTests()
    {
        var strips = Enumerable.Range(1, 5).Select(reel => $"reel {reel}: {Strip}\n").ToList();
        var specialStrips = strips.Select(strip => "special_" + strip);
        var text = $"{string.Concat(strips)}custom_reels_list: special_reel\n{string.Concat(specialStrips)}"
            + "payline line1 { 2,2,2,2,2 }\npay 1,2,4 on left 3,4,5 Q\n";
        _machine = new(TestMachine.Theme(text), withMechanics: false, seed: 1);
        _machine.Model.CustomMechanicsLoad([_streak]);
        _streak.OnMechanicComplete += () => _completed++;
        Boards.OnBeforeBoardGeneration += (forced, _) =>
        {
            _drawnFrom.Add(Boards.GetReelsConfig()!._reelName);
            for (var reel = 0; reel < _stops.Length; reel++)
                forced![reel] = _stops[reel];
        };
    }

    private SymbolCollectionManagerModel Boards => _machine.Model._symbolCollectionManagerModel;
    private string Locks => string.Concat(Boards._lockedReels.Select(locked => locked ? 'L' : '-'));

    [Fact]
    public void Each_win_adds_a_stack_until_the_end_reel()
    {
        Assert.Equal((0, "----L"), (Spin(Nothing, Nothing, Nothing, Nothing, Stack), Locks));
        // The stack that a win adds comes with the next board, which is the first from the special strips.
        Assert.Equal((1, "----L"), (Spin(Queen, Queen, Queen, Nothing), Locks));
        Assert.Equal((4, "---LL"), (Spin(Queen, Queen, Queen), Locks));
        Assert.Equal((4, "--LLL", 0), (Spin(Queen, Queen), Locks, _completed));
        Assert.Equal((4, "-----", 1), (Spin(Queen), Locks, _completed));

        Assert.False(_machine.HasFreeSpins || Boards._useSpecialReels);
        Assert.Equal(["normal", "normal", "special_reel", "special_reel", "special_reel"], _drawnFrom);
    }

    [Fact]
    public void It_takes_the_stack_to_begin_and_ends_with_the_first_loss()
    {
        Spin(Queen, Queen, Queen, Stack, Nothing);
        Assert.False(_machine.HasFreeSpins);

        Spin(Nothing, Stack, Stack, Stack, Stack);
        // Stacks that the streak has not brought yet are drawn anew.
        Assert.DoesNotContain(Stack, Boards._lastFinalBoardPositions[..4]);
        Spin(Queen, Queen, Queen, Nothing);
        Spin(Nothing, Nothing, Nothing);
        Assert.Equal((false, "-----", 0, 4), (_machine.HasFreeSpins, Locks, _completed, _streak._currentReel));
    }

    [Fact]
    public void A_streak_can_be_tried_on_reels_that_were_set_by_hand()
    {
        Spin(Nothing, Nothing, Nothing, Nothing, Stack);
        _machine.Model.IsEditingReels = true;
        Spin(Queen, Queen, Queen, Nothing);
        // No stops are given, so the reels stay as they are.
        Assert.Equal((4, "---LL", true), (Spin(), Locks, Boards._useSpecialReels));
    }

    private double Spin(params int[] stops)
    {
        _stops = stops;
        return _machine.Spin();
    }
}
