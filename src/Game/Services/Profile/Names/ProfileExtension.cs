using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>The decoration of the name in an entry of a list. The player's own entry shows what he has chosen, published or not.</summary>
public static class ProfileExtension
{
    public static NameDecoType GetNameDeco(this MarquelPlayerItemData entry) => GetNameDecoInternal(entry.UserId, entry.Common);

    public static NameDecoType GetNameDeco(this TeamMember entry) => GetNameDecoInternal(entry.UserId, entry.Common);

    public static NameDecoType GetNameDeco(this VantrelRaceItemData entry) => GetNameDecoInternal(entry.UserId, entry.Common);

    public static NameDecoType GetNameDeco(this LeagueItemData entry) => GetNameDecoInternal(entry.UserId, entry.Common);

    public static NameDecoType GetNameDeco(this SeasonalRushItemData entry) => GetNameDecoInternal(entry.UserId, entry.Common);

    internal static NameDecoType GetNameDecoInternal(string? userId, CommonDBData? commonData) =>
        !string.IsNullOrEmpty(userId) && userId == TrovaneHelper.UserId ? Instance.MyVisibleNameDeco : Instance.ReadNameDeco(commonData);
}
