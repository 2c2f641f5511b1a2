namespace Lanting;

/// <summary>
/// Where on the bar a fish bites: a green stretch with a yellow one in its middle. After each pull both jump elsewhere, and after
/// a catch they are smaller.
/// </summary>
public sealed class FishingMinigameArea
{
    readonly float _positionPadding, _scaleMultiplier;

    public FishingMinigameArea(float greenAreaStartSizePercentage, float yellowAreaStartSizePercentage, float positionPadding, float scaleMultiplier)
    {
        (GreenAreaSizePercentage, YellowAreaSizePercentage) = (greenAreaStartSizePercentage, yellowAreaStartSizePercentage);
        (_positionPadding, _scaleMultiplier) = (positionPadding, scaleMultiplier);
        MoveArea();
    }

    public event Action? AreaMovedEvent;

    public float GreenAreaSizePercentage { get; private set; }
    public float GreenAreaStartPercentage { get; private set; }
    public float GreenAreaEndPercentage => GreenAreaStartPercentage + GreenAreaSizePercentage;
    public float YellowAreaSizePercentage { get; private set; }
    public float YellowAreaStartPercentage => GreenAreaStartPercentage + (GreenAreaSizePercentage - YellowAreaSizePercentage) / 2;
    public float YellowAreaEndPercentage => YellowAreaStartPercentage + YellowAreaSizePercentage;

    /// <summary>Two fish in yellow, one in green, none beside them.</summary>
    public int CatchFish(float markerPosition)
    {
        if (markerPosition < GreenAreaStartPercentage || markerPosition > GreenAreaEndPercentage) return 0;
        return markerPosition >= YellowAreaStartPercentage && markerPosition <= YellowAreaEndPercentage ? 2 : 1;
    }

    public void MoveArea(int fishCaught)
    {
        if (fishCaught > 0)
        {
            GreenAreaSizePercentage *= _scaleMultiplier;
            YellowAreaSizePercentage *= _scaleMultiplier;
        }
        MoveArea();
    }

    /// <summary>An area too large to be moved about stands in the middle.</summary>
    public void MoveArea()
    {
        float last = 100 - GreenAreaSizePercentage - _positionPadding;
        GreenAreaStartPercentage = last > _positionPadding ? Dice.Range(_positionPadding, last) : (100 - GreenAreaSizePercentage) / 2;
        AreaMovedEvent?.Invoke();
    }
}
