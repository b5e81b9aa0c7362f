using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A promotion that can be put on the screen.</summary>
public partial class Promo : Component
{
    public PromoInfo _info = new();
}
