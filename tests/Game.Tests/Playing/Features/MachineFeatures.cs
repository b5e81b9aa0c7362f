namespace Quillmarsh.Game.Tests;

/// <summary>One machine's features. A class named after its id puts a machine into the tests of all machines.</summary>
public abstract class MachineFeatures
{
    private static readonly SortedDictionary<string, MachineFeatures> _all = new(
        typeof(MachineFeatures).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(MachineFeatures)))
            .ToDictionary(type => type.Name[..^"Features".Length].ToLowerInvariant(),
                type => (MachineFeatures)Activator.CreateInstance(type)!));

    /// <summary>The machines of the lobby. New ones come last, since tests choose editions by the place here.</summary>
    public static IEnumerable<string> Ids =>
        _all.Keys.Where(id => !_all[id].IsDemo).OrderBy(id => !KnownLobby.Machines.Contains(id));

    /// <summary>The machines of the lobby and those that no lobby shows.</summary>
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
