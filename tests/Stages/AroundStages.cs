namespace Lanting;

/// <summary>A hosted backend that answers at once with the same words.</summary>
public sealed class ReadyLine(GSData answer) : IGSLine
{
    public List<GSData> Requests { get; } = [];
    public bool IsOpen => true;

    public void Send(GSData request, Action<GSData> answered)
    {
        Requests.Add(request);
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
        model.Device.Settings.ToggleSocialAuthenticationAllowed(true);
        return base.Show(model);
    }
}

/// <summary>Two games that don't exist, with pictures of this one.</summary>
public sealed class MoreOtherGamesStage : OtherGamesStage
{
    public override void Prepare() => AppInstalledChecker.IsAppInstalled = _ => false;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Scenes.FindFirst<VRPOtherGamesContentView>()!.PopulateGrid([Game("茶山", "scene/title"), Game("渡口", "scene/title"), Game("窑火", "scene/title")]);
    }

    internal static MirvostGame Game(string name, string picture) => new() { DisplayName = name, BannerImage = Pictures.Get(picture), PromoImage = Pictures.Get(picture), AppIcon = Pictures.Get("icon/gift") };
}

public sealed class PromoStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(new PromoPopupRequest(MoreOtherGamesStage.Game("茶山", "scene/title")));
        yield break;
    }
}

/// <summary>The strip that recommends one game.</summary>
public sealed class MoreGamesStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        SceneObject canvas = Ui.Canvas(Scenes.Active.Root, "Strip", CanvasOrder.Guide);
        Ui.Box(canvas, "MoreGames", Place.Center(130, 150)).With(box => new CrossSellingController(box)).Show([MoreOtherGamesStage.Game("茶山", "scene/title")]);
        yield break;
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
        model.GameServer.GameBackendServer.GameBackendInstance.Connect(new ReadyLine(new GSData()));
        yield return base.Show(model);
        yield return Wait.RealSeconds(0.5f);
        Scenes.FindObject("LinkConfirmPopup")!.Find("View/Confirm")!.Need<Button>().OnPointerClick(null!);
    }
}
