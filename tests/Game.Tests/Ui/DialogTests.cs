/*
 * Checks that questions, notices and error messages give one answer each, however they are closed.
 * Ask opens a question whose answer is added to _answers, true for Yes and false for No. Steps of
 * time matter here: a dialog ignores answers for a moment after it appears, and it takes another
 * moment to vanish once it has been answered.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class DialogTests : UiTest
{
    private readonly List<bool> _answers = [];

    /// <summary>
    /// Without a text for No, the dialog is a notice with a single button. The short step lets it
    /// appear, but is too short for it to take answers yet.
    /// </summary>
    private GenericDialog Ask(string? no = "No")
    {
        Frame.ShowGenericDialog("Title", "Text", _answers.Add, "Yes", no);
        Step(0.1);
        return GenericDialog.instance!;
    }

    [Fact]
    public void Closing_a_question_in_any_way_answers_no_once()
    {
        var dialog = Ask();
        // Waits until answers are taken; otherwise the Yes below might be ignored for being too
        // early, and not because the dialog is closing.
        Step(0.7);
        // Hiding counts as No, and the Yes that follows during the closing changes nothing.
        dialog.Hide();
        dialog.YesButtonClicked();
        Step(0.5);
        Assert.Equal([false], _answers);
        Assert.False(dialog.Exists());
    }

    [Fact]
    public void An_answer_given_too_early_is_not_taken()
    {
        var dialog = Ask();
        // Together with the step in Ask, 0.2 seconds have passed, which is too early. The press is
        // lost, not kept for later, so it takes a second one.
        Step(0.1);
        dialog.YesButtonClicked();
        Assert.Empty(_answers);
        Step(0.7);
        dialog.YesButtonClicked();
        Step(0.5);
        Assert.Equal([true], _answers);
        Assert.False(dialog.Exists());
    }

    [Fact]
    public void A_second_question_is_dropped_while_the_first_is_open()
    {
        var dialog = Ask();
        // Dropped, not queued: the instance and its title remain those of the first question.
        Frame.ShowGenericDialog("Other", "Other", null, "Yes", "No");
        Step(0.7);
        Assert.Same(dialog, GenericDialog.instance);
        Assert.Equal("Title", dialog._title1!.text);
    }

    [Fact]
    public void A_notice_has_one_button_in_the_middle()
    {
        var dialog = Ask(no: null);
        Assert.False(dialog._noButton!.Active);
        Assert.Equal(0, dialog._yesButton!.LocalPosition.X);
    }

    [Fact]
    public void A_notice_of_lost_connection_offers_help_and_another_try_after_half_a_minute()
    {
        Brain.instance.ShowDownloadingAndErrorDialog(DownloadingAndErrorDialog.DialogState.NoInternet, "test");
        var dialog = DownloadingAndErrorDialog.GetInstance(DownloadingAndErrorDialog.DialogState.NoInternet)!;
        Step(20);
        Assert.True(dialog._progress!.Active);
        // The player cannot close it while it waits for the connection.
        dialog.Hide();
        Assert.True(dialog.Shown());
        // Now 31 seconds have passed, just beyond the half minute, and the two buttons take the
        // place of the progress display.
        Step(11);
        Assert.True(dialog._twoButtons!.ActiveInTree);
        // Another try goes back to waiting, and the dialog stays open until the connection's
        // return closes it.
        dialog.OnPress_Retry();
        Assert.True(dialog._progress.Active);
        DownloadingAndErrorDialog.Close(DownloadingAndErrorDialog.DialogState.NoInternet);
        Step(0.5);
        Assert.False(dialog.Exists());
        Assert.Equal(UiState.Lobby, Frame._state);
    }

    [Theory]
    [InlineData(true, "Fine")]
    [InlineData(false, "cancelled")]
    public void A_message_tells_how_it_was_closed(bool byButton, string expected)
    {
        var heard = new List<string>();
        // The handler receives the text of the pressed button, hence "Fine". Hiding raises the
        // other event instead; in both cases the callback given with the message runs afterwards,
        // and once.
        Brain.instance._alertButtonClicked += heard.Add;
        Brain.instance._alertCancelled += () => heard.Add("cancelled");
        Brain.instance.ShowGenericInfoMessage("Text", () => heard.Add("answered"), "Fine");
        Step(1);
        var dialog = DownloadingAndErrorDialog.GetInstance(DownloadingAndErrorDialog.DialogState.Info)!;
        if (byButton)
            dialog.OnPress_Ok();
        else
            dialog.Hide();
        Step(1);
        Assert.Equal([expected, "answered"], heard);
    }

    [Fact]
    public void An_error_with_two_buttons_takes_one_answer()
    {
        const DownloadingAndErrorDialog.DialogState STATE =
            DownloadingAndErrorDialog.DialogState.GenericErrorTwoButtons;
        // Left adds false and right adds true, so a lone false in the list means that the second
        // press, made while the dialog was closing, was ignored.
        DownloadingAndErrorDialog.ShowDialog(STATE, "test", onOneButtonCb: null, oneButtonText: null, "Text", "Title",
            stillShowTopBar: false, closeFromBlack: false, "Left", "Right",
            onLeft: () => _answers.Add(false), onRight: () => _answers.Add(true));
        Step(1);
        var dialog = DownloadingAndErrorDialog.GetInstance(STATE)!;
        // The left button, then the right one.
        dialog.OnPress_GetHelp();
        dialog.OnPress_Retry();
        Step(1);
        Assert.Equal([false], _answers);
        Assert.False(dialog.Exists());
    }
}
