using System.Net.WebSockets;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;

namespace Orbolo.Server;

/// <summary>Carries texts between a real WebSocket and a service. A client that reads too slowly, or sends too much, is dropped.</summary>
sealed class WebSocketLink : ISocketPeer
{
    const int MostUnsent = 1000;

    static readonly TimeSpan farewell = TimeSpan.FromSeconds(5);

    readonly Channel<string> unsent = Channel.CreateBounded<string>(MostUnsent);

    public void Send(string text)
    {
        if (!unsent.Writer.TryWrite(text))
            Close();
    }

    /// <summary>What was sent before still goes out.</summary>
    public void Close() => unsent.Writer.TryComplete();

    public async Task Run(HttpContext http, ServerSocket service, CancellationToken ended)
    {
        try
        {
            using var socket = await http.WebSockets.AcceptWebSocketAsync();
            using var over = CancellationTokenSource.CreateLinkedTokenSource(ended);
            Task[] directions = [Listen(socket, service, over.Token), Speak(socket, over.Token)];
            await Task.WhenAny(directions);
            Close();
            over.CancelAfter(farewell);
            await Task.WhenAll(directions);
        }
        catch (WebSocketException)
        {
            // The client went away without a word.
        }
        finally
        {
            service.Closed();
        }
    }

    static async Task Listen(WebSocket socket, ServerSocket service, CancellationToken over)
    {
        var buffer = new byte[Limits.Body];
        for (var length = 0; length < buffer.Length;)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), over);
            length += part.Count;
            if (part.MessageType != WebSocketMessageType.Text)
                return;
            if (!part.EndOfMessage)
                continue;
            if (!service.Receive(Encoding.UTF8.GetString(buffer, 0, length)))
                return;
            length = 0;
        }
    }

    async Task Speak(WebSocket socket, CancellationToken over)
    {
        await foreach (var text in unsent.Reader.ReadAllAsync(over))
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, over);
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, over);
    }
}
