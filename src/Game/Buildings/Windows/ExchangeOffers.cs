/*
 * Lists the conversions of a shop as buttons stacked from the top of the box. Initialize must come
 * before Show, which asks the game state what the player can afford. Show clears the old rows
 * through Hide, builds new ones and then sets Height from the rows it made.
 */
namespace Lanting;

/// <summary>What a shop would exchange, one button an offer.</summary>
public sealed class ExchangeOffers(SceneObject box) : Component
{
    const float RowHeight = 60;

    GameState _gameState = null!;

    /// <summary>The height of the offers that show.</summary>
    public float Height { get; private set; }

    public void Initialize(GameState gameState) => _gameState = gameState;

    public void Show(KVOCommercialBuilding shop, IReadOnlyList<CurrencyConversionProperties> offers)
    {
        Hide();
        Owner.Active = true;
        int row = 0;
        foreach (CurrencyConversionProperties offer in offers)
        {
            Currencies to = shop.ApplyMultiplierToCurrencyConversion(offer.ToCurrency);
            // Skipped before the row is counted, so an offer that yields nothing leaves no gap.
            if (to.IsEmpty()) continue;
            // The third button that shows gets row 2: it starts at 120 and is 54 high, which
            // leaves 6 free before the next.
            Button button = Ui.IconButton(box, offer.BaseKey, Place.TopStrip(RowHeight - 6, row++ * RowHeight), "ui/button paper", () => shop.ChooseCurrencyConversion(offer));
            // Asked once, while the button is made; a later change of the purse shows after the
            // next Show.
            button.Interactable = _gameState.CanAfford(offer.FromCurrency);
            new ExchangeLine(button.Owner, Palette.Ink).Initialize(offer.FromCurrency, to, offer.Duration);
        }
        Height = row * RowHeight;
    }

    public void Hide()
    {
        Owner.DestroyChildren();
        Owner.Active = false;
    }
}
