namespace Lanting;

/// <summary>What went wrong with a hosted backend. The numbers are bits that callers ask for together.</summary>
[Flags]
public enum GSError
{
    None = 0,
    Other = 1,
    InvalidUserDetails = 2,
    NoConnection = 4,
    SchemaValidationError = 8,
    NotAuthenticated = 16,
    ExternalAuthenticationFailed = 32,
    AlreadyLinkedToSameUser = 64,
    InvalidCode = 128,
    FriendCodeGenerationFailed = 264,

    /// <summary>Nothing that a programmer could mend.</summary>
    UserOrEnvironmentError = InvalidUserDetails | NoConnection | ExternalAuthenticationFailed | AlreadyLinkedToSameUser | InvalidCode
}

/// <summary>A request to a hosted backend that came to nothing.</summary>
public sealed class GameBackendException(string action, string message, GSError error)
    : Exception(string.Format(BaseFormat, ErrorToString(error), action, message))
{
    public const string BaseFormat = "[KVO-GS] Encountered GameBackend error ('{0}') while doing {1}. {2}";
    public const string ResponseFormat = "Full response:\n\n{0}";

    public GameBackendException(string action, GSResponse response) : this(action, ResponseToString(response), ErrorFromResponse(response)) { }
    public GameBackendException(string action, GSError error = GSError.Other) : this(action, "", error) { }

    public GSError Error => error;

    public static GSError ErrorFromResponse(GSResponse response)
    {
        if (response.Errors is not { } errors) return GSError.Other;
        if (Is("DETAILS", "UNRECOGNISED")) return GSError.InvalidUserDetails;
        if (Is("error", "timeout")) return GSError.NoConnection;
        if (Is("authentication", "NOTAUTHORIZED")) return GSError.NotAuthenticated;
        if (Is("code", "NOTAUTHENTICATED") || Is("signature", "NOTAUTHENTICATED") || Is("externalPlayerId", "NOTAUTHENTICATED")) return GSError.ExternalAuthenticationFailed;
        if (errors.Has("Result")) return Is("Result", "AlreadyLinkedToSameUser") ? GSError.AlreadyLinkedToSameUser : Is("Result", "InvalidCode") ? GSError.InvalidCode : GSError.Other;
        return Is("INVALID_LINKCODE", "No user found") || Is("FriendData", "Invalid friendcode") ? GSError.InvalidCode : GSError.Other;

        bool Is(string key, string value) => errors.Get<string>(key) == value;
    }

    public static string ErrorToString(GSError error) => error switch
    {
        GSError.InvalidUserDetails => "Invalid User Details",
        GSError.NoConnection => "No Connection",
        GSError.SchemaValidationError => "JsonSchema Validation Error",
        GSError.NotAuthenticated => "Not authenticated",
        GSError.ExternalAuthenticationFailed => "Authentication with external provider failed.",
        _ => "Unknown"
    };

    public static string ResponseToString(GSResponse response) => string.Format(ResponseFormat, response.JSONString);

    public override string ToString() => Message;
}
