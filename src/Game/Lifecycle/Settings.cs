namespace Lanting;

/// <summary>The switches of this device: sound, reminders, language. Every change is announced at once and written with the next save.</summary>
public sealed class Settings
{
    const string MusicEnabledKey = "MusicEnabled";
    const string SoundEffectsEnabledKey = "SoundEffectsEnabled";
    const string MusicVolumeKey = "MusicVolume";
    const string SoundEffectsVolumeKey = "SoundEffectsVolume";
    const string NotificationsEnabledKey = "NotificationsEnabled";
    const string AuthenticationAllowedKey = "AuthenticationAllowed";
    const string SocialAuthenticationAllowedKey = "SocialAuthenticationAllowed";
    const string CultureIdentifierKey = "CultureIdentifier";

    const int FullVolume = 100;

    /// <summary>On the machine: a friend's town is never written, and the game may close there.</summary>
    const string ChangedOnVisitKey = "SettingsChangedOnVisit";

    public Settings(StorageDictionary storage)
    {
        MusicEnabled = storage.Get(MusicEnabledKey, true);
        SoundEffectsEnabled = storage.Get(SoundEffectsEnabledKey, true);
        MusicVolume = storage.Get(MusicVolumeKey, FullVolume);
        SoundEffectsVolume = storage.Get(SoundEffectsVolumeKey, FullVolume);
        NotificationsEnabled = storage.Get(NotificationsEnabledKey, true);
        AuthenticationAllowed = storage.Get(AuthenticationAllowedKey, false);
        SocialAuthenticationAllowed = storage.Get(SocialAuthenticationAllowedKey, false);
        CultureIdentifier = storage.Get(CultureIdentifierKey, DefaultLanguage);
        if (DeviceStore.GetText(ChangedOnVisitKey).Split(' ') is [var music, var effects, var notifications, var culture, .. var volumes])
        {
            (MusicEnabled, SoundEffectsEnabled, NotificationsEnabled, CultureIdentifier) = (music == "on", effects == "on", notifications == "on", culture);
            if (volumes is [var ofMusic, var ofEffects] && int.TryParse(ofMusic, out int first) && int.TryParse(ofEffects, out int second)) (MusicVolume, SoundEffectsVolume) = (first, second);
        }
        (MusicVolume, SoundEffectsVolume) = (Math.Clamp(MusicVolume, 0, FullVolume), Math.Clamp(SoundEffectsVolume, 0, FullVolume));
        ApplyLanguage();
    }

    public event Action? SettingChangedEvent;

    public static string DefaultLanguage => Localization.GetSystemDefaultCulture().Identifier;

    public bool MusicEnabled { get; private set; }
    public bool SoundEffectsEnabled { get; private set; }

    /// <summary>How loud the music is, in percent as the ear counts them.</summary>
    public int MusicVolume { get; private set; }
    public int SoundEffectsVolume { get; private set; }

    public bool NotificationsEnabled { get; private set; }
    public bool AuthenticationAllowed { get; private set; }
    public bool SocialAuthenticationAllowed { get; private set; }
    public string CultureIdentifier { get; private set; }

    public void ToggleMusic(bool on) => Change(MusicEnabled, on, value => MusicEnabled = value);
    public void ToggleSoundEffects(bool on) => Change(SoundEffectsEnabled, on, value => SoundEffectsEnabled = value);
    public void SetMusicVolume(int percent) => Change(MusicVolume, percent, value => MusicVolume = value);
    public void SetSoundEffectsVolume(int percent) => Change(SoundEffectsVolume, percent, value => SoundEffectsVolume = value);
    public void ToggleNotifications(bool on) => Change(NotificationsEnabled, on, value => NotificationsEnabled = value);
    public void ToggleAuthenticationAllowed(bool on) => Change(AuthenticationAllowed, on, value => AuthenticationAllowed = value);

    public void ToggleSocialAuthenticationAllowed(bool on)
    {
        if (SocialAuthenticationAllowed == on) return;
        ToggleAuthenticationAllowed(true);
        Change(SocialAuthenticationAllowed, on, value => SocialAuthenticationAllowed = value);
    }

    public void SwitchLanguage(string cultureIdentifier)
    {
        foreach (Localization.Culture culture in Localization.AvailableCultures)
            if (culture.Identifier == cultureIdentifier) SwitchLanguage(culture);
    }

    public void SwitchLanguage(Localization.Culture culture)
    {
        if (culture == Localization.CurrentCulture || !Localization.ContainsCulture(culture)) return;
        Localization.CurrentCulture = culture;
        CultureIdentifier = culture.Identifier;
        Announce();
    }

    public void Serialize(StorageDictionary storage)
    {
        storage.Set(MusicEnabledKey, MusicEnabled);
        storage.Set(SoundEffectsEnabledKey, SoundEffectsEnabled);
        storage.Set(MusicVolumeKey, MusicVolume);
        storage.Set(SoundEffectsVolumeKey, SoundEffectsVolume);
        storage.Set(NotificationsEnabledKey, NotificationsEnabled);
        storage.Set(AuthenticationAllowedKey, AuthenticationAllowed);
        storage.Set(SocialAuthenticationAllowedKey, SocialAuthenticationAllowed);
        storage.Set(CultureIdentifierKey, CultureIdentifier);
        DeviceStore.Remove(ChangedOnVisitKey);
    }

    void ApplyLanguage()
    {
        if (!Localization.ContainsCulture(CultureIdentifier))
        {
            Log.Error($"Deserialized invalid CultureIdentifier: {CultureIdentifier}. The identifier '{DefaultLanguage}' will be used instead.");
            CultureIdentifier = DefaultLanguage;
        }
        Log.Info("当前语言:" + CultureIdentifier);
        SwitchLanguage(CultureIdentifier);
    }

    void Change<T>(T current, T wanted, Action<T> set) where T : IEquatable<T>
    {
        if (current.Equals(wanted)) return;
        set(wanted);
        Announce();
    }

    void Announce()
    {
        if (Const.isVisting) DeviceStore.Set(ChangedOnVisitKey, $"{Word(MusicEnabled)} {Word(SoundEffectsEnabled)} {Word(NotificationsEnabled)} {CultureIdentifier} {MusicVolume} {SoundEffectsVolume}");
        SettingChangedEvent?.Invoke();

        static string Word(bool on) => on ? "on" : "off";
    }
}
