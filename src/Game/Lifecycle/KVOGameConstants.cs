namespace Lanting;

/// <summary>Fixed addresses and measures of the game. Empty addresses open nothing.</summary>
public static class KVOGameConstants
{
    public const string FacebookUrl = "";
    public const string TwitterUrl = "";
    public const string MirvaneOstraUrl = "";
    public const string TermsOfServiceUrl = "";
    public const string PrivacyPolicyUrl = "";
    public const string FaqUrl = "";
    public const string UpdateUrl = "";
    public const string GamesListUrl = "";
    public const string AppIdentifier = "lanting";
    public const string SocialServiceName = "Lanting ID";
    public const bool SocialServiceSupported = true;
    public const float ReferenceDPI = 96;

    public static readonly DateTime UnixOriginTimestamp = DateTime.UnixEpoch;

    public static float CurrentDPI => Screen.Dpi > 0 ? Screen.Dpi : ReferenceDPI;
    public static string VersionString => $"{NativeGameVersion.Version} ({(Desktop.ShortTimes ? "Debug " : "")}Build {NativeGameVersion.Build})";
}
