namespace Lanting;

/// <summary>A guest praises the town: lanterns rise for a while, then the host says thanks, or the server why not.</summary>
public sealed class FangWen : Panel
{
    const float AnimationSeconds = 3.4f;

    static readonly Color Dark = new(30, 16, 20, 130);

    readonly FigureWindow _host;
    readonly Text _name;
    readonly LocalizedText _town, _words;
    readonly Text _reason;
    readonly SceneObject _question, _fankui, _dianZan;
    readonly Button _like;
    readonly ParticleSystem _lanterns, _burst;
    readonly Tweener _thumb;
    bool _isPraising;

    public FangWen(SceneObject box) : base(box, Place.Center(690, 430), "like.title")
    {
        _host = new FigureWindow(View, "Host", Place.TopLeft(270, 320, 42, 60));
        _name = GameText.Verbatim(View, "Name", Place.TopStrip(38, 72, 336, 44), "", 27, Palette.Lacquer);
        _town = GameText.Create(View, "Town", Place.TopStrip(28, 112, 336, 44), 18, Palette.InkSoft);
        _town.TextField.Rich = false;

        _question = Ui.Box(View, "Question", Place.Fill(336, 150, 44, 46));
        GameText.Create(_question, "Words", Place.TopStrip(90, 6), "like.question", 20, Palette.Ink);
        _like = Button(_question, "DianZan", Place.Bottom(230, 66, 14), "like.do", DianZan, "ui/button gold");

        _fankui = Ui.Box(View, "Answer", Place.Fill(336, 150, 44, 46));
        _words = GameText.Create(_fankui, "Words", Place.TopStrip(90, 6), 20, Palette.Ink);
        _reason = Ui.Text(_fankui, "Reason", Place.TopStrip(90, 6), "", 20);
        (_reason.Color, _reason.Rich) = (Palette.Ink, false);
        WaysOn = [_like, Button(_fankui, "QueDing", Place.Bottom(200, 60, 16), "ok", OnCloseClicked)];

        _dianZan = Ui.Box(box, "DianZanAnimation", Place.Fill());
        Ui.Image(_dianZan, "Dark", Place.Fill(-200, -200, -200, -200)).Color = Dark;
        _lanterns = Ui.Box(_dianZan, "Lanterns", Place.Bottom(0, 0, -20)).Add(new ParticleSystem(Rising));
        SceneObject rays = Pieces.Passive(Ui.Image(_dianZan, "Rays", Place.Center(560, 560), "scene/rays")).Owner;
        rays.Need<Image>().Color = new Color(255, 255, 255, 130);
        SceneObject thumb = Pieces.Passive(Ui.Image(_dianZan, "Thumb", Place.Center(170, 170), "icon/thumb")).Owner;
        _burst = HUDSparks.Create(_dianZan, Place.Center(0, 0), HUDSparks.Many);
        _thumb = _dianZan.Add(new Tweener(
            Scaling.Pop(thumb.Transform, 0.1f, 0.5f),
            Scaling.Pop(rays.Transform, 0.2f, 0.8f)));
    }

    static ParticleLook Rising => new()
    {
        Picture = "icon/lantern", Rate = 12, Duration = 2.4f, Life = (2.2f, 3.2f), Speed = (230, 380), Angle = (82, 98), Size = (0.5f, 1.3f), Spin = (-14, 14),
        Area = new Vector2(1180, 20), Max = 60, InWorld = false, Colors = [Color.White, Color.White, Color.White, new Color(255, 255, 255, 0)]
    };

    protected override void Opened()
    {
        FriendInfo host = MyGameServer.searchInfo;
        _host.Dress(host.iconIndex, WornEquipment.Parse(host.Level_zb));
        _name.Value = host.niCheng;
        _town.LocalizedString = Localization.Literal(host.shangHuiName);
        (View.Active, _question.Active, _fankui.Active, _dianZan.Active) = (true, true, false, false);
        _like.Interactable = true;
    }

    /// <summary>While the lanterns rise there is nothing to close.</summary>
    protected override void OnCloseClicked()
    {
        if (!_isPraising) base.OnCloseClicked();
    }

    void DianZan()
    {
        _like.Interactable = false;
        Patience patience = new(() => Answer("network.retry"));
        MyGameServer.SetLike(MyGameServer.friendID, outcome =>
        {
            if (!patience.End() || !this.Exists()) return;
            if (outcome != 1)
            {
                Answer(MyGameServer.errorMsg);
                return;
            }
            MyGameServer.searchInfo.likeCount++;
            LiXianShouYi.Settle(MyGameServer.friendID);
            if (IsActive) Run(Praise()); // he may have closed the sheet
        });
    }

    IEnumerator Praise()
    {
        _isPraising = true;
        (View.Active, _dianZan.Active) = (false, true);
        AudioManager.Play(Clip.TreasureChestBurstOpen);
        _thumb.Restart();
        _lanterns.Play();
        _burst.Play();
        yield return Wait.RealSeconds(AnimationSeconds);
        _isPraising = false;
        (View.Active, _dianZan.Active) = (true, false);
        AudioManager.Play(Clip.RewardPling);
        Answer(null);
    }

    /// <param name="reason">None when the host is pleased.</param>
    void Answer(string? reason)
    {
        if (!this.Exists()) return;
        (_question.Active, _fankui.Active) = (false, true);
        (_words.Owner.Active, _reason.Owner.Active) = (reason == null, reason != null);
        if (reason == null) _words.LocalizedString = Localization.Key("like.thanks");
        else _reason.Value = MessagePanel.Look(reason);
    }
}
