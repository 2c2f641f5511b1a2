namespace Lanting;

/// <summary>Stands where a desktop's own player account would: everybody is let in at once, and nothing is signed.</summary>
/// <param name="ask">Asks the account, which answers with an error or with none.</param>
public sealed class GameCenterService(Action<Action<string?>>? ask = null)
{
    const string PlayerIdKey = "GameCenterPlayerId";

    readonly Queue<(Action OnSuccess, Action<string> OnError)> _waiting = [];
    bool _isAuthenticating;

    /// <summary>One answer serves all who wait.</summary>
    public void Authenticate(Action onSuccess, Action<string> onError)
    {
        _waiting.Enqueue((onSuccess, onError));
        if (_isAuthenticating) return;
        _isAuthenticating = true;
        if (ask != null) ask(OnAnswered);
        else OnAnswered(null);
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

    void OnAnswered(string? error)
    {
        _isAuthenticating = false;
        while (_waiting.TryDequeue(out var next))
            if (error == null) next.OnSuccess();
            else next.OnError(error);
    }
}
