namespace Lanting;

/// <summary>How many people like a town. A new number comes with a little leap.</summary>
public sealed class HUDLikesAmount : Component
{
    readonly LocalizedText _text;
    readonly Tweener _likeChangedTweener;
    int _likes = -1;

    public HUDLikesAmount(SceneObject box)
    {
        _text = Pieces.Counter(box, "Counter", Place.Fill(14), "icon/thumb");
        _likeChangedTweener = box.Add(new Tweener(Scaling.Swell(box.Transform, 1.22f, 0.5f)));
    }

    protected override void OnUpdate()
    {
        int likes = MyGameServer.searchInfo.likeCount;
        if (likes == _likes) return;
        if (_likes >= 0) _likeChangedTweener.Restart();
        _likes = likes;
        _text.LocalizedString = Localization.Integer(likes);
    }
}
