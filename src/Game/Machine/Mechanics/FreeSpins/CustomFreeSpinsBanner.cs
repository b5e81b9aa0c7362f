using Quillmarsh.Engine;
using Message = Quillmarsh.Game.BigWinText.CustomBigWin.Message;

namespace Quillmarsh.Game;

/// <summary>Tells on the banner how many free spins were won.</summary>
public sealed class CustomFreeSpinsBanner : Component
{
    // Veradun's texts are for tournaments that pay free spins in diamonds.
    private const string _message = "%FREE_SPINS% FREE SPINS WON!";
    private const string _messageVeradun = Label.Icon + "%FREE_SPINS% DIAMOND SPINS!";
    private const string _rotatorText = "TAP TO START";
    private const string _messageFreeSpin = "+%FREE_SPINS% FREE SPINS!";
    private const string _messageFreeSpinVeradun = Label.Icon + "+%FREE_SPINS% DIAMOND SPINS!";
    private const string _rotatorTextFreeSpin = "TAP TO CONTINUE";
    private const float AnimationTime = 2.5f;

    /// <summary>Announces the start of free spins too; off where a start screen says it already.</summary>
    public bool _atStart = true;

    private SlotMachine? _slotMachine;

    /// <summary>Announces the spins that were won, at their start or on top of running ones.</summary>
    public void ShowBanner(int freeSpins, bool retrigger)
    {
        if (freeSpins == 0 || _slotMachine!._state == SlotMachine.State.FreeSpinsSummary)
            return;
        var usualText = retrigger ? _messageFreeSpin : _message;
        var diamondText = retrigger ? _messageFreeSpinVeradun : _messageVeradun;
        var text = _slotMachine._model?.PaysDiamonds == true ? diamondText : usualText;
        var message = new Message(text.Replace("%FREE_SPINS%", $"{freeSpins}"))
        {
            _source = Message.Source.FreeSpinsStart,
            _rotatorText = retrigger ? _rotatorTextFreeSpin : _rotatorText,
        };
        BigWinText.instance.OrNull()?.ShowCustomBanner(message, AnimationTime);
    }

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        if (_atStart)
            _slotMachine?.OnStartFreeSpins += ShowStart;
        _slotMachine?.OnRetriggerFreeSpins += ShowRetrigger;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnStartFreeSpins -= ShowStart;
        _slotMachine?.OnRetriggerFreeSpins -= ShowRetrigger;
    }

    private void ShowStart(int freeSpins) => ShowBanner(freeSpins, retrigger: false);

    private void ShowRetrigger(int freeSpins) => ShowBanner(freeSpins, retrigger: true);
}
