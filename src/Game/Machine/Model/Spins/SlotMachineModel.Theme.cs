/*
 * Switches the model to a theme and brackets the machine's stay on screen. SetupForTheme fills the
 * model's fields, then the resolver, then one strip per reel. LoadSlotMachine and
 * UnloadSlotMachine each run the custom mechanics' step before raising their event, so listeners
 * hear of it afterwards.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    /// <summary>Takes over a theme: its layout, its text and its strips.</summary>
    public void SetupForTheme(SlotMachineThemeConfig themeConfig)
    {
        _themeConfig = themeConfig;
        _currentSpinResultSummary = null;
        _freeSpinsKey = NumFreeSpinsKey(themeConfig._id);
        _seriesKey = SERIES_KEY_PREFIX + themeConfig._id;
        // The getter logs a missing layout itself. Setup then ends with the theme and its keys
        // already set.
        if (themeConfig._reelsConfig is not { } layout)
            return;
        _reelsConfig = layout;
        _numSpecialSpins = 0;
        // Comes before the loop, which hands this resolver to the loading of each reel.
        _spinResolver.LoadDataNew(themeConfig);
        _symbolCollectionManagerModel.ResetForTheme();
        for (int reel = 0; reel < layout._NumReels; reel++)
            _symbolCollectionManagerModel.LoadSymbolCollectionFromSlotDesignerReelData(GeneralRnd, _spinResolver, reel,
                themeConfig._tallSymbolHeight, symbolOnStart: SymbolValue.None, symbolOnStartPosition: -1,
                themeConfig._ignoredTallSymbols);
    }

    /// <summary>The last step of entering: mechanics, then the machine on screen.</summary>
    public void LoadSlotMachine()
    {
        CustomMechanicsLoad();
        OnThemeLoaded.Raise();
    }

    public void UnloadSlotMachine()
    {
        CustomMechanicsUnload();
        PredefinedReelIndexController.OnSlotMachineUnload();
        OnThemeUnloaded.Raise();
    }
}
