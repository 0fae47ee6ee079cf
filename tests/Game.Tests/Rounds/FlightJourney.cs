using System.Globalization;

namespace Orbolo.Tests.Rounds;

/// <summary>A player flies west before a round ends. It may end some hours early or late for him, but the next one is open.</summary>
public class FlightJourney : RoundEndJourney
{
    public static TheoryData<string, bool> Flights => [..
        from feature in TimedFeature.All
        from comesBack in (bool[])[false, true]
        select (feature.ToString(), comesBack)];

    [Theory, MemberData(nameof(Flights))]
    public void The_next_round_is_open(string name, bool comesBack)
    {
        var feature = TimedFeature.Named(name);
        var next = DateTime.Parse(feature.Next, CultureInfo.InvariantCulture);
        Arrive(feature);
        Open(feature);
        Join();
        FlyTo(comesBack ? -7 : -1, Clock.UtcNow);
        FlyTo(comesBack ? -7 : -1, next.AddMinutes(30));
        FlyTo(comesBack ? 0 : -1, next.AddHours(10));

        Open(feature);
        Join();
        Assert.False(feature.IsPlaying?.Invoke() == false, $"{feature} can't be played");
    }

    [Fact]
    public void A_season_of_quests_that_an_older_version_began_keeps_its_end()
    {
        Begin(new() { Level = 110, Date = "2027-03-12 07:50", Zone = 1 });
        LocalTimerManager.SetTimer(TimerKeys.QuestSeason, new DateTime(2027, 3, 12, 9, 0, 0, DateTimeKind.Local));
        Restart();
        FlyTo(zone: 0, Clock.UtcNow);
        Assert.Equal(new DateTime(2027, 3, 12, 8, 0, 0), DailyQuestManager.GetActiveSeasonEndDate());
    }

    /// <summary>The game is closed until he starts it there.</summary>
    void FlyTo(int zone, DateTime date)
    {
        Quit();
        Clock.UtcNow = date;
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("There", TimeSpan.FromHours(zone), "There", "There");
        Start();
        Dismiss();
    }
}
