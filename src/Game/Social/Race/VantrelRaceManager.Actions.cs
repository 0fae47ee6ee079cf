/*
 * Sends the player's joins, cleared levels and confirmations to the client through
 * WithCancellation, and logs what came of them. Each of these three raises its counter for the
 * length of the call, and GetLeaderboardDataAsync waits until the sum is back at 0 before it
 * reads. A confirmation also clears the local race and starts a new load, so its log has to come
 * first.
 */
namespace Orbolo;

// Joining, scoring and ending a race, and what is reported of them.
public sealed partial class VantrelRaceManager
{
    const string Join = "Join", Progress = "Progress", Claim = "Claim", End = "End";

    /// <summary>
    /// Lowered without a finally: WithCancellation turns exceptions, cancellation and the time-out
    /// into a plain answer, so the line after the await is reached. A counter that stayed up would
    /// hold back the reading of the leaderboard.
    /// </summary>
    int submittingCount, joiningCount, confirmingCount;

    /// <summary>An action is on its way: a leaderboard that is read now would be stale.</summary>
    public bool WaitForGetLeaderboardData => submittingCount + joiningCount + confirmingCount > 0;

    [FailureValue(JoinResultType.FailUnknownResultCase)]
    public async Task<JoinResultType> JoinAsync(bool isBannerClicked, CancellationToken noCatchRequiredToken = default)
    {
        if (!Reachability.IsOnline)
            return JoinResultType.FailInitialize;
        joiningCount++;
        var result = await WithCancellation(Client.Join, noCatchRequiredToken, JoinResultType.FailRegisterIsNull);
        joiningCount--;
        if (result == JoinResultType.Success)
            SendEventLog(Join, v4: isBannerClicked ? 0 : 1);
        return result;
    }

    /// <summary>Counts a cleared level. With null its points wait on the device.</summary>
    public async Task<LeaderboardData?> SubmitAsync(CancellationToken noCatchRequiredToken = default)
    {
        submittingCount++;
        var leaderboard = await WithCancellation(Client.Submit, noCatchRequiredToken);
        submittingCount--;
        // A clear that brought no points isn't logged, but the banner's flags below are reset even
        // when no answer came.
        if (leaderboard is not null && User.SubmitScoreDelta >= 1)
            SendEventLog(Progress);
        BannerCachedData.HaveSeenCloseBehindOnThisScore = false;
        BannerCachedData.HaveSeenAlmostThereOnThisScore = false;
        return leaderboard;
    }

    /// <summary>
    /// Goes straight to the client, with no counter, time-out or catch of its own, so the caller
    /// has to deal with a failure.
    /// </summary>
    public Task<LeaderboardData?> SubmitWithoutIncreaseScoreAsync() => Client.SubmitWithoutIncreaseScore(User);

    /// <summary>Closes a finished race. Its reward can't be had afterwards.</summary>
    public async Task<bool> ConfirmAsync(CancellationToken noCatchRequiredToken = default)
    {
        confirmingCount++;
        var isConfirmed = await WithCancellation(Client.Confirm, noCatchRequiredToken);
        confirmingCount--;
        if (!isConfirmed)
        {
            DebugWrapper.LogWarning("VantrelRaceHelper :: ConfirmAsync : fail");
            return false;
        }
        // Must run before RemoveCache: the rank, the score and the time-out check come from data
        // that it drops. A race that ran out of time sends 0, otherwise 1.
        if (GetMyData() is not null)
            SendEventLog(End, v5: IsOverWithTimeOut() ? 0 : 1);
        RemoveCache();
        GetVantrelRaceDataAsync(forceUpdate: false, noCatchRequiredToken).Forget();
        return true;
    }

    /// <param name="v4">The player's rank unless given. For a join: 0 from a banner, 1 from a popup.</param>
    /// <param name="v5">His score unless given.</param>
    public ZelqResult SendEventLog(string eventStatus, int? v4 = null, int? v5 = null)
    {
        var (eventName, contentName) = RaceKeyString == VantrelRaceHelper.RaceKeyString
            ? ("RACE", "vantrel_race")
            : ("starrace", "star_race");
        var mine = GetMyData();
        var season = $"{CachedRankingDocument?.seasonNumber ?? -1}";
        v4 ??= mine?.rank ?? -1;
        EventInfoLogHelper.SendLog(eventName, season, eventStatus, $"{v4}", v5 ?? mine?.score ?? 0, TillowStage.StageName);
        if (eventStatus is Join or Claim or End)
        {
            // A join with v4 = 0 counts as a banner entry, another join as a popup entry; Claim
            // and End go out as automatic.
            var entryPoint = eventStatus != Join ? EventInfoLog.ENTRY_AUTO : v4 == 0 ? EventInfoLog.ENTRY_BANNER : EventInfoLog.ENTRY_POPUP;
            EventInfoLog.Send(contentName, season, eventStatus.ToLowerInvariant(), entryPoint, 0, TillowStage.StageName);
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// An id outside these four, null included, gives no sprite; "bomb" looks up
    /// "vantrel_race_item_bomb".
    /// </summary>
    public Sprite? GetRewardSprite(string? rewardId) =>
        rewardId is "bomb" or "book" or "heart" or "rocket" ? SpriteCacheWrapper.Get("vantrel_race_item_" + rewardId).Data : null;

    public int GetHighestClearedLevel() => PlayerInfo.HighestClearedLevelNumber;

    public ZelqResult PlayButtonSound()
    {
        SoundWrapper.Play("common_button");
        return ZelqResult.Success;
    }
}
