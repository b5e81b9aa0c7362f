using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Holds the machine behind the theme's start screen when free spins are won, and hands on what was chosen there.
/// </summary>
public sealed partial class CustomFreeSpinsStartScreen : Component
{
    public FreeSpinSelectionType _type = FreeSpinSelectionType.StaticScreen;
    public Template? _staticScreenPrefab;

    /// <summary>Seconds from closing a pick or a wheel to the first free spin: the time of its way out.</summary>
    public float _startShowDelay = 2;

    private SlotMachine? _slotMachine;
    private Node? _screen;
    private iWindow? _registered;

    protected override void OnCreated()
    {
        if (_type == FreeSpinSelectionType.None)
        {
            Logger.LogError("CustomFreeSpinsStartScreen: NO FreeSpinSelectionType SET! ABORT!");
            Node.Destroy();
            return;
        }
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnStartFreeSpinsBlocking += ShowScreen;
        if (_type == FreeSpinSelectionType.StaticScreen)
            _slotMachine?.OnEndFreeSpins += OnEndFreeSpinsStatic;
        else if (_type == FreeSpinSelectionType.Multiplier)
            FindMultipliers();
        else if (_type == FreeSpinSelectionType.BonusPrize)
            FindReward();
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnStartFreeSpinsBlocking -= ShowScreen;
        _slotMachine?.OnEndFreeSpins -= OnEndFreeSpinsStatic;
        _slotMachine?.OnAfterFreeSpinsSummary -= OnEndFreeSpinsMultiplier;
        _screen.OrNull()?.Get<StaticFreeSpinStartScreen>()?.HideImmediately();
        RemoveScreen();
    }

    private IEnumerator ShowScreen(int freeSpins) => _type switch
    {
        FreeSpinSelectionType.StaticScreen => ShowStatic(),
        FreeSpinSelectionType.BonusPrize => ShowWheel(),
        _ => ShowPick(),
    };

    // This screen registers itself as a window, since bonus games open with it too.
    private IEnumerator ShowStatic()
    {
        if (_staticScreenPrefab == null)
        {
            Logger.LogError("StaticFreeSpinStartScreen not set.");
            yield break;
        }
        yield return Announce();
        _screen = _staticScreenPrefab.Spawn();
        _screen.Get<StaticFreeSpinStartScreen>()!.Show(autoDestroy: true);
        while (_screen.Exists())
            yield return null;
    }

    private IEnumerator Announce(Action<AudioSource>? onSound = null)
    {
        var player = AudioPlayer.instance.OrNull();
        var fanfare = player?._globalAudio?._bonusEntranceBgm;
        if (player != null && fanfare?._audioClip != null)
            player.PlaySoundEffect(fanfare, sourceCb: onSound);
        CheerScatters();
        yield return Wait.Seconds(1);
    }

    private IEnumerator HoldFor(iWindow window, Action apply)
    {
        _registered = window;
        FullScreenWindow.WindowIsShowing(window, setBlack: true);
        // It counts as shown until the player has chosen, and then still has to leave.
        while (window.Shown() && _screen.Exists())
            yield return null;
        if (!_screen.Exists())
            yield break;
        apply();
        window.Hide();
        FullScreenWindow.WindowIsHiding(window);
        yield return Wait.Seconds(_startShowDelay);
        RemoveScreen();
    }

    private void RemoveScreen()
    {
        if (_registered is { } window)
        {
            _registered = null;
            var isStillOpen = FullScreenWindow._windowsForHiding.Contains(window);
            if (isStillOpen)
                FullScreenWindow.WindowIsHiding(window);
            FullScreenWindow.WindowIsHidden(window);
        }
        _screen.OrNull()?.Destroy();
        _screen = null;
    }

    private void OnEndFreeSpinsStatic(double payout)
    {
        if (_slotMachine!._themeConfig?._music != null)
            MusicController.instance.OrNull()?.PlayMusic(delay: 0, forcePlay: false);
    }

    // Wins are shown only behind the screen, and the player should see first what has opened it.
    private void CheerScatters()
    {
        foreach (var win in _slotMachine!._lastSpinResultSummary?._freeSpinsPaylines ?? [])
        {
            var cells = new PaylineSymbolPositions(win);
            for (var i = 0; i < cells._symbols.Length; i++)
                cells.GetSymbolForIdx(i)?.PlaySymbolAnim(symbolHighlight: null, state: null);
        }
    }
}
