/*
 * Moves the player's saved album from season to season by a given UTC time, and saves what
 * changed. The Sync overloads lead to Settle, which pays open rewards of an ended season, lets
 * FollowClock swap in another album, and then has Evaluate start or end a season in memory.
 * SyncState runs the same path, once more after an End notice, and reports the state that results.
 * FollowClock can replace CollectionManager.Data, so code that runs after it has to read that
 * property again.
 */
namespace Orbolo;

/// <summary>Start: the start popup is due. End: a season with badges in it has just been ended.</summary>
public enum CollectionSeasonNotice { None = 0, Start = 1, End = 2 }

/// <summary>Begins and ends the player's seasons as the clock says, and saves that.</summary>
public static class CollectionSeasonFlow
{
    /// <summary>A clock before this was never set: nothing is decided by it.</summary>
    public static readonly DateTime MinTrustedUtc = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Albums by season id. Settle keeps an ended one here before it is cleared, and FollowClock
    /// takes one back when the clock returns to its season.
    /// </summary>
    static readonly LeftRounds<CollectionUserData> leftSeasons = new(CollectionLiveOps.EventId);

    public static bool IsServerTimeTrusted => DateTimeWrapper.IsValidServerTime && IsPlausible(TimeHelper.NowUtc);

    static int Level => PlayerInfo.HighestClearedLevelNumber;

    public static bool IsPlausible(DateTime utc) => utc >= MinTrustedUtc;

    public static bool IsSeasonEnding() => IsSeasonEnding(TimeHelper.NowUtc);

    public static bool IsSeasonEnding(DateTime nowUtc) => IsPlausible(nowUtc) && StateAt(nowUtc, out _) == CollectionSeasonState.Ended;

    /// <summary>
    /// Changes data in memory only. Settle compares the season id and the end notice before and
    /// after the call to decide whether to save.
    /// </summary>
    [NonTryCatchable]
    public static CollectionSeasonNotice Evaluate(
        IReadOnlyList<CollectionSeasonInfo>? seasons, DateTime now, int clearedLevel, CollectionUserData? data,
        out CollectionSeasonInfo season)
    {
        season = default;
        if (data is null || !IsPlausible(now))
            return CollectionSeasonNotice.None;
        switch (CollectionSeason.Evaluate(seasons, now, clearedLevel, data, out var open))
        {
            case CollectionSeasonState.Active:
                season = open;
                // Starting only on a different id leaves the album alone on repeated calls within
                // one season, while the start notice comes back for as long as
                // ShouldShowStartPopup holds.
                if (data.seasonId != open.SeasonId)
                    CollectionSeason.StartSeason(data, open);
                return CollectionSeason.ShouldShowStartPopup(data) ? CollectionSeasonNotice.Start : CollectionSeasonNotice.None;
            case CollectionSeasonState.Ended:
                // With no notice due, the second pass looks at the data just ended, so one call
                // can end a season and start the next. EndSeason must leave data that no longer
                // counts as Ended, or this would not stop.
                return CollectionSeason.EndSeason(data)
                    ? CollectionSeasonNotice.End
                    : Evaluate(seasons, now, clearedLevel, data, out season);
            case CollectionSeasonState.Completed:
                CollectionEndNotice.ClearIfOfSavedSeason(data);
                season = open;
                break;
        }
        return CollectionSeasonNotice.None;
    }

    public static CollectionSeasonNotice Sync(DateTime nowUtc) => Sync(nowUtc, out _);

    public static CollectionSeasonNotice Sync(out CollectionSeasonInfo season) => Sync(TimeHelper.NowUtc, out season);

    [FailureValue(Neutral.Zero)]
    public static CollectionSeasonNotice Sync(DateTime nowUtc, out CollectionSeasonInfo season)
    {
        season = default;
        var notice = IsPlausible(nowUtc) ? Settle(nowUtc, out season) : CollectionSeasonNotice.None;
        // Runs even when the time was implausible and nothing was settled, and reads Data only now
        // because Settle may have replaced it.
        CollectionBadgeMark.SyncRewardMark(CollectionManager.Data);
        return notice;
    }

    [FailureValue(CollectionSeasonState.Waiting)]
    public static CollectionSeasonState SyncState(out CollectionSeasonInfo season)
    {
        // One reading of the clock serves all the steps, so a season's boundary cannot fall
        // between them.
        var now = TimeHelper.NowUtc;
        // The next season may begin as the last one ends.
        if (Sync(now, out season) == CollectionSeasonNotice.End)
            Sync(now, out season);
        if (IsPlausible(now))
            return StateAt(now, out season);
        DebugWrapper.LogWarning("CollectionSeasonFlow::사용 가능한 시각이 없다. 시즌 판정을 미룬다.");
        CollectionArtAtlas.Refresh();
        return CollectionSeason.IsUnlocked(Level) ? CollectionSeasonState.Waiting : CollectionSeasonState.Locked;
    }

    [NonTryCatchable]
    static CollectionSeasonState StateAt(DateTime nowUtc, out CollectionSeasonInfo season) =>
        CollectionSeason.Evaluate(CollectionLiveOps.Seasons, nowUtc, Level, CollectionManager.Data, out season);

    /// <summary>The end clears the album, and with it the claims of its sets and of its grand prize.</summary>
    [NonTryCatchable]
    static void PayWhatIsOwed()
    {
        // Read before any claim, so the popup shows the prize of the round as it stood, whatever
        // the claims do to it.
        var round = CollectionManager.Data.round;
        List<RewardInfo> paid = [];
        foreach (var set in CollectionSetRewardFlow.Pending(CollectionManager.Data))
        {
            var reward = CollectionRewardTable.SetReward(set);
            if (CollectionSetRewardFlow.TryClaim(set) && reward is not null)
                paid.Add(reward);
        }
        if (CollectionRoundRewardFlow.TryClaim())
            paid.AddRange(CollectionRoundRewardFlow.DisplayRewards(round));
        if (paid.Count > 0)
            Scene.QueuePopup(nameof(RewardChestNewPopup), CollectionRoundRewardPresentation.CreateLateParam(paid));
    }

    /// <summary>
    /// A clock that was wrong for a while has led to another season. The album goes on as it was left in that of the date, and one that
    /// is still to come keeps no other from starting.
    /// </summary>
    [NonTryCatchable]
    static void FollowClock(DateTime nowUtc)
    {
        var data = CollectionManager.Data;
        var hasSeason = CollectionLiveOps.TryGetSavedSeason(data, out var saved);
        // Nothing to follow if the saved season is open now, or if no season is.
        if (hasSeason && saved.IsOpenAt(nowUtc) || !CollectionLiveOps.TryGetSeasonAt(nowUtc, out var season))
            return;
        using var _ = Preferences.Together();
        var isToCome = hasSeason && nowUtc < saved.StartUtc;
        var left = leftSeasons.TakeBack(season.SeasonId);
        // With S3 saved and a clock that says S2, a kept S2 album comes back; without one a fresh
        // album starts, unless S2 has already ended for this player. If the saved season is past
        // or unknown and nothing was kept, Evaluate does the rest.
        if (left is null && (!isToCome || CollectionLiveOps.HasEnded(data, season.SeasonId)))
            return;
        if (isToCome)
            leftSeasons.Keep(saved.SeasonId, data);
        CollectionManager.Restore(
            left ?? new() { tutorialCompleted = data.tutorialCompleted }, CollectionManager.Profile, resetPresentation: true);
    }

    [NonTryCatchable]
    static CollectionSeasonNotice Settle(DateTime nowUtc, out CollectionSeasonInfo season)
    {
        // Has to come before Evaluate: ending the season clears the album, and neither the claims
        // nor the kept copy could be made from it afterwards.
        if (StateAt(nowUtc, out _) == CollectionSeasonState.Ended)
        {
            PayWhatIsOwed();
            leftSeasons.Keep(CollectionManager.Data.seasonId, CollectionManager.Data);
        }
        FollowClock(nowUtc);
        var data = CollectionManager.Data;
        // Taken after FollowClock, so a swapped album alone does not count as a season change
        // below.
        var seasonBefore = data.seasonId;
        var noticeBefore = data.endNoticePending;
        // A saved season without a stored end gets its window from the calendar, and that alone is
        // reason enough to save.
        var fixesWindow = CollectionLiveOps.TryGetSavedSeason(data, out var saved) && data.seasonEndUtcTicks == 0;
        if (fixesWindow)
        {
            data.seasonStartUtcTicks = saved.StartUtc.Ticks;
            data.seasonEndUtcTicks = saved.EndUtc.Ticks;
        }

        var model = CollectionLiveOps.Pinned;
        var notice = Evaluate(CollectionLiveOps.Seasons, nowUtc, Level, data, out season);
        var isAnotherSeason = data.seasonId != seasonBefore;
        if (isAnotherSeason && data.seasonId.Length > 0)
            data.liveOpsConfig = model?.SourceJson;
        CollectionArtAtlas.Refresh();

        // Without a change nothing is written. If the save fails, notice and season are dropped,
        // so that the caller announces nothing that was not saved.
        if ((fixesWindow || isAnotherSeason || data.endNoticePending != noticeBefore) && !CollectionManager.SaveOrReload())
        {
            CollectionArtAtlas.Refresh();
            season = default;
            return CollectionSeasonNotice.None;
        }
        if (isAnotherSeason)
            CollectionBadgeMark.ClearAll();
        return notice;
    }
}
