using System.Text.Json.Serialization;

namespace Lanting;

/// <summary>Another game of ours, as the list of them describes it. Its pictures come later.</summary>
public sealed class MirvostGame
{
    string _refererLink = "";

    /// <summary>How much it is recommended.</summary>
    [JsonPropertyName("factor")] public int Factor { get; init; }
    [JsonPropertyName("packageName")] public string PackageName { get; init => field = value ?? ""; } = "";
    [JsonPropertyName("displayName")] public string DisplayName { get; init => field = value ?? ""; } = "";
    [JsonPropertyName("appIconUrl")] public string AppIconUrl { get; init => field = value ?? ""; } = "";
    [JsonPropertyName("largeImageUrl")] public string LargeImageUrl { get; init => field = value ?? ""; } = "";
    [JsonPropertyName("bannerUrl")] public string BannerUrl { get; init => field = value ?? ""; } = "";
    [JsonPropertyName("downloadUrl")] public string DownloadUrl { get; init => field = value ?? ""; } = "";
    [JsonPropertyName("appId")] public string AppId { get; init => field = value ?? ""; } = "";

    [JsonIgnore] public Sprite? AppIcon { get; set; }
    [JsonIgnore] public Sprite? PromoImage { get; set; }
    [JsonIgnore] public Sprite? BannerImage { get; set; }
    [JsonIgnore] public bool IsInstalled => AppInstalledChecker.IsAppInstalled(PackageName);

    /// <param name="refererLink">Tells the store who sent the player.</param>
    public void Initialize(string refererLink) => _refererLink = refererLink;

    /// <summary>A desktop has no store of its own: the game's page opens in the browser.</summary>
    public void OpenInAppStore()
    {
        if (DownloadUrl != "") Desktop.OpenBrowser(DownloadUrl + _refererLink);
    }
}
