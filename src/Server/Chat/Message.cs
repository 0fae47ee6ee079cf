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
