namespace Quillmarsh.Game;

/// <summary>A machine's entry in the lobby.</summary>
public partial class SlotMachineLobbyConfig
{
    public string _id = "";
    public string _name = "";
    public ThemeSelectorTags.TagType _tagType;
    public ThemeSelectorTags.TagType _secondaryTagType;

    /// <summary>The machine comes as a downloaded bundle.</summary>
    public bool _dlSlot;

    /// <summary>The lobby card comes as a downloaded bundle.</summary>
    public bool _dlLobby;

    public bool _forceNoJackpot;
}
