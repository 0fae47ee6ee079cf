namespace Orbolo;

/// <summary>Sends the points of all rankings that couldn't be sent when they were earned. A total is tried once in a run.</summary>
public static class VantrelPendingScoreFlusher
{
    static bool flushing;

    /// <summary>The total that was tried last, by the key of the feature.</summary>
    static readonly Dictionary<string, int> attemptedScores = [];

    static readonly List<IVantrelUser> pendingUsers = [];

    /// <summary>A second caller doesn't wait for the pass that is under way.</summary>
    public static async Task FlushAsync()
    {
        if (TrovaneHelper.IsServiceUnavailable || flushing)
            return;
        flushing = true;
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
    }

    static bool IsPending(IVantrelUser user) =>
        VantrelHelper.Instance.GetMyData(user) is { } standing
        && standing.score > standing.lastSubmittedScore
        && !(attemptedScores.TryGetValue(user.Key, out var attempted) && attempted == standing.score);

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
            attemptedScores[user.Key] = mine.score;
            var submit = client.SubmitWithoutIncreaseScore(user, ignoreVantrelState: true);
            await ServerUnavailableNotice.TryAwaitAsync(submit, $"VantrelPendingScoreFlusher.Submit({user.Key})");
        }
        return true;
    }

    static bool ShouldSubmit(int score, int lastSubmittedScore, string? myRankingUniqueId, string? targetRankingUniqueId) =>
        lastSubmittedScore < score && !string.IsNullOrEmpty(myRankingUniqueId) && myRankingUniqueId == targetRankingUniqueId;
}
