using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>Shows a new player the symbols of a machine, unless the theme has a tutorial of its own.</summary>
    public MachineSymbolTutorial? _machineSymbolTutorial;

    public event Action? _onPaytableClosed;

    /// <summary>Opens the paytable, in an edition that has one.</summary>
    /// <param name="startLayout">The kind of page to open it at; none for the first page.</param>
    /// <param name="numPageSkips">How many pages of that kind to pass over.</param>
    /// <param name="themeStart">It opens by itself on entering the machine.</param>
    public void ShowPaytable(PaytablePage.Layout startLayout, int numPageSkips, bool themeStart)
    {
        if (Paytable.instance.Exists() || _footprint.paytable.IsEmpty())
            return;
        var isBusy = CacheSlotMachineButtonClick(() => ShowPaytable(startLayout, numPageSkips, themeStart));
        if (isBusy)
            return;
        _onMakeAction.Raise();
        if (!TryShowingFullscreenWindow())
            return;
        Open(_footprint.paytable, node =>
        {
            if (node.Get<Paytable>() is not { } paytable)
                return;
            paytable._themeStart = themeStart;
            if (startLayout != PaytablePage.Layout.None)
                paytable.SetPageToLayout(startLayout, numPageSkips);
        });
    }

    /// <summary>Tells that the paytable has gone.</summary>
    public void PaytableClosed() => _onPaytableClosed.Raise();

    /// <summary>On entering a machine, shows what its theme wants to be known first.</summary>
    public void TryShowEnteringHelp()
    {
        var isBusy = CacheSlotMachineButtonClick(TryShowEnteringHelp);
        if (isBusy || _themeConfig == null)
            return;
        // In a tournament the choice of bets greets the player instead.
        var isGreeted = TournamentDataManager.instance.OrNull()?.TournamentActive(includeProgressive: false) == true;
        var machine = _slotMachine.OrNull();
        var hasSpun = machine != null && (machine.IsFreeSpinning || machine._isHandlingEndOfSpin || machine._didSpin);
        var tutorial = _themeConfig._customTutorial ?? _machineSymbolTutorial;
        var isHelpWanted = !isGreeted && !hasSpun && _themeConfig._helpScreenSymbols.Length > 0;
        // The copy is the window. The paytable finds the screen locked, and keeps itself for later.
        if (isHelpWanted && tutorial != null && TryShowingFullscreenWindow())
            tutorial.Clone();
        if (_themeConfig._showPaytableOnStart)
            ShowPaytable(TournamentPage(checkBetAmount: true), numPageSkips: 0, themeStart: true);
    }

    /// <summary>The page that explains the tournament on this machine, if one can be played.</summary>
    public static PaytablePage.Layout TournamentPage(bool checkBetAmount)
    {
        if (GameSettings.instance._isPellham || TournamentDataManager.instance is not { } tournaments
            || !tournaments.CanPlayInTournament(checkBetAmount))
            return PaytablePage.Layout.None;
        return tournaments.ProgressiveTournamentActive()
            ? PaytablePage.Layout.ProgressiveTournament
            : PaytablePage.Layout.Tournament;
    }
}
