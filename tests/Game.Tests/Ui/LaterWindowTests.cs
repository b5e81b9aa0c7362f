using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>The doors to windows that this edition lacks, with the barest window behind each.</summary>
public sealed class LaterWindowTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public LaterWindowTests() => _game.Start();

    private static UiManager Frame => UiManager.instance;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_way_to_the_store_leads_past_the_piggy_bank_unless_the_player_buys_there(bool buys)
    {
        Frame._footprint.piggyBankWindow = Provide<Piggy>();
        (Brain.instance._piggyBankModel = new()).GotTuningData(new());
        _game.Enter("halvenrun");
        Brain.instance._credits!.AddCredits(-_game.Record.numCoins, true);

        Frame.AddCreditsButton();
        var piggy = _game.Window<Piggy>();
        PiggyBankWindow._cancelShowingCoinstore = buys;
        piggy.Hide();
        _game.Wait(1.5);

        Assert.Equal((!buys, false), (IAPScreen.instance.Exists(), Frame._tryingToShowCoinStore));
    }

    [Fact]
    public void The_spin_whose_level_unlocks_a_machine_ends_when_its_window_has_closed()
    {
        Frame._footprint.newGameUnlockedScreen = Provide<Unlocked>();
        Assets.Add("slot machine - dunescope", Assets.Load<Template>("slot machine - halvenrun")!);
        _game.Record.xpLevel = 2;
        _game.Enter("halvenrun");
        _game.Record.xpAmount = Brain.instance._xp!._nextExpAmount - 1;
        _game.Deal();

        _game.PressSpin();
        _game.TapUntil(() => NewGameUnlockedScreen.instance.Exists(), seconds: 60);
        var window = _game.Window<Unlocked>();
        _game.Wait(4);
        Assert.Equal(("dunescope", true), (window.Theme, _game.Machine.IsSpinningOrEndOfSpin));

        window.Hide();
        _game.TapUntil(() => _game.IsMachineAtRest, seconds: 10);
        _game.AssertNoErrors();
    }

    private static string Provide<T>() where T : FullScreenWindow, new()
    {
        var template = Template.Parse(typeof(T).Name, "{}")!;
        template.Prototype.Add<T>()._autoShow = true;
        Assets.Add(typeof(T).Name, template);
        return typeof(T).Name;
    }

    private sealed class Piggy : PiggyBankWindow;

    private sealed class Unlocked : NewGameUnlockedScreen
    {
        public string Theme = "";

        public override void Set(string themeId, string mainText, bool showLobbyCard) => Theme = themeId;
    }
}
