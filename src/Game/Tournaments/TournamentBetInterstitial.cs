namespace Quillmarsh.Game;

/// <summary>Offers a bet that counts in the tournament.</summary>
public partial class TournamentBetInterstitial : FullScreenWindow
{
    public static TournamentBetInterstitial? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
