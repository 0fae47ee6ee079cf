/*
 * Turns a team action into a flat set of text values and hands it to AnalyticsHelper. SendTeamLog
 * adds the player's last stage name and reports success whatever becomes of the event.
 */
namespace ZelqPlatform.Band.TeamLog;

/// <summary>The names go into the record as they stand.</summary>
public enum TeamLogAction { Join, Leave, Decline, Kick, Promote, Edit, Create, Chat, Ask_Lives, Help, Team_reward }

/// <summary>One analytics record for each thing that the player does in a team.</summary>
public static class TeamLogHelper
{
    const string TeamUserLogEvent = "User_Teamevent";
    const string TeamInfoFormat = "{0}/{1}/{2}/{3}";

    public static int SendTeamLog(TeamLogAction action, Team team, string? actionFrom, ANALYTICS_TYPE analyticsType)
    {
        AnalyticsHelper.LogEvent(TeamUserLogEvent, analyticsType, MakeTeamLogParams(action, team, Profile.LastStageName, actionFrom ?? ""));
        return ZelqConstants.Success;
    }

    static IReadOnlyDictionary<string, string> MakeTeamLogParams(TeamLogAction action, Team team, string lastLevel, string actionFrom)
    {
        // The sum is 0 when the team came without members, though CurrentMemberCount is a field of
        // its own and may be higher. A closed team of 12 with levels totalling 340 and minimum
        // level 20 gives "12/340/20/Closed".
        var levels = team.Members?.Values.Sum(member => member.Level) ?? 0;
        return new Dictionary<string, string>
        {
            ["v1"] = action.ToString(),
            ["v2"] = team.Name,
            ["v3"] = team.UId,
            ["v4"] = string.Format(TeamInfoFormat, team.CurrentMemberCount, levels, team.MinLevel, team.IsClosed ? "Closed" : "Open"),
            ["v5"] = lastLevel,
            ["v6"] = actionFrom,
        };
    }
}
