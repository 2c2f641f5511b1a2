namespace Lanting.Engine;

/// <summary>
/// Tells a hasty click from one that is meant. What opens or changes under a resting pointer answers neither the click that was on
/// its way nor the next one of a quick finger: nobody has seen it yet. In the town itself quick clicks are welcome.
/// </summary>
sealed class Attention
{
    /// Nobody reads faster, reacts faster, or begins a new series of clicks sooner.
    const double SecondsToNotice = 0.6, SecondsToReact = 0.25, SecondsBetweenSeries = 0.3;

    /// Times as long where a click costs something dear.
    const double Care = 2.5;

    /// While a window swings into its place, and while a list still glides, things move under the pointer by themselves.
    const double SecondsToSettle = 0.3, SecondsToGlide = 1;

    const float Tremor = 2, SamePlace = 12;

    SceneObject? _under;
    Vector2 _at, _changedAt;
    double _changed = double.NegativeInfinity, _ignored = double.NegativeInfinity, _steered = double.NegativeInfinity;
    double _closed = double.NegativeInfinity;
    RectF _closedArea;
    bool _wasWindow;

    /// <summary>Asked each frame, and once more when a finger comes down.</summary>
    public void Look(PointerHit hit, Vector2 position)
    {
        SceneObject? under = PointerModule.HandlerOf<IPointerClickHandler>(hit.Object);
        bool isWindow = hit.Object != null && hit.Camera == null;
        bool isOther = under != _under && (isWindow || _wasWindow) && Vector2.Distance(position, _at) <= Tremor && !TakeTurns(under, _under);
        if (isOther && Time.UnscaledNow - _steered > SecondsToGlide) Change(position);
        (_under, _at, _wasWindow) = (under, position, isWindow);
    }

    /// <summary>The same thing means something else now.</summary>
    public void Change()
    {
        if (_under?.GetInParents<QuickClicks>() == null) Change(_at);
    }

    /// <summary>What stood there has gone by itself: the click on its way was meant for that, wherever the hand was.</summary>
    public void Close(RectF area) => (_closed, _closedArea) = (Time.UnscaledNow, area);

    /// <summary>A list was moved by hand: whatever comes under the pointer then was brought there.</summary>
    public void Steer() => _steered = Time.UnscaledNow;

    public bool IsHasty(PointerHit hit, Vector2 position)
    {
        if (hit.Object?.GetInParents<EagerClicks>() != null) return false;
        if (FreshClicks.Hold(hit.Object, isKey: false)) return true;
        double now = Time.UnscaledNow, care = hit.Object?.GetInParents<SlowClicks>() is { IsActive: true } ? Care : 1;
        bool isNew = Vector2.Distance(position, _changedAt) <= SamePlace && (now - _changed < SecondsToNotice * care || now - _ignored < SecondsBetweenSeries * care);
        bool isForGone = now - _closed < SecondsToNotice && _closedArea.Contains(position);
        if (!isNew && !isForGone && !HasJustCome(hit)) return false;
        _ignored = now;
        return true;
    }

    void Change(Vector2 position)
    {
        if (Time.UnscaledNow - _changed > SecondsToSettle) _changed = Time.UnscaledNow;
        _changedAt = position;
    }

    static bool HasJustCome(PointerHit hit)
    {
        if (hit.Camera != null) return false;
        for (SceneObject? at = hit.Object; at != null; at = at.Parent)
            if (at.Get<CanvasGroup>() is { } group && Time.UnscaledNow - group.Since < SecondsToReact) return true;
        return false;
    }

    static bool TakeTurns(SceneObject? one, SceneObject? other) => one?.GetInParents<QuickClicks>() is { } quick && other?.GetInParents<QuickClicks>() == quick;
}

/// <summary>Whatever lies below takes one click after the other, however quickly it changes.</summary>
public sealed class QuickClicks : Component;

/// <summary>Whoever hammers at this door wants in: every click on it is meant, from the first moment.</summary>
public sealed class EagerClicks : Component;

/// <summary>A click on whatever lies below costs something dear: it gives a resting pointer more time to notice what has come under it.</summary>
public sealed class SlowClicks : Component;

/// <summary>
/// Whatever lies below comes by itself, or means something new each time: nobody reads it faster, so for its first moments it answers
/// neither a click, wherever the hand was, nor a key.
/// </summary>
public sealed class FreshClicks(double seconds) : Component
{
    double _cameAt = double.NegativeInfinity;

    /// <summary>A hand that finds its way there has seen it; a key needs no way.</summary>
    public bool OnlyKeys { get; init; }

    public bool IsOver => Time.UnscaledNow - _cameAt >= seconds;

    public void Restart() => _cameAt = Time.UnscaledNow;

    internal static bool Hold(SceneObject? target, bool isKey)
    {
        for (SceneObject? at = target; at != null; at = at.Parent)
            if (at.Get<FreshClicks>() is { IsOver: false } fresh && (isKey || !fresh.OnlyKeys)) return true;
        return false;
    }

    internal override void SwitchedOn() => Restart();
}
