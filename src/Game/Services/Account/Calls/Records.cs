using ZelqPlatform.Trovane.KestromCommon;

namespace ZelqPlatform.Trovane.DTO;

// What the account service is sent, and what it answers.

public sealed record LoginParam(string? userId, string? password)
{
    public override string ToString() => $"{userId} / {Secrets.Mask}";
}

public sealed class CreateIdResponse : KestromResponse
{
    public string? userId;
    public string? password;
    public string? accessToken;
}

public sealed class LoginResponse : KestromResponse
{
    public string? accessToken;
    public BanInfo[]? ban_infos;
}

/// <summary>The dates are ISO 8601 texts.</summary>
public sealed class BanInfo
{
    public string? reason;
    public string? startedAt;
    public string? expiredAt;
}

public sealed class DeleteIdResponse : KestromResponse;

public sealed record GetSocialIdParam(string socialType, string? socialId);

/// <summary>The account that owns the social id; "not found" when none does.</summary>
public sealed class GetSocialIdResponse : KestromResponse
{
    public string? userId;
    public string? password;
}

/// <param name="previousId">The account from which the link is taken; empty for a new link.</param>
public sealed record LinkSocialIdParam(string socialType, string? socialId, string? previousId);

public sealed class LinkSocialIdResponse : KestromResponse;

public sealed record UnlinkSocialIdParam(string socialType, string? socialId);

public sealed class UnlinkSocialIdResponse : KestromResponse;
