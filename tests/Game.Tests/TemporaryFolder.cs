namespace Lanting;

/// <summary>The player's files over several runs of a test.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("lanting-test").FullName;
    public void Dispose() => Directory.Delete(Path, true);
}
