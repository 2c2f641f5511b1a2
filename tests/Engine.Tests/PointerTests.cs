/*
 * Drives clicks, drags, touches, keys and hit tests through a headless host and checks what
 * reaches the listeners. Put places an image with a Probe on one shared canvas, the probes append
 * to _told, and Events returns the pointer lines and empties the list, so an assertion sees only
 * what came since the last reading. Tests about what lies in front skip the events and ask HitsAt
 * or Top for the hits. The host must exist before Put, Root or EventSystem.Current are used,
 * because they reach the running game through static members.
 */
using static Lanting.Engine.Tests.Trees;
using Keys = Microsoft.Xna.Framework.Input.Keys;

namespace Lanting.Engine.Tests;

public class PointerTests
{
    /// <summary>
    /// Place.Center boxes, and world objects that share a camera's position, are hit at this point,
    /// so canvas and world tests can both use it.
    /// </summary>
    static readonly Vector2 Middle = new(640, 360);

    /// <summary>
    /// Shared by the probes Put makes, so the order of lines also holds between objects. xUnit
    /// creates the class anew for each test, so it starts empty.
    /// </summary>
    readonly List<string> _told = [];

    [Fact]
    public void From_press_to_click()
    {
        using HeadlessHost host = new();
        Put("sign", Middle);
        host.Step();
        host.Click(Middle);
        Assert.Equal(["sign down", "sign up", "sign click"], Events());
        // Two steps give two drag lines. The up comes before the end, and a press that became a
        // drag gives no click.
        host.Drag(Middle, Middle + new Vector2(40, 0), 2);
        Assert.Equal(["sign down", "sign begin", "sign drag", "sign drag", "sign up", "sign end"], Events());
        // Three pixels are too short to begin a drag, so this remains a click, while the 40 pixels
        // above began one.
        host.Drag(Middle, Middle + new Vector2(3, 0), 1);
        Assert.Equal(["sign down", "sign up", "sign click"], Events());
        host.Wheel(1, Middle);
        Assert.Equal(["sign scroll"], Events());
    }

    [Fact]
    public void Hovering_follows_what_lies_under_the_pointer()
    {
        using HeadlessHost host = new();
        SceneObject sign = Put("sign", Middle);
        // Puts the resting pointer over the sign before any click, which is where the first enter
        // comes from.
        Input.SeenPosition = Middle;
        host.Step();
        host.Click(Middle);
        // The click is framed by hovering: the sign is left before the down and entered again
        // after the click.
        Assert.Equal(["sign enter", "sign exit", "sign down", "sign up", "sign click", "sign enter"], Pointed(_told));
        // The sign moves and the pointer does not, so the exit shows that a step looks again at
        // what lies under a still pointer.
        sign.Rect.AnchoredPosition = Vector2.Zero;
        host.Step();
        Assert.Equal("sign exit", _told[^1]);
    }

    [Fact]
    public void What_comes_under_a_resting_pointer_answers_once_it_could_be_seen()
    {
        using HeadlessHost host = new();
        Put("buy", Middle);
        host.Step();
        host.Click(Middle);
        // Lies over "buy" as a later sibling, under a pointer that has just clicked there.
        Put("again", Middle);
        _told.Clear();
        // Twelve clicks 0.1 s apart stay unanswered for over a second. The click is told only
        // after the longer pause of 0.4 s that follows the loop.
        for (int i = 0; i < 12; i++)
        {
            host.Click(Middle);
            host.RunFor(0.1f);
        }
        Assert.DoesNotContain("again click", _told);
        host.RunFor(0.4f);
        host.Click(Middle);
        Assert.Contains("again click", _told);

        _told.Clear();
        Put("elsewhere", new Vector2(100, 100));
        // Of these two clicks exactly one is told. The pointer has just moved here for the first,
        // but it already rests here when TellChange comes before the second.
        host.Click(new Vector2(100, 100));
        EventSystem.TellChange();
        host.Click(new Vector2(100, 100));
        Assert.Single(_told, "elsewhere click");
    }

    [Fact]
    public void What_costs_something_dear_gives_a_resting_pointer_more_time()
    {
        using HeadlessHost host = new();
        host.Click(Middle);
        Put("dear", Middle).Add<SlowClicks>();
        // Gaps of 0.6 s would be enough for a plain sign, which answered after about 0.5 s in the
        // test above. With SlowClicks all four clicks fail, and only the 0.9 s gap lets one
        // through.
        for (int i = 0; i < 4; i++)
        {
            host.RunFor(0.6f);
            host.Click(Middle);
        }
        Assert.DoesNotContain("dear click", _told);
        host.RunFor(0.9f);
        host.Click(Middle);
        Assert.Contains("dear click", _told);
    }

    [Fact]
    public void What_comes_uninvited_answers_neither_a_moving_hand_nor_a_key_at_once()
    {
        using HeadlessHost host = new();
        SceneObject question = Put("question", Middle), known = Put("known", new Vector2(100, 100));
        // Both get 0.6 s. At 0.4 s both are too new for keys, but OnlyKeys lets a click on "known"
        // through. At 0.8 s the time is over for both.
        question.Add(new FreshClicks(0.6));
        known.Add(new FreshClicks(0.6) { OnlyKeys = true });
        host.RunFor(0.4f);
        // The pointer changes place for each click, so it is not a resting pointer that holds
        // "question" back.
        foreach (Vector2 place in new[] { Middle, new Vector2(100, 100) }) host.Click(place);
        Assert.DoesNotContain("question click", _told);
        Assert.Contains("known click", _told);
        Assert.Equal((true, true), (EventSystem.IsTooNewForKeys(question), EventSystem.IsTooNewForKeys(known)));
        host.RunFor(0.4f);
        host.Click(Middle);
        Assert.Contains("question click", _told);
        Assert.False(EventSystem.IsTooNewForKeys(known));
    }

    [Fact]
    public void A_press_without_a_pointer_is_a_whole_click_also_in_the_town()
    {
        using HeadlessHost host = new();
        // Island and house both lie off the origin, so an event left at zero coordinates would not
        // pass.
        SceneObject island = Child(Root, "Island", new Vector2(300, 200)), eye = Child(island, "Eye");
        Camera camera = eye.Add(new Camera());
        eye.Add<WorldRaycaster>();
        SceneObject house = House(island, "House", 10);
        house.Transform.LocalPosition = new Vector3(40, 30, 0);
        PointerEvent? heard = null;
        house.Add(new Listener(e => heard = e));
        // No pointer takes part, so the event has to be filled from the house: the world point is
        // the centre of its collider, and the screen position is that point seen through the
        // camera.
        EventSystem.Press(house);
        Assert.Equal((camera, false, house), (heard!.Hit.Camera, heard.Hit.IsGraphic, heard.ClickTarget));
        Assert.Equal(house.Get<Collider>()!.Bounds.Center, new Vector2(heard.Hit.World.X, heard.Hit.World.Y));
        Assert.Equal(camera.ToScreen(heard.Hit.World), heard.Position);
    }

    /// <summary>
    /// Hands on the whole event, where Probe keeps only a word, so that the test can look at the
    /// hit itself.
    /// </summary>
    sealed class Listener(Action<PointerEvent> clicked) : Component, IPointerClickHandler
    {
        public void OnPointerClick(PointerEvent e) => clicked(e);
    }

    [Fact]
    public void A_release_elsewhere_or_a_switched_off_system_makes_no_click()
    {
        using HeadlessHost host = new();
        Put("sign", Middle);
        SceneObject other = Put("other", new Vector2(100, 100));
        host.Touch(1, Middle, TouchPhase.Began);
        host.Step();
        // Pressed on "sign" and released on "other": neither gets a click, since down and up must
        // meet on the same object.
        host.Touch(1, new Vector2(100, 100), TouchPhase.Ended);
        host.Step();
        Assert.DoesNotContain("other click", _told);
        Assert.DoesNotContain("sign click", _told);

        _told.Clear();
        host.Touch(1, Middle, TouchPhase.Began);
        host.Step();
        // Switching off in the middle of a press tells the up at once, without a step and without
        // a click, so the sign is not left pressed.
        EventSystem.Current!.Enabled = false;
        Assert.Equal(["sign down", "sign up"], Events());
        // The late end of the touch and a whole click tell nothing while the system is off.
        // Nothing of them is left over when it is on again.
        host.Touch(1, Middle, TouchPhase.Ended);
        host.Step();
        host.Click(Middle);
        Assert.Empty(Events());
        EventSystem.Current.Enabled = true;
        host.Click(Middle);
        Assert.Equal(["sign down", "sign up", "sign click"], Events());
    }

    [Fact]
    public void The_front_takes_the_pointer_and_clips_and_groups_let_it_through()
    {
        using HeadlessHost host = new();
        SceneObject canvas = Ui.Canvas(Root, "Popups", CanvasOrder.Popups);
        SceneObject back = Ui.Image(canvas, "Back", Place.Center(100, 100)).Owner, front = Ui.Image(canvas, "Front", Place.Center(100, 100)).Owner;
        Assert.Same(front, Top(Middle));
        // Later siblings lie in front, so index 0 sends this one behind "Back".
        front.SiblingIndex = 0;
        Assert.Same(back, Top(Middle));
        // The group lets the pointer through "Back" although it is now in front, and the hit falls
        // to what lies behind.
        back.Add(new CanvasGroup { TakesPointer = false });
        Assert.Same(front, Top(Middle));
        front.Transform.LocalScale = Vector3.Zero;
        Assert.Null(Top(Middle));

        // The row reaches 150 above and below the middle, its list only 50. The point 100 above
        // the middle is thus on the row but outside the list, and is lost once the list clips.
        SceneObject list = Ui.Box(canvas, "List", Place.Center(100, 100)), row = Ui.Image(list, "Row", Place.Center(100, 300)).Owner;
        Assert.Same(row, Top(Middle + new Vector2(0, 100)));
        list.Add<ClipArea>();
        Assert.Null(Top(Middle + new Vector2(0, 100)));
        Assert.Same(row, Top(Middle));
    }

    [Fact]
    public void On_the_island_drawing_order_decides()
    {
        using HeadlessHost host = new();
        SceneObject island = Child(Root, "Island"), ground = Child(island, "Ground"), eye = Child(island, "Eye");
        Camera camera = eye.Add(new Camera());
        WorldRaycaster raycaster = eye.Add<WorldRaycaster>();
        ground.Add(new BoxCollider { Size = new Vector2(5000) });
        SceneObject near = House(island, "Near", 20), far = House(island, "Far", 10), same = House(island, "Same", 20);
        // The higher sorting order comes first (20 before 10). Between equals the one added later
        // wins, and the ground, which has only a collider, comes last.
        Assert.Equal([same, near, far, ground], HitsAt(Middle));
        // House puts its objects on GridObjects, so leaving out that layer takes away all three
        // and keeps the ground.
        raycaster.Mask = HitLayer.All & ~HitLayer.GridObjects;
        Assert.Equal([ground], HitsAt(Middle));

        SceneObject sign = new("Sign", Place.Center(50, 50));
        sign.Add(new Canvas { Order = CanvasOrder.World });
        sign.Add(new Image());
        sign.SetParent(island);
        Assert.Equal([sign, ground], HitsAt(Middle));

        // another world beside it, seen by a camera of its own
        SceneObject map = Child(Root, "Map", new Vector2(10_000, 0));
        // This camera fills only a tenth of the screen each way. The point (20, 20) falls inside
        // it and gives hits from both worlds, while Middle lies outside and never sees the map.
        Child(map, "Eye").Add(new Camera { Viewport = new RectF(0, 0, 0.1f, 0.1f) }).Owner.Add<WorldRaycaster>();
        map.Add(new BoxCollider { Size = new Vector2(5000) });
        Assert.Equal([sign, ground], HitsAt(Middle));
        Assert.Equal([map, ground], HitsAt(new Vector2(20, 20)));
        // Without its camera the island cannot be hit, neither the ground nor the sign.
        camera.Owner.Active = false;
        Assert.Empty(HitsAt(Middle));
    }

    [Fact]
    public void A_polygon_may_have_holes_and_turns_with_its_object()
    {
        SceneObject pond = new("Pond", new Vector2(100, 0));
        PolygonCollider collider = pond.Add(new PolygonCollider());
        // The second path cuts a hole. With the pond at x = 100 the outer square covers 60 to 140
        // and the hole 90 to 110, so 130 is inside, 100 is in the hole and 150 is outside.
        collider.SetPaths(Square(40), Square(10));
        Assert.True(collider.Contains(new Vector2(130, 0)));
        Assert.False(collider.Contains(new Vector2(100, 0)));
        Assert.False(collider.Contains(new Vector2(150, 0)));
        // Turned by 45 degrees, a corner points along x and reaches 40 times the root of 2, about
        // 56.6. That is x = 156.6, so 150 is now inside, and the bounds must have grown with it.
        pond.Transform.LocalAngles = new Vector3(0, 0, 45);
        Assert.True(collider.Contains(new Vector2(150, 0)));
        Assert.True(collider.Bounds.Contains(new Vector2(150, 0)));

        static Vector2[] Square(float half) => [new(-half, -half), new(half, -half), new(half, half), new(-half, half)];
    }

    [Fact]
    public void Keys_and_text_arrive_for_one_frame()
    {
        using HeadlessHost host = new();
        string text = "";
        int escapes = 0;
        // Throws for each letter, so the full text below shows that a fault in one listener does
        // not keep the letter from the next.
        Input.Typed += _ => throw new InvalidOperationException("the next listener hears it all the same (expected)");
        Input.Typed += letter => text += letter;
        Child(Root, "Keys").Add(new Asking(() => escapes += Input.WasPressed(Keys.Escape) ? 1 : 0));
        host.Type("澜汀");
        host.Press(Keys.Back);
        host.Press(Keys.Escape);
        host.Press(Keys.Escape);
        host.Step(2);
        // Backspace arrives as text too. Asking counts frames in which Escape was pressed, so 2
        // means the two presses were not merged into one frame.
        Assert.Equal(("澜汀\b", 2), (text, escapes));
    }

    [Fact]
    public void Clicks_by_name_find_the_active_one_and_refuse_a_covered_one()
    {
        using HeadlessHost host = new();
        SceneObject canvas = Ui.Canvas(Root, "Popups", CanvasOrder.Popups);
        int clicks = 0;
        SceneObject closed = Ui.Box(canvas, "Closed", Place.Fill()), open = Ui.Box(canvas, "Open", Place.Fill());
        // Adds 100 where the open button adds 1, so a total of 2 proves that neither click found
        // the inactive one.
        Ui.Button(closed, "Ok", Place.Center(100, 50), "", () => clicks += 100);
        Ui.Button(open, "Ok", Place.Center(100, 50), "", () => clicks++);
        closed.Active = false;
        host.Click("Ok");
        // A path may leave out levels: "Open" lies between Popups and Ok.
        host.Click("Popups/Ok");
        Assert.Equal(2, clicks);
        // Drawn last and filling the canvas, it takes the pointer. The click by name then throws
        // and names the cover instead of pressing a button no hand could reach.
        Ui.Image(canvas, "Cover", Place.Fill());
        Assert.Contains("covered by Always/Popups/Cover", Assert.Throws<InvalidOperationException>(() => host.Click("Ok")).Message);
    }

    sealed class Asking(Action ask) : Component
    {
        protected override void OnUpdate() => ask();
    }

    SceneObject Put(string name, Vector2 at)
    {
        // The first call makes the canvas and later ones find it, so all signs are siblings and
        // the one put last lies on top.
        SceneObject canvas = Root.Find("Signs") ?? Ui.Canvas(Root, "Signs", CanvasOrder.Hud);
        // Half of 80 is taken off each way so that the image is centred on the point: at Middle it
        // covers 600 to 680 by 320 to 400.
        SceneObject sign = Ui.Image(canvas, name, Place.BottomLeft(80, 80, at.X - 40, at.Y - 40)).Owner;
        sign.Add(new Probe(name, _told));
        return sign;
    }

    /// <summary>
    /// The collider makes it hittable and the sprite's sorting order ranks it among the hits.
    /// Houses on the same island overlap fully unless they are moved.
    /// </summary>
    static SceneObject House(SceneObject island, string name, int order)
    {
        SceneObject house = Child(island, name);
        house.HitLayer = HitLayer.GridObjects;
        house.Add(new SpriteRenderer { Sprite = Sprite.White, SortingOrder = order });
        house.Add(new BoxCollider { Size = new Vector2(80) });
        return house;
    }

    /// <summary>
    /// The point is in screen pixels and the front hit comes first. The list is empty when nothing
    /// is hit.
    /// </summary>
    static List<SceneObject?> HitsAt(Vector2 screen)
    {
        List<PointerHit> hits = [];
        EventSystem.Current!.HitAll(screen, hits);
        return hits.ConvertAll(hit => hit.Object);
    }

    static SceneObject? Top(Vector2 screen) => HitsAt(screen).FirstOrDefault();

    /// <summary>
    /// Drops only the three lines told while a probe comes to life. Lines such as disable or
    /// destroy would stay.
    /// </summary>
    static IEnumerable<string> Pointed(IEnumerable<string> told) => told.Where(line => !line.EndsWith("create") && !line.EndsWith("enable") && !line.EndsWith("start"));

    /// What was told since the last call, without life cycle and hovering.
    List<string> Events()
    {
        // Copied into a list before the clearing, because the filters run only when they are read
        // and would otherwise find _told empty.
        List<string> events = [.. Pointed(_told).Where(line => !line.EndsWith("enter") && !line.EndsWith("exit"))];
        _told.Clear();
        return events;
    }
}
