using Xunit.Abstractions;
using Xunit.Sdk;

/// <summary>
/// The game has statics, so a process runs one test at a time. ./test starts several processes and gives each its share
/// of every class, "2/4" being the second of four.
/// </summary>
public sealed class ShareOfTests : ITestCaseOrderer
{
    static readonly string[] Share = (Environment.GetEnvironmentVariable("LANTING_TESTS") ?? "1/1").Split('/');

    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> tests) where T : ITestCase => tests.Where(IsOurs);

    /// The ids are hashes: the same in every process, and evenly spread.
    static bool IsOurs<T>(T test) where T : ITestCase => Convert.ToInt32(test.UniqueID[..6], 16) % int.Parse(Share[1]) == int.Parse(Share[0]) - 1;
}
