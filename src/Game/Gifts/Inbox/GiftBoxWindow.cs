using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The inbox: a row for each gift that waits, also for those that come while it is open.</summary>
public sealed class GiftBoxWindow : FullScreenWindow
{
    public static GiftBoxWindow? instance;

    public Node _viewContent = null!;
    public Template _rowPrefab = null!;

    /// <summary>The one shows while something can be taken, the other when not.</summary>
    public Node? _takeAllButton;
    public Node? _doneButton;

    /// <summary>Away while the window would not close.</summary>
    public Node? _closeButton;

    /// <summary>Shows when the last row has gone.</summary>
    public Group? _emptyNote;

    private readonly Dictionary<string, (FreeGifts Gift, GiftBoxRow Row)> _gifts = [];
    private GiftBoxModel _model = null!;

    private static FreeGiftManager Manager => FreeGiftManager.instance!;

    private static bool CanTakeAny => Manager._freeGifts.Values.Any(GiftBoxModel.CanPay);

    private static bool MustStay => GameSettings.instance._isPellham && CanTakeAny;

    /// <summary>Takes all that can be paid.</summary>
    [Bindable]
    public void CollectAll()
    {
        foreach (var (gift, row) in _gifts.Values.ToArray())
            if (GiftBoxModel.CanPay(gift))
                row.CollectOnClick();
    }

    /// <summary>In the Pellham look it stays until all is taken.</summary>
    public override bool Advance() => MustStay || base.Advance();

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
        _model = new GiftBoxModel(Brain.instance, Manager);
    }

    protected override void OnStart()
    {
        base.OnStart();
        Manager._onFreeGiftsListUpdated += OnGiftListUpdated;
        Manager._onFreeGiftRemoved += OnFreeGiftRemoved;
        OnGiftListUpdated();
        _emptyNote?.Alpha = _gifts.Count == 0 ? 1 : 0;
        DoneLoading();
    }

    protected override void OnUpdate() => _emptyNote?.Alpha = _viewContent.ChildCount == 0 ? Math.Min(1, _emptyNote.Alpha + 4 * Time.Delta) : 0;

    protected override void OnDestroyed()
    {
        FreeGiftManager.instance?._onFreeGiftsListUpdated -= OnGiftListUpdated;
        FreeGiftManager.instance?._onFreeGiftRemoved -= OnFreeGiftRemoved;
        base.OnDestroyed();
    }

    private void OnGiftListUpdated()
    {
        if (_ready && !_shown)
            return;
        foreach (var (id, gift) in Manager._freeGifts)
            if (!gift.claimed && !_gifts.ContainsKey(id))
                AddGift(id, gift);
        Manager.MarkOffered();
        ChooseButton();
    }

    private void AddGift(string id, FreeGifts gift)
    {
        var row = _rowPrefab.Spawn(_viewContent).Get<GiftBoxRow>()!;
        row.Node.SetLayerInTree(_viewContent.Layer);
        row.SetGift(gift, _model);
        _gifts[id] = (gift, row);
    }

    private void OnFreeGiftRemoved(string id)
    {
        _gifts.Remove(id);
        ChooseButton();
    }

    private void ChooseButton()
    {
        _takeAllButton?.Active = CanTakeAny;
        _doneButton?.Active = !CanTakeAny;
        _closeButton?.Active = !MustStay;
    }
}
