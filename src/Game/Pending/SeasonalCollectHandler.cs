namespace Orbolo;

/// <summary>Places the tokens of the seasonal rush on a board.</summary>
public class SeasonalCollectHandler
{
}
