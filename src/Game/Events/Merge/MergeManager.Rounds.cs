/*
 * Decides when a round starts, runs, ends and is cleared, from the live-ops window, the kept timer
 * and the record in UserData. CheckTimer first lets FollowClock bring back a round after a clock
 * change, then clears an ended round that needn't wait, and calls SetTimer if no timer runs.
 * ArmTimer and ResetEvent share TimerSpentKey: the first deletes the mark, the second sets it when
 * the cleared round had ended.
 */
using System.Globalization;

namespace Orbolo.Merge;

// Rounds, and the slot of the lobby that the mini-games share.
public sealed partial class MergeManager
{
    internal const string RoundKeyFormat = "yyyyMMdd";

    /// <summary>The timer that is kept belongs to a round that was cleared away: a clock set back doesn't revive it.</summary>
    const string TimerSpentKey = "MergeTimerSpent";

    string? lastSettledThemeKey;

    public static bool IsOtherMinigameActive => GemDigManager.Instance.IsEventAvailable || TidyMartManager.Instance.IsEventAvailable;

    public string? LastSettledThemeKey => lastSettledThemeKey;

    /// <summary>
    /// With a record, the timer alone decides; without one, a spent mark makes the answer false
    /// even if the timer counts as running.
    /// </summary>
    public bool IsTimerRunning =>
        LocalTimerManager.IsRunning(TimerKeys.Merge) && (UserData.HasData || Preferences.GetText(TimerSpentKey).Length == 0);

    public bool IsOpenNow => IsInEventPeriod(TimeHelper.Now) || IsTimerRunning;

    /// <summary>
    /// Queued objects count only under rules without NearestPlacement, while a seed in hand is
    /// enough under any rules.
    /// </summary>
    public bool HasRemainingCurrency => UserData.seed > 0 || !Rules.NearestPlacement && UserData.board.HasQueued;

    public bool HasRemainingOnBoard => UserData.board is { } board && (board.HasMergeablePair() || board.HasOpenConsumable());

    public bool HasUnclaimedRewards => UnclaimedPassRewardCount > 0 || UnclaimedCollectionRewardCount > 0;

    public bool HasRemaining => HasRemainingCurrency || HasRemainingOnBoard || HasUnclaimedRewards;

    public bool HasStartedTutorial => UserData.tutorialCompleted || UserData.tutorialSeedGranted;

    public bool IsExpiredWithRemaining => HasEnded && HasRemaining && HasStartedTutorial;

    public bool NeedsLastChance => BlocksOtherMinigames && !UserData.lastChanceShown;

    public bool IsLastChanceAbandoned => BlocksOtherMinigames && UserData.lastChanceShown;

    public bool BlocksOtherMinigames => IsAvailableLevel && IsExpiredWithRemaining;

    public bool IsEventAvailable => IsAvailableLevel && (IsTimerRunning || IsExpiredWithRemaining);

    /// <summary>
    /// While this holds, OnLevelCleared banks seeds instead of adding them, and SetTimer pays them
    /// out when the round starts.
    /// </summary>
    public bool IsHeldByOtherMinigame => !IsTimerRunning && IsInEventPeriod(TimeHelper.Now) && IsOtherMinigameActive;

    public string CurrentThemeKey => UserData.HasData ? UserData.themeKey ?? "" : lastSettledThemeKey ?? MergeSeasonSchedule.FindKey(
        LiveOpsContentSchedule.TryGetRoundWindow(LiveOpsEventId, TimeHelper.NowUtc, -1, out var start, out _) ? start : ThisMonday);

    /// <summary>The timer is kept after its end.</summary>
    internal static DateTime? TimerEndUtc => LocalTimerManager.TryGetTimer(TimerKeys.Merge, out var timer) ? InUtc(timer.DestTime) : null;

    static DateTime ThisMonday => TimeHelper.FirstDayOfWeek(TimeHelper.Now);

    bool HasEnded => !IsTimerRunning && UserData.HasData;

    public static string RoundKeyOf(DateTime startUtc) => startUtc.ToString(RoundKeyFormat, CultureInfo.InvariantCulture);

    /// <summary>Older records wrote their key in the device's calendar.</summary>
    public static bool IsSameRound(string? key, DateTime startUtc) =>
        !string.IsNullOrEmpty(key) && (key == RoundKeyOf(startUtc) || key == startUtc.Date.ToString(RoundKeyFormat, DeviceInfo.Culture));

    public bool IsInEventPeriod(DateTime localTime) => LiveOpsContentSchedule.TryGetWindow(LiveOpsEventId, InUtc(localTime), out _, out _);

    public ZelqResult CheckTimer()
    {
        FollowClock();
        if (HasEnded)
        {
            MergeLogHelper.SendEnd();
            // A round with something left, whose tutorial was begun, stays for SettleOnClose to
            // pay out. One whose tutorial never began is cleared even with something left.
            if (!HasRemaining || !HasStartedTutorial)
                LeaveRound();
        }
        return IsTimerRunning ? ZelqResult.Success : SetTimer();
    }

    /// <summary>Starts this window's round, or takes it up again.</summary>
    public ZelqResult SetTimer()
    {
        // A timer ending at or after the window's start means that this round was started already,
        // even if the timer has run out since. Without a timer the comparison is false and the
        // method goes on.
        if (!TryGetWindow(out var start, out var end) || TimerEndUtc >= start)
            return ZelqResult.Success;
        var isSame = IsSameRound(UserData.seasonKey, start);
        // Applies only when no timer is kept. The record's own round is missed once its end was
        // logged, another round if its window opened before the current week. With an older timer
        // kept, a late start is still allowed.
        var isMissed = TimerEndUtc == null && (isSame ? UserData.endLogged : ThisMonday > start.Date);
        if (isMissed || !isSame && (IsOtherMinigameActive || UserData.HasData && HasRemaining))
            return ZelqResult.Success;

        using var _ = Preferences.Together();
        if (!isSame && UserData.HasData)
            LeaveRound();
        // Comes after LeaveRound, since ResetEvent may set the spent mark that ArmTimer deletes.
        ArmTimer(end);
        if (!isSame)
        {
            UserData.board = MergeBoard.CreateInitial();
            UserData.themeKey = MergeSeasonSchedule.FindKey(start.Date);
            MergeBundleOffer.ResetDailyPurchaseForNewRound();
            UserData.seed += MergeConfig.RoundStartSeedGrant;
        }
        UserData.seasonKey = RoundKeyOf(start);
        // Needs the seasonKey set just above. 12 seeds banked for this round are added, while 12
        // banked for another are dropped, as both bank fields are cleared either way.
        if (UserData.bankRound == UserData.seasonKey)
            UserData.seed += UserData.bankSeed;
        UserData.bankRound = null;
        UserData.bankSeed = 0;
        SaveWithWallet();
        return ZelqResult.Success;
    }

    public ZelqResult ResetEvent(bool dataSync)
    {
        using var _ = Preferences.Together();
        if (UserData.HasData)
            MergeLogHelper.SendEnd();
        // Must come before the record is replaced, as HasEnded and the key are both read from the
        // old one.
        if (HasEnded)
            Preferences.SetText(TimerSpentKey, UserData.seasonKey);
        UserData = new()
        {
            tutorialCompleted = UserData.tutorialCompleted,
            tutorialSeedGranted = UserData.tutorialSeedGranted,
            bankRound = dataSync ? UserData.bankRound : null,
            bankSeed = dataSync ? UserData.bankSeed : 0,
            board = MergeBoard.CreateInitial(),
            seed = 0,
        };
        UseUpPass("merge_pass_expired");
        SaveWithWallet(dataSync);
        return ZelqResult.Success;
    }

    /// <summary>A record from the cloud comes without its timer, which also tells when a round is over.</summary>
    public void RestoreTimerIfMissing()
    {
        if (UserData is not { HasData: true, endLogged: false } || TimerEndUtc != null)
            return;
        // If the open window isn't the record's round, the window is looked up from its key. A
        // timer armed for a past window has already run out, so the round counts as ended and can
        // be settled.
        if (TryGetWindow(out var start, out var end) && IsSameRound(UserData.seasonKey, start) || TryGetPastWindow(out end))
            ArmTimer(end);
    }

    static bool TryGetWindow(out DateTime start, out DateTime end) =>
        LiveOpsContentSchedule.TryGetWindow(LiveOpsEventId, TimeHelper.NowUtc, out start, out end);

    bool TryGetPastWindow(out DateTime end)
    {
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        end = default;
        // The key holds just the day and parses to midnight UTC. A window that opened at 10:00
        // that day doesn't contain its midnight, but does contain the midnight after, if it lasts
        // that long.
        return DateTime.TryParseExact(UserData.seasonKey, RoundKeyFormat, CultureInfo.InvariantCulture, utc, out var day)
            && LiveOpsContentSchedule.TryGetWindow(LiveOpsEventId, day.AddDays(1), out _, out end);
    }

    static DateTime InUtc(DateTime time) => time.Kind == DateTimeKind.Utc ? time : DateTimeWrapper.ToUtc(time, latest: false);

    static void ArmTimer(DateTime windowEnd)
    {
        Preferences.Delete(TimerSpentKey);
        // One second is taken off so that a window opening right at this end counts as new in
        // SetTimer: an end of 10:00:00 is stored as 09:59:59, which is before a start of 10:00:00.
        LocalTimerManager.SetTimer(TimerKeys.Merge, DateTime.SpecifyKind(windowEnd.AddSeconds(-1), DateTimeKind.Utc));
    }

    static void UseUpPass(string where)
    {
        if (Wallet.GetItemCount(MergeConfig.PassItemId) is > 0 and var count)
            Wallet.Use(MergeConfig.PassItemId, count, where);
    }
}
