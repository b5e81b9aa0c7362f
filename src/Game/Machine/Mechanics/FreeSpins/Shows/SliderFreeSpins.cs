/*
 * Slides a text plate over the machine and changes its message as a spin goes on. Three machine
 * events drive it: the calculated result may announce a bonus game, the payout tells of free spins
 * won or left, and the start of a spin shows the count. All of them go through Show, which picks
 * the text and slides the plate in only if it was out of sight. ShowLabel and HideLabel move the
 * ornament separately, on a tween of their own.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A plate that slides over the machine and tells of free spins won or left, and of a bonus game.</summary>
public sealed class SliderFreeSpins : UIComponent
{
    private const string _textDefaultSpinsRemaining = "Free spins remaining: %FREE_SPINS%";
    private const string _textDefaultYouWonFreeSpins = "You won %FREE_SPINS% free spins!";
    private const string _textDefaultYouWonBonusGame = "You won a bonus game!";

    public static SliderFreeSpins? instance;

    public TextBoxProxy? _text;

    /// <summary>An ornament that pops up for news, and its glow.</summary>
    public Node? _labelT;
    public Particles? _glowFx;
    public string _textSpinsRemaining = "", _textYouWonFreeSpins = "", _textYouWonBonusGame = "";
    public float _slideInTime = 0.25f, _slideOutTime = 0.15f;
    public Vector3 _hiddenPosDelta = new(0, 150, 0);

    private SlotMachine? _slotMachine;
    private Tween? _slide, _pop;
    /// <summary>
    /// Set by the first Show and not reset by Hide. Until then an active node doesn't count as a
    /// plate in sight.
    /// </summary>
    private bool _wasShown;

    public enum Mode
    {
        YouWonFreeSpins = 0,
        YouWonBonusGame = 1,
        FreeSpinsRemaining = 2,
    }

    /// <summary>
    /// Worked out from the start position on each call: a start at Y 300 with the default delta
    /// hides the plate at Y 450.
    /// </summary>
    private Vector3 _hidePos => _startPosition + _hiddenPosDelta;

    /// <summary>
    /// Needs a spin type other than Paid and a previous count above zero; without a machine or a
    /// model it is false.
    /// </summary>
    private bool IsFreeSpin => _slotMachine?._model is { } model
        && model._spinType != SlotMachineModel.SpinType.Paid
        && _slotMachine._prevNumFreeSpins > 0;

    public static string FormatString(string text, int freeSpins) => text.Replace("%FREE_SPINS%", $"{freeSpins}");

    public void SetText(string text) => _text?.text = text;

    /// <summary>Slides in; one that is in sight only changes its text.</summary>
    public void Show(Mode mode, int amount)
    {
        // A text that is empty gives way to the standard wording of the same mode.
        var (text, standard) = mode switch
        {
            Mode.YouWonFreeSpins => (_textYouWonFreeSpins, _textDefaultYouWonFreeSpins),
            Mode.YouWonBonusGame => (_textYouWonBonusGame, _textDefaultYouWonBonusGame),
            _ => (_textSpinsRemaining, _textDefaultSpinsRemaining),
        };
        // A slide out that is still running must end here, or it would go on pulling the plate
        // away and then deactivate it.
        _slide?.Kill();
        var wasInSight = Node.Active && _wasShown;
        _wasShown = true;
        Node.Active = true;
        SetText(FormatString(text == "" ? standard : text, amount));
        // Caught halfway out, the plate jumps back to its start position; from hiding it begins at
        // the hidden position and slides.
        Node.LocalPosition = wasInSight ? _startPosition : _hidePos;
        if (!wasInSight)
            _slide = Node.MoveLocalTo(_startPosition, _slideInTime);
    }

    [Bindable]
    public void Hide()
    {
        _slide?.Kill();
        // The node stays active until the slide is done, so a Show during that time still finds
        // the plate in sight.
        _slide = Node.MoveLocalTo(_hidePos, _slideOutTime).OnDone(() => Node.Active = false);
    }

    [Bindable]
    public void ShowLabel()
    {
        _pop?.Kill();
        // The glow waits until the ornament has reached full size.
        _pop = _labelT?.ScaleTo(1, _slideInTime).OnDone(() => _glowFx?.Play());
    }

    [Bindable]
    public void HideLabel()
    {
        _pop?.Kill();
        _pop = _labelT?.ScaleTo(0, _slideOutTime);
        _glowFx?.Stop();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        instance = this;
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnAfterSpinResultCalculation += TellOfBonusGame;
        _slotMachine?.OnPayout += TellOfFreeSpins;
        _slotMachine?.OnSpinStarted += CountDown;
    }

    /// <summary>
    /// Hides a plate that has had nothing to say yet, but keeps one that Show has already brought
    /// in before the start.
    /// </summary>
    protected override void OnStart() => Node.Active = _wasShown;

    protected override void OnDestroyed()
    {
        _slotMachine?.OnAfterSpinResultCalculation -= TellOfBonusGame;
        _slotMachine?.OnPayout -= TellOfFreeSpins;
        _slotMachine?.OnSpinStarted -= CountDown;
    }

    private void TellOfBonusGame(List<PaylineResult> results, SpinResultSummary summary)
    {
        if (summary._minigamePlays <= 0)
            return;
        // The standard text has no place for a number, so the 0 doesn't appear in it.
        Show(Mode.YouWonBonusGame, amount: 0);
        ShowLabel();
    }

    // Only after the start screen, whose pick may change their number.
    private void TellOfFreeSpins()
    {
        // New free spins come first: 10 won during a free spin reads "You won 10 free spins!", not
        // the number left. With a bonus game and no new spins, nothing is shown here, so the bonus
        // message stays.
        var summary = _slotMachine!._lastSpinResultSummary;
        var hasBonusGame = summary?._minigamePlays > 0;
        if (summary?._freeSpins > 0)
        {
            Show(Mode.YouWonFreeSpins, summary._freeSpins);
            ShowLabel();
        }
        else if (IsFreeSpin && !hasBonusGame)
            Show(Mode.FreeSpinsRemaining, _slotMachine._model!._numFreeSpins);
    }

    private void CountDown()
    {
        if (!IsFreeSpin)
            return;
        // As on the spin button, a spin counts until it has paid, and those that it has won don't give themselves away.
        Show(Mode.FreeSpinsRemaining, _slotMachine!._prevNumFreeSpins);
        HideLabel();
    }
}
