namespace Lanting;

/// <summary>What drifts through the air of the open island: petals, snow, leaves or sand, one kind for each of the eight.</summary>
public sealed class HuaBan : SingletonBehaviour<HuaBan>
{
    readonly SceneObject[] _lizis;

    public HuaBan(SceneObject[] lizis) => _lizis = lizis;

    public static void ChangeTexture()
    {
        if (IsAvailable) Instance.Refresh();
    }

    protected override void OnStart() => Refresh();

    void Refresh()
    {
        int shown = Const.curLandId_all.IsValid() ? (int)Const.curLandId_all : Dice.Range(0, _lizis.Length);
        for (int i = 0; i < _lizis.Length; i++) _lizis[i].Active = i == shown;
    }
}
