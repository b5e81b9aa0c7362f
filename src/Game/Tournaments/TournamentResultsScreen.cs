namespace Quillmarsh.Game;

/// <summary>How a tournament ended for the player.</summary>
public partial class TournamentResultsScreen : FullScreenWindow
{
    public static TournamentResultsScreen? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    public static Protocol.TournamentUserScore? _data;

    public static void SetData(Protocol.TournamentUserScore? result) => _data = result;

    // the prizes still count up, so the record is not settled
    public bool _xpSpewing;
    public bool _coinsSpewing;
}
