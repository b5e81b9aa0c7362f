using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The link by which the game was started.
public static partial class SocialNetworkFacebook
{
    private static readonly string[] GIFT_LINKS = ["action=feed", "action%3Dfeed", "app_request_type=user_to_user",
        "app_request_type%3Duser_to_user"];

    // The network has been asked for the link once, and may be asked again at each return.
    private static bool _setupDeepLink;
    private static string? _lastDeepLink;

    /// <summary>A link may have brought the player back.</summary>
    public static void OnResumeFromPause()
    {
        ActivateApp();
        if (_setupDeepLink)
            _network.GetAppLink(GotDeepLink);
    }

    private static void SetUpDeepLink()
    {
        if (_setupDeepLink)
            return;
        _setupDeepLink = true;
        _network.GetAppLink(GotDeepLink);
    }

    private static void GotDeepLink(NetworkResult result)
    {
        var link = result.RawResult;
        if (link.IsEmpty() || link == _lastDeepLink)
            return;
        _lastDeepLink = link;
        if (result.Error != null)
            Logger.LogWarning("Facebook.GotDeepLink: error: " + result.Error);
        else if (GIFT_LINKS.Any(link.Contains))
            Brain.instance.StartRoutine(TellThatGiftsAreOver());
    }

    private static IEnumerator TellThatGiftsAreOver()
    {
        // A game that comes back from the background settles first.
        yield return Wait.Frames(5);
        while (!Brain.FullyLoaded || !TuningDataManager.HasTuning)
            yield return null;
        Brain.instance.ShowGenericInfoMessage($"Sorry, {PracticeNetwork.NAME} gifts are no longer supported."
            + " Instead, log in each day to increase your daily bonus!",
            cb: null, "OK", "New Daily Bonus!");
    }
}
