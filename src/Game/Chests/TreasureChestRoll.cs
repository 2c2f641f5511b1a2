namespace Lanting;

/// <summary>
/// Decides what is in a chest. Its worth is a number of silver keys and one of gold keys; each is spent on the large things by
/// chance first, then on buildings, and what is left is divided among the currencies that the chest may hold.
/// </summary>
public sealed class TreasureChestRoll
{
    static readonly string[] RareTypes = ["xy", "ss", "cs"];

    readonly TreasureChestProperties _chest;
    readonly TreasureChestManagerProperties _values;
    readonly GameState _gameState;
    readonly Multipliers _multipliers;
    readonly List<LandmarkBuildingProperties> _allLandmarks;
    readonly List<BuildingProperties> _landmarks, _silverKeyBuildings, _goldKeyBuildings;
    readonly Reward _reward;
    int _buildings;

    /// <param name="hasGround">Nobody wins what he can't build yet.</param>
    /// <param name="isOwned">Landmarks that the player has come again only when there is no other.</param>
    public TreasureChestRoll(TreasureChestProperties chest, Properties properties, GameState gameState, Multipliers multipliers,
        Predicate<BuildingProperties> hasGround, Predicate<BuildingProperties> isOwned, Reward reward)
    {
        (_chest, _values, _gameState, _multipliers, _reward) = (chest, properties.TreasureChestManagerProperties, gameState, multipliers, reward);
        _allLandmarks = properties.AllLandmarkBuildings.FindAll(landmark => hasGround(landmark));
        _landmarks = [.. _allLandmarks.Where(landmark => !isOwned(landmark))];
        if (_landmarks.Count == 0) _landmarks.AddRange(_allLandmarks);
        List<BuildingProperties> buildings = properties.AllBuildingProperties.FindAll(building => building is not LandmarkBuildingProperties && hasGround(building));
        _silverKeyBuildings = buildings.FindAll(building => building.SilverKeysConstructionCost > 0);
        // The chests call them rare.
        _goldKeyBuildings = buildings.FindAll(building => building.GoldKeysConstructionCost > 0 && RareTypes.Contains(building.BuildingType));
        foreach (List<BuildingProperties> candidates in new[] { _landmarks, _silverKeyBuildings, _goldKeyBuildings }) Dice.Shuffle(candidates);
    }

    static decimal InSilverKeys(BuildingProperties building) => building.SilverKeysConstructionCost;
    static decimal InGoldKeys(BuildingProperties building) => building.GoldKeysConstructionCost;

    public void Fill()
    {
        GiveGuaranteed();
        SpendSilverKeys((int)_chest.Value.GetValue(GameState.SilverKeyCurrency));
        SpendGoldKeys((int)_chest.Value.GetValue(GameState.GoldKeyCurrency));
    }

    void GiveGuaranteed()
    {
        _reward.Currencies += _chest.GuaranteedCurrencies;
        for (int i = 0; i < _chest.GuaranteedLandmarks; i++)
        {
            if (_landmarks.Count == 0)
            {
                _landmarks.AddRange(_allLandmarks);
                Dice.Shuffle(_landmarks);
            }
            if (_landmarks.Count == 0)
            {
                Skip("landmarks, as there are none");
                break;
            }
            TakeFirst(_landmarks);
        }
        for (int i = 0; i < _chest.GuaranteedGoldBuildings && _goldKeyBuildings.Count > 0; i++) TakeFirst(_goldKeyBuildings);
        for (int i = 0; i < _chest.GuaranteedCashBuildings && _silverKeyBuildings.Count > 0; i++) TakeFirst(_silverKeyBuildings);
    }

    void SpendSilverKeys(int keys)
    {
        decimal goldKeys = _values.SilverKeyValueGoldKeys;
        TryLevelUp(ref keys, _values.SilverKeyValueLevelUp);
        if (keys > 0 && _chest.ContainsBuildingsCash) keys = BuyBuildings(_silverKeyBuildings, keys, InSilverKeys);
        if (keys > 0 && _chest.ContainsBuildingsGold)
        {
            if (goldKeys <= 0) Skip("buildings for gold keys, as these have no price in silver ones");
            else if (BuyBuildings(_goldKeyBuildings, (int)(keys * goldKeys), InGoldKeys, out int left)) keys = (int)(left / goldKeys);
        }
        int kinds = _chest.ContainsCurrenciesCount;
        keys = Divide(keys, ref kinds, share => share * goldKeys, share => share, _values.SilverKeyValueGold, _values.SilverKeyValueCash, _values.SilverKeyValueTokens);
        PayExperience(keys, kinds, _values.SilverKeyValueLevelUp, 1);
    }

    void SpendGoldKeys(int keys)
    {
        decimal goldKeys = _values.SilverKeyValueGoldKeys;
        TryLevelUp(ref keys, _values.GoldKeyValueLevelUp);
        if (keys > _values.GoldKeyValueCrane && ChanceAddItem(_chest.ChanceCrane))
        {
            _reward.Currencies += Currency.CraneCurrency(1);
            keys -= (int)_values.GoldKeyValueCrane;
        }
        if (_buildings < _chest.MaxBuildings && keys > 0 && ChanceAddItem(_chest.ChanceLandmark)
            && _landmarks.Find(landmark => landmark.GoldKeysConstructionCost > 0 && landmark.GoldKeysConstructionCost <= keys) is { } found)
        {
            Add(found);
            keys -= (int)found.GoldKeysConstructionCost;
        }
        if (keys >= 1 && _chest.ContainsBuildingsCash)
        {
            if (goldKeys <= 0) Skip("buildings for silver keys, as these have no price in gold ones");
            else if (BuyBuildings(_silverKeyBuildings, (int)(keys / goldKeys), InSilverKeys, out int left)) keys = (int)(left * goldKeys);
        }
        if (keys >= 1 && _chest.ContainsBuildingsGold) keys = BuyBuildings(_goldKeyBuildings, keys, InGoldKeys);
        int kinds = _chest.ContainsCurrenciesCount;
        keys = Divide(keys, ref kinds, share => share, share => goldKeys > 0 ? share / goldKeys : 0, _values.GoldKeyValueGold, _values.GoldKeyValueCash, _values.GoldKeyValueTokens);
        PayExperience(keys, kinds, _values.GoldKeyValueLevelUp, _multipliers.GetMultiplier(MultiplierType.XP));
    }

    void TryLevelUp(ref int keys, decimal price)
    {
        if (keys <= price || !CanReceiveXP || !ChanceAddItem(_chest.ChanceLevelUp)) return;
        _reward.Currencies += Currency.LevelUpCurrency(1);
        keys -= (int)price;
    }

    /// <summary>Nobody is pushed beyond the last level.</summary>
    bool CanReceiveXP => _gameState.Level + _reward.Currencies.GetValue(GameState.LevelUpCurrency) < _gameState.MaxLevel;

    static bool ChanceAddItem(float chance)
    {
        float roll = Dice.Value;
        return !KVOUtilities.Approximately(chance, 0) && (roll <= chance || KVOUtilities.Approximately(roll, chance));
    }

    int BuyBuildings(List<BuildingProperties> candidates, int keys, Func<BuildingProperties, decimal> priceOf)
    {
        BuyBuildings(candidates, keys, priceOf, out int left);
        return left;
    }

    /// <summary>What is too dear now is out for the rest of this chest.</summary>
    /// <returns>False when there was nothing to choose from.</returns>
    bool BuyBuildings(List<BuildingProperties> candidates, int keys, Func<BuildingProperties, decimal> priceOf, out int left)
    {
        left = keys;
        int budget = keys;
        candidates.RemoveAll(building => priceOf(building) > budget);
        if (candidates.Count == 0 || _buildings >= _chest.MaxBuildings) return false;
        foreach (BuildingProperties building in candidates)
        {
            if (_buildings >= _chest.MaxBuildings) break;
            if (priceOf(building) > left) continue;
            Add(building);
            left -= (int)priceOf(building);
        }
        return true;
    }

    /// <summary>Each kind gets a random share, the last one all the rest. A share too small for one piece goes to the next kind.</summary>
    int Divide(int keys, ref int kinds, Func<decimal, decimal> toGoldKeys, Func<decimal, decimal> toSilverKeys, decimal gold, decimal cash, decimal tokens)
    {
        (string Currency, Func<decimal, decimal> Worth)[] steps =
        [
            (GameState.GoldKeyCurrency, toGoldKeys), (GameState.SilverKeyCurrency, toSilverKeys), (GameState.GoldCurrency, share => share * gold),
            (GameState.CashCurrency, share => share * cash), (GameState.TokenCurrency, share => share * tokens)
        ];
        foreach ((string currency, Func<decimal, decimal> worth) in steps)
        {
            if (keys < 1) break;
            if (!_chest.Contains(currency)) continue;
            int share = kinds-- == 1 ? keys : (int)(Dice.Value * keys), amount = (int)worth(share);
            if (amount < 1) continue;
            _reward.Currencies += new Currency(currency, amount);
            keys -= share;
        }
        return keys;
    }

    /// <summary>Experience takes what the currencies have left, when it is the one kind still missing.</summary>
    void PayExperience(int keys, int kinds, decimal levelPrice, decimal multiplier)
    {
        if (kinds != 1 || !_chest.ContainsXP || !CanReceiveXP) return;
        if (levelPrice <= 0)
        {
            Skip("experience, as levels have no price");
            return;
        }
        int experience = (int)(keys / levelPrice * _gameState.GetXpForLevelsUp(1) * multiplier);
        if (experience > 0) _reward.Currencies += Currency.XPCurrency(experience);
    }

    void TakeFirst(List<BuildingProperties> candidates)
    {
        Add(candidates[0]);
        candidates.RemoveAt(0);
    }

    void Add(BuildingProperties building)
    {
        _reward.Buildings.Add(building);
        _buildings++;
    }

    void Skip(string what) => Log.Error($"The chest '{_chest.BaseKey}' goes without {what}.");
}
