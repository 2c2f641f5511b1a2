namespace Lanting;

/// <summary>One thing of a reward as lists show it: a building, or a picture with its amount.</summary>
public sealed record RewardItemData(Sprite? Sprite, ILocalizedString? Text)
{
    public const float CurrencyMaxImageWidth = 112, BuildingMaxImageWidth = 300;

    public BuildingProperties? BuildingProperties { get; init; }

    /// <summary>What is counted by the text; none when the text names it.</summary>
    public ILocalizedString? Name { get; init; }
    public Sprite? SmallSprite { get; init; }

    /// <summary>What bursts out of a chest with it.</summary>
    public ParticleType? Particles { get; init; }
    public Clip? ParticleClip => Particles == null ? null : Clip.CurrencyFountain;

    /// <summary>What the building would cost now.</summary>
    public Currency Price { get; init; } = Currency.Invalid;
    public float MaxImageWidth { get; init; } = CurrencyMaxImageWidth;

    /// <summary>Buildings first, then the currencies in their order, then the rest. Cranes and levels come one by one.</summary>
    public static List<RewardItemData> FromReward(Reward reward, GameState gameState, GameStats gameStats, BuildingWarehouseManager buildingWarehouseManager) =>
    [
        .. reward.Buildings.Select(building => new RewardItemData(BuildingImage.SpriteOf(building), null)
        {
            BuildingProperties = building, Price = building.GetConstructionCost(gameState, gameStats, buildingWarehouseManager), MaxImageWidth = BuildingMaxImageWidth
        }),
        .. reward.Currencies.SelectMany(Of),
        .. reward.Collectibles.Select(thing => new RewardItemData(Pictures.Get(thing.Picture), Localization.Integer(thing.Count)) { Name = thing.Title, SmallSprite = Pictures.Get(thing.Picture) })
    ];

    static IEnumerable<RewardItemData> Of(Currency currency)
    {
        long amount = (long)currency.Value;
        if (amount == 0)
        {
            Log.Warn($"Received a Currency {currency.Name} with value 0.");
            return [];
        }
        switch (currency.Name)
        {
            case GameState.FishingRodCurrency: return [Sign(UISpriteType.FishingRodBalloonIcon, Localization.Integer(amount))];
            case GameState.CraneCurrency: return Enumerable.Repeat(Sign(UISpriteType.Crane, Localization.Key("crane")), (int)Math.Max(0, amount));
            case GameState.LevelUpCurrency: return Enumerable.Repeat(Sign(UISpriteType.LevelUp, Localization.Key("iap.title.levels$1")), (int)Math.Max(0, amount));
            case var name when CurrencyKind.Of(name) is { Prize: { } prize } kind:
                return [new RewardItemData(Picture(CurrencySpriteSize.Special), Localization.Integer(amount))
                {
                    Name = currency.Title, SmallSprite = Picture(prize.Small), Particles = prize.Fountain, MaxImageWidth = kind.PrizeWidth
                }];
            default:
                Log.Error($"Received a Currency {currency.Name} with value {amount}, but it is not supported by RewardItemData, and thus is not shown in any UI using this data structure.");
                return [];
        }

        Sprite Picture(CurrencySpriteSize size) => CurrencySpriteAssetCollection.GetCurrencySprite(currency, size);

        static RewardItemData Sign(UISpriteType type, ILocalizedString text) => new(UISpriteAssetCollection.GetAsset(type), text) { SmallSprite = UISpriteAssetCollection.GetAsset(type) };
    }
}
