/*
 * Checks where the game's time comes from: the device's clock without a server, otherwise a
 * server's answer that is carried on by the elapsed time. The tests set Answer to play the server,
 * count its requests in Asked, and let frames pass with Until until the state changes. Setting
 * ApiHost has to come before the first use of ServerTime.Instance, because that use starts the
 * asking. The later tests take the parts one by one: the record format with its jump, the network
 * time packet and the text for the time left.
 */
using System.Buffers.Binary;
using Orbolo.Tests.Services;
using ZelqModule.TimeUtility;
using ZelqModule.TimeUtility.Implements;

namespace Orbolo.Tests.Core;

public class ServerTimeTests : ServerTest
{
    static readonly DateTime leapDay = new(2024, 2, 29, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Without_a_server_the_devices_clock_counts()
    {
        Assert.True(ServerTime.Instance.IsValidServerTime);
        Clock.UtcNow = leapDay;
        Assert.Equal(leapDay, ClientTime.GetClientTime());
        Frame(5);
        Assert.Empty(Asked);
    }

    [Fact]
    public void A_server_is_asked_once_and_again_when_the_network_has_come_back()
    {
        Configuration.Set("ApiHost", "https://time.test");
        var states = new List<ServerTimeState>();
        ServerTime.onServerTimeStateChangedHandler += states.Add;
        // Requests with another method get an empty body, so the time can come from the GET alone.
        Answer = request => Says(request.Method == HttpMethod.Get ? "20240229120000" : "");
        // Until an answer is there, the call returns false but still hands out the device's time.
        Assert.False(ServerTime.Instance.TryGetServerTime(out var own));
        Assert.Equal(Clock.UtcNow, own);

        Until(() => ServerTime.Instance.IsValidServerTime);
        var since = Clock.Elapsed;
        Clock.UtcNow = Clock.UtcNow.AddYears(1); // a player who moves the clock
        Clock.Advance(100);
        // The expected time is the answer plus the seconds elapsed since it came, so the year
        // added to the device's clock must not show. The tolerance covers the short while between
        // the answer and the reading of since.
        Assert.Equal(leapDay.AddSeconds(Clock.Elapsed - since), ServerTime.Instance.GetServerTime(), TimeSpan.FromSeconds(0.1));
        Clock.UtcNow = Clock.UtcNow.AddYears(-1); // left like that, it would pass for a sleep and be checked

        // Losing the network makes the time invalid and its return starts a second request. The
        // frames in between let the loss be noticed before the network is back.
        Reachability.Tell(NetworkKind.None);
        Frame(2);
        Reachability.Tell(NetworkKind.Local);
        Until(() => ServerTime.Instance.IsValidServerTime);
        Assert.Equal(
            [ServerTimeState.Receiving, ServerTimeState.Valid, ServerTimeState.Invalid, ServerTimeState.Receiving, ServerTimeState.Valid],
            states);
        Assert.Equal(2, Asked.Count(request => request == "GET https://time.test/api/time.php"));
    }

    [Fact]
    public void A_server_that_was_busy_for_long_is_asked_again()
    {
        Configuration.Set("ApiHost", "https://time.test");
        var isBusy = true;
        Answer = request => Says(request.Method == HttpMethod.Get && !isBusy ? "20240229120000" : "");
        _ = ServerTime.Instance;
        // One round gives up after four requests, so a fifth shows that a new round has begun by
        // itself. The sixth then gets the time, because the lambda reads isBusy anew for each
        // request.
        Until(() => Asked.Count(request => request.StartsWith("GET")) == 5);
        isBusy = false;
        Until(() => ServerTime.Instance.IsValidServerTime);
        Assert.Equal(6, Asked.Count(request => request.StartsWith("GET")));
    }

    /// <summary>
    /// The second case has the right digits and a line break after them. It is refused as well, so
    /// an answer is not trimmed before it is read.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("20240229120000\n")]
    [InlineData("<html>")]
    public void An_answer_that_is_no_time_is_tried_four_times(string answer)
    {
        Configuration.Set("ApiHost", "https://time.test");
        Answer = request => Says(request.Method == HttpMethod.Get ? answer : "");
        _ = ServerTime.Instance;
        var invalid = false;
        ServerTime.onServerTimeStateChangedHandler += state => invalid = state == ServerTimeState.Invalid;

        Until(() => invalid);
        Assert.Equal(4, Asked.Count(request => request.StartsWith("GET")));
    }

    /// <summary>
    /// Both numbers are milliseconds: now counts from 1970 and gives noon of the leap day, and a
    /// diff of 1500 becomes a jump of 1.5 seconds. Without now there is no time, and the diff is
    /// dropped too.
    /// </summary>
    [Theory]
    [InlineData("""{"now":1709208000000}""", true, 0)]
    [InlineData("""{"now":1709208000000,"diff":1500}""", true, 1.5f)]
    [InlineData("""{"diff":1500}""", false, 0)]
    public void A_time_can_come_as_a_record(string answer, bool isTime, float jump)
    {
        Answer = _ => Says(answer);
        Assert.Equal((isTime, isTime ? leapDay : default, jump), Result(new CustomTimeGetter("https://any.test").GetTime()));
    }

    [Fact]
    public void A_jump_of_the_clock_is_for_cheaters()
    {
        var time = ServerTime.Instance;
        time.SwitchToCustomAPI("https://any.test");
        Answer = _ => Says("""{"now":1709208000000,"diff":3600000}""");
        Until(() => time.JumpSec > 0);
        ClientTime.JumpSec = 60;
        // Neither the server's jump nor the client's counts for an honest player. For a cheater
        // they add up: 3600000 ms are 3600 s, and with the client's 60 s that makes 3660. Ignoring
        // the server's part leaves 60.
        Assert.Equal(time.GetServerTime(withoutJump: true), ClientTime.GetClientTime());

        time.IsCheater = true;
        Assert.Equal(3660, (ClientTime.GetClientTime() - time.GetServerTime(withoutJump: true)).TotalSeconds);
        Assert.Equal(60, (ClientTime.GetClientTime(ignoreServerJumpSec: true) - time.GetServerTime(withoutJump: true)).TotalSeconds);
    }

    [Theory]
    [InlineData(3913056000u, 0u, "2024-01-01T00:00:00.000")]
    [InlineData(3913056000u, 0x80000000u, "2024-01-01T00:00:00.500")]
    [InlineData(0u, 0u, null)]
    public void Network_time_counts_from_1900(uint seconds, uint fraction, string? expected)
    {
        var packet = new byte[48];
        // The transmit time stands in the last eight bytes of the packet, high byte first: whole
        // seconds since 1900, then a fraction in units of 1/2^32 second. So 0x80000000 is half a
        // second. Zero in both means that no time was set, and TryRead refuses it.
        BinaryPrimitives.WriteUInt32BigEndian(packet.AsSpan(40), seconds);
        BinaryPrimitives.WriteUInt32BigEndian(packet.AsSpan(44), fraction);
        Assert.Equal(expected, GoogleNTPTimeGetter.TryRead(packet, out var date) ? date.ToString("yyyy-MM-ddTHH:mm:ss.fff") : null);
    }

    /// <summary>
    /// A day that has begun counts as a whole one: 27 hours are told as 2 days. Below one day the
    /// exact time is shown, and zero reads as finished.
    /// </summary>
    [Theory]
    [InlineData("1.03:00:00", "2 Days left")]
    [InlineData("23:59:59", "23:59:59")]
    [InlineData("00:00:00", "Finished")]
    public void What_is_left_is_told_in_days_or_on_the_last_day_exactly(string left, string text) =>
        Assert.Equal(text, TimeSpan.Parse(left).ToRemainTimeText());
}
