namespace Lanting;

/// <summary>Plays a <see cref="TestGame"/> by its pointer alone, with calm hands: finds the thing on the screen, moves the view when it must, clicks, and looks.</summary>
public sealed class Player(TestGame game)
{
    const float Look = 0.8f;

    static readonly string[] WaysOut = ["Close", "Collect", "Continue"];

    readonly List<PointerHit> _hits = [];

    HeadlessHost Host => game.Host;
    static IsometricIsland Island => IsometricIsland.Current!;
    static IsometricGrid Grid => Island.IsometricGrid;

    /// <summary>The part of the view that no button covers, and how far it goes from there.</summary>
    static Vector2 Middle => new(Screen.Width / 2f, Screen.Height * 0.55f);
    static Vector2 Reach => new(Screen.Width * 0.28f, Screen.Height * 0.2f);

    /// <summary>From the opening picture to the open island.</summary>
    public void EnterTown(bool isNewcomer, bool guided = false)
    {
        game.WaitFor("Welcome");
        Rest(Look);
        if (!guided) StageDirector.DeclineGuides();
        if (isNewcomer) Press("Accept");
        game.Host.RunUntil(() => Const.islogin);
        Rest(Look);
        if (Panel.IsAnyShown)
        {
            Rest(Look);
            Press("NoticeControl/View/Read");
        }
        Press("Play");
        game.WaitFor("Game");
        // Whoever is led is led from the map on.
        if (!guided && !Whereabouts.Island.IsValid()) OpenIsland(IslandId.Island01);
    }

    /// <summary>From the map, with the card that a tap opens.</summary>
    public void OpenIsland(IslandId island)
    {
        Rest(2);
        Celebrate();
        Host.Click(Camera.Main!.ToScreen(new Vector3(WorldMapIsland.Places[(int)island], 0)));
        Rest(1);
        Press("Buttons/Open");
        game.WaitForTown();
        Rest(2);
    }

    public void Press(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            Host.Click(button);
            Rest(Look);
        }
    }

    /// <summary>Takes what comes uninvited: the reward of a new level, the present of the day, a find, a citizen with a story. Offers are declined.</summary>
    public void Celebrate()
    {
        for (int i = 0; i < 60; i++)
        {
            if (TalkView.Instance.IsTalking) Press("Talk/Scene/Sheet");
            else if (Panel.IsAnyShown || PopupManagerView.Instance.TopPopup != null) GetOnWithWindow();
            else
            {
                // What closed by itself may have done so only now.
                if (i > 0) Rest(Look);
                return;
            }
        }
        throw new InvalidOperationException($"{PopupManagerView.Instance.TopPopup?.GetType().Name} has no end.");
    }

    /// <summary>Closes it if it lets him, else presses what it offers, or taps right into it.</summary>
    void GetOnWithWindow()
    {
        List<Button> buttons = [];
        if (Panel.IsAnyShown) Host.Press(Keys.Escape);
        else PopupManagerView.Instance.TopPopup!.View.Collect(buttons);
        buttons.RemoveAll(button => !button.IsUsable);
        Button? way = WaysOut.Select(name => buttons.Find(button => button.Owner.Name == name)).FirstOrDefault(button => button != null) ?? buttons.LastOrDefault();
        Host.Click(way == null ? new Vector2(Screen.Width / 2f, Screen.Height * 0.35f) : way.Rect.WorldArea.Center);
        Rest(Look);
    }

    /// <summary>Its button may have been put away.</summary>
    public void TakeFromWarehouse()
    {
        Scenes.FindFirst<HUDView>()!.Reveal("Warehouse");
        Rest(Look);
        Press("Display/Warehouse", "WarehouseItem/Button");
    }

    /// <summary>Out of the shop into the hand.</summary>
    public void Choose(BuildingProperties kind)
    {
        Press("Display/Shop");
        ShopPopup shop = PopupManagerView.Instance.GetPopup<ShopPopup>()!;
        Click(shop.GetTutorialTabTarget(kind.Type switch
        {
            "residential" => ShopMenuTabs.Residential, "commercial" => ShopMenuTabs.Commercial, "community" => ShopMenuTabs.Community, "landmark" => ShopMenuTabs.Landmarks, _ => ShopMenuTabs.Decorations
        }));
        SceneObject? card = Scenes.FindAll<BuildingShopItem>().ConvertAll(item => item.Owner)
            .Find(item => item.Find("Buy")!.Active && item.Find("Name")!.Need<Text>().Value == kind.LocalizedName.Translate());
        Click((card ?? throw new InvalidOperationException($"The shop doesn't show {kind.BaseKey}.")).Find("Buy")!.Transform);
        if (PopupManagerView.Instance.TopPopup is BuildingPopup1) Press("BuildingPopup1/View/Buy");
    }

    /// <summary>Taps through what people say, and follows the advisor's hand, until nobody has had a word for a while.</summary>
    public void Listen()
    {
        for (int i = 0, quiet = 0; i < 300; i++)
        {
            quiet++;
            if (TalkView.Instance.IsTalking) Host.Click("Talk/Scene/Sheet");
            else if (PointedAt() is { } place) Host.Click(place);
            else if (Scenes.FindObject("TutorialDialog") is { Active: true }) Host.Click(new Vector2(Screen.Width / 2f, Screen.Height * 0.6f));
            else if (PopupManagerView.Instance.TopPopup != null) GetOnWithWindow();
            else if (!Const.yindaofinish || quiet < 4)
            {
                Rest(0.5f);
                continue;
            }
            else return;
            quiet = 0;
            Rest(0.5f);
        }
        throw new InvalidOperationException($"They never stop talking: {game.Game.TutorialManager.ActiveTutorial?.TutorialType}, {PopupManagerView.Instance.TopPopup?.GetType().Name}.");
    }

    /// <summary>Taps what is shown: the advisor's text, or what the hand points at; without either does what a window asks for.</summary>
    public string FollowGuide()
    {
        if (TalkView.Instance.IsTalking)
        {
            string line = Scenes.FindObject("Talk/Scene/Sheet/Line")!.Need<Text>().Value;
            Host.Click("Talk/Scene/Sheet");
            Rest(0.2f);
            return "hears " + line;
        }
        SceneObject canvas = Scenes.FindObject("TutorialPointer")!;
        SceneObject dialog = Scenes.FindObject("TutorialDialog")!;
        SceneObject? sheet = new[] { "Left", "Right" }.Select(side => dialog.Find(side + "/Sheet")!).FirstOrDefault(one => one.IsActive);
        if (sheet?.Find("Next") is { Active: true })
        {
            Host.Click(sheet.Rect.WorldArea.Center);
            Rest(0.5f);
            return "reads " + sheet.Find("Text")!.Need<Text>().Value;
        }
        if (canvas.Find("Pointer") is { IsActive: true } pointer)
        {
            Vector3 place = pointer.Transform.Position;
            Host.Click(new Vector2(place.X, place.Y));
            Rest(0.8f);
            return $"taps {place}";
        }
        switch (PopupManagerView.Instance.TopPopup)
        {
            case LevelUpPopup: Celebrate(); return "celebrates";
            case BuildConfirmPopup: Press("Finish"); Rest(1); return "places";
            case RoadSelectionPopup:
                Building home = IsometricIsland.Current!.BuildingsOnIsland.First(building => building is KVOResidentialBuilding);
                Host.Click(ScreenPlaceOf(new GridIndex(home.Index.u + 1, home.Index.v)));
                Rest(0.3f);
                Press("Confirm");
                return "lays a road";
            default: Rest(1); return "waits";
        }
    }

    /// <summary>What the advisor's hand points at, none while it rests. Without a window nothing is painted, and the hand takes the whole easel for a small sign.</summary>
    public static Vector2? PointedAt()
    {
        if (Scenes.FindObject("TutorialPointer")!.Find("Pointer") is not { Active: true } pointer) return null;
        Vector2 hand = new(pointer.Transform.Position.X, pointer.Transform.Position.Y);
        if (PopupManagerView.Instance.TopPopup != null || StageDirector.RunningModel?.Game?.TutorialManager.ActiveTutorial is Guide) return hand; // a sign may stand behind a button
        BuySign? sign = Scenes.FindAll<BuySign>().Find(sign => Vector2.Distance(hand, OnScreen(sign)) < 60);
        return sign == null ? hand : OnScreen(sign);

        static Vector2 OnScreen(BuySign sign) => Camera.Main!.ToScreen(sign.Transform.Position + new Vector3(0, 44, 0));
    }

    public void Click(Transform part)
    {
        Host.Click(((RectTransform)part).WorldArea.Center);
        Rest(Look);
    }

    /// <summary>The last way out that the window offers when money is short.</summary>
    public void PayInGold() => Click(Scenes.FindObject("Options") is { } options ? options.Child(options.ChildCount - 1).Transform : throw new InvalidOperationException("Nothing can be paid in gold."));

    public void Rest(float seconds) => Host.Step((int)MathF.Ceiling(seconds * 30), 1 / 30f);

    public void LayRoad(IEnumerable<GridIndex> cells)
    {
        Celebrate();
        Press("Display/Roads");
        foreach (GridIndex cell in cells)
        {
            Host.Click(ScreenPlaceOf(cell));
            Rest(0.15f);
        }
        Press("Confirm");
    }

    /// <summary>Carries the building that is in the hand to its place, by stages when that lies out of view.</summary>
    public void CarryTo(GridIndex cell)
    {
        PreviewBuilding preview = Island.Builder.PreviewTile!;
        Vector3 to = Grid.GetWorldPositionForGridIndex(cell) + new Vector3(0, IsometricGrid.ElementSize.Y * (preview.Properties.Size.v - 1) / 2, 0);
        ScreenPlaceOf(cell);
        for (int stage = 0; stage < 5 && preview.Index != cell; stage++)
        {
            if (PlaceThatHits(preview.Owner, null) == null) ScreenPlaceOf(preview.Index);
            Vector2 from = PlaceThatHits(preview.Owner, null) ?? throw new InvalidOperationException($"Nothing of {preview.Owner} can be grasped.");
            Host.Drag(from, Vector2.Clamp(Camera.Main!.ToScreen(to), Middle - 1.25f * Reach, Middle + 1.25f * Reach));
            Rest(0.4f);
        }
        if (preview.Index != cell) throw new InvalidOperationException($"The building went to {preview.Index} instead of {cell}.");
    }

    /// <summary>Taps a building, or the sign over it.</summary>
    public void Tap(Building building)
    {
        Celebrate();
        ScreenPlaceOf(building.Index);
        Celebrate();
        Host.Click(PlaceThatHits(building.Owner, building.Owner.Get<OverlayLink>()?.OverlayParent) ?? throw new InvalidOperationException($"{building.Owner} is out of reach behind {_hits.FirstOrDefault().Object}."));
        Rest(Look);
    }

    /// <summary>Moves the view until the cell lies where no button is, and tells where.</summary>
    public Vector2 ScreenPlaceOf(GridIndex cell)
    {
        Vector3 world = Grid.GetWorldPositionForGridIndex(cell) - new Vector3(0, IsometricGrid.ElementSize.Y / 2, 0);
        for (int attempt = 0; attempt < 8; attempt++)
        {
            Vector2 off = Camera.Main!.ToScreen(world) - Middle;
            if (Math.Abs(off.X) <= Reach.X && Math.Abs(off.Y) <= Reach.Y) break;
            Vector2 pull = Vector2.Clamp(off, -Reach, Reach);
            Host.Pan(Middle, Middle - pull, 30);
            Rest(0.5f);
        }
        return Camera.Main!.ToScreen(world);
    }

    /// <summary>Like an eye that looks for a free spot: the middle first, then all over the picture.</summary>
    Vector2? PlaceThatHits(SceneObject thing, SceneObject? signs)
    {
        RectF bounds = thing.Get<Collider>()!.Bounds;
        for (int i = 0; i < 60; i++)
        {
            Vector2 part = i == 0 ? new Vector2(0.5f, 0.4f) : new Vector2(0.1f + i % 6 * 0.16f, 0.1f + i / 6 * 0.12f);
            Vector2 place = Camera.Main!.ToScreen(new Vector3(bounds.Min + part * new Vector2(bounds.Width, bounds.Height), 0));
            EventSystem.Current!.HitAll(place, _hits);
            for (SceneObject? at = _hits.Count > 0 ? _hits[0].Object : null; at != null; at = at.Parent)
                if (at == thing || at == signs) return place;
        }
        return null;
    }
}
