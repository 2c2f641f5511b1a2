namespace Lanting;

/// <summary>A speech bubble: a few seconds of small talk over a house or somebody on the road.</summary>
public sealed class TalkBuilding : GridTileIcon, IPointerClickHandler
{
    const float Seconds = 5;

    /// <summary>Who speaks, by the number of the table.</summary>
    static readonly string[] Speakers = ["walker", "cart", "boat", "home", "shop", "community", "landmark"];

    /// <summary>Bubbles that can be read now.</summary>
    static readonly List<TalkBuilding> Speaking = [];

    readonly SpeechBubble _bubble;
    GridTileIconManager? _iconManager;
    float _time = Seconds;

    static TalkBuilding() => Statics.OnReset(Speaking.Clear);

    public TalkBuilding(SceneObject box)
    {
        _bubble = SpeechBubble.Create(box, Place.Bottom(0, 0));
        Tweener = PopIn(box);
    }

    /// <summary>Says a line of a table. A bubble that is already there changes its words and keeps its time.</summary>
    public void Show(int count, GridTileIconManager iconManager)
    {
        _iconManager = iconManager;
        _bubble.Say((uint)count < (uint)Speakers.Length ? Voices.Pick(Speakers[count]) : Localization.EmptyLocalizedString);
        _bubble.TakesPointer = Speaker != null;
    }

    /// <summary>The bubble hides signs of its house, so a tap on it is for the house, unless a neighbour's ribbon or bag lies there.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (Scenes.FindFirst<BagSweep>()?.TakeAt(e.Position, e.Hit.Object!) != true) Speaker?.OnPointerClick(e);
    }

    /// <summary>Whose click it is: the building's. People on the road take none.</summary>
    IPointerClickHandler? Speaker => _iconManager?.Owner.Get<IPointerClickHandler>();

    protected override void OnDestroy()
    {
        Speaking.Remove(this);
        base.OnDestroy();
    }

    /// <summary>Whoever would talk over somebody else's words or below a button, or repeat what was said, keeps his words to himself.</summary>
    void BeginOrFallSilent()
    {
        RectF area = _bubble.Area;
        if (!IsCovered(area) && !Speaking.Exists(other => other.Exists() && (other._bubble.Area.Overlaps(area) || other._bubble.Words == _bubble.Words)))
        {
            Speaking.Add(this);
            return;
        }
        _bubble.Owner.Active = false;
        _time = 0;
    }

    /// <summary>Something of the display lies over its rim.</summary>
    static bool IsCovered(RectF area)
    {
        if (Camera.Main is not { } camera || EventSystem.Current is not { } pointer) return false;
        List<PointerHit> hits = [];
        for (int i = 0; i < 9; i++)
        {
            pointer.HitAll(camera.ToScreen(new Vector3(area.X + area.Width * (i % 3) / 2, area.Y + area.Height * (i / 3) / 2, 0)), hits);
            if (hits.Exists(hit => hit.Camera == null)) return true;
        }
        return false;
    }

    protected override void OnUpdate()
    {
        if (_time == Seconds) BeginOrFallSilent();
        _time -= Time.Delta;
        if (_time >= 0 || _iconManager == null) return;
        // While it fades the next one may already be there.
        _iconManager.RemoveIcon(GridTileIconType.talk);
        _iconManager = null;
    }
}
