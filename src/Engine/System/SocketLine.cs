using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Orbolo.Engine;

/// <summary>One message of a WebSocket: a text, or else bytes.</summary>
public sealed record SocketFrame(string? Text, byte[]? Bytes = null);

/// <summary>A WebSocket as a frame of the game needs it: no call waits or throws.</summary>
public interface ISocketLine : IDisposable
{
    /// <summary>It has ended, or never opened, and all that it brought has been taken.</summary>
    bool IsClosed { get; }

    /// <summary>What is sent before it is open goes out then.</summary>
    void Send(SocketFrame frame);

    bool TryReceive(out SocketFrame frame);
}

/// <summary>A real WebSocket, which runs beside the game.</summary>
public sealed class SocketLine : ISocketLine
{
    const int LargestMessage = 4 << 20;

    readonly Channel<SocketFrame> unsent = NewQueue(), arrived = NewQueue();
    readonly CancellationTokenSource stop = new();

    SocketLine(string url) => Task.Run(() => Run(url));

    /// <summary>A test joins the two ends in memory; null for the real network.</summary>
    public static Func<Uri, ISocketLine>? OpenNearby { get; set; }

    public bool IsClosed => arrived.Reader.Completion.IsCompleted;

    public static ISocketLine Open(string url) => OpenNearby?.Invoke(new Uri(url)) ?? new SocketLine(url);

    public void Send(SocketFrame frame) => unsent.Writer.TryWrite(frame);

    public bool TryReceive(out SocketFrame frame) => arrived.Reader.TryRead(out frame!);

    public void Dispose() => stop.Cancel();

    static Channel<SocketFrame> NewQueue() => System.Threading.Channels.Channel.CreateUnbounded<SocketFrame>();

    async Task Run(string url)
    {
        using var socket = new ClientWebSocket();
        socket.Options.Proxy = new ProxyBeyondLoopback();
        try
        {
            await socket.ConnectAsync(new Uri(url), stop.Token);
            await await Task.WhenAny(Listen(socket), Speak(socket));
        }
        catch (Exception exception) when (exception is WebSocketException or OperationCanceledException or IOException or ArgumentException)
        {
            // That it is closed is all that its owner needs to know.
        }
        finally
        {
            stop.Cancel();
            arrived.Writer.TryComplete();
        }
    }

    async Task Listen(WebSocket socket)
    {
        var buffer = new byte[16 << 10];
        var message = new MemoryStream();
        while (message.Length < LargestMessage)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(), stop.Token);
            if (part.MessageType == WebSocketMessageType.Close)
                return;
            message.Write(buffer, 0, part.Count);
            if (!part.EndOfMessage)
                continue;
            var bytes = message.ToArray();
            arrived.Writer.TryWrite(part.MessageType == WebSocketMessageType.Text ? new(Encoding.UTF8.GetString(bytes)) : new(null, bytes));
            message.SetLength(0);
        }
    }

    async Task Speak(WebSocket socket)
    {
        await foreach (var (text, bytes) in unsent.Reader.ReadAllAsync(stop.Token))
        {
            var kind = text is null ? WebSocketMessageType.Binary : WebSocketMessageType.Text;
            await socket.SendAsync(bytes ?? Encoding.UTF8.GetBytes(text!), kind, endOfMessage: true, stop.Token);
        }
    }
}
