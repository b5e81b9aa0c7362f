namespace Quillmarsh.Game;

public partial class ExpManager
{
    /// <summary>Shows more experience than before; the record has it already.</summary>
    public void AddExperienceToView(double xp)
    {
    }

    /// <summary>Shows the player's true level and experience.</summary>
    public void ResetBar(bool immediately)
    {
    }
}
