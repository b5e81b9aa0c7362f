using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The list of the machine's bets, the highest on top.</summary>
public sealed class BetDropdownControl : BetPanel
{
    private static readonly Vector3 FLAT = new(1, 0.01f, 1);

    public ScrollView _scrollRect = null!;
    public Node _contentPanel = null!;
    public Template _entryPrefab = null!;

    /// <summary>The control that opens the list; a press there is no press outside.</summary>
    public Node? _opener;

    /// <summary>How many bets are in sight at once; a longer list scrolls.</summary>
    public int _mostEntriesInSight = 6;

    private readonly List<BetDropdownEntry> _entries = [];
    private SlotMachine _slotMachine = null!;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _slotMachine.OnSpinStart += Hide;
        _slotMachine.OnBeforeDisable += Hide;
        _slotMachine.OnBetChange += Tick;
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnSpinStart -= Hide;
        _slotMachine.OnBeforeDisable -= Hide;
        _slotMachine.OnBetChange -= Tick;
    }

    protected override void OnUpdate()
    {
        if (!_shown)
            return;
        var isPressedOutside = Input.PointerDown && !_scrollRect.IsDragged
            && !IsUnderPointer(_mainPanel) && !IsUnderPointer(_opener);
        if (isPressedOutside || UiManager.instance._currentFullScreenWindow != null)
            Hide();
    }

    protected override void Open()
    {
        _mainPanel.Active = true;
        Fill(_slotMachine._model!._betAmounts);
        // The list finds the present bet only when all of it has its full size and place.
        _mainPanel.LocalScale = Vector3.One;
        Box.PlaceAll();
        if (_entries.ElementAtOrDefault(_slotMachine._model._currentBetAmountIndex) is { } selected)
            _scrollRect.ScrollTo(selected.Node, 0);
        _mainPanel.LocalScale = FLAT;
        _mainPanel.ScaleTo(1, MOVE_TIME).Ease(Ease.OutBack).Id(this);
    }

    // The list stays for a moment, so that the player sees the new tick.
    protected override void Close() =>
        _mainPanel.ScaleTo(FLAT, MOVE_TIME).Delay(MOVE_TIME).Ease(Ease.InBack).Id(this)
            .OnDone(() => _mainPanel.Active = false);

    private static bool IsUnderPointer(Node? node)
    {
        if (node?.Box == null)
            return false;
        var pointer = node.ToLocal(Picking.WorldAt(node, Input.Pointer));
        return node.Box.Rect.Contains(pointer.AsVector2());
    }

    private void Fill(double[] amounts)
    {
        _entries.ForEach(entry => entry.Node.DestroyNow());
        _entries.Clear();
        foreach (var amount in amounts)
        {
            var entry = _entryPrefab.Spawn(_contentPanel).Get<BetDropdownEntry>()!;
            entry.Node.SiblingIndex = 0;
            entry._index = _entries.Count;
            entry._text.SetNumber(amount);
            entry.OnClick += OnValueChange;
            _entries.Add(entry);
        }
        if (_entries.Count > 0 && _mainPanel.Box is { } panel)
        {
            var height = Math.Min(_entries.Count, _mostEntriesInSight) * _entries[0].Node.Box!.Height;
            panel.Size += new Vector2(0, height - _scrollRect.Node.Box!.Height);
        }
        Tick();
    }

    // The machine has the last word: in free spins it keeps its bet.
    private void Tick()
    {
        foreach (var entry in _entries)
            entry.Tick(entry._index == _slotMachine._model!._currentBetAmountIndex);
    }

    private void OnValueChange(BetDropdownEntry entry)
    {
        var step = entry._index - _slotMachine._model!._currentBetAmountIndex;
        if (step == 0 || !_shown)
            return;
        _slotMachine.ChangeBetIndex(step, dropToLowestIfOutOfRange: false);
        Hide();
    }
}
