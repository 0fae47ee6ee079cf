/*
 * Decides when the game's notices, pending rewards and daily popup are due, and ties those tests
 * to their rows in the Mandatory lane. The three Add methods hang new rows on one another by key,
 * so they run in one order: store update, Google Play, survey. ReplaceMandatorySources then gives
 * rows already in the registry a new test and step. The tests read the profile, preferences and
 * clock when a row is asked, not while the registry is built. IsDailyRewardDue works from its
 * arguments alone, and IsDailyRewardDueToday feeds it the saved values.
 */
using System.Globalization;
using Orbolo.UserSurvey;
using Orbolo.Welcomeback;

namespace Orbolo;

// The rows of the game's own notices and of the daily reward.
public partial class LevelSceneHandler
{
    const string NeverClaimed = "NONE";
    const int DailyRewardLevel = 5;

    /// <summary>
    /// Comparing DateTimes looks at the ticks and ignores the Kind, so no time zone is converted:
    /// the notice opens once TimeHelper.Now itself reads midnight of this day.
    /// </summary>
    static readonly DateTime UpdateNoticeStartUtc = new(2026, 10, 8, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Holds a version and not a yes or no. IsUpdateNoticeDue compares it as text with
    /// UpdateNoticeTargetVersion, so a new target makes the notice due again without any reset.
    /// </summary>
    static string SawUpdatePopupVersion
    {
        get => Preferences.GetText("SHOW_UPDATE_POPUP");
        set => Preferences.SetText("SHOW_UPDATE_POPUP", value);
    }

    static string SawNoticePopupVersion
    {
        get => Preferences.GetText("SHOW_NOTICE_POPUP");
        set => Preferences.SetText("SHOW_NOTICE_POPUP", value);
    }

    [NonTryCatchable]
    static void AddStoreUpdateReward(List<PopupRegistration> registry)
    {
        var row = Row(StoreUpdateRewardKey, PopupKind.Mandatory, static () => StoreUpdateRewardPopup.IsPending,
            static onShown => Scene.ShowWithOutcomeAsync(nameof(StoreUpdateRewardPopup), null, onShown));
        // Inserting at the found index puts the reward directly in front of the update notice.
        // Without that notice the reward goes to the end of its lane, so it is not lost.
        if (FindRow(registry, "ShowUpdatePopup", nameof(AddStoreUpdateReward)) is >= 0 and var index)
            registry.Insert(index, row);
        else
            AppendToLane(registry, row);
    }

    [NonTryCatchable]
    static void AddGooglePlayReward(List<PopupRegistration> registry)
    {
        InsertAfter(registry, StoreUpdateRewardKey, Row(GooglePlayRewardKey, PopupKind.Mandatory,
            static () => GooglePlayConsumableReward.PendingCount > 0, GooglePlayConsumableReward.ShowPendingAsync));
        // Hangs on the row inserted just above, so the coin reward comes before the profile
        // reward. Swapped, this call would find no such key, log an error and append to the lane.
        InsertAfter(registry, GooglePlayRewardKey, Row(GooglePlayProfileRewardKey, PopupKind.Mandatory,
            static () => GooglePlayProfileReward.HasPendingPopup, GooglePlayProfileReward.ShowPendingAsync));
    }

    [NonTryCatchable]
    void AddUserSurveyReward(List<PopupRegistration> registry) => InsertAfter(registry, GooglePlayProfileRewardKey,
        Row(USER_SURVEY_REWARD_KEY, PopupKind.Mandatory, static () => UserSurveyManager.HasPendingClaim, ShowUserSurveyClaimAsync));

    [NonTryCatchable]
    void ReplaceMandatorySources(List<PopupRegistration> registry)
    {
        Replace("ShowNoticePopup", IsNoticeDue, ShowNoticeExposureAsync);
        Replace("ShowWelcomebackPopup", IsWelcomeBackDue, ShowWelcomeBackExposureAsync);
        Replace("ShowUpdatePopup", IsUpdateNoticeDue, ShowUpdateNoticeExposureAsync);
        Replace("ShowDailyPopup", static () => DailyRewardWindow.IsOpen, ShowDailyRewardAsync);
        Replace("ShowDailyPopupForce", static () => DailyRewardWindow.IsOpen, ShowDailyRewardFirstAsync);

        // Key, lane, place and need of the server stay as they were. The entry's context is
        // dropped, as none of these five tests depends on how the player came to the lobby.
        void Replace(string key, Func<bool> isDue, Func<Action, Task<PopupResult>> show) =>
            ReplaceSource(registry, key, old => new(old.Key, (EntryContext _) => isDue(), show));
    }

    /// <summary>It begins at midnight wherever the player is.</summary>
    static bool IsUpdateNoticeDue() =>
        WasInstalledBefore(UpdateNoticeTargetVersion) && SawUpdatePopupVersion != UpdateNoticeTargetVersion
        && ServerTime.Instance.IsValidServerTime && TimeHelper.Now >= UpdateNoticeStartUtc;

    static bool IsNoticeDue() => WasInstalledBefore(NoticeTargetVersion) && SawNoticePopupVersion != NoticeTargetVersion;

    /// <summary>
    /// Strictly before: a player whose first install is the target version itself gets no notice
    /// about it.
    /// </summary>
    static bool WasInstalledBefore(string version) => new ZelqVersion(Profile.InstallVersion) < new ZelqVersion(version);

    static bool IsWelcomeBackDue() =>
        WelcomeBackHelper.NotConnectedDay >= WelcomeBackPopup.MinWelcomeBackDays && WelcomeBackHelper.ShowPopup == 1
        && WelcomeBackConfig.Current.StateAllowsActive && LiveOps.IsScheduleAvailable(WelcomeBackConfig.EventId);

    /// <param name="claimedSlots">As "1,1,0,0,0,0,0".</param>
    /// <param name="claimedTime">Of the last claim. One that can't be read counts as long ago.</param>
    internal static bool IsDailyRewardDue(int highestCleared, string claimedSlots, string claimedTime, DateTime today)
    {
        // Level 4 is too low and level 5 is enough. "1,1,1,1,1,1,1" ends the reward for good,
        // whatever the date, while a single other slot keeps it going.
        if (highestCleared < DailyRewardLevel || claimedSlots.Split(',').All(slot => slot == "1"))
            return false;
        if (claimedTime == NeverClaimed)
            return true;
        // The first culture that can read the text decides; the current one is tried for text that
        // the invariant one can't read. Only calendar days count: claimed yesterday at 23:50 gives
        // 1 and is due just after midnight, claimed today gives 0. A claim dated ahead of today
        // gives a negative number and isn't due.
        foreach (var culture in (CultureInfo[])[CultureInfo.InvariantCulture, CultureInfo.CurrentCulture])
            if (DateTime.TryParseExact(claimedTime, Common.DateTimeSerializeFormat, culture, DateTimeStyles.None, out var claimed))
                return (today - claimed.Date).TotalDays >= 1;
        return true;
    }

    /// <summary>
    /// With nothing saved, the defaults stand for seven open slots and no claim, so the reward is
    /// due as soon as level 5 is cleared.
    /// </summary>
    static bool IsDailyRewardDueToday() => IsDailyRewardDue(
        PlayerInfo.HighestClearedLevelNumber, Preferences.GetText(DailyPopupHandler.FlagsKey, "0,0,0,0,0,0,0"),
        Preferences.GetText(DailyPopupHandler.TimeKey, NeverClaimed), DateTimeWrapper.Today);

    static List<RewardInfo> NoticeRewards() => [RewardInfo.InfMagicBomb(15), RewardInfo.Lightning(1)];

    static List<RewardInfo> WelcomeBackRewards(int notConnectedDay, bool isPaidUser) =>
        WelcomeBackConfig.GetRewards(notConnectedDay, isPaidUser);
}
