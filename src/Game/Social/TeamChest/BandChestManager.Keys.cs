/*
 * Keeps on the device what popups, badges and the replay rule need to know between runs, as
 * preferences under fixed keys. Some entries belong to a season, a week counted from
 * FirstSeasonStart, and CheckSeasonInfo drops them when the number changes. Others store an
 * event's id or start time and lapse by comparison with State, without being deleted.
 * DeleteBandChestKey clears the season's entries together with the rank and the last drawn points.
 */
using ZelqModule.TimeUtility;

namespace ZelqPlatform.BandChest;

// What the device remembers of the event.
partial class BandChestManager
{
    /// <summary>The cached rank of a player without points.</summary>
    public const int NoRank = 5;

    const string FirstUpdateKey = "FirstUpdateKey", FirstShowKey = "FirstShowKey", ForcePopupKey = "ForcePopupkey";
    const string ClaimablePublicRewardCountKey = "BandChestClaimablePublicRewardCount";
    const string SeasonKey = "SeasonKey", RankKey = "TeamChest_CachecdRank", SeasonOpenBadgeKey = "PREV_STARTDATE_TEAMCHEST";
    const string KEY_TEAMCHEST_LAST_POPUP_POINT = "TEAMCHEST_KEY_LAST_POPUP_POINT", KEY_PRE_EVENTID = "TEAMCHEST_KEY_PRE_EVENTID";
    const string KEY_FORCE_SHOWN_END_POPUP_EVENTID = "TEAMCHEST_FORCE_SHOWN_END_POPUP_EVENTID";

    const string MaxUserReplayDataKey = "BAND_CHEST_MAX_USER_REPLAY_DATA";

    /// <summary>The levels that a player who has cleared them all has played again in one event.</summary>
    public sealed class MaxUserReplayData
    {
        public string? EventId;
        public HashSet<int> ClearedLevels = [];
    }

    static readonly DateTime FirstSeasonStart = new(2023, 9, 4);

    public bool IsFirstUpdate { get => PlayerPrefsHelper.GetBool(FirstUpdateKey); set => PlayerPrefsHelper.SetBool(FirstUpdateKey, value); }
    public bool NeedFirstShow
    {
        // True by default, so deleting the key in DeleteSeasonKeys makes the first show due again.
        get => PlayerPrefsHelper.GetBool(FirstShowKey, true);
        set => PlayerPrefsHelper.SetBool(FirstShowKey, value);
    }
    public bool IsForcePopup { get => PlayerPrefsHelper.GetBool(ForcePopupKey); set => PlayerPrefsHelper.SetBool(ForcePopupKey, value); }

    /// <summary>The player's rank as the list last showed it.</summary>
    public int CachedRank { get => Preferences.GetInt(RankKey, NoRank); set => Preferences.SetInt(RankKey, value); }

    public int ClaimablePublicRewardCountForPopup
    {
        get => Preferences.GetInt(ClaimablePublicRewardCountKey);
        set => Preferences.SetInt(ClaimablePublicRewardCountKey, value);
    }

    /// <summary>The team's points when the gauge was last drawn.</summary>
    public int LastPopupPoint
    {
        get => Preferences.GetInt(KEY_TEAMCHEST_LAST_POPUP_POINT);
        set
        {
            Preferences.SetInt(KEY_TEAMCHEST_LAST_POPUP_POINT, value);
            Preferences.Save();
        }
    }

    public string? PreEventID
    {
        // Empty text reads as null, so callers have one value for no earlier event.
        get => Preferences.GetText(KEY_PRE_EVENTID) is { Length: > 0 } id ? id : null;
        set
        {
            Preferences.SetText(KEY_PRE_EVENTID, value);
            Preferences.Save();
        }
    }

    /// <summary>
    /// Whole days divided by 7, counted from 1: days 0 to 6 give 1, day 7 gives 2, and 2023-09-18
    /// at noon is day 14 and gives 3.
    /// </summary>
    public int GetChestSeasonNumber() => (ClientTime.GetClientTime() - FirstSeasonStart).Days / 7 + 1;

    /// <summary>
    /// A finished event that comes with only its id has a start time of 0, and shows no badge.
    /// </summary>
    public bool NeedToShowSeasonOpenBadge() =>
        State is { HasData: true, ChestStartTime: not 0 }
            && PlayerPrefsHelper.GetDateTime(SeasonOpenBadgeKey) < State.ChestStartTime.ToDateTime();

    /// <summary>Also takes its red dot away.</summary>
    public ZelqResult SetSeasonOpenBadgeAsViewed()
    {
        if (!NeedToShowSeasonOpenBadge())
            return ZelqResult.Success;
        // Stores the event's start and not the present time: the comparison then fails for this
        // event and holds again for one that starts later.
        PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, State.ChestStartTime.ToDateTime());
        return BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
    }

    /// <summary>
    /// Just the last event's id is kept, so marking another event lets an earlier one show again.
    /// </summary>
    public bool CanForceShowEndPopup(string? eventId) => Preferences.GetText(KEY_FORCE_SHOWN_END_POPUP_EVENTID) != eventId;

    public void MarkForceEndPopupShown(string? eventId)
    {
        Preferences.SetText(KEY_FORCE_SHOWN_END_POPUP_EVENTID, eventId);
        Preferences.Save();
    }

    /// <summary>True for the first clear of that level in this event, by a player who has no new levels left.</summary>
    public bool TryRecordUniqueClear(int levelNumber)
    {
        if (!PlayerInfo.IsMaxLevel || !State.HasData)
            return false;
        // A record that can't be read, or that belongs to another event, is replaced by an empty
        // one; levels replayed in the last event count anew.
        if (!Json.Default.TryRead<MaxUserReplayData>(Preferences.GetText(MaxUserReplayDataKey), out var record)
            || record?.EventId != State.EventId)
            record = new() { EventId = State.EventId };
        // Add returns false for a level already in the set, and then nothing is written.
        if (!record!.ClearedLevels.Add(levelNumber))
            return false;
        Preferences.SetText(MaxUserReplayDataKey, Json.Default.Write(record));
        return true;
    }

    public void UpdateClaimablePublicRewardCountForPopup() => ClaimablePublicRewardCountForPopup = Progress.GetPublicRewardCount();

    /// <summary>
    /// Saved points of the present season outlive this, as DeleteSeasonKeys spares them.
    /// </summary>
    public ZelqResult DeleteBandChestKey()
    {
        DeleteSeasonKeys();
        Delete(RankKey);
        LastPopupPoint = 0;
        return ZelqResult.Success;
    }

    static void Delete(params string[] keys) => Array.ForEach(keys, Preferences.Delete);

    /// <summary>
    /// Runs after each successful load in UpdateBandChestManagerState, but clears just once a
    /// season, since the new number is stored. The cached rank stays.
    /// </summary>
    void CheckSeasonInfo()
    {
        var seasonNumber = GetChestSeasonNumber();
        if (seasonNumber == Preferences.GetInt(SeasonKey))
            return;
        Preferences.SetInt(SeasonKey, seasonNumber);
        DeleteSeasonKeys();
    }

    void DeleteSeasonKeys()
    {
        // Points saved since the season began may still wait for their upload, so only those noted
        // under another season go.
        if (Preferences.GetInt(SavedPointPendingSeasonKey) != GetChestSeasonNumber())
            DeleteSavedPoint();
        Delete(FirstUpdateKey, FirstShowKey, ForcePopupKey, ClaimablePublicRewardCountKey);
    }
}
