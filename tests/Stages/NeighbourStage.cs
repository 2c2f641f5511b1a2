namespace Lanting;

/// <summary>A walk through the town of a neighbour, as the server hands it out.</summary>
public sealed class NeighbourStage : Stage
{
    const int Qinglan = 1001;

    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        int? outcome = null;
        MyGameServer.CheckFriendFile(Qinglan, answer => outcome = answer);
        yield return Wait.Until(() => outcome == 1);
        Const.isVisting = true;
        StorageController.NewStorageController(Qinglan);
        model.StartGame();
        Loader.LoadScene(new OtherGameSceneRequest(model));
        yield return Wait.Until(() => StageDirector.Stands("FriendGame"));
        model.Game!.IslandsManager.OpenIsland(IslandId.Island01);
        yield return Wait.Seconds(2);
        yield return Wait.Until(() => !CinematicEffect.Instance.IsShowing);
    }
}
