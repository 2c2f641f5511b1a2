namespace Lanting;

/// <summary>Stands where a desktop's own player account would: everybody is let in at once, and nothing is signed.</summary>
public sealed class GameCenterService
{
    const string PlayerIdKey = "GameCenterPlayerId";

    readonly Queue<(Action OnSuccess, Action<string> OnError)> _waiting = [];

    public void Authenticate(Action onSuccess, Action<string> onError)
    {
        _waiting.Enqueue((onSuccess, onError));
        while (_waiting.TryDequeue(out var next)) next.OnSuccess();
    }

    public void DoAuthenticated(Action action, Action<string> error) => action();
    public string GetDisplayName() => "abc";
    public bool GetIsAuthenticated() => true;
    public void GetSignatureVerification(Action onSuccess, Action<string> onError) => onError("not available");

    /// <summary>Made once for this machine.</summary>
    public string GetPlayerId()
    {
        if (!DeviceStore.Has(PlayerIdKey)) DeviceStore.Set(PlayerIdKey, Guid.NewGuid().ToString("N"));
        return DeviceStore.GetText(PlayerIdKey);
    }
}
