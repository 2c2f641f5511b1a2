namespace Lanting;

/// <summary>Two people talking over the town: the speaker in full light, the listener a step back.</summary>
public sealed class ShowroomTalkStage : Stage
{
    public override float SecondsToSettle => 9;

    public override IEnumerator Show(Model model)
    {
        ILocalizedString advisor = Localization.Literal("沈小满"), watchman = Localization.Literal("更夫老莫");
        TalkView.Instance.Show(
        [
            new TalkLine(false, 2, "surprised", advisor, Localization.Literal("老莫，你怎么抖成这样？")),
            new TalkLine(true, 12, "scared", watchman, Localization.Literal("三更天，我刚敲完锣，井里就有人喊我的名字！\n它说：“老莫——你又——忘了——关门——”")),
            new TalkLine(false, 2, "laughing", advisor, Localization.Literal("那是您自己的回声！"))
        ]);
        yield return Wait.Seconds(1.5f);
        TalkView.Instance.Tap();
    }
}
