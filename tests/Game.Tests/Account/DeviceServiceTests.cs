using Orbolo.Device.Games;
using Orbolo.Device.Notifications;
using ZelqPlatform.GameCenter;

namespace Orbolo.Tests;

public class DeviceServiceTests : GameTest
{
    [Fact]
    public void A_reminder_replaces_its_namesake_takes_the_lowest_free_index_and_outlasts_a_restart()
    {
        var due = DateTimeWrapper.Today.AddDays(30);
        // The keys a, b and c take the indexes 0, 1 and 2. Removing a frees 0, which the new c
        // takes, while b keeps 1. The reminder called past falls 30 days before today and isn't
        // scheduled.
        foreach (var key in "abc")
            Alarm.Register($"{key}", "Title", "Old", due);
        Alarm.Unregister("a");
        Alarm.Register("c", "Title", "New", due);
        Alarm.Register("past", "Title", "Late", due.AddDays(-60));
        Assert.Equal([(0, "New"), (1, "Old")], LocalNotification.Scheduled.Select(static note => (note.Index, note.Message)).Order());

        Restart();
        Assert.Equal(["QN_ALARM_b", "QN_ALARM_c"], Alarm.entrys.Select(static entry => entry.key));
        Assert.Equal(due, Alarm.entrys[0].GetDateTime(), TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void Thirty_events_wait_for_the_sign_in_and_then_go_as_one_batch()
    {
        // ToList makes all 31 calls happen before the sign-in. The 30th result, at index 29, is
        // still queued, and the 31st finds the queue full.
        var results = Enumerable.Range(1, 31).Select(GameStatsReporter.ReportProgress).ToList();
        Assert.Equal([GameStatsRecordResult.QueuedUntilAuthenticated, GameStatsRecordResult.QueueFull], results[29..]);
        Client.Authenticate();
        Frame(60);
        Assert.Single(PlayGamesPlatform.StandIn.CallsOf("RecordEvents"));
        Assert.Equal(GameStatsRecordResult.RecordedToSdk, GameStatsReporter.ReportBoosterUsed(3, "Fire", isPaid: true));
    }

    /// <summary>
    /// Each refused row breaks one limit only: a name of 51 letters, the property "count", a value
    /// of 1025 letters. "Count" passes, so that comparison minds the case.
    /// </summary>
    [Theory]
    [InlineData(50, "Count", 1024, true)]
    [InlineData(51, "name", 1, false)]
    [InlineData(5, "count", 1, false)]
    [InlineData(5, "name", 1025, false)]
    public void An_event_beyond_the_limits_is_not_built(int nameLength, string property, int valueLength, bool isBuilt) => Assert.Equal(
        isBuilt, new GameStatsEvent.Builder(new('e', nameLength)).AddProperty(property, new string('v', valueLength)).Build() is not null);
}
