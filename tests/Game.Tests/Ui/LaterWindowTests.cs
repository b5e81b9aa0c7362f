/*
 * Leads the way to the coin store past a piggy bank window that the test supplies itself. Provide
 * registers an otherwise empty window under its type's name, the frame opens it by that name, and
 * closing it either leads on to the store or ends there.
 */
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
        // Stands for a purchase in the piggy bank. It has to be set before Hide, which decides
        // whether the store follows.
        PiggyBankWindow._cancelShowingCoinstore = buys;
        piggy.Hide();
        _game.Wait(1.5);

        // The store follows only without a purchase, but the attempt has to be over in both cases.
        Assert.Equal((!buys, false), (IAPScreen.instance.Exists(), Frame._tryingToShowCoinStore));
    }

    private static string Provide<T>() where T : FullScreenWindow, new()
    {
        var template = Template.Parse(typeof(T).Name, "{}")!;
        // Set on the prototype, so that each window spawned from it shows itself.
        template.Prototype.Add<T>()._autoShow = true;
        Assets.Add(typeof(T).Name, template);
        return typeof(T).Name;
    }

    private sealed class Piggy : PiggyBankWindow;
}
