using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Coins, stars and tournament symbols that fly over everything to where they count.</summary>
public partial class SpewManager : Component
{
    public static SpewManager? instance;

    /// <summary>Coins are on their way to a balance; callers wait while it is so.</summary>
    public bool _coinsLoopRunning { get; private set; }

    /// <summary>How loud coins sound; win sounds lower it while they play.</summary>
    public float _coinHitVolume { get; set; } = 1;

    /// <summary>The burst of coins of the machine on the screen.</summary>
    public CoinPileController? _pile { get; set; }

    /// <summary>Lets coins run to a balance for some seconds while it counts up.</summary>
    public void SpewCoinsLoop(float animationTime, Node? startTransform, Vector3 startPosMod, CreditBalance? creditBalance, Vector3 customOffset,
        double coinsToAddToView, bool forceNonPellham = false, bool playSounds = true, string preText = "")
    {
    }

    /// <summary>Sends no more coins; those in the air still land.</summary>
    public void StopCoinsLoop()
    {
    }

    /// <summary>Pays an amount coin by coin; <paramref name="amount"/> from 0 to 1 says how many fly.</summary>
    public void SpewFakeCoins(double coinsToAddToBank, float amount, Node? startTransform, Vector3 startPosMod, CreditBalance creditBalance, float speedMod = 1,
        bool allCoinsAtOnce = false, Action? onCoinSpewDone = null, CoinSpewType spewType = CoinSpewType.Normal, Action<double>? onCoinHit = null, bool playSounds = true)
    {
    }

    /// <summary>Keeps the sound of many coins going for some seconds.</summary>
    public void LoopCoinAudio(float animationTime)
    {
    }

    public void StopCoinLoopAudio()
    {
    }

    /// <summary>The lobby comes back: what lands from now on counts without waiting.</summary>
    public void StartDisabling()
    {
    }

    public void FinishDisabling()
    {
    }

    protected override void OnCreated() => instance = this;
}
