/*
 * Keeps a list of requesters and a spinner canvas that exists while the list has entries. The
 * first push builds the canvas and the pop of the last requester destroys it, so whoever pushes
 * must pop with an equal object. The nested Spinner fades itself in and turns its petals in each
 * frame.
 */
namespace Lanting;

/// <summary>Who is waiting for something at the moment. As long as anybody is, a ring of petals turns on top of everything.</summary>
public static class SpinnerManager
{
    static readonly List<object> SpinRequesters = [];
    static SceneObject? _spinner;

    static SpinnerManager() => Statics.OnReset(() =>
    {
        SpinRequesters.Clear();
        _spinner = null;
    });

    public static void PushSpinnerRequest(object requester)
    {
        // A requester counts once however often it asks, so one pop ends its wait.
        if (SpinRequesters.Contains(requester)) return;
        SpinRequesters.Add(requester);
        if (_spinner != null) return;
        _spinner = Ui.Canvas(Scenes.Always.Root, "Spinner", CanvasOrder.Spinner);
        _spinner.Need<Canvas>().TakesPointer = false;
        _spinner.Add(new Spinner(_spinner));
    }

    public static void PopSpinnerRequest(object requester)
    {
        if (!SpinRequesters.Remove(requester) || SpinRequesters.Count > 0) return;
        if (_spinner.Exists()) _spinner.Destroy();
        _spinner = null;
    }

    sealed class Spinner : Component
    {
        const int Petals = 8;
        const float Radius = 40, SecondsPerTurn = 1.2f, Patience = 0.35f, FadeIn = 0.25f;

        readonly CanvasGroup _group;
        readonly Image[] _petals = new Image[Petals];
        float _time;

        public Spinner(SceneObject canvas)
        {
            _group = canvas.Add(new CanvasGroup { Alpha = 0 });
            for (int i = 0; i < Petals; i++)
            {
                // Petal 2 of 8 gets -90 degrees and so stands at (40, 0), turned by the same
                // angle.
                float angle = -i * MathF.Tau / Petals;
                (float sin, float cos) = MathF.SinCos(angle);
                _petals[i] = Ui.Image(canvas, "Petal", Place.Center(38, 38, -sin * Radius, cos * Radius), "scene/petal");
                _petals[i].Transform.LocalAngles = new Vector3(0, 0, MathHelper.ToDegrees(angle));
            }
        }

        /// <summary>What is over in a blink needs none, and the loading screen has its bar.</summary>
        protected override void OnUpdate()
        {
            _time += Time.UnscaledDelta;
            // Invisible for 0.35 seconds, half there at 0.475 and full at 0.6.
            _group.Alpha = Loader.IsLoading ? 0 : Math.Clamp((_time - Patience) / FadeIn, 0, 1);
            for (int i = 0; i < Petals; i++)
            {
                // The petal's lag in turns. The remainder keeps its sign: at time 0, petal 2 has
                // -0.25, which counts as 0.75 and gives an opacity of about 0.36.
                float behind = (_time / SecondsPerTurn - i / (float)Petals) % 1;
                _petals[i].Color = new Color(Color.White, 1 - 0.85f * (behind < 0 ? behind + 1 : behind));
            }
        }
    }
}
