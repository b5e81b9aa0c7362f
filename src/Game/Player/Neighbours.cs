using System.Collections;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>What the player's side asks of features that are not there yet; each answers as if it were off.</summary>
internal static class Neighbours
{
    public static bool GetsNewestSave => false;
    public static bool ShowsResults => false;
    public static bool IsMachineBusy => false;
    public static bool IsStoreOpen => false;
    public static bool IsInLobby => true;
    public static bool PromosOn => false;
    public static bool PromosDue => true;
    public static bool PromosInTest => false;
    public static bool NeedsPiggyBank => GameSettings.instance?._usePiggyBank == true;
    public static string? TournamentKey => null;

    public static void UnloadAssets() { }
    public static void ShowDeviceGuidConflictScreen() { }
    public static void OfferSave(string? guid, string? pdJson, int randomId) { }
    public static string CloudSyncInfo(string text) => text;
    public static void ShowNewVersionAvailableDialog(bool required) { }
    public static void HideNewVersionDialog() { }
    public static void HideDialog(int state) { }
    public static void ShowNoInternetDialog(string reason) { }
    public static void ShowWriteError(string message) { }
    public static void PromosSaved() { }
    public static void NoPromos() { }
    public static void AskForPromos() { }
    public static IEnumerator TakePromos(PromoInfo[] promos) { yield break; }
    public static void TakePiggyBank(PiggyBankInfo info) { }
    public static void TakeTournaments(Tournament[] tournaments) { }
    public static void TournamentsLoaded() { }
    public static void TakeGifts(FreeGiftResponse gifts) { }
    public static void GiftStaysClaimed(string guid) { }
    public static void RefreshLobbyTags() { }
    public static int PromoUnlockCost(string themeId) => -1;
    public static void LaunchedWith(string? guid) { }
    public static double UsdPrice(string sku) => 0;
    public static void PlanNotifications() { }
    public static string Reachability => "";

    public static bool AllowsAdmin => false;
    public static string MemoryMessage => "";
    public static string LogDump => "";
    public static void LoopCoinAudio(float seconds) { }
    public static void OnBackFromPause(Action cb) { }
    public const float CoinHitVolume = 1;
}
