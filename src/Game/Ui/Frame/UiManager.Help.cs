using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>Shows a new player the symbols of a machine, unless the theme has a tutorial of its own.</summary>
    public MachineSymbolTutorial? _machineSymbolTutorial;

    public event Action? _onPaytableClosed;

    /// <summary>Opens the paytable at a kind of page, in an edition that has one.</summary>
    public void ShowPaytable(PaytablePage.Layout startLayout, int numPageSkips, bool themeStart)
    {
        if (Paytable.instance.Exists() || _footprint.paytable.IsEmpty()
            || CacheSlotMachineButtonClick(() => ShowPaytable(startLayout, numPageSkips, themeStart)))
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

    /// <summary>The paytable calls this when it goes.</summary>
    public void PaytableClosed() => _onPaytableClosed.Raise();

    /// <summary>A machine has been entered: shows what its theme wants to be known first. In a tournament the choice of bets greets the player instead.</summary>
    public void TryShowEnteringHelp()
    {
        if (CacheSlotMachineButtonClick(TryShowEnteringHelp) || _themeConfig == null)
            return;
        var isGreeted = TournamentDataManager.instance.OrNull()?.TournamentActive(false) == true;
        if (!isGreeted && (_themeConfig._customTutorial ?? _machineSymbolTutorial) is { } tutorial
            && _themeConfig._helpScreenSymbols.Length > 0
            && _slotMachine.OrNull() is not ({ IsFreeSpinning: true } or { _isHandlingEndOfSpin: true } or { _didSpin: true }) && TryShowingFullscreenWindow())
            tutorial.Clone();
        if (_themeConfig._showPaytableOnStart)
            ShowPaytable(TournamentPage(true), 0, true);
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
