namespace Lanting;

/// <summary>Push messages and remote configuration. This edition has no service behind them, so nothing is ever available or changed.</summary>
public static class CloudServicesManager
{
    static CloudServicesManager() => Statics.OnReset(() => RemoteConfig = new RemoteConfig());

    public static bool IsAvailable => false;
    public static RemoteConfig RemoteConfig { get; private set; } = new();
}
