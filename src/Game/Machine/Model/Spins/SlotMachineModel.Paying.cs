using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The first steps of a spin: can it be paid, and with what.</summary>
public sealed partial class SlotMachineModel
{
    /// <summary>True when the next spin costs nothing or the player has its price.</summary>
    public bool CanPayForSpin()
    {
        // free spins left over from before cost nothing only once the machine is in free-spin mode
        if (_numSpecialSpins > 0 || (_IsFreeSpinningOrWonFreeSpins && _numFreeSpins > 0))
            return true;
        return !CheckForOutOfCoins(minBet: false);
    }

    /// <summary>True when the coins don't cover the chosen bet, or the lowest one.</summary>
    public bool CheckForOutOfCoins(bool minBet)
    {
        double bet = minBet ? GetBetAmountForIndex(0) : GetBetAmount(dropToLowestIfOutOfRange: false);
        bool outOfCoins = !Covers(bet);
        OnOutOfCoinsCheck.Raise(outOfCoins);
        return outOfCoins;
    }

    /// <summary>The coins cover the chosen bet. Unlike <see cref="CheckForOutOfCoins"/>, this tells nobody.</summary>
    public bool CanPayBet => Covers(_currentBetAmount);

    /// <summary>The coins cover the lowest bet.</summary>
    public bool CanPayLowestBet => Covers(GetBetAmountForIndex(0));

    /// <summary>True when the server decides the stops and has sent none for this theme.</summary>
    public bool OutOfServerSpins() => PredefinedReelIndexController.WaitsForStops;

    public void InitSpin()
    {
        _symbolCollectionManagerModel._forcedWin = false;
        _readyForLevelUp = false;
        SpinLoggerReset();
    }

    /// <summary>Uses up a special or free spin, or takes the bet.</summary>
    public SpinType PayCreditsToSpin()
    {
        if (_numSpecialSpins > 0)
        {
            _numSpecialSpins--;
            _specialSpinCount++;
            _spinType = SpinType.Special;
            return _spinType;
        }
        if (_specialSpinCount > 0)
        {
            _specialSpinCount = 0;
            _specialSpinPayout = 0;
            _specialSpinTournamentPoints = 0;
            _specialSpinXp = 0;
        }
        int freeSpins = _numFreeSpins;
        OnBeforePaying.Raise(freeSpins);
        if (_IsFreeSpinningOrWonFreeSpins)
        {
            _numFreeSpins = freeSpins - 1;
            _freeSpinCnt++;
            _spinType = SpinType.FreeSpin;
            return _spinType;
        }
        double bet = GetBetAmount(dropToLowestIfOutOfRange: false);
        _lastBetAmount = bet + AnteFor(bet);
        AddCoins(-_lastBetAmount, addToView: true);
        _data.totalCoinsBet += _lastBetAmount;
        OnPaidSpin.Raise(_lastBetAmount);
        _spinType = SpinType.Paid;
        return _spinType;
    }

    public void IncrementSpinCounter()
    {
        _data.numSpins++;
        OnSlotMachineSpin(_data.numSpins);
    }

    private bool Covers(double bet) => _data.numCoins >= bet + AnteFor(bet);

    private double AnteFor(double bet) => _tdm?.GetBetAnteAmount(bet, checkBet: true) ?? 0;
}
