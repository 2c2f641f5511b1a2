namespace Lanting;

/// <summary>What drifts through the air of the open island: petals, snow, leaves or sand, one kind for each of the eight.</summary>
public sealed class HuaBan : SingletonBehaviour<HuaBan>
{
    static readonly DriftLook[] Looks =
    [
        new("petal") { Speed = new Vector2(-34, -30), Size = (0.7f, 1.3f), Sway = 26, Spin = 90 },
        new("snowflake") { Count = 30, Speed = new Vector2(-18, -34), Size = (0.4f, 0.9f), Sway = 18 },
        new("leaf") { Count = 14, Speed = new Vector2(-46, -26), Size = (0.7f, 1.2f), Sway = 30, Spin = 100 },
        new("maple leaf", "leaf", "maple leaf") { Count = 14, Speed = new Vector2(-40, -32), Size = (0.7f, 1.2f), Sway = 30, Spin = 100 },
        new("dust") { Speed = new Vector2(90, -8), Size = (0.12f, 0.35f), Sway = 10, Spin = 60, Color = new Color(255, 255, 255, 120) },
        new("petal", "leaf") { Count = 14, Speed = new Vector2(-52, -22), Size = (0.6f, 1.1f), Sway = 34, Spin = 100 },
        new("snowflake", "snowflake", "sparkle") { Count = 30, Speed = new Vector2(-14, -24), Size = (0.35f, 0.8f), Sway = 20 },
        new("dust", "chip") { Count = 20, Speed = new Vector2(120, -12), Size = (0.12f, 0.35f), Sway = 8, Spin = 80, Color = new Color(255, 255, 255, 130) }
    ];

    readonly SceneObject[] _kinds;

    public HuaBan(SceneObject canvas) => _kinds = [.. Looks.Select((look, i) =>
    {
        SceneObject kind = Ui.Box(canvas, $"Drift{i + 1}", Place.Fill());
        kind.Add(new Drift(look));
        return kind;
    })];

    public static void ChangeTexture()
    {
        if (IsAvailable) Instance.Refresh();
    }

    protected override void OnStart() => Refresh();

    void Refresh()
    {
        int shown = Const.curLandId_all.IsValid() ? (int)Const.curLandId_all : Dice.Range(0, _kinds.Length);
        for (int i = 0; i < _kinds.Length; i++) _kinds[i].Active = i == shown;
    }
}
