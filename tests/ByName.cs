using Xunit.Abstractions;

namespace Quillmarsh.Tests;

/// <summary>Runs the test classes in the same order every time; left alone, the runner shuffles them.</summary>
public sealed class ByName : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal)
            .Where((_, place) => IsOurShare(place));

    // A process has one world, so ./test deals the classes out to several: SHARE=2/6 is the second of six.
    private static bool IsOurShare(int place)
    {
        if (Environment.GetEnvironmentVariable("SHARE")?.Split('/') is not [var share, var shares])
            return true;
        return place % int.Parse(shares) == int.Parse(share) - 1;
    }
}
