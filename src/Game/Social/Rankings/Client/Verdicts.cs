/*
 * Turns the text replies of the ranking service into enum values that callers can branch on.
 * JoinResult and ReceiveRewardResult read their reply once, in a field initializer, so a verdict
 * is fixed when the object is made. The result text is matched first; the reason is looked at
 * where the result alone doesn't settle the case. Text that isn't listed ends in an Unknown value
 * instead of an exception.
 */
namespace ZelqPlatform.Vantrel;

public enum JoinResultType
{
    Success,
    AlreadyJoined,
    FailUnknownReasonCase,
    FailInvalidInput,
    FailNoRankingAvailable,
    FailCannotRegisterToThisRanking,
    FailServerException,
    /// <summary>
    /// No reply text leads to this value or to the next three.
    /// </summary>
    FailGetRankingsIsNull,
    FailRegisterIsNull,
    FailCouldNotFindTargetRanking,
    FailInitialize,
    FailUnknownResultCase,
}

/// <summary>What the reply to a registration means.</summary>
public sealed class JoinResult(RegisterResult registerResult, LeaderboardData? leaderboardData)
{
    /// <summary>
    /// The reason counts only for a Failure. "In a group" means AlreadyJoined whatever the reason
    /// says, and a null result falls through to the last arm.
    /// </summary>
    public readonly JoinResultType result = registerResult.result switch
    {
        ServiceReply.Success => JoinResultType.Success,
        ServiceReply.Failure => GetDetailResultFromFailureReason(registerResult.reason),
        "In a group" => JoinResultType.AlreadyJoined,
        _ => JoinResultType.FailUnknownResultCase,
    };

    /// <summary>
    /// Kept as it was passed, whatever the verdict, so check it for null even after a Success.
    /// </summary>
    public readonly LeaderboardData? leaderboardData = leaderboardData;

    /// <summary>
    /// The match is exact, case included: "Invalid input" gives FailUnknownReasonCase. So does
    /// null, while an empty reason gives FailServerException.
    /// </summary>
    public static JoinResultType GetDetailResultFromFailureReason(string? reason) => reason switch
    {
        "invalid input" => JoinResultType.FailInvalidInput,
        "No Ranking Available" => JoinResultType.FailNoRankingAvailable,
        "Cannot register to this ranking" => JoinResultType.FailCannotRegisterToThisRanking,
        "" => JoinResultType.FailServerException,
        _ => JoinResultType.FailUnknownReasonCase,
    };
}

public enum ReceiveRewardResultType
{
    Success,
    SuccessButNotRanked,
    FailUnknowReasonCase,
    FailInvalidInput,
    FailRankingNotFound,
    FailStillOngoing,
    FailAlreadyClaimed,
    FailServerException,
    FailUnknownResultCase,
}

/// <summary>What the reply to a claim means.</summary>
public sealed class ReceiveRewardResult(ReceiveRewardResponse response)
{
    public readonly ReceiveRewardResultType result = response.result switch
    {
        ServiceReply.Success =>
            response.reason == "not ranked" ? ReceiveRewardResultType.SuccessButNotRanked : ReceiveRewardResultType.Success,
        ServiceReply.Failure => GetDetailResultFromFailureReason(response.reason),
        _ => ReceiveRewardResultType.FailUnknownResultCase,
    };

    /// <summary>Items and their counts.</summary>
    public readonly Dictionary<string, int>? rewardInfo = response.reward;

    /// <summary>
    /// False for SuccessButNotRanked, which IsAllowRemoveCacheBeforeClaim covers; the two are never
    /// true together.
    /// </summary>
    public bool IsAllowRemoveCacheAfterClaim => result == ReceiveRewardResultType.Success;

    /// <summary>There is nothing to claim, so the ranking may be closed at once.</summary>
    public bool IsAllowRemoveCacheBeforeClaim => result
        is ReceiveRewardResultType.SuccessButNotRanked or ReceiveRewardResultType.FailRankingNotFound
            or ReceiveRewardResultType.FailAlreadyClaimed;

    /// <summary>
    /// IsAllowRemoveCacheBeforeClaim rests on these texts: if "ranking not found" were worded
    /// otherwise, it would become FailUnknowReasonCase and the ranking would no longer be closed at
    /// once.
    /// </summary>
    public static ReceiveRewardResultType GetDetailResultFromFailureReason(string? reason) => reason switch
    {
        "invalid input" => ReceiveRewardResultType.FailInvalidInput,
        "ranking not found" => ReceiveRewardResultType.FailRankingNotFound,
        "Ranking is still ongoing" => ReceiveRewardResultType.FailStillOngoing,
        "rewards have been claimed by the user" => ReceiveRewardResultType.FailAlreadyClaimed,
        "" => ReceiveRewardResultType.FailServerException,
        _ => ReceiveRewardResultType.FailUnknowReasonCase,
    };
}
