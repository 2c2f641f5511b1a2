namespace Lanting;

/// <summary>What the player of this machine has agreed to: the first question, and the tick beside the log-in.</summary>
static class Agreement
{
    const string AcceptedKey = "IsFirst", TickedKey = "Agree";

    public static bool WasAccepted { get => DeviceStore.GetInt(AcceptedKey) == 1; set => DeviceStore.Set(AcceptedKey, value ? 1 : 0); }
    public static bool IsTicked { get => DeviceStore.GetInt(TickedKey) == 1; set => DeviceStore.Set(TickedKey, value ? 1 : 0); }
}
