/*
 * Sends a group of three crane sprites from beyond the right edge of the camera's view down to the
 * left, then waits a random pause before the next flight. OnCreate makes the hidden birds and sets
 * the first start; OnUpdate waits, places the leader, moves it and ends the flight. The three
 * birds hang on the one position _first, and _isFlying holds the state of the last frame.
 */
namespace Lanting;

/// <summary>Now and then three white cranes cross the view, their shadows below them.</summary>
public sealed class CraneFlight(Camera camera) : Component
{
    const float Margin = 120, WingBeats = 7;
    static readonly Vector2 Speed = new(-96, -27);
    static readonly (float From, float To) Pause = (22, 46);
    static readonly Vector2[] Places = [new(0, 0), new(46, 22), new(58, -16)];

    readonly Sprite[] _wings = TownPictures.Crane();
    readonly SpriteRenderer[] _birds = new SpriteRenderer[Places.Length];
    Vector2 _first;
    double _nextStart;
    bool _isFlying;

    protected override void OnCreate()
    {
        for (int i = 0; i < _birds.Length; i++)
            _birds[i] = Owner.AddChild("Crane").Add(new SpriteRenderer { SortingLayer = SortingLayer.Effects, SortingOrder = 2, Enabled = false });
        _nextStart = Time.Now + Dice.Range(6f, 14f);
    }

    protected override void OnUpdate()
    {
        RectF view = camera.View;
        if (!_isFlying)
        {
            if (Time.Now < _nextStart) return;
            _first = new Vector2(view.Max.X + Margin, view.Y + view.Height * Dice.Range(0.45f, 1.05f));
        }
        _first += Speed * Time.Delta;
        // Who moves the view far away finds others later.
        bool flies = _first.X > view.X - 2 * Margin && _first.X < view.Max.X + view.Width;
        for (int i = 0; i < _birds.Length; i++)
        {
            // Three beats of the wings, then it glides.
            double beat = Time.Now * WingBeats + i * 2.7;
            // At 7 beats a second the cycle of 20 lasts about 2.9 seconds: 12 beats run through
            // the wing pictures, then picture 0 is held for 8. The 2.7 per bird keeps them out of
            // step.
            _birds[i].Sprite = _wings[beat % 20 < 12 ? (int)(beat % _wings.Length) : 0];
            _birds[i].Transform.LocalPosition = new Vector3(_first + Places[i], 0);
            // _isFlying still holds the last frame's state here, so renderers are switched only
            // when a flight begins or ends.
            if (flies != _isFlying) _birds[i].Enabled = flies;
        }
        if (_isFlying && !flies) _nextStart = Time.Now + Dice.Range(Pause.From, Pause.To);
        _isFlying = flies;
    }
}
