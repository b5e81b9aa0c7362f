namespace Quillmarsh.Game;

/// <summary>Tells the player under which name others see them.</summary>
public partial class TournamentIdentityScreen : FullScreenWindow
{
    public static TournamentIdentityScreen? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
