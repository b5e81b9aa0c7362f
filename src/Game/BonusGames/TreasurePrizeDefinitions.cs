using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What each kind of prize looks like.</summary>
public partial class TreasurePrizeDefinitions : Component
{
    public void LoadPrizes()
    {
    }
}
