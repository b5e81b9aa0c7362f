using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What one kind of prize looks like and how it reaches the player.</summary>
public class TreasurePrizeDefinition : Component
{
    // Wins count for longer the more bets they are worth; a prize has nothing to do with the bet.
    private const float COUNT_SECONDS = 1;

    public TreasurePrizeType _type;
    public Sprite? _sprite;

    /// <summary>The word under a prize's amount, where that is not the kind's own name.</summary>
    public string _caption = "";

    /// <summary>Puts so much of the prize into the record.</summary>
    public void Book(double quantity, TrackingEventSub2 source)
    {
        var brain = Brain.instance;
        switch (_type)
        {
            case TreasurePrizeType.CoinVariableAmount:
                brain._credits?.AddCredits(quantity, addToView: false);
                break;
            case TreasurePrizeType.ExperienceVariableAmount:
                brain._xp?.AddExperienceRaw(quantity, addToView: false);
                break;
            case TreasurePrizeType.VIPPoints:
                brain._vipManagerModel?.AddPointsNoMult((float)quantity, source,
                    ServerTimeManager.GetServerTimeUtcNow(safe: true), setPurchaseDate: false);
                break;
            case TreasurePrizeType.Key:
                brain._keyManager.OrNull()?.AddKeys((int)quantity, updateView: true);
                break;
        }
    }

    /// <summary>Lets the machine show what the record has already.</summary>
    public void Show(double quantity)
    {
        if (_type == TreasurePrizeType.CoinVariableAmount)
            CreditBalance.instanceTotalCredits.OrNull()?.AddCredits(quantity, immediately: false, playCoinSounds: true,
                timeOverride: COUNT_SECONDS);
        else if (_type == TreasurePrizeType.MaxBet)
            OpenNewBets();
    }

    // The player goes on with the same bet, as long as the new row has it.
    private static void OpenNewBets()
    {
        var machine = SlotMachine.instance.OrNull();
        if (machine?._themeLoaded != true || machine._model is not { } model)
            return;
        var bet = model.GetBetAmount(dropToLowestIfOutOfRange: false);
        model.UpdateBetAmounts();
        machine.ChangeBetIndex(model.GetBetAmountIndexForBet(bet) - model._currentBetAmountIndex,
            dropToLowestIfOutOfRange: false);
    }
}
