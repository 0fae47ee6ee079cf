namespace Orbolo;

/// <summary>
/// The races and Blast Mine share one place in the lobby. Each claims it whenever its banner or its start popup is due, and
/// then asks whether it has to give way: the one that began earlier keeps the place, for as long as it runs.
/// </summary>
public static class EventBannerExclusivityHelper
{
    public static class Key
    {
        public const string BlastMine = "BlastMine", Race = "Race";
    }

    static readonly Dictionary<string, DateTime> claimedStartTimes = [], claimedEndTimes = [];

    /// <param name="endTimeUtc">When the claim lapses, so that an event that is over hides no other.</param>
    public static void ClaimExposure(string eventKey, DateTime startTimeUtc, DateTime endTimeUtc)
    {
        claimedStartTimes[eventKey] = startTimeUtc;
        claimedEndTimes[eventKey] = endTimeUtc;
    }

    public static bool ShouldSuppress(string eventKey)
    {
        if (!claimedStartTimes.TryGetValue(eventKey, out var own))
            return false;
        var now = DateTimeWrapper.NowUtc;
        return claimedStartTimes.Any(claim => claim.Value < own && now < claimedEndTimes[claim.Key]);
    }
}
