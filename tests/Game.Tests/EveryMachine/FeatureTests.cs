using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class FeatureTests : PlayedTest
{
    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void Every_coin_of_every_feature_is_accounted_for(string machine)
    {
        Game.StartAsRegular();
        Game.Enter(machine);
        var ledger = new Ledger(Game);
        foreach (var feature in MachineFeatures.Of(machine))
        {
            feature.Reach(Game);
            ledger.Add(feature.PaysBesides?.Invoke(Game) ?? 0);
            Game.TapUntil(() => Game.IsMachineAtRest);
            ledger.Check(feature.Name);
        }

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
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void A_feature_that_is_left_loses_no_coin_and_leaves_nothing_behind(string machine)
    {
        Game.StartAsRegular();
        foreach (var feature in MachineFeatures.Of(machine))
        {
            Game.Enter(machine);
            Game.TapUntil(() => Game.IsMachineAtRest);
            feature.Reach(Game);
            Game.Wait(feature.PictureDelay);
            var coins = Game.Record.numCoins;
            SendToLobby();
            Assert.True(Game.Record.numCoins >= coins, $"{feature.Name}: coins were lost");
            Assert.Equal(Game.Record.numCoins, ShownCoins, 0.51);
            Assert.Empty(World.Root.GetAllBelow<MiniGameBase>());

            Game.Enter(machine == "halvenrun" ? "ostrelay" : "halvenrun");
            var ledger = new Ledger(Game);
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
    public void A_game_that_ends_in_a_feature_loses_no_coin_and_pays_none_again(string machine)
    {
        Game.StartAsRegular();
        Game.Enter(machine);
        foreach (var feature in MachineFeatures.Of(machine)[1..])
        {
            feature.Reach(Game);
            var besides = feature.PaysBesides?.Invoke(Game) ?? 0;
            Game.Wait(feature.PictureDelay);
            var coins = Game.Record.numCoins;
            Game.AssertNoErrors();
            Game.Quit();
            Game.Start();
            Game.Enter(machine);
            Game.TapUntil(() => Game.IsMachineAtRest);
            Assert.InRange(Game.Record.numCoins, coins, coins + besides);
            Assert.Equal(Game.Record.numCoins, ShownCoins, 0.51);
        }
        Game.AssertNoErrors();
    }

    // As a newer save on the server does it, which waits for no feature.
    private void SendToLobby()
    {
        UiManager.instance.ReturnToLobby(false, false);
        Game.TapUntil(() => Game.IsInLobby && !SlotMachine.IsCountingUp(), 120);
        Game.Wait(2);
    }
}
