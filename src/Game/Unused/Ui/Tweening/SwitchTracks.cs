namespace Lanting;

/// <summary>On exactly at the end that is on: a thing appears when its way is done and disappears as soon as it begins.</summary>
public abstract class SwitchTweenerTrack<T>(T component) : TweenerTrack<T, bool>(component)
{
    protected override void UpdateComponentValue(float evaluatedTime)
    {
        float from = From ? 1 : 0, to = To ? 1 : 0;
        bool isOn = IsAtEnd(from + (to - from) * evaluatedTime);
        if (Value != isOn) Value = isOn;
    }
}

/// <summary>Changes the picture at its end. The earlier one never comes back by itself.</summary>
public abstract class SpriteTweenerTrack<T>(T component) : TweenerTrack<T, Sprite?>(component)
{
    protected override void UpdateComponentValue(float evaluatedTime)
    {
        if (IsAtEnd(evaluatedTime)) Value = To;
    }
}
