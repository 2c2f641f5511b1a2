namespace Lanting;

/// <summary>Tells that the game's server doesn't answer. The town goes on meanwhile: what the server missed follows later.</summary>
public sealed class LostSign : Component
{
    const float SecondsBetweenQuestions = 5;

    readonly SceneObject _internetObj;
    double _nextQuestion;

    public LostSign(SceneObject box)
    {
        _internetObj = Ui.Image(box, "Lost", Place.Top(460, 38, 66), "ui/plate").Owner;
        Ui.Image(_internetObj, "Icon", Place.Left(32, 32, 10, 1), "icon/exclamation");
        GameText.Create(_internetObj, "Text", Place.Fill(48, 0, 14, 3), "network.lost", 16, Palette.PaperLight).TextField.Fit = TextFit.Shrink;
        _internetObj.Active = false;
    }

    protected override void OnUpdate()
    {
        bool lost = !MyGameServer.IsReachable;
        if (_internetObj.Active != (lost && HomeServer.IsElsewhere)) _internetObj.Active = !_internetObj.Active;
        if (!lost || Time.UnscaledNow < _nextQuestion) return;
        _nextQuestion = Time.UnscaledNow + SecondsBetweenQuestions;
        ThirdManager.Chaxun();
    }
}
