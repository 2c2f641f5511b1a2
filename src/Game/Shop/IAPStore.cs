namespace Lanting;

/// <summary>The one store of the game. Still to come.</summary>
public sealed class IAPStore(User user)
{
    public bool IsPayingUser => user.IsPayingUser;
}
