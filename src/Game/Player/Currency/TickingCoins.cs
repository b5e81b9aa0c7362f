using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>How Pellham and Brisbow pay a prize: the balance counts up to the sound of a set number of coins.</summary>
public static class TickingCoins
{
    private const int TICKS = 17;

    /// <summary>Pays to that sound, and answers true, in Pellham and Brisbow; does nothing elsewhere.</summary>
    public static bool TryGive(double coins)
    {
        if (!GameSettings.instance._isPellham)
            return false;
        // The sound outlasts the count a little.
        SpewManager.instance.OrNull()?.LoopCoinAudio(AudioPlayer.PELLHAM_COIN_SOUND_LENGTH * (TICKS + 2));
        // The count lasts for one coin's sound for each bet that the prize is worth.
        Brain.instance._credits!.AddCredits(coins, addToView: true, betOverride: coins / TICKS);
        return true;
    }
}
