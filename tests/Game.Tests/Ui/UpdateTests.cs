using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class UpdateTests : PlayedTest
{
    public UpdateTests() => Game.Start();

    private static bool IsAsking => NewVersionAvailableDialog.instance.Exists();

    [Fact]
    public void An_offer_that_was_declined_comes_again_only_for_a_newer_version()
    {
        Game.PublishVersions("0,82");
        Game.Click("NO THANKS");
        Game.UntilFree();
        Game.PublishVersions("0,82");
        Assert.False(IsAsking);

        Game.PublishVersions("0,83");
        Game.See("NO THANKS");
    }

    [Fact]
    public void An_update_that_becomes_required_stays_until_the_server_takes_it_back()
    {
        Game.PublishVersions("0,82");
        Game.See("NO THANKS");
        Game.PublishVersions("82,82");
        Game.Type(Key.Escape);
        Game.Click(100, 400);
        Game.Wait(1);
        Assert.True(IsAsking && !NewVersionAvailableDialog.instance!._noThanksButton.Active);

        // This device has no store to open.
        Game.Click("UPDATE");
        Game.See("GET IT FROM OUR SITE");
        Game.PublishVersions("0,0");
        Game.Until(() => Game.IsInLobby, 6);
    }
}
