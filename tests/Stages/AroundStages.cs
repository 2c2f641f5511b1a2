/*
 * Stages that open windows beside the game itself: the menu on one of its tabs, advertisements for
 * other games, and the linking of an account. OtherGamesStage requests the menu, and its
 * subclasses choose the tab and may set something up before they hand over to its Show.
 * MoreOtherGamesStage also supplies the made-up games for PromoStage and MoreGamesStage.
 * LinkedStage puts a ReadyLine in the backend's place before it presses the button that LinkStage
 * has brought up.
 */
using SkiaSharp;

namespace Lanting;

/// <summary>A hosted backend that answers at once with the same words.</summary>
public sealed class ReadyLine(GSData answer) : IGSLine
{
    public List<GSData> Requests { get; } = [];
    public bool IsOpen => true;

    public void Send(GSData request, Action<GSData> answered)
    {
        Requests.Add(request);
        // The answer arrives inside Send, so the callback has run before the caller goes on. The
        // request is listed first and can already be found in Requests by then.
        answered(answer);
    }

    public void Close() { }
}

/// <summary>The menu around the game, as the settings open it.</summary>
public class OtherGamesStage : Stage
{
    protected virtual VRPMenuTab Tab => VRPMenuTab.OtherGames;

    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(new VRPMenuPopupRequest(Tab));
        yield break;
    }
}

public sealed class GazetteStage : OtherGamesStage
{
    protected override VRPMenuTab Tab => VRPMenuTab.NewsLetter;
}

/// <summary>An order on its way.</summary>
public sealed class WaitingStage : OtherGamesStage
{
    protected override VRPMenuTab Tab => VRPMenuTab.NewsLetter;

    /// <summary>
    /// Without a yield of its own this runs as soon as Show is called, so the spinner is pushed
    /// before the base's iterator requests the menu at its first step.
    /// </summary>
    public override IEnumerator Show(Model model)
    {
        SpinnerManager.PushSpinnerRequest(this);
        return base.Show(model);
    }
}

public sealed class QuestionsStage : OtherGamesStage
{
    protected override VRPMenuTab Tab => VRPMenuTab.Faq;
}

/// <summary>Logged in to the account elsewhere.</summary>
public sealed class AccountElsewhereStage : OtherGamesStage
{
    protected override VRPMenuTab Tab => VRPMenuTab.Login;

    public override IEnumerator Show(Model model)
    {
        // Set before the base's iterator is even created, so the login tab opens with the setting
        // already on.
        model.Device.Settings.ToggleSocialAuthenticationAllowed(true);
        return base.Show(model);
    }
}

/// <summary>Three games that don't exist, with pictures as they would come from the web.</summary>
public sealed class MoreOtherGamesStage : OtherGamesStage
{
    public override float SecondsToSettle => 4;

    public override void Prepare() => AppInstalledChecker.IsAppInstalled = _ => false;

    public override IEnumerator Show(Model model)
    {
        // The menu has to be open first: the grid's view is looked up in the next step and used
        // without a check for null.
        yield return base.Show(model);
        Scenes.FindFirst<VRPOtherGamesContentView>()!.PopulateGrid([Game(1), Game(2), Game(3)]);
    }

    internal static MirvostGame Game(int hue) => new()
    {
        DisplayName = "茶山", BannerImage = Hills(hue, 1200, 220), PromoImage = Hills(hue, 1500, 900), AppIcon = Hills(hue, 192, 192)
    };

    static Sprite Hills(int hue, int width, int height)
    {
        using SKBitmap picture = new(width, height);
        using SKCanvas canvas = new(picture);
        // Hues 1, 2 and 3 become 70, 140 and 210 degrees, which tells the games apart.
        canvas.Clear(SKColor.FromHsl(hue * 70, 45, 80));
        // Four hills from left to right, centred at 0.1, 0.38, 0.66 and 0.94 of the width, with
        // lightness falling from 70 to 34. Their centres lie just below the lower edge, so the
        // tops alone show; odd ones reach up 0.5 of the height instead of 0.75.
        for (int i = 0; i < 4; i++)
        {
            using SKPaint hill = new() { Color = SKColor.FromHsl(hue * 70 + 20, 40, 70 - i * 12), IsAntialias = true };
            canvas.DrawOval(width * (0.1f + i * 0.28f), height * 1.05f, width * 0.24f, height * (0.75f - i % 2 * 0.25f), hill);
        }
        // Hue and width make the name, so the three pictures of one game need different widths to
        // have different names.
        return Sprite.FromImage($"hills {hue} {width}", picture.Encode(SKEncodedImageFormat.Png, 100).ToArray());
    }
}

public sealed class PromoStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(new PromoPopupRequest(MoreOtherGamesStage.Game(1)));
        yield break;
    }
}

/// <summary>One of our other games beside the gate.</summary>
public sealed class MoreGamesStage : AtTheGate
{
    public override void Prepare()
    {
        base.Prepare();
        AppInstalledChecker.IsAppInstalled = _ => false;
    }

    public override IEnumerator Show(Model model)
    {
        yield return LogIn();
        Scenes.FindFirst<CrossSellingController>()!.Show([MoreOtherGamesStage.Game(1)]);
    }
}

/// <summary>Linking this machine to an account, before the answer.</summary>
public class LinkStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(new LinkConfirmPopupRequest("GOOSE-7", "沈小满", 12));
        yield break;
    }
}

/// <summary>The same with a backend that agrees: it ends with its message.</summary>
public sealed class LinkedStage : LinkStage
{
    public override IEnumerator Show(Model model)
    {
        // Connected before the popup is requested, so that the press on Confirm below meets a
        // backend that answers at once.
        model.GameServer.GameBackendServer.GameBackendInstance.Connect(new ReadyLine(new GSData()));
        yield return base.Show(model);
        yield return Wait.RealSeconds(0.5f);
        Press("LinkConfirmPopup/View/Confirm");
    }
}
