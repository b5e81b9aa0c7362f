/*
 * Checks two ways in which game settings get filled: from the spawned "game-settings" template,
 * and from downloaded tuning text given to a component added by hand. Both tests read the outcome
 * back from the settings component itself.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class EditionSettingsTests : GameTest
{
    [Fact]
    public void The_edition_s_content_fills_the_settings()
    {
        Assets.Load<Template>("game-settings")!.Spawn();
        var settings = GameSettings.instance;

        Assert.True(settings._isOrvane && !settings._isPellham);
        Assert.Equal("top-bar", settings._footprint!.topBar);
        Assert.Equal(2, settings._lobby!._itemsPerColumn);
        // Both sides are sorted, so the ids must match in full but the content may list its themes
        // in another order.
        Assert.Equal(MachineFeatures.Ids.Order(), settings._themes.Select(theme => theme._id).Order());
        Assert.Equal(1.25f, settings._animationSettings._paylineAnimationTime);
        Assert.True(settings._animationSettings._hasBigWinBanners);
        Assert.Empty(Assets.Errors);
    }

    [Fact]
    public void A_shorter_list_of_machines_forgets_none_for_good()
    {
        var settings = Add<GameSettings>();
        Add<Brain>();
        settings.OnTuningDataDownloaded(new()
        {
            _gameSettingsThemeData = "Ostrelay\nbetOverrides:\ndefaultbet:\nunlock:3",
        });
        // The list says "Ostrelay" and the lookup "OSTRELAY", yet both lead to "ostrelay".
        Assert.Equal("ostrelay", Assert.Single(settings._themes)._id);
        Assert.Equal(3, settings.GetThemeSettings("OSTRELAY")!._unlockLevel);
        Assert.NotNull(settings.GetLobbyCard("halvenrun"));
    }
}
