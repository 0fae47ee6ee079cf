namespace Orbolo.Server;

/// <summary>What is asked for: of a badge, its season and its number.</summary>
public sealed record RequestInfo(string Id, int Index);

public sealed record ItemRequest(int GoalCount, int CurrentCount, RequestInfo RequestInfo, string[] Contributors);

/// <summary>One entry of a team's chat.</summary>
public sealed record Message(string TeamId, string Type, string UserId, string UserName, string Text, DateTime SentAt)
{
    public const string Talk = "n", Notice = "s", Knock = "j", Gift = "g", Request = "r";

    public string Id { get; init; } = "";
    public string SubType { get; init; } = "";

    /// <summary>JSON.</summary>
    public string? Extra { get; init; }

    public Dictionary<string, int>? Reward { get; init; }
    public ItemRequest? Wanted { get; init; }
    public DateTime? ExpiresAt { get; init; }
}

/// <summary>The service that knows the badge album. Without one, requests are filled in the chat only, and residents make none.</summary>
public interface IBadgeAlbum
{
    /// <summary>A badge that a resident may ask for at that moment; null when no season runs.</summary>
    RequestInfo? Wish(Dice dice, DateTime moment);

    /// <summary>Keeps what was given until the one who asked, <see cref="Message.UserId"/>, fetches it. Either may be a resident.</summary>
    void Deliver(Message request, Member giver, int count);
}
