/*
 * Decides whether a coin video may be offered, from the live-ops settings and counters kept per
 * day in the preferences. The popup asks CanShow before each video and calls AddCountToday once a
 * view counts. The two store dots are cleared by the Mark methods, the event dot by AddCountToday.
 */
using Orbolo.FreeCoin;

namespace Orbolo;

/// <summary>One booster that the day's last video may bring.</summary>
/// <param name="randomRate">Its chance in percent.</param>
public sealed record FreeCoinRewardInfo(BubbleItems reward, string sprite, int randomRate, string itemId);

/// <summary>Coins for videos: how many are left today, and the red dots that point to them.</summary>
public static class FreeCoinHelper
{
    /// <summary>
    /// With another key today's count would start again from 0, and the day's videos could be paid
    /// twice.
    /// </summary>
    public const string TodayViewCountKey = "FREE_COIN_COUNT";
    public const string PopupOpenedTodayKey = "FREE_COIN_POPUP_OPENED";
    public const string StoreEnteredTodayKey = "STORE_ENTERED_TODAY";
    public const string BadgePath = "EventTab/FreeCoins";
    public const string StoreIconBadgePath = "Store/FreeCoinIcon";
    public const string StoreBannerBadgePath = "Store/FreeCoinBanner";
    public const string LiveOpsEventId = FreeCoinConfig.EventId;
    public const int DefaultUnlockLevel = FreeCoinLegacyDefaults.UnlockLevel;

    public static int MaxViewCount => FreeCoinConfig.Current.DailyCap;
    public static int RewardCoins => FreeCoinConfig.Current.RewardCoins;
    public static int TodayViewCount => PlayerPrefsHelper.GetCountToday(TodayViewCountKey, 0);

    public static ZelqResult AddCountToday(int amount)
    {
        PlayerPrefsHelper.AddCountToday(TodayViewCountKey, amount);
        Preferences.Save();
        return BadgeWrapper.TryRemoveAndUpdate(BadgePath);
    }

    /// <summary>
    /// With a cap of 5, a count of 4 still allows a video and 5 does not. Live-ops params with an
    /// empty reward list resolve to 0 coins, which closes the offer through the check on
    /// RewardCoins.
    /// </summary>
    public static bool CanShow() =>
        FreeCoinConfig.Current.StateAllowsActive && LiveOps.IsScheduleAvailable(LiveOpsEventId) && RewardCoins >= 1
        && !RewardVideoAd.BlockedVideoTarget && TodayViewCount < MaxViewCount;

    public static bool NeedToShowSeasonOpenBadge() => TodayViewCount == 0;

    public static bool NeedToShowStoreIconBadge() => CanShow() && !IsStoreEnteredToday();

    public static bool NeedToShowStoreBannerBadge() => CanShow() && !IsPopupOpenedToday();

    public static bool IsStoreEnteredToday() => PlayerPrefsHelper.GetCountToday(StoreEnteredTodayKey, 0) > 0;

    public static bool IsPopupOpenedToday() => PlayerPrefsHelper.GetCountToday(PopupOpenedTodayKey, 0) > 0;

    public static void MarkStoreEnteredToday() => MarkToday(StoreEnteredTodayKey, StoreIconBadgePath);

    public static void MarkPopupOpenedToday() => MarkToday(PopupOpenedTodayKey, StoreBannerBadgePath);

    /// <summary>
    /// Only the first call of a day writes and saves, but the dot is updated on every call.
    /// </summary>
    static void MarkToday(string key, string badgePath)
    {
        if (PlayerPrefsHelper.GetCountToday(key, 0) <= 0)
        {
            PlayerPrefsHelper.AddCountToday(key, 1);
            Preferences.Save();
        }
        BadgeWrapper.TryRemoveAndUpdate(badgePath);
    }
}
