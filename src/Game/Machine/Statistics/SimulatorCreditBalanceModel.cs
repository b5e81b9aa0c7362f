namespace Quillmarsh.Game;

/// <summary>A balance that only adds up what is won and lost.</summary>
public sealed class SimulatorCreditBalanceModel() : CreditBalanceModel(fromSimulator: true)
{
    public double _creditsWon;
    public double _creditsLost;
    public double _balance;

    public override void AddCredits(double amt, bool addToView, Giver giver = Giver.Other, double betOverride = 0,
        bool playCoinSounds = false)
    {
        if (amt > 0)
            _creditsWon += amt;
        else
            _creditsLost += amt;
        _balance += amt;
    }
}
