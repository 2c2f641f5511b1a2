namespace Lanting;

/// <summary>A house in the hand, one being built with a practised player's haste, and one that waits for its ribbon to be cut.</summary>
public sealed class PlacingStage : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model).Road(RoadType.Road, 10, 15, 21, 15)
            .Building("grassHouse01", 13, 14).Building("grassHouse03", 17, 14, level: 4, mirrored: true)
            .Building("grassHouse02", 13, 17, state: BuildingState.WaitingForConstructionFinish).Open();
        UserInfo.Level_xl = 4;
        Builder builder = IsometricIsland.Current!.Builder;
        BuildingProperties house = model.Game!.Properties.GetProperties<BuildingProperties>("grassHouse05")!;
        builder.BeginBuild(house, false, true, true);
        builder.FinishBuild(null);
        yield return Wait.Seconds(3);
        builder.BeginBuild(house, false, true, true);
        IsometricIsland.Current.CameraOperator.ScrollAndZoom(builder.PreviewTile!.Owner, 420);
    }
}

/// <summary>A house in the hand where no road leads.</summary>
public sealed class LonelyPlaceStage : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model).Building("grassHouse03", 17, 14, level: 4).Open();
        BuildingProperties house = model.Game!.Properties.GetProperties<BuildingProperties>("grassHouse05")!;
        model.Game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(house, Currency.CashCurrency(900), true, BuildFinishType.Normal));
    }
}

/// <summary>A house in the hand, and no free plot in the whole town.</summary>
public sealed class NoRoomStage : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model).Building("grassHouse03", 17, 14, level: 4).Open();
        PaveEverything();
        BuildingProperties house = model.Game!.Properties.GetProperties<BuildingProperties>("grassHouse05")!;
        model.Game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(house, Currency.CashCurrency(900), true, BuildFinishType.Normal));
    }

    public static void PaveEverything()
    {
        IsometricIsland island = IsometricIsland.Current!;
        island.RoadBuilder.BeginRoad(RoadType.Road);
        foreach (ExpansionBlock block in island.Expansions.AllBlocks.Where(block => block.Unlocked))
            foreach (GridElement cell in block.Cells().Where(cell => cell.Tile == null)) island.RoadBuilder.PlaceRoad(cell.Index);
        island.RoadBuilder.ApplyRoads();
    }
}

/// <summary>A landmark in the hand, its reach on the ground, while all cranes are busy and money is short.</summary>
public sealed class CarryingStage : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model).Road(RoadType.Road, 10, 15, 23, 15).Building("grassHouse03", 17, 14, level: 4).Building("grassBakery", 17, 17, level: 2).Open();
        Game game = model.Game!;
        Builder builder = IsometricIsland.Current!.Builder;
        for (int site = 0; site < game.CraneManager.MaxBuildCount; site++)
        {
            builder.BeginBuild(game.Properties.GetProperties<BuildingProperties>("grassHouse05")!, false, true, true);
            builder.FinishBuild(null);
        }
        BuildingProperties landmark = game.Properties.GetProperties<BuildingProperties>("famousChina")!;
        game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(landmark, Currency.CashCurrency(20000), true, BuildFinishType.Normal));
        yield return null;
        IsometricIsland.Current.CameraOperator.ScrollAndZoom(builder.PreviewTile!.Owner, 480);
    }
}
