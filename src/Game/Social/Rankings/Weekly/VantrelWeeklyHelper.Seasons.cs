/*
 * Works on the caller's records of this week and the last, on top of the plain requests in the
 * other half of the class. A caller first fetches both weeks, asks NeedToShowLastSeason whether
 * the last result is still unseen, and calls CompleteShowLastSeasonAsync once it has been shown.
 * Score, name and refresh calls go through RenewGroup, which puts the group from the reply into
 * the caller's record.
 */
using GroupResult = ZelqPlatform.VantrelWeekly.Result<ZelqPlatform.VantrelWeekly.VantrelWeeklyGroupData>;
using RankingResult = ZelqPlatform.VantrelWeekly.Result<ZelqPlatform.VantrelWeekly.VantrelWeeklyRankingAndGroupData>;

namespace ZelqPlatform.VantrelWeekly;

// What is done with the caller's records of this week and the last.
public static partial class VantrelWeeklyHelper
{
    /// <summary>In the player's entry of this week: the id of the last week whose result he has seen.</summary>
    const string LastSeasonMetaKey = "lastSeasonView";

    /// <summary>
    /// Answered before anything is sent, so the caller's record is unchanged.
    /// </summary>
    static GroupResult InvalidInput => new(ErrorCode.InvalidInput, null, null);

    /// <summary>
    /// Its data is false, so a check that broke off doesn't ask for the last week to be shown.
    /// </summary>
    static Result<bool> NoAnswer => new(Result.Unexpected);

    /// <summary>This week, in which the player is registered if he isn't yet.</summary>
    [FailureValue(Member = nameof(NoRanking))]
    public static async Task<RankingResult> GetCurrentRankingAndGroupAsync(string? myName)
    {
        VwLogger.Debug($"VantrelWeeklyHelper.GetCurrentRankingAndGroupAsync::Called/myName:{myName}");
        var current = await GetRankingAndUserGroupAsync(isLastSeason: false);
        // A player who is already in a group is done here, so he needs no name.
        if (current.HasError() || current.data!.groupData is not null)
            return current;

        VwLogger.Debug("VantrelWeeklyHelper.GetCurrentRankingAndGroupAsync::Register");
        if (string.IsNullOrEmpty(myName))
            return new(ErrorCode.InvalidInput, "Need to set user name", null);
        var registered = await RegisterAsync(current.data.rankingData!.rankingId, myName);
        // The ranking that was fetched is dropped here: the caller gets the error with null data,
        // not a week without a group.
        if (registered.HasError())
            return new(registered.error, registered.message, null);
        // Completes the record that was fetched before, which saves a second request for the week.
        current.data.groupData = registered.data;
        return current;
    }

    [FailureValue(Member = nameof(NoRanking))]
    public static async Task<RankingResult> GetLastRankingAndGroupAsync()
    {
        VwLogger.Debug("VantrelWeeklyHelper.GetLastRankingAndGroupAsync::Called");
        // Never registers the player, so groupData is null if he wasn't in that week.
        return await GetRankingAndUserGroupAsync(isLastSeason: true);
    }

    [FailureValue(Member = nameof(NoAnswer))]
    public static Result<bool> NeedToShowLastSeason(VantrelWeeklyRankingAndGroupData? current, VantrelWeeklyRankingAndGroupData? last)
    {
        if (IdOf(last) is not { } lastId)
            return new(ErrorCode.InvalidInput, "last ranking id is null", false);
        if (MyEntryIn(current) is not { } entry)
            return new(ErrorCode.InvalidInput, "my leaderboard is null", false);
        // A missing mark reads as null and so differs too. With the last id "w7", a mark of "w6"
        // or none gives true, and "w7" gives false.
        return new(entry.metaData.GetValueOrDefault(LastSeasonMetaKey) != lastId);
    }

    /// <summary>The caller's record has the mark also when the request fails.</summary>
    [FailureValue(Member = nameof(NoGroup))]
    public static async Task<GroupResult> CompleteShowLastSeasonAsync(
        VantrelWeeklyRankingAndGroupData? current, VantrelWeeklyRankingAndGroupData? last)
    {
        VwLogger.Debug("VantrelWeeklyHelper.CompleteShowLastSeasonAsync::Called");
        if (IdOf(last) is not { } lastId || IdOf(current) is not { } currentId || MyEntryIn(current) is not { } entry)
            return InvalidInput;
        entry.metaData[LastSeasonMetaKey] = lastId;
        // Zero points and a null name leave the rest of the entry alone. The group in the reply
        // goes to the caller only; unlike in RenewGroup, it isn't put into current.
        return await UpdateGroupLeaderBoardAsync(currentId, null, 0, entry.metaData);
    }

    public static Task<GroupResult> AddScoreAsync(VantrelWeeklyRankingAndGroupData? current, uint score)
    {
        VwLogger.Debug($"VantrelWeeklyHelper.AddScoreAsync::Called/currentRankingId:{IdOf(current)}/score:{score}");
        return RenewGroup(current, id => UpdateGroupLeaderBoardAsync(id, null, (int)score, null));
    }

    public static Task<GroupResult> ChangeNameAsync(VantrelWeeklyRankingAndGroupData? current, string name)
    {
        VwLogger.Debug($"VantrelWeeklyHelper.ChangeNameAsync::Called/currentRankingId:{IdOf(current)}/name:{name}");
        return RenewGroup(current, id => UpdateGroupLeaderBoardAsync(id, name, 0, null));
    }

    public static Task<GroupResult> UpdateGroupAsync(VantrelWeeklyRankingAndGroupData? current) => RenewGroup(current, GetMyGroupAsync);

    /// <summary>
    /// Shared path of the calls that bring back a new group: it finds the week's id, runs the call
    /// with it and stores the group.
    /// </summary>
    [FailureValue(Member = nameof(NoGroup))]
    static async Task<GroupResult> RenewGroup(VantrelWeeklyRankingAndGroupData? current, Func<string, Task<GroupResult>> call)
    {
        if (IdOf(current) is not { } rankingId)
            return InvalidInput;
        var result = await call(rankingId);
        // After a failure the record keeps the group it had. current can't be null here, because
        // IdOf gives null for a null week.
        if (!result.HasError())
            current!.groupData = result.data;
        return result;
    }

    /// <summary>
    /// A missing week, missing ranking data and an empty id all come out as null, so callers need
    /// just one check.
    /// </summary>
    static string? IdOf(VantrelWeeklyRankingAndGroupData? season) => season?.rankingData?.rankingId is { Length: > 0 } id ? id : null;

    /// <summary>
    /// The empty string stands in for a missing user id because a dictionary lookup with a null key
    /// throws. Null means no group, no entry, or an entry that couldn't be read.
    /// </summary>
    static VantrelWeeklyLeaderboardData? MyEntryIn(VantrelWeeklyRankingAndGroupData? season) =>
        season?.groupData?.leaderboard?.GetValueOrDefault(TrovaneHelper.UserId ?? "");
}
