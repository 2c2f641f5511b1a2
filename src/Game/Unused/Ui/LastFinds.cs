namespace Lanting;

/// <summary>The herb that a shop yielded last, as it was when the picture came into sight.</summary>
public sealed class XLImg(Image xlIcon) : Component
{
    protected override void OnEnable()
    {
        if (Const.curXlShowIndex >= 0) xlIcon.Sprite = Pictures.Get($"material/{Const.curXlShowIndex}");
    }
}

/// <summary>The last find among the clothes.</summary>
public sealed class ZBImg(Image hzIcon) : Component
{
    protected override void OnEnable()
    {
        if (Const.curHzShowIndex >= 0) hzIcon.Sprite = Pictures.Get($"equipment/{Const.curHzShowIndex}");
    }
}
