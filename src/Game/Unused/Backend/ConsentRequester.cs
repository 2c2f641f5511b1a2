using System.Globalization;

namespace Lanting;

/// <summary>Asks the player once to agree to the use of data, and remembers the answer on this machine.</summary>
public interface IConsentRequester
{
    bool IsLocatedInEU { get; }
    bool HasRequestedConsent { get; }
    bool HasConsent { get; }

    /// <summary>Milliseconds since 1970; 0 when nobody has asked yet.</summary>
    long ConsentRequestTimeStamp { get; }
    bool IsShowingConsentDialog { get; }
    void ResetConsent();
    void ShowConsentDialog(string title, string message, string tosButtonLabel, string acceptButtonLabel, string quitButtonLabel, string gameObjectName, string callbackMethodName);
}

/// <summary>A message box of the system with a few buttons. It tells the label of the one that was pressed.</summary>
public interface INativeDialog
{
    void Show(string title, string message, string[] buttons, int defaultIndex, int cancelIndex, Action<string> pressed);
}

/// <summary>A component that wants to hear of a consent by the name of its scene object.</summary>
public interface IConsentListener
{
    void ReceiveMessage(string methodName, string text);
}

/// <summary>Asks in a message box of the system.</summary>
public sealed class WSAConsentRequester(INativeDialog dialog) : IConsentRequester
{
    public const string ConsentRequestTimeStampKey = "WSA_ConsentRequestTimeStamp", HasConsentKey = "WSA_HasConsent", HasRequestedConsentKey = "WSA_HasRequestedConsent";

    public bool IsLocatedInEU => true;
    public bool IsShowingConsentDialog { get; private set; }

    public bool HasRequestedConsent
    {
        get => DeviceStore.GetInt(HasRequestedConsentKey) == 1;
        private set => DeviceStore.Set(HasRequestedConsentKey, value ? 1 : 0);
    }

    public bool HasConsent
    {
        get => DeviceStore.GetInt(HasConsentKey) == 1;
        private set => DeviceStore.Set(HasConsentKey, value ? 1 : 0);
    }

    public long ConsentRequestTimeStamp
    {
        get => long.TryParse(DeviceStore.GetText(ConsentRequestTimeStampKey), CultureInfo.InvariantCulture, out long time) ? time : 0;
        private set => DeviceStore.Set(ConsentRequestTimeStampKey, value.ToString(CultureInfo.InvariantCulture));
    }

    public void ResetConsent()
    {
        HasConsent = HasRequestedConsent = IsShowingConsentDialog = false;
        ConsentRequestTimeStamp = 0;
        DeviceStore.Flush();
    }

    /// <summary>The terms lead back to the question; only accepting ends it.</summary>
    public void ShowConsentDialog(string title, string message, string tosButtonLabel, string acceptButtonLabel, string quitButtonLabel, string gameObjectName, string callbackMethodName)
    {
        ConsentRequestTimeStamp = (long)(AntiCheatDateTime.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;
        HasRequestedConsent = IsShowingConsentDialog = true;
        DeviceStore.Flush();
        dialog.Show(title, message, [tosButtonLabel, acceptButtonLabel], 1, 2, pressed =>
        {
            if (pressed == acceptButtonLabel) Accept(gameObjectName, callbackMethodName);
            else if (pressed == tosButtonLabel) ShowConsentDialog(title, message, tosButtonLabel, acceptButtonLabel, quitButtonLabel, gameObjectName, callbackMethodName);
        });
    }

    void Accept(string gameObjectName, string callbackMethodName)
    {
        (HasConsent, IsShowingConsentDialog) = (true, false);
        DeviceStore.Flush();
        if (gameObjectName == "" || callbackMethodName == "") return;
        List<IConsentListener> listeners = [];
        Scenes.FindObject(gameObjectName)?.Collect(listeners);
        foreach (IConsentListener listener in listeners) listener.ReceiveMessage(callbackMethodName, "Consent Given");
    }
}

/// <summary>Where no such question has to be asked. The agreement before the first log-in is another matter.</summary>
public static class ConsentRequester
{
    public static void ResetConsent() { }

    public static void ShowConsentDialog(string title, string message, string tosButtonLabel, string acceptButtonLabel, string quitButtonLabel, string gameObjectName, string callbackMethodName) { }
}
