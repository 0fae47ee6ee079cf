/*
 * Tells where a player's record stands in the season calendar, and moves the record into a season
 * and out of it. Evaluate checks the level, finds a season through TryGetOpenSeason and compares
 * it with the one in the record. StartSeason writes the season's id and dates, and EndSeason
 * empties them, which Evaluate then reads as having no season.
 */
namespace Orbolo;

public enum CollectionSeasonState { Locked = 0, Waiting = 1, Active = 2, Ended = 3, Completed = 4 }

/// <summary>Where a record stands in the calendar, and how a season begins and ends in it. Nothing here saves.</summary>
[NonTryCatchable]
public static class CollectionSeason
{
    public const int UnlockLevel = 45;
    public const CollectionPackGrade StartPackGrade = CollectionPackGrade.Premium;

    public static bool IsUnlocked(int clearedLevel) => clearedLevel >= CollectionLiveOps.UnlockLevel;

    public static bool IsCompleted(CollectionUserData? data) => data is { roundRewardClaimed: true };

    public static bool ShouldShowStartPopup(CollectionUserData? data) => data is { startPopupShown: false };

    /// <param name="startedSeasonId">It stays the player's until its end, also when his clock goes back before its start.</param>
    public static bool TryGetOpenSeason(
        IReadOnlyList<CollectionSeasonInfo>? seasons, DateTime now, string? startedSeasonId, out CollectionSeasonInfo season)
    {
        season = default;
        // For a null list the count is null and the comparison is false, so the loop doesn't run.
        for (var i = 0; i < seasons?.Count; i++)
        {
            var one = seasons[i];
            // The started season wins over an open one noted earlier, so the walk goes on after
            // the first open season is found.
            if (one.SeasonId == startedSeasonId && now < one.EndUtc)
            {
                season = one;
                return true;
            }
            if (season.SeasonId is null && one.IsOpenAt(now))
                season = one;
        }
        return season.SeasonId is not null;
    }

    public static CollectionSeasonState Evaluate(
        IReadOnlyList<CollectionSeasonInfo>? seasons, DateTime now, int clearedLevel, CollectionUserData? data,
        out CollectionSeasonInfo season)
    {
        season = default;
        if (!IsUnlocked(clearedLevel))
            return CollectionSeasonState.Locked;
        var isOpen = TryGetOpenSeason(seasons, now, data?.seasonId, out season);
        // For a record without a season, Active means that one is open to begin, not that it has
        // begun.
        if (string.IsNullOrEmpty(data?.seasonId))
            return isOpen ? CollectionSeasonState.Active : CollectionSeasonState.Waiting;
        // Either nothing is open or the calendar offers another season. For a record in S1 while
        // only S2 is open, the result is Ended and season holds S2.
        if (!isOpen || season.SeasonId != data.seasonId)
            return CollectionSeasonState.Ended;
        return IsCompleted(data) ? CollectionSeasonState.Completed : CollectionSeasonState.Active;
    }

    public static void StartSeason(CollectionUserData data, CollectionSeasonInfo season)
    {
        ArgumentNullException.ThrowIfNull(data);
        data.seasonId = season.SeasonId;
        // CollectionLiveOps.TryGetSavedSeason reads these dates back, so the season keeps the
        // window it began with.
        data.seasonStartUtcTicks = season.StartUtc.Ticks;
        data.seasonEndUtcTicks = season.EndUtc.Ticks;
        data.round = 1;
        data.completionNoticeShown = data.startPopupShown = data.joinLogged = false;
        data.startPackPending = true;
    }

    /// <returns>Whether the album held a badge.</returns>
    public static bool EndSeason(CollectionUserData data)
    {
        ArgumentNullException.ThrowIfNull(data);
        var hadBadges = data.CollectedKinds > 0;
        // Runs before the id and the round are reset below. A note that is still pending from an
        // earlier season is kept and not overwritten.
        if (hadBadges && !data.endNoticePending)
            CollectionEndNotice.Mark(data, data.seasonId, data.round);
        data.endNoticePending |= hadBadges;

        data.ClearBadges();
        data.round = 1;
        data.starCount = 0;
        // Needs seasonId, so it comes before that is emptied. If season 2 is already noted as
        // ended and has started by the clock, ending season 1 leaves 2 in place.
        if (!CollectionLiveOps.HasEnded(data, data.seasonId))
            data.lastEndedSeasonId = data.seasonId;
        data.seasonId = data.tooltipShownKey = "";
        data.seasonStartUtcTicks = data.seasonEndUtcTicks = 0;
        data.liveOpsConfig = null;
        data.startPopupShown = data.joinLogged = data.startPackPending = false;
        data.pendingPackQueue?.Clear();
        data.pendingPacks?.Clear();
        if (data.pendingReceives is { Count: > 0 } receives)
        {
            DebugWrapper.LogWarning($"CollectionSeason::시즌 종료로 수령 대기 {receives.Count}건을 버린다");
            receives.Clear();
        }
        return hadBadges;
    }
}
