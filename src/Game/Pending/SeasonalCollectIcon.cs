namespace Orbolo;

/// <summary>A token of the seasonal rush on a bubble.</summary>
public class SeasonalCollectIcon : Component
{
    public ZelqResult GetAnimation() => ZelqResult.Success;
}
