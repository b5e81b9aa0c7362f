namespace Quillmarsh.Game;

/// <summary>The player's VIP level and what it is worth.</summary>
public partial class VipManagerModel
{
    public VipManagerModel(Brain brain) => brain._vipManagerModel = this;
}
