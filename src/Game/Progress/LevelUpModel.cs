namespace Quillmarsh.Game;

/// <summary>The prizes of a new level.</summary>
public partial class LevelUpModel
{
    public LevelUpModel(Brain brain) => brain._levelUpModel = this;
}
