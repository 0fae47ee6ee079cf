/*
 * Turns a packet's payload into an event name and the arguments for that event's first handler.
 * ReadData chooses by packet type how to read the payload, and ReadParameters fits the values to
 * the handler's parameter types, taking sockets and managers from the context and the rest through
 * ConvertTo. Null arguments mean that there is nothing to pass, as when no handler is subscribed
 * or attachments are still missing.
 */
using System.Globalization;
using Newtonsoft.Json;
using Orbolo.Sockets;

namespace ZelqPlatform.Band.Database.ZelquarServer.Parser;

// From a payload to the arguments of the event's first handler.
public sealed partial class ChatPacketParser
{
    (string? Name, object?[]? Args) ReadData(SocketManager manager, IncomingPacket packet, string payload)
    {
        var socket = manager.GetSocket(packet.Namespace!);
        var name = packet.EventName;
        switch (packet.SocketIOEvent)
        {
            case SocketIOEvent.Unknown or SocketIOEvent.Disconnect:
                return (name, null);
            case SocketIOEvent.Error when payload[0] != '{':
                return (name, [new SocketError(payload)]);
            case SocketIOEvent.Connect or SocketIOEvent.Error:
                using (var reader = new JsonTextReader(new StringReader(payload)))
                    return (name, ReadParameters(socket, socket.GetSubscription(name), reader));
            case SocketIOEvent.Ack or SocketIOEvent.BinaryAck:
                // An ack carries no event name, so its handler is found by the packet's id, and
                // its values count from 0.
                name = Socket.AckName(packet.Id);
                return (name, JsonValidator.Validate(payload)
                    ? ReadParameters(socket, socket.GetSubscription(name), ReadList(payload), 0)
                    : null);
        }

        var values = JsonValidator.Validate(payload) ? ReadList(payload) : throw new FormatException("An event's payload is no JSON.");
        // The first value is the event's name and the arguments follow: ["chat","hi",3] gives the
        // name "chat" and starts the arguments at 1.
        if (values.Count > 0)
            name = values[0]!.ToString();
        // An event that still lacks its attachments returns its name but no arguments.
        var isWhole = packet.AttachmentCount == 0 || packet.Attachments is not null;
        return (name, isWhole ? ReadParameters(socket, socket.GetSubscription(name), values, 1) : null);
    }

    [NonTryCatchable]
    List<object?> ReadList(string payload) => JsonConvert.DeserializeObject<List<object?>>(payload, _settings)!;

    object?[]? ReadParameters(Socket socket, IReadOnlyList<SocketHandler>? subscription, JsonReader reader)
    {
        if (subscription is not [{ ParameterTypes: { Length: > 0 } types }, ..])
            return null;
        var serializer = JsonSerializer.Create(_settings);
        return [.. types.Select(type => FromContext(socket, type) ?? serializer.Deserialize(reader, type))];
    }

    object?[]? ReadParameters(Socket socket, IReadOnlyList<SocketHandler>? subscription, List<object?> values, int start)
    {
        if (start >= values.Count || subscription is not [{ ParameterTypes: { Length: > 0 } types }, ..])
            return null;
        // Only a converted value moves start on. For a handler of (Socket, string, int) and
        // ["chat","hi",3], the socket uses up nothing, then "hi" and 3 follow.
        return [.. types.Select(type => type == typeof(Placeholder)
            ? new Placeholder()
            : FromContext(socket, type) ?? ConvertTo(type, values[start++]))];
    }

    static object? FromContext(Socket socket, Type type) =>
        type == typeof(Socket) ? socket : type == typeof(SocketManager) ? socket.Manager : null;

    object? ConvertTo(Type target, object? value)
    {
        if (value is null)
            return null;
        if (target.IsEnum)
            return Enum.Parse(target, value.ToString()!, ignoreCase: true);
        if (target == typeof(string))
            return value.ToString();
        // Whole numbers in JSON arrive as long, so 3 is narrowed to an int here, and one too large
        // throws. The invariant culture reads "1.5" alike on every device.
        if ((target.IsPrimitive ? target : Nullable.GetUnderlyingType(target)) is { } plain)
            return Convert.ChangeType(value, plain, CultureInfo.InvariantCulture);
        if (value.GetType() == target)
            return value;
        if (target == typeof(byte[]) && value is string base64)
            return Convert.FromBase64String(base64);

        // What is left, such as a JSON object for a class, is written out again and read as the
        // target type.
        var json = JsonConvert.SerializeObject(value, _settings);
        return JsonValidator.Validate(json) ? JsonConvert.DeserializeObject(json, target, _settings) : null;
    }
}
