/*
 * Builds the pages of the developer panel and turns them. BuildPages makes the buttons with
 * AddButton, which routes their clicks through Run, and passes them in groups to AddPage, which
 * spawns a page under _sheet, has DebugPage spread the buttons over two columns and appends it to
 * _pages. ChangePage and ShowPage work from an index kept in PersistedDataLog, not in this
 * component. A missing template yields null buttons or no page, which the code here tolerates.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class OptionsScreenDebugButtons
{
    public Template? _buttonPrefab;
    public Template? _pagePrefab;
    public Label _pageText = null!;

    /// <summary>
    /// The position in this list is the page's number, so the order of the AddPage calls decides
    /// which page a stored index opens.
    /// </summary>
    private readonly List<DebugPage> _pages = [];

    // Buttons whose actions may write on them how things stand.
    public DebugButton? _remoteConsole { get; private set; }
    public DebugButton? _reelEdit { get; private set; }
    public DebugButton? _reelIndexes { get; private set; }
    public DebugButton? _toggleDynTuning { get; private set; }

    /// <summary>
    /// Without a log this reads 0 and a write is lost, so the panel then stays on its first page.
    /// </summary>
    private static int _pageIndex
    {
        get => PersistedDataLog.GetLog()?.debugPageIndex ?? 0;
        set => PersistedDataLog.GetLog()?.debugPageIndex = value;
    }

    /// <summary>Makes a button that no page holds yet.</summary>
    public DebugButton? AddButton(string text, Action onClick)
    {
        // Spawned without a parent; DebugPage.Setup hangs it into a column later. The result is
        // null when the template is missing, and AddPage accepts that.
        var button = _buttonPrefab?.Spawn().Get<DebugButton>();
        button?.Setup(text, () => Run(onClick));
        return button;
    }

    /// <summary>Appends a page with these buttons.</summary>
    public void AddPage(params DebugButton?[] buttons)
    {
        // Returning before the Add keeps null out of _pages, so ShowPage can use its entries
        // unchecked.
        if (_pagePrefab?.Spawn(_sheet).Get<DebugPage>() is not { } page)
            return;
        page.Setup(buttons);
        _pages.Add(page);
    }

    /// <summary>Turns the pages, round and round.</summary>
    [Bindable]
    public void ChangePage(int addIndex)
    {
        // With six pages, 5 + 1 gives 6 and wraps to 0, and 0 - 1 gives -1 and wraps to 5. Larger
        // steps are not carried over: 4 + 3 gives 7 and lands on 0, not on 1. A stored index
        // beyond the last page comes back to 0 the same way.
        var wanted = _pageIndex + addIndex;
        if (wanted < 0)
            wanted = _pages.Count - 1;
        else if (wanted >= _pages.Count)
            wanted = 0;
        _pageIndex = wanted;
        ShowPage();
    }

    private void ShowPage()
    {
        for (var i = 0; i < _pages.Count; i++)
            _pages[i].Node.Active = i == _pageIndex;
        // The index counts from zero and the text from one: index 2 of six pages reads "3 / 6".
        _pageText.Text = $"{_pageIndex + 1} / {_pages.Count}";
    }

    private void BuildPages()
    {
        // The handler has to sit on the same node as this panel; without it the first button's
        // action already fails.
        var actions = Get<DebugButtonsHandler>()!;
        // These four are made ahead and kept in properties so that actions can find them again, as
        // SetRemoteConsoleText does to write the address on the first. Where they appear depends
        // on their place in the AddPage calls, not on this order.
        _remoteConsole = AddButton(RemoteConsole.NAME, actions.SetupRemoteConsole);
        _reelIndexes = AddButton("Server Reel Indexes", actions.TogglePredefinedReelIndexes);
        _reelEdit = AddButton("Reel Edit", actions.ReelEditDev);
        _toggleDynTuning = AddButton("Dynamic Tuning\nTurn Msg ON", actions.ToggleDynamicTuningMsg);
        // The order here is the layout: DebugPage fills the left column first. Of these twelve,
        // indexes 0 to 5 go left, down to "Level: next spin", and "VIP++" heads the right column.
        AddPage(
            _remoteConsole,
            AddButton("Server LOCAL", actions.SetServerLocal),
            AddButton("Server PROD", actions.SetServerProd),
            AddButton("Server DEV", actions.SetServerDev),
            AddButton("Level: +1", actions.IncreaseLevel),
            AddButton("Level: next spin", actions.LevelUpNextSpin),
            AddButton("VIP++", actions.IncreaseVipLevel),
            AddButton("Keys: +5", actions.AddKeys),
            AddButton("Keys: reset", actions.ResetKeys),
            AddButton("Server Reel Indexes Debug Text", actions.ShowReelIndexesDebugText),
            _reelIndexes,
            _reelEdit);
        AddPage(
            AddButton("Win: >50", actions.WinOver50),
            AddButton("Win: epic", actions.EpicWin),
            AddButton("Win: mega", actions.MegaWin),
            AddButton("Win: big", actions.BigWin),
            AddButton("Win: small", actions.WinOver2),
            AddButton("Scatter: 2x", actions.WinWithScatter2X),
            AddButton("Scatter: 3+", actions.ForceScatters),
            AddButton("Bonus: 3+", actions.ForceBonusGame),
            AddButton("Bonus: full", actions.ForceBonusGameFullPath),
            AddButton("Replay", actions.ReplayLatestBoard),
            AddButton("Free Spins: no auto spin", actions.StickFreeSpins),
            AddButton("Free Spins: reset", actions.ResetFreeSpins));
        // Ten buttons split five and five, so "Add 1M to Piggy" heads the right column. "Force
        // OOS" merely logs a warning, while "Force Crash" really throws.
        AddPage(
            AddButton("Force OOS", actions.OnPDCVButtonPressed),
            AddButton("Force Crash", actions.ForceCrash),
            AddButton("Review: Pop up", actions.ForcePopUpReview),
            AddButton("Review: Reset", actions.ResetReview),
            AddButton("Add 100k to Piggy", actions.Add100KToPiggyBank),
            AddButton("Add 1M to Piggy", actions.Add1MToPiggyBank),
            AddButton("Winner Bonus: Level up", actions.WinnerBonusLevelUp),
            AddButton("Winner Bonus: Reduce Spins to 1", actions.WinnerBonusOneSpinLeft),
            AddButton("Try out sequences", actions.TryOutSequences),
            AddButton("Toggle Daily Wheel Jackpot", actions.ToggleDailyBonusJackpot));
        // Eleven buttons put six on the left, down to "Debug Final Board". That one and the save
        // game manager call methods of this panel and not of the handler, so the console's "press"
        // does not reach them through these names.
        AddPage(
            AddButton("Allow Daily Bonus", actions.AllowDailyBonus),
            AddButton("Allow Hourly Bonus", actions.AllowHourlyBonus),
            AddButton("Give Return Bonus", actions.GiveReturnBonus),
            AddButton("Save Game\nManager", OpenSaveGameWindow),
            AddButton("Test local notifs", actions.TestLocalNotifs),
            AddButton("Debug\nFinal Board", FinalBoardDebug),
            AddButton("Unconsumed Coin Purchase", actions.BuyCoinPack),
            AddButton("Unconsumed Piggy Bank", actions.BuyPiggyBankUnconsumed),
            AddButton("Unconsumed Key Unlock", actions.BuyKeyUnlockUnconsumed),
            AddButton("Unconsumed Promo", actions.BuyPromoUnconsumed),
            AddButton("Show Debug UI", actions.ShowDebugUI));
        // "De-admin" switches off the node that handler and panel share, so the panel goes with
        // it. The triggers are lambdas because AddButton takes an action without arguments and
        // TriggerPromo needs its number.
        AddPage(
            AddButton("De-admin", actions.DisableAdmin),
            _toggleDynTuning,
            AddButton("reset promo\n display times", actions.ResetPromoViewTimes),
            AddButton("Set Promo\n Test Mode", actions.SetPromoTestMode),
            AddButton("Force Show\n Next Promo", actions.ForceShowNextPromo),
            // The numbers are those of PromoInfo.TriggerType; OOC is out of coins.
            AddButton("Trigger\n Welcome", () => TriggerPromo(1)),
            AddButton("Trigger\n OOC", () => TriggerPromo(3)),
            AddButton("Trigger\n OOC Tourney", () => TriggerPromo(4)),
            AddButton("Trigger\n Big Win", () => TriggerPromo(5)),
            AddButton("Consec Days ++", actions.ConsecDaysPromoDebug));
        // Six demos fill the left column and five boards the right. A seventh demo would make
        // twelve buttons, still six to a column, and so would slip over to the right.
        AddPage(
            AddButton("Demo: Peg Parlour", actions.EnterPegParlour),
            AddButton("Demo: Duckboards", actions.EnterDuckboards),
            AddButton("Demo: Curio Barge", actions.EnterCurioBarge),
            AddButton("Demo: Ducks' Ferry", actions.EnterDucksFerry),
            AddButton("Demo: Slow Train", actions.EnterSlowTrain),
            AddButton("Demo: Night Bakery", actions.EnterNightBakery),
            AddButton("Board: chests", actions.DezezUzuChests),
            AddButton("Board: extra move", actions.DezezUzuExtraMove),
            AddButton("Board: wheel", actions.DezezUzuWheel),
            AddButton("Board: pachinko", actions.DezezUzuPachinko),
            AddButton("Board: crown", actions.DezezUzuPickX));
    }
}
