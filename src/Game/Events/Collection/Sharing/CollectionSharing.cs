/*
 * Holds the rules for giving and requesting badges, applied to album data, a badge table and a
 * time that the caller passes in. CanSend and CanRequest name the first rule that refuses, while
 * TrySend and TryRequest ask them and then apply the change. The daily count and the cooldown are
 * brought up to date whenever they are read, so even a check can alter the album data. Saving is
 * left to the caller.
 */
using System.Globalization;

namespace Orbolo;

/// <summary>
/// CanSend returns only the first four values; the rest come from CollectionShare.GetSendBlock.
/// NotDuplicate also stands for missing data and for an index outside the table.
/// </summary>
public enum CollectionSendBlock
{
    None = 0, GoldBadge = 1, NotDuplicate = 2, DailyLimitReached = 3, CollectionCompleted = 4, SeasonUnavailable = 5, TeamUnavailable = 6,
    RequestUnavailable = 7,
}

public enum CollectionRequestBlock { None = 0, GoldBadge = 1, AlreadyOwned = 2, Cooldown = 3 }

/// <summary>The rules of swapping: ask for one missing badge a day, give three spares, and never a gold one. Nothing here saves.</summary>
[NonTryCatchable]
public static class CollectionSharing
{
    public const int DailySendLimit = 3, CooldownHours = 24;
    public const string DayFormat = "yyyy-MM-dd";

    /// <summary>
    /// The invariant culture keeps the key the same on every device. A Thai culture, for one, would
    /// write the year 2025 as 2568 and make the stored day look like another.
    /// </summary>
    public static string DayKey(DateTime nowUtc) => nowUtc.ToString(DayFormat, CultureInfo.InvariantCulture);

    public static void NormalizeDaily(CollectionUserData? data, DateTime nowUtc)
    {
        // Three sends at 23:59 UTC leave none, and at 00:00 the key differs and the count is 0
        // again.
        if (data is not null && DayKey(nowUtc) is var today && data.lastSendDate != today)
        {
            data.dailySendCount = 0;
            data.lastSendDate = today;
        }
    }

    public static int RemainingSends(CollectionUserData? data, DateTime nowUtc)
    {
        NormalizeDaily(data, nowUtc);
        return Math.Max(0, DailySendLimit - (data?.dailySendCount ?? 0));
    }

    /// <summary>
    /// Has comes first because GradeOf needs a table that contains the badge. One copy belongs to
    /// the album itself, so 1 owned is refused and 2 owned leaves one to give.
    /// </summary>
    public static CollectionSendBlock CanSend(CollectionUserData? data, CollectionTable? table, int badgeIndex, DateTime nowUtc) =>
        data is null || !Has(table, badgeIndex) ? CollectionSendBlock.NotDuplicate
        : table!.GradeOf(badgeIndex).IsGold() ? CollectionSendBlock.GoldBadge
        : data.GetOwned(badgeIndex) <= 1 ? CollectionSendBlock.NotDuplicate
        : RemainingSends(data, nowUtc) < 1 ? CollectionSendBlock.DailyLimitReached
        : CollectionSendBlock.None;

    public static CollectionSendBlock TrySend(CollectionUserData? data, CollectionTable? table, int badgeIndex, DateTime nowUtc)
    {
        var block = CanSend(data, table, badgeIndex, nowUtc);
        if (block != CollectionSendBlock.None)
            return block;
        // Two owned become one. CanSend has already reset an old day's count, so the increment
        // below counts from today.
        data!.SetOwned(badgeIndex, data.GetOwned(badgeIndex) - 1);
        data.dailySendCount++;
        data.lastSendDate = DayKey(nowUtc);
        return block;
    }

    /// <summary>A time of no known zone is taken as it stands.</summary>
    public static string Format(DateTime utc) => AsUtc(utc).ToString("O", CultureInfo.InvariantCulture);

    /// <summary>The end of the cooldown. It is never more than a day away, whatever the clock has done.</summary>
    public static DateTime? NormalizeCooldown(CollectionUserData? data, DateTime nowUtc)
    {
        if (string.IsNullOrEmpty(data?.requestCooldownUntil))
            return null;
        // RoundtripKind keeps the UTC mark that Format writes. Text that can't be read is cleared
        // and counts as no cooldown, so it can't block requests for good.
        if (!DateTime.TryParse(data.requestCooldownUntil, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var end))
        {
            data.requestCooldownUntil = "";
            return null;
        }
        var latest = nowUtc.AddHours(CooldownHours);
        if (AsUtc(end) <= latest)
            return AsUtc(end);
        // The shortened end must be stored too. At 10:00 on the 1st, a stored end on the 5th
        // becomes 10:00 on the 2nd; if it were only returned, each call would give 24 hours again
        // until the old end came near.
        StartCooldown(data, nowUtc);
        return latest;
    }

    public static TimeSpan RemainingCooldown(CollectionUserData? data, DateTime nowUtc) =>
        NormalizeCooldown(data, nowUtc) is { } end && end > nowUtc ? end - nowUtc : TimeSpan.Zero;

    /// <summary>
    /// The cooldown is asked last, so a gold or owned badge gives its own reason even while the
    /// player has to wait.
    /// </summary>
    public static CollectionRequestBlock CanRequest(CollectionUserData? data, CollectionTable? table, int badgeIndex, DateTime nowUtc) =>
        data is null || !Has(table, badgeIndex) ? CollectionRequestBlock.AlreadyOwned
        : table!.GradeOf(badgeIndex).IsGold() ? CollectionRequestBlock.GoldBadge
        : data.IsOwned(badgeIndex) ? CollectionRequestBlock.AlreadyOwned
        : RemainingCooldown(data, nowUtc) > TimeSpan.Zero ? CollectionRequestBlock.Cooldown
        : CollectionRequestBlock.None;

    public static CollectionRequestBlock TryRequest(CollectionUserData? data, CollectionTable? table, int badgeIndex, DateTime nowUtc)
    {
        var block = CanRequest(data, table, badgeIndex, nowUtc);
        if (block == CollectionRequestBlock.None)
            StartCooldown(data!, nowUtc);
        return block;
    }

    /// <summary>
    /// Both comparisons are strict: a request is over at the very moment it expires.
    /// </summary>
    public static bool IsRequestAlive(int currentCount, int goalCount, DateTime expiresUtc, DateTime nowUtc) =>
        currentCount < goalCount && nowUtc < expiresUtc;

    /// <summary>A request is seen by who made it, and by who can answer it.</summary>
    public static bool ShouldShowRequestBanner(
        CollectionUserData? data, CollectionTable? table, int badgeIndex, bool isRequester, int currentCount, int goalCount,
        DateTime expiresUtc,
        DateTime nowUtc) =>
        IsRequestAlive(currentCount, goalCount, expiresUtc, nowUtc)
        && (isRequester || CanSend(data, table, badgeIndex, nowUtc) == CollectionSendBlock.None);

    /// <summary>
    /// Takes the start, not the end. ChargeRequest may pass an earlier send time, and the wait then
    /// ends 24 hours after that.
    /// </summary>
    internal static void StartCooldown(CollectionUserData data, DateTime nowUtc) =>
        data.requestCooldownUntil = Format(nowUtc.AddHours(CooldownHours));

    /// <summary>
    /// With a null table the comparison is against null, which is false, so callers may use the
    /// table after a true.
    /// </summary>
    static bool Has(CollectionTable? table, int badgeIndex) => CollectionUserData.IsBadge(badgeIndex) && badgeIndex < table?.BadgeCount;

    /// <summary>
    /// Only a local time is shifted; an unspecified one keeps its digits and is just marked as UTC.
    /// </summary>
    static DateTime AsUtc(DateTime time) =>
        time.Kind == DateTimeKind.Local ? time.ToUniversalTime() : DateTime.SpecifyKind(time, DateTimeKind.Utc);
}
