namespace Orbolo.Sockets;

/// <param name="ParameterTypes">What the parser turns an event's values into.</param>
public sealed record SocketHandler(Type[] ParameterTypes, Action<object?[]> Call);

/// <summary>One namespace of a connection: its events, in and out.</summary>
public sealed class Socket(SocketManager manager, string space)
{
    public const string Connect = "connect", Disconnect = "disconnect", Error = "error";

    readonly Dictionary<string, List<SocketHandler>> subscriptions = [];

    public SocketManager Manager => manager;
    public string Namespace => space;

    /// <summary>The name under which the answer to a packet is listened for.</summary>
    public static string AckName(int id) => $"ack {id}";

    public void On(string name, Action handler) => On(name, new SocketHandler([], _ => handler()));

    /// <summary>It isn't called with a value that couldn't be read.</summary>
    public void On<T>(string name, Action<T> handler) => On(name, new SocketHandler([typeof(T)], values =>
    {
        if (values.FirstOrDefault() is T value)
            handler(value);
        else if (default(T) is null)
            handler(default!);
    }));

    public void On(string name, SocketHandler handler)
    {
        if (!subscriptions.TryAdd(name, [handler]))
            subscriptions[name].Add(handler);
    }

    public IReadOnlyList<SocketHandler>? GetSubscription(string? name) => subscriptions.GetValueOrDefault(name ?? "");

    public void Emit(string name, object? argument) =>
        manager.Send(manager.Parser.CreateOutgoing(this, SocketIOEvent.Event, -1, name, argument));

    internal void Raise(string? name, object?[] values)
    {
        foreach (var handler in GetSubscription(name)?.ToArray() ?? [])
            handler.Call(values);
    }
}
