namespace Orbolo.Server;

public enum Access
{
    /// <summary>Needs a token.</summary>
    Player,
    Open,

    /// <summary>Needs no token, but answers only to the server's own machine.</summary>
    Loopback,
}

/// <summary>A plain function from request to reply, and who may call it.</summary>
public sealed record Route(string Method, string Path, Func<Call, Reply> Answer)
{
    public Access Access { get; init; }

    /// <summary>In bytes, packed and unpacked.</summary>
    public int BodyLimit { get; init; } = Limits.Body;

    /// <summary>Every open route that writes has one.</summary>
    public RateLimit? Limit { get; init; }

    /// <summary>Also a player who may not log in can call it.</summary>
    public bool AdmitsBanned { get; init; }

    /// <summary>It answers also while the server is closed.</summary>
    public bool IgnoresMaintenance { get; init; }
}
