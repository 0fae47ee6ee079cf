/*
 * Translates the team service's records and strings into the game's types, and flags and ranks
 * back into strings for the requests. The record conversions are lenient: missing collections
 * become empty, and a record that throws is logged and replaced by a default value.
 * ConvertTeamDataToTeam fills in a provisional capacity and no members; the methods that take a
 * whole reply then overwrite what only the reply knows.
 */
namespace ZelqPlatform.Band.Database.ZelquarServer;

/// <summary>Between the records on the wire and those of the game.</summary>
public static class ZelqTeamDataConverter
{
    /// <summary>
    /// These strings are compared exactly, case included, so "co-leader" would be read as no rank
    /// at all.
    /// </summary>
    public const string TeamTypeOpen = "Open";
    public const string TeamTypeClosed = "Private";
    public const string RankLeaderType = "Leader";
    public const string RankCoLeaderType = "Co-Leader";
    public const string RankMemberType = "Member";
    public const string RankAwaitingType = "Awaiting";
    public const string LeaveDeleteType = "Leave";
    public const string KickDeleteType = "Kick";

    /// <summary>
    /// Stands only until a caller puts the reply's capacity in its place.
    /// </summary>
    const int UsualCapacity = 50;
    /// <summary>
    /// Used when the metadata has no badge or one that isn't a number.
    /// </summary>
    const int UnknownBadge = 1;

    public static string GetTeamTypeString(bool isClosed) => isClosed ? TeamTypeClosed : TeamTypeOpen;

    public static string GetDeleteTypeString(bool isKicked) => isKicked ? KickDeleteType : LeaveDeleteType;

    public static MemberRank ConvertRankStringToMemberRank(string? rankString) => rankString switch
    {
        RankLeaderType => MemberRank.Leader,
        RankCoLeaderType => MemberRank.CoLeader,
        RankMemberType => MemberRank.Member,
        RankAwaitingType => MemberRank.Awaiting,
        _ => MemberRank.None,
    };

    /// <summary>
    /// A rank without a string gives "", which ConvertRankStringToMemberRank reads back as None.
    /// </summary>
    public static string ConvertMemberRankToRankString(MemberRank rank) => rank switch
    {
        MemberRank.Leader => RankLeaderType,
        MemberRank.CoLeader => RankCoLeaderType,
        MemberRank.Member => RankMemberType,
        MemberRank.Awaiting => RankAwaitingType,
        _ => "",
    };

    public static TeamMember ConvertTeamMemberDataToTeamMember(TeamMemberData memberData)
    {
        try
        {
            return new()
            {
                HelpCount = NumberIn(memberData.metaData, Band.HelpCountKey) ?? 0,
                UserId = memberData.userID,
                UserName = memberData.name,
                Level = memberData.score1,
                Crown = memberData.score2,
                TeamId = memberData.teamId,
                Rank = ConvertRankStringToMemberRank(memberData.rank),
                PendingTeamList = memberData.waitingTeams ?? [],
                MetaData = memberData.metaData ?? [],
                Common = CommonDBData.Create(memberData.commonInt, memberData.commonFloat, memberData.commonString),
            };
        }
        catch (Exception exception)
        {
            // One unreadable member costs only his own data; the others are still converted.
            ZelqLogger.LogWarning("ConvertTeamMemberDataToTeamMember fail, e : " + exception.Message);
            return default;
        }
    }

    /// <summary>
    /// The member count comes from the list of ids, so a record without that list throws inside the
    /// try and ends as a default Team, whose UId is null.
    /// </summary>
    public static Team ConvertTeamDataToTeam(TeamData teamData)
    {
        try
        {
            return new()
            {
                UId = teamData._id,
                Name = teamData.name,
                BadgeIndex = NumberIn(teamData.metaData, Band.BadgeIndexKey) ?? UnknownBadge,
                Description = teamData.description,
                MinLevel = teamData.requiredLevel,
                IsClosed = teamData.type == TeamTypeClosed,
                MaxMemberCount = UsualCapacity,
                CurrentMemberCount = teamData.members.Count,
                Members = [],
                BlackList = teamData.blacklist ?? [],
                MetaData = teamData.metaData ?? [],
                Country = teamData.country,
            };
        }
        catch (Exception exception)
        {
            ZelqLogger.LogWarning("ConvertTeamDataToTeam fail, e : " + exception.Message);
            return default;
        }
    }

    /// <summary>
    /// Takes the first maxCount teams in the server's order: 30 teams with a limit of 20 give the
    /// first 20. A null list gives an empty one. A team that failed to convert keeps its place as a
    /// blank entry with the capacity set.
    /// </summary>
    public static TeamList ConvertTeamListResponseToTeamList(TeamListResponse response, int maxCount) =>
        new([.. (response.teams ?? []).Take(maxCount)
            .Select(team => ConvertTeamDataToTeam(team) with { MaxMemberCount = response.capacity })]);

    public static Team ConvertTeamInfoResponseToTeam(TeamReadInfoResponse response)
    {
        Assertion.Check(
            response.members is { Count: > 0 }, "ZelqTeamDataStructures :: ConvertTeamInfoResponseToTeam : members is null or empty");
        // The user ids must be present and unique, because ToDictionary throws on a null or
        // repeated key, and no try surrounds it here. Null members give an empty dictionary.
        return ConvertTeamDataToTeam(response.team) with
        {
            MaxMemberCount = response.capacity,
            Members = (response.members ?? []).ToDictionary(member => member.userID, ConvertTeamMemberDataToTeamMember),
        };
    }

    /// <summary>
    /// Null keeps "no number" apart from a real zero: "0" gives 0, while "abc", a missing key or
    /// null metadata gives null and lets the caller choose its fallback.
    /// </summary>
    static int? NumberIn(Dictionary<string, string>? metaData, string key) =>
        int.TryParse(metaData?.GetValueOrDefault(key), out var number) ? number : null;
}
