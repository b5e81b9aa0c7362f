namespace Quillmarsh.Game.Tests;

/// <summary>The features of one machine. Each machine has such a class, named after its id: that puts it into the tests of all machines.</summary>
public abstract class MachineFeatures
{
    private static readonly SortedDictionary<string, MachineFeatures> _all = new(typeof(MachineFeatures).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(MachineFeatures)))
        .ToDictionary(type => type.Name[..^"Features".Length].ToLowerInvariant(),
            type => (MachineFeatures)Activator.CreateInstance(type)!));

    /// <summary>The machines of the lobby. New ones come last, so that the tests go on playing each other one in the same edition.</summary>
    public static IEnumerable<string> Ids =>
        _all.Keys.Where(id => !_all[id].IsDemo).OrderBy(id => !KnownLobby.Machines.Contains(id));

    /// <summary>Those and the machines that no lobby shows.</summary>
    public static IEnumerable<string> IdsWithDemos => _all.Keys;

    /// <summary>A row for each machine of the lobby.</summary>
    public static TheoryData<string> Machines => [.. Ids];

    public static TheoryData<string> MachinesAndDemos => [.. IdsWithDemos];

    /// <summary>What the machine has beyond a plain win.</summary>
    protected abstract MachineFeature[] Own { get; }

    protected virtual bool IsDemo => false;

    protected virtual MachineFeature Win => MachineFeature.Win;

    public static MachineFeature[] Of(string machine) => [_all[machine].Win, .. _all[machine].Own];
}
