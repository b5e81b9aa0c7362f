using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Coins, stars and tournament symbols that fly over everything to where they count.</summary>
public partial class SpewManager : Component
{
    public static SpewManager? instance;

    /// <summary>Everything that runs towards a balance; callers wait for it to end.</summary>
    private readonly List<Spew> _spews = [];

    /// <summary>The lobby is coming back, and nothing that lands may wait.</summary>
    private bool _wantsToDisable;

    /// <summary>Coins are on their way to a balance.</summary>
    public bool _coinsLoopRunning => _spews.Count > 0;

    /// <summary>How loud coins sound; win sounds lower it while they play.</summary>
    public float _coinHitVolume { get; set; } = 1;

    /// <summary>The burst of coins of the machine on the screen.</summary>
    public CoinPileController? _pile { get; set; }

    /// <summary>One stream of coins. It ends by itself exactly once, whatever becomes of its coins.</summary>
    private sealed class Spew
    {
        /// <summary>Each coin pays its share when it lands.</summary>
        public bool IsCounted;

        public bool IsLaunching = true;
        public int Flying;
    }

    protected override void OnCreated()
    {
        instance = this;
        FillPools();
        MakeEffects();
    }

    protected override void OnEnabled()
    {
        instance = this;
        _wantsToDisable = false;
    }

    /// <summary>The lobby comes back: what lands from now on counts without waiting.</summary>
    public void StartDisabling() => _wantsToDisable = true;

    /// <summary>The lobby stands: back to normal once all has landed.</summary>
    public void FinishDisabling() => StartRoutine(EndDisabling());

    private IEnumerator EndDisabling()
    {
        while (IsPaying || _spewingStars > 0)
            yield return null;
        _wantsToDisable = false;
    }

    private bool IsPaying => _spews.Exists(static spew => spew.IsCounted);
}
