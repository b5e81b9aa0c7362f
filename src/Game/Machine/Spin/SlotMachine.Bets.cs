namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    public void BetIncrease()
    {
    }

    public void BetDecrease()
    {
    }

    public void BetCycle()
    {
    }

    public void BetMax()
    {
    }

    /// <summary>Greys the bet buttons that lead nowhere.</summary>
    public void SetBetButtonsNormal()
    {
    }
}
