namespace Lanting.Engine;

/// <summary>Shows a <see cref="PuppetRig"/>: people, animals, anything with limbs.</summary>
public sealed class Puppet : Renderer
{
    const float BlendTime = 0.15f;

    readonly record struct Pose(float Angle, Vector2 Shift, float Scale)
    {
        public static readonly Pose Rest = new(0, Vector2.Zero, 1);

        public static Pose Lerp(Pose from, Pose to, float part) =>
            new(from.Angle + (to.Angle - from.Angle) * part, Vector2.Lerp(from.Shift, to.Shift, part), from.Scale + (to.Scale - from.Scale) * part);
    }

    readonly PuppetRig _rig;
    readonly int[] _parents;
    readonly Pose[] _poses, _before;
    readonly (Vector2 At, Vector2 Right, Vector2 Up)[] _frames;
    Sprite?[] _sprites;
    Sprite?[]? _next;
    PuppetClip? _clip;
    PuppetKeys?[] _keys;
    string _skin = "";
    float _time, _blend = 1;
    bool _loop;

    public Puppet(PuppetRig rig, string skin)
    {
        _rig = rig;
        int count = rig.Parts.Length;
        _parents = new int[count];
        for (int i = 0; i < count; i++) _parents[i] = ParentOf(rig, i);
        (_sprites, _poses, _before, _frames, _keys) = (new Sprite?[count], new Pose[count], new Pose[count], new (Vector2, Vector2, Vector2)[count], new PuppetKeys?[count]);
        Clear();
        Skin = skin;
    }

    /// <summary>Nobody stands undressed: what was worn stays until all of the new skin is painted.</summary>
    public string Skin
    {
        get => _skin;
        set
        {
            if (_skin == value) return;
            _skin = value;
            _next = Array.ConvertAll(_rig.Parts, part => _rig.Picture(value, part.Name) is { } name ? Pictures.Get(name) : null);
            if (!Array.Exists(_sprites, static sprite => sprite?.Page != null)) Change();
            else
                foreach (Sprite? sprite in _next)
                    if (sprite is { Page: null }) Pictures.Miss(sprite);
        }
    }

    public event Action<string>? Finished;

    public void Play(string clip, bool loop)
    {
        _clip = Array.Find(_rig.Clips, known => known.Name == clip) ?? throw new ArgumentException($"the puppet has no clip {clip}");
        for (int i = 0; i < _keys.Length; i++) _keys[i] = Array.Find(_clip.Keys, keys => keys.Part == _rig.Parts[i].Name);
        _poses.CopyTo(_before, 0);
        (_time, _blend, _loop) = (0, 0, loop);
    }

    public void Clear()
    {
        (_clip, _blend) = (null, 1);
        Array.Fill(_poses, Pose.Rest);
        PlaceParts();
    }

    public override RectF Bounds
    {
        get
        {
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            for (int i = 0; i < _sprites.Length; i++)
            {
                if (_sprites[i] is not { } sprite) continue;
                // Parts turn, so a circle about the joint holds each of them.
                Vector2 reach = new(sprite.Size.Length() * _frames[i].Up.Length());
                min = Vector2.Min(min, _frames[i].At - reach);
                max = Vector2.Max(max, _frames[i].At + reach);
            }
            return min.X > max.X ? new RectF(Transform.Position.X, Transform.Position.Y, 0, 0) : Transform.Cover(RectF.Around(min, max));
        }
    }

    public override void Draw(Batch batch)
    {
        if (_next != null && Array.TrueForAll(_next, static sprite => sprite is not { Page: null })) Change();
        Transform.Axes(out Vector3 origin, out Vector2 right, out Vector2 up);
        for (int i = 0; i < _sprites.Length; i++)
        {
            if (_sprites[i] is not { } sprite) continue;
            (Vector2 at, Vector2 partRight, Vector2 partUp) = _frames[i];
            Vector2 across = Turn(partRight), upwards = Turn(partUp), joint = new Vector2(origin.X, origin.Y) + Turn(at);
            // The batch stands sprites on their pivot; a part stands on its joint.
            Vector2 toPivot = (sprite.Pivot - _rig.Parts[i].Joint) * sprite.Size;
            batch.Draw(sprite, new Vector3(joint + across * toPivot.X + upwards * toPivot.Y, origin.Z), across, upwards, Color, Material);
        }

        Vector2 Turn(Vector2 axis) => right * axis.X + up * axis.Y;
    }

    protected override void OnUpdate()
    {
        if (_clip is not { } clip) return;
        _time += Time.Delta;
        _blend = MathF.Min(1, _blend + Time.Delta / BlendTime);
        bool ends = !_loop && _time >= clip.Length;
        float time = _loop && clip.Length > 0 ? _time % clip.Length : MathF.Min(_time, clip.Length);
        for (int i = 0; i < _poses.Length; i++) _poses[i] = Pose.Lerp(_before[i], PoseAt(_keys[i], time), _blend);
        PlaceParts();
        if (!ends) return;
        _clip = null;
        Finished?.Invoke(clip.Name);
    }

    void Change() => (_sprites, _next) = (_next!, null);

    static Pose PoseAt(PuppetKeys? keys, float time) => keys == null ? Pose.Rest : new Pose(keys.Angle?.At(time) ?? 0,
        new Vector2(keys.X?.At(time) ?? 0, keys.Y?.At(time) ?? 0), keys.Scale?.At(time) ?? 1);

    /// Parents stand before their children in the rig or after them: both are drawn in the rig's order, but placed from the root on.
    void PlaceParts()
    {
        for (int i = 0; i < _frames.Length; i++) _frames[i].Up = Vector2.Zero;
        for (int i = 0; i < _frames.Length; i++) Place(i);
    }

    void Place(int part)
    {
        if (_frames[part].Up != Vector2.Zero) return;
        (Vector2 At, Vector2 Right, Vector2 Up) parent = (Vector2.Zero, Vector2.UnitX, Vector2.UnitY);
        if (_parents[part] >= 0)
        {
            Place(_parents[part]);
            parent = _frames[_parents[part]];
        }
        Pose pose = _poses[part];
        (float sin, float cos) = MathF.SinCos(MathHelper.ToRadians(pose.Angle));
        Vector2 at = _rig.Parts[part].At + pose.Shift;
        _frames[part] = (parent.At + parent.Right * at.X + parent.Up * at.Y,
            (parent.Right * cos + parent.Up * sin) * pose.Scale, (parent.Up * cos - parent.Right * sin) * pose.Scale);
    }

    static int ParentOf(PuppetRig rig, int part)
    {
        if (rig.Parts[part].Parent is not { } name) return -1;
        int parent = Array.FindIndex(rig.Parts, known => known.Name == name);
        return parent >= 0 ? parent : throw new ArgumentException($"the puppet part {rig.Parts[part].Name} hangs on {name}, which does not exist");
    }
}
