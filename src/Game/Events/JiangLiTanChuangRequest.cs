namespace Lanting;

/// <summary>Opens the reward pop-up over whatever gave the reward. Only its button closes it.</summary>
public sealed class JiangLiTanChuangRequest() : PopupRequest(typeof(JiangLiTanChuang), enqueue: false, dismissable: false);
