/*
 * Holds the flags and events that the manager shares with its callers, and answers where the
 * player is and whether something is in motion. The answers are worked out on each call from
 * _state, _parentState, _inStateTransition and _getNewestSave, so they follow those fields without
 * being updated themselves. Listeners join through the events, which the manager raises as the
 * lobby is shown or a paytable closes.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    public bool _blackStatus;
    public bool _isDataResetting;
    /// <summary>
    /// Being static, it outlives any one manager. A value of 2 makes the next reported record a
    /// choice between two, and it returns to 0 once that dialog has been asked for.
    /// </summary>
    public static int _facebookConnectedCloudSync;
    public bool _tryingToShowCoinStore;
    public bool _enterTournament;
    /// <summary>
    /// Starts true, so the buttons count as enabled until something lowers it.
    /// </summary>
    public bool _slotMachineButtonsEnabled = true;
    public event Action? _onMakeAction;
    public event Action<bool>? _onBlackScreenChanged;
    /// <summary>
    /// Does not mean that the lobby stands still: on a sliding return it is raised before the slide
    /// is over. Ask IsInLobby for that.
    /// </summary>
    public event Action? _onLobbyShow;
    public event Action? _onPaytableClosed;
    public event Action<SlotMachineThemeConfig>? _onSlotMachineChanged;
    /// <summary>
    /// Adding the same callback twice makes it run twice for each raise, so every add needs its own
    /// remove.
    /// </summary>
    public void AddOnMakeActionCallback(Action cb) => _onMakeAction += cb;
    /// <summary>
    /// Takes off one matching entry and does nothing if there is none. A lambda written anew does
    /// not match the one that was added, so the caller must keep the delegate.
    /// </summary>
    public void RemoveOnMakeActionCallback(Action cb) => _onMakeAction -= cb;
    /// <summary>
    /// The parent state counts too, so a window opened over a machine still answers true, while one
    /// opened over the lobby does not.
    /// </summary>
    public bool InSlotMachine => _state == UiState.SlotMachine || _parentState == UiState.SlotMachine;
    /// <summary>
    /// The same lock covers every change of screen, so this is also true while the lobby slides in
    /// or a window is on its way, not only when a machine is loading.
    /// </summary>
    public bool WaitingOnSlotMachine => _inStateTransition;
    public bool IsBackdropVisible => _blackStatus;
    /// <summary>
    /// May be asked before a manager exists, and then answers false. The lobby screen is set at the
    /// start of a return, so the lock is checked as well: during a one-second slide the answer
    /// stays false until StandInLobby frees it.
    /// </summary>
    public static bool IsInLobby() => instance.Exists() && instance._state == UiState.Lobby && !instance._inStateTransition;
    public GameState GetCurrentGameState() => GameState.Lobby;
    public string GetCurrentGameStateTheme() => "Lobby";
    public string GetCurrentStateDebugInfo() => "";
    public void UpdateUIButtonStatusToWindow(iWindow window) { }
    public void SetTopBarCanGreyOut(bool status) { }
    public void SetBlackStatus(bool status, bool animated, float duration, float delay, float alpha) { }
    public void BlackClicked() { }
    public void FadeFromWhite(float time, float delay) { }
    public void SetUiButtonStatus(bool status) { }
    public bool GetUiButtonStatus() => false;
    public void SetUiButtonsToProperStatus() { }
    /// <summary>
    /// Whoever sets this to true must see that it becomes false again. The routines that reset data
    /// or wait to load a record look at it every frame and do not go on while it is held.
    /// </summary>
    public void SetInStateTransition(bool value) => _inStateTransition = value;
    public void SetPhysicsSettings() { }
    public bool GoBack(bool lobbyFromFSW) => true;
    public void BackButtonPressed() { }
    public void QuitButtonPressed() { }
    /// <summary>
    /// Callers read true as busy and give up for now; on false they go on to ask for the window.
    /// </summary>
    public bool CacheSlotMachineButtonClick(Action cb) => false;
    /// <summary>
    /// On false callers leave without opening anything. On true they treat _inStateTransition as
    /// taken, and must clear it themselves when no window comes, since only a window would
    /// otherwise free it.
    /// </summary>
    public bool TryShowingFullscreenWindow() => false;
    public void SetSlotMachineButtonStatusForSpin(bool status) { }
    public void AddOnSlotMachineButtonEnableCallback(Action cb) { }
    /// <summary>
    /// False from the moment the server reports another record until that record is loaded or the
    /// player's own is kept, so that no machine is entered with a record about to be replaced.
    /// </summary>
    public bool CanLeaveLobby() => !_getNewestSave;
    public bool ShouldLoadSlotMachine() => false;
    public void HideLobby(bool immediately) { }
    public void UnloadLobby() { }
    public void ShowLobby() { }
    public void ShowLobby(bool immediately, bool onFirstLoad) { }
    public void SpinReels() { }
    public void BetMax() { }
    public void BetIncrease() { }
    public void BetDecrease() { }
    public void BetCycle() { }
    public void SetSlotMachineButtonStatus(bool status, bool hideBigWinMessage) { }
    public void SetBetPlusGrey(bool isGrey) { }
    public void SetMaxBetGrey(bool isGrey) { }
    public void SetBetMinusGrey(bool isGrey) { }
    public void ShowFreeSpinsRemaining(int cnt) { }
    public void ShowTextXPaysY(int cnt, string symbolName, double winAmount, int paylineId) { }
    public void ShowTextXPaylinesWinsY(int numPaylines, double winAmount) { }
    public void ShowTextYouWonX(string win) { }
    public void ShowOutOfCoins() { }
    public void ShowTextJackpotLevel() { }
    public void ShowLinesPlayed(string? otherMsg = null) { }
    public void ShowMessageRotation() { }
    public void AddCreditsButton() { }
    public void AddCreditsButton(Node? windowOpenPosition, bool fromOutOfCoins) { }
    public void ShowIAPScreen(Node? windowOpenPosition, bool fromOutOfCoins, bool fromPromo) { }
    public void ShowIAPScreenInternal() { }
    public void ShowPiggyBankWindow(Action? onCloseCallback) { }
    public void ShowIAPPostPurchase(double finalCoinAmount, double finalVipPoints) { }
    public void ShowNewGameUnlocked(SlotMachineLobbyConfig theme) { }
    public void ShowGenericDialog(string title, string bodyText, Action<bool>? callback, string yesButtonText, string? noButtonText) { }
    public void OptionsButtonPressed() { }
    public void SidebarButtonPressed() { }
    public void MysteryGiftButtonPressed() { }
    public void ShowWinnerBonusRewardScreen() { }
    public void ShowMasterStarsScreen() { }
    public void ShowTournamentIsntOverScreen() { }
    public void ShowDailyStreakReward(ConsecPromoInfo consecInfo) { }
    public void ShowDeviceGuidConflictScreen() { }
    public void ShowVIPMainWindow(Node? fromPos, TransitionType transitionIn) { }
    public void ShowDailyBonusWindow() { }
    public void ShowGiftBoxWindow(Node? fromPos) { }
    public void ShowJackpotWinnerWindow(double jackpotAmount) { }
    public void ShowJackpotWinnerWindowFromBonusWheel(double jackpotAmount, Action? onClose) { }
    public void PaytableClosed() => _onPaytableClosed.Raise();
    public void ShowTournamentBetDialog() { }
    public void TryShowEnteringHelp() { }
    public void ShowTournamentRankingScreen() { }
    public void ShowTournamentRankingScreen(bool avoidCache) { }
    public void ShowTournamentFacebookIdentityScreen() { }
    public void ShowCollectChestWindow() { }
    public void ShowFriendInvitedWindow() { }
    public void ShowReviewScreen(bool popUpReview, float delay) { }
    public void ShowNewVersionAvailableDialog(bool required) { }
    public void GotExistingGuidSoShowDialogAndLoadExistingSave(string guid, bool autoLoadSave, string pdJson, int expectedRandomId) { }
    public string GetCloudSyncSaveInfoString(string txt) => txt;
    public void ResetDataAndLoadSave(string json, string newGuid, int expectedRandomId) { }
    public Routine? ResetData(bool fromOptionsScreen, Action? doneCb) => null;
    /// <summary>
    /// Runs on each return to the lobby that is not refused; without an audio player it does
    /// nothing.
    /// </summary>
    public void PlayFirstMusic() => AudioPlayer.instance?.PlayLobbyMusic();
    public void StopLobbyAmbience() { }
    public void PlayGameLoadedAnimations() { }
    public IEnumerator CheckAndShowPromoAfterDelay(float delay) { yield break; }
    public SlotMachineLobbyConfig? GetThemeConfig(string themeId) => null;
    public static SlotMachineLobbyConfig? GetThemeLobbyConfig(string themeId) => null;
    public bool IsThemeValidForGame(string themeId) => false;
    public int GetNumPlayableThemes() => 0;
    public static string GetFirstTheme() => "";
    public IEnumerator RunAfterDelay(Action? cb, float secondsDelay) { yield break; }
    public IEnumerator LoadTournamentsAfterDelay(float delay) { yield break; }
    public void GenericMoveTransformInArc(Node prize, System.Numerics.Vector3 endPos, float totalTime, float arcAmount, Action? onDoneCb) { }
    /// <summary>
    /// Reads four events into a discarded tuple, which counts as a use of their fields. It raises
    /// nothing and changes no subscription.
    /// </summary>
    private void KeepEvents() => _ = (_onMakeAction, _onBlackScreenChanged, _onLobbyShow, _onSlotMachineChanged);
}
