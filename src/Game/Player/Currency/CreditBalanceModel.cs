using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The one place through which the game's rules change the player's coins.</summary>
public class CreditBalanceModel
{
    /// <summary>Who pays the coins; it decides how long the numbers count.</summary>
    public enum Giver
    {
        SlotMachineWin, Other,
    }

    public PersistedData? _pd;

    /// <summary>The number in the top bar.</summary>
    public CreditBalance? _view;

    /// <summary>Raised with the amount taken and the coins that are left.</summary>
    public event Action<double, double>? _onCreditsSubtracted;

    public CreditBalanceModel(bool fromSimulator = false)
    {
        if (!fromSimulator)
            DataPersister.instance.AddOnDataLoadedCallback(OnDataLoaded);
    }

    /// <summary>
    /// Gives coins, or takes a negative amount; the view counts gains up and shows losses at once. Wins, and gains with
    /// a bet, count the longer the more bets they are worth.
    /// </summary>
    public virtual void AddCredits(double amt, bool addToView, Giver giver = Giver.Other, double betOverride = 0,
        bool playCoinSounds = false)
    {
        if (_pd == null)
            return;
        // The balance before counts too: a new day may begin with it.
        _pd.NoteBalance();
        _pd.numCoins += amt;
        _pd.NoteBalance();
        if (amt > 0)
            _pd.numCoinsEver += amt;
        else
            _onCreditsSubtracted.Raise(-amt, _pd.numCoins);
        if (addToView)
            _view.OrNull()?.AddCredits(amt, immediately: amt <= 0, playCoinSounds, giver, betOverride: betOverride);
    }

    private void OnDataLoaded(PersistedData pd) => _pd = pd;
}
