/*
 * Runs the start screen on which the player picks an option, and keeps the wild's skin in step
 * with that pick. ShowPick spawns the screen and holds the routine until the choice is made. For
 * the Multiplier type the pick is first stored, then applied once the screen no longer counts as
 * shown, and the skin goes back to the default after the summary. For the Generic type the pick
 * only goes out through OnOptionSelect.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class CustomFreeSpinsStartScreen
{
    /// <summary>Has an <see cref="OptionPickScreen"/>.</summary>
    public Template? _pickScreenPrefab;

    /// <summary>The wild's skin after free spins with picked multipliers.</summary>
    public string _defaultSkinName = "";

    /// <summary>
    /// Stays null for types other than Multiplier, as OnCreated calls FindMultipliers for that type
    /// alone.
    /// </summary>
    private FreeSpinsWithMultipliers? _freeSpinsWithMultipliers;
    private string _selectedOption = "";
    private FreeSpinsWithMultipliers.Multipliers _selectedMultiplier;

    /// <summary>Raised for the pick on a generic screen.</summary>
    public event Action<CustomFreeSpinsStartScreen, OptionPickScreenButton>? OnOptionSelect;

    // Free spins that go on from an earlier visit keep the wild of their pick.
    protected override void OnStart()
    {
        var areFreeSpinsLeft = _slotMachine?._model?._numFreeSpins > 0;
        if (_freeSpinsWithMultipliers == null || !areFreeSpinsLeft)
            return;
        // Reads the options from the prefab's prototype, so the skin that belongs to the stored
        // multiplier is found without opening the screen.
        var options = _pickScreenPrefab?.Prototype.GetAllBelow<OptionPickScreenButton>(includeHidden: true);
        foreach (var option in options ?? [])
            if (option._multiplier == _freeSpinsWithMultipliers._startingOption)
                DressWild(option._pickOptionId);
    }

    private void FindMultipliers()
    {
        _slotMachine?.OnAfterFreeSpinsSummary += OnEndFreeSpinsMultiplier;
        _freeSpinsWithMultipliers = _slotMachine?._model?.GetCustomMechanics<FreeSpinsWithMultipliers>();
        if (_freeSpinsWithMultipliers == null)
            Logger.LogError("CustomFreeSpinsStartScreen: FreeSpinsWithMultipliers not set.");
    }

    private IEnumerator ShowPick()
    {
        if (_pickScreenPrefab == null)
        {
            Logger.LogError("Pick screen not set.");
            yield break;
        }
        _slotMachine!._uiManagerSlotMachine.OrNull()?.SetSpinButtonText(null);
        // With no spin result or no such paylines, the list is empty.
        var wins = _slotMachine._lastSpinResultSummary?._freeSpinsPaylines ?? [];
        PaylineController.instance.OrNull()?.ShowPaylineResults(wins,
            loop: false, showAllWins: false, playFirstSound: true);
        _screen = _pickScreenPrefab.Spawn();
        var pick = _screen.Get<OptionPickScreen>()!;
        // Listeners are added before Show, so they are in place before an option can be touched.
        if (_type == FreeSpinSelectionType.Generic)
            pick.OnOptionSelect += GenericOptionOnSelect;
        else
            pick.OnOptionSelect += OptionOnSelect;
        pick.Show();
        yield return HoldFor(pick, ApplyMultipliers);
    }

    private void GenericOptionOnSelect(OptionPickScreenButton button) => OnOptionSelect.Raise(this, button);

    /// <summary>
    /// Only remembers the pick, since the screen stays up for its pick time before HoldFor calls
    /// ApplyMultipliers.
    /// </summary>
    private void OptionOnSelect(OptionPickScreenButton button)
    {
        _selectedOption = button._pickOptionId;
        _selectedMultiplier = button._multiplier;
    }

    private void ApplyMultipliers()
    {
        // HoldFor calls this for generic picks too, which have no multiplier to store.
        if (_type != FreeSpinSelectionType.Multiplier)
            return;
        // The choice goes to the persisted data as well as to the mechanic, whose starting option
        // OnStart matches to dress the wild on a later visit.
        PersistedDataChangeInfoCustomFreeSpinsMultiplier.SetMultipliers(Brain.instance, _selectedMultiplier);
        _freeSpinsWithMultipliers?.SetStartingOption(_selectedMultiplier);
        DressWild(_selectedOption);
    }

    private void OnEndFreeSpinsMultiplier(double payout) => DressWild(_defaultSkinName);

    private static void DressWild(string skin) =>
        SymbolAnimationSkinOverrides.instance.OrNull()?.SetSkin(SymbolValue.Hi_Wild, skin);
}
