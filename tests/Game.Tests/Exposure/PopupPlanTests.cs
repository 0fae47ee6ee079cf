/*
 * Tests the plan runner on its own, with this class as its host and small fake popups as its rows.
 * Add registers a row, and Enter runs the blocking, progress and skippable parts for one entry and
 * returns the keys shown, in order. Rows live through a whole test, while the ledger is loaded
 * from the preferences on each entry, so a second Enter sees just what the first one saved.
 * Failures inside a row reach the test through ExpectFailure.
 */
using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class PopupPlanTests : GameTest, IPopupPlanHost
{
    readonly List<PopupRegistration> rows = [];
    readonly List<string> shown = [];
    /// <summary>
    /// Enter replaces the session before each run, and the host's ready popup cuts whichever one is
    /// current.
    /// </summary>
    ExposureSession session = new();

    public bool ShouldStop => false;

    public bool IsServiceUnavailable { get; set; }

    public bool IsShowBlocked => false;

    Task IPopupPlanHost.WaitUntilShowAllowedAsync(CancellationToken token) => Task.CompletedTask;

    void IPopupPlanHost.SetEntranceDelay(bool enabled) { }

    /// <summary>
    /// Cutting the session is what keeps the remaining rows from showing once the player is on the
    /// way to a level.
    /// </summary>
    Task IPopupPlanHost.OpenReadyPopupAsync()
    {
        shown.Add("ready");
        session.CutOnReadyPopup();
        return Task.CompletedTask;
    }

    void IPopupPlanHost.Save(ExposureLedger ledger) => ExposureLedgerStore.Save(ledger);

    /// <summary>
    /// One object serves as both source and presenter. It is ready for point 1 of "season 1" until
    /// a test changes the returned popup; an end of 0 means that it has none.
    /// </summary>
    Popup Add(string key, LaneRule rule, long end = 0, bool serverBacked = false, string? startRow = null)
    {
        var popup = new Popup(key, shown) { Evaluation = PopupEvaluation.Ready("season 1", 1, end) };
        rows.Add(new(key, rule, serverBacked, popup, popup, StartRowKey: startRow));
        return popup;
    }

    /// <summary>What shows on this entry of a day. All that is remembered has been through the preferences.</summary>
    string Enter(int ordinal)
    {
        shown.Clear();
        session = new();
        var runner = new PopupPlanRunner(rows, ExposureLedgerStore.Load(), session, this, new(20310303, ordinal, EntryKind.Normal, 0));
        // A part that returns false keeps the later ones from running.
        async Task<bool> Run() =>
            await runner.RunBlockingAsync(false) && await runner.RunProgressAsync() && await runner.RunSkippableAsync(false);
        var run = Run();
        // The host and the popups answer at once, so one frame must be enough for the whole run.
        Frame();
        Assert.True(run.IsCompletedSuccessfully);
        return string.Join(' ', shown);
    }

    [Theory]
    [InlineData(1, "Mandatory Unlock")]
    [InlineData(2, "Mandatory Reward Unlock")]
    [InlineData(3, "Mandatory Reward Unlock Progress Result Product")]
    [InlineData(4, "Mandatory Reward Unlock Progress Start Product")]
    [InlineData(5, "Mandatory Reward Unlock Progress Product")]
    public void Each_entry_of_a_day_has_its_lanes(int ordinal, string expected)
    {
        // Rows are added in reverse, so the expected order can come only from the plan and not
        // from the registration.
        foreach (var kind in Enum.GetValues<PopupKind>().Reverse())
            Add(kind.ToString(), kind);
        Assert.Equal(expected, Enter(ordinal));
    }

    /// <summary>
    /// Entry 1 is too early for progress: "passing" has its point 1 marked as seen, while "waiting"
    /// keeps it and shows on entry 3. Point 2 is new, so "passing" shows on entry 4.
    /// </summary>
    [Fact]
    public void Early_progress_counts_as_seen_unless_its_row_waits()
    {
        var passing = Add("passing", PopupKind.Progress);
        Add("waiting", new(PopupKind.Progress, HoldIfEarly: true));
        Assert.Equal("", Enter(1));
        Assert.Equal("waiting", Enter(3));
        passing.Evaluation = passing.Evaluation with { Point = 2 };
        Assert.Equal("passing", Enter(4));
    }

    /// <summary>
    /// Sorted by end, the first entry takes 5, 10 and 90; the race ending at 20 is left out because
    /// its group already has one. Next time only "early" has a new season, so it is joined by the
    /// late race and the endless row, which sorts last. The exempt row takes none of the three
    /// places and shows both times.
    /// </summary>
    [Fact]
    public void Three_starts_show_once_a_season_by_their_ends_and_one_of_a_group()
    {
        Add("exempt", new(PopupKind.Start, Exempt: true));
        Add("endless", PopupKind.Start);
        Add("late race", new(PopupKind.Start, Group: "race"), end: 20);
        Add("late", PopupKind.Start, end: 90);
        var early = Add("early", PopupKind.Start, end: 5);
        Add("race", new(PopupKind.Start, Group: "race"), end: 10);
        Assert.Equal("early race late exempt", Enter(4));
        early.Evaluation = early.Evaluation with { SeasonKey = "season 2" };
        Assert.Equal("early late race endless exempt", Enter(4));
    }

    [Fact]
    public void Who_leaves_to_play_loses_only_the_starts_that_this_entry_would_have_shown()
    {
        // The entry had room for a, b and c. Play is pressed in a, so b and c are used up unseen,
        // and d still has its turn on the next entry.
        Add("a", PopupKind.Start, end: 1).Result = new(PopupOutcome.Closed, true, PlayPressed: true);
        Add("b", PopupKind.Start, end: 2);
        Add("c", PopupKind.Start, end: 3);
        Add("d", PopupKind.Start, end: 4);
        Assert.Equal("a ready", Enter(4));
        Assert.Equal("d", Enter(4));
    }

    [Fact]
    public void An_unlock_popup_stands_for_the_start_of_its_season()
    {
        // The start row names the same season as the unlock, so showing the unlock marks that
        // start as seen.
        Add("unlock", PopupKind.Unlock, startRow: "start");
        Add("start", PopupKind.Start);
        Assert.Equal("unlock", Enter(4));
        Assert.True(ExposureLedgerStore.Load().IsUnlockDone("unlock"));
    }

    /// <summary>
    /// The broken row fails first when evaluated and then when opened. Having missed its turn, it
    /// leads the lane on entry 4, and on entry 5 the registered order is back.
    /// </summary>
    [Fact]
    public void A_row_that_throws_hinders_no_other_and_its_reward_comes_first_next_time()
    {
        Add("first", PopupKind.Reward);
        var broken = Add("broken", PopupKind.Reward);
        Add("last", PopupKind.Reward);
        broken.FailsWhenAsked = true;
        Assert.Equal("first last", Enter(2));
        ExpectFailure("Evaluate broken");

        broken.FailsWhenAsked = false;
        broken.FailsToOpen = true;
        Assert.Equal("first last", Enter(3));
        ExpectFailure("Present broken");

        broken.FailsToOpen = false;
        Assert.Equal("broken first last", Enter(4));
        Assert.Equal("first broken last", Enter(5));
    }

    [Fact]
    public void Without_the_back_end_its_rows_keep_their_turn_for_another_day()
    {
        // A served row that is passed over isn't marked as seen, so it shows once the service is
        // back, while "local" is already spent for its season.
        Add("served", PopupKind.Start, serverBacked: true);
        Add("local", PopupKind.Start);
        IsServiceUnavailable = true;
        Assert.Equal("local", Enter(4));
        IsServiceUnavailable = false;
        Assert.Equal("served", Enter(4));
    }

    /// <summary>
    /// The first text is whole but of version 2, the second is cut off. Both give a fresh ledger at
    /// entry 0, and both are reported.
    /// </summary>
    [Theory]
    [InlineData("{ \"v\": 2, \"entry\": 7 }")]
    [InlineData("{ \"v\": 1, \"entr")]
    public void A_ledger_that_cannot_be_read_starts_anew(string stored)
    {
        Preferences.SetText(ExposureLedgerStore.PlayerPrefsKey, stored);
        Assert.Equal(0, ExposureLedgerStore.Load().Entry);
        ExpectFailure("corrupted ledger");
    }

    [Fact]
    public void Entries_count_from_one_on_any_other_day()
    {
        var ledger = ExposureLedger.CreateInitial(20310303, 2, 0);
        // The ledger starts at entry 2 of the first day and changes with each call: same day 3,
        // next day 1, then 2. Going back to the first day gives 1, as earlier counts aren't kept.
        Assert.Equal([3, 1, 2, 1], new[] { 20310303, 20310304, 20310304, 20310303 }.Select(ledger.AdvanceEntry));
    }

    [Fact]
    public void A_late_answer_does_not_replace_newer_mail()
    {
        // The second query is answered first, with one mail. The empty answer to the first query
        // comes after it and must not clear the mailbox.
        TaskCompletionSource<int[]?> late = new(), latest = new();
        var answers = new Queue<Task<int[]?>>([late.Task, latest.Task]);
        var mailbox = new MailboxSource<int>("mail", answers.Dequeue, _ => Task.FromResult(true));
        mailbox.BeginQuery();
        mailbox.BeginQuery();
        latest.SetResult([1]);
        late.SetResult([]);
        Frame();
        Assert.True(mailbox.HasMail);
    }

    [Fact]
    public void The_earlier_event_keeps_a_shared_banner_until_it_ends()
    {
        var now = DateTimeWrapper.NowUtc;
        // "mine" began an hour before "race" and ends in one hour. Two hours later it is over, and
        // "race" may use the banner.
        EventBannerExclusivityHelper.ClaimExposure("mine", now.AddHours(-2), now.AddHours(1));
        EventBannerExclusivityHelper.ClaimExposure("race", now.AddHours(-1), now.AddHours(9));
        Assert.False(EventBannerExclusivityHelper.ShouldSuppress("mine"));
        Assert.True(EventBannerExclusivityHelper.ShouldSuppress("race"));
        Clock.Advance(2 * 3600);
        Assert.False(EventBannerExclusivityHelper.ShouldSuppress("race"));
    }

    sealed class Popup(string key, List<string> shown) : IPopupSource, IPopupPresenter
    {
        public PopupEvaluation Evaluation;
        public PresentResult Result = new(PopupOutcome.Closed, true, false);
        public bool FailsWhenAsked, FailsToOpen;

        public PopupEvaluation Evaluate(EntryContext context) => FailsWhenAsked ? throw new InvalidOperationException() : Evaluation;

        public Task<PresentResult> ShowAsync(ExposureSession? session, Action? onShown)
        {
            // Thrown before the key is noted and before onShown runs, so a popup that fails to
            // open leaves no trace of having been shown.
            if (FailsToOpen)
                throw new InvalidOperationException();
            shown.Add(key);
            onShown?.Invoke();
            return Task.FromResult(Result);
        }
    }
}
