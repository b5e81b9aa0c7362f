/*
 * Checks the ways between lobby, machine and server record, with attention to the lock
 * _inStateTransition, which has to be held during a change of screens and released after it. The
 * constructor gives the lobby a node of cards to slide, and the tests then leave for a machine
 * that cannot be loaded, go back, or hand in a saved record as the server would. The steps of time
 * are chosen to look once during a change and once after it.
 */
using System.Numerics;
using Quillmarsh.Engine;
using static Quillmarsh.Game.DownloadingAndErrorDialog;

namespace Quillmarsh.Game.Tests;

public class MachineDoorTests : UiTest
{
    /// <summary>As long as the one before each record that the server sends.</summary>
    private const string CHECKSUM = "123456789012";

    /// <summary>
    /// No such machine exists, so loading it has to fail.
    /// </summary>
    private readonly SlotMachineLobbyConfig _theme = new() { _id = "nowhere", _name = "Nowhere" };

    public MachineDoorTests()
    {
        // Started by hand, as the tests of saved records read the persister's data.
        DataPersister.instance.Start();
        UILobby.instance!._scrollRectTransform = new Node("cards");
        UILobby.instance._scrollRectShownPos = new Vector2(512, 384);
    }

    [Fact]
    public void A_machine_that_cannot_be_loaded_leads_back_to_a_lobby_that_works()
    {
        Frame.HideLobbyAndLoadSlotMachine(_theme, immediately: false, tryEnterTournament: false,
            currentDownload: null);
        // The state changes at once, before anything has been loaded, so a failure has to turn it
        // back.
        Assert.Equal(UiState.SlotMachine, Frame._state);
        Assert.True(Frame._inStateTransition);
        Step(1.5);
        Assert.Equal(UiState.Lobby, Frame._parentState);
        Assert.False(Frame._inStateTransition);

        // The player is told, and can go on.
        var message = GetInstance(DialogState.GenericError)!;
        message.OnPress1Button();
        Step(0.5);
        Assert.Equal(UiState.Lobby, Frame._state);
        // The lock and the state alone would not show it: the player must be able to try a machine
        // again.
        Assert.True(Frame.ShouldLoadSlotMachine());
    }

    [Fact]
    public void A_window_that_closes_on_the_way_to_the_lobby_does_not_free_the_lock()
    {
        Frame._parentState = UiState.SlotMachine;
        Frame._state = UiState.SlotMachine;
        // Puts the cards away from their shown place at y = 384, so that the end of the test can
        // tell whether they came back.
        UILobby.instance!._scrollRectTransform!.LocalPosition = new Vector3(512, 1000, 0);
        var window = Open();
        Frame.GoBack(lobbyFromFSW: true);
        Step(0.6);
        Assert.False(window.Exists());
        // The window has finished closing, but the way to the lobby has not. Releasing the lock
        // here would let clicks through in the middle of the change.
        Assert.True(Frame._inStateTransition);
        Step(0.6);
        Assert.False(Frame._inStateTransition);
        Assert.Equal(UiState.Lobby, Frame._state);
        Assert.Equal(new Vector3(512, 384, 0), UILobby.instance._scrollRectTransform.LocalPosition);
    }

    [Fact]
    public void A_middle_panel_stands_in_for_a_lobby_without_cards()
    {
        // Without cards there is nothing to slide, so the panel is switched off and on instead,
        // and the lock still has to be released both times.
        UILobby.instance!._scrollRectTransform = null;
        var middle = Add<UIComponent>();
        Frame._mainScreenMiddle = middle;
        Frame.HideLobby(immediately: false);
        Step(0.6);
        Assert.Equal((false, false), (middle.Node.Active, Frame._inStateTransition));
        Frame.ShowLobby();
        Step(0.6);
        Assert.Equal((true, false), (middle.Node.Active, Frame._inStateTransition));
    }

    [Fact]
    public void Frames_may_be_long_in_the_lobby_only()
    {
        Assert.Equal(1, Time.MaxDelta);
        Frame.HideLobbyAndLoadSlotMachine(_theme, immediately: false, tryEnterTournament: false,
            currentDownload: null);
        // The longest frame falls from a whole second to a third of one as soon as the player
        // leaves the lobby.
        Assert.Equal(0.333f, Time.MaxDelta, 3);
        // Set along with it, though nothing runs by this one.
        Assert.Equal(60, Time.FixedStep);
    }

    [Fact]
    public void A_server_record_is_offered_when_the_lobby_is_free()
    {
        var window = Open();
        Frame.GotExistingGuidSoShowDialogAndLoadExistingSave("someone", autoLoadSave: false, pdJson: "",
            expectedRandomId: 0);
        Step(0.5);
        // The offer waits for the open window to close. Until then the player cannot leave the
        // lobby, so the record does not arrive in the middle of a game.
        Assert.Null(GetInstance(DialogState.DownloadedSaveReadyToLoad));
        Assert.False(Frame.CanLeaveLobby());
        window.Hide();
        Step(1);
        Assert.True(GetInstance(DialogState.DownloadedSaveReadyToLoad).Exists());
    }

    [Fact]
    public void An_unreadable_server_record_changes_nothing()
    {
        LogInToFetchARecord();
        Frame.GotExistingGuidSoShowDialogAndLoadExistingSave("someone", autoLoadSave: false, CHECKSUM + "{ broken",
            expectedRandomId: 0);
        // The flag keeps fullscreen windows from opening, so it has to be cleared when the record
        // fails too.
        Assert.False(Frame._getNewestSave);
        // The log gets sent, and no record belongs in it.
        Assert.DoesNotContain(Log, line => line.Contains("{ broken"));
    }

    [Fact]
    public void The_player_chooses_between_two_saves()
    {
        LogInToFetchARecord();
        // Differs from the present record in level and coins, which the dialog shows, and in the
        // version number, which matters after the choice.
        var theirs = new PersistedData { xpLevel = 31, numCoins = 8940000, versionNumber = 77 };
        Frame.GotExistingGuidSoShowDialogAndLoadExistingSave("someone", autoLoadSave: false,
            CHECKSUM + Protocol.Json.Write(theirs), expectedRandomId: 0);
        Step(1);
        var choice = CloudSyncDialog.instance!;
        // The first label has the date.
        Assert.Equal(["31", "8,940,000"], choice._bodyText2[1..].Select(label => label.Text));
        // Hiding has no effect here, because one of the two records has to be chosen by a button.
        choice.Hide();
        Assert.True(choice.Shown());
        // No keeps the present record, yet that record takes over the version number 77 from the
        // other one.
        choice.NoButtonClicked();
        Step(0.5);
        Assert.False(Frame._getNewestSave);
        // With a lower number, the server would take the kept record for an old one.
        Assert.Equal(77, DataPersister.instance._data!.versionNumber);
        Assert.Equal(UiState.Lobby, Frame._state);
    }

    // The next record from the server is then offered beside the present one.
    private static void LogInToFetchARecord() => UiManager._facebookConnectedCloudSync = 2;
}
