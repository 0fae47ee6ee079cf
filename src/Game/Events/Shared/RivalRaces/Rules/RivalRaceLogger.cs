/*
 * Reports the stages of a race to analytics, from joining to its end. Every public method sends a
 * detailed record through Send, and all but SendProgress can add a common one through
 * SendEventInfo. Both take their season part from the season key, which the schedule has to be
 * able to read; otherwise a placeholder or null goes out in its place.
 */
namespace Orbolo;

/// <summary>The analytics records of a race.</summary>
/// <param name="endsOnlyWithRank">An end without a season or a rank sends no common record.</param>
public sealed class RivalRaceLogger(string eventKey, string contentName, RivalRaceSchedule schedule, bool endsOnlyWithRank)
{
    const string LogName = "Event";
    const string StatusJoin = "Join", StatusProgress = "Progress", StatusContribution = "Contribution", StatusClaim = "Claim",
        StatusEnd = "End";

    public void SendJoin(string? seasonKey, int tier)
    {
        Send(seasonKey, tier, StatusJoin, "1", "0");
        SendEventInfo(seasonKey, "join", 0);
    }

    /// <param name="winStreak">For a race that has one.</param>
    public void SendProgress(string? seasonKey, int tier, int rank, int score, int? winStreak = null) =>
        Send(seasonKey, tier, StatusProgress, $"{rank}", winStreak is null ? $"{score}" : $"{score}/{winStreak}");

    public void SendContribution(string? seasonKey, int tier, int step, int score)
    {
        Send(seasonKey, tier, StatusContribution, $"{step}", $"{score}");
        SendEventInfo(seasonKey, "claim", step);
    }

    /// <summary>
    /// Stage 0 marks the claim of the final rank, where SendContribution sends the same action with
    /// its step number.
    /// </summary>
    public void SendClaim(string? seasonKey, int tier, int finalRank, int score, bool rewardGranted)
    {
        Send(seasonKey, tier, StatusClaim, $"{finalRank}", $"{score}");
        if (rewardGranted)
            SendEventInfo(seasonKey, "claim", 0);
    }

    public void SendEnd(string? seasonKey, int tier, int finalRank)
    {
        Send(seasonKey, tier, StatusEnd, $"{finalRank}", "0");
        // When endsOnlyWithRank is false this goes out even for an unreadable season or rank 0, as
        // && binds before ||.
        if (!endsOnlyWithRank || EventInfoSeason(seasonKey) is not null && finalRank >= 1)
            SendEventInfo(seasonKey, "end", 0);
    }

    internal string BuildInfo(string? seasonKey, int tier)
    {
        // An unreadable key with tier 3 gives -/0/T3.
        if (!schedule.TryParseWindow(seasonKey, out var start, out _))
            return $"-/0/T{tier}";
        var (week, number) = schedule.PlaceOf(start);
        return $"{RivalRaceSchedule.DateText(week)}/{number}/T{tier}";
    }

    /// <summary>
    /// Dates the round's own start, whereas BuildInfo uses the week that PlaceOf gives.
    /// </summary>
    string? EventInfoSeason(string? seasonKey) =>
        schedule.TryParseWindow(seasonKey, out var start, out _) ? RivalRaceSchedule.DateText(start) : null;

    void Send(string? seasonKey, int tier, string status, string v4, string v5) =>
        LogHelper.AnalyticsLog(LogName, eventKey, BuildInfo(seasonKey, tier), status, v4, v5, TillowStage.StageName);

    void SendEventInfo(string? seasonKey, string action, int stage) =>
        EventInfoLog.Send(contentName, EventInfoSeason(seasonKey), action, EventInfoLog.ENTRY_AUTO, stage, TillowStage.StageName);
}
