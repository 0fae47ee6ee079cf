/*
 * Stores a season record for the fortnight that the player's date falls in, with its intro marked
 * as shown.
 */
namespace Orbolo.Journeys;

static class SeenWipeUp
{
    /// <summary>He has seen the start of his fortnight's season, and hasn't joined.</summary>
    [SeenBefore]
    internal static void Start(MadePlayer player)
    {
        // Wall time less the zone gives UTC: 12:00 in zone 2 is 10:00.
        var now = DateTime.Parse(player.Date, System.Globalization.CultureInfo.InvariantCulture).AddHours(-player.Zone);
        var start = Recurrence.EveryDays(14).LatestStart(new(2026, 10, 26, 8, 0, 0), now);
        // The round ends four days after its start, though starts lie fourteen days apart.
        Preferences.SetText(WipeUpUserData.PlayerPrefsKey, JsonWrapper.Serialize(new WipeUpUserData
        {
            seasonKey = RivalRaceSchedule.DateText(start),
            roundStartUtcTicks = start.Ticks,
            roundEndUtcTicks = start.AddDays(4).Ticks,
            introPopupShown = true,
        }));
    }
}
