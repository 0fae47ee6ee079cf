/*
 * Replays recorded Socket.IO dialogues against both ends of the chat connection. The first test
 * speaks the client's frames to the game's server over a socket line and compares the answers; the
 * second lets the game's client poll a Replay that speaks the server's frames. Recorded reads the
 * dialogues, and their order is the rule: a frame that is missing or out of turn stops the
 * exchange and fails the test.
 */
using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Orbolo.Sockets;
using ZelqPlatform.Band.Database.ZelquarServer;
using ZelqPlatform.Band.Database.ZelquarServer.Parser;
using Request = Orbolo.Server.Request;

namespace Orbolo.Tests;

/// <summary>Each end of the chat socket against what it once said with the reference implementation of the other end.</summary>
public class SocketExchangeTests : OnlineTest
{
    [Fact]
    public void The_server_answers_a_foreign_client_as_recorded()
    {
        var ann = new TestChatter(Server.Core, Server.NewPlayer(), "Ann");
        ann.Found("Foxes");
        var handshake = Server.Core.Handle(new Request("GET", "/chat/socket/") { Query = "EIO=4&transport=polling" }).Text;
        var sid = Regex.Match(handshake, "[0-9a-f]{32}").Value;
        // This is Engine.IO's change from polling to a WebSocket. The line is opened with the sid
        // of the handshake, 2probe must be answered by 3probe, and 5 completes the change, after
        // which the recorded frames can follow.
        using var line = SocketLine.Open($"ws://127.0.0.1/chat/socket/?EIO=4&transport=websocket&sid={sid}");
        line.Send(new("2probe"));
        Assert.Equal("3probe", Next());
        line.Send(new("5"));

        // "6" ended a poll, and here none is held.
        var exchange = Recorded("foreign-client").FindAll(frame => frame.Text != "6");
        Assert.Equal(Steady(exchange[0].Text), Steady(handshake));
        // The first recorded frame is the handshake, which is compared above, so the loop skips
        // it. The recording holds TOKEN, TEAM and USER where this run has its own values.
        foreach (var (isFromClient, text) in exchange.Skip(1))
        {
            var frame = text.Replace("TOKEN", ann.Player.Token).Replace("TEAM", ann.TeamId).Replace("USER", ann.Id);
            if (isFromClient)
                line.Send(new(frame));
            else
                Assert.Equal(Steady(frame), Steady(Next()));
        }
        Assert.Equal("1", Next());

        string Next()
        {
            // A frame once received is kept: the null check stops Until from taking a second one
            // off the line.
            SocketFrame? frame = null;
            Until(() => frame is not null || line.TryReceive(out frame));
            return frame!.Text!;
        }
    }

    [Fact]
    public void The_client_answers_a_foreign_server_as_recorded()
    {
        var exchange = new Queue<(bool, string)>(Recorded("foreign-server"));
        var heard = new List<string>();
        Engine.WebRequest.AnswerNearby(new Replay(exchange));
        var manager = new SocketManager(
            "http://127.0.0.1/chat/socket/", new ChatPacketParser()) { Auth = () => new ConnectAuthData("TOKEN") };
        manager.Socket.On("requestInfo", () => manager.Socket.Emit("responseInfo", new SendInfo("USER")));
        manager.Socket.On<ChatLogData>("chat", chat => heard.Add(chat.context));
        manager.Socket.On<byte[]>("bytes", bytes => heard.Add(Convert.ToHexString(bytes)));
        manager.Open();

        // The queue is shared with Replay. Empty, it proves that the whole dialogue took place in
        // order, because a wrong word from the client leaves the expected frame at the head and
        // holds back what follows.
        Until(() => exchange.Count == 0, withinSeconds: 2);
        Assert.Equal(["Grüße \"x\" 🎉 USER", "010203"], heard);
        Assert.Equal(SocketState.Open, manager.State);
    }

    /// <summary>
    /// A line is a mark, one separator and the text, so "&gt; 40" gives (true, "40"). Lines that
    /// start with # are skipped. An empty line would throw, as its first character is read.
    /// </summary>
    static List<(bool IsFromClient, string Text)> Recorded(string name) =>
    [
        .. File.ReadLines(Path.Combine(ContentSources.Folder, $"../tests/Game.Tests/Teams/Exchanges/{name}.txt"))
            .Where(line => line[0] != '#')
            .Select(line => (line[0] == '>', line[2..])),
    ];

    /// <summary>Without the ids and times that differ from run to run.</summary>
    static string Steady(string frame) => Regex.Replace(frame, @"[0-9a-f]{32}|\d{4}-[\d\-T:.]+Z", "*");

    /// <summary>Plays the server's frames by long polling. It goes on only when the client has said the very next one of its own.</summary>
    sealed class Replay(Queue<(bool IsFromClient, string Text)> exchange) : INearbyServer
    {
        public Func<HttpResponseMessage?> Take(HttpRequestMessage request)
        {
            // A request without a sid opens the session. No upgrades are offered, so the client
            // stays with polling.
            if (!request.RequestUri!.Query.Contains("sid="))
                return () => Answer("""0{"sid":"s","upgrades":[],"pingInterval":700,"pingTimeout":2000}""");
            // A request without a body is a poll. The queue is looked at when the returned
            // function is called, and null means no answer yet, so the poll hangs while a frame of
            // the client is due.
            if (request.Content is null)
                return () => exchange.TryPeek(out var next) && !next.IsFromClient ? Answer(exchange.Dequeue().Text) : null;

            // One post can carry several frames, parted by the record separator. A frame that
            // isn't the expected one is passed over without an error, and the queue stays where it
            // is.
            foreach (var frame in new StreamReader(request.Content.ReadAsStream()).ReadToEnd().Split('\u001e'))
                if (exchange.TryPeek(out var next) && next == (true, frame))
                    exchange.Dequeue();
            return () => Answer("ok");
        }

        static HttpResponseMessage Answer(string text) =>
            new(HttpStatusCode.OK) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes(text)) };
    }
}
