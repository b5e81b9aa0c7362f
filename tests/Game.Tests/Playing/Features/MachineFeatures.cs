namespace Quillmarsh.Game.Tests;

/// <summary>The features of one machine. Each machine has such a class, named after its id: that puts it into the tests of all machines.</summary>
public abstract class MachineFeatures
{
    private static readonly SortedDictionary<string, MachineFeature[]> _all = new(typeof(MachineFeatures).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(MachineFeatures)))
        .ToDictionary(type => type.Name[..^"Features".Length].ToLowerInvariant(), type => (MachineFeature[])[MachineFeature.Win, .. ((MachineFeatures)Activator.CreateInstance(type)!).Own]));

    public static IEnumerable<string> Ids => _all.Keys;

    /// <summary>A row for each machine.</summary>
    public static TheoryData<string> Machines => [.. Ids];

    /// <summary>What the machine has beyond a plain win.</summary>
    protected abstract MachineFeature[] Own { get; }

    public static MachineFeature[] Of(string machine) => _all[machine];
}
