/*
 * Plays the motharia machine through its choice of a singer, the free spins that follow and the
 * special payouts of its paid spins. The constructor enters the machine for each test, and the
 * helpers at the end bring it to the pick, choose a singer or leave and return. Most checks
 * compare the model with what the player is shown, so they first wait for the moment at which both
 * have settled.
 */
using Quillmarsh.Engine;
using static Quillmarsh.Game.FreeSpinsWithMultipliers;
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game.Tests;

public sealed class MothariaTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for each test, so a game is not shared
    /// between tests, and Dispose ends it.
    /// </summary>
    private readonly HeardGame _game = new();

    public MothariaTests()
    {
        _game.StartAsRegular();
        _game.Enter("motharia");
    }

    /// <summary>
    /// Looked up at each use, so that it follows the machine that is open now, also after ComeBack.
    /// </summary>
    private SlotMachineModel Model => _game.Machine._model!;

    private static string Headline => Find<MachineHeadline>()._label.Text;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_picked_singer_sets_spins_multipliers_and_wild_and_is_kept_over_leaving()
    {
        Pick("soprano");
        _game.Wait(2);
        Assert.Equal("10", _game.Machine._uiManagerSlotMachine!._freeSpinAmountText!.text);
        // The count, the turning reels and the headline need not change in the same frame, so the
        // wait asks for them together.
        _game.Until(() => _game.Machine._totalFreeSpins == 1 && _game.Machine._isSpinning
            && Headline.StartsWith("FREE"));
        Assert.Equal("FREE SPIN 1 OF 10", Headline);
        Assert.Contains("motharia-soprano", _game.Heard);

        // Leaves in the middle of the free spins. The skin of the wild then shows that the choice
        // has outlived the return.
        ComeBack();
        Assert.Equal("soprano", SymbolAnimationSkinOverrides.instance!.GetSkin(Hi_Wild)!._name);
        _game.TapUntil(() => _game.Machine._isSpinning);
        _game.Land(Mid7, Hi_Wild, Mid7);
        var wilds = Model.GetCustomMechanics<WildsMultiplier>()!;
        // The labels exist only while the end of the spin is handled, so the test has to stop
        // there and not at rest.
        _game.TapUntil(() => wilds._triggered && _game.Machine._isHandlingEndOfSpin
            && World.Root.GetBelow<WildsMultiplierAnimation>() != null);
        Assert.Contains(wilds._wilds[0]._multiplier, (int[])[10, 15, 30]);
        // Each wild has a label, and the whole spin another.
        Assert.Equal(Enumerable.Repeat($"x{wilds._wilds[0]._multiplier}", wilds._wilds.Count + 1),
            World.Root.GetAllBelow<WildsMultiplierAnimation>().Select(label => label.text!.text));
        // The diva, Mid7, pays double only in paid spins.
        Assert.False(Model.GetCustomMechanics<CustomMulitpliers>()!._triggered);

        // Plays out the remaining free spins, after which the headline and the wild's skin must be
        // the ordinary ones again.
        _game.TapUntil(() => _game.IsMachineAtRest);
        _game.Wait(2);
        Assert.Equal(("WELCOME TO MOTHARIA", "plain"),
            (Headline, SymbolAnimationSkinOverrides.instance.GetSkin(Hi_Wild)!._name));
        Assert.Null(World.Root.GetBelow<FreeSpinEffect>());

        // Leaving before the next pick must not bring the soprano's multipliers to the bass's 25 spins.
        ReachPick();
        // Leaves while the pick is still open and nothing is chosen.
        ComeBack();
        Assert.Equal(Multipliers.x2x3x5, Model.GetCustomMechanics<FreeSpinsWithMultipliers>()!._startingOption);
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_generic_pick_waits_for_the_player_is_told_once_and_changes_nothing_else()
    {
        // The screen's type and the listener have to be set before Pick opens and clicks it.
        var start = Find<CustomFreeSpinsStartScreen>();
        var picks = new List<string>();
        start._type = FreeSpinSelectionType.Generic;
        start.OnOptionSelect += (_, option) => picks.Add(option._pickOptionId);
        Pick("mezzo");
        // A second choice while the first is being carried out. It must not reach the listener, so
        // the list below holds only the mezzo.
        _game.Click(Option("bass").Node);
        _game.Until(() => !_game.Machine._inFreeSpinsStartScreen);
        Assert.Equal(["mezzo"], picks);
        // The number that stands until a singer is picked; the mezzo's own would be 13.
        Assert.Equal(25, Model._numFreeSpins);
    }

    [Fact]
    public void A_pick_that_is_closed_with_all_windows_gives_the_first_singer_and_frees_the_machine()
    {
        ReachPick();
        FullScreenWindow.HideAllWindows();
        _game.Until(() => _game.Machine._totalFreeSpins > 0, 10);
        // The first of 25 has begun, and may have won more already.
        var leftOfPick = Model._numFreeSpins - Model._currentSpinResultSummary!._freeSpins;
        // The 25 less the one that has begun leave 24. Had that spin won 10 more, the model would
        // hold 34, and taking off the 10 gives 24 again.
        Assert.Equal((24, null), (leftOfPick, UiManager.instance._currentFullScreenWindow));
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_slider_tells_the_picked_number_counts_down_and_goes_at_the_end()
    {
        // Spawned under the machine before the pick, so that it is there when the free spins are
        // won.
        var slider = Assets.Load<Template>("free-spins-slider")!.Spawn(_game.Machine.Node).Get<SliderFreeSpins>()!;
        Pick("soprano");
        Assert.False(slider.Node.Active);
        _game.Until(() => slider.Node.Active);
        Assert.Equal("You won 10 free spins!", slider._text!.text);
        foreach (var left in (string[])["10", "9"])
        {
            // The slider's text is awaited and the machine's own counter is given 0.2 more, since
            // the two may not change in the same frame.
            _game.TapUntil(() => slider._text!.text == "Free spins remaining: " + left, 30);
            _game.Wait(0.2);
            Assert.Equal(left, _game.Machine._uiManagerSlotMachine!._freeSpinAmountText!.text);
        }
        _game.TapUntil(() => _game.IsMachineAtRest);
        Assert.False(slider.Node.Active);
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_bouquet_shows_what_it_paid_also_after_the_check_of_an_encore()
    {
        // Holds the bouquet's symbol. The condition below lets a result through only if its wins
        // are of that symbol alone.
        var rule = Model.GetCustomMechanics<CustomPaylineRewards>()!;
        var encores = 0;
        for (var spin = 0; spin < 6; spin++)
        {
            // The last ones are raised by an offer.
            if (spin == 3)
                PromoActionText.Parse("", "Buff-Coins-50-60-all")!.TriggerAction();
            // So great a win can bring an encore, and to check it the rules draw the bouquet's prize once more.
            _game.Force(spin => spin._freeSpins == 0 && spin._totalPayout >= 10 * Model._lastBetAmount
                && Model._spinResolver._winningSpinResults.TrueForAll(win => win._symbol == rule._symbol._symbol));
            _game.PressSpin();
            // Read right after the press, so the headline is held against the amount that was
            // drawn for this spin and not against what a later check leaves behind.
            var paid = Model._currentSpinResultSummary!._totalPayout;
            if (ReelSpinManager.instance!._currentSequence!._statsName == "encore")
                encores++;
            _game.TapUntil(() => _game.IsMachineAtRest);
            Assert.Equal($"BRAVO!  {paid:N0}", Headline);
            // An encore's last reels rest one place short first, and then step onto the board that was drawn.
            Assert.All(ReelManagerView.instance!._reels,
                reel => Assert.Equal(reel.GetFinalReelIndex(), reel.GetCurrentReelIndex()));
        }
        // Without an encore among the six spins the case in question would not have been tried,
        // and the test would prove nothing about it.
        Assert.True(encores > 0);
        Assert.Contains("motharia-bouquet", _game.Heard);
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_diva_pays_double_in_a_paid_spin()
    {
        _game.Land(Mid7, Mid7, Mid7);
        _game.PressSpin();
        var win = Model._currentPaylineResults!.Single(win => win._symbol == Mid7);
        // The table's figure for this many symbols is not yet scaled to the bet, which
        // NormalizePayout does. If it comes to 50, the win must be 100.
        var listed = Model._spinResolver._payoutTable.GetPayout(Mid7)!.GetPayout(win._count);
        Assert.Equal(2 * win.NormalizePayout(listed), win._payOut, 6);
    }

    /// <summary>
    /// Gives null if there is no such component, which then shows as a failure where the caller
    /// first uses it.
    /// </summary>
    private static T Find<T>() where T : Component => World.Root.GetBelow<T>()!;

    /// <summary>
    /// Single throws if the id is missing or occurs twice, so a click cannot go to the wrong
    /// singer.
    /// </summary>
    private static OptionPickScreenButton Option(string id) =>
        World.Root.GetAllBelow<OptionPickScreenButton>().Single(option => option._pickOptionId == id);

    private void ReachPick()
    {
        MachineFeature.FreeSpinsStart.Reach(_game);
        // The pick never closes by itself, however long the player takes.
        _game.Wait(12);
        Assert.True(Find<OptionPickScreen>().Shown());
    }

    /// <summary>
    /// Returns directly after the click. The caller has to wait for what the choice brings about.
    /// </summary>
    private void Pick(string singer)
    {
        ReachPick();
        _game.Click(Option(singer).Node);
    }

    /// <summary>
    /// The return is not immediate, so it gets 2 seconds before the machine is entered again.
    /// </summary>
    private void ComeBack()
    {
        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        _game.Wait(2);
        _game.Enter("motharia");
    }
}
