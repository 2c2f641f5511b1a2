/*
 * Turns a quest's type and properties into the parts that Quest is made of: a progressor that
 * follows a number, a target, a picture and a description. One table, Kinds, says for each type
 * which number is followed, where it is kept and which text describes it. Quest asks for the
 * target first and then for the progressor, which comes with picture and words. The amount enters
 * the text only when QuestDescription translates it, since the target of a ladder can change.
 */
using static Lanting.QuestSpriteType;

namespace Lanting;

/// <summary>The picture of a quest.</summary>
public enum QuestSpriteType
{
    /// <summary>
    /// The names are part of picture paths, as in quest/PlayTime, so renaming one needs its picture
    /// renamed too.
    /// </summary>
    PlayTime, Upgrades, Population, Speedup, Facilities, FacilitiesGold, Employees, AllDailyQuests, UpgradesMax, Expansion, Cash, Gold, SilverKeys, GoldKeys,
    FacilitiesGrass, FacilitiesBeach, FacilitiesWater, FacilitiesSand, FacilitiesRock, FacilitiesMud, FacilitiesSnow, FacilitiesCommercial, FacilitiesResidential,
    FacilitiesCommunity, FacilitiesDecoration, Roads, FishingEvent
}

/// <summary>Knows what can be asked for: the number that each type of quest follows, its picture and its words.</summary>
public sealed class QuestFactory(GameState gameState, GameStats gameStats)
{
    const string FishingType = "fishingEvent";

    /// <param name="Key">The followed number of the purse or of the statistics, by its storage key.</param>
    /// <param name="Text">With <paramref name="Plural"/> it has a form for one and one for many.</param>
    /// <param name="Place">A second text that goes into the first one.</param>
    sealed record Kind(string Key, QuestSpriteType Sprite, string Text, bool Plural = true, bool IsOfPurse = false, string? Place = null);

    /// <summary>
    /// The keys are the quest types as the balance values write them. Unless IsOfPurse is set, the
    /// number is looked up in GameStats; fishing is the exception, see GetQuestProgressor.
    /// </summary>
    static readonly Dictionary<string, Kind> Kinds = new()
    {
        ["buyExpansions"] = new("NumberOfExpansionsPurchased", Expansion, "reward_buy_expansions"),
        ["collect"] = new("TimesCollected", Cash, "reward_profit_collected"),
        ["employees"] = new("GlobalEmployees", Employees, "reward_employees", IsOfPurse: true),
        ["population"] = new("GlobalPopulation", Population, "reward_citizens", IsOfPurse: true),
        ["playDaysStreak"] = new("DaysPlayedStreak", PlayTime, "reward_play_days_streak", Plural: false),
        ["playFiveMinuteSessions"] = new("TotalFiveMinuteSessions", PlayTime, "reward_play_times_5_minutes", IsOfPurse: true),
        ["playMinutes"] = new("TotalMinutesPlayed", PlayTime, "reward_minutes_played", IsOfPurse: true),
        ["playSessions"] = new("NumberOfTimesPlayed", PlayTime, "reward_play_times"),
        ["speedup"] = new("SpeedupsExecuted", Speedup, "reward_speedup$n"),
        ["spendGold"] = new("GoldSpent", Gold, "reward_spend_gold", Plural: false),
        ["spendSilverKeys"] = new("NumberOfSilverKeysSpent", SilverKeys, "quest_spend_silverkeys", Plural: false),
        ["spendGoldKeys"] = new("NumberOfGoldKeysSpent", GoldKeys, "quest_spend_goldkeys", Plural: false),
        ["buildingConstruct"] = new("GlobalBuildingsBuilt", Facilities, "reward_facilities_built"),
        ["buildingConstructGold"] = new("GlobalBuildingsBuiltWithGold", FacilitiesGold, "reward_facilities_gold", Plural: false),
        ["buildingUpgrade"] = new("NumberOfUpgrades", Upgrades, "reward_upgrades"),
        ["levelTenUpgrades"] = new("NumberOfLevel10Upgrades", UpgradesMax, "reward_upgrades_level10"),
        ["buildGrassBuildings"] = BuildOn(SurfaceType.Grass, FacilitiesGrass),
        ["buildBeachBuildings"] = BuildOn(SurfaceType.Beach, FacilitiesBeach),
        ["buildWaterBuildings"] = BuildOn(SurfaceType.Water, FacilitiesWater),
        ["buildSandBuildings"] = BuildOn(SurfaceType.Sand, FacilitiesSand),
        ["buildRockBuildings"] = BuildOn(SurfaceType.Rock, FacilitiesRock),
        ["buildMudBuildings"] = BuildOn(SurfaceType.Mud, FacilitiesMud),
        ["buildSnowBuildings"] = BuildOn(SurfaceType.Snow, FacilitiesSnow),
        ["buildCommercialBuildings"] = new("NumberOfCommercialBuildingsBuilt", FacilitiesCommercial, "quest_build_commercial"),
        ["buildResidentialBuildings"] = new("NumberOfResidentialBuildingsBuilt", FacilitiesResidential, "quest_build_residential"),
        ["buildCommunityBuildings"] = new("NumberOfCommunityBuildingsBuilt", FacilitiesCommunity, "quest_build_community"),
        ["buildDecorationBuildings"] = new("NumberOfDecorationBuildingsBuilt", FacilitiesDecoration, "reward_build_decorations"),
        ["buildRoads"] = new("NumberOfRoadsBuilt", Roads, "quest_build_roads"),
        ["allDailyQuests"] = new("DailyQuestsCompletedToday", AllDailyQuests, "complete_all_daily_quests", Plural: false),
        [FishingType] = new(GameState.FishCurrency, QuestSpriteType.FishingEvent, "fishing_quest_description")
    };

    /// <summary>
    /// Lets a caller ask first, since GetQuestProgressor throws for a type that is not in the
    /// table.
    /// </summary>
    public static bool Knows(string questType) => Kinds.ContainsKey(questType);

    public QuestProgressor GetQuestProgressor(StorageDictionary storage, string questType, QuestProgressOriginType origin, out QuestSpriteType spriteType, out QuestDescription description)
    {
        if (!Kinds.TryGetValue(questType, out Kind? kind)) throw new ArgumentException($"Unknown quest type: {questType}");
        spriteType = kind.Sprite;
        // The place, if there is one, becomes {1} of the text; without it the amount in {0} is the
        // only parameter.
        description = new QuestDescription(kind.Text, kind.Plural, kind.Place == null ? [] : [Localization.Key(kind.Place)]);
        // Fishing follows the balance of a currency in the game state and leaves here, so the
        // origin has no effect on it.
        if (questType == FishingType) return new BalanceQuestProgressor(storage, gameState, kind.Key);
        AbstractState state = kind.IsOfPurse ? gameState : gameStats;
        // Read once for both values below. With 40 upgrades made, a quest from Zero is given the
        // start 40 and one from Current the start 0; both progressors also get 40 as the present
        // number.
        long current = state.Count(kind.Key);
        return new AbstractStateQuestProgressor(storage, state, kind.Key, GetStartValue(origin, current), current);
    }

    /// <summary>
    /// The class of the properties decides, not the quest type, so one type can serve a ladder and
    /// a daily task. A new class of properties needs a case here, or Quest's constructor throws.
    /// </summary>
    public static QuestTarget GetQuestTarget(StorageDictionary storage, QuestProperties properties) => properties switch
    {
        OngoingQuestProperties ongoing => new OngoingQuestTarget(storage, ongoing),
        DailyQuestProperties daily => new DailyQuestTarget(storage, daily),
        _ => throw new ArgumentException($"Cannot create a target for {properties.GetType().Name}")
    };

    /// <summary>A quest that counts from zero has already come as far as the number it follows.</summary>
    public static long GetStartValue(QuestProgressOriginType origin, long current) => origin == QuestProgressOriginType.Zero ? current : 0;

    /// <summary>
    /// Grass gives the key NumberOfBuildingsBuiltOnGrass and the text surfacetype_grass. The names
    /// of SurfaceType are therefore part of the keys, and renaming one would lose sight of its
    /// count. Lowering is invariant, so that the device's language doesn't alter the text key.
    /// </summary>
    static Kind BuildOn(SurfaceType surface, QuestSpriteType sprite) =>
        new($"NumberOfBuildingsBuiltOn{surface}", sprite, "quest_build_buildings_on", Place: "surfacetype_" + surface.ToString().ToLowerInvariant());
}

/// <summary>What is to be done, in words: {0} is the amount.</summary>
public sealed class QuestDescription(string key, bool plural, params ILocalizedString[] parameters)
{
    /// <summary>
    /// The amount picks the plural form and is also shown, as {0}.
    /// </summary>
    public ILocalizedString Translate(long targetAmount) =>
        Localization.Format(plural ? Localization.PluralKey(key, targetAmount) : Localization.Key(key), [Localization.Integer(targetAmount), .. parameters]);
}
