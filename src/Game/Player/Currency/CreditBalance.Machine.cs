/*
 * Subscribes the total and last-win views to the machine's spin start while its UI is loaded.
 * OnFullyLoaded hooks the load and unload events, whose handlers add and remove the two
 * subscriptions.
 */
namespace Quillmarsh.Game;

public partial class CreditBalance
{
    /// <summary>Lets the numbers of coins and wins follow each machine's spins.</summary>
    public static void OnFullyLoaded()
    {
        if (SlotMachine.instance is not { } machine)
            return;
        machine.OnLoadUi += OnSlotMachineLoad;
        machine.OnUnloadUi += OnSlotMachineUnload;
    }

    private static void OnSlotMachineLoad(UiManagerSlotMachine ui)
    {
        // Removing first keeps a repeated load from subscribing twice; removing a handler that
        // isn't there does nothing.
        OnSlotMachineUnload(ui);
        if (SlotMachine.instance is not { } machine || instanceTotalCredits == null || instanceLastWin == null)
            return;
        machine.OnSpinStart += instanceTotalCredits.OnSpinStart;
        machine.OnSpinStart += instanceLastWin.OnSpinStart;
    }

    private static void OnSlotMachineUnload(UiManagerSlotMachine ui)
    {
        if (SlotMachine.instance is not { } machine || instanceTotalCredits == null || instanceLastWin == null)
            return;
        machine.OnSpinStart -= instanceTotalCredits.OnSpinStart;
        machine.OnSpinStart -= instanceLastWin.OnSpinStart;
    }
}
