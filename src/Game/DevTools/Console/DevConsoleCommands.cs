/*
 * Maps the words of console commands to the methods that carry them out. RemoteConsole finds the
 * entry for a typed line and calls its Run inside LogTap.Catch, which gathers what the method logs
 * or tells; that is the answer, so the methods return nothing. Lines given to Logger.Log also go
 * to the game's log, while those given to LogTap.Tell reach the answer alone. The "press" entry
 * calls methods of DebugButtonsHandler by name, without the panel.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// What the remote console can do. Commands answer by logging, but what lets others into the player's account is told
/// to the developer alone.
/// </summary>
internal static partial class DevConsoleCommands
{
    /// <summary>One command of the console; it gets the words that follow its own.</summary>
    public sealed record Command(string Words, string Help, Action<string[]> Run);

    /// <summary>
    /// RemoteConsole takes the first entry whose words begin the line, so an entry that lengthens
    /// another's words has to stand above it. Where the lambda discards its argument, extra words
    /// are ignored: "guid now" does the same as "guid".
    /// </summary>
    public static readonly Command[] All =
    [
        new("promo showpromo",
            "Sends down a request for a new promo and refreshes. "
                + "end in \"clear\" to clear all previously forced promos",
            ShowPromo),
        new("promo reset", "Resets all promos, and deletes downloaded promos", _ => PromoReset()),
        new("promo refresh", "resets all the view stats of your promos", _ => PromoRefresh()),
        new("setreels", "sets the reels to index specified and forces reel spin mode on", _ => SetReels()),
        new("force save", "forces a cloud save", _ => ForceSave()),
        new("save hash", "prints your save hash message", _ => PrintSaveHash()),
        new("guid", "prints your guid and other IDs", _ => PrintGuid()),
        new("memory print", "prints memory stats", _ => MemoryPrint()),
        new("memory warning", "send memory warning message", _ => MemoryWarning()),
        new("skus", "prints all the skus you know about", _ => PrintSkus()),
        new("clear purchase tracking", "clears the purchase tracking events",
            _ => PurchaseTrackingEventStorageManager.PurchaseTracking_ClearOld()),
        new("view purchase tracking", "views the purchase tracking events", _ => PurchaseTracking_View()),
        new("set shady", "turns shady on|off", SetShady),
        new("test crash log", "tests the crash log uploading. run this, then restart the app.", _ => TestCrashLog()),
        new("set llt",
            "sets the last loaded time in the persisted data log. for testing / debugging purposes. "
                + "set it to 0 to reset it.",
            SetLLT),
        new("set fps", "sets the target frame rate.", SetFPS),
        new("set physics", "sets the target physics timestep.", SetPhysics),
        new("set memorytier", "sets memory tier for the device: min, med, max, auto", SetMemoryTier),
        new("set timescale", "sets the Time.Scale", SetTimeScale),
        new("force cloud sync", "forces a cloud sync",
            _ => Brain.instance.StartRoutine(DebugButtonsHandler.ForceCloudSyncCor())),
        new("press",
            "runs a developer action, also one without a button: 'press WinWithMid7'. alone it lists them", Press),
    ];

    /// <summary>
    /// Needs a loaded save. Without one, commands such as "save hash" throw, and LogTap.Catch logs
    /// that.
    /// </summary>
    private static PersistedData Record => DataPersister.instance._data!;

    private static void ShowPromo(string[] args)
    {
        if (args.Length == 0)
        {
            Logger.LogWarning("promo showpromo - error, requires 1 or more argument "
                + "(the IDs of the promos you want to grab from the server).");
            return;
        }
        // The second word is the segment unless it is "clear". "promo showpromo 12 vip clear"
        // gives promo "12", segment "vip" and clears the older ones; "promo showpromo 12 clear"
        // clears them too, with an empty segment.
        var segment = args.Length > 1 && args[1] != "clear" ? args[1] : "";
        PromoManager.instance.OrNull()?.ForcePromo(args[0], clearAllOldForcedPromos: args[^1] == "clear", segment);
    }

    private static void PromoReset()
    {
        PromoManager.ResetPromos();
        PromoRefresh();
    }

    private static void PromoRefresh() => PromoManager.RefreshPromos();

    private static void SetReels() =>
        Logger.Log("setreels has no effect. \"Reel Edit\" on the panel sets the reels by hand.");

    private static void TestCrashLog() =>
        Logger.Log("test crash log has no effect. \"press ForceCrash\" uploads a log.");

    private static void ForceSave() =>
        DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: false);

    /// <summary>
    /// Only the single word "on" turns it on; anything else, no word included, turns it off.
    /// </summary>
    private static void SetShady(string[] args) => Record.shady = args is ["on"];

    private static void PrintSaveHash() => LogTap.Tell(Record.GetHashMessage());

    private static void PrintSkus() => Print(IAPManager.instance?._skuPrices);

    private static void PurchaseTracking_View() => Print(PersistedDataLog.GetLog()?._pendingIapEvents);

    /// <summary>
    /// These go through Tell and not the log, because the log gets sent. Tell drops its line when
    /// no Catch is running, so this prints something only when called as a command.
    /// </summary>
    private static void PrintGuid()
    {
        LogTap.Tell("guid             : " + Record.guid);
        LogTap.Tell("device id        : " + HelperMethods.DeviceId);
        LogTap.Tell("sn id            : " + DataPersister.instance._FacebookUserId);
        LogTap.Tell("advertising id   : " + AdjustExtension.AdvertisingId);
        LogTap.Tell("android id       : " + AdjustExtension.AndroidId);
    }

    private static void MemoryPrint() => Logger.Log(Brain.instance.GetMemoryDebugMessage());

    private static void MemoryWarning()
    {
        // The warning comes first and the statistics after it, so that the printed message is
        // asked for once the warning has been dealt with.
        Brain.instance.ReceivedMemoryWarning();
        Brain.instance.CollectMemoryStats();
        MemoryPrint();
    }

    /// <summary>
    /// A null dictionary, as when there is no IAPManager, counts as empty and prints nothing.
    /// </summary>
    private static void Print<T>(Dictionary<string, T>? entries)
    {
        foreach (var (key, value) in entries ?? [])
            Logger.Log($"{key} => {value}");
    }

    private static void Press(string[] args)
    {
        // The handler gets a node of its own for this one call, so the command works with the
        // options closed. That node has no panel, hence actions that write on buttons find none
        // and skip it.
        var actions = new Node("developer actions").Add<DebugButtonsHandler>();
        var isDone = args.Length == 1 && actions.Node.Send(args[0]);
        if (!isDone)
        {
            // GetMethods returns public methods only, and the filter keeps those marked Bindable.
            // A new action thus shows up in this list once it is public and has the attribute.
            var names = typeof(DebugButtonsHandler).GetMethods()
                .Where(method => method.IsDefined(typeof(BindableAttribute), false))
                .Select(method => method.Name)
                .Order(StringComparer.Ordinal);
            Logger.Log("press requires one of: " + string.Join(' ', names));
        }
        actions.Node.Destroy();
    }
}
