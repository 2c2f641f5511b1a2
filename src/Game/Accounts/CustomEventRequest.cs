namespace Lanting;

/// <summary>Asks a hosted backend for something that it knows by a key, with at most one detail.</summary>
public abstract class CustomEventRequest
{
    readonly GSInstance _instance;

    protected CustomEventRequest(GSInstance instance, string eventKey, string attribute = "", string value = "")
    {
        _instance = instance;
        Data = new GSData().Add("eventKey", eventKey);
        if (attribute != "") Data.Add(attribute, value);
    }

    public GSData Data { get; }

    public void Send(Action<GSResponse> answered) => _instance.Send(Data, reply => answered(BuildResponse(reply)));

    public GSResponse BuildResponse(GSData reply) => new(reply);
}

public sealed class RequestAcountLinkCode(GSInstance instance) : CustomEventRequest(instance, "PlayerLinkingRequestLinkCode");
public sealed class RequestLinkAccounts(GSInstance instance, string linkCode) : CustomEventRequest(instance, "PlayerLinkingLinkAccounts", "LinkCode", linkCode);
public sealed class RequestLogout(GSInstance instance, string pushId) : CustomEventRequest(instance, "Logout", "PushId", pushId);
public sealed class RequestUnlinkAccount(GSInstance instance) : CustomEventRequest(instance, "PlayerLinkingUnlinkAccount");
public sealed class RequestUserChangeDisplayName(GSInstance instance, string displayName) : CustomEventRequest(instance, "UserChangeDisplayName", "DisplayName", displayName);
public sealed class RequestUserGetMetaData(GSInstance instance, string linkCode) : CustomEventRequest(instance, "UserGetMetaData", "LinkCode", linkCode);

/// <summary>Knocks at the social service whose name the player sees.</summary>
public sealed class RequestSocialLogin(GSInstance instance) : CustomEventRequest(instance, "SocialLogin", "Service", KVOGameConstants.SocialServiceName);
