namespace Lanting;

public abstract class AtTheGate : Stage
{
    public override string Scene => "Welcome";

    /// <summary>Before the day's notice comes by itself.</summary>
    public override float SecondsToSettle => 0.7f;

    /// <summary>A player who has been here before.</summary>
    public override void Prepare() => Agreement.WasAccepted = Agreement.IsTicked = true;

    protected static WelcomeView View => Scenes.FindFirst<WelcomeView>()!;

    protected static IEnumerator LogIn()
    {
        yield return Wait.Until(() => SDKControl.IsInit);
        View.OnLoginClick();
        yield return Wait.Until(() => Const.islogin);
    }

    protected static T Open<T>() where T : Panel
    {
        T panel = Scenes.FindObject(typeof(T).Name)!.Need<T>();
        panel.Show();
        return panel;
    }
}

public sealed class AgreementStage : AtTheGate
{
    public override void Prepare() { }
    public override IEnumerator Show(Model model) { yield break; }
}

public sealed class WelcomeStage : AtTheGate
{
    public override IEnumerator Show(Model model) { yield break; }
}

public sealed class NoticeStage : AtTheGate
{
    public override IEnumerator Show(Model model)
    {
        yield return LogIn();
        yield return Wait.Seconds(1);
        Open<NoticeControl>();
    }
}

public sealed class EntranceStage : AtTheGate
{
    public override IEnumerator Show(Model model) => LogIn();
}

public sealed class LeaveStage : AtTheGate
{
    public override IEnumerator Show(Model model)
    {
        Open<LeavePanel>();
        yield break;
    }
}

public sealed class AccountStage : AtTheGate
{
    public override IEnumerator Show(Model model)
    {
        Open<GSLoginPopup>();
        yield break;
    }
}

public sealed class RegisterStage : AtTheGate
{
    public override IEnumerator Show(Model model)
    {
        Open<GSRegisterPopup>();
        yield break;
    }
}

public sealed class MovedServerStage : AtTheGate
{
    public override IEnumerator Show(Model model)
    {
        KeyQuestion.Ask("server.wrong_password", "http://192.168.1.5:8420", () => { }, () => { });
        yield break;
    }
}

public sealed class TermsStage : AtTheGate
{
    public override IEnumerator Show(Model model)
    {
        ThirdManager.OpenYH();
        yield return Wait.Until(() => Panel.IsAnyShown);
    }
}

public sealed class ServersStage : AtTheGate
{
    public override IEnumerator Show(Model model)
    {
        yield return LogIn();
        Open<ServerPanel>();
    }
}
