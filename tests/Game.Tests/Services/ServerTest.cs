using System.Net;
using WebRequest = Orbolo.Engine.WebRequest;

namespace Orbolo.Tests.Services;

/// <summary>A game that is online, with a server that the test plays itself.</summary>
public abstract class ServerTest : GameTest
{
    readonly Server server = new();

    protected ServerTest()
    {
        WebRequest.AnswerWith(server);
        Reachability.Tell(NetworkKind.Local);
    }

    /// <summary>Requests so far, as "METHOD address body".</summary>
    protected List<string> Asked => server.Asked;

    /// <summary>What comes back. A request that isn't answered stays open.</summary>
    protected Func<HttpRequestMessage, HttpResponseMessage?> Answer { set => server.Answer = value; }

    protected static HttpResponseMessage Says(string text, HttpStatusCode status = HttpStatusCode.OK) => new(status) { Content = new StringContent(text) };

    /// <summary>Steps frames until it holds. Requests run on workers, so it takes a little real time too.</summary>
    protected void Until(Func<bool> condition)
    {
        for (var i = 0; i < 5000 && !condition(); i++)
        {
            Frame();
            Thread.Sleep(1);
        }
        Assert.True(condition());
    }

    protected T Result<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Result;
    }

    public override void Dispose()
    {
        WebRequest.AnswerWith(null);
        Reachability.Tell(null);
        base.Dispose();
    }

    sealed class Server : HttpMessageHandler
    {
        public readonly List<string> Asked = [];
        public Func<HttpRequestMessage, HttpResponseMessage?> Answer = _ => throw new HttpRequestException("nobody there");

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            var body = request.Content is null ? "" : await request.Content.ReadAsStringAsync(stop);
            lock (Asked) Asked.Add($"{request.Method} {request.RequestUri} {body}".Trim());
            if (Answer(request) is { } answer)
                return answer;
            await Task.Delay(Timeout.Infinite, stop);
            throw new OperationCanceledException(stop);
        }
    }
}
