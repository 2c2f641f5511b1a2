using Lanting.Art;

namespace Lanting;

/// <summary>
/// The chest lands, shakes more and more and bursts open; then one thing comes out after the other, a landmark last, for which it
/// closes once more and gathers its strength. A click opens it at once, each further one takes out the next thing. Left alone it goes on
/// by itself.
/// </summary>
public sealed class TreasureChestView : Component, IPointerClickHandler
{
    const float TapCooldown = 0.5f, SecondsToWake = 1.5f, SecondsToNextKnock = 0.55f, SecondsToNextItem = 1.4f, Breath = 0.4f, LastLook = 0.7f, LandmarkBreath = 1.3f, LeaveSeconds = 0.45f;
    const int TapsToOpen = 3;

    const float Size = 1.08f;

    static readonly Clip[] TapClips = [Clip.TreasureChestTap1, Clip.TreasureChestTap2, Clip.TreasureChestTap3];

    static readonly ParticleLook Splinters = new()
    {
        Picture = "star", Burst = 9, Duration = 0.05f, Life = (0.3f, 0.6f), Speed = (120, 320), Size = (0.5f, 1.1f), Drag = 0.85f, InWorld = false, Spin = (-240, 240),
        Colors = [new Color(255, 250, 220), new Color(255, 220, 110), new Color(255, 196, 80, 0)]
    };

    static readonly ParticleLook Outburst = Splinters with { Burst = 60, Speed = (200, 760), Size = (0.7f, 1.8f), Life = (0.5f, 1.1f), Gravity = new Vector2(0, -420) };

    static readonly Template TapSparks = new("Tap", () =>
    {
        SceneObject effect = new("Tap", Place.Center(0, 0));
        effect.Add(new SpawnedParticles(effect.Add(new ParticleSystem(Splinters))));
        return effect;
    });

    readonly SceneObject _stand;
    readonly Image _chest, _light, _shadow;
    readonly ParticleSystem _outburst;
    Sprite[] _lids = [];
    string _group = "";
    List<RewardItemData> _rewards = [];
    Spring _tilt = new(420, 9), _squash = new(520, 13), _lid = new(520, 26), _warmth = new(60, 14), _drop = new(190, 17), _growth = new(40, 12);
    int _rewardIndex, _taps;
    double _tapTimeStamp, _nextStep;
    bool _chestOpened, _colliderShouldBeActive, _inputEnabled, _isTrembling;

    public TreasureChestView(SceneObject box)
    {
        // Wherever the click goes, it means the chest.
        Ui.Image(box, "Anywhere", Place.Fill(-600, -400, -600, -400)).Color = Color.Transparent;
        _stand = Ui.Box(box, "Stand", Place.Bottom(0, 0, 112));
        _light = Pieces.Passive(Ui.Image(_stand, "Light", Place.Center(760, 700, 0, 110), "ui/glow"));
        _light.Material = Material.Additive;
        _shadow = Pieces.Passive(Ui.Image(_stand, "Shadow", Place.Center(400, 190, 0, -6), "ui/glow"));
        _chest = Pieces.Passive(Ui.Image(_stand, "Chest", Place.Center(0, 0)));
        _outburst = Ui.Box(_stand, "Outburst", Place.Center(0, 0, 0, 150)).Add(new ParticleSystem(Outburst));
    }

    /// <summary>After a pause long enough to count, and when nothing is left in it.</summary>
    public event Action<bool, bool>? TreasureChestTappedEvent;
    public event Action? TreasureChestOpenedEvent;
    public event Action<RewardItemData>? TreasureChestRewardFlyStartEvent;

    /// <summary>Nothing is left in it, or only a landmark: true.</summary>
    public event Action<bool>? TreasureChestClosedEvent;
    public event Action? TreasureChestLeftEvent;
    public event Action<BuildingProperties>? TreasureChestLandmarkOpenedEvent;

    public void Initialize(TreasureChestType type, IEnumerable<RewardItemData> items)
    {
        if (!Enum.IsDefined(type)) type = TreasureChestType.Wooden;
        _group = $"chest {type}";
        _lids = [.. Enumerable.Range(0, ScenePictures.ChestLids).Select(i => Pictures.Get($"chest/{type} {i}"))];
        Pictures.Load(_group);
        _rewards = InOrder(items);
        (_rewardIndex, _taps, _chestOpened, _isTrembling, _colliderShouldBeActive) = (0, 0, false, false, true);
        (_chest.Rect.Size, _chest.Rect.Pivot) = (_lids[0].Size, new Vector2(0.5f, TreasureBox.Foot / TreasureBox.Height));
        _chest.Rect.AnchoredPosition = Vector2.Zero;
        _tilt.Value = _tilt.Velocity = _squash.Value = _squash.Velocity = _lid.Value = _lid.Velocity = _lid.Goal = 0;
        _warmth.Value = _warmth.Velocity = _warmth.Goal = _growth.Value = _growth.Velocity = _growth.Goal = 0;
        (_drop.Value, _drop.Velocity, _drop.Goal) = (520, 0, 0);
        _nextStep = Time.Real + SecondsToWake;
        Show();
        AudioManager.Play(Clip.TreasureChestEnter);
    }

    public void Deinitialize()
    {
        StopRoutines();
        if (_group != "") Pictures.Release(_group);
        _group = "";
    }

    /// <summary>Whether the chest itself wants taps.</summary>
    public void SetInputActive(bool active) => _colliderShouldBeActive = active;

    /// <summary>Whether its popup is the one in front.</summary>
    public void SetActive(bool active) => _inputEnabled = active;

    /// <summary>To the end, where all is shown together. A landmark isn't passed by.</summary>
    public void GoToEnd()
    {
        if (!_colliderShouldBeActive) return;
        int landmark = _rewards.FindIndex(_rewardIndex, IsLandmark);
        if (landmark < 0)
        {
            Leave();
            return;
        }
        _rewardIndex = landmark;
        HandOutNextItem();
    }

    void Leave()
    {
        SetInputActive(false);
        StopRoutines();
        Run(LeaveRoutine());
    }

    public void OnPointerClick(PointerEvent e) => Tap(e.Position);

    public void Tap(Vector2 place)
    {
        if (!_colliderShouldBeActive || !_inputEnabled) return;
        TapSparks.Create(Owner, new Vector3(place, 0)).Need<SpawnedParticles>().Play();
        bool afterCooldown = Time.Real - _tapTimeStamp > TapCooldown, finalTap = _chestOpened && _rewardIndex >= _rewards.Count;
        TreasureChestTappedEvent?.Invoke(afterCooldown, finalTap);
        if (_chestOpened && !afterCooldown) return;
        if (!_chestOpened)
        {
            _taps = Math.Max(_taps, TapsToOpen - 1);
            Knock();
        }
        else if (!finalTap) HandOutNextItem();
    }

    /// <summary>Landmarks come last, whatever their place in the reward.</summary>
    static List<RewardItemData> InOrder(IEnumerable<RewardItemData> items)
    {
        List<RewardItemData> ordered = [.. items];
        List<RewardItemData> landmarks = ordered.FindAll(IsLandmark);
        ordered.RemoveAll(IsLandmark);
        landmarks.Reverse();
        return [.. ordered, .. landmarks];
    }

    static bool IsLandmark(RewardItemData item) => item.BuildingProperties is LandmarkBuildingProperties;

    protected override void OnUpdate()
    {
        float seconds = Time.UnscaledDelta;
        if (_isTrembling) _tilt.Velocity += Dice.Range(-1f, 1f) * 2600 * seconds;
        if (_colliderShouldBeActive && _inputEnabled && Time.Real > _nextStep) GoOn();
        _tilt.Advance(seconds);
        _squash.Advance(seconds);
        _lid.Advance(seconds);
        _warmth.Advance(seconds);
        _growth.Advance(seconds);
        _drop.Advance(seconds);
        if (_drop.Value < 0)
        {
            // It lands on its feet and jumps a little.
            if (_drop.Velocity < -120) Land(-_drop.Velocity);
            (_drop.Value, _drop.Velocity) = (0, MathF.Max(0, -_drop.Velocity * 0.3f));
        }
        Show();
    }

    void Show()
    {
        float growth = Size * (1 + _growth.Value);
        _chest.Transform.LocalScale = new Vector3(growth * (1 - _squash.Value * 0.7f), growth * (1 + _squash.Value), 1);
        _chest.Transform.LocalAngles = new Vector3(0, 0, _tilt.Value);
        _chest.Rect.AnchoredPosition = new Vector2(0, _drop.Value);
        _chest.Sprite = _lids[Math.Clamp((int)MathF.Round(_lid.Value * (_lids.Length - 1)), 0, _lids.Length - 1)];
        _light.Color = new Color(255, 196, 110, (int)(210 * Math.Clamp(_warmth.Value, 0, 1)));
        _shadow.Color = new Color(40, 20, 10, (int)(190 * Math.Clamp(1 - _drop.Value / 400, 0, 1)));
    }

    void Land(float speed)
    {
        _squash.Velocity -= speed * 0.006f;
        AudioManager.Play(Clip.ChestHitFloor, volumeScale: Math.Clamp(speed / 900, 0.3f, 1));
    }

    void GoOn()
    {
        if (!_chestOpened) Knock();
        else if (_rewardIndex < _rewards.Count) HandOutNextItem();
    }

    void Knock()
    {
        _nextStep = Time.Real + SecondsToNextKnock;
        if (_taps >= TapsToOpen) return;
        AudioManager.Play(TapClips[_taps]);
        _taps++;
        _tilt.Velocity += (_taps % 2 == 0 ? -1 : 1) * (90 + 90 * _taps);
        _squash.Velocity -= 1.2f + 0.5f * _taps;
        _lid.Velocity += 2 + 1.5f * _taps;
        _warmth.Goal = 0.22f * _taps;
        if (_taps == TapsToOpen) Run(Burst());
    }

    IEnumerator Burst()
    {
        yield return Tremble(Breath);
        Open(Clip.TreasureChestBurstOpen);
        OnChestOpened();
    }

    IEnumerator Tremble(float seconds)
    {
        AudioManager.Play(Clip.TreasureChestShake);
        _isTrembling = true;
        yield return Wait.RealSeconds(seconds);
        _isTrembling = false;
    }

    void Open(Clip clip)
    {
        AudioManager.Play(clip);
        _lid.Goal = 1;
        _squash.Velocity += 4;
        _drop.Velocity += 260;
        (_warmth.Value, _warmth.Goal) = (1, 0.75f);
        _outburst.Play();
    }

    /// <summary>The first thing comes out with the burst.</summary>
    void OnChestOpened()
    {
        _chestOpened = true;
        HandOutNextItem();
        TreasureChestOpenedEvent?.Invoke();
    }

    /// <summary>A click that comes too soon after it was meant for the thing before.</summary>
    void HandOutNextItem()
    {
        (_tapTimeStamp, _nextStep) = (Time.Real, Time.Real + SecondsToNextItem);
        if (_rewardIndex >= _rewards.Count)
        {
            Run(Close());
            return;
        }
        RewardItemData item = _rewards[_rewardIndex++];
        if (IsLandmark(item))
        {
            SetInputActive(false);
            Run(RevealLandmark(item.BuildingProperties!));
            return;
        }
        Launch(item);
        if (_rewardIndex == _rewards.Count) Run(Close());
    }

    void Launch(RewardItemData item)
    {
        _squash.Velocity += 2.4f;
        _tilt.Velocity += Dice.Range(-90f, 90f);
        _drop.Velocity += 120;
        if (item.Particles is { } particles) ParticlesAssetCollection.Spawn(particles, _outburst.Owner, _outburst.Transform.Position);
        if (item.ParticleClip is { } clip) AudioManager.Play(clip);
        TreasureChestRewardFlyStartEvent?.Invoke(item);
        AudioManager.Play(Clip.TreasureChestOpenTap);
    }

    IEnumerator Close()
    {
        yield return Wait.RealSeconds(LastLook);
        ShutLid();
        TreasureChestClosedEvent?.Invoke(false);
        yield return Wait.RealSeconds(LastLook);
        TreasureChestTappedEvent?.Invoke(true, true);
    }

    void ShutLid()
    {
        _lid.Goal = 0;
        _squash.Velocity -= 1.6f;
        _warmth.Goal = 0.15f;
        AudioManager.Play(Clip.TreasureChestClose);
    }

    IEnumerator RevealLandmark(BuildingProperties landmark)
    {
        if (_rewardIndex > 1) ShutLid();
        TreasureChestClosedEvent?.Invoke(true);
        yield return Wait.RealSeconds(0.5f);
        (_growth.Goal, _warmth.Goal) = (0.35f, 1);
        yield return Tremble(LandmarkBreath);
        Open(Clip.TreasureChestBurstOpen2);
        yield return Wait.RealSeconds(0.25f);
        TreasureChestLandmarkOpenedEvent?.Invoke(landmark);
    }

    /// <summary>It ducks and jumps away.</summary>
    IEnumerator LeaveRoutine()
    {
        _squash.Velocity -= 3;
        _warmth.Goal = 0;
        yield return Wait.RealSeconds(0.12f);
        AudioManager.Play(Clip.Woosh);
        AudioManager.Play(Clip.TreasureChestLeaveRegular);
        _drop.Goal = 900;
        yield return Wait.RealSeconds(LeaveSeconds);
        TreasureChestLeftEvent?.Invoke();
    }
}
