/*
 * Runs an HttpHost inside the test process and checks how it treats held replies, web sockets,
 * shutdown and a start that fails. Room is the service added for this: its held GET and its
 * upgraded socket share one TaskCompletionSource, so a word sent on the socket answers the waiting
 * request. The other two tests need no Room; they look at Started, the log and the folder the host
 * leaves behind.
 */
using System.Net;
using System.Net.WebSockets;

namespace Orbolo.Tests;

/// <summary>What the host does for services that keep connections, tried with a small room of its own.</summary>
public class HostTests : CoreTest
{
    /// <summary>
    /// Port 0 lets the system pick a free port, so the real address has to be read from host.Url.
    /// </summary>
    static readonly IPEndPoint anyPort = new(IPAddress.Loopback, 0);
    static readonly CancellationToken never = CancellationToken.None;

    sealed class Room(ServerCore server) : Service(server)
    {
        /// <summary>
        /// Continuations run asynchronously, so completing the reply does not run the waiting
        /// request's code inside the after-commit action.
        /// </summary>
        readonly TaskCompletionSource<Reply> firstWord = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public TaskCompletionSource Left { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public override IEnumerable<Route> Routes =>
        [
            Get("/wait", _ => Reply.Later(firstWord.Task)) with { Access = Access.Open },
            Get("/talk",
                call => Reply.Upgrade(new ServerSocket(Server, text => Hear(call, text), Left.SetResult))) with { Access = Access.Open },
        ];

        void Hear(Call call, string text)
        {
            // Both actions are queued before the refusal is thrown, so they run only if the call
            // commits: "rude" brings a close frame, not "RUDE". TrySetResult tolerates a second
            // committed word, where SetResult would throw.
            Server.AfterCommit(() => call.Request.Socket!.Send(text.ToUpperInvariant()));
            Server.AfterCommit(() => firstWord.TrySetResult(Reply.Plain(text)));
            Refusal.Unless(text != "rude", "go away");
        }
    }

    [Fact]
    public async Task A_held_request_and_a_socket_hear_only_what_was_committed()
    {
        // Assigned by the callback that adds the service to the host's own server, hence the
        // null-forgiving use at the end.
        Room? room = null;
        using var host = new HttpHost(anyPort, Settings with { MoreServices = server => [room = new Room(server)] });
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        var waiting = http.GetStringAsync(host.Url + "/wait");
        using var socket = new ClientWebSocket();
        await socket.ConnectAsync(new Uri(host.Url.Replace("http", "ws") + "/talk"), http, never);

        // Two fragments form one message, so Hear gets "hello" once and a single "HELLO" comes
        // back.
        await socket.SendAsync("hel"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: false, never);
        await socket.SendAsync("lo"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, never);
        await socket.SendAsync("rude"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, never);

        var buffer = new byte[100];
        Assert.Equal("HELLO", Encoding.UTF8.GetString(buffer, 0, (await socket.ReceiveAsync(buffer, never)).Count));
        Assert.Equal(WebSocketMessageType.Close, (await socket.ReceiveAsync(buffer, never)).MessageType);
        Assert.Equal("hello", await waiting);
        await room!.Left.Task.WaitAsync(TimeSpan.FromSeconds(20));
    }

    /// <summary>As the main thread of a game after its last frame.</summary>
    sealed class NoMoreFrames : SynchronizationContext
    {
        /// <summary>
        /// Dropping the work means that an await which captured this context would never resume,
        /// and Join would hang.
        /// </summary>
        public override void Post(SendOrPostCallback work, object? state)
        {
        }
    }

    [Fact]
    public void The_server_stops_in_good_order_without_the_thread_that_ends_it()
    {
        var folder = Path.Combine(UseFolder(), "hosted");
        var host = new HttpHost(anyPort, Settings with { Folder = folder });
        Assert.True(host.Started.Result);
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        Assert.Contains("US", http.GetStringAsync(host.Url + "/country").Result);

        var ending = new Thread(() =>
        {
            SynchronizationContext.SetSynchronizationContext(new NoMoreFrames());
            host.Dispose();
        });
        ending.Start();
        ending.Join();
        Assert.Equal(["lock", Database.FileName], Directory.GetFiles(folder).Select(Path.GetFileName).Order()); // its journal is gone
    }

    [Fact]
    public async Task A_server_that_cannot_start_says_why_and_keeps_nobody_waiting()
    {
        // A file stands where the folder should be. The constructor still returns; the failure
        // shows as Started being false, a failed request and one logged line with the path.
        var file = Path.Combine(UseFolder(), "a file");
        File.WriteAllText(file, "");
        using var host = new HttpHost(anyPort, Settings with { Folder = file });
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });

        await Assert.ThrowsAsync<HttpRequestException>(() => http.GetStringAsync(host.Url + "/country"));
        Assert.False(await host.Started);
        Assert.Contains("a file", Assert.Single(Logged));
        Logged.Clear();
    }
}
