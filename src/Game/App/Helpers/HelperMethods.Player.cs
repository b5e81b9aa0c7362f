using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    public const string SLOT_MACHINE_NAME_LOBBY = "Lobby";

    /// <summary>The player who was last said to play.</summary>
    public static string? _guid;

    /// <summary>Raised when the game knows who plays.</summary>
    public static event Action<string>? _OnLaunchedGameAndGuidHasBeenSet;

    /// <summary>The machine on the screen, by its theme; "Lobby" without one.</summary>
    public static string CurrentSlotMachineName
    {
        get
        {
            var machine = SlotMachine.instance.OrNull();
            if (machine == null || !machine.Node.ActiveInTree) return SLOT_MACHINE_NAME_LOBBY;
            return machine._themeId ?? SLOT_MACHINE_NAME_LOBBY;
        }
    }

    /// <summary>Tells everyone who plays, and the server more about them.</summary>
    public static void LaunchedGameAndGuidHasBeenSet(string guid)
    {
        // whoever has the whole id can claim the player's save
        Logger.Log($"LaunchedGameAndGuidHasBeenSet: {MaxLength(guid, 6)}...");
        _guid = guid;
        _OnLaunchedGameAndGuidHasBeenSet.Raise(guid);
        RemoteSaves.instance?.UploadUserTrackingData();
    }
}
