using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>What the frame and the saves ask of the window that tells how a tournament ended, in an edition that has one.</summary>
public abstract class TournamentResultsScreen : FullScreenWindow
{
    public static TournamentResultsScreen? instance;

    /// <summary>The prizes still count up, so the record is not settled.</summary>
    public bool _xpSpewing;
    public bool _coinsSpewing;

    /// <summary>Shows and pays a result; without one it waits for the joined tournament's.</summary>
    public abstract void SetData(TournamentUserScore? result);

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
