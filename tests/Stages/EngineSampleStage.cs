/*
 * Registers a scene of its own and loads it. Build makes the world with its houses and sparks
 * first and, a frame later, the interface with EngineSamplePopup in it. From then on GlidingCamera
 * moves the view by touch and wheel in its late update.
 */
namespace Lanting;

/// <summary>What the engine can do on one screen: a world to pan and zoom, particles, texts, and a popup with every widget.</summary>
public sealed class EngineSampleStage : Stage
{
    const string SceneName = "EngineSample";

    public override string Scene => "Welcome";
    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        Scenes.Register(SceneName, Build);
        yield return Scenes.Load(SceneName);
    }

    static IEnumerator Build(SceneObject root)
    {
        BuildWorld(root);
        yield return null;
        SceneObject canvas = Ui.Canvas(root, "Interface", CanvasOrder.Popups);
        Text title = Ui.Text(canvas, "Title", Place.TopLeft(420, 48, 24, 16), "澜汀 · 水边的老镇", 34, Align.Left);
        (title.Typeface, title.Color, title.LowerColor) = (Typeface.Title, Palette.Gilded, Palette.Gold);
        title.Owner.Add(new Outline { Color = Palette.Ink, Width = 3 });
        EngineSamplePopup.Template.Create(canvas);
    }

    static void BuildWorld(SceneObject root)
    {
        SceneObject world = new("World");
        world.SetParent(root);
        SceneObject view = new("Camera");
        view.Add(new Camera { Background = new Color(142, 176, 116) });
        view.Add<GlidingCamera>();
        view.SetParent(world);

        BuildingLook[] looks = [.. BuildingLook.All.Where(look => look.Size == 2).Take(24)];
        for (int i = 0; i < looks.Length; i++)
        {
            // Six houses to a row, odd rows shifted by half a step of 220. House 7 is in row 1,
            // column 1, at x = -1.5 * 220 + 110 = -220 and y = 75. Lower rows get a higher sorting
            // order and so cover those behind.
            SceneObject house = new(looks[i].Key, new Vector2((i % 6 - 2.5f) * 220 + i / 6 % 2 * 110, (i / 6 - 1.5f) * -150));
            house.Add(new SpriteRenderer { Sprite = TownPictures.Building(looks[i].Key), SortingOrder = i / 6 });
            house.SetParent(world);
        }
        SceneObject sparks = new("Sparks", new Vector2(-300, -60));
        sparks.Add(new ParticleSystem(new ParticleLook
        {
            Picture = "icon/flower", Rate = 12, Loops = true, Life = (3, 5), Speed = (30, 70), Angle = (60, 120), Size = (0.2f, 0.4f), Spin = (-90, 90),
            Area = new Vector2(500, 20), Colors = [Color.White, Color.White, new Color(255, 255, 255, 0)]
        }) { PlayOnStart = true, SortingLayer = SortingLayer.Effects });
        sparks.SetParent(world);
    }

    /// <summary>Follows the finger over the world, glides on, and zooms where the pointer is.</summary>
    sealed class GlidingCamera : Component
    {
        /// <summary>
        /// GlideKept is the share of the speed left after one second.
        /// </summary>
        const float Nearest = 120, Farthest = 720, GlideKept = 0.02f;

        Camera _camera = null!;
        Vector2 _speed;
        /// <summary>
        /// The point of the world that was under the finger when the touch began.
        /// </summary>
        Vector3 _held;

        protected override void OnCreate() => _camera = Owner.Need<Camera>();

        protected override void OnLateUpdate()
        {
            Vector3 before = _camera.ToWorld(Input.Position);
            _camera.OrthographicSize = Math.Clamp(_camera.OrthographicSize * (1 - 0.1f * Input.WheelGlide), Nearest, Farthest);
            // The new size moves the world under the pointer; this shifts the camera so that the
            // same point lies under it again.
            Transform.Position += before - _camera.ToWorld(Input.Position);

            Vector3 under = _camera.ToWorld(Input.Position);
            if (Input.Touches is [{ Phase: TouchPhase.Began }, ..]) _held = under;
            else if (Input.Touches is [{ Phase: TouchPhase.Held }, ..]) Pull(_held - under);
            else Glide();
        }

        void Pull(Vector3 way)
        {
            Transform.Position += way;
            // The newest frame counts for 0.3, which smooths jitter: from rest, a pull at 100 per
            // second gives 30, then 51.
            _speed = Vector2.Lerp(_speed, new Vector2(way.X, way.Y) / Time.UnscaledDelta, 0.3f);
        }

        void Glide()
        {
            Transform.Position += new Vector3(_speed * Time.UnscaledDelta, 0);
            // The power makes the slowing independent of the frame rate: half a second keeps about
            // 0.14, in however many frames.
            _speed *= MathF.Pow(GlideKept, Time.UnscaledDelta);
        }
    }
}
