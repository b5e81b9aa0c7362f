namespace Quillmarsh.Game;

/// <summary>Reminds a player who leaves of the tournament that goes on.</summary>
public partial class TournamentIsntOverScreen : FullScreenWindow
{
    public static TournamentIsntOverScreen? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    public static bool ShouldShow() => false;
}
