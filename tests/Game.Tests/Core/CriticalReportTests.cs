/*
 * Checks when failures are reported to a collector over the web and how repeats are merged. The
 * constructor writes a configuration with the collector's address and puts a fake message handler
 * in place of the network, so both must happen before anything is sent. Tests call DebugWrapper or
 * FastlogLight, then use Sent to run frames until the queries have arrived.
 */
using System.Net;
using WebRequest = Orbolo.Engine.WebRequest;

namespace Orbolo.Tests;

public class CriticalReportTests : GameTest
{
    protected override string Content => Folder;

    /// <summary>Stands for the collector.</summary>
    sealed class Collector : HttpMessageHandler
    {
        public readonly List<string> Queries = [];

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            // Requests arrive on other threads, and List isn't made for concurrent writes.
            lock (Queries)
                Queries.Add(request.RequestUri!.Query);
            return Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK));
        }
    }

    readonly Collector collector = new();

    public CriticalReportTests()
    {
        Storage.Write(
            Path.Combine(Folder, "data", Configuration.FileName + ".json"), """{"FastLogUrl":"https://collector.test/?source=game"}"""u8);
        WebRequest.AnswerWith(collector);
    }

    public override void Dispose()
    {
        // The handler is held statically, so it has to be taken out again or later tests would
        // send to this collector.
        WebRequest.AnswerWith(null);
        base.Dispose();
    }

    /// <summary>Requests travel on other threads; the frames let their answers come in.</summary>
    List<string> Sent(int count)
    {
        // Gives up after 500 rounds of at least 2 ms, so a request that never comes fails the
        // caller's assertion and doesn't hang the run.
        for (var i = 0; i < 500 && collector.Queries.Count < count; i++, Thread.Sleep(2))
            Frame();
        return collector.Queries;
    }

    [Fact]
    public void A_failure_is_reported_from_the_second_run_on_and_once()
    {
        DebugWrapper.Initialize();
        Assert.False(DebugWrapper.TrySendCritical("play", "Board", "Load", "no file"));
        // The first run sends nothing but stores the failure's key in the preferences, where the
        // run after Restart finds it and may send.
        Assert.Equal("play, Board, Load, no file", Preferences.GetText("AllErrorKeys"));
        Assert.False(DebugWrapper.TrySendCritical("play", "Board", "Load", "another, in the pause"));

        Restart();
        DebugWrapper.Initialize();
        Assert.True(DebugWrapper.TrySendCritical("play", "Board", "Load", "no file"));
        // Six seconds pass here, so the next refusal is due to the key having been sent and not to
        // the pause.
        Frame(count: 2, seconds: 3);
        Assert.False(DebugWrapper.TrySendCritical("play", "Board", "Load", "no file"));
        Assert.Contains("v4=no%20file", Assert.Single(Sent(1)));
        ExpectFailure("TrySendCritical::play, Board, Load, no file");
    }

    [Fact]
    public void Repeats_are_counted_for_five_seconds()
    {
        for (var i = 0; i < 4; i++)
        {
            FastlogLight.SendCriticalLog(["a&b", null]);
            // The step comes after the second call and ends the five-second window, so four equal
            // calls make three requests, one of them carrying a count of 3.
            if (i == 1)
                Clock.Advance(6);
        }

        var queries = Sent(3);
        Assert.Equal(3, queries.Count);
        // The ampersand must be escaped or it would split the value in two; the null part still
        // gets its key.
        Assert.All(queries, query => Assert.Contains("&v1=a%26b&v2=", query));
        // The address already has a query, so the fields are appended to it. Only requests sent
        // before the clock moved carry this time, hence Contains and not All.
        Assert.Contains(
            queries, query => query.StartsWith("?source=game&event=critical&logdate=2026-03-01%2012%3A00%3A00%20GMT&a=orbolo&b="));
        Assert.Single(queries, query => query.EndsWith("&duplicate_count=3"));
    }
}
