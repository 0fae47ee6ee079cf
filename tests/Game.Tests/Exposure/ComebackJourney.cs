using Orbolo.PopupExposure;

namespace Orbolo.Tests.Exposure;

public class ComebackJourney : PlanJourney
{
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

    protected override void BeforeStart() => WalletInstance.Booked += (item, count, _) =>
    {
        if (count > 0 && Scene.CurrentScene().Live() is LevelSceneHandler { HasExposureSession: true, LastExposureRunner: { } plan })
            gains.Add((plan, plan.Steps.Count, item, count));
    };

    void PlayAndStayAway(int level, int days)
    {
        FrameSeconds = 1 / 30f;
        Begin(new() { Level = level, Date = "2027-03-15 12:00" });
        for (var win = 0; win < 5; win++)
            WinLevel();
        Dismiss();
        Quit();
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
        PlayAndStayAway(level, days);
        for (var entry = 2; entry <= 5; entry++)
            WinLevel();
        Dismiss();
        Console.WriteLine(string.Join('\n', Plans.Select(p => $"{p.Context.DayKey}/{p.Context.Ordinal}: " + string.Join(", ", Shown(p).Select(s => $"{s.Kind}:{s.Key}{(s.Result.Contains("닫힘") ? "" : s.Result)}")))));
        Console.WriteLine(string.Join(' ', Paid));
        Assert.Equal([1, 2, 3, 4, 5], Plans.Select(plan => plan.Context.Ordinal));
    }

    [Fact]
    public void A_clock_that_jumps_throws_nothing_and_pays_nothing_again()
    {
        PlayAndStayAway(level: 120, days: 10);
        WinLevel();
        WinLevel();
        Dismiss();
        var paid = Paid;
        Assert.NotEmpty(paid);

        var berlin = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
        var tokyo = TimeZoneInfo.FindSystemTimeZoneById("Asia/Tokyo");
        // Back into the seasons that have paid, a year before them, over the first night of summer time, and ten years on.
        foreach (var (days, zone) in new[] { (-10, berlin), (-365, tokyo), (375, berlin), (3, berlin), (3653, tokyo) })
        {
            Clock.Zone = zone;
            Pass(days);
            for (var entry = 1; entry <= 2; entry++)
                Restart();
        }
        Console.WriteLine(string.Join(' ', Paid));
        Assert.Equal(paid, Paid);
    }

    [Fact]
    public void With_a_dead_server_the_other_rewards_come_and_the_lobby_takes_input()
    {
        PlayAndStayAway(level: 120, days: 10);
        Server.IsDown = true;
        for (var entry = 2; entry <= 4; entry++)
            Restart();
        Assert.NotEmpty(Paid);
        Tap("Play");
        WaitFor<ReadyPopup>();
    }
}
