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
        bool IsInvited() => Scene.CurrentPopup.Live()?.GetType().Name == start;
        for (var visit = 0; visit < 6 && !IsInvited(); visit++)
        {
            if (visit > 0)
                Restart();
            Seconds(3);
            DismissUntil(() => IsInvited() || Scene.CurrentPopup == null, "popups keep coming");
        }
        Assert.True(IsInvited());
    }
}
