/*
 * Keeps the note that a season has ended and decides which album popups are due. The note is a key
 * with season and round plus a pending flag: Mark writes only the key, CollectionSeason.EndSeason
 * raises the flag, and Clear resets both. The exposure rules read the note, the popup flags and
 * the calendar, and change nothing in the record.
 */
using System.Globalization;

namespace Orbolo;

public readonly record struct CollectionEndedSeason(string SeasonId, int Round);

/// <summary>The note in the record that a season has ended, kept as "S2:1" until the player has been told.</summary>
public static class CollectionEndNotice
{
    public static void Mark(CollectionUserData? data, string? seasonId, int round) => data?.endNoticeKey = $"{seasonId}:{round}";

    public static bool IsPending(CollectionUserData? data) => data is { endNoticePending: true };

    public static CollectionEndedSeason Read(CollectionUserData? data)
    {
        if (data is null)
            return new("", 1);
        var key = data.endNoticeKey ?? "";
        var colon = key.LastIndexOf(':');
        // The last colon needs text before it and plain digits after it. "S2:3" gives S2 and 3,
        // "S2:0" gives round 1, and ":3" or "S2:-1" falls back to the season and round in the
        // record.
        return colon > 0 && int.TryParse(key.AsSpan(colon + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var round)
            ? new(key[..colon], Math.Max(round, 1))
            : new(data.seasonId, data.round);
    }

    public static void Clear(CollectionUserData? data)
    {
        data?.endNoticeKey = "";
        data?.endNoticePending = false;
    }

    internal static void ClearIfOfSavedSeason(CollectionUserData data)
    {
        // A note that names the season the record is in now would announce the end of a season
        // still being played.
        if (IsPending(data) && Read(data).SeasonId == data.seasonId)
            Clear(data);
    }
}

/// <summary>Which of the album's popups the lobby owes the player.</summary>
public static class CollectionExposureRules
{
    /// <summary>
    /// The first test is false for null data, so data! further on is never reached with null. The
    /// ids are compared as well, because Evaluate also returns Active for a record that has no
    /// season yet.
    /// </summary>
    public static bool IsStartNoticeDue(
        CollectionUserData? data, IReadOnlyList<CollectionSeasonInfo>? seasons, DateTime now, int clearedLevel) =>
        CollectionSeason.ShouldShowStartPopup(data) && CollectionSeasonFlow.IsPlausible(now)
        && CollectionSeason.Evaluate(seasons, now, clearedLevel, data, out var open) == CollectionSeasonState.Active
        && open.SeasonId == data!.seasonId;

    /// <summary>
    /// Waits for the start popup to have been shown, so the pack can't be offered ahead of it.
    /// </summary>
    public static bool IsStartPackLeft(
        CollectionUserData? data, IReadOnlyList<CollectionSeasonInfo>? seasons, DateTime now, int clearedLevel) =>
        data is { startPopupShown: true } && CollectionStartPack.IsPending(data) && CollectionSeasonFlow.IsPlausible(now)
        && CollectionRewardGate.IsPackUsable(seasons, now, clearedLevel, data.seasonId);

    public static bool IsCompletionNoticeDue(CollectionUserData? data, int clearedLevel) =>
        CollectionSeason.IsUnlocked(clearedLevel) && data is { roundRewardClaimed: true, completionNoticeShown: false };

    /// <summary>One with the name of the running season is passed over: its end would seem to be that one's.</summary>
    public static bool TryGetEndedSeason(CollectionUserData? data, out string seasonId)
    {
        // An id that isn't empty proves that a note was pending, and so that data isn't null
        // below.
        seasonId = CollectionEndNotice.IsPending(data) ? CollectionEndNotice.Read(data).SeasonId : "";
        return !string.IsNullOrEmpty(seasonId)
            && CollectionSeasonSchedule.ThemeNameOf(seasonId) != CollectionSeasonSchedule.ThemeNameOf(data!.seasonId);
    }
}
