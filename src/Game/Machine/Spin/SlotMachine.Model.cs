/*
 * Ties the model's events to the machine's own methods and fields, and to other parts of the game.
 * Follow adds handlers without removing earlier ones, so it must run once for a model: a second
 * call would give the piggy bank its coins twice.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The model knows nothing of the screen, so the machine carries its news there.
public sealed partial class SlotMachine
{
    private void Follow(SlotMachineModel model)
    {
        model._mechanicsParent = Node;
        model.OnThemeLoaded += LoadSlotMachine;
        model.OnThemeUnloaded += UnloadSlotMachine;
        model.OnBetUsed += SaveData;
        // Kept from before the payout, so that ShowAmount can tell by a 0 that a win starts a
        // series.
        model.OnBeforePaying += left => _prevNumFreeSpins = left;
        model.OnFreeSpinWin += total => _lastFreeSpinPayout = total;
        model.OnBetExperience += static xp => ExpManager.instance.OrNull()?.AddExperienceToView(xp);
        model.OnPaidSpin += static bet => Brain.instance._piggyBankModel?.GivePiggyBankCoinsForBet((float)bet);
        model.OnPaidSpin += static _ => WinnerBonusModel.IncreaseWinnerBonusSpins();
        model.OnFullBonusGameForced += static () => ProgressivePickGameModel._fullGameTrigger = true;
        OnLoad += PredefinedReelIndexController.OnSlotMachineLoad;
        OnReelStop += reel => model._symbolCollectionManagerModel.OnSlotMachineReelStop(reel, ReelSpinManager.instance.OrNull()?._currentReelSpinStatsName);
    }
}
