/*
 * Shows one game's banner above a button that opens the game's page. The template builds the parts
 * and Initialize then supplies the game; before that the button does nothing.
 */
namespace Lanting;

/// <summary>The banner of another game of ours, with the way to its page.</summary>
public sealed class OtherGameItem : Component
{
    public const float Height = 150;
    public static readonly Template Template = Ui.View("OtherGameItem", Place.Center(700, Height), box => new OtherGameItem(box));

    readonly Image _banner;
    MirvostGame? _game;

    OtherGameItem(SceneObject box)
    {
        Ui.Image(box, "Ground", Place.Fill(), "ui/slot");
        _banner = Pieces.Passive(Ui.Image(box, "Banner", Place.Fill(10, 8, 10, 12)));
        _banner.KeepAspect = true;
        GameText.Caption(Ui.IconButton(box, "Download", Place.BottomRight(180, 54, 20, 20), "ui/button gold", OnDownloadButtonClick), "other_games.show", 20);
    }

    /// <summary>
    /// The picture is read once: a BannerImage set later shows only after another call.
    /// </summary>
    public void Initialize(MirvostGame game) => (_game, _banner.Sprite) = (game, game.BannerImage);

    public void OnDownloadButtonClick() => _game?.OpenInAppStore();
}
