/*
 * Builds the frames the client sends: packet kind, namespace, id and JSON payload go into one
 * text, and byte arrays leave the arguments to travel beside it. The main CreateOutgoing makes an
 * OutgoingPacketState and hands it through the steps in wire order, each appending to the same
 * builder. Binary arguments are dealt with first, since they change the kind that is written next.
 * The builder belongs to the parser and is cleared for each packet, so a parser must build one
 * packet at a time.
 */
using System.Text;
using Newtonsoft.Json;
using Orbolo.Sockets;

namespace ZelqPlatform.Band.Database.ZelquarServer.Parser;

// Packets that leave.
public sealed partial class ChatPacketParser
{
    readonly StringBuilder builder = new();

    [NonTryCatchable]
    sealed class OutgoingPacketState(
        StringBuilder builder, Socket socket, int id, string? name, object?[] args, JsonSerializerSettings settings)
    {
        public readonly StringBuilder Builder = builder;
        public readonly Socket Socket = socket;
        public readonly int Id = id;
        public readonly string? Name = name;
        public readonly object?[] Args = args;
        public readonly JsonSerializerSettings Settings = settings;
        public List<byte[]>? Attachements;
        public SocketIOEvent SocketIOEvent;

        /// <summary>A namespace stands there, and no comma after it yet.</summary>
        public bool NamespaceAdded;

        /// <summary>
        /// To be called before whatever follows the namespace. The first call writes the comma and
        /// drops the flag, so a later one adds none: with id 7 in "/team" the text runs
        /// /team,7[...]. In the root namespace no comma appears.
        /// </summary>
        public StringBuilder AfterNamespace()
        {
            Builder.Append(NamespaceAdded ? "," : "");
            NamespaceAdded = false;
            return Builder;
        }

        public string Write(object? value) => JsonConvert.SerializeObject(value, Settings);
    }

    public OutgoingPacket CreateOutgoing(TransportEvent transportEvent, string? payload) => new($"{(int)transportEvent}{payload}");

    /// <summary>
    /// A null argument becomes no arguments, so an event named chat gives ["chat"] and not
    /// ["chat",null]. Naming args picks the array overload.
    /// </summary>
    public OutgoingPacket CreateOutgoing(Socket socket, SocketIOEvent socketIOEvent, int id, string? name, object? arg) =>
        CreateOutgoing(socket, socketIOEvent, id, name, args: arg is null ? null : [arg]);

    public OutgoingPacket CreateOutgoing(Socket socket, SocketIOEvent socketIOEvent, int id, string? name, object?[]? args)
    {
        var state = new OutgoingPacketState(builder.Clear(), socket, id, name, args ?? [], _settings) { SocketIOEvent = socketIOEvent };
        ProcessBinaryAttachments(state);
        AppendTransportAndSocketIOEvent(state);
        AppendNamespace(state);
        AppendId(state);
        AppendPayload(state);
        return CreateFinalPacket(state);
    }

    /// <summary>
    /// Looks at the arguments themselves, not inside them: bytes held by an object stay there and
    /// go out with its JSON.
    /// </summary>
    static int GetBinaryCount(object?[] args) => args.Count(arg => arg is byte[]);

    static void ProcessBinaryAttachments(OutgoingPacketState state)
    {
        if (state.SocketIOEvent is not (SocketIOEvent.Event or SocketIOEvent.Ack) || GetBinaryCount(state.Args) == 0)
            return;
        state.Attachements = CreatePlaceholders(state.Args);
        state.SocketIOEvent = state.SocketIOEvent == SocketIOEvent.Event ? SocketIOEvent.BinaryEvent : SocketIOEvent.BinaryAck;
    }

    /// <summary>Takes the bytes out of the arguments.</summary>
    static List<byte[]> CreatePlaceholders(object?[] args)
    {
        var attachments = new List<byte[]>();
        for (var i = 0; i < args.Length; i++)
        {
            if (args[i] is not byte[] bytes)
                continue;
            // Overwrites the caller's array, and has to do so before AppendPayload serialises it.
            // The number counts attachments, not positions: for text, bytes, text, bytes the
            // placeholders get 0 and 1, the order of the returned list.
            args[i] = new Placeholder(true, attachments.Count);
            attachments.Add(bytes);
        }
        return attachments;
    }

    static void AppendTransportAndSocketIOEvent(OutgoingPacketState state)
    {
        state.Builder.Append((int)TransportEvent.Message).Append((int)state.SocketIOEvent);
        if (state.SocketIOEvent is SocketIOEvent.BinaryEvent or SocketIOEvent.BinaryAck)
            state.Builder.Append(state.Attachements?.Count ?? 0).Append('-');
    }

    static void AppendNamespace(OutgoingPacketState state)
    {
        state.NamespaceAdded = state.Socket.Namespace != "/";
        if (state.NamespaceAdded)
            state.Builder.Append(state.Socket.Namespace);
    }

    static void AppendId(OutgoingPacketState state)
    {
        // A negative id means none; 0 is a real id and is written.
        if (state.Id >= 0)
            state.AfterNamespace().Append(state.Id);
    }

    [NonTryCatchable]
    static void AppendPayload(OutgoingPacketState state)
    {
        if (state.SocketIOEvent == SocketIOEvent.Connect)
            AppendConnectPayload(state);
        else if (state.SocketIOEvent == SocketIOEvent.Error)
            AppendErrorPayload(state);
        else if (state.SocketIOEvent is SocketIOEvent.Ack or SocketIOEvent.BinaryAck)
            AppendAckPayload(state);
        else if (state.SocketIOEvent != SocketIOEvent.Disconnect)
            AppendDefaultPayload(state);
    }

    [NonTryCatchable]
    static void AppendConnectPayload(OutgoingPacketState state)
    {
        // The first argument goes out bare, without brackets. With no arguments nothing is added,
        // not even the comma after a namespace.
        if (state.Args is [var first, ..])
            state.AfterNamespace().Append(state.Write(first));
    }

    [NonTryCatchable]
    static void AppendErrorPayload(OutgoingPacketState state) => AppendConnectPayload(state);

    [NonTryCatchable]
    static void AppendAckPayload(OutgoingPacketState state) =>
        state.AfterNamespace().Append(state.Args is [var first, ..] ? state.Write(first) : "[]");

    [NonTryCatchable]
    static void AppendDefaultPayload(OutgoingPacketState state)
    {
        var text = state.AfterNamespace().Append('[');
        var hasName = !string.IsNullOrEmpty(state.Name);
        if (hasName)
            text.Append('"').Append(state.Name).Append('"');
        // The array is serialised whole and its outer brackets are cut off, so that the name can
        // stand first in the same list: chat with the argument {"a":1} gives ["chat",{"a":1}].
        if (state.Args.Length > 0)
            text.Append(hasName ? "," : "").Append(state.Write(state.Args).AsSpan(1..^1));
        text.Append(']');
    }

    static OutgoingPacket CreateFinalPacket(OutgoingPacketState state) => new(state.Builder.ToString(), state.Attachements);
}
