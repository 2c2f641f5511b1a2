namespace Lanting;

/// <summary>Between the press on a price and the payment window lies the server: tells that somebody is at it.</summary>
public sealed class PaymentSign : Component
{
    /// <summary>Quicker answers need no sign.</summary>
    const double Unnoticed = 0.12;

    readonly SceneObject _plate;
    double _since;

    public PaymentSign(SceneObject box)
    {
        _plate = Ui.Image(box, "Paying", Place.Center(420, 44), "ui/plate").Owner;
        GameText.Create(_plate, "Text", Place.Fill(16, 0, 16, 3), "pay.wait", 18, Palette.PaperLight).TextField.Fit = TextFit.Shrink;
        _plate.Active = false;
    }

    protected override void OnUpdate()
    {
        if (!ThirdManager.IsOrdering) _since = Time.UnscaledNow;
        bool shown = Time.UnscaledNow - _since > Unnoticed;
        if (_plate.Active != shown) _plate.Active = shown;
    }
}
