namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    /// <summary>Goes on spinning when that is due.</summary>
    public void SpinAgain()
    {
    }

    public void SetAutoSpin(bool status)
    {
    }
}
