namespace Quillmarsh.Engine;

/// <summary>The chance behind looks, sounds and pauses. Numbers that must be unique don't come from here.</summary>
public static class Dice
{
    private static Random? _seeded;

    public static Random Shared => _seeded ?? Random.Shared;

    /// <summary>Any number between two, in either order.</summary>
    public static float Between(float one, float other) => float.Lerp(one, other, Shared.NextSingle());

    /// <summary>Makes the rest of this run repeatable.</summary>
    public static void Seed(int seed) => _seeded = new Random(seed);
}
