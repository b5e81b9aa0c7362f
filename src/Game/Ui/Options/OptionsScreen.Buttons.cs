using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class OptionsScreen
{
    /// <summary>Gives way to the paytable.</summary>
    [Bindable]
    public void ShowPaytable()
    {
        UiManager.instance.ShowPaytable(UiManager.TournamentPage(checkBetAmount: true),
            numPageSkips: 0, themeStart: false);
        CloseButtonOnClick();
    }

    /// <summary>Looks for what is paid and has not arrived.</summary>
    [Bindable]
    public void RestorePurchasesButtonPressed() => IAPManager.instance.OrNull()?.RestorePurchases();

    /// <summary>Asks whether to quit.</summary>
    [Bindable]
    public void QuitButtonPressed()
    {
        Report("close");
        UiManager.instance.QuitButtonPressed();
    }

    /// <summary>Opens the page where the game is rated.</summary>
    [Bindable]
    public void ReviewButtonPressed()
    {
        Report("rate");
        Handover.OpenStorePage();
    }

    /// <summary>Logs in to the social network, or says that this is done.</summary>
    [Bindable]
    public void FacebookButtonPressed()
    {
        if (SocialNetworkFacebook._loggedIn)
        {
            UiManager.instance.ShowGenericDialog(PracticeNetwork.NAME,
                "You are already connected to " + PracticeNetwork.NAME, callback: null, "Okay!", noButtonText: null);
            return;
        }
        Report("facebook", "click");
        LobbyBottomBar.instance.OrNull()?.ConnectToFB("options");
        HideOrHideImmediately(runPendingActions: true);
    }

    /// <summary>Gives way to a letter to a friend.</summary>
    [Bindable]
    public void EmailFriendButtonPressed()
    {
        HideOrHideImmediately(runPendingActions: true);
        Report("email");
        InviteFriends.EmailFriendButtonPressed();
    }

    /// <summary>Gives way to a message to a friend.</summary>
    [Bindable]
    public void TextFriendButtonPressed()
    {
        HideOrHideImmediately(runPendingActions: true);
        Report("sms");
        InviteFriends.TextFriendButtonPressed();
    }

    /// <summary>Leads to the help.</summary>
    [Bindable]
    public void FeedbackButtonPressed() => ShowFaq(context1: null, "Options Screen");

    /// <summary>Opens the help.</summary>
    [Bindable]
    public void FaqButtonPressed() => ShowFaq(context1: null, context2: null);

    /// <summary>Says what a player can do when something is stuck; the log keeps where he asked.</summary>
    public static void ShowFaq(string? context1, string? context2)
    {
        Logger.Log($"OptionsScreen.ShowFaq: {context1}, {context2}");
        UiManager.instance.ShowGenericDialog("Help",
            "Quillmarsh keeps trying by itself. If it stays stuck, check your connection, "
            + "then close the game and start it again.", callback: null, "OK", noButtonText: null);
    }

    /// <summary>Only notes in the log that a player asks for help.</summary>
    public static void SendFeedback(string errorText, string extraText) =>
        Logger.Log("OptionsScreen.SendFeedback (ask for help)");

    /// <summary>Shows on the support button how many answers wait.</summary>
    public void DidReceiveUnreadMessagesCount(int count) => _supportBadge?.SetBadgeNumber(count);

    /// <summary>Lets a player who presses often enough send the makers his id.</summary>
    [Bindable]
    public void SuperSecretGuidButton()
    {
        _superSecretGuidButtonCounter++;
        if (_superSecretGuidButtonCounter > SECRET_PRESSES)
            SendEmail(GameConsts.SUPPORT_ADDRESS, "guid: " + DataPersister.instance._data?.guid,
                "Hello, this is my player id. Greetings from the marsh!");
    }

    /// <summary>Opens a letter in the player's mail program; false when there is none.</summary>
    public static bool SendEmail(string to, string subject, string body)
    {
        var receiver = Uri.EscapeDataString(to).Replace("%40", "@");
        var letter = $"subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}";
        return Device.Current.OpenAddress($"mailto:{receiver}?{letter}");
    }

    private static void Report(string what, string? how = null) =>
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.dialog)
        {
            sub2 = TrackingEventSub2.options,
            sub5 = what,
            sub6 = how,
            cnt = 1,
        }, sendToOurTrackingSystem: true);
}
