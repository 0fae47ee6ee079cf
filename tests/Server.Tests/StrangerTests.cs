using System.Net.Sockets;
using System.Net.WebSockets;

namespace Orbolo.Tests;

/// <summary>One sender, or one line with eleven networks, behind a proxy and with more connections than the server holds.</summary>
public sealed class StrangerTests : IDisposable
{
    const int Files = 1200, Connections = 700;
    const string Handshake = "/chat/socket/?EIO=4&transport=polling";

    readonly string data = Directory.CreateTempSubdirectory("orbolo-serve-").FullName;
    readonly ServeProcess server;

    public StrangerTests()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There is no ulimit.");
        server = new ServeProcess(data, Files);
    }

    [Theory]
    [InlineData("POST /boards/players/list HTTP/1.1\nContent-Length: 60000")]
    [InlineData("POST /boards/players/list HTTP/1.1\nContent-Length: 60000", "2001:db8:1:NETWORK::1")]
    [InlineData("POST /saves/UpdateData HTTP/1.1\nTransfer-Encoding: chunked")]
    [InlineData("""
        GET SESSION HTTP/1.1
        Connection: Upgrade
        Upgrade: websocket
        Sec-WebSocket-Version: 13
        Sec-WebSocket-Key: MDEyMzQ1Njc4OWFiY2RlZg==
        """)]
    public async Task One_sender_keeps_nobody_else_out(string request, string senders = "192.0.2.1")
    {
        var head = $"{request.Replace("SESSION", await Begin("192.0.2.1"))}\nHost: x\nX-Forwarded-For: ";
        List<TcpClient> strangers = [];
        for (var i = 0; i < Connections; i++)
        {
            var bytes = Encoding.ASCII.GetBytes($"{head}{senders.Replace("NETWORK", $"{i % 11}")}\n\n".ReplaceLineEndings("\r\n"));
            strangers.Add(new(server.Http.BaseAddress!.Host, server.Http.BaseAddress.Port));
            strangers[^1].Client.Send(bytes, 0, bytes.Length, SocketFlags.None, out _); // it may be closed already
        }

        using var newcomer = new ClientWebSocket();
        newcomer.Options.SetRequestHeader("X-Forwarded-For", "192.0.2.2");
        var address = new UriBuilder(new Uri(server.Http.BaseAddress!, await Begin("192.0.2.2"))) { Scheme = "ws" };
        await newcomer.ConnectAsync(address.Uri, TestContext.Current.CancellationToken);

        strangers.ForEach(static stranger => stranger.Dispose());
    }

    /// <summary>Over a connection of its own. Answers the address of a chat's session.</summary>
    async Task<string> Begin(string sender)
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = server.Http.BaseAddress };
        http.DefaultRequestHeaders.Add("X-Forwarded-For", sender);
        return $"{Handshake}&sid={JsonNode.Parse((await http.GetStringAsync(Handshake))[1..])!["sid"]}";
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(data, recursive: true);
    }
}
