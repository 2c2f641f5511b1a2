/*
 * Turns amounts and names into plings over a position that a subclass supplies. ShowCurrencyPlings
 * makes them together, still invisible, and puts them into _waiting, from which the ShowWaiting
 * routine releases them one at a time; ShowPling goes round that queue. Initialize must come
 * first, as CreatePling places them through the OverlayManager. On disabling, those still waiting
 * are destroyed, while those already rising are left alone.
 */
namespace Lanting;

public enum PlingType { Cash, Gold, Xp, SilverKey, GoldKey, Token, Worker, Citizen, SuiPian, ZhuangBei, Card, Bond }

/// <summary>Lets plings rise out of a thing, several one below the other and one after the other.</summary>
public abstract class PlingManager : Component
{
    const float PlingOffset = 30, SecondsBetween = 0.06f;

    /// <summary>
    /// Shared by all managers: the template of a type is built on first use and kept.
    /// </summary>
    static readonly Dictionary<PlingType, Template> Templates = [];

    readonly List<Pling> _waiting = [];
    OverlayManager _overlayManager = null!;

    protected abstract Vector3 PlingPosition { get; }

    public void Initialize(OverlayManager overlayManager) => _overlayManager = overlayManager;

    public void ShowPling(PlingType type, ILocalizedString text, TextStyleType textStyle) => CreatePling(type, text, textStyle, Vector3.Zero, null).Show();

    public void ShowCurrencyPlings(Timing timing, Currency currency, Clip? sound) => ShowCurrencyPlings(timing, new Currencies([currency]), sound);

    /// <param name="things">Rise behind the money, by their names.</param>
    public void ShowCurrencyPlings(Timing timing, Currencies currencies, Clip? sound, params (PlingType Type, ILocalizedString Name)[] things)
    {
        // Counts plings made, not currencies passed: amounts of 20, 0.3 and 5, all of known kinds,
        // give plings at 0 and -30, with no gap for the skipped one.
        int made = 0;
        foreach (Currency currency in currencies)
        {
            // A share too small to be read as 1 is earned all the same.
            if (currency.Value < 0.5m || !TryGetPlingData(currency.Name, out PlingType type, out ParticleType? particles)) continue;
            _waiting.Add(CreatePling(type, Localization.Integer(currency.Value), TextStyleType.None, new Vector3(0, -PlingOffset * made, 0), particles));
            made++;
        }
        foreach ((PlingType type, ILocalizedString name) in things) _waiting.Add(CreatePling(type, name, TextStyleType.None, new Vector3(0, -PlingOffset * made++, 0), null));
        // With nothing to show, neither the talk sign nor the sound is touched.
        if (made == 0) return;
        // Whoever is talking there makes room.
        Owner.Get<GridTileIconManager>()?.RemoveIcon(GridTileIconType.talk);
        if (sound is { } clip) AudioManager.Play(clip);
        // Without an active owner no routine would release them, and they would hang there unseen.
        if (IsActive) Run(ShowWaiting(timing));
        else RemoveWaiting();
    }

    public Pling CreatePling(PlingType type, ILocalizedString text, TextStyleType textStyle, Vector3 offset, ParticleType? particles)
    {
        if (!Templates.TryGetValue(type, out Template? template)) Templates[type] = template = Pling.TemplateFor(type);
        Pling pling = _overlayManager.CreatePling(template, PlingPosition, offset);
        pling.Initialize(text, textStyle, particles);
        return pling;
    }

    public static bool TryGetPlingData(string currency, out PlingType type, out ParticleType? particles)
    {
        particles = currency switch { "Cash" => ParticleType.CashFountain, "Gold" => ParticleType.GoldFountain, _ => null };
        PlingType? found = CurrencyKind.Of(currency)?.Pling;
        // Becomes Cash, the first value of the enum, when nothing was found, so the type counts
        // only if the result is true.
        type = found.GetValueOrDefault();
        return found != null;
    }

    /// <summary>What has not risen yet goes with its owner.</summary>
    protected override void OnDisable() => RemoveWaiting();

    void RemoveWaiting()
    {
        foreach (Pling pling in _waiting)
            if (pling.Exists()) pling.Owner.Destroy();
        _waiting.Clear();
    }

    IEnumerator ShowWaiting(Timing timing)
    {
        while (_waiting.Count > 0)
        {
            Pling next = _waiting[0];
            // Taken out before it is shown, so RemoveWaiting can't destroy one that is already
            // rising.
            _waiting.RemoveAt(0);
            if (next.Exists()) next.Show();
            yield return new WaitForAnimationTimeSeconds(timing, SecondsBetween);
        }
    }
}
