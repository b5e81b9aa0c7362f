/*
 * Plays the screens whose controls differ between editions and checks where those controls sit,
 * what they do and whether they overlap. Most tests choose an edition through Start, enter a
 * machine and then read the live controls through Controls or the static instances. The
 * missing-slot test instead starts the game itself, so that it can alter a template during the
 * start. The last test plays nothing: it compares a machine's card texts, server draw and model.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class EditionControlsTests : PlayedTest
{
    /// <summary>
    /// Looked up afresh at each use, so it follows the machine that is open at that moment.
    /// </summary>
    private UiManagerSlotMachine Controls => Machine._uiManagerSlotMachine!;

    [Fact]
    public void Pellham_s_balance_and_level_change_places_with_every_screen()
    {
        Start(GameGeneration.Pellham);
        // Reads the parents anew at each call, so one function serves before and after a change of
        // screen.
        static (string, string) Slots() =>
            (CreditBalance.instanceTotalCredits!.Node.Parent!.Name, ExpManager.instance!.Node.Parent!.Name);
        // The first check of the second round also proves that both parts came back to the lobby
        // from the first machine.
        foreach (var machine in (string[])["halvenrun", "luckylantern"])
        {
            Assert.Equal(("slot-credit_balance-lobby", "slot-exp_manager-lobby"), Slots());
            Game.Enter(machine);
            Assert.Equal(("slot-credit_balance-slotmachine", "slot-exp_manager-slotmachine"), Slots());
            Game.GoBack();
        }
        Game.Click(LobbyTopBar.instance._optionsButton!);
        Game.See("OPTIONS", 2);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_missing_slot_is_told_once_and_its_part_stays_where_it_is()
    {
        Game.ChooseEdition(GameGeneration.Pellham);
        Game.Start(() =>
        {
            // The slot is renamed in the loaded template, inside the callback given to Start, so
            // the bar that is later made from it finds no slot of the old name. Single throws if
            // the name is not there exactly once.
            var bar = Assets.Load<Template>("pellham-top-bar")!.Get<LobbyTopBar>()!;
            bar._uiSlots.Single(slot => slot.Name == "slot-options-lobby").Name = "gone";
        });
        // A change of screen gives the bar another occasion to look for its slot; the single error
        // below shows that the complaint is not repeated.
        Game.Enter("halvenrun");

        Assert.Equal("bar", LobbyTopBar.instance._optionsButton!.Parent!.Name);
        Assert.Contains("Bad slot:lobby: options", Assert.Single(Game.Errors));
    }

    [Theory]
    [InlineData(GameGeneration.Pellham)]
    [InlineData(GameGeneration.Vendrick)]
    public void One_button_steps_round_the_bets(GameGeneration edition)
    {
        Start(edition);
        Game.Enter("halvenrun");
        if (edition == GameGeneration.Vendrick)
        {
            // Here the bet button must be out of reach at first; the arrow opens the panel that
            // holds it, and the wait gives the panel time to open.
            Assert.DoesNotContain(PlayedGame.ButtonsInReach(Controls.Node),
                button => button.Node == Controls._betCycle!.Node);
            Game.Click(Controls.Node.GetBelow<BetExpandingUI>()!._arrow!);
            Game.Wait(1);
        }
        var bets = new List<int>();
        // Five clicks are enough to pass the end: after index 5 comes 0, not 6.
        while (bets.Count < 5)
        {
            Game.Click(Controls._betCycle!.Node);
            bets.Add(Model._currentBetAmountIndex);
        }
        Assert.Equal([3, 4, 5, 0, 1], bets);
        Game.AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void A_long_win_on_the_message_line_keeps_clear_of_the_buttons_beside_it(GameGeneration edition)
    {
        Start(edition);
        Game.Enter("halvenrun");
        UiManager.instance.ShowLinesPlayed("Win 1,250,000: 10x 5 of a Kind Toffee Apple pays 1,000,000");
        var line = Controls._youWonX!.Get<Label>()!;

        // Positions are centres, so two boxes overlap only when their distance is below half the
        // sum of their sizes on both axes. A button 100 wide and a text 300 wide are clear at 200
        // apart, or at less if they are far enough apart in height.
        Assert.DoesNotContain(PlayedGame.ButtonsInReach(Controls.Node), button =>
            Math.Abs(button.Node.Position.X - line.Node.Position.X) < (button.Node.Box!.Width + line.TextSize.X) / 2
                && Math.Abs(button.Node.Position.Y - line.Node.Position.Y) < (button.Node.Box.Height + line.Size) / 2);
    }

    [Theory]
    [InlineData(GameGeneration.Pellham, true, -1.8f)]
    [InlineData(GameGeneration.Brisbow, false, 1)]
    public void Brisbow_s_banner_has_no_glow_and_only_Pellham_s_dollar_sign_hangs_lower(GameGeneration edition,
        bool glows, float signHeight)
    {
        Start(edition);
        Game.Enter("halvenrun");
        // The summary goes straight to the banner, so no big win has to be spun first.
        BigWinText.instance!.ShowBigWinBigWinCustom(new SpinResultSummary { _totalPayout = 9000 });
        var counter = Assets.Load<Template>("jackpot-counter")!.Spawn().Get<JackpotCounter>()!;
        counter.SetAmount(5, animTime: 0);
        // Set again, the sign must not sink further.
        counter.SetAmount(7, animTime: 0);
        Game.Wait(1);

        Assert.Equal(glows, BigWinText.instance._bigTextBigWinGlow!.ActiveInTree);
        Assert.Equal(signHeight, counter._digits[1]._dollarSign!.LocalPosition.Y, 0.01f);
    }

    [Fact]
    public void The_side_menu_switches_the_sound_and_gives_way_to_the_options()
    {
        Start(GameGeneration.Vendrick);
        Game.Click(LobbyTopBar.instance._optionsButton!);
        Game.Click(Game.Window<Sidebar>()._soundEffectToggle!.Node);
        Game.Wait(0.5);
        // The saved record is checked, not the look of the toggle, so the click must have reached
        // the settings.
        Assert.False(Game.Record.sounds);
        Game.Click("All options");
        Game.See("For adults only. No real money can be won.", 3);
        Game.Type(Key.Escape);
        Game.Until(() => Game.IsInLobby, 3);
        Game.AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void The_loading_panel_has_words_for_every_machine_and_the_server_a_stop_for_each_reel(string machine)
    {
        QuillmarshGame.Begin();
        var words = Assets.Load<Template>("lobbycard-" + machine)!.Get<ThemeSelectorCardExtraData>();
        // If the card lacks its data, the first comparison with null is false and the second half
        // is not evaluated, so the test fails by assertion instead of by exception.
        Assert.True(words?._description.Length > 0 && words._description2.Length > 0);

        GameContent.MountWithBundles();
        // The fixed seed makes the server draw the same stops in each run.
        var draws = Server.ReelDraws.For(Game.ServerOptions.ContentFolder, machine, new Random(1).Next);
        // A draw is a comma-separated text with one stop for each reel: five reels need five
        // entries, whatever their values.
        var stops = draws._rawReelIndexesArray![0].Split(',');
        var model = new LoneMachine(LoneMachine.FindTheme(machine)!, withMechanics: false, seed: 1).Model;
        Assert.Equal(model._reelsConfig!._NumReels, stops.Length);
    }

    private void Start(GameGeneration edition)
    {
        // The edition must be chosen before the game starts.
        Game.ChooseEdition(edition);
        Game.StartAsRegular();
    }
}
