using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The banner that celebrates a big win.</summary>
public partial class BigWinText : Component
{
    public enum BigWinType
    {
        Big, Mega, Epic, None,
    }
}
