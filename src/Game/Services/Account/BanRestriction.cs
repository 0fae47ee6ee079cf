using System.Globalization;
using ZelqPlatform.Trovane.DTO;

namespace ZelqPlatform.Trovane;

/// <summary>The restrictions that the game acts on.</summary>
public static class RestrictionType
{
    public const string Loginban = "LOGIN_BAN";
    public const string TeamChatBan = "TEAM_CHAT_BAN";
    public const string Iapblock = "IAP_BLOCK";
}

/// <summary>Something that an account may not do.</summary>
/// <param name="Reason">One of <see cref="RestrictionType"/>.</param>
public sealed record BanRestriction(string? Reason, DateTime? StartedAtUtc, DateTime? ExpiredAtUtc)
{
    /// <summary>Empty when it has no end.</summary>
    public string GetExpiredAtLocalString() =>
        ExpiredAtUtc is { } end ? SafeConvertUtil.DateTimeToString(TimeZoneInfo.ConvertTimeFromUtc(end, Time.Zone))! : "";
}

public static class BanInfoMapper
{
    public static BanRestriction ToDomain(BanInfo dto) => new(dto.reason, ParseUtc(dto.startedAt), ParseUtc(dto.expiredAt));

    /// <summary>A text without a zone counts as UTC.</summary>
    public static DateTime? ParseUtc(string? iso8601) =>
        DateTime.TryParse(
            iso8601, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date)
            ? date
            : null;
}
