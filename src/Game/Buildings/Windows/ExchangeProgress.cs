/*
 * Shows the conversion a shop is running, with a countdown below it and a button to hurry it.
 * Initialize has to hand over the timing before Show, because the countdown waits by it. Show
 * fills the line and starts a routine that rewrites the time once a game second.
 */
namespace Lanting;

/// <summary>The exchange a shop is busy with, and a way to hurry it.</summary>
public sealed class ExchangeProgress : Component
{
    public const float Height = 184;

    readonly ExchangeLine _line;
    readonly LocalizedText _duration;
    Timing _timing = null!;

    public ExchangeProgress(SceneObject box, Action speedup)
    {
        _line = new ExchangeLine(Ui.Image(box, "Band", Place.TopStrip(60), "ui/band").Owner, Palette.Ink);
        _duration = GameText.Create(box, "Duration", Place.TopStrip(40, 70), 26, Palette.Lacquer);
        GameText.Caption(Ui.IconButton(box, "Speedup", Place.Top(260, 60, 118), "ui/button", speedup), "building.exchange.speedup", 22);
    }

    public void Initialize(Timing timing) => _timing = timing;

    public void Show(KVOCommercialBuilding shop)
    {
        Owner.Active = true;
        // Precondition: the shop has a conversion running, for the process is read at once.
        CurrencyConversionProcess process = shop.CurrencyConversionProcess!;
        _line.Initialize(process.FromCurrencies, process.ToCurrencies);
        // Count never ends by itself. Without this stop, an earlier countdown would go on writing
        // its own time into the same text.
        StopRoutines();
        Run(Count(process));
    }

    public void Hide() => Owner.Active = false;

    IEnumerator Count(CurrencyConversionProcess process)
    {
        while (true)
        {
            // The loop outlives the process, so a time left of -3 is shown as 0.
            _duration.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(Math.Max(0, process.TimeLeft)), true);
            yield return new WaitForGameTimeSeconds(_timing, 1);
        }
    }
}
