namespace Lanting;

/// <summary>Counts a number up or down to its goal; subclasses show it. A new goal goes on from what is shown.</summary>
public abstract class TweenHelper : Component
{
    decimal _startValue, _goalValue;
    float _finishTime;

    public Curve Curve { get; init; } = Curves.EaseInOut;

    /// <summary>Seconds of a count that asks for none.</summary>
    public float TweenTime { get; init; } = 1;
    public float CurrentTime { get; set; }
    public bool Running => CurrentTime < _finishTime;

    public event Action? FinishedTweeningEvent;

    public decimal CurrentValue
    {
        get
        {
            if (MathF.Abs(_finishTime) < 1e-6f) return _goalValue;
            float part = Curve.At(CurrentTime / _finishTime);
            if (!float.IsNaN(part)) return _startValue + (decimal)part * (_goalValue - _startValue);
            Log.Error($"TweenHelper CurveResult is NaN after evaluating {CurrentTime} / {_finishTime}");
            return _goalValue;
        }
    }

    public void TweenTo(decimal goalValue) => TweenTo(goalValue, TweenTime);
    public void TweenTo(decimal goalValue, float time) => TweenTo(CurrentValue, goalValue, time);
    public void TweenTo(decimal startValue, decimal goalValue) => TweenTo(startValue, goalValue, TweenTime);

    public void TweenTo(decimal startValue, decimal goalValue, float time)
    {
        (_startValue, _goalValue, _finishTime) = (startValue, goalValue, time);
        if (MathF.Abs(time) < 1e-6f)
        {
            UpdateValue(goalValue);
            FireFinishedTweeningEvent();
        }
        else CurrentTime = 0;
    }

    /// <summary>Ends the count at once, without a word. The next one goes on from the number that is shown.</summary>
    public void StopTweening()
    {
        _startValue = _goalValue = CurrentValue;
        _finishTime = float.MinValue;
    }

    public void FireFinishedTweeningEvent() => FinishedTweeningEvent?.Invoke();

    protected abstract void UpdateValue(decimal value);

    protected override void OnUpdate()
    {
        if (!Running) return;
        CurrentTime += Time.Delta;
        UpdateValue(CurrentValue);
        if (!Running) FireFinishedTweeningEvent();
    }
}
