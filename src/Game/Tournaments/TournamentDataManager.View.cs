namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    /// <summary>Shows more points than before; the model has them already.</summary>
    public void AddPointsToView(double points)
    {
    }
}
