namespace Lanting;

/// <summary>What has become of the player's save, in words for a message. Where a town stands again, it says so, and not what failed.</summary>
public sealed record SaveNews(ILocalizedString Title, ILocalizedString Text)
{
    public static SaveNews Locked { get; } = new(Localization.Key("save.trouble"), Localization.Key("save.locked"));

    /// <summary>Nothing could be restored on this machine.</summary>
    public static SaveNews Unreadable(string putAside) => new(Localization.Key("save.trouble"), Localization.Format(Localization.Key("save.unreadable"), Localization.Literal(putAside)));

    public static SaveNews BegunAnew(string folder) => new(Localization.Key("save.trouble"), Localization.Format(Localization.Key("save.begun_anew"), Localization.Literal(folder)));

    public static SaveNews Restored(DateTime written) => Back("save.restored", written);

    /// <summary>The town went on elsewhere, and what was played here does not belong to it.</summary>
    public static SaveNews Elsewhere(DateTime written) => Back("save.elsewhere", written);

    /// <summary>A text with a moment in it, as the player's clock would have shown it.</summary>
    public static ILocalizedString WithTime(string key, DateTime moment) =>
        Localization.Format(Localization.Key(key), Localization.Time(moment.ToLocalTime(), "save.time"));

    static SaveNews Back(string key, DateTime written) => new(Localization.Key("save.back"), WithTime(key, written));
}
