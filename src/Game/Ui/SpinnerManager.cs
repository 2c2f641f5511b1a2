namespace Lanting;

/// <summary>Who is waiting for something at the moment. Nothing is shown for it.</summary>
public static class SpinnerManager
{
    static readonly List<object> SpinRequesters = [];

    static SpinnerManager() => Statics.OnReset(SpinRequesters.Clear);

    public static void PushSpinnerRequest(object requester)
    {
        if (!SpinRequesters.Contains(requester)) SpinRequesters.Add(requester);
    }

    public static void PopSpinnerRequest(object requester) => SpinRequesters.Remove(requester);
}
