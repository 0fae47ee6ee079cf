using System.Net;
using WebRequest = Orbolo.Engine.WebRequest;

namespace Orbolo.Tests.Services;

/// <summary>A game that is online, with a server that the test plays itself.</summary>
public abstract class ServerTest : GameTest
{
    readonly Server server = new();

    protected ServerTest()
    {
        WebRequest.AnswerNearby(server);
        Reachability.Tell(NetworkKind.Local);
    }

    /// <summary>Requests so far, as "METHOD address body".</summary>
    protected List<string> Asked => server.Asked;

    /// <summary>What comes back. A request that isn't answered stays open.</summary>
    protected Func<HttpRequestMessage, HttpResponseMessage?> Answer { set => server.Answer = value; }

    protected static HttpResponseMessage Says(string text, HttpStatusCode status = HttpStatusCode.OK) =>
        new(status) { Content = new StringContent(text) };

    /// <summary>
    /// Steps frames until it holds. Answers come inside the call: on a worker, a busy machine let seconds of the game go by.
    /// </summary>
    protected void Until(Func<bool> condition)
    {
        for (var i = 0; i < 5000 && !condition(); i++)
            Frame();
        Assert.True(condition());
    }

    protected T Result<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Result;
    }

    public override void Dispose()
    {
        WebRequest.AnswerNearby(null);
        Reachability.Tell(null);
        base.Dispose();
    }

    sealed class Server : INearbyServer
    {
        public readonly List<string> Asked = [];
        public Func<HttpRequestMessage, HttpResponseMessage?> Answer = _ => throw new HttpRequestException("nobody there");

        public Func<HttpResponseMessage?> Take(HttpRequestMessage request)
        {
            Asked.Add($"{request.Method} {request.RequestUri} {request.Content?.ReadAsStringAsync().Result}".Trim());
            var answer = Answer(request);
            return () => answer;
        }
    }
}
