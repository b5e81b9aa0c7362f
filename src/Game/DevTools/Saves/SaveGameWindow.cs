using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Keeps copies of whole players on the device, one for each guid; a restart switches between them.</summary>
public sealed class SaveGameWindow : Component
{
    public static SaveGameWindow? instance;

    public Label _guid = null!;
    public Label _status = null!;
    public Template _nodePrefab = null!;
    public Node _nodeRoot = null!;

    private List<SaveGameNode.SaveData> _data = [];

    public static string SAVE_PATH => Path.Combine(Device.Current.DataFolder, "Saves");

    // A JSON file, whatever its name says.
    private static string IndexFile => Path.Combine(SAVE_PATH, "data.exe");

    private static PersistedData? Record => DataPersister.Existing?._data;

    protected override void OnStart() => ReloadData();

    /// <summary>Lists the players that the index names.</summary>
    [Bindable]
    public void ReloadData()
    {
        instance = this;
        _guid.Text = "GUID: " + Record?.guid;
        var index = SaveFiles.LoadFromFile<SaveGameNode.SaveData?[]>(IndexFile, out _) ?? [];
        _data = [.. index.OfType<SaveGameNode.SaveData>().OrderBy(entry => entry.slot)];
        while (_nodeRoot.ChildCount > 0)
            _nodeRoot.Child(0).DestroyNow();
        foreach (var entry in _data)
            _nodePrefab.Spawn(_nodeRoot).Get<SaveGameNode>()!.Init(entry);
    }

    /// <summary>Stores the player as he is now, over his earlier copy.</summary>
    [Bindable]
    public void SaveGame()
    {
        var persister = DataPersister.instance;
        var written = persister._recordsWritten;
        persister.SaveData(forceUploadSave: false, forceGetTuningData: false);
        if (!DataPersister.HasGuid || persister._recordsWritten == written)
        {
            _status.Text = "Not stored: the game does not save now. Has the server registered this player?";
            return;
        }
        var record = Record!;
        var lastSlot = _data.LastOrDefault()?.slot ?? -1;
        var slot = _data.Find(entry => entry.guid == record.guid)?.slot ?? lastSlot + 1;
        if (!persister.CopySaves(FolderOf(slot), load: false))
        {
            _status.Text = "Not stored: the save files could not be copied whole.";
            return;
        }
        SaveGameNode.SaveData stored = new()
        {
            guid = record.guid,
            timestamp = $"{WallClock.Now:G}",
            credits = $"{record.numCoins:N0}",
            level = $"{record.xpLevel}",
            slot = slot,
        };
        var others = _data.Where(entry => entry.slot != slot);
        var index = others.Append(stored).OrderBy(entry => entry.slot).ToArray();
        SaveFiles.WriteToDisk(IndexFile, Json.Write(index), checksum: null);
        _status.Text = $"Stored in slot {slot}.";
        ReloadData();
    }

    /// <summary>Puts a stored player in the present one's place and ends the game.</summary>
    public void LoadGame(int slot)
    {
        if (!DataPersister.instance.CopySaves(FolderOf(slot), load: true))
        {
            _status.Text = $"Slot {slot} holds no whole game.";
            return;
        }
        DataPersister.instance._allowSaves = false;
        Brain.instance.StartRoutine(EndFor(_data.Find(entry => entry.slot == slot)?.guid));
    }

    /// <summary>Wipes the saves and ends the game; the next start is a new player's.</summary>
    [Bindable]
    public void NewGame() => Brain.instance.StartRoutine(Wipe());

    [Bindable]
    public void CopyGuidToClipboard()
    {
        Device.Current.Clipboard = Record?.guid ?? "";
        _status.Text = "The guid is on the clipboard.";
    }

    [Bindable]
    public void Hide() => Node.Destroy();

    private static string FolderOf(int slot) => Path.Combine(SAVE_PATH, $"{slot}");

    // The server holds what was played since, and would offer that at the next start.
    private static IEnumerator EndFor(string? guid)
    {
        yield return Administration.Ask("forgetRecord", guid);
        Device.Current.Quit();
    }

    private IEnumerator Wipe()
    {
        yield return Administration.PartFromPlayer(() =>
        {
            DataPersister.instance._allowSaves = false;
            DataPersister.instance.DeleteSaveFiles();
            Device.Current.Quit();
        });
        if (DataPersister.instance._allowSaves)
            _status.OrNull()?.Text = "Nothing is wiped: the server would only hand this player back. See the log.";
    }
}
