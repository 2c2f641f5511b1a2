using System.Text.Json;

namespace Lanting;

/// <summary>Which place of the game asks for the list.</summary>
public enum Referer { Promo, MoreGames, OtherGames }

/// <summary>
/// Recommends our other games: fetches their list and pictures, and picks. Without an address there is no list, and everybody who
/// asks hears so at once.
/// </summary>
/// <param name="gamesListUrl">A JSON array of <see cref="MirvostGame"/>.</param>
public sealed class CrossPromo(RoutineRunner routineRunner, string gamesListUrl = KVOGameConstants.GamesListUrl)
{
    public const int JsonCacheExperationDurationInDays = 1, TextureCacheExperationDurationInDays = 7;
    public const string RefererIngamePromo = "mirvost_promo", RefererMoreGames = "mirvost_moregames", RefererOtherGames = "mirvost_othergames";

    const int IconCacheDays = 1;

    public void GetMoreGamesList(bool includeAlreadyInstalledGames, Action<MirvostGame[]>? callback, bool downloadIcons) =>
        GetList(Referer.MoreGames, includeAlreadyInstalledGames, callback, downloadIcons ? LoadIcons : null);

    public void GetOtherGamesList(bool includeAlreadyInstalledGames, Action<MirvostGame[]>? callback, bool downloadBanners) =>
        GetList(Referer.OtherGames, includeAlreadyInstalledGames, callback, downloadBanners ? LoadBanners : null);

    /// <summary>A game that isn't here yet, the recommended ones more often; none when there is none, or no picture of it.</summary>
    public void GetPromoItem(Action<MirvostGame?> callback) => GetMirvostGames(Referer.Promo, games =>
    {
        RemoveInstalled(games);
        List<MirvostGame> lots = [.. games.SelectMany(game => Enumerable.Repeat(game, Math.Max(0, game.Factor + 1)))];
        if (lots.Count == 0) callback(null);
        else routineRunner.StartRoutine(LoadPromoImage(Dice.Pick(lots), game => callback(game.PromoImage != null ? game : null)));
    });

    public void GetMirvostGames(Referer referer, Action<List<MirvostGame>> callback)
    {
        if (gamesListUrl == "")
        {
            callback([]);
            return;
        }
        DownloadJSON(gamesListUrl, (failed, text) =>
        {
            List<MirvostGame> games = failed ? [] : ParseJSON(text);
            InitializeItems(referer, games);
            callback(games);
        });
    }

    public void DownloadGameIcon(MirvostGame item, Action<MirvostGame>? callback) =>
        routineRunner.StartRoutine(LoadPicture(item.AppIconUrl, IconCacheDays, icon => item.AppIcon = icon, () => callback?.Invoke(item)));

    public void DownloadJSON(string url, Action<bool, string> callback)
    {
        routineRunner.StartRoutine(Download());

        IEnumerator Download()
        {
            using CachedWebRequest request = new(url, JsonCacheExperationDurationInDays);
            yield return request;
            callback(request.Error != null, request.Error ?? request.Text);
        }
    }

    public static List<MirvostGame> ParseJSON(string json)
    {
        try
        {
            return [.. (JsonHelper.GetJsonArray<MirvostGame>(json) ?? []).Where(game => game != null)];
        }
        catch (JsonException error)
        {
            Log.Warn($"Failed parsing gameslist JSON: \n{json}\n{error}");
            return [];
        }
    }

    /// <summary>Nobody is sent to the game he plays.</summary>
    public static void InitializeItems(Referer referer, List<MirvostGame> items)
    {
        string campaign = RefererToCampaign(referer);
        foreach (MirvostGame item in items)
            item.Initialize($"&referrer=utm_source%3D{KVOGameConstants.AppIdentifier}%26utm_medium%3D{campaign}%26utm_campaign%3D{campaign}");
        items.RemoveAll(item => item.AppId == KVOGameConstants.AppIdentifier);
    }

    public static string RefererToCampaign(Referer referer) => referer switch
    {
        Referer.Promo => RefererIngamePromo,
        Referer.MoreGames => RefererMoreGames,
        Referer.OtherGames => RefererOtherGames,
        _ => ""
    };

    /// <summary>What the player hasn't got comes first, then what is recommended more.</summary>
    public static void Sort(List<MirvostGame> items) =>
        items.Sort((a, b) => a.IsInstalled != b.IsInstalled ? a.IsInstalled.CompareTo(b.IsInstalled) : b.Factor.CompareTo(a.Factor));

    public static void RemoveInstalled(List<MirvostGame> items) => items.RemoveAll(item => item.IsInstalled);

    public void LoadIcons(List<MirvostGame> items, Action? callback) => LoadAll(items, DownloadGameIcon, callback);

    public void LoadBanners(List<MirvostGame> items, Action? callback) => LoadAll(items, (item, done) =>
        routineRunner.StartRoutine(LoadPicture(item.BannerUrl, TextureCacheExperationDurationInDays, banner => item.BannerImage = banner, () => done(item))), callback);

    void GetList(Referer referer, bool includeAlreadyInstalledGames, Action<MirvostGame[]>? callback, Action<List<MirvostGame>, Action?>? load)
    {
        if (callback == null) return;
        GetMirvostGames(referer, games =>
        {
            if (load == null) callback([.. games]);
            else load(games, () =>
            {
                if (!includeAlreadyInstalledGames) RemoveInstalled(games);
                Sort(games);
                callback([.. games]);
            });
        });
    }

    void LoadAll(List<MirvostGame> items, Action<MirvostGame, Action<MirvostGame>> load, Action? callback)
    {
        routineRunner.StartRoutine(Load());

        IEnumerator Load()
        {
            HashSet<MirvostGame> pending = [.. items];
            foreach (MirvostGame item in items) load(item, done => pending.Remove(done));
            while (pending.Count > 0) yield return null;
            callback?.Invoke();
        }
    }

    IEnumerator LoadPromoImage(MirvostGame item, Action<MirvostGame> callback)
    {
        item.PromoImage = null;
        return LoadPicture(item.LargeImageUrl, TextureCacheExperationDurationInDays, image => item.PromoImage = image, () => callback(item));
    }

    static IEnumerator LoadPicture(string url, int days, Action<Sprite?> loaded, Action done)
    {
        using (CachedWebRequestTexture request = new(url, days))
        {
            yield return request;
            if (request.Error is { } error) Log.Error($"Error downloading from {url}, {error}");
            else loaded(request.Texture);
        }
        done();
    }
}
