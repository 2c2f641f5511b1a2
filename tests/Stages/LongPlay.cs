using System.Globalization;

namespace Lanting;

/// <summary>
/// Weeks of a town in fast steps: two long evenings, then half an hour in the morning and one at night, and now and then a day off.
/// The game starts anew in the middle of each. The town must then be what it was before, whatever the server did meanwhile.
/// </summary>
/// <param name="folder">Here a copy of the town is left on each day off; the next run goes on from the last one.</param>
public sealed class LongPlay(int seed, Action<string> note, string? folder = null) : IDisposable
{
    const double Hour = 3600, Day = 24 * Hour;
    const int FirstEvenings = 2, DayOff = 10, Starts = 4, IdleStarts = 3;
    const string DayName = "day";

    readonly Random _random = new(seed);
    readonly LastingTown _town = new(folder != null && Directory.Exists(folder) ? Directory.EnumerateDirectories(folder, DayName + "*").Max() : null);
    readonly Income _income = new();
    List<string> _last = [];
    int _starts, _kinds;
    decimal? _putBy;

    public readonly record struct Station(double Heap, double Process);

    /// <summary>Megabytes after each start.</summary>
    public List<Station> Memory { get; } = [];

    /// <summary>Seconds of the longest time without anything to do, by day.</summary>
    public List<double> Waits { get; } = [];

    public int Level { get; private set; }

    /// <param name="share">Of the usual hours, for who has little time.</param>
    public void Run(int days, double share = 1)
    {
        note("day  level islands build. people workers   happy open    cash      earned  jade  silver gold  tale ladders rank gifts new wait deeds  heap process    spare");
        for (int day = (int)Math.Round(_town.Passed / Day); day < days; day++)
        {
            if (day % DayOff == DayOff - 1)
            {
                _town.Sleep(Day);
                if (folder != null) _town.Keep(Path.Combine(folder, $"{DayName}{day + 1:000}"));
                continue;
            }
            bool isEvening = day < FirstEvenings;
            double begin = _town.Passed, wait = 0;
            decimal earned = _income.Cash.All, spare = 0;
            int deeds = 0;
            string line = "", round = "";
            for (int start = 0; start < Starts; start++)
            {
                using TestGame game = _town.Start();
                Resident resident = Enter(game);
                Live(game, resident, share * Hour / (isEvening ? 2 : 4), fishes: start == 0 && day % 4 == 2);
                (wait, deeds) = (Math.Max(wait, resident.LongestWait), deeds + resident.Deeds);
                (line, Level) = (Describe(game, _income.Cash.All - earned), game.Game.GameState.Level);
                (_putBy, spare) = (resident.PutBy, resident.Spare);
                if (start == Starts - 1) line += DescribeNews(game);
                if (start == Starts - 1 && day % DayOff == DayOff - 2) round = DescribeRound(game);
                Leave(game);
                _town.Sleep(isEvening || start != 1 ? 60 : 10 * Hour);
            }
            Waits.Add(wait);
            note(string.Create(CultureInfo.InvariantCulture, $"{day + 1,3} {line} {wait,4:0} {deeds,5} {Memory[^1].Heap,5:0} {Memory[^1].Process,6:0} {spare,11:#,0}"));
            if (round.Length > 0) note(round);
            _town.Sleep(Math.Max(0, Day - (_town.Passed - begin)));
        }
        int last = Memory.Count;
        for (int start = 0; start < IdleStarts; start++)
        {
            using TestGame game = _town.Start();
            Enter(game);
            Leave(game);
        }
        note($"{_starts - 1} restarts, {_town.Outages} outages of the server. "
            + $"{IdleStarts} starts without playing: heap {Memory[last].Heap:0.0} → {Memory[^1].Heap:0.0} MB, process {Memory[last].Process:0} → {Memory[^1].Process:0} MB");
        _income.Tell(note);
    }

    public void Dispose() => _town.Dispose();

    Resident Enter(TestGame game)
    {
        game.EnterTown();
        // Whoever comes back to a town that was kept had put by what he owns, if he was saving.
        Resident resident = new(game, _random, _putBy ?? game.Game.GameState.Balance.GetValue(GameState.CashCurrency));
        if (_last.Count > 0) LastingTown.Compare(_last, Remember(game));
        else if (game.Game.GameState.Level == 1) game.Game.TutorialManager.QuitTutorial();
        _starts++;
        _income.Watch(game.Game.GameState);
        Memory.Add(new Station(LastingTown.MeasureMemory(), Environment.WorkingSet / 1e6));
        return resident;
    }

    void Live(TestGame game, Resident resident, double seconds, bool fishes)
    {
        resident.LookRound();
        for (int part = 0; part < 3; part++)
        {
            resident.Play(seconds / 3);
            _town.HasServer = !_town.HasServer || _random.Next(3) > 0;
        }
        resident.Relax(fishes);
    }

    /// <summary>Now and then while the server is down.</summary>
    void Leave(TestGame game)
    {
        game.Game.GameState.GiveLevelUpReward();
        game.Host.Step(_random.Next(1, 40));
        _last = Remember(game);
        _town.End(game, isCut: _random.Next(2) == 0);
        _town.HasServer = true;
    }

    /// <summary>What time alone doesn't change, on all islands: a house on its way to a level counts as there.</summary>
    static List<string> Remember(TestGame game)
    {
        StorageController.Save();
        game.Host.Step();
        List<string> all = [];
        for (IslandId island = IslandId.Island01; (int)island < GameInfo.landUnlockNum; island++)
        {
            StorageDictionary tiles = StorageController.GameRoot.GetStorageDict(island.ToString()).GetStorageDict("IsometricGrid");
            foreach (string place in tiles.InternalDictionary.Keys)
            {
                StorageDictionary entry = tiles.GetStorageDict(place), tile = entry.GetStorageDict("GridTile");
                if (tile.Get("State", 0) == (int)BuildingState.Demolishing) continue;
                all.Add($"{island} {place} {entry.Get("PrefabName", "")} {tile.Get("level", 0) + (tile.Contains("UpgradeUpspeedableProcess") ? 1 : 0)}");
            }
        }
        // What was claimed while the server was gone is paid later.
        List<Reward> waiting = StorageController.GameRoot.GetStorageDict("PendingRewards").GetModels("Rewards", node => new Reward(node, game.Game.Properties));
        waiting.AddRange(StorageController.PurchaseRoot.GetModels("Claims", claim => claim.GetModel("Reward", node => new Reward(node, game.Game.Properties), new Reward())));
        GameState purse = game.Game.GameState;
        Currencies owned = waiting.Aggregate(purse.Balance, (sum, reward) => sum + reward.Currencies);
        foreach (Currency money in owned.Where(money => money.Name != GameState.XPCurrency || !purse.ReachedMaxLevel))
            if (Math.Round(money.Value, MidpointRounding.AwayFromZero) is > 0 and var whole) all.Add($"{money.Name} {whole}");
        all.Add($"level {purse.Level}, islands {GameInfo.landUnlockNum}, rank {UserInfo.Level_xl} {UserInfo.Level_xljd}, tale {StoryQuests.Number}, cranes {game.Game.CraneManager.MaxBuildCount}");
        AddThings(CollectibleType.Material, UserInfo.Materials);
        AddThings(CollectibleType.Piece, UserInfo.Pieces);
        BuildingWarehouseManager warehouse = game.Game.BuildingWarehouseManager;
        all.AddRange(warehouse.NewBuildings.Concat(warehouse.StoredBuildings).Select(entry => $"{entry.Name} {entry.Level}")
            .Concat(waiting.SelectMany(reward => reward.Buildings).Select(kind => $"{kind.BaseKey} 0")).CountBy(entry => entry).Select(entry => $"warehouse {entry}"));
        return all;

        void AddThings(CollectibleType type, ServerCounters counts) => all.AddRange(Enumerable.Range(0, counts.Count)
            .Select(kind => $"{type} {kind} {counts[kind] + waiting.Sum(reward => reward.Collectibles.Where(thing => thing.Type == type && thing.Kind == kind).Sum(thing => thing.Count))}"));
    }

    static string Describe(TestGame game, decimal earned)
    {
        Game town = game.Game;
        GameState purse = town.GameState;
        int ladders = town.QuestsManager.OngoingQuestsManager.OngoingQuests.Sum(quest => StorageController.GameRoot.GetStorageDict("QuestsManager").GetStorageDict("OngoingQuestsManager")
            .GetStorageDict("OngoingQuests").GetStorageDict(quest.Identifier).GetStorageDict("Target").Get("TargetIndex", 0));
        int newest = GameInfo.landUnlockNum - 1;
        decimal Has(string currency) => purse.Balance.GetValue(currency);
        return string.Create(CultureInfo.InvariantCulture,
            $"{purse.Level + purse.LevelProgress,5:0.0} {GameInfo.landUnlockNum,7} {town.GameStats.NumberOfBuildings,6} {Const.curRKnums[newest],6} {Const.curYGnums[newest],7} "
            + $"{Const.curHappyNums[newest],7} {Open(town),4} {Has("Cash"),13:#,0} {earned,11:#,0} {Has("Gold"),5:0} "
            + $"{Has("SilverKey"),6:0} {Has("GoldKey"),5:0} {StoryQuests.Number,5} {ladders,7} {UserInfo.Level_xl,4}");
    }

    /// <summary>New buildings that wait for their ground or a crane, and the kinds that can be built since the day before.</summary>
    string DescribeNews(TestGame game)
    {
        Game town = game.Game;
        SurfaceType[] grounds = [.. town.Properties.Islands.Where(island => (int)island.IslandId < GameInfo.landUnlockNum).SelectMany(island => island.SurfaceTypes).Select(ground => ground.SurfaceType)];
        int kinds = town.Properties.AllBuildingProperties.Count(kind => kind.IsUnlocked(town.GameState.Level) && grounds.Any(ground => ground.Suits(kind.SurfaceType)));
        int news = _kinds == 0 ? 0 : kinds - _kinds;
        _kinds = kinds;
        return $" {town.BuildingWarehouseManager.NewBuildings.Count(),5} {news,3}";
    }

    /// <summary>What the next island still waits for, by the first letters of the columns; its price when that is all.</summary>
    static string Open(Game town)
    {
        if (town.Properties.Islands.FirstOrDefault(island => IslandConditions.IsNext(island.IslandId))?.Conditions is not { } next) return "";
        IslandConditions reached = IslandConditions.Reached;
        string open = string.Concat(new[]
        {
            ("l", reached.Level, next.Level), ("b", reached.Buildings, next.Buildings), ("p", reached.People, next.People), ("w", reached.Employees, next.Employees), ("h", reached.Happiness, next.Happiness)
        }.Select(condition => condition.Item2 < condition.Item3 ? condition.Item1 : ""));
        return open.Length > 0 ? open : "$";
    }

    /// <summary>What somebody earns who empties every shop once, island by island.</summary>
    static string DescribeRound(TestGame game) => "a round: " + string.Join("; ", Enumerable.Range(0, GameInfo.landUnlockNum).Select(island =>
    {
        StorageDictionary tiles = StorageController.GameRoot.GetStorageDict(((IslandId)island).ToString()).GetStorageDict("IsometricGrid");
        decimal[] bags = [.. tiles.InternalDictionary.Keys.Select(place => tiles.GetStorageDict(place))
            .Select(entry => (Kind: entry.Get("PrefabName", ""), Level: entry.GetStorageDict("GridTile").Get("level", 0)))
            .Where(entry => BuildingsAssetCollection.IsBuilding(entry.Kind))
            .Select(entry => (game.Game.Properties.GetProperties<BuildingProperties>(entry.Kind) as CommercialBuildingProperties)?.ProfitPerLevel[entry.Level].GetValue(GameState.CashCurrency) ?? 0)
            .Where(bag => bag > 0)];
        return string.Create(CultureInfo.InvariantCulture, $"island {island + 1} {bags.Length} shops {bags.Sum():#,0}");
    }));
}
