namespace Lanting;

/// <summary>A reward in small: a picture and an amount for each thing in it.</summary>
public static class RewardStrip
{
    /// <summary>Money first.</summary>
    public static IEnumerable<(string Picture, long Amount)> Things(Reward reward)
    {
        foreach (Currency money in reward.Currencies)
            if (money.Value >= 1) yield return ($"currency/{money.ToCurrencyType()} {CurrencySpriteSize.Medium}", (long)money.Value);
        foreach (Collectible thing in reward.Collectibles) yield return (thing.Picture, thing.Count);
    }

    /// <param name="size">Of a picture.</param>
    public static void Fill(SceneObject row, Reward reward, float size)
    {
        foreach (var (picture, amount) in Things(reward))
        {
            SceneObject item = Ui.Box(row, "Thing", Place.Center(size, size * 1.45f));
            Pieces.Passive(Ui.Image(item, "Picture", Place.Top(size, size), picture)).KeepAspect = true;
            LocalizedText number = GameText.Create(item, "Amount", Place.BottomStrip(size * 0.48f, 0, -9, -9), Math.Max(14, size * 0.4f), Palette.Ink);
            (number.TextField.Fit, number.LocalizedString) = (TextFit.Shrink, Localization.Integer(amount));
        }
    }
}
