namespace Lanting;

/// <summary>Whether a game is on this machine. No desktop tells, and nobody is offered what he may have: all count as installed.</summary>
public static class AppInstalledChecker
{
    static AppInstalledChecker() => Statics.OnReset(() => IsAppInstalled = Always);

    public static Func<string, bool> IsAppInstalled { get; set; } = Always;

    static bool Always(string packageName) => true;
}
