namespace Lanting;

public static class GameBackendUtils
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;

    static readonly long FirstMillisecond = -(long)(DateTime.UnixEpoch - DateTime.MinValue).TotalMilliseconds, LastMillisecond = (long)(DateTime.MaxValue - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>Backends send times as milliseconds; what is none counts as the beginning.</summary>
    public static DateTime GetDateTime(string field, GSData data) => Epoch.AddMilliseconds(Math.Clamp(data.Get<long>(field), FirstMillisecond, LastMillisecond));

    /// <summary>Only what a programmer should look at is logged. A wrong code or a missing connection is told to the player alone.</summary>
    public static void LogGameBackendError(GameBackendException? exception)
    {
        if (exception == null) Log.Error("Can't log a Game Sparks Exception if it's null");
        else if ((exception.Error & GSError.UserOrEnvironmentError) == 0) Log.Error(exception.Message);
    }
}
