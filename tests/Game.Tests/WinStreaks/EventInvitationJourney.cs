/*
 * Checks when the four timed events open, and that they announce themselves. One test visits the
 * lobby until the right popup comes up, one plays in the future and returns, and one walks through
 * more than a year of days. StartAt carries a player to another time by closing the game, setting
 * the clock and starting again.
 */
namespace Orbolo.Tests.WinStreaks;

public class EventInvitationJourney : Journey
{
    [Theory]
    [InlineData("2027-03-09 12:00", 72, "CarnivalMidwayStartPopup")]
    [InlineData("2027-03-13 12:00", 72, "ToTheMoonStartPopup")]
    [InlineData("2027-03-12 12:00", 56, "ShowdownLiveStartPopup")]
    [InlineData("2027-03-19 12:00", 32, "MoonlitHarvestStartPopup")]
    public void An_open_event_invites_by_itself_within_a_few_visits_of_the_lobby(string date, int level, string start)
    {
        Begin(new() { Level = level, Date = date, HasSeenEarlier = false, KeepsPopups = true });
        // Compares the exact type name, because the expected popup comes as text from the test
        // data.
        bool IsInvited() => Scene.CurrentPopup.Live()?.GetType().Name == start;
        // Begin has already made the first visit, so only later rounds restart. The loop ends
        // early once the invitation is up.
        for (var visit = 0; visit < 6 && !IsInvited(); visit++)
        {
            if (visit > 0)
                Restart();
            Seconds(3);
            DismissUntil(() => IsInvited() || Scene.CurrentPopup == null, "popups keep coming");
        }
        Assert.True(IsInvited());
        // Has to be read before the popup is dismissed. Unlike the name check, it also accepts
        // derived types.
        var isRace = Scene.CurrentPopup is RivalRaceStartPopup;
        Dismiss();
        Assert.True(!isRace || Active<RivalRaceBanner>().Exists(static race => race.view.RankText.gameObject.ActiveInHierarchy));
    }

    [Theory]
    [InlineData("2027-03-09 12:00")]
    [InlineData("2027-03-13 12:00")]
    [InlineData("2027-03-19 12:00")]
    public void What_was_played_while_the_clock_was_a_year_ahead_keeps_no_event_shut(string date)
    {
        Begin(new() { Level = 72, Date = date });
        var now = Clock.UtcNow;
        var open = OpenEvents();
        // Without an open event the comparison at the end would prove nothing.
        Assert.Contains(true, open);

        // The calendars repeat every two weeks.
        StartAt(now.AddDays(364));
        ToTheMoonManager.Instance.CheckTimer();
        ToTheMoonManager.Instance.UpdateToTheMoonDataClear();
        ToTheMoonManager.Instance.UpdateToTheMoonDataFail(isForceFail: true, null).Forget();
        CarnivalMidway.CarnivalMidwayManager.Instance.OnBannerTapped();
        CarnivalMidway.CarnivalMidwayManager.Instance.StartEvent();
        ShowdownLiveManager.Instance.ResolveEntry();
        MoonlitHarvestManager.Instance.ResolveEntry();
        StartAt(now);

        Assert.Equal(open, OpenEvents());
    }

    [Theory]
    [InlineData(2027)]
    [InlineData(2035)]
    public void All_four_open_within_two_weeks_of_any_date(int year)
    {
        Begin(new() { Level = 72, Date = $"{year}-01-01 12:00" });
        List<bool[]> days = [];
        // The extra 14 days give the last starting day a full window: day 364 reads entries 364 to
        // 377.
        for (var day = 0; day < 365 + 14; day++)
        {
            days.Add([ToTheMoonManager.IsInEventPeriod(), CarnivalMidway.CarnivalMidwayManager.IsInEventPeriod(),
                ShowdownLiveManager.Instance.CanJoinNow, MoonlitHarvestManager.Instance.CanJoinNow]);
            Clock.Advance(TimeSpan.FromDays(1).TotalSeconds);
            Frame();
        }

        Assert.All(
            Enumerable.Range(0, 365),
            day => Assert.All(Enumerable.Range(0, 4), i => Assert.Contains(days[day..(day + 14)], open => open[i])));
    }

    static bool[] OpenEvents() => [ToTheMoonSeasonStatus.Instance.CanJoinNow, CarnivalMidway.CarnivalMidwaySeasonStatus.Instance.CanJoinNow,
        ShowdownLiveSeasonStatus.Instance.CanJoinNow, MoonlitHarvestSeasonStatus.Instance.CanJoinNow];

    /// <summary>
    /// The clock moves while the game is closed, so the new time is first met during a start.
    /// </summary>
    void StartAt(DateTime utc)
    {
        Quit();
        Clock.UtcNow = utc;
        Start();
    }
}
