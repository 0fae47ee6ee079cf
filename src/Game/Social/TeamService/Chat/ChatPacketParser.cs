/*
 * Reads what the server sends. A text frame is cut up from left to right by the Parse steps, which
 * share a ParseState and each move its Index past what they took, so their order is the order of
 * the wire. A packet that announces attachments is put aside in PacketWithAttachment and the
 * caller gets an empty one; the binary Parse then collects frames until the count is reached and
 * MergeAttachements puts them into the text. One packet can wait at a time, so the frames must
 * come in the order they were sent.
 */
using Newtonsoft.Json;
using Orbolo.Sockets;

namespace ZelqPlatform.Band.Database.ZelquarServer.Parser;

/// <summary>The text form of Socket.IO packets, with JSON as the game reads it. A frame that can't be read gives an empty packet.</summary>
/// <param name="settings">Null for the usual ones.</param>
public sealed partial class ChatPacketParser(JsonSerializerSettings? settings = null) : IPacketParser
{
    /// <summary>With the usual ones a message that looks like a date stays as it was typed.</summary>
    readonly JsonSerializerSettings _settings = settings ?? Json.Verbatim.Settings();

    /// <summary>The packet that waits for its binary frames.</summary>
    IncomingPacket PacketWithAttachment = IncomingPacket.Empty;

    sealed class ParseState(string text)
    {
        public readonly string InputString = text;
        public int Index;
        public TransportEvent TransportEvent = TransportEvent.Unknown;
        public SocketIOEvent SocketIOEvent = SocketIOEvent.Unknown;
        public string Namespace = "";
        public int Id = -1;
        public string Payload = "";
        public int Attachments;

        /// <summary>
        /// Past the end this gives a zero character, which is neither digit nor slash, so the steps
        /// stop there without a bounds check of their own.
        /// </summary>
        public char Next => Index < InputString.Length ? InputString[Index] : '\0';

        /// <summary>Up to the mark or the end; the mark is passed.</summary>
        public string TakeUntil(char mark)
        {
            var end = InputString.IndexOf(mark, Index) is >= 0 and var found ? found : InputString.Length;
            var taken = InputString[Index..end];
            Index = Math.Min(end + 1, InputString.Length);
            return taken;
        }
    }

    public IncomingPacket Parse(SocketManager manager, string data)
    {
        var state = new ParseState(data);
        ParseTransportAndSocketIOEvents(state);
        ParseAttachments(state);
        ParseNamespace(state);
        ParseId(state);
        ParsePayload(state);

        var packet = new IncomingPacket(
            state.TransportEvent, state.SocketIOEvent, state.Namespace, state.Id) { AttachmentCount = state.Attachments };
        var waitsForBytes = state.Attachments > 0;
        // An unknown kind hands its text on as it came. A packet that waits for bytes puts its
        // text here, where MergeAttachements looks for it.
        if (state.SocketIOEvent == SocketIOEvent.Unknown || waitsForBytes)
            packet.DecodedArg = state.Payload;
        // A Connect may come without a payload, and then there is nothing to read. A waiting
        // BinaryAck is decoded after its bytes are merged.
        if (state.SocketIOEvent switch
        {
            SocketIOEvent.Unknown or SocketIOEvent.Disconnect or SocketIOEvent.BinaryAck => false,
            SocketIOEvent.Connect => state.Payload.Length > 0,
            _ => true,
        })
            Decode(manager, ref packet, state.Payload);

        if (!waitsForBytes)
            return packet;
        PacketWithAttachment = packet;
        return IncomingPacket.Empty;
    }

    public IncomingPacket Parse(SocketManager manager, ArraySegment<byte> data, TransportEvent transportEvent)
    {
        // The segment is stored without copying its bytes, so the array behind it must stay
        // unchanged until the last frame is in. With a count of 2 the first frame gives an empty
        // packet and the second the whole one.
        var attachments = PacketWithAttachment.Attachments ??= [];
        attachments.Add(data);
        if (attachments.Count != PacketWithAttachment.AttachmentCount)
            return IncomingPacket.Empty;

        var whole = manager.Parser.MergeAttachements(manager, PacketWithAttachment);
        PacketWithAttachment = IncomingPacket.Empty;
        return whole;
    }

    public IncomingPacket MergeAttachements(SocketManager manager, IncomingPacket packet)
    {
        // The argument must still be the payload text. Each placeholder is found by its exact
        // spelling, number included, and becomes a Base64 string: bytes 1, 2, 3 as attachment 0
        // replace {"_placeholder":true,"num":0} with "AQID".
        var payload = packet.DecodedArg as string;
        packet.DecodedArg = null;
        foreach (var (index, bytes) in (packet.Attachments ?? []).Index())
            payload = payload!.Replace($$"""{"_placeholder":true,"num":{{index}}}""", $"\"{Convert.ToBase64String(bytes)}\"");
        Decode(manager, ref packet, payload!);
        return packet;
    }

    void Decode(SocketManager manager, ref IncomingPacket packet, string payload)
    {
        (packet.EventName, var args) = ReadData(manager, packet, payload);
        // A lone argument goes to DecodedArg; none or several go to DecodedArgs. Null sets
        // neither.
        if (args is [var single])
            packet.DecodedArg = single;
        else if (args is not null)
            packet.DecodedArgs = args;
    }

    static int ToInt(char letter) => char.IsAsciiDigit(letter) ? letter - '0' : -1;

    [NonTryCatchable]
    static void ParseTransportAndSocketIOEvents(ParseState state)
    {
        // The text must hold at least this first character. The second may be missing or no digit;
        // it then counts as Unknown and is not passed, so in "3probe" the payload is still
        // "probe".
        state.TransportEvent = (TransportEvent)ToInt(state.InputString[state.Index++]);
        state.SocketIOEvent = (SocketIOEvent)ToInt(state.Next);
        if (state.SocketIOEvent != SocketIOEvent.Unknown)
            state.Index++;
    }

    static void ParseAttachments(ParseState state)
    {
        if (state.SocketIOEvent is SocketIOEvent.BinaryEvent or SocketIOEvent.BinaryAck)
            state.Attachments = int.TryParse(state.TakeUntil('-'), out var count) ? count : 0;
    }

    static void ParseNamespace(ParseState state) => state.Namespace = state.Next == '/' ? state.TakeUntil(',') : "/";

    static void ParseId(ParseState state)
    {
        // Reads the digits before the payload: 12["chat"] gives id 12. Without digits the id stays
        // -1, and a number too large for an int gives 0.
        var start = state.Index;
        while (ToInt(state.Next) >= 0)
            state.Index++;
        if (state.Index > start)
            state.Id = int.TryParse(state.InputString.AsSpan(start..state.Index), out var id) ? id : 0;
    }

    static void ParsePayload(ParseState state) => state.Payload = state.InputString[state.Index..];
}
