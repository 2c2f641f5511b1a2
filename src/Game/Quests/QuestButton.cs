namespace Lanting;

/// <summary>A quest in small, as a round button: its picture, a ring for how far it is, a bead while its reward waits and a tick once it was taken.</summary>
public abstract class QuestButton : Component
{
    readonly Image _icon, _progress;
    readonly SceneObject _achieved, _collected;

    /// <param name="box">A square.</param>
    protected QuestButton(SceneObject box)
    {
        box.Add(new Image { Sprite = Pictures.Get("menu/plain") });
        box.Add<Button>().Clicked += OnClicked;
        SceneObject ring = Pieces.Passive(Ui.Image(box, "Ring", Place.Fill(-5, -5, -5, -5), "ui/ring")).Owner;
        _progress = Pieces.Passive(Ui.Image(ring, "Progress", Place.Fill(), "ui/ring fill jade"));
        _progress.Kind = ImageKind.FillRadial;
        _icon = Pieces.Passive(Ui.Image(box, "Icon", Place.Fill(13, 12, 13, 14)));
        _icon.KeepAspect = true;
        _achieved = Pieces.Passive(Ui.Image(box, "Achieved", Place.TopRight(22, 22, 0, -2), "ui/badge")).Owner;
        _collected = Pieces.Passive(Ui.Image(box, "Collected", Place.TopRight(26, 26, -1, -2), "icon/tick")).Owner;
    }

    protected Quest? Quest { get; private set; }

    public void Initialize(Quest quest)
    {
        Deinitialize();
        Quest = quest;
        quest.StateChangedEvent += OnStateChanged;
        quest.ProgressChangedEvent += OnProgressChanged;
        UpdateVisual();
    }

    public virtual void Deinitialize()
    {
        if (Quest == null) return;
        Quest.StateChangedEvent -= OnStateChanged;
        Quest.ProgressChangedEvent -= OnProgressChanged;
        Quest = null;
    }

    protected abstract void OnClicked();

    protected override void OnDestroy() => Deinitialize();

    void UpdateVisual()
    {
        if (Quest == null) return; // given up because of the very change that this hears of
        _icon.Sprite = Pictures.Get($"quest/{Quest.QuestSpriteType}");
        _progress.Fill = Quest.ProgressPercent;
        (_achieved.Active, _collected.Active) = (Quest.State == QuestState.Achieved, Quest.State == QuestState.Completed);
    }

    void OnStateChanged(Quest quest, QuestState state) => UpdateVisual();
    void OnProgressChanged(long old, long progress) => UpdateVisual();
}

/// <summary>One of today's tasks; a click leads to all of them.</summary>
public sealed class DailyQuestButton(SceneObject box) : QuestButton(box)
{
    PopupManager? _popupManager;

    public void Initialize(Quest quest, PopupManager popupManager)
    {
        Initialize(quest);
        _popupManager = popupManager;
    }

    protected override void OnClicked() => _popupManager?.RequestPopup(new QuestPopupRequest(true));
}
