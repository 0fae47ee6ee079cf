namespace Orbolo.Server;

/// <summary>What goes back. Clients read no reason from an error status, so refusals have the status 200 too.</summary>
public sealed record Reply
{
    const string JsonType = "application/json";

    Reply(string text, string contentType)
    {
        Text = text;
        ContentType = contentType;
    }

    /// <summary>The one reply that may hold <see cref="Wire.ExpiredPhrase"/>.</summary>
    public static Reply SessionExpired => new($$"""{"result":"failure","reason":"{{Wire.ExpiredPhrase}}"}""", JsonType);

    public string Text { get; }
    public string ContentType { get; }
    public int Status { get; init; } = 200;
    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];

    /// <summary>The reply that is really meant, when the request is held open.</summary>
    public Task<Reply>? Held { get; private init; }

    /// <summary>Who listens on the WebSocket, when one was accepted.</summary>
    public ServerSocket? Socket { get; private init; }

    /// <summary>"result": "success", and the members of the object.</summary>
    public static Reply Success(object? members = null) => Result("success", members);

    public static Reply Failure(string reason) => Result("failure", new { reason });

    public static Reply Result(string result, object? members = null)
    {
        var rest = members is null ? "{}" : Wire.Write(members);
        return new($"{{\"result\":{Wire.Write(result)}{(rest == "{}" ? "" : ",")}{rest.AsSpan(1)}", JsonType);
    }

    public static Reply Json(object value) => new(Wire.Write(value), JsonType);

    /// <summary>The text as it is. What players wrote goes through <see cref="Wire.Write"/> first.</summary>
    public static Reply Plain(string text) => new(text, "text/plain; charset=utf-8");

    /// <summary>For long polling: the request stays open, and the server goes on, until the task ends.</summary>
    public static Reply Later(Task<Reply> reply) => Plain("") with { Held = reply };

    /// <summary>Accepts the WebSocket of <see cref="Request.Socket"/>.</summary>
    public static Reply Upgrade(ServerSocket socket) => Plain("") with { Status = 101, Socket = socket };
}
