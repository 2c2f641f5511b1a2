/*
 * Plays one day's routine in a town left alone for fourteen hours and prints seconds, clicks and
 * windows for each part. Run prepares the town and Play goes through the parts, each a deed handed
 * to Tell, which carries it out, prints the counters and clears them. Deeds act through Press and
 * Tap, which count a click and then rest as a person would before the next. Time passes in Rest,
 * frame by frame, so the order of the parts is also the order in the game.
 */
namespace Lanting;

/// <summary>What somebody does each day who knows his town, and how long it takes him: by the game's own clock, whatever else the machine does.</summary>
sealed class DayBench(TestGame game)
{
    /// <summary>
    /// All in seconds: the pause after a click, how long a button that must come is waited for, and
    /// the length of a frame.
    /// </summary>
    const float Look = 0.8f, Patience = 20, Frame = 1 / 60f;

    /// <summary>
    /// Both count from the last line printed, since Tell sets them back to zero.
    /// </summary>
    int _clicks, _windows;
    double _last;

    HeadlessHost Host => game.Host;

    public static void Run(string folder)
    {
        using LastingTown town = new(folder);
        town.Sleep(TimeSpan.FromHours(14).TotalSeconds);
        TestGame game = town.Start();
        new Player(game).EnterTown(isNewcomer: false);
        new DayBench(game).Play();
        town.End(game, isCut: false);
    }

    void Play()
    {
        // Must be in place before the first part, or its windows would be missing from the count.
        PopupManagerView.Instance.PopupShownEvent += _ => _windows++;
        Scenes.FindFirst<HUDView>()!.Reveal("Friends"); // all buttons are out
        double begin = _last = Time.UnscaledNow;
        Tell("looks at his town", () => Rest(3));
        // Clicks made inside Player don't reach _clicks, so this line shows only its time and
        // windows.
        Tell("what welcomes him", () => new Player(game).Celebrate());
        Tell("collects", CollectAll);
        Tell("present of the day", () =>
        {
            Press("DailyGift?");
            Press("Card/Collect?");
            while (PopupManagerView.Instance.IsShowingPopup) Rest(0.1f); // it hands itself over
            Rest(Look);
        });
        // The names are pressed in order. Those with a question mark may be missing, but the
        // window itself and its closing button must be there.
        Tell("letters", "Mail", "EmailPopup/View/ReceiveAll?", "JiangLiTanChuang/View/Take?", "EmailPopup/View/Close");
        Tell("friends", "Friends", "FriendsPopup/View/All?", "MessagePanel/View/Ok?", "FriendsPopup/View/Close");
        Tell("tasks", "Quests", "QuestPopup/View/CollectAll?", "QuestPopup/View/Close");
        Tell("wheel", () =>
        {
            Press("Wheel");
            Press("Spin");
            Press("WheelOfFortunePopup/View/Side");
            Press("WheelOfFortunePopup/View/Side/Collect");
            Press("WheelOfFortunePopup/View/Close");
        });
        Tell("wish", () =>
        {
            Press("Lottery");
            Press("LotteryPopup/Single");
            while (game.Game.LotteryManager.IsWaiting) Tap();
            Press("LotteryPopup/View/Close");
        });
        Tell("chest", () =>
        {
            // Opening ends when the shop is on top again. Until then the loop taps if a button
            // offers itself and otherwise waits.
            Press("Shop/Chest");
            Press("WoodenChestShopItem/Open");
            while (PopupManagerView.Instance.TopPopup is not ShopPopup)
                if (Way == null) Rest(Look); // it opens by itself
                else Tap();
            Rest(Look);
            Press("ShopPopup/View/Close");
        });
        Tell("a tree in the hand", () =>
        {
            new Player(game).Choose(game.Game.Properties.AllDecorationBuildings[0]);
            // Choose does the clicking out of sight of Press, so its clicks are added by hand.
            _clicks += 3;
        });
        Console.WriteLine($"{"in all",-24} {Time.UnscaledNow - begin,6:0.0} s");
    }

    /// <summary>Seen from afar, in one stroke to and fro.</summary>
    void CollectAll()
    {
        decimal before = game.Game.GameState.Balance.GetValue(GameState.CashCurrency);
        for (int i = 0; i < 12; i++) Host.Wheel(-1, new Vector2(Screen.Width / 2f, Screen.Height / 2f));
        Rest(Look);
        List<Vector2> bags = Scenes.FindAll<BagIcon>().ConvertAll(bag => Camera.Main!.ToScreen(bag.Transform.Position));
        // The stroke starts at the bag with the smallest Y. There must be at least one, as MinBy
        // has no result for an empty list of vectors.
        List<Vector2> way = [bags.MinBy(bag => bag.Y)];
        // Adds a line across the screen every 60 pixels, in turn from left and right. The count
        // tells the direction: 1 point goes left to right, 3 right to left, 5 left to right again,
        // so that each line begins on the side where the last ended.
        for (float y = way[0].Y; y < Screen.Height * 0.82f; y += 60)
            way.AddRange(way.Count % 4 == 1 ? [new Vector2(Screen.Width * 0.08f, y), new Vector2(Screen.Width * 0.92f, y)] : [new Vector2(Screen.Width * 0.92f, y), new Vector2(Screen.Width * 0.08f, y)]);
        Host.Drag(way, 20);
        _clicks++;
        Rest(Look);
        Console.WriteLine($"    {bags.Count} bags, {Scenes.FindAll<BagIcon>().Count} left, {game.Game.GameState.Balance.GetValue(GameState.CashCurrency) - before:0} ingots");
    }

    void Tell(string what, params string[] buttons) => Tell(what, () =>
    {
        foreach (string button in buttons) Press(button);
    });

    void Tell(string what, Action deed)
    {
        // The deed runs first, so the time printed includes its waiting and the pauses after its
        // clicks.
        deed();
        Console.WriteLine($"{what,-24} {Time.UnscaledNow - _last,6:0.0} s {_clicks,3} clicks {_windows,2} windows");
        (_last, _clicks, _windows) = (Time.UnscaledNow, 0, 0);
    }

    /// <summary>As soon as it is there. Not every day brings what ends in a question mark.</summary>
    void Press(string button)
    {
        bool isCertain = !button.EndsWith('?');
        // Tries again every tenth of a second while the click throws. An uncertain button is given
        // up after one second, uncounted and without a pause; a certain one throws on to the
        // caller after Patience.
        for (double begin = Time.UnscaledNow; ; Rest(0.1f))
        {
            try
            {
                Host.Click(button.TrimEnd('?'));
                break;
            }
            catch (InvalidOperationException) when (!isCertain || Time.UnscaledNow - begin < Patience)
            {
                if (!isCertain && Time.UnscaledNow - begin > 1) return;
            }
        }
        _clicks++;
        Rest(Look);
    }

    /// <summary>Whatever the window asks for, or just into it.</summary>
    void Tap()
    {
        // Without a button to take, the click goes to the middle of the screen, a little above
        // half its height.
        Host.Click(Way?.Rect.WorldArea.Center ?? new Vector2(Screen.Width / 2f, Screen.Height * 0.4f));
        _clicks++;
        Rest(Look);
    }

    static Button? Way
    {
        get
        {
            List<Button> buttons = [];
            PopupManagerView.Instance.TopPopup!.View.Collect(buttons);
            // The "or" belongs to the pattern, so a button must be usable under either name. If
            // several fit, the last one collected is taken. A popup must be open.
            return buttons.FindLast(button => button.IsUsable && button.Owner.Name is "Double" or "Collect");
        }
    }

    /// <summary>No faster than a clock: the server answers in its own time.</summary>
    void Rest(float seconds)
    {
        // A pause of 0.8 seconds makes about 48 frames. Each also sleeps as long as it lasts, so
        // real time keeps up with the game's.
        for (float passed = 0; passed < seconds; passed += Frame)
        {
            Host.Step();
            Thread.Sleep(TimeSpan.FromSeconds(Frame));
        }
    }
}
