namespace Quillmarsh.Game;

/// <summary>The MT19937 generator: one seed gives the same numbers on every machine.</summary>
public sealed class MersenneTwister
{
    private const int Size = 624;
    private const int Shift = 397;

    private readonly uint[] _state = new uint[Size];
    private int _next = Size;
    private int _seed;
    private int _refills;

    public MersenneTwister(int seed)
    {
        _seed = seed;
        _state[0] = (uint)seed;
        for (uint i = 1; i < Size; i++)
            _state[i] = 1812433253u * (_state[i - 1] ^ (_state[i - 1] >> 30)) + i;
    }

    /// <summary>The spin that the numbers are for, and which of its boards; 0 where no boards are drawn.</summary>
    public (int Spin, int Board) Purpose { get; set; }

    /// <summary>Gives from now on the numbers that the other one is about to give.</summary>
    public void Follow(MersenneTwister other)
    {
        // The long state changes only with a refill, so it has mostly been copied already.
        if (_seed != other._seed || _refills != other._refills)
            other._state.CopyTo(_state, 0);
        _seed = other._seed;
        _refills = other._refills;
        _next = other._next;
    }

    /// <summary>The next 32 random bits.</summary>
    public uint NextBits()
    {
        if (_next == Size)
            Refill();
        uint y = _state[_next++];
        y ^= y >> 11;
        y ^= (y << 7) & 0x9D2C5680u;
        y ^= (y << 15) & 0xEFC60000u;
        return y ^ (y >> 18);
    }

    /// <summary>A whole number from min up to, but not including, max; min when the range is empty.</summary>
    public int Range(int min, int max)
    {
        if (max <= min)
            return min;
        uint span = (uint)((long)max - min);
        ulong product = (ulong)NextBits() * span;
        if ((uint)product < span)
        {
            // products whose lower half is smallest would favour some numbers
            uint unfair = (uint)(-span) % span;
            while ((uint)product < unfair)
                product = (ulong)NextBits() * span;
        }
        return (int)(min + (long)(product >> 32));
    }

    /// <summary>A number from min up to, but not including, max.</summary>
    public float Range(float min, float max)
    {
        float value = min + (max - min) * NextFloat();
        return value < max ? value : min;
    }

    /// <summary>A number in [0, 1).</summary>
    public float NextFloat() => (NextBits() >> 8) * (1f / (1 << 24));

    private void Refill()
    {
        for (int i = 0; i < Size; i++)
        {
            uint y = (_state[i] & 0x80000000u) | (_state[(i + 1) % Size] & 0x7FFFFFFFu);
            _state[i] = _state[(i + Shift) % Size] ^ (y >> 1) ^ ((y & 1) == 0 ? 0 : 0x9908B0DFu);
        }
        _next = 0;
        _refills++;
    }
}
