namespace Orbolo.Sockets;

/// <summary>The kinds of frames of Engine.IO, version 4.</summary>
public enum TransportEvent { Unknown = -1, Open, Close, Ping, Pong, Message, Upgrade, Noop }

/// <summary>
/// The kinds of packets of Socket.IO, revision 5. They travel in frames of the kind <see cref="TransportEvent.Message"/>.
/// </summary>
public enum SocketIOEvent { Unknown = -1, Connect, Disconnect, Event, Ack, Error, BinaryEvent, BinaryAck }

public struct IncomingPacket(TransportEvent transportEvent, SocketIOEvent socketIOEvent, string? space, int id)
{
    /// <summary>There is nothing to deliver.</summary>
    public static readonly IncomingPacket Empty = new(TransportEvent.Unknown, SocketIOEvent.Unknown, null, -1);

    public TransportEvent TransportEvent = transportEvent;
    public SocketIOEvent SocketIOEvent = socketIOEvent;

    /// <summary>-1 for none.</summary>
    public int Id = id;

    public string? Namespace = space;
    public int AttachmentCount;
    public List<ArraySegment<byte>>? Attachments;

    public string? EventName = socketIOEvent switch
    {
        SocketIOEvent.Connect => Socket.Connect,
        SocketIOEvent.Disconnect => Socket.Disconnect,
        SocketIOEvent.Error => Socket.Error,
        _ => "",
    };

    /// <summary>The arguments, unless there is exactly one.</summary>
    public object?[]? DecodedArgs;

    public object? DecodedArg;
}

public readonly record struct OutgoingPacket(string? Payload, List<byte[]>? Attachments = null);

/// <summary>Stands in a packet's text for bytes that follow in a frame of their own.</summary>
public record struct Placeholder(bool _placeholder, int num);

public record struct ConnectResponse(string? sid);

/// <param name="code">0 when the transport failed, and for what the server says without a number.</param>
public record struct SocketError(string? message, int code = 0);

/// <summary>Reads and writes what a <see cref="SocketManager"/> carries.</summary>
public interface IPacketParser
{
    IncomingPacket Parse(SocketManager manager, string data);

    IncomingPacket Parse(SocketManager manager, ArraySegment<byte> data, TransportEvent transportEvent);

    IncomingPacket MergeAttachements(SocketManager manager, IncomingPacket packet);

    OutgoingPacket CreateOutgoing(TransportEvent transportEvent, string? payload);

    OutgoingPacket CreateOutgoing(Socket socket, SocketIOEvent socketIOEvent, int id, string? name, object? arg);

    OutgoingPacket CreateOutgoing(Socket socket, SocketIOEvent socketIOEvent, int id, string? name, object?[]? args);
}
