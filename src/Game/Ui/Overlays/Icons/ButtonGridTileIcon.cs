namespace Lanting;

/// <summary>A sign that can be tapped. Some say in words what is missing, now this way, now that.</summary>
public class ButtonGridTileIcon : GridTileIcon
{
    const float SecondsBetweenHints = 60;
    const int HintsInAGroup = 3;

    static readonly string[] Hints =
    [
        "哎~招工难啊~急聘伙计！（急需人口）", "本店招伙计~待遇丰厚！（急需人口）", "招工啦！一日三文工钱！快来啦~（急需人口）",
        "想致富先修路~（急需铺路）", "没路怎么去赶集啊？（急需铺路）", "咱要愚公移山吗？（急需铺路）"
    ];

    readonly int _hintGroup;
    readonly LocalizedText? _hint;
    Action? _onClicked;

    /// <param name="hintGroup">1 calls for workers, 2 for roads, 0 says nothing.</param>
    public ButtonGridTileIcon(SceneObject box, string picture, int hintGroup = 0) : base(box, picture)
    {
        Picture!.TakesPointer = true;
        box.Add<Button>().Clicked += OnClicked;
        _hintGroup = hintGroup;
        if (hintGroup == 0) return;
        SceneObject bubble = Ui.Image(box, "Hint", Place.Top(250, 58, -54), "ui/bubble").Owner;
        bubble.Get<Image>()!.TakesPointer = false;
        _hint = GameText.Create(bubble, "Text", Place.Fill(12, 4, 12, 10), 17, Palette.Ink);
    }

    public void Init(Action onClicked) => _onClicked = onClicked;

    public void OnClicked() => _onClicked?.Invoke();

    protected override void OnStart()
    {
        if (_hint != null) Every(0, SecondsBetweenHints, ChangeHint);
    }

    void ChangeHint() => _hint!.LocalizedString = Localization.Key(Hints[(_hintGroup - 1) * HintsInAGroup + Dice.Range(0, HintsInAGroup)]);
}
