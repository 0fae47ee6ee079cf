/*
 * Tests web requests and the network checker against a server that each test plays through Answer.
 * A reply, a null that leaves the request open, or an exception for a broken network is set first;
 * then Result, Until or Frame steps the game until the helper has dealt with it. Asked lists what
 * reached the server, so a request that was held back shows by its absence. Time passes through
 * frames or Clock.Advance, not by real waiting.
 */
using System.Net;
using ZelqModule.Network;

namespace Orbolo.Tests.Services;

public class WebRequestHelperTests : ServerTest
{
    const string Url = "https://game.test/call";

    [Fact]
    public void A_post_carries_its_text_and_headers_and_brings_the_answer()
    {
        // Read inside the answer, while the request is at hand, since Asked keeps only its method,
        // address and body.
        string? type = null, key = null;
        Answer = request =>
        {
            // The content type belongs to the content's headers and apikey to the request's,
            // though both are passed in one dictionary.
            type = request.Content!.Headers.ContentType?.ToString();
            key = request.Headers.GetValues("apikey").Single();
            return Says("""{"ok":1}""");
        };

        var (error, text) =
            Result(
                WebRequestHelper.Post(
                    Url, "{}", 5, new Dictionary<string, string> { ["Content-Type"] = "application/json", ["apikey"] = "me" }));

        Assert.Equal(("""{"ok":1}""", 200, null), (text, error.responseCode, error.text));
        Assert.Equal(("application/json", "me"), (type, key));
        Assert.Equal([$"POST {Url} {{}}"], Asked);
    }

    [Fact]
    public void Silence_ends_after_the_time_out_and_a_pause_doesnt_count()
    {
        Answer = _ => null;
        var get = WebRequestHelper.Get(Url, 2);

        // Ten frames of 0.6 seconds make 6, three times the limit of 2, and the request is still
        // open: frames this long don't count in full. The seven of 0.4 below make 2.8 and end it.
        Frame(10, seconds: 0.6f);
        Assert.False(get.IsCompleted);
        Frame(7, seconds: 0.4f);

        var (error, text) = get.Result;
        Assert.Equal((true, "timeout", 0, null), (error.isNetworkError, error.text, error.responseCode, text));
    }

    [Fact]
    public void An_answer_that_is_too_large_is_no_success()
    {
        Answer = _ =>
        {
            var answer = Says("");
            // Only the header claims this size, 2 to the power of 40 bytes; the body is empty. The
            // announced length alone must be enough to refuse the answer.
            answer.Content.Headers.ContentLength = 1L << 40;
            return answer;
        };
        Assert.True(Result(WebRequestHelper.Get(Url, 5)).Item1.isNetworkError);
    }

    [Fact]
    public void A_stopped_request_calls_back_and_the_first_id_is_2()
    {
        Answer = _ => null;
        WebRequestError? ended = null;
        var id = WebRequestHelper.Get(Url, 5, (error, _) => ended = error, null);
        Assert.Equal(2, id);

        // An id that no request has must leave the open one alone.
        WebRequestHelper.StopRequest(99);
        Frame();
        Assert.Null(ended);
        WebRequestHelper.StopRequest(id);
        Frame(2);
        Assert.Equal("canceled", ended?.text);
    }

    [Theory]
    [InlineData("Sun, 01 Mar 2026 13:00:00 GMT", 3600, true)]
    [InlineData("Sunday, 01-Mar-26 13:00:00 GMT", 3600, true)]
    [InlineData("Sun, 01 Mar 2026 11:00:00 GMT", 1200, false)]
    [InlineData("120", 1200, false)]
    [InlineData(null, 1200, false)]
    public void A_host_that_is_unavailable_is_left_alone(string? retryAfter, int seconds, bool isNamed)
    {
        Clock.UtcNow = Clock.UtcNow.AddDays(3); // the device's clock is wrong; the server's counts
        Answer = _ =>
        {
            var answer = Says("later", HttpStatusCode.ServiceUnavailable);
            answer.Headers.Date = new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);
            if (retryAfter is not null)
                answer.Headers.TryAddWithoutValidation("Retry-After", retryAfter);
            return answer;
        };
        var (first, text) = Result(WebRequestHelper.Get(Url, 5));
        Assert.Equal(("later", true), (text, first.isServiceUnavailable));

        Answer = _ => Says("fine");
        // Another scheme, port, path and spelling, but the same host: the request fails at once
        // and Asked stays at 1.
        var (second, _) = Result(WebRequestHelper.Get("http://GAME.test:8443/other", 5));
        Assert.Equal(("service unavailable", 1), (second.text, Asked.Count));
        Assert.Equal(isNamed, WebRequestHelper.GetServiceUnavailableUntilUtc() is not null);

        // Stops 5 seconds short, for example at 3595 of 3600, where the host is still shut; the 5
        // below reach the end.
        Clock.Advance(seconds - 5);
        Assert.True(WebRequestHelper.IsServiceUnavailable());
        Clock.Advance(5);
        Assert.Equal("fine", Result(WebRequestHelper.Get(Url, 5)).Item2);
    }

    [Fact]
    public void A_checker_tells_only_the_changes()
    {
        var told = new List<bool>();
        var key = NetworkChecker.AddCheckerWithHttpHead(Url, 3, 0.1f, 0.5f, told.Add);
        // A 404 is still an answer, so the network counts as there. Waiting for more than two
        // requests shows that repeated success is told once.
        Answer = _ => Says("", HttpStatusCode.NotFound);
        Until(() => told.Count == 1 && Asked.Count > 2);

        Answer = _ => throw new HttpRequestException("gone");
        Until(() => told.Count == 2);
        Answer = _ => Says("");
        Until(() => told.Count == 3);
        // Losing the network itself is told within two frames, without waiting for a request to
        // fail.
        Reachability.Tell(NetworkKind.None);
        Frame(2);
        Assert.Equal([true, false, true, false], told);

        NetworkChecker.RemoveChecker(key);
        // The network is back, but the removed checker must not tell it, so the count stays at 4.
        Reachability.Tell(NetworkKind.Local);
        Frame(60);
        Assert.Equal(4, told.Count);
    }
}
