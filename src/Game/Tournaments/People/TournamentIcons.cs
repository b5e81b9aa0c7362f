using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The pictures that all tournament screens share.</summary>
public class TournamentIcons : DataAsset
{
    public Sprite[] _tournamentGuestSprites = [];
    public Sprite? _tournamentDiamondSmall;
    public Sprite? _tournamentDiamondBig;
}
