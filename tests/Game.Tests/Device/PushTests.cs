/*
 * Checks which notifications a pause of the game schedules and which a return, a restart or a
 * switched-off setting withdraws. PushJourney runs the whole game, pausing it with
 * GameLoop.TellPause and reading LocalNotification.Scheduled or the manager's registered pushes.
 * PushTests calls the parts alone: the contest for a moment, the manager, the date search and
 * single pushes, with made-up infos and a clock that the test sets. In both, a pause schedules and
 * a return withdraws, so the order of these calls decides what is left to assert.
 */
using System.Globalization;
using Orbolo.Device.Notifications;

namespace Orbolo.Tests;

public class PushJourney : Journey
{
    [Fact]
    public void Leaving_schedules_one_notification_a_moment_by_day_and_returning_withdraws_them()
    {
        // No Date is given, so the two exact moments asserted below rest on the journey's default
        // start.
        Begin(new() { Level = 30, Zone = 9 });
        GameLoop.TellPause(true);
        var due = LocalNotification.Scheduled.Select(notification => notification.Due).ToList();
        Assert.Contains(new DateTime(2027, 3, 11, 19, 0, 0), due);
        Assert.Contains(new DateTime(2027, 4, 7, 19, 0, 0), due);
        // Distinct keeps the order, so the two lists differ as soon as two notifications share a
        // moment. The range below includes both ends: 21:59 passes, 22:00 doesn't.
        Assert.Equal(due.Distinct(), due);
        Assert.All(due, time => Assert.InRange(time.Hour, 9, 21));
        GameLoop.TellPause(false);
        Assert.Empty(LocalNotification.Scheduled);

        // Switched off before the restart, so the empty list after the next pause also shows that
        // the setting outlives the run.
        PushHelper.SetEnabled(false);
        Restart();
        GameLoop.TellPause(true);
        Assert.Empty(LocalNotification.Scheduled);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Those_of_the_last_run_are_withdrawn_as_well(bool isAccountDeleted)
    {
        Begin(new() { Level = 30 });
        GameLoop.TellPause(true);
        Assert.NotEmpty(LocalNotification.Scheduled);
        // The two cases withdraw at different times. The deletion mark is set before the restart,
        // so the start itself has to withdraw; otherwise the new run has to withdraw, on
        // SetEnabled(false), what the run before it scheduled.
        if (isAccountDeleted)
            Preferences.SetInt(DeleteAccountHelper.AccountDeletedKey, 1);
        Restart();
        if (!isAccountDeleted)
            PushHelper.SetEnabled(false);
        Assert.Empty(LocalNotification.Scheduled);
    }

    [Fact]
    public void The_merge_game_is_announced_in_the_week_before_it()
    {
        Begin(new() { Level = 90, Date = "2027-03-10 12:00" });
        GameLoop.TellPause(true);
        // The 12th is a Friday, so the start on the 10th is a Wednesday and the expected call
        // falls on the Monday after it.
        Assert.Contains(new(2027, 3, 15, 17, 0, 0), LocalNotification.Scheduled.Select(notification => notification.Due));
    }

    [Fact]
    public void Within_a_fortnight_every_event_that_needs_no_joining_calls_the_player()
    {
        Begin(new() { Level = 200, Zone = -5 });
        var keys = new HashSet<string>();
        // Seven visits, on days 0, 2, 4 and so on to 12. Each collects the keys of one pause, and
        // the clock moves only while the game is closed, so every visit begins with a fresh start
        // two days later.
        for (var day = 0; day < 14; day += 2)
        {
            GameLoop.TellPause(true);
            var scheduled = PushHelper.Manager!.AllPushes.SelectMany(push => push.RegisteredPushes).ToList();
            Assert.Equal(scheduled.Count, scheduled.DistinctBy(info => info.date).Count());
            // A brace left in a text would be a placeholder that nobody filled.
            Assert.All(scheduled, info => Assert.DoesNotContain('{', info.title + info.message));
            // These two share their hours with events that go first.
            var outbid = new PushBase[] { new TidyMartPush(), new DiruveRodePush() }
                .SelectMany(push => push.GetPushInfos()).Where(info => scheduled.Any(winner => winner.date == info?.date));
            // The part of a key before the first underscore names its push. An outbid info counts
            // as having called if a winner holds its very moment; a null info has no date and so
            // matches none.
            keys.UnionWith(scheduled.Concat(outbid).Select(info => info.key.Split('_')[0]));
            GameLoop.TellPause(false);
            Quit();
            Clock.Advance(TimeSpan.FromDays(2).TotalSeconds);
            Start();
        }
        string[] expected =
        [
            "SeasonPassPush", "ShowdownLivePush", "MoonlitHarvestPush", "AncientPulsePush", "GemDigPush", "TidyMartPush", "MergePush",
            "TeamBattlePush", "DiruveRodePush", "StarRacePush", "DailyQuestJourneyPush", "DailyQuestRushPush", "LuckyBox",
        ];
        // Only missing keys fail the test; further ones are welcome, and the message lists both.
        Assert.True(keys.IsSupersetOf(expected), $"Missing: {string.Join(' ', expected.Except(keys))}. Came: {string.Join(' ', keys)}");
    }
}

public class PushTests : GameTest
{
    /// <summary>
    /// A push with given infos. They are yielded lazily, so the key "throws" raises its exception
    /// only when the reader gets there: infos before it have been handed out, those after it never
    /// are.
    /// </summary>
    sealed class Fixed(params PushInfo[] infos) : PushBase
    {
        public override IEnumerable<PushInfo> GetPushInfos() => infos.Select(info => info.key == "throws" ? throw new IOException() : info);
    }

    sealed class Setup : IPushInitializer
    {
        public string PushTitle => "Title";
        public IRecorder? RecordHandler => null;
        /// <summary>
        /// Settable, so that a test can let time pass between a pause and the return.
        /// </summary>
        public DateTime Now { get; set; } = At("10 08:00");
    }

    /// <summary>A day and time in March 2027, whose 12th is a Friday.</summary>
    static DateTime At(string time) => DateTime.Parse("2027-03-" + time, CultureInfo.InvariantCulture);

    static PushInfo Info(string key, string time) => new() { key = key, message = "Message", date = At(time) };

    [Fact]
    public void The_more_important_push_takes_a_moment_and_the_others_are_retired()
    {
        // The lower number goes first, and among equals the source listed first. So 19:00 goes to
        // "first" (3), ahead of "race" (4) and of "second" (3, but later in the list).
        PushSource[] sources =
        [
            new(4, new Fixed(Info("race", "11 19:00"), Info("night", "11 22:00"), Info("past", "10 11:00"), Info("tea", "11 17:00"))),
            new(3, new Fixed(Info("first", "11 19:00"), Info("throws", "11 10:00"), Info("unreached", "11 11:00"))),
            new(3, new Fixed(Info("second", "11 19:00"), Info("late", "11 21:59"))),
        ];
        var winners = TieredAggregatePush.Resolve(sources, At("10 12:00"), out var retired);
        // The winners stand here in the order in which their moments first occur in the sources:
        // 19:00 with "race", then 17:00, then 21:59.
        Assert.Equal(["first", "tea", "late"], winners.Select(info => info.key));
        // "night" falls at 22:00 and "past" before the given noon, and the other two lost 19:00.
        // "throws" and "unreached" are in neither list, as their source broke off after "first".
        Assert.Equal(["night", "past", "race", "second"], retired.Order());
        // The exception doesn't leave Resolve but is reported under the name of the source's type.
        ExpectFailure("Fixed");
    }

    [Fact]
    public void Nothing_comes_at_night_and_a_once_only_push_until_it_has_come()
    {
        var setup = new Setup();
        var manager = new PushManager(setup, []);
        var once = Info("once", "10 09:00") with { onlyOnce = true };
        manager.PushesRegisterOnPause = [new Fixed(once, Info("dawn", "10 08:59"), Info("night", "10 22:00"))];
        // Round one returns at 08:30, before the push is due at 09:00, so round two schedules it
        // again. Round two returns at 09:30, and from then on it counts as come. 08:59 and 22:00
        // lie just outside the hours of the day.
        for (var i = 0; i < 2; i++)
        {
            manager.HandleAppPause(true);
            Assert.Equal("Title", Assert.Single(Alarm.entrys).title);
            setup.Now = At(i == 0 ? "10 08:30" : "10 09:30");
            manager.HandleAppPause(false);
        }
        // The source holds this same object, so it now offers a future date under the old key, and
        // the key alone has to keep the push away.
        once.date = At("11 09:00");
        manager.HandleAppPause(true);
        Assert.Empty(Alarm.entrys);
    }

    [Theory]
    [InlineData("11 12:00", 0, "12 17:00")]
    [InlineData("11 12:00", 2, "14 17:00")]
    [InlineData("13 12:00", PushSchedule.LastDay, "14 17:00")]
    [InlineData("12 17:00", 0, "19 17:00")]
    [InlineData("11 12:00", 3, null)]
    public void A_date_is_found_in_this_weekend_or_the_next(string now, int offset, string? expected)
    {
        // Active from Friday to Sunday: the 5th to 7th, 12th to 14th and 19th to 21st. The offset
        // counts days from the Friday, so 2 is Sunday and 3 lies outside. A moment equal to now is
        // no longer ahead, hence the 19th for "12 17:00".
        var weekends = new LiveOpsSchedule { Anchor = At("05 00:00"), CycleDays = 7, ActiveDays = 3 };
        var isFound = PushSchedule.TryGetEventDate(weekends, null, At(now), 17, offset, out var date);
        Assert.Equal(expected is null ? null : At(expected), isFound ? date : (DateTime?)null);
    }

    [Fact]
    public void The_daily_push_never_repeats_its_words()
    {
        // Each title comes from a new DailyPush, so the last words have to be remembered outside
        // the instance.
        var titles = Enumerable.Range(0, 60).Select(_ => new DailyPush().GetPushInfos().Single().title).ToList();
        Assert.All(titles.Zip(titles.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Ancient_pulse_calls_a_stranger_in_and_a_member_through_the_season()
    {
        var season = new AncientPulsePush.Period(At("10 09:00"), At("21 00:00"));
        var stranger = new AncientPulsePush.Snapshot(At("10 12:00"), season, null);
        Assert.Equal(["Start 10", "Join 12"], Days(stranger));
        Assert.Empty(Days(stranger with { Now = At("12 12:00") }));

        // A member of the running season with two slots matched and both questions about open
        // slots and unclaimed steps answered with yes, so that each reminder has its reason.
        var member = stranger with
        {
            Joined = season,
            MatchedSlotCount = 2,
            TokenCount = 35,
            HasUnfilledSlotAt = static _ => true,
            HasUnclaimedStepAtSeasonEnd = static () => true,
        };
        Assert.Equal(["Partner2 11", "Partner5 14", "End2 18", "LastDay 20", "Result 21"], Days(member));
        // With four slots matched and the grand prize claimed, nothing is left to remind of but
        // the result.
        Assert.Equal(["Result 21"], Days(member with { MatchedSlotCount = 4, IsGrandPrizeClaimed = true }));

        // Shortens a plan to the second part of each key and the day of the month, as in "Join
        // 12".
        static IEnumerable<string> Days(AncientPulsePush.Snapshot state) =>
            AncientPulsePush.Plan(state).Select(pair => $"{pair.Key.Split('_')[1]} {pair.Value.Day}");
    }
}
