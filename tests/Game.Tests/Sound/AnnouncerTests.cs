/*
 * Forces a feature to a great win and checks by the clips heard that the call waits for the big
 * win text to have arrived.
 */
namespace Quillmarsh.Game.Tests;

public sealed class AnnouncerTests : IDisposable
{
    private readonly HeardGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_great_win_is_called_out_when_the_feature_that_makes_it_has_been_seen()
    {
        _game.StartAsRegular();
        _game.Enter("rimerail");
        var sacks = RimerailFeatures.Sacks(_game);
        // With this single entry to draw from, the multiplier is 200 in every draw.
        sacks._weights = [new() { _quantity = 1, _multiplier = 200 }];
        RimerailFeatures.ArrangeSacks(_game);
        _game.PressSpin();
        _game.TapUntil(() => sacks._triggered && _game.Machine._isHandlingEndOfSpin);
        _game.Wait(2);
        Assert.DoesNotContain("voice-epic-win", _game.Heard);
        _game.Until(() => BigWinText.IsRunning && !BigWinText.instance!._isComing);
        Assert.Contains("voice-epic-win", _game.Heard);
    }
}
