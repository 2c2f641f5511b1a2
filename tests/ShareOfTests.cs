using Xunit.Abstractions;

/// <summary>
/// The game has statics, so a process runs one test at a time. ./test starts several processes and gives each its share
/// of the test classes, "2/4" being the second of four.
/// </summary>
public sealed class ShareOfTests : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections)
    {
        ITestCollection[] all = [.. collections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal)];
        if (Environment.GetEnvironmentVariable("LANTING_TESTS") is not { } share || share.Split('/') is not [var part, var parts]) return all;
        return all.Where((_, i) => i % int.Parse(parts) == int.Parse(part) - 1);
    }
}
