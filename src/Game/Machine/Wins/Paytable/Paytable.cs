using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The window that tells what the machine pays at the present bet, one page at a time.</summary>
public partial class Paytable : FullScreenWindow
{
    public static Paytable? instance;

    public Template? _pagePrefab;
    public Template? _symbolPrefab;
    public Template? _paylinePrefab;
    public Node? _backButton;
    public Node? _forwardButton;
    public Node? _rootPages;
    public TextBoxProxy? _caption;
    public TextBoxProxy? _captionDetails;
    public PageDots? _dots;

    /// <summary>Names the bet, under pages that have amounts.</summary>
    public Label? _betNote;
    public string _defaultCaptionText = "PAY TABLE";

    /// <summary>Opened by itself when the machine was entered.</summary>
    public bool _themeStart;

    /// <summary>The window stands.</summary>
    public bool _doneLoading;

    private int _startPage;
    private Action? _setStartPage;
    private bool _isSetup;
    private SlotMachine? _slotMachine;

    public List<PaytablePage> _pages { get; } = [];

    /// <summary>The page that is shown; -1 before the first.</summary>
    public int _currentPage { get; private set; } = -1;

    private SlotMachineModel Model => _slotMachine!._model!;

    private SlotMachineThemeConfig Theme => Model._themeConfig!;

    /// <summary>Turns to the first page of a layout after passing over some of them.</summary>
    public void SetPageToLayout(PaytablePage.Layout layout, int numPageSkips)
    {
        if (!_isSetup)
        {
            _setStartPage = () => SetPageToLayout(layout, numPageSkips);
            return;
        }
        var found = _pages.Where(page => page._currentLayout == layout).ElementAtOrDefault(numPageSkips);
        if (found == null)
        {
            // A tournament may end while the click that asks for its page waits for the reels.
            Logger.Log("Paytable.SetPageToLayout Error: page not found");
            return;
        }
        _startPage = _pages.IndexOf(found);
        SyncShowPage(_startPage);
    }

    /// <summary>Turns to the page before; from the first to the last.</summary>
    [Bindable]
    public void BackOnClick() => Turn(_currentPage > 0 ? _currentPage - 1 : _pages.Count - 1, direction: -1);

    /// <summary>Turns to the next page; from the last to the first.</summary>
    [Bindable]
    public void ForwardOnClick() => Turn(_currentPage < _pages.Count - 1 ? _currentPage + 1 : 0, direction: 1);

    /// <summary>For a look whose pages don't run in a ring: no arrow beyond the ends.</summary>
    [Bindable]
    public void SyncButtonsState()
    {
        _backButton?.Active = _currentPage > 0;
        _forwardButton?.Active = _currentPage < _pages.Count - 1;
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
        _slotMachine = SlotMachine.instance;
    }

    protected override void OnStart()
    {
        if (GameSettings.instance._isPellham)
        {
            _transitionIn = TransitionType.slide;
            _transitionOut = TransitionType.slide;
        }
        base.OnStart();
        DoneLoading();
    }

    protected override void BeforeShow()
    {
        if (_slotMachine.OrNull()?._model?._themeConfig == null)
        {
            Logger.LogError("SlotMachine is null.");
            return;
        }
        _doneLoading = false;
        BuildPages();
        _dots?.SetCount(_pages.Count);
        _betNote?.SetNumber(Model._currentBetAmount, "Coins won at your bet of ", ".");
        _isSetup = true;
        _setStartPage?.Invoke();
        SyncShowPage(_startPage);
        if (_themeStart)
        {
            _transitionIn = TransitionType.none;
            _playOpenCloseSounds = false;
        }
    }

    protected override void AfterShow()
    {
        base.AfterShow();
        _playOpenCloseSounds = true;
        // Whoever was told that the window stands may have closed it at once.
        ShowMachine(!_shown);
        _doneLoading = true;
    }

    protected override void BeforeClose()
    {
        ShowMachine(true);
        UiManager.instance.OrNull()?.PaytableClosed();
    }

    // Faded and not switched off: that would end the routines of cells whose wins are still pulsing.
    private void ShowMachine(bool shown)
    {
        _slotMachine.OrNull()?._reelsHolder?.Require<Group>().Alpha = shown ? 1 : 0;
        OffScreenCameras.instance.OrNull()?._animationsRoot?.Require<Group>().Alpha = shown ? 1 : 0;
    }

    private void Turn(int index, int direction)
    {
        if (_pages.Count < 2)
            return;
        SyncShowPage(index);
        _pages[index].SlideIn(direction);
    }

    private void SyncShowPage(int index)
    {
        if (index == _currentPage || _pages.Count == 0)
            return;
        _currentPage = Math.Clamp(index, 0, _pages.Count - 1);
        var shown = _pages[_currentPage];
        foreach (var page in _pages)
            page.Node.Active = page == shown;
        _caption?.text = shown._captionText.IsEmpty() ? _defaultCaptionText : shown._captionText;
        _captionDetails?.text = shown._detailsText;
        _captionDetails?.Node.Active = shown._detailsText.IsNotEmpty();
        _betNote?.Node.Active = shown.Node.GetBelow<PaytableRow>() != null;
        _dots?.Light(_currentPage);
    }
}
