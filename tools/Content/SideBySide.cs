using System.Collections.Concurrent;

namespace Quillmarsh.Content;

/// <summary>Works on many things at once: as many as the machine has cores, in the order given.</summary>
internal static class SideBySide
{
    // Left to itself, the thread pool answers long work with ever more workers, and each needs memory of its own.
    private static readonly ParallelOptions _oneForEachCore = new()
    {
        MaxDegreeOfParallelism = Environment.ProcessorCount,
    };

    public static void Do<T>(IEnumerable<T> things, Action<T> work) =>
        Parallel.ForEach(Partitioner.Create(things, EnumerablePartitionerOptions.NoBuffering), _oneForEachCore, work);
}
