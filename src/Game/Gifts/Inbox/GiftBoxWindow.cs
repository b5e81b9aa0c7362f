using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// The inbox: a row for each gift that waits, also for those that come while it is open.
/// It is as high as its rows, and closes behind the last one.
/// </summary>
public sealed class GiftBoxWindow : FullScreenWindow
{
    public static GiftBoxWindow? instance;

    public Node _viewContent = null!;
    public Template _rowPrefab = null!;

    /// <summary>Shown while several gifts can be taken.</summary>
    public Node? _takeAllButton;

    /// <summary>Shown when no gift can be taken.</summary>
    public Node? _doneButton;

    /// <summary>Away while the window would not close.</summary>
    public Node? _closeButton;

    /// <summary>Shows to whoever opens an empty inbox.</summary>
    public Node? _emptyNote;

    /// <summary>How much higher the window is than its rows.</summary>
    public float _heightWithoutRows;

    /// <summary>The window grows until it shows so many rows.</summary>
    public int _mostRows = 4;

    private readonly Dictionary<string, (FreeGifts Gift, GiftBoxRow Row)> _gifts = [];
    private GiftBoxModel _model = null!;

    private static FreeGiftManager Manager => FreeGiftManager.instance!;

    private static int Takeable => Manager._freeGifts.Values.Count(GiftBoxModel.CanPay);

    private static bool MustStay => GameSettings.instance._isPellham && Takeable > 0;

    // A row that fades is on its way out.
    private bool HasRows
    {
        get
        {
            foreach (var row in _viewContent.Children)
            {
                var isFading = row.Get<Group>()?.Alpha < 1;
                if (!isFading)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Takes all that can be paid.</summary>
    [Bindable]
    public void CollectAll()
    {
        foreach (var (gift, row) in _gifts.Values.ToArray())
            if (GiftBoxModel.CanPay(gift))
                row.CollectOnClick();
    }

    /// <summary>True refuses to close: in the Pellham look the window stays until all is taken.</summary>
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
        _emptyNote?.Active = _gifts.Count == 0;
        DoneLoading();
    }

    protected override void OnUpdate()
    {
        if (HasRows)
            _emptyNote?.Active = false;
        var isEmpty = _emptyNote?.Active == true;
        if (!HasRows && !isEmpty && CanHide(overrideAdvance: false))
            Hide();
        // Folding rows draw the window's edge after them.
        var rowHeight = _rowPrefab.Prototype.Box!.Height;
        var greatestHeight = _mostRows * rowHeight;
        var height = isEmpty ? greatestHeight : Math.Clamp(_viewContent.Box!.Height, rowHeight, greatestHeight);
        Node.Box!.Size = Node.Box.Size with { Y = _heightWithoutRows + height };
    }

    protected override void OnDestroyed()
    {
        FreeGiftManager.instance?._onFreeGiftsListUpdated -= OnGiftListUpdated;
        FreeGiftManager.instance?._onFreeGiftRemoved -= OnFreeGiftRemoved;
        base.OnDestroyed();
    }

    private void OnGiftListUpdated()
    {
        var isClosing = _ready && !_shown;
        if (isClosing)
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
        _takeAllButton?.Active = Takeable > 1;
        var lastRowFolds = _gifts.Count == 0 && _viewContent.ChildCount > 0;
        _doneButton?.Active = Takeable == 0 && !lastRowFolds;
        _closeButton?.Active = !MustStay;
    }
}
