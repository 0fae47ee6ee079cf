/*
 * Builds the notifications of season passes, quests and events that come round again: the first
 * day, the last and sometimes one between. Quest, round and merge pushes get their dates from
 * TryGetEventDate and skip a push when it finds none; the pass and the dash reckon theirs from the
 * season's own bounds. DailyQuestPush and RoundPush hold the whole flow, so their subclasses
 * supply little more than names and texts. A date may lie in a later round, so quest and merge
 * pushes check which round it belongs to before they judge by the player's progress.
 */
using System.Globalization;
using static Orbolo.PushSchedule;

namespace Orbolo;

public sealed class SeasonPassPush : EventPush
{
    static readonly PushTexts
        start = new("🎫", "New Season!", "Join the Premium Pass to enjoy amazing rewards!", "🎁"),
        oneDay = new("⏰", "Only 1 Day Left!", "There are still many Premium Pass rewards left!", "🎁"),
        threeDays = new("⏰", "3 Days Left!", "Premium Pass is nearly over! Don’t miss amazing rewards!", "🎁");

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        if (!IsOpen("season_pass", SeasonPassManager.Instance.UnlockLevel))
            yield break;
        // The next season begins an hour after this one.
        var next = SeasonPassManager.GetCurrentSeasonPeriod().end.AddHours(1).Date.AddHours(19);
        // A season that ends on Sunday at 23:00 puts next on Monday at 19:00. The reminders are
        // counted back from there and come on Sunday and Friday at 19:00.
        yield return start.At("SeasonPassPush_Start", next);
        // With no tier left to earn, the countdown is left out, but the new season is still
        // announced.
        if (SeasonPassManager.Instance.IsClearAllTier)
            yield break;
        yield return oneDay.At("SeasonPassPush_End1", next.AddDays(-1));
        yield return threeDays.At("SeasonPassPush_End3", next.AddDays(-3));
    }
}

/// <summary>Comes at a minute of its own, so it needn't compete with the others.</summary>
public sealed class SeasonalDashPush : EventPush
{
    /// <summary>
    /// Added to the season's bounds as they are, so it means 16:05 on the clock when those lie at
    /// midnight.
    /// </summary>
    static readonly TimeSpan time = new(16, 5, 0);

    static readonly PushTexts
        start = new("🌽", "{0} started!", "Come and play to complete {0}", "🌽"),
        lastDay = new("🌽", "Last 1 day of {0}", "Complete {0} and get reward!", "🎁");

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        if (!IsOpen("seasonal_dash", SeasonalDash.UnlockLevel) || SeasonHelper.CurrentSeasonalDashData?.IsSeasonalDashActive != true)
            yield break;
        var (begin, end) = SeasonHelper.GetBeginEndDateTime(SeasonType.ThanksGiving);
        // An end that isn't after its beginning is no usable season, and both dates below would be
        // meaningless.
        if (end <= begin)
            yield break;
        var name = LocalizationHelper.GetString("Harvest Dash");
        // The name is passed twice, once for the title's placeholder and once for the message's.
        yield return start.At("SeasonalDashPush_Start", begin + time, name, name);
        // An end at midnight as Friday begins puts this on Thursday at 16:05. Once every reward is
        // received there is nothing to remind of.
        if (!SeasonalDash.IsReceiveAll())
            yield return lastDay.At("SeasonalDashPush_End", end.AddDays(-1) + time, name, name);
    }
}

/// <summary>
/// The name begins both keys, and the type decides which settings and which upcoming schedule are
/// read.
/// </summary>
public abstract class DailyQuestPush(string name, DailyQuestSeasonType type, PushTexts start, PushTexts lastDay) : PushBase
{
    const int Hour = 20;

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        var settings = type == DailyQuestSeasonType.Journey ? DailyQuestLiveOpsConfig.Journey : DailyQuestLiveOpsConfig.Rush;
        if (!settings.StateAllowsActive || PlayerInfo.HighestClearedLevelNumber < settings.UnlockLevel || LowSpecDeviceHelper.IsLowSpec)
            yield break;
        var schedule = settings.Schedule;
        var upcoming = DailyQuestLiveOpsConfig.UpcomingSchedule(type);
        var now = DateTimeWrapper.Now;
        // Offset 0 asks for the first day. The same variable is set again below for the last day,
        // so this push must be yielded before that.
        if (TryGetEventDate(schedule, upcoming, now, Hour, 0, out var date) && !IsVisitedDay(date))
            yield return start.At(name + "_Start", date);
        if (!TryGetEventDate(schedule, upcoming, now, Hour, LastDay, out date))
            yield break;
        // The last day found may be that of the running season or of a later one. It is the
        // running one if it comes before the present cycle's end, compared in UTC, and this type
        // is the active one.
        var isRunningSeason = ToUtc(date) < LiveOpsContentSchedule.ToUtc(schedule, DailyQuestLiveOpsConfig.CycleEnd(schedule, now))
            && DailyQuestManager.GetActiveSeasonType() == type;
        // What is claimed now says nothing about a later season, so that one keeps its reminder.
        // Only the running season loses it when everything is claimed.
        if (!isRunningSeason || !DailyQuestManager.IsSeasonFullyClaimed())
            yield return lastDay.At(name + "_LastDay", date);
    }
}

/// <summary>
/// The class name goes into the keys, as in DailyQuestJourneyPush_Start, so renaming the class
/// changes them.
/// </summary>
public sealed class DailyQuestJourneyPush() : DailyQuestPush(nameof(DailyQuestJourneyPush), DailyQuestSeasonType.Journey,
    new("🧭", "Quest Journey Time!", "A new Quest Journey begins! Let's set off!", "🧭"),
    new("🎯", "Finish the Journey!", "Quest Journey ends soon! Come finish your quests!", "🧭"));

public sealed class DailyQuestRushPush() : DailyQuestPush(nameof(DailyQuestRushPush), DailyQuestSeasonType.Rush,
    new("🚀", "Quest Rush is on!", "Let's rush through the weekend together!", "🚀"),
    new("⏰", "Quest Rush Ending Soon!", "Quest Rush is almost over! Don't slow down!", "🔥"));

/// <summary>The first day of a round, one in its middle, and the last.</summary>
public abstract class RoundPush(string name, string eventId, int midDay, PushTexts start, PushTexts mid, PushTexts lastDay) : PushBase
{
    const int Hour = 17;

    /// <summary>Null while the event is locked.</summary>
    protected abstract LiveOpsSchedule? Rounds { get; }

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        // Rounds is read once here, so that all three dates come from the same schedule.
        if (LowSpecDeviceHelper.IsLowSpec || Rounds is not { } current)
            yield break;
        // Each row is tried by itself: a missing date or a visited day drops that push and leaves
        // the others. IsVisitedDay must come second, as it needs the date that TryGetEventDate
        // sets.
        foreach (var (suffix, offset, texts) in new[] { ("_Start", 0, start), ("_Mid", midDay, mid), ("_LastDay", LastDay, lastDay) })
            if (TryGetEventDate(current, LiveSchedule(eventId, current), DateTimeWrapper.Now, Hour, offset, out var date)
                && !IsVisitedDay(date))
                yield return texts.At(name + suffix, date);
    }
}

public sealed class GemDigPush() : RoundPush(nameof(GemDigPush), "gem_dig", 2,
    new("⛏️", "Radur Ozuvodavar Begins!", "Dig through the ice and uncover hidden treasures!", "💎"),
    new("🧊", "Ice Is Waiting!", "Your pickaxes are ready! Go dig up treasures!", "⛏️"),
    new("⏳", "Expedition Ending Soon!", "Don't leave your treasures buried — dig in before time's up!", "⛏️"))
{
    /// <summary>
    /// Null for too low a level, which makes GetPushInfos end before it asks for any date.
    /// </summary>
    protected override LiveOpsSchedule? Rounds =>
        GemDigManager.Instance.IsRoundAvailableLevel ? GemDigManager.Instance.RoundSchedule : null;
}

/// <summary>
/// The middle push has offset 1, where GemDigPush has 2.
/// </summary>
public sealed class TidyMartPush() : RoundPush(nameof(TidyMartPush), "tidy_mart", 1,
    new("🧤", "Tidy Mart Is Open!", "Sort, match, and clear the shelves this weekend!", "🛒"),
    new("🧤", "Gloves Ready!", "Time to get sorting — your shelves are waiting!", "🛍"),
    new("🚨", "Don't Lose Your Gloves!", "Tidy Mart is ending soon! Come back and clear the shelves!", "🧤"))
{
    protected override LiveOpsSchedule? Rounds =>
        TidyMartManager.Instance.IsRoundAvailableLevel ? TidyMartManager.Instance.RoundSchedule : null;
}

public sealed class MergePush : PushBase
{
    const string EventId = "merge";
    const int Hour = 17, MidDay = 2, MidSeedThreshold = 20;

    static readonly PushTexts
        start = Spaced(new("✨", "{0} Is Open!", "Merge items and unlock amazing rewards!", " 🎁")),
        mid = Spaced(new("🎁", "Your {0} Are Piling Up!", "Come back and merge them into something bigger!", " ✨")),
        lastDay = Spaced(new("⏳", "{0} Ends Soon!", "Use your {0} before they disappear!", " 🎁"));

    /// <summary>
    /// Sets the prefix off from the title with a space, in a copy; the record passed in stays as it
    /// was.
    /// </summary>
    static PushTexts Spaced(PushTexts texts) => texts with { Title = texts.Title with { Prefix = texts.Title.Prefix + " " } };

    public override IEnumerable<PushInfo> GetPushInfos()
    {
        if (!IsUnlocked || LowSpecDeviceHelper.IsLowSpec)
            yield break;
        // No user data counts as no seeds, which rules out the middle and last-day pushes.
        var seeds = MergeManager.Instance.UserData?.seed ?? 0;
        // The three pushes share the date variable and TryDate sets it anew for each, so whatever
        // reads it must stand after that call.
        if (TryDate(0, out var date) && !IsVisitedDay(date))
            yield return start.At("MergePush_Start", date, EventName(date), null);
        // 19 seeds are too few for a text about a pile, 20 are enough. The title names the seeds,
        // so they must belong to the round that is open at that date.
        if (seeds >= MidSeedThreshold && TryDate(MidDay, out date) && !IsVisitedDay(date) && IsParticipating(date))
            yield return mid.At("MergePush_Mid", date, SeedName(date), null);
        // A single seed is enough here, because it would be lost. Unlike the two above, this push
        // also comes on a visited day.
        if (seeds > 0 && TryDate(LastDay, out date) && IsParticipating(date))
            yield return lastDay.At("MergePush_LastDay", date, EventName(date), SeedName(date));
    }

    /// <summary>Between two rounds as well.</summary>
    static bool IsUnlocked => MergeManager.Instance.Gate is { StateAllowsActive: true, UnlockLevel: var level }
        && PlayerInfo.HighestClearedLevelNumber >= level;

    static bool TryDate(int offset, out DateTime date)
    {
        var current = LiveOpsContentSchedule.Get(EventId);
        return TryGetEventDate(current, LiveSchedule(EventId, current), DateTimeWrapper.Now, Hour, offset, out date);
    }

    /// <summary>
    /// Finds the round that is open when the push arrives, not now, so the names and the key fit
    /// what the player will then see.
    /// </summary>
    static bool TryRoundStartAt(DateTime pushLocal, out DateTime startUtc) =>
        LiveOpsContentSchedule.TryGetWindow(EventId, ToUtc(pushLocal), out startUtc, out _);

    /// <summary>
    /// The key is the round's start day in UTC, written as year, month and day. For a push in a
    /// later round the keys differ, so seeds from the present one bring no reminder there. The
    /// invariant culture matters because a device's own calendar could write another year.
    /// </summary>
    static bool IsParticipating(DateTime pushLocal) => MergeManager.Instance.UserData is { bannerSeen: true } data
        && TryRoundStartAt(pushLocal, out var began) && data.seasonKey == began.ToString("yyyyMMdd", CultureInfo.InvariantCulture);

    static string ThemeKeyAt(DateTime pushLocal) =>
        TryRoundStartAt(pushLocal, out var began) ? MergeSeasonSchedule.FindKey(began.Date) : "";

    static string? EventName(DateTime pushLocal) => LocalizationHelper.GetString(MergeSeasonInfo.EventNameOf(ThemeKeyAt(pushLocal)));

    static string? SeedName(DateTime pushLocal) => LocalizationHelper.GetString(MergeSeasonInfo.SeedNamePluralOf(ThemeKeyAt(pushLocal)));
}
