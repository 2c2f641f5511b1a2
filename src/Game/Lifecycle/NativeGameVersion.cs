namespace Lanting;

/// <summary>The version of this build.</summary>
public static class NativeGameVersion
{
    public const string Version = "1.0.1";
    public const int Build = 27920;
}
