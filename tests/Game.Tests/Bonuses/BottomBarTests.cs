using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class BottomBarTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public BottomBarTests() => _game.Start();

    private static LobbyBottomBar Bar => LobbyBottomBar.instance!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void It_sleeps_in_a_machine_and_comes_back_to_its_place_however_its_slides_cross()
    {
        var place = PlayedGame.PlaceOf(Bar._bar);
        Assert.Equal(720, place.Y, 0.1);
        _game.Enter("halvenrun");
        Assert.False(Bar.Node.Active);

        UiManager.instance.ShowLobby();
        foreach (var slide in new Action[] { Bar.Hide, Bar.Hide, Bar.Show })
        {
            _game.Wait(0.1);
            slide();
        }
        _game.UntilFree();
        Assert.Equal((true, place), (Bar.Node.Active, PlayedGame.PlaceOf(Bar._bar)));
        // its button of the coin store
        _game.Click(700, 725);
        _game.Until(() => IAPScreen.instance.Exists(), seconds: 2);
    }

    [Fact]
    public void A_buy_button_stirs_after_lost_spins_only_and_one_without_clips_keeps_still()
    {
        // The one on this bar has no clips.
        Bar.Node.GetAllBelow<LobbyBuyButtonController>().Single().StartNextAnimation();
        _game.Wait(2.5);
        _game.Enter("halvenrun");
        var animator = LobbyTopBar.instance._addCreditsButton!.Get<Animator>()!;
        foreach (var won in new[] { 100, 0 })
        {
            _game.Machine._model!._currentSpinResultSummary = new() { _totalPayout = won };
            // It stirs by chance, though never after a win.
            for (var spin = 0; spin < 1000; spin++) _game.Machine.OnPayout!();
            _game.Wait(1.2);
            Assert.Equal(won == 0, animator.Current != "");
        }
        _game.AssertNoErrors();
    }

    [Fact]
    public void Its_countdowns_and_glints_allocate_nothing()
    {
        // On a first visit the daily bonus has no countdown.
        _game.Record.numSessions = 2;
        _game.Wait(20);
        var least = long.MaxValue;
        // Now and then the game saves.
        for (var stretch = 0; stretch < 6 && least > 0; stretch++)
        {
            _game.Wait(1);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var frame = 0; frame < 180; frame++)
            {
                // The timed bonus comes nearer, so that its countdown has more to write.
                _game.Record.bct -= TimeSpan.FromSeconds(0.1);
                World.Step(1 / 30f);
            }
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }
}
