/*
 * Runs the game's network clients against a test server and checks that both sides agree on time,
 * configuration, encryption and failures. The base class creates the server on the test's own
 * Clock and then restarts the game, so the server's address is configured before a test begins. A
 * test first sets up the server, then sends a request, and Until or Result steps frames until the
 * answer is there. Waiting is therefore measured in played time.
 */
using System.Text.Json.Nodes;
using ZelqModule.Network;
using ZelqModule.TimeUtility;
using ZelqPlatform.RemoteConfig;

namespace Orbolo.Tests.Backend;

/// <summary>The game's own clients against the real back end.</summary>
public class HarnessTests : OnlineTest
{
    /// <summary>
    /// FillIn gets the template in quotes, and Trim takes them off again to leave the bare address.
    /// It is worked out on each use.
    /// </summary>
    static string CreateId => ServerAddress.FillIn("\"{server}/account/auth/CreateId\"").Trim('"');

    [Fact]
    public void The_game_goes_by_the_time_and_the_configuration_of_its_server()
    {
        Server.ClockAhead = TimeSpan.FromDays(3);
        Server.Configure("maxLevel", "77");

        // Until measures by Clock.Elapsed, so this allows a tenth of a second of played time.
        Until(() => ServerTime.Instance.IsValidServerTime, withinSeconds: 0.1f);
        Assert.Equal(Clock.UtcNow.AddDays(3), ServerTime.Instance.GetServerTime(), TimeSpan.FromSeconds(1));
        Assert.True(Result(KestromRemoteConfig.GetInstance.FetchAndActivateAsync()));
        Assert.Equal(77, KestromRemoteConfig.GetInstance.GetValue("maxLevel").LongValue);
    }

    [Fact]
    public void Game_and_server_speak_one_cipher()
    {
        Server.Operate("message", "all", "Grüße", "Hello");
        var address = Configuration.Get("ControlCenterHost", "") + "/api/v2/profile?data=";

        var reply = Result(QuennickRequest.GetAsync(address, new Dictionary<string, string> { ["vid"] = "1" }));
        Assert.Equal("Grüße", Uri.UnescapeDataString((string)JsonNode.Parse(reply!)!["message"]![0]!["title"]!));
    }

    [Fact]
    public void The_time_is_fetched_again_after_the_computer_has_slept()
    {
        Until(() => ServerTime.Instance.IsValidServerTime);
        Frame(600);
        // Ten minutes of plain frames cause no second fetch; the one GET is the first request for
        // the time.
        Assert.Equal(1, Server.Exchanges.Count(exchange => exchange.Request.Method == "GET"));

        Clock.UtcNow += TimeSpan.FromHours(8); // and the clock that counts seconds stood still
        Frame(120);
        // A time still reckoned from the first fetch by counted seconds would be eight hours
        // behind here.
        Assert.Equal(Clock.UtcNow, ServerTime.Instance.GetServerTime(), TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void A_request_is_answered_inside_the_call_and_alike_in_every_run()
    {
        var first = new WebRequest("POST", CreateId).Send();
        Assert.True(first.IsCompleted);

        // A new server on the same clock and content must give the same text, so nothing in the
        // reply may differ from run to run.
        using var again = new TestServer(Clock, Content, Failed);
        Assert.Contains("accessToken", first.Result.Text);
        Assert.Equal(first.Result.Text, new WebRequest("POST", CreateId).Send().Result.Text);
    }

    /// <summary>
    /// The last column tells how far the request got: a lost request creates no account, while a
    /// lost reply leaves one behind although the game sees an error. A delay of 2 s stays under the
    /// timeout of 3 s and succeeds; an endless one ends at 3 s.
    /// </summary>
    [Theory]
    [InlineData("down", WebOutcome.ConnectionError, 0, 0)]
    [InlineData("request lost", WebOutcome.ConnectionError, 0, 0)]
    [InlineData("reply lost", WebOutcome.ConnectionError, 0, 1)]
    [InlineData("slow", WebOutcome.Success, 2, 1)]
    [InlineData("hangs", WebOutcome.ConnectionError, 3, 1)]
    public void Trouble_on_the_way_is_played_by_the_frames(string trouble, WebOutcome outcome, double seconds, int accounts)
    {
        Server.IsDown = trouble == "down";
        Server.DelaySeconds = trouble switch { "slow" => 2, "hangs" => double.PositiveInfinity, _ => 0 };
        if (trouble == "request lost")
            Server.LoseNextRequest("/CreateId");
        if (trouble == "reply lost")
            Server.LoseNextReply("/CreateId");

        Assert.Equal(outcome, Result(new WebRequest("POST", CreateId) { Timeout = 3 }.Send()).Outcome);
        // Elapsed is compared as a total, so nothing before the request may step a frame.
        Assert.Equal(seconds, Clock.Elapsed, 0.05);
        Assert.Equal(accounts, Server.Core.Get<Orbolo.Server.Accounts>().All().Count);
    }

    [Fact]
    public void Maintenance_blocks_the_game_until_its_end_whatever_the_device_clock_says()
    {
        Server.ClockAhead = TimeSpan.FromDays(-2);
        Server.Operate("maintenance", "45");

        Result(WebRequestHelper.Get(CreateId.Replace("account/auth/CreateId", "country"), 5));
        // The end is expected in device time, 45 minutes from Clock.UtcNow. The server's own clock
        // is two days behind, so its time taken over as it stands would give an end long past.
        Assert.Equal(Clock.UtcNow.AddMinutes(45), WebRequestHelper.GetServiceUnavailableUntilUtc()!.Value, TimeSpan.FromSeconds(2));
    }
}
