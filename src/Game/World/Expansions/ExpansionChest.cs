namespace Lanting;

/// <summary>A chest in the grass. It belongs to whoever buys the land around it, and gives its tokens once.</summary>
public sealed class ExpansionChest : GridTile, IPointerClickHandler
{
    const float OpenFrames = 10, CoinSeconds = 0.15f, FarewellSeconds = 0.8f, ExitSeconds = 0.35f;
    const int CoinSounds = 10;

    static readonly Vector2[] Outline = [new(-36, 0), new(36, 0), new(36, 58), new(-36, 58)];

    static readonly ParticleLook Shimmer = new()
    {
        Picture = "sparkle", Material = Material.Additive, Loops = true, Rate = 2.2f, Life = (0.5f, 1), Speed = (4, 16), Area = new Vector2(54, 30), Size = (0.4f, 0.9f),
        Spin = (-90, 90), Colors = [new Color(255, 236, 170, 0), new Color(255, 236, 170), new Color(255, 236, 170, 0)], Max = 8
    };

    readonly PlingManager _plingManager;
    readonly CurrencyAnimationSource _currencyAnimationSource;
    readonly ParticleSystem _shimmer;
    readonly Collider _collider;
    ExpansionBlock? _expansionBlock;
    GridElement? _element;
    Routine? _enterAnimationRoutine;
    bool _collecting;

    ExpansionChest(PlingManager plings, CurrencyAnimationSource source, ParticleSystem shimmer, Collider collider) =>
        (_plingManager, _currencyAnimationSource, _shimmer, _collider) = (plings, source, shimmer, collider);

    internal static SceneObject Build(string key)
    {
        SceneObject owner = new(key) { HitLayer = HitLayer.GridObjects };
        SpriteRenderer renderer = owner.Add(new SpriteRenderer { Sprite = TownPictures.LandChest(false)[0] });
        PolygonCollider collider = owner.Add(new PolygonCollider { HitsLike = renderer });
        collider.SetPaths(Outline);
        SceneObject light = new("Shimmer", new Vector2(0, 34));
        ParticleSystem shimmer = light.Add(new ParticleSystem(Shimmer) { SortingLayer = SortingLayer.Effects });
        light.SetParent(owner);
        owner.Add(new ExpansionChest(owner.Add(new SpriteRendererPlingManager(renderer)), owner.Add(new CurrencyAnimationSource { Offset = new Vector3(0, 34, 0) }), shimmer, collider)
        {
            GridTileSpriteRenderer = owner.Add(new GridTileSpriteRenderer(renderer)), CanShowOnReadOnlyGrid = false
        });
        return owner;
    }

    bool IsOnWater => _element!.Type == SurfaceType.Water;
    ExpansionChestProperties Contents => (ExpansionChestProperties)Properties;

    public override void Initialize(StorageDictionary storage, IslandServices services, GridTileProperties properties, GridIndex? index = null)
    {
        if (properties is not ExpansionChestProperties) throw new ArgumentException($"{properties.BaseKey} is no chest.");
        _plingManager.Initialize(services.OverlayManager);
        base.Initialize(storage, services, properties, index);
    }

    /// <param name="enter">It has just come, and shows itself a frame later.</param>
    public void Initialize(ExpansionBlock block, bool enter)
    {
        _expansionBlock = block;
        _currencyAnimationSource.Initialize(this);
        _element = Element;
        _element.UnlockedChangedEvent += OnUnlockedChanged;
        if (enter) _enterAnimationRoutine = Run(Enter());
        else SetIdleState(true, _element.Unlocked);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (_collecting || _expansionBlock == null) return;
        if (!_element!.Unlocked) OfferLand(_expansionBlock);
        else if (_enterAnimationRoutine == null) Collect();
    }

    protected override void OnDestroy()
    {
        if (_element != null) _element.UnlockedChangedEvent -= OnUnlockedChanged;
        base.OnDestroy();
    }

    void OnUnlockedChanged(bool unlocked)
    {
        if (!_collecting) SetIdleState(_enterAnimationRoutine == null, unlocked);
    }

    /// <summary>What can be taken glitters, and is in reach wherever it does, also between the eaves of the houses before it.</summary>
    void SetIdleState(bool active, bool unlocked)
    {
        SpriteRenderer.Enabled = active && !Hidden;
        SpriteRenderer.Sprite = TownPictures.LandChest(IsOnWater)[0];
        _collider.HitsLike = unlocked ? _shimmer : SpriteRenderer;
        if (active && unlocked) _shimmer.Play();
        else _shimmer.Stop();
    }

    IEnumerator Enter()
    {
        SetIdleState(false, false);
        yield return null;
        _enterAnimationRoutine = null;
        SetIdleState(true, _element!.Unlocked);
    }

    void OfferLand(ExpansionBlock block) => Services.PopupManager.RequestPopup(new GenericPopupRequest("expansion_chest_locked", false)
        .SetTexts(Localization.Key("locked"), Localization.Key("expansion_chest_locked"))
        .SetGreenButton(Localization.Key("buy"), null, () => Services.PopupManager.RequestPopup(new BuyExpansionPopupRequest(block)))
        .SetRedCancelButton()
        .SetIcon(UISpriteAssetCollection.GetAsset(UISpriteType.ExpansionChest)));

    /// <summary>The chest leaves the save with the payment: whoever quits now has its tokens, not the chest once more.</summary>
    void Collect()
    {
        _collecting = true;
        Currency tokens = new(GameState.TokenCurrency, Dice.Range(Contents.MinTokens, Contents.MaxTokens + 1));
        Services.GameState.EarnCurrencies(tokens, CurrenciesEarnedReason.ExpansionChest, new FlyingCurrenciesData(this, (int)tokens.Value));
        _plingManager.ShowCurrencyPlings(Services.Timing, tokens, Clip.LevelUp);
        Status = GridTileStatus.Destroyed;
        IsometricGrid.RemoveAtIndex(Index, Properties.Size, true);
        StorageController.Save();
        Run(Open());
    }

    IEnumerator Open()
    {
        _shimmer.Stop();
        ParticlesAssetCollection.Spawn(ParticleType.TreasureChestTokenFountain, Owner.Parent!, Transform.Position + new Vector3(0, 30, 0));
        AudioManager.Play(Clip.ChestCollect);
        Routine lid = Run(MoveLid(opens: true));
        for (int i = 0; i < CoinSounds; i++)
        {
            AudioManager.Play(Clip.ChestCoins);
            yield return Wait.Seconds(CoinSeconds);
        }
        yield return lid;
        AudioManager.Play(Clip.ChestClose);
        yield return Run(MoveLid(opens: false));
        yield return Wait.Seconds(FarewellSeconds);
        AudioManager.Play(Clip.ChestDisappear);
        for (float time = 0; time < ExitSeconds; time += Time.Delta)
        {
            float left = 1 - time / ExitSeconds;
            Transform.LocalScale = new Vector3(left, left, 1);
            SpriteRenderer.Opacity = left;
            yield return null;
        }
        Owner.Destroy();
    }

    IEnumerator MoveLid(bool opens)
    {
        Sprite[] lid = TownPictures.LandChest(IsOnWater);
        for (int i = 0; i < lid.Length; i++)
        {
            SpriteRenderer.Sprite = lid[opens ? i : lid.Length - 1 - i];
            yield return Wait.Seconds(1 / OpenFrames);
        }
    }
}
