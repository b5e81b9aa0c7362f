/*
 * Tests the line of text on a machine: which message each moment brings, which conditions let a
 * message through and how placeholders are filled in. The tests sit down, shape the model, the
 * record or the last result by hand, and then raise a moment through Say or pass a win straight to
 * Messages. Line reads back what stands on the screen. Because the line keeps its text until
 * something replaces it, the order of the steps matters.
 */
using static Quillmarsh.Game.InformationMessage;

namespace Quillmarsh.Game.Tests;

public sealed class MessageLineTests : WinsTest
{
    private static InformationMessages Messages => InformationMessages.instance!;

    /// <summary>The text of the one box that shows.</summary>
    private string Line
    {
        // Reading is a check in itself: Single fails when both boxes are active or neither is.
        get
        {
            var controls = Machine._uiManagerSlotMachine!;
            return Assert.Single([controls._xPaysY!, controls._youWonX!], box => box.Node.Active).text;
        }
    }

    [Theory]
    [InlineData("halvenrun", "Playing 20 lines - Good Luck!", "", "MOON")]
    [InlineData("ostrelay", "Playing 1024 ways - Good Luck!", " on 8 Ways", "BELL")]
    public void The_line_greets_wishes_and_says_what_each_win_pays(
        string theme, string greeting, string ways, string scatter)
    {
        SitDown(theme);
        Assert.Equal(greeting, Line);

        var summary = Spin(ForcedWinType.BigWin);
        Assert.Contains(Line, (string[])["Good Luck!", "Bet Big! Win Big!"]);
        Game.Until(() => Banner._isBlockingFlow);
        // A win made by hand gives known words: multiplier 2 and count 3 become "2x 3 of a Kind".
        // The 8 in _accumulate shows only on the machine that pays by ways, as " on 8 Ways".
        var win = new PaylineResult(Model)
        {
            _symbol = SymbolValue.Low7,
            _count = 3,
            _multiplier = 2,
            _accumulate = 8,
            _payOutUnsafe = 5,
        };
        var pays = $"2x 3 of a Kind Ace pays {win._payOut * Model._lastBetAmount:N0}{ways}";
        // The line keeps the total to itself until the banner has counted up to it.
        Messages.ShowPayline(win);
        Assert.Equal(pays, Line);
        Game.TapUntil(() => Game.IsMachineAtRest);
        // The same win is shown again at rest, so the total in front is the only difference from
        // the text above.
        Messages.ShowPayline(win);
        Assert.Equal($"Win {summary._totalPayout:N0}: {pays}", Line);

        Spin(ForcedWinType.Scatter);
        Game.TapUntil(() => PaylineController.instance!.IsLive);
        // The number of scatters is read from the board, so the test does not rely on how many the
        // forced spin deals.
        var scatters = Model._symbolCollectionManagerModel.NumFinalBoardSymbols(SymbolValue.Hi_Scatter);
        Assert.Equal($"{scatters}x {scatter} awards FREE SPINS!", Line);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Each_moment_gets_the_first_tip_that_fits()
    {
        SitDown();
        Spin(ForcedWinType.NoWin);
        Game.Until(() => Game.IsMachineAtRest);
        var board = Model._symbolCollectionManagerModel;
        Assert.Equal(Tip(), Line);

        var seen = new HashSet<string>();
        // Until all three tips have been seen, and the last is the one that needs nothing on the board.
        for (var boards = 0; boards < 1000 && (seen.Count < 3 || Line != "Bet Big to Win Big!"); boards++)
        {
            Model.GenerateFinalBoard();
            Assert.Equal(Tip(), Say(ShowEvent.OnNoWin));
            seen.Add(Line);
        }
        Assert.Equal(3, seen.Count);

        // At 0.8 of the way to the next level, the tip about levelling up takes the place of the
        // general one.
        Game.Record.xpAmount = 0.8 * Brain.instance._xp!._nextExpAmount;
        Assert.Equal("Bigger Bets Level Up Faster!", Say(ShowEvent.OnNoWin));
        // At the highest bet there is nothing to raise, so the advice to bet more must give way,
        // although the level is as near as before.
        Model._currentBetAmountIndex = Model._betAmounts.Length - 1;
        Assert.Equal("Spin to Win!", Say(ShowEvent.OnNoWin));

        // The bonus messages are tried with a minigame in the last result. The game's type then
        // picks the name: the theme's own for Wheel, PACHINKO for OldBonus.
        Machine._lastSpinResultSummary!._minigamePlays = 1;
        Model._themeConfig!._bonusGameType = SlotMachineBonusGameType.Wheel;
        Assert.Equal("3+ BONUS awards the HALVENRUN BONUS!", Say(ShowEvent.OnWinFS));
        Model._themeConfig._bonusGameType = SlotMachineBonusGameType.OldBonus;
        Assert.Equal("3+ BONUS awards the PACHINKO BONUS!", Say(ShowEvent.OnWin));

        // Works out the expected tip from the board, and its order is the priority under test: a
        // board with two scatters and a wild expects the scatter tip. Exactly two scatters count,
        // not three.
        string Tip()
        {
            if (board.NumFinalBoardSymbols(SymbolValue.Hi_Scatter) == 2)
                return "3+ MOON awards FREE SPINS!";
            if (board.NumFinalBoardSymbols(SymbolValue.Hi_Wild) > 0)
                return "LANTERN substitutes for other symbols!";
            return "Bet Big to Win Big!";
        }
    }

    [Fact]
    public void Free_spins_begin_with_a_wish_and_not_with_talk_of_bets()
    {
        SitDown();
        Assert.Equal(["Bet Big! Win Big!", "Good Luck!"], Wishes().Order());
        // With free spins left from before, the wish that speaks of betting must drop out.
        Machine._prevNumFreeSpins = 5;
        Assert.Equal(["Good Luck!"], Wishes());

        // Ten draws go into a set, so repeats vanish and only the different wishes remain.
        HashSet<string> Wishes() => [.. Enumerable.Range(0, 10).Select(_ => Say(ShowEvent.OnSpin))];
    }

    [Theory]
    [InlineData("vesko")]
    [InlineData("ducksferry")]
    public void A_machine_without_bonus_symbols_does_not_say_that_they_bring_its_bonus_game(string machine)
    {
        SitDown(machine);
        Game.Force(ForcedWinType.Win);
        Game.PlaySpin();
        // Sets the same minigame count that brings up the bonus message on other machines, so its
        // absence here is due to the machine.
        Machine._lastSpinResultSummary!._minigamePlays = 1;
        Assert.DoesNotContain("BONUS", Say(ShowEvent.OnWin));
    }

    [Fact]
    public void A_machine_s_own_rules_come_first_and_leave_with_it()
    {
        SitDown();
        // The first rule serves two moments. The second has a condition that does not hold, so its
        // moment finds a rule but nothing to show.
        Messages.NewDataLoaded(new InformationMessagesData
        {
            _messages =
            [
                new() { _showEvent = ShowEvent.OnLoad | ShowEvent.OnNoWin, _text = "Welcome to [%THEME_NAME%]" },
                new() { _showEvent = ShowEvent.OnNoWinFS, _storage = Storage.ShuffleBag, CheckCondition = _ => false },
            ],
        });
        // Where no rule speaks, the line stays as it is.
        Assert.All([ShowEvent.OnLoad, ShowEvent.OnNoWin, ShowEvent.OnStopAndWin, ShowEvent.OnNoWinFS],
            moment => Assert.Equal("Welcome to Halvenrun", Say(moment)));
        // Four moments were raised, yet just one error may be logged.
        Assert.Contains("Tried to show random message but failed.", Assert.Single(Game.Errors));

        // Going through the lobby to another machine must drop the rules loaded above, so the
        // usual greeting returns.
        UiManager.instance.ShowLobby();
        Game.Wait(3);
        Game.Enter("ostrelay");
        Assert.Equal("Playing 1024 ways - Good Luck!", Line);
    }

    [Fact]
    public void A_machine_s_own_rules_can_ask_about_board_win_and_free_spins()
    {
        SitDown();
        Game.Deal(0, 1, 2);
        Game.PressSpin();
        Game.TapUntil(() => PaylineController.instance!.IsLive);
        // These values are set once the spin's results are live, so that the spin does not
        // overwrite them; the conditions and placeholders below read them.
        Machine._prevNumFreeSpins = 1;
        Machine._lastSpinResultSummary!._totalPayout = 1500;
        var win = new PaylineResult(Model)
        {
            _match = PaylineResultMatchType.InARow,
            _symbol = SymbolValue.Low7,
            _count = 4,
            _multiplier = 3,
            _payOutUnsafe = 6,
        };

        // Each holds for the first number and not for the second. The way to the next level is never below 0.
        (Condition, float, float)[] withNumber =
        [
            (Condition.NumberOfFreeSpinsRemainingEqualTo, 1, 2),
            (Condition.NumberOfFreeSpinsRemainingGreaterThan, 0, 1),
            (Condition.NumberOfSymbolsLessThan, 4, 3),
            (Condition.PayoutGreaterThan, 1499, 1500),
            (Condition.LevelUpPercentLessThan, 2, -1e12f),
            (Condition.NumberOfSymbolsPerReelsEqualTo, 1, 2),
            (Condition.NumberOfSymbolsPerReelsLessThan, 2, 1),
            (Condition.NumberOfSymbolsPerReelsGreaterThan, 0, 1),
            (Condition.NumberOfSymbolsPerReelsInRange, 1, 2),
            (Condition.NoRetriggerFreeSpinsGreaterThan, 7, 8),
            (Condition.SpecialSpinsGreaterThan, -1, 0),
        ];
        // Each pair brackets the true value. A payout of 1500 is greater than 1499 but not than
        // 1500, which also proves the comparison strict.
        foreach (var (condition, holdsFor, failsFor) in withNumber)
            Assert.Equal((condition, true, false), (condition, Holds(condition, holdsFor), Holds(condition, failsFor)));
        Condition[] plain = [Condition.FinalFreeSpin, Condition.EndFreeSpins, Condition.RetriggerFreeSpinsGreaterThan,
            Condition.WinAny, Condition.WinInARowNoMultipliers, Condition.WinInARowWithMultipliers];
        // The whole filtered list is compared, so the four conditions left out must fail: with a
        // multiplier of 3, for example, WinInARowNoMultipliers does not hold.
        Assert.Equal([Condition.FinalFreeSpin, Condition.WinInARowWithMultipliers],
            plain.Where(condition => Holds(condition, 0, SymbolValue.None)));

        // There has been no last win yet, and a placeholder without a value stays as it is.
        var text = "%MULTIPLIER% %TOTAL_WIN_AMOUNT% %RESULT_FREE_SPINS% %RESULT_MINIGAME_PLAYS% %FREE_SPINS% "
            + "%LAST_WIN_PREFIX%%LAST_WIN_AMOUNT% %MECH_REWARD% %NOTHING%";
        // The 3 is the win's multiplier and 1,500 the payout set above. The prefix of the last win
        // turns into nothing, while its amount stays as a placeholder.
        Assert.Equal("3 1,500 8 0 1 %LAST_WIN_AMOUNT% %MECH_REWARD% %NOTHING%",
            Messages.FormatString(new() { _showEvent = ShowEvent.OnWin, _text = text }, win));
        Machine._lastFreeSpinPayout = 2400;
        Model._freeSpinPayout = 2400;
        // These placeholders need no win, so null is passed for it.
        Assert.Equal("2,400 2,400",
            Messages.FormatString(new() { _text = "%FREE_SPINS_WIN_AMOUNT% %FREE_SPINS_LAST_WIN_AMOUNT%" }, null));

        // The third argument ends a range.
        bool Holds(Condition condition, float number, SymbolValue symbol = SymbolValue.Hi_Scatter) =>
            new InformationMessage { _condition = condition, _arg1 = number, _arg2 = symbol, _arg3 = 3 }
                .Holds(Machine, win);
    }

    /// <summary>
    /// Returns the text that stands afterwards. If the moment brings no message, that is the
    /// previous one, so a caller can't tell the two apart by the result alone.
    /// </summary>
    private string Say(ShowEvent moment)
    {
        Messages.TryShowMessage(moment, InformationMessages.TargetTextbox.YouWonX);
        return Line;
    }
}
