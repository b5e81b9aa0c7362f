namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>Shuffles in place.</summary>
    public static void Shuffle<T>(IList<T> list, MersenneTwister? rnd = null)
    {
        rnd ??= Brain.instance._rnd;
        for (var n = list.Count; n > 1; n--)
        {
            var k = rnd.Range(0, n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    /// <summary>The remainder that is never negative; reel positions wrap with it.</summary>
    public static int Mod(int num, int mod) => (num % mod + mod) % mod;
}
