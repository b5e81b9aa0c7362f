using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A number of coins on the screen that counts up to its value. It never touches the record.</summary>
public partial class CreditBalance : Component
{
    public enum CreditBalanceType
    {
        TotalCredits, LastWin, BetAmount, Other, FreeSpin,
    }

    public static CreditBalance? instanceTotalCredits;
    public static CreditBalance? instanceLastWin;
    public static CreditBalance? instanceBetAmount;
    public static CreditBalance? instanceFreeSpin;

    public CreditBalanceType _type;
    public TextBoxProxy? _textBox;

    /// <summary>Where spewed coins fly to.</summary>
    public Node? _coinTarget;

    private double _shown;
    private double _actualCredits;
    private double _animStartCredits;
    private string _preText = "";

    /// <summary>The number that can be read now; never below zero.</summary>
    public double _displayedCredits
    {
        get => _shown;
        private set => _shown = value > 0 ? value : 0;
    }

    /// <summary>The number is counting.</summary>
    public bool _uiIsUpdating { get; private set; }

    /// <summary>The number that this view is heading for.</summary>
    public double GetCredits() => _actualCredits;

    /// <summary>
    /// Changes this view only; gains count up unless they come <paramref name="immediately"/>. A text given with them
    /// stands before the number until the next reset.
    /// </summary>
    /// <param name="forceNonPellham">Lets the number grow smoothly in Pellham too, not by whole bets.</param>
    public void AddCredits(double amt, bool immediately, bool playCoinSounds = false,
        CreditBalanceModel.Giver giver = CreditBalanceModel.Giver.Other, string? preText = null,
        double betOverride = 0, float timeOverride = 0, bool forceNonPellham = false)
    {
        // Coins are in the record before they fly, so what lands beyond it was meant for a record that is gone.
        if (_type == CreditBalanceType.TotalCredits && amt > 0 && DataPersister.Existing?._data is { } record)
            amt = Math.Clamp(record.numCoins - _actualCredits, 0, amt);
        _actualCredits += amt;
        _preText = preText ?? _preText;
        if (_uiIsUpdating && immediately)
            _animStartCredits += amt;
        else if (immediately || !Node.ActiveInTree)
            StopCreditsAnimation();
        else
        {
            // The new count takes over what a running one has left, so that neither ends in a jump.
            StopAllRoutines();
            StartRoutine(ApplyPendingCredits(amt, playCoinSounds, giver, betOverride, timeOverride, forceNonPellham));
        }
    }

    public void Reset()
    {
        _actualCredits = 0;
        _preText = "";
        StopCreditsAnimation();
    }

    /// <summary>Shows what the number counts to. Every count-up ends here, so that no coins stay hidden.</summary>
    public void StopCreditsAnimation()
    {
        StopAllRoutines();
        _uiIsUpdating = false;
        _displayedCredits = _actualCredits;
        FixRounding();
        UpdateUiText();
    }

    /// <summary>Call it after moving the view to another parent.</summary>
    public void OnReParent() => StopCreditsAnimation();

    // Counting by fractions leaves the top bar a little off the record; near the end it takes the record's number.
    private void FixRounding()
    {
        if (_type != CreditBalanceType.TotalCredits || DataPersister.Existing?._data is not { } record
            || Math.Abs(record.numCoins - _displayedCredits) > 4)
            return;
        _displayedCredits = Math.Round(record.numCoins);
        _actualCredits = _displayedCredits;
    }

    private void UpdateUiText() => _textBox?.SetNumber(Math.Truncate(_displayedCredits), _preText);
}
