using System.Net.WebSockets;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;

namespace Orbolo.Server;

/// <summary>Carries texts between a real WebSocket and a service. A client that reads too slowly, or sends too much, is dropped.</summary>
sealed class WebSocketLink : ISocketPeer
{
    /// <summary>In bytes, beyond what the system takes. All links together may hold more than a little only up to a limit.</summary>
    const int MostUnsent = SocketSession.MostUnsent, AlwaysGranted = 32 << 10, MostOfAll = 64 << 20;

    const int UsualMessage = 1 << 10;

    static readonly TimeSpan farewell = TimeSpan.FromSeconds(5);

    static long waitingOfAll;

    readonly Channel<byte[]> unsent = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    readonly TaskCompletionSource closing = new(TaskCreationOptions.RunContinuationsAsynchronously);
    long waiting;

    public void Send(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        var mine = Interlocked.Add(ref waiting, bytes.Length);
        var all = Interlocked.Add(ref waitingOfAll, bytes.Length);
        if (mine <= MostUnsent && (mine <= AlwaysGranted || all <= MostOfAll) && unsent.Writer.TryWrite(bytes))
            return;
        Release(bytes);
        Close();
    }

    /// <summary>What was sent before still goes out, if the client takes it soon.</summary>
    public void Close()
    {
        unsent.Writer.TryComplete();
        closing.TrySetResult();
    }

    /// <param name="receive">False when the connection is to be closed.</param>
    /// <param name="closed">Called once, whichever side ended the connection.</param>
    public async Task Run(HttpContext http, Func<string, Task<bool>> receive, Action closed, CancellationToken ended)
    {
        try
        {
            using var socket = await http.WebSockets.AcceptWebSocketAsync();
            using var over = CancellationTokenSource.CreateLinkedTokenSource(ended);
            Task[] directions = [Listen(socket, receive, over.Token), Speak(socket, over.Token)];
            await Task.WhenAny([closing.Task, .. directions]);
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
            Close();
            while (unsent.Reader.TryRead(out var bytes))
                Release(bytes);
            closed();
        }
    }

    void Release(byte[] bytes)
    {
        Interlocked.Add(ref waiting, -bytes.Length);
        Interlocked.Add(ref waitingOfAll, -bytes.Length);
    }

    async Task Listen(WebSocket socket, Func<string, Task<bool>> receive, CancellationToken over)
    {
        var buffer = new byte[UsualMessage];
        for (var length = 0; length < Limits.Body;)
        {
            if (length == buffer.Length)
                Array.Resize(ref buffer, length * 2);
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), over);
            length += part.Count;
            if (part.MessageType != WebSocketMessageType.Text)
                return;
            if (!part.EndOfMessage)
                continue;
            if (!closing.Task.IsCompleted && !await receive(Encoding.UTF8.GetString(buffer, 0, length)))
                return;
            length = 0;
        }
    }

    async Task Speak(WebSocket socket, CancellationToken over)
    {
        await foreach (var bytes in unsent.Reader.ReadAllAsync(over))
            try
            {
                await socket.SendAsync(bytes, WebSocketMessageType.Text, endOfMessage: true, over);
            }
            finally
            {
                Release(bytes);
            }
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, over);
    }
}
