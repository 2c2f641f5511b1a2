namespace Lanting;

/// <summary>Tells of a material or a piece of equipment that a shop yielded. The pop-up itself is still to come.</summary>
public static class SuiPianLingQu
{
    public static void ShowDrops(int? material, int? equipment) { }
}
