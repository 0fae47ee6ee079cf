namespace Orbolo;

/// <summary>
/// Sends the points of all rankings that couldn't be sent when they were earned. A total that the service has answered isn't sent again
/// in this run; without an answer it is tried again in the background.
/// </summary>
public static class VantrelPendingScoreFlusher
{
    static bool flushing;

    /// <summary>A total got no answer in the last pass.</summary>
    static bool isUnanswered;

    /// <summary>The total that was tried last, and the standing that it is of, by the key of the feature.</summary>
    static readonly Dictionary<string, (VantrelMyData Standing, int Score)> attemptedScores = [];

    static readonly List<IVantrelUser> pendingUsers = [];

    /// <summary>A second caller doesn't wait for the pass that is under way.</summary>
    public static async Task FlushAsync()
    {
        if (TrovaneHelper.IsServiceUnavailable || flushing)
            return;
        flushing = true;
        isUnanswered = false;
        try
        {
            pendingUsers.AddRange(VantrelHelper.VantrelUsers.Values.Where(IsPending));
            foreach (var user in pendingUsers)
                if (!await SubmitPendingAsync(user))
                    break;
        }
        finally
        {
            pendingUsers.Clear();
            flushing = false;
        }
        if (isUnanswered)
            Retries.GoOnAsync(nameof(VantrelPendingScoreFlusher), TryAgainAsync).Forget();
    }

    static async Task<bool> TryAgainAsync()
    {
        await FlushAsync();
        return !isUnanswered;
    }

    static bool IsPending(IVantrelUser user) =>
        VantrelHelper.Instance.GetMyData(user) is { } standing
        && standing.score > standing.lastSubmittedScore
        && !(attemptedScores.TryGetValue(user.Key, out var attempted) && attempted == (standing, standing.score));

    /// <returns>False when the pass should stop.</returns>
    static async Task<bool> SubmitPendingAsync(IVantrelUser user)
    {
        var client = VantrelHelper.Instance;
        if (await client.GetTargetRanking(user) is not { } target)
        {
            await ServerUnavailableNotice.TryAwaitAsync(client.UpdateAll(), $"VantrelPendingScoreFlusher.Recover({user.Key})");
            return false;
        }
        if (client.GetMyData(user) is { } mine
            && ShouldSubmit(mine.score, mine.lastSubmittedScore, mine.rankingUniqueId, target.rankingUniqueId))
        {
            attemptedScores[user.Key] = (mine, mine.score);
            mine.isRefused = false;
            var submit = client.SubmitWithoutIncreaseScore(user, ignoreVantrelState: true);
            await ServerUnavailableNotice.TryAwaitAsync(submit, $"VantrelPendingScoreFlusher.Submit({user.Key})");
            if (submit is { IsCompletedSuccessfully: true, Result: not null } || mine.isRefused)
                return true;
            attemptedScores.Remove(user.Key);
            isUnanswered = true;
        }
        return true;
    }

    static bool ShouldSubmit(int score, int lastSubmittedScore, string? myRankingUniqueId, string? targetRankingUniqueId) =>
        lastSubmittedScore < score && !string.IsNullOrEmpty(myRankingUniqueId) && myRankingUniqueId == targetRankingUniqueId;
}
