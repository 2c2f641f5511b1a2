using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lanting;

/// <summary>A scene goes whenever its player likes: on a visit, for another language, after a long rest. The game behind it may stay.</summary>
public sealed class LeftoverTests
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Func<Game, PopupRequest>[] Windows =
    [
        game => new OneTimeOfferPopupRequest(game.OneTimeOfferManager.GetAvailableOffer(10)!),
        game => new FishingMinigamePopupRequest(game.FishingEvent.StartMinigame()),
        _ => new BuildingWarehousePopupRequest(), _ => new ShopPopupRequest(), _ => new QuestPopupRequest(false), _ => new KeyDealsPopupRequest(),
        _ => new LotteryPopupRequest(), _ => new WheelOfFortunePopupRequest(), _ => new EmailPopupRequest(), _ => new FriendsPopupRequest(FriendsPopup.AddFriend),
        _ => new SettingsPopupRequest()
    ];

    [Fact]
    public void No_event_reaches_a_window_that_went_with_its_scene() => InTown.Play(game =>
    {
        foreach (Func<Game, PopupRequest> window in Windows)
        {
            PopupRequest request = window(game.Game);
            game.Game.PopupManager.RequestPopup(request);
            game.Host.RunFor(0.5f);
            Assert.Same(request, game.Game.PopupManager.TopPopup);
            Scenes.FindFirst<SceneLoader>()!.LoadScene(new GameSceneRequest(game.Model));
            game.Host.RunFor(0.5f);
            game.WaitForTown();
        }
        Assert.Empty(EventsHeardByTheGone());
    });

    /// <summary>Each would be a dozen megabytes for the rest of the day.</summary>
    [Fact]
    public void A_town_that_was_left_is_forgotten() => InTown.Play(game =>
    {
        List<WeakReference> left = [];
        for (int visit = 0; visit < 2; visit++)
        {
            left.Add(Watch(game));
            Visit.Begin(1004);
            game.WaitFor("FriendGame");
            left.Add(Watch(game));
            Visit.End();
            game.WaitForTown();
        }
        game.Host.RunFor(1);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.DoesNotContain(left, town => town.IsAlive);
        Assert.DoesNotContain(Pictures.Names, name => Pictures.Get(name).Picture!.Group.Contains("friend"));

        // On its own, so that nothing of the test holds the town.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference Watch(TestGame game) => new(game.Model.Town);
    });

    /// <summary>Looks through all that can be reached from the statics of the game.</summary>
    static SortedSet<string> EventsHeardByTheGone()
    {
        SortedSet<string> found = [];
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        Stack<object> next = new();
        foreach (Type type in typeof(Game).Assembly.GetTypes())
            if (!type.ContainsGenericParameters) Read(type, null);
        while (next.TryPop(out object? item))
        {
            if (item is Array array)
                foreach (object? element in array) Reach(element);
            else
                for (Type? type = item.GetType(); type != null; type = type.BaseType) Read(type, item);
        }
        return found;

        void Read(Type type, object? owner)
        {
            foreach (FieldInfo field in type.GetFields(Declared | (owner == null ? BindingFlags.Static : BindingFlags.Instance)))
            {
                if (field.IsLiteral || field.FieldType.IsPrimitive || field.FieldType.IsPointer) continue;
                object? value = field.GetValue(owner);
                if (value is Delegate heard && type.GetEvent(field.Name, Declared | BindingFlags.Static | BindingFlags.Instance) != null)
                    foreach (Delegate call in heard.GetInvocationList())
                        if (call.Target is Component { IsDestroyed: true }) found.Add($"{type.Name}.{field.Name}: {call.Method.DeclaringType!.Name}.{call.Method.Name}");
                Reach(value);
            }
        }

        void Reach(object? value)
        {
            if (value is null or string or MemberInfo or Assembly or Module or Thread or Component { IsDestroyed: true } or SceneObject { IsDestroyed: true } || value.GetType().IsPrimitive) return;
            if (seen.Add(value)) next.Push(value);
        }
    }
}
