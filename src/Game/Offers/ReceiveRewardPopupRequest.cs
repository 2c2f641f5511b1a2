namespace Lanting;

/// <summary>Shows a reward, and gives it when the player has seen it.</summary>
public sealed class ReceiveRewardPopupRequest(Reward reward, bool enqueue, Action<Reward>? onCollect = null)
    : PopupRequest(typeof(ReceiveRewardPopup), enqueue, dismissable: false)
{
    public Reward Reward => reward;
    public Action<Reward>? OnCollect => onCollect;
}
