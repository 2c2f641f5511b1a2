namespace Lanting;

/// <summary>A friend's town takes its time to come. Whoever doesn't want to wait stays at home.</summary>
public sealed class JourneyPanel : Panel
{
    const float Unnoticed = 1.5f;

    static JourneyPanel? _instance;

    Patience? _waiting;

    /// <summary>The ring of petals turns above it.</summary>
    JourneyPanel(SceneObject box) : base(box, Place.Center(430, 176, 0, -160), isSmall: true)
    {
        GameText.Create(View, "Text", Place.Fill(36, 22, 36, 96), "visit.far", 20, Palette.Ink);
        Button(View, "Stay", Place.Bottom(220, 60, 26), "visit.stay", OnCloseClicked);
    }

    /// <summary>Quick answers need no question.</summary>
    internal static void Offer(Patience waiting) => ServerLink.Instance.AfterReal(Unnoticed, () =>
    {
        if (waiting.IsOver) return;
        JourneyPanel panel = MessagePanel.ForAllScenes(ref _instance, box => new JourneyPanel(box));
        panel._waiting = waiting;
        panel.Show();
    });

    protected override void OnUpdate()
    {
        if (_waiting!.IsOver) Hide();
        else base.OnUpdate();
    }

    protected override void OnCloseClicked()
    {
        _waiting!.End();
        base.OnCloseClicked();
    }
}
