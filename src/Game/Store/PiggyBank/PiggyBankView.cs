using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The piggy bank on a bar: its savings, and the way to its window.</summary>
public class PiggyBankView : Component
{
    public Label _savings = null!;
    public Label? _caption;

    /// <summary>Has the clips "rest", "gulp" for a coin that drops in, "beckon" and "full".</summary>
    public Animator _pig = null!;

    private double _shown = -1;
    private SlotMachineModel? _machine;
    private bool _wasOutOfCoins;

    /// <summary>Opens the piggy bank's window out of the pig.</summary>
    [Bindable]
    public void Open()
    {
        if (Brain.instance._piggyBankModel?.IsPiggyBankDataReady != true)
        {
            var message = "The piggy bank can't be opened without a connection. Your savings are safe.";
            Brain.instance.ShowGenericInfoMessage(message, cb: null, "OK", "Piggy Bank");
            return;
        }
        FullScreenWindow._sExpandFromPosition = _pig.Node;
        UiManager.instance.ShowPiggyBankWindow(onCloseCallback: null);
    }

    protected override void OnCreated()
    {
        Follow(Brain.instance.OrNull()?._slotMachineModel);
        Brain.instance.OrNull()?.OnCreatedSlotMachineModel += Follow;
    }

    protected override void OnDestroyed()
    {
        Follow(null);
        Brain.instance.OrNull()?.OnCreatedSlotMachineModel -= Follow;
    }

    protected override void OnStart() => Node.Active = GameSettings.instance._usePiggyBank;

    protected override void OnEnabled() => _shown = -1;

    protected override void OnUpdate()
    {
        var savings = PiggyBankModel.Savings;
        if (savings == _shown)
            return;
        var isFull = PiggyBankModel.Share >= 1;
        _savings.SetNumber(savings);
        _caption?.Text = isFull ? "PIGGY IS FULL!" : "PIGGY BANK";
        var hasGrown = _shown >= 0 && savings > _shown;
        if (isFull)
            _pig.Play("full");
        else
            _pig.Play(hasGrown ? "gulp" : "rest");
        _shown = savings;
    }

    private void Follow(SlotMachineModel? machine)
    {
        _machine?.OnOutOfCoinsCheck -= OnOutOfCoinsCheck;
        _machine = machine;
        _machine?.OnOutOfCoinsCheck += OnOutOfCoinsCheck;
    }

    // A well-filled pig hops when the coins run out; a full one rocks anyway.
    private void OnOutOfCoinsCheck(bool isOutOfCoins)
    {
        if (isOutOfCoins && !_wasOutOfCoins && IsLive && PiggyBankModel.IsHighlighted && PiggyBankModel.Share < 1)
            _pig.Play("beckon");
        _wasOutOfCoins = isOutOfCoins;
    }
}
