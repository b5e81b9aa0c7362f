using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One stored player in the save-slot manager's list.</summary>
public sealed class SaveGameNode : Component
{
    /// <summary>An entry of the index file.</summary>
    public sealed class SaveData
    {
        public string? guid;
        public string? timestamp;
        public string? credits;
        public string? level;
        public int slot;
    }

    public Label _guid = null!;
    public Label _timestamp = null!;
    public Label _credits = null!;
    public Label _level = null!;
    public Label _slot = null!;

    private SaveData _data = null!;

    /// <summary>Shows an entry of the index.</summary>
    public void Init(SaveData data)
    {
        _data = data;
        _guid.Text = "GUID: " + data.guid;
        _timestamp.Text = "Timestamp: " + data.timestamp;
        _credits.Text = "Credits: " + data.credits;
        _level.Text = "Level: " + data.level;
        _slot.Text = "Slot " + data.slot;
    }

    [Bindable]
    public void LoadGame() => SaveGameWindow.instance.OrNull()?.LoadGame(_data.slot);
}
