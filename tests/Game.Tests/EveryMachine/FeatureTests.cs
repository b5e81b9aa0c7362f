/*
 * Plays the features of each machine in the whole game and checks that no coin is lost or paid
 * twice: when they are watched or stopped early, when the player is sent to the lobby, and when
 * the game quits or is killed. MachineFeatures.Of lists the features, and Reach brings the game to
 * the point where one shows. A Ledger follows the machine that is open when it is made, so a new
 * one is made after each entry whose coins are to be reckoned. SendToLobby is the shared way out,
 * and the visit to a second machine shows whether anything was carried over.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class FeatureTests : PlayedTest
{
    /// <summary>The disk has what a player sees after so many seconds.</summary>
    private const double SAVE_TIME = 0.3;

    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void Every_coin_of_every_feature_is_accounted_for(string machine)
    {
        Game.StartAsRegular();
        Game.Enter(machine);
        var ledger = new Ledger(Game);
        foreach (var feature in MachineFeatures.Of(machine))
        {
            feature.Reach(Game);
            // PaysBesides gives coins that the ledger can't learn from the machine's events; a
            // feature without it adds 0.
            ledger.Add(feature.PaysBesides?.Invoke(Game) ?? 0);
            Game.TapUntil(() => Game.IsMachineAtRest);
            ledger.Check(feature.Name);
        }

        // The fixed seed gives the same 25 waits in each run, from 0 to 1.5 seconds, so the stop
        // falls at different moments of a spin. Space is pressed only if the reels still turn.
        var whim = new System.Random(11);
        for (var spin = 0; spin < 25; spin++)
        {
            Game.PressSpin();
            Game.Wait(whim.NextDouble() * 1.5);
            if (Machine._isSpinning)
                Game.Type(Key.Space);
            Game.TapUntil(() => Game.IsMachineAtRest);
            ledger.Check($"quick stop {spin}");
        }
        Game.AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void A_feature_that_is_left_loses_no_coin_and_leaves_nothing_behind(string machine)
    {
        Game.StartAsRegular();
        foreach (var feature in MachineFeatures.Of(machine))
        {
            Game.Enter(machine);
            Game.TapUntil(() => Game.IsMachineAtRest);
            feature.Reach(Game);
            Game.Wait(feature.PictureDelay);
            // Taken in the middle of the feature. What it still owes may be added on leaving, so
            // the record may grow but not shrink.
            var coins = Game.Record.numCoins;
            SendToLobby();
            Assert.True(Game.Record.numCoins >= coins, $"{feature.Name}: coins were lost");
            Assert.Equal(Game.Record.numCoins, ShownCoins, 0.51);
            Assert.Empty(World.Root.GetAllBelow<MiniGameBase>());

            // The second machine must differ from the first, so halvenrun is swapped for ostrelay
            // when it is itself under test.
            Game.Enter(machine == "halvenrun" ? "ostrelay" : "halvenrun");
            var ledger = new Ledger(Game);
            // Checked without a single tap, since tapping could bring a leftover feature to its
            // end and hide it.
            Assert.True(Game.IsMachineAtRest, $"{feature.Name} goes on in the next machine");
            MachineFeature.Win.Reach(Game);
            BareReels.AssertShowsBoard(Model._symbolCollectionManagerModel, "after " + feature.Name);
            Game.TapUntil(() => Game.IsMachineAtRest);
            ledger.Check("after " + feature.Name);
            SendToLobby();
        }
        Game.AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void A_game_that_ends_in_a_feature_loses_no_coin_or_free_spin_and_pays_none_again(string machine)
    {
        // Each machine in another edition, since those keep bets and show wins in ways of their own.
        var editions = Enum.GetValues<GameGeneration>();
        // The place in the list modulo the number of editions: with 4 editions, the machine at
        // index 6 gets the one at index 2.
        Game.ChooseEdition(editions[MachineFeatures.Ids.ToList().IndexOf(machine) % editions.Length]);
        Game.StartAsRegular();
        Action[] endings = [Game.Quit, Game.Kill];
        foreach (var (feature, end) in MachineFeatures.Of(machine)
            .SelectMany(feature => endings.Select(end => (feature, end))))
        {
            Game.Enter(machine);
            // Goes down by the whole current index, to the lowest bet. The other machine is later
            // played at the highest, so a bet that leaked from there would show.
            Machine.ChangeBetIndex(-Model._currentBetAmountIndex, dropToLowestIfOutOfRange: false);
            feature.Reach(Game);
            Game.Wait(feature.PictureDelay);
            Game.Until(() => !Machine._isSpinning);
            var coins = Game.Record.numCoins;
            var freeSpins = Model._numFreeSpins;
            var bet = Model._lastBetAmount;
            Game.Wait(SAVE_TIME);
            // Wins may still be booked during the wait, so the larger reading is the upper bound.
            // With 10,000 coins, 10,400 after the wait and a bet of 100, Quit allows 10,000 to
            // 10,400 and Kill up to 10,500.
            var mostCoins = Math.Max(coins, Game.Record.numCoins);
            Game.AssertNoErrors();
            end();
            Game.Start();
            // A spin that has won nothing may never have happened.
            Assert.InRange(Game.Record.numCoins, coins, mostCoins + (end == Game.Kill ? bet : 0));

            Game.Enter(machine == "halvenrun" ? "ostrelay" : "halvenrun");
            Machine.BetMax();
            Game.Force(ForcedWinType.NoWin);
            Game.PlaySpin();
            SendToLobby();

            var card = GameSettings.instance.GetLobbyCard(machine)!;
            UiManager.instance.HideLobbyAndLoadSlotMachine(card, immediately: false, tryEnterTournament: false,
                currentDownload: null);
            Game.Until(() => Machine._themeLoaded);
            // The next free spin may have begun during the wait for the disk.
            Assert.InRange(Model._numFreeSpins, Math.Max(freeSpins - 1, 0), freeSpins);
            // With 5 free spins left, 4 or 5 may remain; with none, the bet is free to differ and
            // isn't compared.
            Assert.True(freeSpins == 0 || Model._lastBetAmount == bet,
                $"{feature.Name}: spins won for {bet} pay by {Model._lastBetAmount}");
            // Starts from the restored record, so coins that the feature pays a second time,
            // beyond what the machine's events report, fail the check.
            var ledger = new Ledger(Game);
            Game.TapUntil(() => Game.IsMachineAtRest);
            ledger.Check(feature.Name);
            SendToLobby();
        }
        Game.AssertNoErrors();
    }

    // As a newer save on the server does it, which waits for no feature.
    private void SendToLobby()
    {
        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        // Also waits for the balance to stop counting, because callers compare the shown coins
        // right afterwards.
        Game.TapUntil(() => Game.IsInLobby && !SlotMachine.IsCountingUp(), 120);
        Game.Wait(2);
    }
}
