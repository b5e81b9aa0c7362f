/*
 * Developer buttons that push the player's progress forward: experience, VIP points, keys, the
 * piggy bank and the winner bonus. Each hands its change to the manager or model concerned, except
 * the piggy bank, whose total is raised directly in Record. The level buttons need the experience
 * objects to exist, while the VIP and key buttons check for theirs and otherwise change nothing.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugButtonsHandler
{
    [Bindable]
    public void IncreaseLevel()
    {
        Brain.instance._xp!.IncrementLevel();
        // Comes after the increment, so that the bar is reset with the new level already counted.
        ExpManager.instance!.ResetBar(immediately: true);
        Logger.Log($"Level {Record.xpLevel}");
    }

    /// <summary>Gives a whole level's experience; the machine celebrates it.</summary>
    [Bindable]
    public void LevelUpNextSpin() =>
        Brain.instance._xp!.AddExperienceRaw(ExpManager.instance!._nextExpAmountView, addToView: true);

    /// <summary>Gives the points that are missing to the next VIP level.</summary>
    [Bindable]
    public void IncreaseVipLevel()
    {
        if (!VipManagerView.instance.Exists() || Brain.instance._vipManagerModel is not { } vip)
        {
            Logger.LogWarning("VipManagerView is null. Most probably that user is on no-vip experiment. "
                + "So nothing will happen.");
            return;
        }
        // Only the gap is added: with 500 points needed and 320 held, 180 are given.
        var missing = vip.GetPointsForNextLevel() - vip.GetCurrentPointsForLevel();
        vip.AddPointsNoMult(missing, source: default,
            ServerTimeManager.GetServerTimeUtcNow(safe: true), setPurchaseDate: false);
        Logger.Log($"VIP level {vip.GetCurrentLevel()}");
    }

    [Bindable]
    public void AddKeys()
    {
        // Without a key manager nothing is added, yet the panel still closes.
        Brain.instance._keyManager.OrNull()?.AddKeys(amount: 5, updateView: true);
        Hide();
    }

    [Bindable]
    public void ResetKeys()
    {
        if (Brain.instance._keyManager.OrNull() is { } keys)
        {
            keys.ResetKeys();
            // The same number once more, since only this shows it.
            keys.SetKeys(keys._keys, updateView: true);
        }
        Hide();
    }

    [Bindable]
    public void Add100KToPiggyBank() => AddToPiggyBank(100_000);

    [Bindable]
    public void Add1MToPiggyBank() => AddToPiggyBank(1_000_000);

    [Bindable]
    public void WinnerBonusLevelUp() => WinnerBonusModel.LevelUpWinnerBonus();

    [Bindable]
    public void WinnerBonusOneSpinLeft() => WinnerBonusModel.SetWinnerBonusSpinsToOne();

    private static void AddToPiggyBank(double coins)
    {
        // Adds to what is there, so repeated presses pile up: 250,000 becomes 350,000 and then
        // 450,000 with the smaller button.
        Record.piggyBankTotal += coins;
        Logger.Log($"The piggy bank holds {Record.piggyBankTotal:N0}");
    }
}
