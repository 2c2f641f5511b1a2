/*
 * Fills a strip with the other games that CrossPromo delivers. Initialize asks for the list, and
 * OnGamesArrived hands it to Show, which picks a single game, or to ShowMultiple, as
 * CanShowMultiple decides. Both build their icons from the MoreGamesIcon template and then give
 * each its game. The strip starts inactive and appears only when a list with at least one game has
 * come.
 */
namespace Lanting;

/// <summary>A strip with the icon of another game of ours, away while there is none.</summary>
public sealed class CrossSellingController : Component
{
    public static readonly bool CanShowMultiple = false;

    readonly SceneObject _root, _icons;
    readonly ScrollView _scrollView;
    readonly LocalizedText _subtitle;

    public CrossSellingController(SceneObject box)
    {
        _root = Ui.Image(box, "Strip", Place.Fill(), "ui/card").Owner;
        _subtitle = GameText.Create(_root, "Subtitle", Place.TopStrip(22, 6), 15, Palette.InkSoft);
        _scrollView = Ui.List(_root, "Games", Place.Fill(14, 32, 2, 8)).WithEnds();
        _icons = _scrollView.Content.Owner;
        _root.Active = false;
    }

    public void Initialize(CrossPromo crossPromo)
    {
        _subtitle.LocalizedString = Localization.Key("ad");
        crossPromo.GetMoreGamesList(true, OnGamesArrived, true);
    }

    public void Show(IReadOnlyList<MirvostGame> items)
    {
        if (GetSingleItem(items) is not { } game)
        {
            Hide();
            return;
        }
        // Icons of an earlier call have to go first, or the strip would show old and new side by
        // side.
        _icons.DestroyChildren();
        AddIcon(game);
        _root.Active = true;
    }

    public void ShowMultiple(IReadOnlyList<MirvostGame> items)
    {
        _icons.DestroyChildren();
        foreach (MirvostGame game in items) AddIcon(game);
        _root.Active = items.Count > 0;
        _scrollView.NormalizedPosition = Vector2.UnitY;
    }

    public void Hide() => _root.Active = false;

    /// <summary>
    /// The first game not yet installed, otherwise the first of all; null only for an empty list.
    /// With A installed and B and C not, it is B; with all three installed, it is A.
    /// </summary>
    static MirvostGame? GetSingleItem(IReadOnlyList<MirvostGame> items) => items.FirstOrDefault(game => !game.IsInstalled) ?? items.FirstOrDefault();

    void OnGamesArrived(MirvostGame[] games)
    {
        // The list may arrive after the strip was destroyed, and then there is nothing left to
        // fill.
        if (!this.Exists()) return;
        if (CanShowMultiple) ShowMultiple(games);
        else Show(games);
    }

    void AddIcon(MirvostGame game)
    {
        SceneObject icon = MoreGamesIcon.Template.Create(_icons);
        icon.Name = game.DisplayName;
        // The template makes an empty icon, on which a click does nothing until it is given its
        // game here.
        icon.Need<MoreGamesIcon>().Initialize(game);
    }
}

/// <summary>One game in the strip; grey with a tick once it is installed.</summary>
public sealed class MoreGamesIcon : Component
{
    public static readonly Template Template = Ui.View("MoreGamesIcon", Place.Center(96, 96), box => new MoreGamesIcon(box));

    readonly Image _icon, _badge;
    MirvostGame? _game;

    MoreGamesIcon(SceneObject box)
    {
        _icon = Ui.Image(box, "Icon", Place.Center(96, 96));
        _icon.KeepAspect = true;
        _icon.Owner.Add<Button>().Clicked += OnIconClicked;
        _badge = Pieces.Passive(Ui.Image(box, "Badge", Place.BottomRight(30, 30, 2, 2)));
    }

    public void Initialize(MirvostGame item)
    {
        _game = item;
        _icon.Sprite = item.AppIcon;
        // IsInstalled is asked only while this method runs, so the tint and badge stay as they are
        // until the next call.
        _icon.Color = item.IsInstalled ? Color.Gray : Color.White;
        _badge.Sprite = Pictures.Get(item.IsInstalled ? "icon/tick" : "icon/plus");
    }

    public void OnIconClicked() => _game?.OpenInAppStore();
}
