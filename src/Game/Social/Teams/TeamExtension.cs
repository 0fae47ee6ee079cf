using System.Globalization;

namespace Orbolo;

/// <summary>What the screens work out from a team's record.</summary>
public static class TeamExtension
{
    /// <summary>On how many days of last week a member came, on average.</summary>
    public static decimal GetActivity(this Team team)
    {
        if (team.CurrentMemberCount >= 1)
            return (decimal)team.GetLastWeekVisitCountTotal() / team.CurrentMemberCount;
        DebugWrapper.LogError("TeamExtension.GetActivity :: CurrentMemberCount cannot be zero for division.");
        return 0;
    }

    [FailureValue(0)]
    public static int GetLastWeekVisitCountTotal(this Team team) => team.Members!.Values.Sum(member => member.GetLastWeekVisitCount());

    /// <summary>When it was founded; now when that isn't known.</summary>
    public static DateTime GetSince(this Team team) =>
        MillisecondsIn(team.MetaData, BandCustom.SinceKey) is { } since
            ? DateTime.UnixEpoch.AddMilliseconds(since)
            : DateTimeWrapper.NowUtc;

    public static bool TryGetOnlyMemberNamed(this Team team, string? userName, out TeamMember member)
    {
        var named = team.Members?.Values.Where(other => !string.IsNullOrEmpty(userName) && other.UserName == userName).Take(2).ToList();
        member = named is [var only] ? only : default;
        return named is [_];
    }

    internal static long? MillisecondsIn(Dictionary<string, string>? metaData, string key) =>
        long.TryParse(metaData?.GetValueOrDefault(key), NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? value : null;
}

/// <summary>What the screens work out from a member's record.</summary>
public static class TeamMemberExtension
{
    /// <summary>What was written in an earlier week counts nothing.</summary>
    [FailureValue(0)]
    public static int GetLastWeekVisitCount(this TeamMember member) =>
        member.MetaData?.GetValueOrDefault(BandCustom.LastWeekKey)?.Split() is [var week, var marks, ..]
        && DateTime.TryParseExact(week, BandCustom.WeekFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var monday)
        && TimeHelper.IsSameWeek(monday, DateTimeWrapper.NowUtc.AddDays(-7))
            ? marks.Count(mark => mark == '1')
            : 0;

    [FailureValue(long.MaxValue)]
    public static long GetLastLevelClearTimestamp(this TeamMember member) =>
        TeamExtension.MillisecondsIn(member.MetaData, BandCustom.LastLevelClearKey) ?? long.MaxValue;

    /// <summary>The higher level first, then more help, then who got there earlier.</summary>
    public static int Compare(this TeamMember me, TeamMember other) =>
        me.Level != other.Level ? other.Level - me.Level
        : me.HelpCount != other.HelpCount ? other.HelpCount - me.HelpCount
        : me.GetLastLevelClearTimestamp().CompareTo(other.GetLastLevelClearTimestamp());
}
