using Quillmarsh.Engine;
using static Quillmarsh.Game.InformationMessage;

namespace Quillmarsh.Game;

/// <summary>Says on the machine's message line what happens: a greeting, a tip, what each win pays.</summary>
public partial class InformationMessages : Component
{
    public static InformationMessages? instance;

    private SlotMachine _slotMachine = null!;
    private bool _tellsOfShortage;

    /// <summary>The two boxes of the line.</summary>
    public enum TargetTextbox
    {
        XPaysY = 0,
        YouWonX = 1,
    }

    private SlotMachineModel Model => _slotMachine._model!;

    /// <summary>Says that no bet can be paid.</summary>
    public void ShowOutOfCoins()
    {
        UiManager.instance.ShowOutOfCoins();
        _tellsOfShortage = true;
    }

    /// <summary>Says that this bet can't be paid, but another.</summary>
    public void ShowLowerBet() => ShowShortage("Your coins still pay a lower bet. Play on!");

    /// <summary>Describes a win, unless the line tells what keeps the player from the next spin.</summary>
    public void ShowPayline(PaylineResult win)
    {
        if (_tellsOfShortage)
            return;
        var isFree = Model._IsFreeSpinningOrWonFreeSpins || _slotMachine._doneFreeSpinning;
        TryShowMessage(isFree ? ShowEvent.OnWinFS : ShowEvent.OnWin, TargetTextbox.YouWonX, win);
    }

    /// <summary>Shows the rule that applies to a moment, and answers it; without one the line stays as it is.</summary>
    public InformationMessage? TryShowMessage(ShowEvent showEvent, TargetTextbox target, PaylineResult? win = null)
    {
        var rule = Choose(showEvent, win);
        if (rule != null)
            FormatAndShowMessage(rule, target, win);
        return rule;
    }

    /// <summary>Shows a rule whether it applies or not.</summary>
    public void FormatAndShowMessage(InformationMessage rule, TargetTextbox target, PaylineResult? win) =>
        DoShowMessage(FormatString(rule, win), target);

    /// <summary>Writes into one of the two boxes and hides the other.</summary>
    public void DoShowMessage(string text, TargetTextbox target)
    {
        _tellsOfShortage = false;
        if (_slotMachine._uiManagerSlotMachine.OrNull() is not { } controls)
            return;
        var (shown, hidden) = target == TargetTextbox.XPaysY
            ? (controls._xPaysY, controls._youWonX)
            : (controls._youWonX, controls._xPaysY);
        hidden?.Node.Active = false;
        shown?.Node.Active = true;
        shown?.text = text;
    }

    protected override void OnCreated()
    {
        instance = this;
        _slotMachine = SlotMachine.instance!;
        var name = GameSettings.instance._footprint?.defaultInformationMessages;
        if (!string.IsNullOrEmpty(name))
            _defaultMessages = Assets.Load<DefaultInformationMessages>(name)?._defaultMessages ?? [];
        _slotMachine.OnEarlyLoad += ForgetTheme;
        _slotMachine.OnLoad += Greet;
        _slotMachine.OnSpinStart += Wish;
        _slotMachine.OnAfterSpinResultCalculation += Comment;
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnEarlyLoad -= ForgetTheme;
        _slotMachine.OnLoad -= Greet;
        _slotMachine.OnSpinStart -= Wish;
        _slotMachine.OnAfterSpinResultCalculation -= Comment;
    }

    // Coins may have come, or the bet gone down.
    protected override void OnUpdate()
    {
        if (!_tellsOfShortage || !Model.CanPayBet)
            return;
        _tellsOfShortage = false;
        TryShowMessage(ShowEvent.OnLoad, TargetTextbox.XPaysY);
    }

    private void ShowShortage(string text)
    {
        DoShowMessage(text, TargetTextbox.YouWonX);
        _tellsOfShortage = true;
    }

    private void ForgetTheme() => NewDataLoaded(null);

    private void Greet(SlotMachineThemeConfig theme) => TryShowMessage(ShowEvent.OnLoad, TargetTextbox.XPaysY);

    private void Wish() => TryShowMessage(ShowEvent.OnSpin, TargetTextbox.YouWonX);

    private void Comment(List<PaylineResult> wins, SpinResultSummary summary)
    {
        var won = summary._totalPayout > 0 || summary._freeSpins > 0 || summary._minigamePlays > 0;
        var moment = won ? ShowEvent.OnStopAndWin : ShowEvent.OnNoWin;
        if (Model._IsFreeSpinningOrWonFreeSpins)
            moment = won ? ShowEvent.OnStopAndWinFS : ShowEvent.OnNoWinFS;
        TryShowMessage(moment, TargetTextbox.YouWonX);
    }
}
