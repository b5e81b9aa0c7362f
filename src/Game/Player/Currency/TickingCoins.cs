using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>How Pellham and Brisbow pay a prize: the balance counts it in a fixed number of audible steps.</summary>
public static class TickingCoins
{
    private const int TICKS = 17;

    /// <summary>Pays in audible steps, and answers true, in Pellham and Brisbow; does nothing elsewhere.</summary>
    public static bool TryGive(double coins)
    {
        if (!GameSettings.instance._isPellham)
            return false;
        // The sound outlasts the count a little.
        SpewManager.instance.OrNull()?.LoopCoinAudio(AudioPlayer.PELLHAM_COIN_SOUND_LENGTH * (TICKS + 2));
        Brain.instance._credits!.AddCredits(coins, addToView: true, betOverride: coins / TICKS);
        return true;
    }
}
