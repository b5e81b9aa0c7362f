namespace Quillmarsh.Game;

/// <summary>Shows how a tournament ended and pays its prizes.</summary>
public partial class TournamentResultsScreen : FullScreenWindow
{
    public static TournamentResultsScreen? instance;

    // the prizes still count up, so the record is not settled
    public bool _xpSpewing;
    public bool _coinsSpewing;
}
