/*
 * Sends the requests of the weekly derby through VwBackend and answers with a Result or Result<T>.
 * Each request but the one for the device id first passes Admit, which checks the account and the
 * arguments and then reports the device if that is still to be done. A refusal is returned as an
 * error of the matching type, and nothing is sent for that call. The state shared between calls is
 * _deviceIdUpdated, which a resolved duplicate login clears.
 */
using ZelqPlatform.Vantrel;
using GroupResult = ZelqPlatform.VantrelWeekly.Result<ZelqPlatform.VantrelWeekly.VantrelWeeklyGroupData>;
using RankingResult = ZelqPlatform.VantrelWeekly.Result<ZelqPlatform.VantrelWeekly.VantrelWeeklyRankingAndGroupData>;

namespace ZelqPlatform.VantrelWeekly;

/// <summary>
/// The client of the weekly derby. It keeps nothing: the caller holds the records, and a write puts the new group into them.
/// Before the account is ready every request is refused.
/// </summary>
public static partial class VantrelWeeklyHelper
{
    const string NeedsRankingId = "Need to set rankingId";

    /// <summary>
    /// Checked once, when the class is first used; with an empty address IsReady stays false for
    /// the whole run.
    /// </summary>
    static readonly bool ConfigValidated = !string.IsNullOrEmpty(VantrelConfig.Url);
    static readonly VwBackend VwBackend = new(VantrelConfig.Url + "/weekly", VantrelConfig.TimeOutSec);

    /// <summary>The service has heard of this device in this run.</summary>
    static bool _deviceIdUpdated;

    /// <summary>
    /// Subscribes at the first use of the class. A login resolved earlier needs no handling, since
    /// _deviceIdUpdated starts as false.
    /// </summary>
    static VantrelWeeklyHelper() => TrovaneHelper.OnCompleteResolveDuplicateLogin += OnCompleteResolveDuplicateLoginFromTrovane;

    /// <summary>
    /// Worked out at each call, because the account can become ready later.
    /// </summary>
    public static bool IsReady => ConfigValidated && TrovaneHelper.IsReady;

    /// <summary>
    /// This and the next three are named by the FailureValue attributes, one for each return type;
    /// their data, where they have any, is null.
    /// </summary>
    static GroupResult NoGroup => new(Result.Unexpected);

    static RankingResult NoRanking => new(Result.Unexpected);

    static Result<VantrelWeeklyRankingResultData> NoRewards => new(Result.Unexpected);

    static Result NoResult => Result.Unexpected;

    [FailureValue(Member = nameof(NoGroup))]
    public static async Task<GroupResult> RegisterAsync(string? rankingId, string? name)
    {
        VwLogger.Debug($"VantrelWeeklyHelper.RegisterAsync::Called/rankingId:{rankingId}/name:{name}");
        var admission = await Admit(!string.IsNullOrEmpty(rankingId) && !string.IsNullOrEmpty(name), "Need to set rankingId and name");
        // Admission without an error proves that both arguments are filled, which is what the
        // null-forgiving marks rely on.
        return admission.HasError() ? new(admission) : await VwBackend.RegisterAsync(rankingId!, name!);
    }

    [FailureValue(Member = nameof(NoRanking))]
    public static async Task<RankingResult> GetRankingAndUserGroupAsync(bool isLastSeason)
    {
        VwLogger.Debug($"VantrelWeeklyHelper.GetRankingAndUserGroupAsync::Called/isLastSeason:{isLastSeason}");
        var admission = await Admit();
        return admission.HasError() ? new(admission) : await VwBackend.GetRankingAndUserGroupAsync(isLastSeason);
    }

    /// <param name="score">Points to add. A null name or map changes nothing.</param>
    [FailureValue(Member = nameof(NoGroup))]
    public static async Task<GroupResult> UpdateGroupLeaderBoardAsync(
        string? rankingId, string? name, int score, Dictionary<string, string>? metaData)
    {
        VwLogger.Debug(
            $"VantrelWeeklyHelper.UpdateGroupLeaderBoardAsync::Called/rankingId:{rankingId}/name:{name}/score:{score}/metaData:{metaData}");
        // Only the ranking id is required: a null name, zero points or a null map are valid, as
        // when CompleteShowLastSeasonAsync sends nothing but the map.
        var admission = await Admit(!string.IsNullOrEmpty(rankingId), NeedsRankingId);
        return admission.HasError() ? new(admission) : await VwBackend.UpdateGroupLeaderBoardAsync(rankingId!, name, score, metaData);
    }

    [FailureValue(Member = nameof(NoGroup))]
    public static async Task<GroupResult> GetMyGroupAsync(string? rankingId)
    {
        VwLogger.Debug($"VantrelWeeklyHelper.GetMyGroupAsync::Called/rankingId:{rankingId}");
        var admission = await Admit(!string.IsNullOrEmpty(rankingId), NeedsRankingId);
        return admission.HasError() ? new(admission) : await VwBackend.GetMyGroupAsync(rankingId!);
    }

    [FailureValue(Member = nameof(NoRewards))]
    public static async Task<Result<VantrelWeeklyRankingResultData>> GetRewardsAsync()
    {
        VwLogger.Debug("VantrelWeeklyHelper.GetRewardsAsync::Called");
        var admission = await Admit();
        return admission.HasError() ? new(admission) : await VwBackend.GetRewardsAsync();
    }

    /// <summary>Succeeds once for a ranking: grant its reward then.</summary>
    [FailureValue(Member = nameof(NoResult))]
    public static async Task<Result> ReceiveRewardsAsync(List<string>? rankingIds)
    {
        VwLogger.Debug($"VantrelWeeklyHelper.ReceiveRewardsAsync::Called/rankingIds:{rankingIds}");
        // The pattern fails for a null list as well as for an empty one.
        var admission = await Admit(rankingIds is { Count: > 0 }, "Need to set rankingIds");
        return admission.HasError() ? admission : await VwBackend.ReceiveRewardsAsync(rankingIds!);
    }

    [FailureValue(Member = nameof(NoResult))]
    public static async Task<Result> UpdateDeviceIdAsync()
    {
        VwLogger.Debug("VantrelWeeklyHelper.UpdateDeviceIdAsync::Called");
        // Checks readiness itself instead of calling Admit, which would lead back here through
        // CheckDeviceIdSynced.
        if (!IsReady)
            return new(ErrorCode.NotReadyToRequest);
        var result = await VwBackend.UpdateDeviceIdAsync();
        // A failure clears the flag even if an earlier call had set it, so the next request
        // reports the device again.
        _deviceIdUpdated = !result.HasError();
        return result;
    }

    public static int DisableVerboseLog(bool disable)
    {
        VwLogger.DisableLog = disable;
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Shows nothing while DisableVerboseLog is on, because debug messages pass through the same
    /// log.
    /// </summary>
    public static int EnableDebugLog(bool enable)
    {
        VwLogger.EnableDebugLog = enable;
        return ZelqConstants.Success;
    }

    /// <summary>What comes before every request: the account, the arguments, and the device's id.</summary>
    [FailureValue(Member = nameof(NoResult))]
    static async Task<Result> Admit(bool hasArguments = true, string? otherwise = null)
    {
        // Comes before the arguments, so a call that is both too early and incomplete answers
        // NotReadyToRequest.
        if (!IsReady)
            return new(ErrorCode.NotReadyToRequest);
        if (!hasArguments)
            return new(ErrorCode.InvalidInput, otherwise);
        // Awaited, so that the report of the device has ended before the caller's own request goes
        // out. Its outcome isn't looked at.
        await CheckDeviceIdSynced();
        return new(ErrorCode.None);
    }

    /// <summary>A failure stops nothing; the next request tries again.</summary>
    static async Task<int> CheckDeviceIdSynced()
    {
        VwLogger.Debug($"VantrelWeeklyHelper.CheckDeviceIdSynced::Called/_deviceIdUpdated:{_deviceIdUpdated}");
        if (!_deviceIdUpdated)
            await UpdateDeviceIdAsync();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// A success clears the flag, so the next request reports this device again. A failure leaves
    /// it as it was: true stays true and false stays false.
    /// </summary>
    static void OnCompleteResolveDuplicateLoginFromTrovane(bool isSuccess, ResolveDuplicateLoginResult resolveResult) =>
        _deviceIdUpdated &= !isSuccess;
}
