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
    public void A_machine_explains_itself_by_its_own_tutorial_and_then_by_the_paytable()
    {
        Frame._footprint.paytable = Provide<Pays>();
        var theme = Assets.Load<Template>("slot machine - halvenrun")!.Get<SlotMachineThemeConfig>()!;
        (theme._helpScreenSymbols, theme._showPaytableOnStart) = ([SymbolValue.Hi_Wild], true);
        theme._customTutorial = Assets.Load<Template>(Provide<Tutorial>())!.Get<Tutorial>();

        _game.Click(_game.Tile("halvenrun").Node);
        _game.Window<Tutorial>().Hide();

        Assert.True(_game.Window<Pays>()._themeStart);
        Assert.Equal(0, _game.Record.totalCoinsBet);
        _game.AssertNoErrors();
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

    private sealed class Tutorial : MachineSymbolTutorial;

    private sealed class Pays : Paytable
    {
        public override void SetPageToLayout(PaytablePage.Layout layout, int numPageSkips) => Assert.Fail("no tournament has a page here");
    }

    private sealed class Unlocked : NewGameUnlockedScreen
    {
        public string Theme = "";

        public override void Set(string themeId, string mainText, bool showLobbyCard) => Theme = themeId;
    }
}
