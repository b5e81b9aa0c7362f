namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>The remainder that is never negative; reel positions wrap with it.</summary>
    public static int Mod(int num, int mod) => (num % mod + mod) % mod;
}
