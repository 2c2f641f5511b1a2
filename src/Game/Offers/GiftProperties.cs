namespace Lanting;

public sealed partial class Properties
{
    public GiftPackProperties FirstPack => GetProperties<GiftPackProperties>("first_pack")!;
    public GiftPackProperties LimitedBag => GetProperties<GiftPackProperties>("xianshi_bag")!;
}
