/*
 * Replaces the practice network with a scripted one, to give the game answers of the test's
 * choosing. The constructor starts the game with the replacement, which stays down until ComeUp is
 * called. Its login and queries call back at once, so the tests need no waiting. What the game
 * made of an answer is then read from the callbacks, the profile or the permissions.
 */
namespace Quillmarsh.Game.Tests;

/// <summary>Answers that the practice network never gives.</summary>
public sealed class OtherNetworkTests : PlayedTest
{
    private readonly Network _network = new();

    public OtherNetworkTests() => Game.Start(() => SocialNetworkFacebook._network = _network);

    [Fact]
    public void A_login_before_the_network_is_up_waits_for_it_and_reads_the_whole_profile()
    {
        _network.Answer = """
            { "first_name": "Pip", "birthday": "04/21/1990", "gender": 3,
              "location": { "name": "Reed End" }, "picture": { "data": { "url": "pip.png" } } }
            """;
        List<string> heard = [];
        SocialNetworkFacebook.FacebookLogin(onConnected: heard.Add, onError: heard.Add, requirePublish: false);
        // The login was asked for while the network is down, so neither a name nor an error may
        // come yet.
        Assert.Empty(heard);

        _network.ComeUp();
        SocialNetworkFacebook.GetAvatarURL("7", heard.Add, null);
        // Errors go into the same list, so a failed query would show as an additional entry.
        Assert.Equal(["Pip", "pip.png"], heard);
        var profile = UserTrackingData.instance;
        // The answer's gender is no text, so it is not taken.
        Assert.Equal((new DateTime(1990, 4, 21), null, "Reed End"),
            (profile.birthday, profile.gender, profile.location));
    }

    /// <summary>
    /// The fourth answer breaks off in the middle and is still taken as granted because it names
    /// the permission; the last one does not name it.
    /// </summary>
    [Theory]
    [InlineData("""{ "data": [{ "permission": "publish_actions", "status": "granted" }] }""", true)]
    [InlineData("""{ "data": [{ "permission": "publish_actions", "status": "declined" }] }""", false)]
    [InlineData("""{ "data": [{ "publish_actions": 1 }] }""", true)]
    [InlineData("""{ "data": [{ "publish_actions" """, true)]
    [InlineData("<html>", false)]
    public void Permissions_are_found_in_the_new_form_the_old_one_and_a_broken_one(string answer, bool isGranted)
    {
        _network.Answer = answer;
        _network.ComeUp();
        SocialNetworkFacebook.FacebookLogin(onConnected: null, onError: null, requirePublish: false);
        Assert.Equal(isGranted, SocialNetworkFacebook.AreAllPermissionsGranted(publishPermissions: true));
        // Even the answers that are not valid JSON must be dealt with without a logged error.
        Game.AssertNoErrors();
    }

    private sealed class Network : ISocialNetwork
    {
        private Action? _onInit;

        public string Answer { get; set; } = "";
        public bool IsInitialized { get; private set; }
        public string? UserId => AccessToken == null ? null : "7";
        public string? AccessToken { get; private set; }

        public void ComeUp()
        {
            IsInitialized = true;
            // Init must have run by now, as it does during Game.Start; otherwise there is no
            // callback to call.
            _onInit!();
        }

        public void Init(Action done) => _onInit = done;

        public void LogIn(string[] permissions, Action<NetworkResult> done)
        {
            // The token is set before the callback, which therefore finds a UserId as well.
            AccessToken = "token";
            done(new(null));
        }

        public void LogOut() => AccessToken = null;

        public void ActivateApp()
        {
        }

        /// <summary>
        /// The path is ignored, so one Answer must hold the fields of every query that a test sets
        /// off.
        /// </summary>
        public void Query(string path, string fields, Action<NetworkResult> done) => done(new(Answer));

        public void GetAppLink(Action<NetworkResult> done) => done(new(null));
    }
}
