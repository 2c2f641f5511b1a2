namespace Lanting;

/// <summary>
/// A small knob that puts away every way in with nothing new behind it, and brings all of them back. What has news comes by itself, and keeps its
/// place when that has been read: nothing moves away under the hand.
/// </summary>
public sealed class KaiGuan : Component
{
    const string ChoiceKey = "Display";
    const int In = 1, Out = 2;
    const float SecondsBetweenLooks = 0.25f;

    /// <summary>The level from which on a display is tidy unless the player wants it otherwise.</summary>
    const int TidyFrom = 12;

    /// <summary>A bead, or a view that is switched on.</summary>
    static readonly string[] Marks = ["New", "FirstTime", "On"];

    readonly List<(HUDRegion Region, SceneObject Disc)> _buttons = [];
    readonly HashSet<HUDRegion> _away = [], _come = [];
    readonly Image _arrow;
    readonly LocalizedText _word;
    readonly ParticleSystem _burst;

    public KaiGuan(SceneObject parent, string name)
    {
        SceneObject knob = HUDDisc.Create(parent, name, 44, "menu/up", "hud.tidy", OnClick).Owner;
        (_arrow, _word) = (knob.Need<Image>(), knob.Find("Word")!.Need<LocalizedText>());
        _burst = HUDSparks.Create(knob, Place.Center(0, 0), HUDSparks.Few);
        knob.Add(this);
        Region = knob.Add(new HUDRegionElement());
    }

    public HUDRegionElement Region { get; }
    public bool IsOut { get; private set; } = true;

    public void Add(HUDRegion region, SceneObject disc) => _buttons.Add((region, disc));

    public void Initialize()
    {
        int choice = Progress.GetInt(ChoiceKey);
        Show(choice == Out || choice == 0 && UserInfo.level < TidyFrom);
        Every(SecondsBetweenLooks, SecondsBetweenLooks, LookRound);
    }

    /// <summary>For a guide that points at one of the buttons.</summary>
    public void Unfold() => Show(true);

    public static bool HasNews(SceneObject disc) => Array.Exists(Marks, mark => disc.Find(mark) is { Active: true });

    void OnClick()
    {
        Progress.Set(ChoiceKey, IsOut ? In : Out);
        Show(!IsOut);
        _burst.Play();
        AudioManager.Play(Clip.ToggleClick);
    }

    void Show(bool isOut)
    {
        IsOut = isOut;
        _arrow.Sprite = Pictures.Get(isOut ? "menu/up" : "menu/down");
        _word.LocalizedString = Localization.Key(isOut ? "hud.tidy" : "hud.all");
        _come.Clear();
        LookRound();
    }

    void LookRound()
    {
        foreach (var (region, disc) in _buttons)
        {
            if (HasNews(disc)) _come.Add(region);
            bool isAway = !IsOut && !_come.Contains(region);
            if (isAway == _away.Contains(region)) continue;
            if (isAway)
            {
                _away.Add(region);
                region.RequestHide(this);
                continue;
            }
            _away.Remove(region);
            region.RequestShow(this);
            if (!IsOut) disc.Add(new HUDArrival());
        }
    }
}
