/*
 * Opens a town in a window, asks for one popup after another by way of reflection and prints the
 * frame costs of each opening. Run starts the Streets stage and adds a Visitor, which waits until
 * the stage has settled and then hands a building from the island to OpenEach. Requests makes up
 * the requests lazily, so each is built only when OpenEach is ready for it. The Visitor quits the
 * desktop at the end, and Run then deletes the data folder.
 */
using Microsoft.Xna.Framework.Input;

namespace Lanting;

/// <summary>What the frames cost in which a window opens, the first time and the second.</summary>
static class OpeningsBench
{
    /// <param name="words">Of the windows' names; none: all of them.</param>
    public static void Run(string[] words)
    {
        string folder = Directory.CreateTempSubdirectory("lanting-bench").FullName;
        FrameMeter.Start();
        // MadeFolder has a fixed name and is not deleted below, unlike the data folder, so what
        // lands there is still present in the next run. Clear it by hand to measure without it.
        WindowHost.Run(new HostOptions { Seed = 1, DataFolder = folder, MadeFolder = Path.Combine(Path.GetTempPath(), "lanting-bench-made") }, () =>
        {
            StageDirector director = StageDirector.Begin(new Streets());
            director.Owner.Add(new Visitor(director, words));
        });
        Directory.Delete(folder, true);
    }

    /// <summary>Every popup that can be asked for without much ado, twice.</summary>
    public static IEnumerator OpenEach(PopupManager popups, KVOBuilding building, params string[] words)
    {
        foreach (PopupRequest request in Requests(building))
        {
            if (words.Length > 0 && !words.Any(word => request.PopupType.Name.Contains(word, StringComparison.OrdinalIgnoreCase))) continue;
            for (int time = 1; time <= 2; time++)
            {
                yield return Wait.RealSeconds(0.5f);
                // Drops the frames of the pause, so the report covers only the request and the 1.5
                // seconds after it.
                FrameMeter.Forget();
                try
                {
                    popups.RequestPopup(request);
                }
                catch (Exception error) when (error is NullReferenceException or ArgumentException)
                {
                    // It needs more of a subject than can be made up here.
                    popups.CloseAllOpenPopups(true);
                    // Leaves the loop over the two times, so a popup that cannot be requested gets
                    // no second try and no report line.
                    break;
                }
                yield return Wait.RealSeconds(1.5f);
                FrameMeter.Report($"  {request.PopupType.Name} {time}");
                popups.CloseAllOpenPopups(true);
            }
        }
    }

    static IEnumerable<PopupRequest> Requests(KVOBuilding building)
    {
        foreach (Type type in typeof(PopupRequest).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(PopupRequest)) && !type.IsAbstract))
        {
            // Takes the first public constructor, so a request class needs at least one.
            System.Reflection.ConstructorInfo constructor = type.GetConstructors()[0];
            // The first case that fits wins: a declared default comes before all samples, and the
            // building goes to any parameter whose type can hold it, base types included. What no
            // case knows becomes zero or null. So (int, string, KVOBuilding) without defaults gets
            // 0, "" and the building.
            object?[] values = [.. constructor.GetParameters().Select(parameter =>
                parameter.HasDefaultValue ? parameter.DefaultValue :
                parameter.ParameterType.IsInstanceOfType(building) ? building :
                parameter.ParameterType == typeof(BuildingProperties) ? building.BuildingProperties :
                parameter.ParameterType == typeof(Currency) ? new Currency("Cash", 100) :
                parameter.ParameterType == typeof(Currencies) ? new Currencies([new Currency("Cash", 100)]) :
                parameter.ParameterType == typeof(Reward) ? new Reward(Currency.GoldKeyCurrency(3)) :
                parameter.ParameterType == typeof(MirvostGame) ? new MirvostGame() :
                parameter.ParameterType == typeof(FishingMinigame) ? Const.model!.Game!.FishingEvent.StartMinigame() :
                parameter.ParameterType == typeof(string) ? "" :
                parameter.ParameterType.IsValueType ? Activator.CreateInstance(parameter.ParameterType) : null)];
            // a reward shows what is pending, and here nothing is
            if (constructor.Invoke(values) is PopupRequest request and not JiangLiTanChuangRequest) yield return request;
        }
    }

    sealed class Streets : Stage
    {
        public override float SecondsToSettle => 6;

        public override IEnumerator Show(Model model) => StreetsStage.Town(model).Open();
    }

    sealed class Visitor(StageDirector director, string[] words) : Component
    {
        protected override void OnStart() => Run(Visit());

        /// <summary>A hand on the mouse keeps the game at its full pace.</summary>
        protected override void OnUpdate() => Mouse.SetPosition(4 + (int)(Time.Real * 2) % 2, 300);

        IEnumerator Visit()
        {
            yield return Wait.Until(() => director.HasSettled);
            PopupManager popups = StageDirector.RunningModel!.Game!.PopupManager;
            // Closes what the town opened by itself, so that it does not lie over the first popup
            // measured.
            popups.CloseAllOpenPopups(true);
            yield return OpenEach(popups, IsometricIsland.Current!.BuildingsOnIsland.OfType<KVOCommercialBuilding>().First(), words);
            Desktop.Quit();
        }
    }
}
