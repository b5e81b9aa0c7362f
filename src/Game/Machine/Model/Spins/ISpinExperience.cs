namespace Quillmarsh.Game;

/// <summary>Gives the player experience for spins.</summary>
public interface ISpinExperience
{
    double _expAmount { get; }

    int _expLevel { get; }

    /// <summary>Adds the experience of a bet without showing it, and tells how much it was.</summary>
    double AddExperienceFromBetAmount(double bet, double xpMod);

    void AddExperienceRaw(double xp, bool addToView);
}
