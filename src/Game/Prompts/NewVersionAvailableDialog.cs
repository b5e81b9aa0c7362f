namespace Quillmarsh.Game;

/// <summary>Asks the player to fetch a newer version.</summary>
public partial class NewVersionAvailableDialog : FullScreenWindow
{
    public static NewVersionAvailableDialog? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    public const string TEMPLATE = "new-version";

    /// <summary>The player cannot go on without the newer version.</summary>
    public bool _required;
}
