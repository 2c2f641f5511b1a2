namespace Lanting.Art;

/// <summary>The trades of the town. A new one is a few lines here.</summary>
static class Trades
{
    static readonly Bay[] Counter = [Bay.Lattice, Bay.Open, Bay.Open, Bay.Lattice];
    static readonly SKColor Amber = new(0xE9, 0x95, 0x25), Sky = new(0x4C, 0x9C, 0xD0), Rose = new(0xE8, 0x6A, 0x8E);

    public static readonly IReadOnlyDictionary<string, Trade> All = new Dictionary<string, Trade>
    {
        ["teaHouse"] = Shop("茶", "清茗楼", Palette.JadeRoof, Palette.Jade, Street.Umbrella, Street.TeaTable) with { Emblem = Emblems.Teapot, Hip = 0.55f, TallFrom = 2 },
        ["inn"] = Shop("宿", "悦来栈", Palette.InkRoof, Amber, Street.FlowerPot, Stores.WineJars) with { Emblem = Emblems.BigLantern, TallFrom = 2, Post = Palette.Vermilion },
        ["tavern"] = Shop("酒", "醉仙居", Palette.RustRoof, Palette.Vermilion, Stores.WineJars, Street.TeaTable) with { Emblem = Emblems.WineJar, TallFrom = 3, Front = [Bay.Lattice, Bay.Open, Bay.Lattice] },
        ["porcelain"] = Shop("瓷", "青花窑", Palette.InkRoof, Sky, Stores.Vases) with { Emblem = Emblems.Vase, Gear = Works.Kiln, Front = [Bay.Open, Bay.Lattice] },
        ["cloth"] = Shop("布", "锦绣坊", Palette.PlumRoof, Palette.Plum, Crafts.Bolts, Street.FlowerPot) with { Emblem = Emblems.Bolts, Front = Counter },
        ["dyeWorks"] = Shop("染", "彩云染", Palette.SlateRoof, Palette.Indigo, Crafts.DyeRack, Stores.Dye) with { Emblem = Emblems.DyePot, Front = [Bay.Lattice, Bay.Door, Bay.Lattice] },
        ["pharmacy"] = Shop("药", "回春堂", Palette.JadeRoof, new(0x5D, 0x9A, 0x3C), Stores.Herbs, Street.FlowerPot) with { Emblem = Emblems.Gourd, Front = Counter, Post = new(0x6B, 0x3A, 0x2A) },
        ["pawnshop"] = Shop("当", "聚宝当", Palette.InkRoof, Palette.Lacquer, Stores.Vases, Stores.Crates) with { Emblem = Emblems.Pawn, Wall = Skin.Brick, Front = [Bay.Moon, Bay.Door, Bay.Moon] },
        ["smithy"] = Shop("铁", "百炼炉", Palette.SlateRoof, new(0x58, 0x5F, 0x70), Crafts.Anvil, Crafts.Weapons) with { Emblem = Emblems.Anvil, Gear = Works.Chimney, Wall = Skin.Stone, Front = [Bay.Open, Bay.Open, Bay.Lattice] },
        ["riceShop"] = Shop("米", "五谷丰", Palette.GoldRoof, Amber, Stores.Rice, Stores.Sacks) with { Emblem = Emblems.RiceBowl, Front = Counter },
        ["mill"] = Shop("磨", "水磨坊", Palette.Straw, new(0x3E, 0x8F, 0xA8), Crafts.Millstone, Stores.Sacks) with { Emblem = Emblems.Millstone, Cover = Cover.Thatch, Gear = Works.WaterWheel, Wall = Skin.Planks },
        ["moneyHouse"] = Shop("钱", "通汇庄", Palette.GoldRoof, Palette.Vermilion, Street.Lion, Street.FlowerPot) with { Emblem = Emblems.Coin, Hip = 0.55f, TallFrom = 3, Post = Palette.Vermilion, Wall = Skin.Brick },
        ["theatre"] = Shop("戏", "梨园春", Palette.RustRoof, Rose, Street.TeaTable, Street.LampPost) with { Emblem = Emblems.Mask, Hip = 0.55f, Post = Palette.Vermilion, Plan = Platforms.Theatre },
        ["granary"] = Shop("仓", "常平仓", Palette.Straw, Amber, Stores.Sacks, Stores.Barrels) with { Emblem = Emblems.RiceBowl, Cover = Cover.Thatch, Gear = Works.Silo, Wall = Skin.Planks },
        ["stable"] = Shop("马", "追风厩", Palette.RustRoof, new(0x8E, 0x5A, 0x32), Animals.Horse) with { Emblem = Emblems.HorseHead, Plan = Farms.Pen, Floor = Floor.Dirt },
        ["wharf"] = Shop("渡", "澜汀渡", Palette.SlateRoof, Sky, Stores.Crates, Stores.Barrels, Stores.Fish) with { Plan = Piers.Wharf, Floor = Floor.Boards },
        ["market"] = Shop("市", "东市", Palette.SlateRoof, Palette.Vermilion) with { Plan = Markets.Square },
        ["butcher"] = Shop("肉", "张屠户", Palette.RustRoof, new(0xC2, 0x47, 0x40), Crafts.MeatRack, Stores.Barrels) with { Emblem = Emblems.Ham, Front = [Bay.Open, Bay.Open, Bay.Lattice] },
        ["fishmonger"] = Shop("鱼", "鲜鱼行", Palette.SlateRoof, Sky, Crafts.FishRack, Stores.Fish) with { Emblem = Emblems.Fish, Front = [Bay.Open, Bay.Open, Bay.Lattice] },
        ["paperMill"] = Shop("纸", "洛阳纸", Palette.SlateRoof, new(0xE3, 0xD0, 0x9E), Crafts.PaperRack, Stores.Barrels) with { Emblem = Emblems.Scroll, Gear = Works.WaterWheel },
        ["carpenter"] = Shop("木", "鲁班坊", Palette.RustRoof, new(0xA9, 0x6D, 0x3B), Crafts.Logs, Crafts.Planks) with { Emblem = Emblems.Saw, Wall = Skin.Planks, Front = [Bay.Open, Bay.Open, Bay.Lattice] },
        ["flowerShop"] = Shop("花", "百花深", Palette.PlumRoof, Rose, Street.FlowerBed, Street.FlowerPot) with { Emblem = Emblems.Lotus, Front = Counter },
        ["postStation"] = Shop("驿", "快马驿", Palette.InkRoof, Palette.Jade, Animals.Horse, Stores.Crates) with { Emblem = Emblems.HorseHead, TallFrom = 3 },
        ["escort"] = Shop("镖", "震远镖", Palette.InkRoof, Palette.Lacquer, Crafts.Weapons, Stores.Crates) with { Emblem = Emblems.Swords, Post = Palette.Vermilion, Wall = Skin.Brick },
        ["grocery"] = Shop("杂", "百货铺", Palette.SlateRoof, Amber, Stores.Fruit, Stores.Barrels, Stores.Sacks) with { Emblem = Emblems.Pear, Front = Counter },
        ["bakery"] = Shop("饼", "王婆饼", Palette.RustRoof, Amber, Stores.Rice, Street.TeaTable) with { Emblem = Emblems.Buns, Gear = Works.Chimney, Front = [Bay.Open, Bay.Lattice] },
        ["gambling"] = Shop("赌", "千金坊", Palette.PlumRoof, Palette.Vermilion, Street.LampPost, Stores.WineJars) with { Emblem = Emblems.TwoDice, TallFrom = 2, Post = Palette.Vermilion, Hip = 0.55f },
        ["paintings"] = Shop("画", "丹青阁", Palette.JadeRoof, Palette.Indigo, Crafts.PaperRack, Street.FlowerPot) with { Emblem = Emblems.Scroll, Hip = 0.55f, Front = [Bay.Moon, Bay.Door, Bay.Moon] },
        ["pigFarm"] = Shop("猪", "肥猪栏", Palette.Straw, Rose, Animals.Pig) with { Emblem = Emblems.Pig, Plan = Farms.Pen, Cover = Cover.Thatch, Floor = Floor.Dirt },
        ["sheepFarm"] = Shop("羊", "青草圈", Palette.Straw, Palette.Jade, Animals.Sheep) with { Emblem = Emblems.Sheep, Plan = Farms.Pen, Cover = Cover.Thatch, Floor = Floor.Lawn },
        ["henFarm"] = Shop("鸡", "报晓园", Palette.Straw, Amber, Animals.Hens) with { Emblem = Emblems.Hen, Plan = Farms.Pen, Cover = Cover.Thatch, Floor = Floor.Dirt },
        ["mine"] = Shop("矿", "", Palette.SlateRoof, Amber, Stores.Crates, Stores.Barrels) with { Plan = Workings.Mine, Floor = Floor.Dirt },
        ["hotSpring"] = Shop("汤", "暖玉汤", Palette.JadeRoof, Sky, Street.FlowerPot) with { Plan = Workings.Spring },
        ["paintedBoat"] = Shop("舫", "", Palette.GoldRoof, Palette.Vermilion) with { Plan = Piers.PleasureBoat, Afloat = true },
        ["junk"] = Shop("舟", "", Palette.RustRoof, new(0xD9, 0x6B, 0x38)) with { Plan = Piers.Junk, Afloat = true },
        ["sampan"] = Shop("舟", "", Palette.RustRoof, Amber) with { Plan = Piers.Sampan, Afloat = true },

        ["noodles"] = Shop("面", "三鲜面", Palette.RustRoof, Palette.Vermilion, Kitchen.Noodles, Street.TeaTable) with { Emblem = Emblems.Noodles, Front = Counter },
        ["greengrocer"] = Shop("菜", "时鲜菜", Palette.JadeRoof, new(0x5D, 0x9A, 0x3C), Kitchen.Greens, Stores.Fruit) with { Emblem = Emblems.Cabbage, Front = Counter },
        ["sweets"] = Shop("糖", "甜如蜜", Palette.RustRoof, Rose, Kitchen.HawSticks, Kitchen.SugarPictures) with { Emblem = Emblems.Haws, Front = Counter },
        ["bookshop"] = Shop("书", "墨香斋", Palette.SlateRoof, Palette.Indigo, Wares.Books, Street.FlowerPot) with { Emblem = Emblems.Book, Front = [Bay.Lattice, Bay.Open, Bay.Lattice] },
        ["brushes"] = Shop("笔", "湖笔庄", Palette.InkRoof, Palette.Lacquer, Wares.Brushes, Street.TeaTable) with { Emblem = Emblems.Brush, Front = [Bay.Moon, Bay.Door, Bay.Moon] },
        ["weaver"] = Shop("草", "草编铺", Palette.Straw, Amber, Wares.Hats, Stores.Hay) with { Emblem = Emblems.StrawHat, Cover = Cover.Thatch, Wall = Skin.Bamboo, Front = [Bay.Open, Bay.Lattice] },
        ["jeweller"] = Shop("饰", "绮罗香", Palette.PlumRoof, Rose, Wares.Trinkets, Street.FlowerPot) with { Emblem = Emblems.Hairpin, Hip = 0.55f, Front = [Bay.Moon, Bay.Door, Bay.Moon] },
        ["umbrellas"] = Shop("伞", "烟雨阁", Palette.JadeRoof, Palette.Indigo, Wares.Umbrellas) with { Emblem = Emblems.Parasol, Front = [Bay.Lattice, Bay.Open, Bay.Lattice] },
        ["lanterns"] = Shop("灯", "万家灯", Palette.PlumRoof, Palette.Vermilion, Wares.Lanterns) with { Emblem = Emblems.Lantern, Front = Counter },
        ["carpets"] = Shop("毯", "毡毯坊", Palette.RustRoof, Palette.Vermilion, Wares.Carpets) with { Emblem = Emblems.Carpet },
        ["glass"] = Shop("璃", "琉璃坊", Palette.InkRoof, Sky, Wares.Glass) with { Emblem = Emblems.Glass, Gear = Works.Kiln },
        ["furs"] = Shop("裘", "皮袄铺", Palette.RustRoof, new(0x8E, 0x5A, 0x32), Wares.Furs) with { Emblem = Emblems.Coat, Wall = Skin.Planks },
        ["armoury"] = Shop("甲", "固垒堂", Palette.SlateRoof, Palette.Vermilion, Wares.Armour, Crafts.Weapons) with { Emblem = Emblems.Shield, Wall = Skin.Stone, Gear = Works.Chimney },
        ["bowyer"] = Shop("弩", "弩机坊", Palette.InkRoof, Palette.Lacquer, Wares.Ballista, Crafts.Planks) with { Emblem = Emblems.Crossbow, Wall = Skin.Stone },
        ["chess"] = Shop("棋", "烂柯馆", Palette.InkRoof, Palette.Lacquer, Street.TeaTable) with { Emblem = Emblems.Chess, Hip = 0.55f },
        ["shipwright"] = Shop("舟", "造舟坊", Palette.SlateRoof, Sky, Wares.Hull, Crafts.Planks) with { Emblem = Emblems.Oars, Wall = Skin.Planks, Front = [Bay.Open, Bay.Open, Bay.Lattice] },
        ["sledges"] = Shop("橇", "雪橇行", Palette.RustRoof, Palette.Indigo, Wares.Sleds, Crafts.Logs) with { Emblem = Emblems.Sled, Wall = Skin.Planks },
        ["winery"] = Shop("酿", "果酿坊", Palette.PlumRoof, Palette.Plum, Stores.WineJars, Stores.Barrels) with { Emblem = Emblems.Pear, Gear = Kitchen.Press },
        ["beanCurd"] = Shop("豆", "豆乳坊", Palette.SlateRoof, new(0xE3, 0xD0, 0x9E), Kitchen.BeanCurd, Crafts.Millstone) with { Emblem = Emblems.Milk, Front = Counter },
        ["cattle"] = Shop("牛", "牧牛栏", Palette.Straw, new(0x8E, 0x5A, 0x32), Animals.Ox) with { Emblem = Emblems.Ox, Plan = Farms.Pen, Floor = Floor.Lawn },
        ["acupuncture"] = Shop("针", "银针馆", Palette.JadeRoof, Palette.Jade, Stores.Herbs, Street.FlowerPot) with { Emblem = Emblems.Needle, Front = [Bay.Moon, Bay.Door, Bay.Moon], Hip = 0.55f },
        ["cropField"] = Shop("田", "", Palette.Straw, Palette.Jade, Stores.Rice) with { Plan = Farms.Crops, Floor = Floor.Dirt },
        ["orchard"] = Shop("果", "", Palette.Straw, Amber) with { Plan = Grounds.Orchard, Floor = Floor.Lawn },
        ["threshing"] = Shop("谷", "", Palette.Straw, Amber) with { Plan = Grounds.Threshing, Floor = Floor.Dirt },
        ["brickKiln"] = Shop("砖", "", Palette.SlateRoof, new(0xC0, 0x70, 0x48)) with { Plan = Grounds.BrickKiln, Floor = Floor.Dirt },
        ["pearlBeds"] = Shop("珠", "", Palette.Straw, Sky) with { Plan = Grounds.PearlBeds, Emblem = Emblems.Pearl },
        ["cableFerry"] = Shop("渡", "天溜渡", Palette.RustRoof, Sky, Stores.Crates, Wares.Sleds) with { Plan = Grounds.Cableway },
        ["camels"] = Shop("驼", "骆驼行", Palette.RustRoof, Amber, Animals.Camel) with { Plan = Farms.Pen, Emblem = Emblems.HorseHead },
        ["bears"] = Shop("熊", "白熊厩", Palette.InkRoof, Sky, Animals.Bear) with { Emblem = Emblems.Bear, Plan = Farms.Pen },
        ["grainShip"] = Shop("粮", "", Palette.RustRoof, new(0xE8, 0xC4, 0x74)) with { Plan = Piers.GrainShip, Afloat = true },
        ["teaBoat"] = Shop("茶", "云水舫", Palette.JadeRoof, Palette.Jade) with { Plan = Piers.TeaBoat, Afloat = true, Emblem = Emblems.Teapot },

        ["hut"] = Home(Palette.Straw, Animals.Hens) with { Cover = Cover.Thatch, Hip = 1, Wall = Skin.Adobe, Front = [Bay.Shutter, Bay.Door], Floor = Floor.Dirt, TallFrom = 9 },
        ["woodenHouse"] = Home(Palette.RustRoof, Crafts.Logs) with { Wall = Skin.Planks, Front = [Bay.Shutter, Bay.Door, Bay.Shutter] },
        ["house"] = Home(Palette.SlateRoof, Stores.WineJars, Street.FlowerPot) with { OtherRoofs = [Palette.RustRoof, Palette.JadeRoof] },
        ["squire"] = Home(Palette.JadeRoof, Street.TeaTable) with { OtherRoofs = [Palette.InkRoof, Palette.RustRoof], TallFrom = 2, Hip = 0.55f, Fence = Fence.Wall, Floor = Floor.Slabs },
        ["skyHome"] = Home(Palette.InkRoof) with { Plan = HomePlans.Linked, Hip = 1, Fence = Fence.Wall, Floor = Floor.Slabs, Post = Palette.Vermilion },
        ["courtyard"] = Home(Palette.SlateRoof) with { OtherRoofs = [Palette.JadeRoof], Plan = Homes.Court, Hip = 0.5f, Floor = Floor.Slabs },
        ["mansion"] = Home(Palette.GoldRoof) with { Plan = Homes.Court, Hip = 0.55f, Post = Palette.Vermilion, Floor = Floor.Slabs },

        ["square"] = Public("", "", Palette.JadeRoof) with { Plan = Plazas.Square },
        ["guard"] = Public("巡", "巡检司", Palette.InkRoof, Crafts.Weapons, Street.LampPost) with { Plan = Shops.Plain, Emblem = Emblems.Shield, Post = Palette.Vermilion, Cloth = Palette.Indigo, Wall = Skin.Brick },
        ["museum"] = Public("古", "古物阁", Palette.JadeRoof, Monuments.Tripod, Stores.Vases) with { Plan = Shops.Plain, Emblem = Emblems.Vase, Cloth = Palette.Jade },
        ["academy"] = Public("书", "白石书院", Palette.SlateRoof) with { Plan = Civic.Academy },
        ["observatory"] = Public("星", "浑天馆", Palette.InkRoof, Monuments.Armillary) with { Plan = Plazas.Observatory },
        ["kennels"] = Public("犬", "雪犬舍", Palette.RustRoof, Animals.Dogs) with { Emblem = Emblems.Dog, Plan = Farms.Pen },
        ["oasis"] = Public("", "", Palette.RustRoof) with { Plan = Gardens.Oasis },
        ["wreck"] = Public("", "", Palette.RustRoof) with { Plan = Piers.Wreck, Cloth = Amber },
        ["turtleBoat"] = Public("", "", Palette.JadeRoof) with { Plan = Piers.Turtle, Afloat = true },
        ["yamen"] = Public("官", "明镜堂", Palette.InkRoof, Household.Slide) with { Plan = Civic.Yamen, Post = Palette.Vermilion, Cloth = Palette.Vermilion },
        ["school"] = Public("学", "启蒙塾", Palette.JadeRoof, Street.TeaTable, Street.FlowerPot) with { Emblem = Emblems.Book, Plan = Shops.Plain, Cloth = Palette.Jade },
        ["arena"] = Public("武", "演武场", Palette.RustRoof, Crafts.Weapons) with { Plan = Platforms.Arena, Post = Palette.Vermilion, Floor = Floor.Sand },
        ["clinic"] = Public("医", "济世堂", Palette.JadeRoof, Stores.Herbs) with { Emblem = Emblems.Gourd, Plan = Shops.Plain, Front = [Bay.Moon, Bay.Door, Bay.Moon] },
        ["riceField"] = Public("", "", Palette.Straw) with { Plan = Farms.Paddy, Floor = Floor.Dirt },
        ["watchTower"] = Public("", "", Palette.RustRoof, Stores.Barrels) with { Plan = Towers.Lookout, Floor = Floor.Dirt },

        ["pagoda"] = Landmark("听澜塔", Palette.JadeRoof, Towers.Pagoda),
        ["drumTower"] = Landmark("鼓楼", Palette.GoldRoof, Towers.Gatehouse),
        ["cityGate"] = Landmark("澜汀", Palette.SlateRoof, Towers.Gatehouse),
        ["roundTemple"] = Landmark("祈年殿", new(0x2E, 0x62, 0xB4), Wonders.RoundTemple),
        ["floatingPeak"] = Landmark("", Palette.JadeRoof, Wonders.FloatingPeak) with { Floor = Floor.Lawn },
        ["beacon"] = Landmark("", Palette.RustRoof, Wonders.Beacon) with { Goods = [Stores.Barrels, Stores.Crates] },
        ["skyport"] = Landmark("", Palette.JadeRoof, Skyport.Platform) with { Bare = true },
        ["arch"] = Landmark("澜汀", Palette.JadeRoof, Towers.Arch),

        ["lotusHall"] = Landmark("", Palette.JadeRoof, Landmarks.LotusHall) with { Afloat = true },
        ["magpieBridge"] = Landmark("", Palette.InkRoof, Landmarks.MagpieBridge),
        ["bellTower"] = Landmark("", Palette.JadeRoof, Landmarks.BellTower),
        ["swordStone"] = Landmark("", Palette.SlateRoof, Landmarks.SwordStone),
        ["lionTerrace"] = Landmark("", Palette.InkRoof, Landmarks.LionTerrace),
        ["windmill"] = Landmark("", Palette.RustRoof, Landmarks.Windmill) with { Floor = Floor.Dirt },
        ["tideHall"] = Landmark("", Palette.GoldRoof, Landmarks.TideHall),
        ["hangingHall"] = Landmark("", Palette.RustRoof, Landmarks.HangingHall),
        ["seaPearl"] = Landmark("", Palette.JadeRoof, Landmarks.SeaPearl),
        ["sandPagoda"] = Landmark("", Palette.InkRoof, Landmarks.SandPagoda),
        ["dragonShip"] = Landmark("", Palette.GoldRoof, Landmarks.DragonShip) with { Afloat = true },
        ["skyTower"] = Landmark("", Palette.RustRoof, Landmarks.SkyTower),
        ["lampTerrace"] = Landmark("", Palette.GoldRoof, Landmarks.LampTerrace),
        ["iceElephant"] = Landmark("", Palette.JadeRoof, Landmarks.IceElephant) with { Mark = "象", Cloth = Palette.Indigo },

        ["redPlum"] = Ornament(Trees.RedPlum),
        ["frostTree"] = Ornament(Trees.Frost),
        ["mulberry"] = Ornament(Trees.Mulberry),
        ["scarecrow"] = Ornament(Ornaments.Scarecrow),
        ["daisies"] = Ornament(Ornaments.Daisies),
        ["iceCarp"] = Ornament(Ornaments.IceCarp),
        ["sandPit"] = Ornament(Ornaments.SandPit),
        ["dryGarden"] = Ornament(Ornaments.DryGarden),
        ["islet"] = Ornament(Ornaments.Islet) with { Afloat = true },
        ["bambooGarden"] = Ornament() with { Plan = Gardens.Bamboo },
        ["stoneForest"] = Ornament() with { Plan = Gardens.StoneForest },
        ["park"] = Ornament() with { Plan = Gardens.Park, Roof = Palette.JadeRoof },
        ["tree"] = Ornament(Trees.Camphor),
        ["plumTree"] = Ornament(Trees.Plum),
        ["pine"] = Ornament(Trees.Pine, Street.Rocks),
        ["willow"] = Ornament(Trees.Willow),

        // Planted by the player, beside grown woods.
        ["peachTree"] = Ornament(Trees.Plum.Times(1.5f)),
        ["riverWillow"] = Ornament(Trees.Willow.Times(1.35f)),
        ["bamboo"] = Ornament(Trees.Bamboo, Street.Rocks),
        ["maple"] = Ornament(Trees.Maple),
        ["palm"] = Ornament(Trees.Palm),
        ["snowPine"] = Ornament(Trees.SnowPine),
        ["snowman"] = Ornament(Wild.Snowman, Street.Rocks),
        ["wishLantern"] = Ornament(Wild.WishLantern) with { Afloat = true },
        ["lamp"] = Ornament(Street.LampPost, Street.FlowerPot),
        ["rockery"] = Ornament(Street.Rocks, Street.Bush, Street.FlowerPot),
    };

    static Trade Shop(string mark, string title, SKColor roof, SKColor cloth, params Prop[] goods) =>
        new(Kind.Shop, mark, title, Shops.Plain) { Roof = roof, Cloth = cloth, Goods = goods };

    static Trade Home(SKColor roof, params Prop[] goods) =>
        new(Kind.Home, "", "", Homes.Cottage) { Roof = roof, Goods = goods, Fence = Fence.Bamboo };

    static Trade Public(string mark, string title, SKColor roof, params Prop[] goods) =>
        new(Kind.Community, mark, title, Shops.Plain) { Roof = roof, Goods = goods, Floor = Floor.Slabs, Hip = 0.55f };

    static Trade Landmark(string title, SKColor roof, Action<Site> plan) =>
        new(Kind.Landmark, "", title, plan) { Roof = roof, Post = Palette.Vermilion, Floor = Floor.Slabs };

    static Trade Ornament(params Prop[] goods) => new(Kind.Decoration, "", "", Gardens.Ornament) { Goods = goods };
}
