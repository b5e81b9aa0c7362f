using Xunit.Abstractions;

namespace Quillmarsh.Tests;

/// <summary>Runs the test classes in the same order every time; left alone, the runner shuffles them.</summary>
public sealed class ByName : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal);
}
