/*
 * Makes the manager reachable through a static field, which is null until a component is created
 * and then holds the latest one.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets all counters of a jackpot count together.</summary>
public partial class JackpotCounterManager : Component
{
    public static JackpotCounterManager? instance;

    public void SetCounter(string key, JackpotCounter counter, double customPrizePool)
    {
    }

    public void SetWin(string? key, double win)
    {
    }

    protected override void OnCreated() => instance = this;
}
