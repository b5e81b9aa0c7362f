using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Moves balance, level and options into the slots that the bars and the controls have for the lobby and for a machine.
/// </summary>
public sealed class CustomUILayout : Component
{
    private const string LOBBY = "lobby", MACHINE = "slotmachine";

    private readonly Slot _slotCreditBalance = new("credit_balance");
    private readonly Slot _slotExpManager = new("exp_manager");
    private readonly Slot _slotOptions = new("options");

    // Only looked up with the others; the jackpot's counter finds its own way.
    private readonly Slot _slotJackpot = new("jackpot");
    private readonly List<Node> _slots = [];

    // Set once the slots have been looked up.
    private bool _prevFullLoaded;

    private sealed class Slot(string key)
    {
        public readonly string Key = key;
        public Node? _lobby, _slotMachine;

        /// <summary>A slot that has failed once is never used again.</summary>
        public bool isValid = true;
    }

    private Slot[] Slots => [_slotCreditBalance, _slotExpManager, _slotJackpot, _slotOptions];

    // The bars are loaded before `UiManager` and the machine, so there is nothing to follow any earlier.
    protected override void OnUpdate()
    {
        if (_prevFullLoaded || !Brain._fullyLoaded || SlotMachine.instance is not { } machine)
            return;
        _prevFullLoaded = true;
        _slots.AddRange([.. LobbyTopBar.instance._uiSlots, .. LobbyBottomBar.instance?._uiSlots ?? []]);
        foreach (var slot in Slots)
            slot._lobby = Link(slot, LOBBY);
        machine.OnLoad += OnEnterSlotMachine;
        machine.OnUnloadUi += OnUnloadUi;
        machine.AddOnUiLoadCallback(OnLoadUi);
        UiManager.instance._onLobbyShow += OnEnterLobby;
        OnEnterLobby();
    }

    protected override void OnDestroyed()
    {
        SlotMachine.instance?.OnLoad -= OnEnterSlotMachine;
        SlotMachine.instance?.OnUnloadUi -= OnUnloadUi;
        SlotMachine.instance?.OnLoadUi -= OnLoadUi;
        UiManager.instance?._onLobbyShow -= OnEnterLobby;
    }

    private void OnLoadUi(UiManagerSlotMachine controls)
    {
        _slots.AddRange(controls._uiSlots);
        foreach (var slot in Slots)
            slot._slotMachine = Link(slot, MACHINE);
    }

    // What lies in the controls' slots would be destroyed with them.
    private void OnUnloadUi(UiManagerSlotMachine controls)
    {
        _slots.RemoveAll(controls._uiSlots.Contains);
        OnEnterLobby();
    }

    private Node? Link(Slot slot, string screen)
    {
        var found = _slots.Find(place => place.Name == $"slot-{slot.Key}-{screen}");
        if (found != null)
            return found;
        Logger.LogError($"Bad slot:{screen}: {slot.Key}");
        slot.isValid = false;
        return null;
    }

    private void OnEnterLobby() => Arrange(inSlotMachine: false);

    private void OnEnterSlotMachine(SlotMachineThemeConfig themeConfig) => Arrange(inSlotMachine: true);

    private void Arrange(bool inSlotMachine)
    {
        var bar = LobbyTopBar.instance;
        bar._vipButton?.Active = !inSlotMachine;
        bar._creditBalance?.OnReParent();
        PlaceInSlot(_slotCreditBalance, bar._creditBalance?.Node, inSlotMachine, updateAnchors: true);
        PlaceInSlot(_slotExpManager, ExpManager.instance.OrNull()?.Node, inSlotMachine, updateAnchors: true);
        PlaceInSlot(_slotOptions, bar._optionsButton, inSlotMachine, updateAnchors: false);
        ExpManager.instance.OrNull()?.OnReParent();
        if (bar._optionsButton is { } options)
            StyleObject(options, inSlotMachine);
    }

    // With `updateAnchors` the part fills its slot, else it keeps its own size.
    private static void PlaceInSlot(Slot slot, Node? part, bool inSlotMachine, bool updateAnchors)
    {
        var target = inSlotMachine ? slot._slotMachine : slot._lobby;
        slot.isValid &= part.Exists() && target.Exists();
        if (!slot.isValid)
            return;
        part!.Active = true;
        part.SetParent(target, keepWorldPlace: false);
        part.SetLayerInTree(target!.Layer);
        var box = part.AddBox();
        if (updateAnchors)
        {
            box.AnchorMin = Vector2.Zero;
            box.AnchorMax = Vector2.One;
            box.SizeDelta = Vector2.Zero;
        }
        else
        {
            box.AnchorMin = box.Pivot;
            box.AnchorMax = box.Pivot;
        }
        box.AnchoredPosition = Vector2.Zero;
    }

    private static void StyleObject(Node styled, bool inSlotMachine)
    {
        foreach (var look in styled.Children)
            if (look.Name.EndsWith("-" + LOBBY, StringComparison.Ordinal))
                look.Active = !inSlotMachine;
            else if (look.Name.EndsWith("-" + MACHINE, StringComparison.Ordinal))
                look.Active = inSlotMachine;
    }
}
