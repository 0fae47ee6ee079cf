namespace Orbolo;

/// <summary>No season of the event is planned.</summary>
public static class AncientPulseConfig
{
    public static DateTime FirstSeasonStartLocal => DateTime.MaxValue;

    public static DateTime SeasonStartOf(string itemId) => DateTime.MaxValue;
}
