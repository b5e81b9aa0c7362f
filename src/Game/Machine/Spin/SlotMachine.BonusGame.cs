/*
 * Shows the bonus game that a spin has won. TryPlayBonusGame checks that there is one and takes
 * the controls away while PlayBonusGame announces the win, shows the start screen if the theme has
 * one, spawns the game and waits until it is gone. The result must already be in the summary,
 * since nothing here decides a win. TellOfBonusGame makes up for a game that was paid but not seen
 * to its end.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    /// <summary>Plays the theme's bonus game as if the last spin had won it.</summary>
    public void DebugForceMiniGame()
    {
        var summary = new SpinResultSummary
        {
            _minigamePlays = 1,
            _tournamentKey = _model!._currentSpinResultSummary?._tournamentKey ?? "",
            _paysDiamonds = _model.PaysDiamonds,
        };
        // Booked before the show, because PlayBonusGame gives up on a summary without a result.
        _model.BookBonusGame(summary);
        StartRoutine(Hooks.KeepGoing(TryPlayBonusGame(summary)));
    }

    private IEnumerator TryPlayBonusGame(SpinResultSummary summary)
    {
        var template = _themeConfig?._genericMiniGamePrefab;
        if (summary._minigamePlays <= 0 || template == null || !ShouldStartMinigame.Ask(otherwise: true))
            yield break;
        var ui = UiManager.instance.OrNull();
        ui?.SetUiButtonStatus(false, greysOut: true);
        ui?.SetSlotMachineButtonStatus(false, hideBigWinMessage: true);
        // KeepGoing lets this routine carry on if the game fails, so the buttons come back and the
        // state leaves MinigGame either way.
        yield return Hooks.KeepGoing(PlayBonusGame(summary, template));
        ui?.SetUiButtonStatus(true);
        ui?.SetSlotMachineButtonStatus(true, hideBigWinMessage: true);
        _state = State.HandlingResults;
        Logger.Log("Showing bonus game done");
        SliderFreeSpins.instance.OrNull()?.Hide();
    }

    private IEnumerator PlayBonusGame(SpinResultSummary summary, Template template)
    {
        if (summary._minigamePaylines.Count > 0)
            PaylineController.instance.OrNull()?.ShowPaylineResults(summary._minigamePaylines,
                loop: false, showAllWins: false, playFirstSound: true);
        yield return AnnounceBonusGame();
        _state = State.MinigGame;
        Logger.Log("Starting bonus game " + _themeConfig!._bonusGameType);
        if (_themeConfig._bonusStartScreenPrefab is { } startScreen)
            yield return ShowStartScreen(startScreen);

        ResetSymbolsAndPaylineForSpin();
        if (summary._bonusGame == null)
        {
            // The model finds no result where the template lacks the game's component. Such a game would never end,
            // and the machine would wait for it forever.
            Logger.LogError("Bonus game component not found in Bonus Game " + template.Name);
            yield break;
        }
        var game = template.Spawn();
        game.Get<MiniGameBase>()!.Result = summary._bonusGame;
        // The game ends by destroying itself; one that only hides would hold up the end of the
        // spin here.
        while (game.Exists())
            yield return null;
    }

    // A bonus game that was cut short has been paid, but the player does not know it yet.
    private IEnumerator TellOfBonusGame(SlotMachineModel model)
    {
        // Keeps ShouldSpinAgain at false, so that no automatic spin starts under the banner.
        _isHandlingEndOfSpin = true;
        while (UiManager.instance._inStateTransition)
            yield return null;
        var unseen = new SpinResultSummary(model.UnseenBonusGame);
        BigWinText.instance.OrNull()?.ShowFreeSpinsSummary(unseen, fromMinigame: true);
        // Cleared after the summary has taken the amount, yet before the wait, which may be cut
        // short.
        model.UnseenBonusGame = 0;
        yield return WaitForBanner();
        _isHandlingEndOfSpin = false;
    }

    // Time to see what has been won; a touch shortens it.
    private IEnumerator AnnounceBonusGame()
    {
        yield return null;
        if (ShouldPlayBonusGameWinAccent.Ask(otherwise: true))
            Sounds?._defaultToBonusSound.Play();
        if (_themeConfig!._bonusStartScreenPrefab != null)
            yield break;
        var waited = Time.Delta;
        // A touch counts only from 0.3 s on: one at 0.8 s ends the wait there, and without any it
        // ends at 1.5 s.
        while (waited < 0.3f || (waited < 1.5f && !Input.PointerDown))
        {
            yield return null;
            waited += Time.Delta;
        }
    }

    /// <summary>
    /// Returns once the description page shows or the screen is gone, so the game can be spawned
    /// while _blockMinigame is still set; the start page clears it.
    /// </summary>
    private static IEnumerator ShowStartScreen(Template template)
    {
        Sounds?._bonusEntranceBgm.Play();
        yield return Wait.Seconds(1);
        MiniGameBase._blockMinigame = true;
        var screen = template.Spawn().Get<StaticFreeSpinStartScreen>();
        if (screen == null)
        {
            // No page will come to release the flag, which is static and would outlast this spin.
            MiniGameBase._blockMinigame = false;
            yield break;
        }
        var blocked = true;
        screen.OnShowDescriptionPage += () => blocked = false;
        screen.OnShowStartPage += () => MiniGameBase._blockMinigame = false;
        screen.Show(autoDestroy: true);
        while (blocked && screen.Exists())
            yield return null;
    }
}
