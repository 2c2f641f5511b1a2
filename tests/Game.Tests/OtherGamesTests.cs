using System.Net;
using SkiaSharp;

namespace Lanting;

public sealed class OtherGamesTests : IDisposable
{
    const string List = """
        [{"factor":0,"packageName":"tea","displayName":"Tea","appIconUrl":"http://w/tea.png","bannerUrl":"http://w/tea.png","largeImageUrl":"http://w/tea.png","appId":"1"},
         {"factor":2,"packageName":"kiln","displayName":"Kiln","bannerUrl":"http://w/kiln.png","largeImageUrl":"http://w/kiln.png","appId":"2"},
         {"factor":9,"packageName":"here","displayName":"Here","bannerUrl":"http://w/here.png","appId":"3"},
         {"factor":9,"packageName":"self","appId":"lanting"}]
        """;

    readonly HeadlessHost _host;
    readonly List<string> _asked = [];
    readonly CrossPromo _promo;

    public OtherGamesTests()
    {
        _host = new HeadlessHost(new HostOptions { Seed = 1 });
        using SKBitmap picture = new(6, 4);
        byte[] png = picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        Http.Handler = new Web(request =>
        {
            string name = request.RequestUri!.AbsolutePath;
            _asked.Add(name);
            return name == "/list" ? new HttpResponseMessage { Content = new StringContent(List) }
                : name == "/here.png" ? new HttpResponseMessage(HttpStatusCode.NotFound)
                : new HttpResponseMessage { Content = new ByteArrayContent(png) };
        });
        AppInstalledChecker.IsAppInstalled = name => name == "here";
        _promo = new CrossPromo(new RoutineRunner("Test"), "http://w/list");
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_list_comes_sorted_with_its_pictures_without_this_game_and_the_installed_ones()
    {
        MirvostGame[]? others = null, more = null;
        _promo.GetOtherGamesList(false, games => others = games, true);
        Assert.True(_host.RunUntil(() => others != null));
        Assert.Equal(["Kiln", "Tea"], others!.Select(game => game.DisplayName));
        Assert.All(others!, game => Assert.Equal(new Vector2(6, 4), game.BannerImage!.Size));

        _promo.GetMoreGamesList(true, games => more = games, false);
        Assert.True(_host.RunUntil(() => more != null));
        Assert.Equal(["Tea", "Kiln", "Here"], more!.Select(game => game.DisplayName));
        Assert.Single(_asked, "/list");
    }

    [Fact]
    public void A_recommended_game_is_picked_more_often_and_none_without_a_list()
    {
        Dictionary<string, int> picked = new() { ["Tea"] = 0, ["Kiln"] = 0 };
        int answers = 0;
        for (int i = 0; i < 200; i++) _promo.GetPromoItem(game =>
        {
            answers++;
            picked[game!.DisplayName]++;
        });
        Assert.True(_host.RunUntil(() => answers == 200));
        Assert.InRange(picked["Kiln"] / (float)picked["Tea"], 2, 4.5f);

        MirvostGame? none = new();
        new CrossPromo(new RoutineRunner("Test")).GetPromoItem(game => none = game);
        Assert.Null(none);
        Assert.Empty(CrossPromo.ParseJSON("<html>"));
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(-25, true)]
    [InlineData(null, true)]
    public void What_was_fetched_lasts_to_the_end_of_its_last_day(int? hoursLeft, bool isExpired)
    {
        const string url = "http://w/list";
        if (hoursLeft is { } hours) DeviceStore.Set(CachedWebRequestBase.KeyOf(url), AntiCheatDateTime.UtcNow.AddHours(hours).ToString(System.Globalization.CultureInfo.InvariantCulture));
        Assert.Equal(isExpired, CachedWebRequestBase.IsExpired(url));
        Assert.Matches("^[0-9a-f]{9}$", CachedWebRequestBase.NameOf(url));
    }

    [Theory]
    [InlineData(1500, 500, 750, 250)]
    [InlineData(300, 200, 300, 200)]
    public void A_picture_is_never_enlarged(float width, float height, float shownWidth, float shownHeight) =>
        Assert.Equal(new Vector2(shownWidth, shownHeight), PromoPopup.SizeOf(new Vector2(width, height)));
}

public class PromoPopupTests
{
    [Fact]
    public void A_game_is_recommended_to_players_who_know_their_way_and_then_not_for_two_days() => InTown.Play(game =>
    {
        using SKBitmap picture = new(6, 4);
        Keep("http://w/list", """[{"displayName":"Tea","largeImageUrl":"http://w/tea.png"}]"""u8.ToArray());
        Keep("http://w/tea.png", picture.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        AppInstalledChecker.IsAppInstalled = _ => false;
        Game town = game.Game;
        CrossPromoPopupScheduler scheduler = town.CrossPromoPopupScheduler;
        game.Host.RunFor(61);
        UserInfo.level = 9;
        Assert.False(scheduler.CanShowPopup);
        UserInfo.level = 10;
        Assert.True(scheduler.CanShowPopup);

        _ = new CrossPromoPopupScheduler(new StorageDictionary(), town.GameRoutineRunner, town.PopupManager, town.WorldMap, town.GameState, new CrossPromo(town.GameRoutineRunner, "http://w/list"), town.OwnTown);
        Assert.True(game.Host.RunUntil(() => PopupManagerView.Instance.TopPopup is PromoPopup));
        Assert.False(scheduler.CanShowPopup);
        Assert.InRange(scheduler.TimeToNextPopup, 172_000, 172_800);
    });

    static void Keep(string url, byte[] content)
    {
        Files.Replace(CachedWebRequestBase.FileOf(url), content);
        DeviceStore.Set(CachedWebRequestBase.KeyOf(url), AntiCheatDateTime.UtcNow.AddDays(1).ToString(System.Globalization.CultureInfo.InvariantCulture));
    }
}
