namespace Lanting;

/// <summary>Tells what the savings box holds, beside whatever it pays for. It is absent where a real store takes the money itself, and where the server keeps none.</summary>
public sealed class SavingsBox(LocalizedText text, bool inWords) : Component
{
    bool _isAsked;
    int _shown = -1;

    public static bool IsThere => IsNeeded && MyGameServer.HasAdditions;

    /// <summary>Nothing can be bought: no store takes money, and the server keeps no box.</summary>
    public static bool IsMissing => IsNeeded && !IsThere;

    /// <summary>What lies beyond it isn't offered by itself: it would only tell the player what he doesn't have.</summary>
    public static bool CanPay(MoneyPrice price) => !IsNeeded || IsThere && MyGameServer.Savings >= price.Coins;

    static bool IsNeeded => SDKControl.Kit.PriceOf == null;

    /// <summary>Like the counters of the purse.</summary>
    public static SceneObject Counter(SceneObject parent, in Place place)
    {
        LocalizedText number = Pieces.Counter(parent, "Savings", place, "currency/Coins Medium");
        return Add(number.Owner.Parent!, number, inWords: false);
    }

    public static SceneObject Line(SceneObject parent, in Place place, float size = 16, Align align = Align.Center)
    {
        LocalizedText line = GameText.Create(parent, "Savings", place, size, Palette.InkSoft, align);
        line.TextField.Fit = TextFit.Shrink;
        return Add(line.Owner, line, inWords: true);
    }

    protected override void OnDisable() => _isAsked = false;

    /// <summary>What is known is there at once; the server brings it up to date each time it comes into sight.</summary>
    protected override void OnUpdate()
    {
        if (!_isAsked) Const.model?.Game?.PrizeEvents.TopUps.Refresh();
        _isAsked = true;
        if (_shown == MyGameServer.Savings) return;
        _shown = MyGameServer.Savings;
        text.LocalizedString = inWords ? Localization.Format(Localization.Key(_shown == 0 ? "savings.empty" : "savings.holds"), MoneyPrice.InWords(_shown)) : Localization.Integer(_shown);
    }

    static SceneObject Add(SceneObject box, LocalizedText text, bool inWords)
    {
        box.Add(new SavingsBox(text, inWords));
        box.Active = IsThere;
        return box;
    }
}
