/*
 * Runs LocalTimerManager and TimerHolder against a clock that the tests move in two ways. Seconds
 * lets frames pass, in which listeners are called; Now and Clock.UtcNow jump without a frame, so a
 * listener hears of a jump only after the next Seconds. Restart stands for closing and opening the
 * game, and what a timer still knows afterwards comes from Preferences. Cases with listeners or a
 * holder call Initialize first, while plain questions such as IsRunning are also asked without it.
 */
namespace Orbolo.Tests.State;

public class LocalTimerTests : ClockTest
{
    const string Key = "SOME_TIMER_KEY";

    /// <summary>
    /// Counts the calls for one key. TimerKey can be set only on creation, and a test that needs
    /// another timer makes its own listener.
    /// </summary>
    sealed class Listener : ITimerRunningListener, ITimerAddListener, ITimerEndListener
    {
        public int Running, Added, Ended;
        public string TimerKey { get; init; } = Key;
        public bool IsEventInvoked { get; set; }
        public void OnTimerRunning(Timer timer) => Running++;
        public void OnTimerAdded(Timer timer) => Added++;
        public void OnTimerEnd(Timer? timer) => Ended++;
    }

    /// <summary>
    /// Ten frames of a tenth of a second for each second, so Seconds(2.5f) runs 25 frames.
    /// Fractions below a tenth are cut off.
    /// </summary>
    void Seconds(float seconds) => Frame((int)(seconds * 10), .1f);

    [Fact]
    public void A_timer_goes_on_while_the_game_is_closed()
    {
        Now("2026-03-01 12:00:00");
        LocalTimerManager.SetTimer(Key, DateTimeWrapper.Today, DateTimeWrapper.Tomorrow);
        // Both ends are stored as the device shows them, and the 2 is DateTimeKind.Local, which
        // tells how to read them back.
        Assert.Equal(
            """{"startTimeString":"2026/03/01 00:00:00","destTimeString":"2026/03/02 00:00:00","dateTimeKind":2}""",
            Preferences.GetText(Key));
        Restart();
        Assert.True(LocalTimerManager.IsRunning(Key));
        Assert.Equal(TimeSpan.FromHours(12), LocalTimerManager.GetSpan(Key));

        // Both timers end at the same midnight and are a second past it after the restart. Neither
        // runs, but only the ordinary key is erased from Preferences; the entry for GemDig stays.
        LocalTimerManager.SetTimer(TimerKeys.GemDig, DateTimeWrapper.Tomorrow);
        Now("2026-03-02 00:00:01");
        Restart();
        Assert.False(LocalTimerManager.IsRunning(Key) || LocalTimerManager.IsRunning(TimerKeys.GemDig));
        Assert.Equal((false, true), (Preferences.Has(Key), Preferences.Has(TimerKeys.GemDig)));
    }

    /// <summary>
    /// Without a start and a kind the timer is silently none. An undefined kind or text that is no
    /// JSON gives none as well, but is also reported.
    /// </summary>
    [Theory]
    [InlineData("""{"destTimeString":"2030/01/01 00:00:00"}""", null)]
    [InlineData("""{"dateTimeKind":9,"startTimeString":"2020/01/01 00:00:00","destTimeString":"2030/01/01 00:00:00"}""", "LoadTimer")]
    [InlineData("soon", "LoadTimer")]
    public void A_damaged_timer_is_none(string text, string? failure)
    {
        Preferences.SetText(Key, text);
        Assert.False(LocalTimerManager.IsRunning(Key));
        if (failure is not null)
            ExpectFailure(failure);
    }

    [Fact]
    public void Free_boosters_add_up()
    {
        // Writing takes the key with "inf_" and reading takes the name without it. Time is added
        // to what is left, and a negative number shortens it: 60 + 60 - 10 = 110 minutes.
        LocalTimerManager.SetInfiniteItemTimerMin("inf_magicbomb", 60);
        LocalTimerManager.SetInfiniteItemTimerMin("inf_magicbomb", 60);
        Assert.Equal(120, LocalTimerManager.GetInfiniteItemTimerMin("magicbomb"));
        LocalTimerManager.SetInfiniteItemTimerMin("inf_magicbomb", -10);
        Clock.UtcNow = Clock.UtcNow.AddMinutes(99).AddSeconds(59);
        // After 99:59 of 110 minutes 10:01 are left, and a minute that has begun counts in full,
        // hence 11.
        Assert.Equal(11, LocalTimerManager.GetInfiniteItemTimerMin("magicbomb"));
        Clock.UtcNow = Clock.UtcNow.AddMinutes(20);
        Assert.Equal(0, LocalTimerManager.GetInfiniteItemTimerMin("magicbomb"));
        // The timer ran out minutes ago, so the five minutes count from now and not from the old
        // end.
        LocalTimerManager.SetInfiniteItemTimerMin("inf_magicbomb", 5);
        Assert.Equal(5, LocalTimerManager.GetInfiniteItemTimerMin("magicbomb"));
    }

    [Fact]
    public void Listeners_hear_a_timer_run_and_end_once()
    {
        LocalTimerManager.Initialize();
        var early = new Listener();
        LocalTimerManager.AddTimerSecond(Key, 5, DateTimeKind.Utc);
        LocalTimerManager.AddListenerIfNotAdded(early);
        Seconds(3);
        // Thirty frames have passed, so OnTimerRunning comes several times a second but not in
        // every frame.
        Assert.InRange(early.Running, 5, 9);
        Assert.Equal(0, early.Ended);
        Seconds(3);
        Assert.Equal(1, early.Ended);

        var late = new Listener();
        LocalTimerManager.AddListenerIfNotAdded(late);
        Seconds(1);
        LocalTimerManager.AddTimerSecond(Key, 60, DateTimeKind.Local);
        // The late listener came after the first end and is not told of it; it hears only that the
        // timer was added anew.
        Assert.Equal((1, 0), (late.Added, late.Ended));
        LocalTimerManager.RemoveListenerIfExists(early);
        Seconds(1);
        LocalTimerManager.RemoveTimer(Key);
        Seconds(1);
        // Removing a running timer counts as its end for who still listens. The early listener
        // left before that and stays at one.
        Assert.Equal((1, 1), (early.Ended, late.Ended));
        LocalTimerManager.SetTimer(Key, DateTimeWrapper.Now.AddDays(1));
        // An end in the past finishes the timer within the call: no frame runs before the count is
        // compared.
        LocalTimerManager.SetTimer(Key, DateTimeWrapper.Now.AddDays(-1));
        Assert.Equal(2, late.Ended);
    }

    [Fact]
    public void Each_midnight_is_told_once_whatever_the_clock_does()
    {
        Now("2026-03-01 23:59:00");
        LocalTimerManager.Initialize();
        // The test sets no timer for this key; after Initialize there is one that ends at the next
        // midnight.
        var listener = new Listener { TimerKey = TimerKeys.Tomorrow };
        LocalTimerManager.AddListenerIfNotAdded(listener);
        Seconds(50);
        Assert.Equal(0, listener.Ended);
        // A second past midnight, years ahead, years back, and home again. Whichever way the clock
        // jumps, the listener hears one end and the timer is set to the next midnight of the new
        // date.
        foreach (var date in new[] { "2026-03-02 00:00:01", "2035-01-01 12:00", "2021-06-01 12:00", "2026-03-02 12:00" })
        {
            var before = listener.Ended;
            Now(date);
            Seconds(2);
            Assert.Equal(before + 1, listener.Ended);
            Assert.Equal(DateTimeWrapper.Tomorrow, LocalTimerManager.GetEndTime(TimerKeys.Tomorrow));
        }
    }

    [Fact]
    public void A_clock_wrong_by_years_ends_no_timer_for_good()
    {
        Now("2026-03-01 12:00");
        LocalTimerManager.Initialize();
        LocalTimerManager.SetTimer(Key, Date("2026-03-01"), Date("2026-03-05"));
        var listener = new Listener();
        LocalTimerManager.AddListenerIfNotAdded(listener);
        // The first date lies before the start of the timer and the second after its end, so it
        // doesn't run on either. It must still be stored after the restart, unlike a timer that
        // ended a second ago, or it couldn't run again once the clock is right.
        foreach (var wrong in new[] { "2019-01-01", "2031-01-01" })
        {
            Now(wrong);
            Seconds(1);
            Assert.False(LocalTimerManager.IsRunning(Key));
            Restart();
            Assert.False(LocalTimerManager.IsRunning(Key));
            Now("2026-03-02");
            Assert.True(LocalTimerManager.IsRunning(Key));
        }

        // The restarts above call for a new start of the manager and for a listener that has heard
        // nothing yet.
        LocalTimerManager.Initialize();
        listener = new();
        LocalTimerManager.AddListenerIfNotAdded(listener);
        Seconds(1);
        Now("2019-01-01");
        Seconds(1);
        Now("2026-03-02");
        Seconds(1);
        Now("2026-03-05 00:00:01");
        Seconds(1);
        // The first end was told when the clock fell back to 2019. The return to 2 March tells
        // none, and 5 March brings the second.
        Assert.Equal(2, listener.Ended); // the true end as well
    }

    /// <summary>
    /// Adding 30 minutes to the time on the wall would fail both ways. In autumn 2:45 would become
    /// 3:15, which comes only after 90 minutes; in spring 1:45 would become 2:15, which is skipped,
    /// and the timer would be over after 15.
    /// </summary>
    [Theory]
    [InlineData("2026-10-25 00:45")] // 2:45 in summer; a quarter of an hour later it is 2:00 again
    [InlineData("2026-03-29 00:45")] // 1:45 in winter; after 2:00 it is 3:00
    public void Half_an_hour_is_half_an_hour_when_clocks_change(string utc)
    {
        Clock.Zone = Berlin;
        Now(utc);
        // In autumn the wall shows 2:01 after 16 minutes, which is earlier than this start at
        // 2:45. The timer must not take that for a time before it began.
        LocalTimerManager.SetTimer("season", DateTimeWrapper.Now, DateTimeWrapper.Today.AddDays(9));
        LocalTimerManager.AddTimerSecond(Key, 1800, DateTimeKind.Local);
        var start = Clock.UtcNow;
        foreach (var (minutes, isRunning) in new[] { (1, true), (16, true), (29, true), (31, false) })
        {
            Clock.UtcNow = start.AddMinutes(minutes);
            Assert.Equal((isRunning, true), (LocalTimerManager.IsRunning(Key), LocalTimerManager.IsRunning("season")));
        }
    }

    /// <summary>
    /// The formats differ mostly from one day on: Event and Bundle drop the small units,
    /// ReadyBooster counts days as hours, and Default keeps the whole clock. The space after "1d 5h
    /// " belongs to the expected text.
    /// </summary>
    [Theory]
    [InlineData("3.04:00:00", TimerFormat.Event, "3d 4h")]
    [InlineData("1.00:00:00", TimerFormat.Event, "1 Day")]
    [InlineData("2.00:30:00", TimerFormat.Bundle, "2 Days")]
    [InlineData("05:00:00", TimerFormat.Event, "05:00:00")]
    [InlineData("23:59:59", TimerFormat.ReadyBooster, "23:59:59")]
    [InlineData("1.00:01:00", TimerFormat.ReadyBooster, "24:01:00")]
    [InlineData("1.02:03:04", TimerFormat.Default, "1d 02:03:04")]
    [InlineData("2.00:00:00", TimerFormat.Reward, "2 Days")]
    [InlineData("1.05:30:00", TimerFormat.Reward, "1d 5h ")]
    [InlineData("03:20:00", TimerFormat.Reward, "3h 20m")]
    [InlineData("00:00:40", TimerFormat.Reward, "00:00:40")]
    public void Remaining_time_reads_well(string span, TimerFormat format, string text) =>
        Assert.Equal(text, LocalTimerManager.ToString(TimeSpan.Parse(span), format));

    [Fact]
    public void A_holder_shows_the_time_and_then_the_end()
    {
        LocalTimerManager.Initialize();
        var holder = new GameObject("Banner").Add<TimerHolder>();
        holder.timerText = GameObject.Rect("Time").Add<Label>();
        var seconds = 0;
        var ends = 0;
        holder.onSecondChanged.Add(() => seconds++);
        holder.onTimerEnd.Add(() => ends++);
        holder.SetTimer(TimerKeys.LuckyDraw, DateTimeWrapper.Now.AddSeconds(5));
        Seconds(2.5f);
        // Half of the five seconds is left, and the fraction is cut off, not rounded up.
        Assert.Equal("00:00:02", holder.timerText.Text);
        Assert.InRange(seconds, 3, 4);
        Seconds(4);
        Assert.Equal((1, "Finished!"), (ends, holder.timerText.Text));

        // A timer that is already over shows no "Finished!": the holder switches its object off,
        // and nothing stays in Preferences.
        holder.SetTimer(TimerKeys.LuckyDraw, DateTimeWrapper.Now.AddSeconds(-5));
        Assert.Equal((false, false), (holder.gameObject.ActiveSelf, Preferences.Has(TimerKeys.LuckyDraw)));

        // A holder that was off follows again what its template names.
        holder.timerType = nameof(TimerKeys.Merge);
        holder.gameObject.SetActive(true);
        holder.gameObject.SetActive(false);
        holder.gameObject.SetActive(true);
        // timerType holds the name of a member of TimerKeys, and the holder looks up the key
        // behind it when it is switched on.
        Assert.Equal(TimerKeys.Merge, holder.TimerKey);
        holder.gameObject.SetActive(false);
        holder.timerType = "Nothing";
        holder.gameObject.SetActive(true);
        ExpectFailure("unknown timerType 'Nothing' on Banner");
    }
}
