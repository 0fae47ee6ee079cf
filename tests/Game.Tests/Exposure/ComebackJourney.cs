/*
 * Plays a player who joins an event, wins five levels, stays away for some days and comes back,
 * then checks what each lobby entry shows and pays. A wallet hook notes each gain together with
 * the running plan and the number of steps noted so far, and Paid matches these to reward steps
 * afterwards. PlayAndStayAway has to run first in a test, since it empties the plans and gains of
 * the time before the absence.
 */
using Orbolo.AncientPulse;
using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class ComebackJourney : PlanJourney
{
    /// <summary>
    /// Turn is the plan's step count at the booking, which is the index of the step that gets noted
    /// next. A gain booked after four noted steps belongs to Steps[4], so it can be matched only
    /// once that step exists.
    /// </summary>
    readonly List<(PopupPlanRunner Plan, int Turn, string Item, int Count)> gains = [];

    /// <summary>Each gain of the wallet that came while a row of the reward lane had its turn.</summary>
    List<(string Row, int Entry, string Item, int Count)> Paid =>
    [
        .. from gain in gains
           where gain.Turn < gain.Plan.Steps.Count
           let step = gain.Plan.Steps[gain.Turn]
           where step.Kind == PopupKind.Reward
           select (step.Key, Plans.IndexOf(gain.Plan) + 1, gain.Item, gain.Count),
    ];

    /// <summary>
    /// Spending has a negative count and is dropped, as are gains that come while no plan runs in
    /// the lobby.
    /// </summary>
    protected override void BeforeStart() => WalletInstance.Booked += (item, count, _) =>
    {
        if (count > 0 && Scene.CurrentScene().Live() is LevelSceneHandler { HasExposureSession: true, LastExposureRunner: { } plan })
            gains.Add((plan, plan.Steps.Count, item, count));
    };

    void PlayAndStayAway(int level, int days)
    {
        FrameSeconds = 1 / 30f;
        Begin(new() { Level = level, Date = "2027-03-15 12:00" });
        AncientPulseManager.Instance.AcceptInvite(seed: 1, preferredSlotIndex: 0);
        for (var win = 0; win < 5; win++)
            WinLevel();
        Dismiss();
        Quit();
        // The clock moves between Quit and Start, so the days pass while the game isn't running.
        Clock.Advance(TimeSpan.FromDays(days).TotalSeconds);
        Plans.Clear();
        gains.Clear();
        Start();
    }

    [Theory]
    [InlineData(90, 10)]
    [InlineData(120, 11)]
    public void Five_entries_bring_notices_rewards_results_starts_and_offers_in_their_turn(int level, int days)
    {
        // The start is entry 1, and each win returns to the lobby as the next one, hence the loop
        // from 2 to 5.
        PlayAndStayAway(level, days);
        for (var entry = 2; entry <= 5; entry++)
            WinLevel();
        Dismiss();
        Assert.Equal([1, 2, 3, 4, 5], Plans.Select(plan => plan.Context.Ordinal));
        var shown = Plans.SelectMany(plan => Shown(plan).Select(step => (step.Key, step.Kind, Entry: plan.Context.Ordinal))).ToList();
        IEnumerable<int> EntriesOf(PopupKind kind) => shown.Where(popup => popup.Kind == kind).Select(popup => popup.Entry);

        // Comparing the distinct entries with a single number asks for two things: the kind came
        // at all, and it came on no other entry.
        Assert.Equal([1], EntriesOf(PopupKind.Mandatory).Distinct());
        Assert.Equal([2], EntriesOf(PopupKind.Reward).Distinct());
        Assert.Equal([3], EntriesOf(PopupKind.Result).Distinct());
        Assert.Equal([4], EntriesOf(PopupKind.Start).Distinct());
        Assert.InRange(EntriesOf(PopupKind.Start).Count(), 1, 3);
        Assert.InRange(EntriesOf(PopupKind.Product).Min(), 3, 5);
        Assert.Single(shown, popup => popup.Key is LevelSceneHandler.PulseResultKey or LevelSceneHandler.PulseResultRewardKey);
        Assert.Equal([2], Paid.Select(gain => gain.Entry).Distinct());
    }

    [Fact]
    public void A_clock_that_jumps_throws_nothing_and_pays_nothing_again()
    {
        PlayAndStayAway(level: 120, days: 10);
        Dismiss();
        Tour();
        // Paid builds a new list on each read, so this copy doesn't grow with the second tour.
        var paid = Paid;
        Assert.NotEmpty(paid);
        Tour();
        Assert.Equal(paid, Paid);

        // Back into the seasons that were played, a year before them, over the first night of summer time, ten years on, and home.
        void Tour()
        {
            // The steps add up to zero, so the second tour starts on the same day as the first and
            // visits the same dates.
            foreach (var (stop, days) in new[] { -10, -365, 375, 3, 3653, -3656 }.Index())
            {
                Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(stop % 3 == 1 ? "Asia/Tokyo" : "Europe/Berlin");
                Pass(days);
                // Rewards come on the second entry of a day, so one restart wouldn't reach them.
                for (var entry = 1; entry <= 2; entry++)
                    Restart();
            }
        }
    }

    [Fact]
    public void With_a_dead_server_the_other_rewards_come_and_the_lobby_takes_input()
    {
        PlayAndStayAway(level: 120, days: 14);
        Server.IsDown = true;
        for (var entry = 2; entry <= 4; entry++)
            Restart();
        Assert.NotEmpty(Paid);
        Tap("Play");
        WaitFor<ReadyPopup>();
    }
}
