/*
 * Sets the static UserInfo.Level_zb and compares the summed percent and the wording. The percent
 * is the sum of the bonuses told: "4,4,4" gives 6 + 9 = 15.
 */
namespace Lanting;

public class WornEquipmentTests
{
    [Theory]
    [InlineData("-1,-1,-1", 0, "")]
    [InlineData("4,4,4", 15, "岩石商业建筑收益+6%，雪地商业建筑收益+9%")]
    [InlineData("0,-1,2", 5, "草地商业建筑收益+2%，水域商业建筑收益+3%")]
    [InlineData("-1,-1,7", 7, "海滩商业建筑收益+7%")]
    [InlineData("3,3,-1", 5, "雪地商业建筑收益+2%，雪地商业建筑收益+3%")]
    public void Its_bonus_is_told_in_words_and_percent(string worn, float percent, string words)
    {
        using HeadlessHost host = new();
        UserInfo.Level_zb = worn;
        Assert.Equal((percent, words), (Const.ZBShow(), WornEquipment.Current.Description.Translate()));
    }
}
