#pragma warning disable CS0067, CS0108, CS0169, CS0649, CS8618
namespace Lanting.Engine;
public sealed class MeshRenderer : Renderer                             // one free quad: overlay of cells, grid lines
{
    public MeshRenderer(PixelTexture texture) => throw new NotImplementedException();
    public MeshRenderer(Sprite picture, Vector2 repeats) => throw new NotImplementedException();               // a picture that tiles, such as grid lines
    public void SetQuad(Vector2 lowerLeft, Vector2 lowerRight, Vector2 upperRight, Vector2 upperLeft) => throw new NotImplementedException();
    public override RectF Bounds { get; }
    public override void Draw(Batch batch) => throw new NotImplementedException();
}
public sealed class PixelTexture                                        // pixels set by code, point-sampled; uploads itself before drawing
{
    public PixelTexture(int width, int height) => throw new NotImplementedException();
    public int Width { get; }
    public int Height { get; }
    public Color this[int x, int y] { get => default; set { } }
    public void Fill(Color color) => throw new NotImplementedException();
}
public sealed class OffscreenImage
{
    public OffscreenImage(int width, int height) => throw new NotImplementedException();
    public Sprite Sprite { get; }                                       // show it in an Image
}
public enum TextFit { Wrap, OneLine, Shrink }                           // Shrink: one line, smaller until it fits, down to half size
public sealed class ClipArea : Component;                               // clips everything below to its rectangle, drawing and pointer
public sealed class Toggle : Widget, IPointerClickHandler
{
    public Drawable? Mark { get; set; }                                 // shown while on
    public bool IsOn { get; set; }                                      // setting raises Changed when it differs
    public event Action<bool>? Changed;
    public void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}
public class Slider : Widget, IPointerDownHandler, IDragHandler
{
    public RectTransform? Handle { get; set; }
    public Image? Bar { get; set; }                                     // its Fill follows
    public float Min { get; set; }
    public float Max { get; set; }
    public bool WholeNumbers { get; set; }
    public float Value { get; set; }
    public event Action<float>? Changed;
    public void OnPointerDown(PointerEvent e) => throw new NotImplementedException();
    public void OnDrag(PointerEvent e) => throw new NotImplementedException();
}
public enum BarDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom }
public sealed class Scrollbar : Widget, IPointerDownHandler, IDragHandler
{
    public RectTransform? Handle { get; set; }
    public BarDirection Direction { get; set; }
    public float Size { get; set; }                                     // handle length, 0 … 1
    public float Value { get; set; }
    public event Action<float>? Changed;
    public void OnPointerDown(PointerEvent e) => throw new NotImplementedException();
    public void OnDrag(PointerEvent e) => throw new NotImplementedException();
}
public enum ScrollEdge { Free, Elastic, Clamped }
public class ScrollView : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IScrollHandler
{
    public RectTransform Viewport { get; set; }                         // its own rectangle unless set; clips
    public RectTransform Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; }
    public ScrollEdge Edge { get; set; }
    public bool Inertia { get; set; }
    public Vector2 Velocity { get; set; }
    public Vector2 NormalizedPosition { get; set; }                     // (0, 0) = left and bottom
    public Scrollbar? HorizontalBar { get; set; }
    public Scrollbar? VerticalBar { get; set; }
    public event Action<Vector2>? Moved;
    public virtual void OnBeginDrag(PointerEvent e) => throw new NotImplementedException();
    public virtual void OnDrag(PointerEvent e) => throw new NotImplementedException();
    public virtual void OnEndDrag(PointerEvent e) => throw new NotImplementedException();
    public virtual void OnScroll(PointerEvent e) => throw new NotImplementedException();
    protected override void OnLateUpdate() => throw new NotImplementedException();                             // its own movement; overriders call base first
}
public sealed class InputField : Widget, IPointerClickHandler           // one line, caret, selection, clipboard, committed text of input methods
{
    public InputField(Text text, Text? hint = null) => throw new NotImplementedException();
    public string Value { get; set; }
    public int MaxLength { get; set; }
    public Func<char, bool>? Allows { get; set; }                       // none = any printable character
    public bool Password { get; set; }
    public bool IsFocused { get; }
    public event Action<string>? Changed;
    public event Action<string>? Submitted;                             // Enter, or focus lost
    public void Focus() => throw new NotImplementedException();
    public void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}
public sealed class Dropdown : Widget, IPointerClickHandler
{
    public Dropdown(Text caption) => throw new NotImplementedException();
    public IReadOnlyList<string> Options { get; set; }
    public int Selected { get; set; }
    public event Action<int>? Changed;
    public void OnPointerClick(PointerEvent e) => throw new NotImplementedException();
}
public abstract class LayoutGroup : Component                           // places its children in step 8
{
    public Border Margins { get; set; }
    public Align ChildAlign { get; set; }
    public void MarkForRebuild() => throw new NotImplementedException();                                       // any size, child or text change below does this by itself
    public static void RebuildNow(SceneObject root) => throw new NotImplementedException();                    // when sizes are needed in this very call
    protected List<RectTransform> Items { get; }                        // active children that do not ignore layout, in order
    protected abstract Vector2 MeasureItems();                          // preferred size without margins
    protected abstract void PlaceItems(Vector2 inner);                  // inner = own size minus margins
    protected float StartOffset(int axis, float needed) => throw new NotImplementedException();                // from margins and ChildAlign; axis 0 = x, 1 = y from the top
    protected void PlaceItem(RectTransform item, float left, float top, Vector2 size) => throw new NotImplementedException();
    protected void PlaceNow() => throw new NotImplementedException();                                          // PlaceItems in this very call, for lists that recycle rows
}
public sealed class Row : LayoutGroup                                   // and Column, the same downwards
{
    public float Spacing { get; set; }
    public bool StretchItems { get; set; }                              // across the row
    protected override Vector2 MeasureItems() => throw new NotImplementedException();
    protected override void PlaceItems(Vector2 inner) => throw new NotImplementedException();
}
public sealed class Column : LayoutGroup
{
    public float Spacing { get; set; }
    public bool StretchItems { get; set; }
    protected override Vector2 MeasureItems() => throw new NotImplementedException();
    protected override void PlaceItems(Vector2 inner) => throw new NotImplementedException();
}
public sealed class Grid : LayoutGroup
{
    public Vector2 CellSize { get; set; }
    public Vector2 Spacing { get; set; }
    public int Columns { get; set; }                                    // 0 = as many as fit
    protected override Vector2 MeasureItems() => throw new NotImplementedException();
    protected override void PlaceItems(Vector2 inner) => throw new NotImplementedException();
}
public sealed class LayoutElement : Component                           // wishes of one item; −1 = no wish
{
    public Vector2 MinSize { get; set; }
    public Vector2 PreferredSize { get; set; }
    public float Grow { get; set; }                                     // share of the space left over
    public bool Ignore { get; set; }
}
public sealed class FitToContent : Component                            // own size follows text, image or layout group
{
    public bool Width { get; set; }
    public bool Height { get; set; }
}
public sealed class PolygonCollider : Collider
{
    public int PathCount { get; }
    public IReadOnlyList<Vector2> Path(int index) => throw new NotImplementedException();
    public void SetPaths(params IReadOnlyList<Vector2>[] paths) => throw new NotImplementedException();        // even-odd: an inner path is a hole
    public override RectF Bounds { get; }
    public override bool Contains(Vector2 world) => throw new NotImplementedException();
}
public static class Curves                                              // shared: read, never change
{
    public static readonly Curve Linear = Of((0, 0, 0, 1), (1, 1, 1, 0));
    public static readonly Curve EaseInOut = Of((0, 0, 0, 0), (1, 1, 0, 0));
    public static readonly Curve Pop = Of((0, 0, 0, 3), (0.7f, 1.08f, 0, 0), (1, 1, 0, 0));
    public static Curve Of(params (float Time, float Value, float In, float Out)[] keys) => throw new NotImplementedException();
    public static float Length(this Curve curve) => throw new NotImplementedException();                       // time of the last key
}
public sealed record ParticleLook                                       // values from–to are drawn at birth
{
    public required string Picture { get; init; }
    public Material Material { get; init; } = Material.Normal;
    public float Rate { get; init; }                                    // a second
    public int Burst { get; init; }                                     // at every start
    public float Duration { get; init; } = 1;                           // of emission; ignored when Loops
    public bool Loops { get; init; }
    public (float From, float To) Life { get; init; } = (1, 1);
    public (float From, float To) Speed { get; init; } = (50, 100);
    public (float From, float To) Angle { get; init; } = (0, 360);      // direction of flight
    public (float From, float To) Size { get; init; } = (1, 1);         // factor on the picture
    public (float From, float To) Spin { get; init; }                   // degrees a second
    public Vector2 Area { get; init; }                                  // born anywhere in this box
    public Vector2 Gravity { get; init; }
    public float Drag { get; init; }                                    // share of speed lost a second
    public Curve? SizeOverLife { get; init; }
    public Color[] Colors { get; init; } = [Color.White];               // even steps over the life; end with alpha 0 to fade
    public bool InWorld { get; init; } = true;                          // false: particles move with the object
    public int Max { get; init; } = 200;
}
public sealed class ParticleSystem : Renderer
{
    public ParticleSystem(ParticleLook look) => throw new NotImplementedException();
    public ParticleLook Look { get; }
    public bool PlayOnStart { get; set; }
    public float RateFactor { get; set; }                               // multiplies Rate
    public float Duration { get; }
    public float MaxLife { get; }
    public bool IsPlaying { get; }                                      // emitting, or particles still alive
    public void Play(bool withChildren = true) => throw new NotImplementedException();                         // again while playing: starts over, living particles stay
    public void Stop(bool withChildren = true, bool clear = false) => throw new NotImplementedException();     // living particles finish unless cleared
    public void Detach() => throw new NotImplementedException();                                               // leaves its parent, finishes, destroys itself
    public override RectF Bounds { get; }
    public override void Draw(Batch batch) => throw new NotImplementedException();
}
public sealed class Trail : Renderer
{
    public float Seconds { get; set; }
    public float Width { get; set; }
    public void Clear() => throw new NotImplementedException();
    public override RectF Bounds { get; }
    public override void Draw(Batch batch) => throw new NotImplementedException();
}
public sealed record PuppetPart(string Name, string? Parent, Vector2 Joint, Vector2 At);
public sealed record PuppetKeys(string Part, Curve? Angle = null, Curve? X = null, Curve? Y = null, Curve? Scale = null);
public sealed record PuppetClip(string Name, float Length, params PuppetKeys[] Keys);
public sealed record PuppetRig(PuppetPart[] Parts, PuppetClip[] Clips, Func<string, string, string?> Picture); // (skin, part) → picture, none = hidden
public sealed class Puppet : Renderer
{
    public Puppet(PuppetRig rig, string skin) => throw new NotImplementedException();
    public string Skin { get; set; }
    public void Play(string clip, bool loop) => throw new NotImplementedException();                           // blends from the current pose in 0.15 s
    public void Clear() => throw new NotImplementedException();                                                // stops and returns to the rest pose
    public event Action<string>? Finished;                              // name of a clip that does not loop
    public override RectF Bounds { get; }
    public override void Draw(Batch batch) => throw new NotImplementedException();
}
public sealed class Film : Component                                    // a rendered sequence shown on the Image beside it
{
    public Film(int frameCount, float framesPerSecond, Func<int, Sprite> frame) => throw new NotImplementedException();
    public int Frame { get; }
    public int FrameCount { get; }
    public bool IsPlaying { get; }
    public bool SkipsOnDrop { get; set; }                               // true keeps time, false shows every frame
    public void Play() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();                                                 // back to frame 0
    public void Seek(int frame) => throw new NotImplementedException();
}
public sealed class AudioClip
{
    public AudioClip(string name, float[] stereo, int rate = 44100) => throw new NotImplementedException();    // interleaved left, right; −1 … 1
    public string Name { get; }
    public float Length { get; }                                        // seconds, also without a sound device
}
public sealed class AudioSource : Component
{
    public AudioClip? Clip { get; set; }
    public bool Loop { get; set; }
    public float Volume { get; set; }                                   // glides over 30 ms, so it never clicks
    public bool IsPlaying { get; }                                      // of Clip, not of one-shots
    public void Play() => throw new NotImplementedException();                                                 // from the beginning
    public void PlayOnce(AudioClip clip, float volume = 1) => throw new NotImplementedException();             // any number at once, at most 24 in the game: the oldest gives way
    public void Stop() => throw new NotImplementedException();                                                 // Clip and all one-shots of this source
}
public static class Files
{
    public static string DataFolder { get; }                            // from HostOptions; exists
    public static string? Text(string resource) => throw new NotImplementedException();                        // "myGame.properties", "localization/English"; none when missing
    public static byte[]? Bytes(string resource) => throw new NotImplementedException();                       // shipped below the program's "assets" folder
    public static void Replace(string path, ReadOnlySpan<byte> content) => throw new NotImplementedException();// whole file or old file, never half; below DataFolder
}
public static class DeviceStore                                         // small settings that belong to the machine
{
    public static int GetInt(string key, int otherwise = 0) => throw new NotImplementedException();
    public static string GetText(string key, string otherwise = "") => throw new NotImplementedException();
    public static void Set(string key, int value) => throw new NotImplementedException();
    public static void Set(string key, string value) => throw new NotImplementedException();
    public static bool Has(string key) => throw new NotImplementedException();
    public static void Remove(string key) => throw new NotImplementedException();
    public static void Clear() => throw new NotImplementedException();
    public static void Flush() => throw new NotImplementedException();                                         // also by itself: a second after a change, on pause, on quit
}
public static class Http
{
    public static HttpCall Get(string url, float timeout = 10) => throw new NotImplementedException();
    public static HttpCall Head(string url, float timeout = 10) => throw new NotImplementedException();
    public static HttpCall Post(string url, byte[] body, string type = "application/json", IReadOnlyDictionary<string, string>? headers = null, float timeout = 5) => throw new NotImplementedException();
    public static HttpCall PostForm(string url, IReadOnlyDictionary<string, string> fields, (string Name, string File, byte[] Content)? file = null, float timeout = 30) => throw new NotImplementedException();
    public static System.Net.Http.HttpMessageHandler Handler { get; set; } // replace it to answer inside the process
}
public sealed class HttpCall : IWait
{
    public bool IsDone { get; }
    public bool IsOk { get; }                                           // an answer with status 200–299
    public int Status { get; }                                          // 0 without an answer
    public string Error { get; }
    public byte[] Bytes { get; }
    public string Text { get; }
    public bool KeepWaiting { get; }
    public HttpCall Then(Action<HttpCall> done) => throw new NotImplementedException();                        // main thread, step 2; always once, also after a failure
}
public static class Desktop
{
    public static string Clipboard { get; set; }
    public static void OpenBrowser(string address) => throw new NotImplementedException();                     // http and https only; empty: nothing
    public static bool ShortTimes { get; }                              // HostOptions; stands for "debug build" in game rules
    public static void Quit() => throw new NotImplementedException();                                          // OnQuit, then the window closes
}
