namespace Quillmarsh.Content;

/// <summary>Random values that are the same in every build.</summary>
internal sealed class Dice(uint seed)
{
    private uint _state = seed * 2654435761 + 97;

    /// <summary>The next value from -1 to 1.</summary>
    public float Next()
    {
        // Xorshift: these three shifts lead through every state but 0.
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state * (1f / 2147483648f);
    }

    /// <summary>A seed made of a name: its FNV-1a hash.</summary>
    public static uint Seed(string name)
    {
        var seed = 2166136261;
        foreach (var letter in name)
            seed = (seed ^ letter) * 16777619;
        return seed;
    }
}
