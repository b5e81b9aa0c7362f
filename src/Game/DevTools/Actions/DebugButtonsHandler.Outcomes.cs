using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugButtonsHandler
{
    private static ReelSpinList? SpinList => ReelSpinManager.instance.OrNull()?._reelSpinList;

    /// <summary>The model of the machine on the screen, once that has loaded.</summary>
    private static SlotMachineModel? LoadedModel =>
        SlotMachine.instance?._themeLoaded == true ? SlotMachine.instance._model : null;

    /// <summary>Decides the next spin; a later wish replaces one that no spin has used.</summary>
    public void ForceWin(ForcedWinOverride win)
    {
        SlotMachine.instance.OrNull()?._model?._nextSpinForcedWinOverride = win;
        if (PredefinedReelIndexController.UseReelIndexes)
        {
            // The wish is kept, and works once the switch is off.
            Logger.Log("The server draws these stops. Switch \"Server Reel Indexes\" off before the spin.");
            return;
        }
        Logger.Log("The next spin: " + win);
        Hide();
    }

    [Bindable]
    public void BigWin() => ForceBanner(ForcedWinType.BigWin, list => (list._bigWinAmount, list._megaWinAmount));

    [Bindable]
    public void MegaWin() =>
        ForceBanner(ForcedWinType.BigWinOver10, list => (list._megaWinAmount, list._epicWinAmount));

    [Bindable]
    public void EpicWin() =>
        ForceBanner(ForcedWinType.BigWinOver25, list => (list._epicWinAmount, double.PositiveInfinity));

    [Bindable]
    public void WinOver50() =>
        ForceWin(new() { _toWin = ForcedWinType.BigWinOver50, _winRatios = (50, double.PositiveInfinity) });

    /// <summary>The next spin wins at least that many bets, and fewer than ten.</summary>
    public void WinOverX(int winWager) => ForceWin(new() { _toWin = ForcedWinType.WinOverX, _argInt = winWager });

    [Bindable]
    public void WinOver2() => WinOverX(2);

    [Bindable]
    public void WinWithScatter2X()
    {
        if (LoadedModel is { } model
            && model._symbolCollectionManagerModel.GetSymbolForSymbolId(SymbolValue.Hi_Scatter) == null)
            LogImpossible(ForcedWinType.ScattersCount);
        else
            ForceWin(new() { _toWin = ForcedWinType.ScattersCount, _argInt = 2 });
    }

    [Bindable]
    public void ForceScatters() => ForceFeature(ForcedWinType.Scatter);

    [Bindable]
    public void ForceBonusGame() => ForceFeature(ForcedWinType.Bonus);

    /// <summary>A bonus game in which no pick ends the game early.</summary>
    [Bindable]
    public void ForceBonusGameFullPath() => ForceFeature(ForcedWinType.Bonus, fullPath: true);

    /// <summary>Has the server name the player the jackpot's winner; the next spin collects it.</summary>
    [Bindable]
    public void ForceJackpot()
    {
        if (TournamentDataManager.instance.OrNull() is not { } tournaments
            || !tournaments.ProgressiveTournamentActive())
        {
            Logger.Log("There is no jackpot here: enter a machine that has one, and spin once.");
            return;
        }
        Brain.instance.StartRoutine(Administration.Ask("forceJackpot", Record.guid, () =>
        {
            // The reply to a score names the winner.
            if (tournaments.ProgressiveTournamentActive())
                tournaments.PostTournamentScore(postFinalScore: false, forceSendSameScore: true);
        }));
        Hide();
    }

    // Each machine says for itself where its banners begin.
    private void ForceBanner(ForcedWinType type, Func<ReelSpinList, (double, double)> ratios) =>
        ForceWin(new() { _toWin = type, _winRatios = SpinList is { } list ? ratios(list) : null });

    private void ForceFeature(ForcedWinType type, bool fullPath = false)
    {
        DisableReelEditDev();
        var isImpossible = LoadedModel?.GetForcedWinForTheme(new(type))._toWin == ForcedWinType.None;
        if (isImpossible)
            LogImpossible(type);
        else
            ForceWin(new(type) { _argInt = fullPath ? 1 : 0 });
    }

    private static void LogImpossible(ForcedWinType type) =>
        Logger.Log($"No stop of this machine's reels brings that ({type}).");
}
