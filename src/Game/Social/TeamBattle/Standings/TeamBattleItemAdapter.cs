/*
 * Converts a battle member into the item that the leaderboard rows and profiles read. ToMarquel
 * takes over the member's fields, adds the team facts from GetMyTeamMetaData and, for the player
 * himself, lets ApplyOwnProfile overwrite name, avatar, frame and name decoration from the current
 * profile. The team facts sit in static fields and are rebuilt when the team's id, name or badge
 * changes.
 */
using ZelqPlatform.Marquel;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>Lets a member pass for an entry of the leaderboards, whose row and profile he then shares.</summary>
public static class TeamBattleItemAdapter
{
    static (string? Id, string? Name, int BadgeIndex) cachedTeam;
    static Dictionary<string, object?>? cachedMetaData;

    /// <summary>The player himself is shown as he is now.</summary>
    public static MarquelPlayerItemData? ToMarquel(MemberInfo? member)
    {
        if (member is null)
            return null;
        var player = new PlayerItemData
        {
            userId = member.userId,
            name = member.name,
            country = "",
            score1 = member.point,
            metaData = GetMyTeamMetaData(),
            commonInt = new(member.commonInt ?? []),
            commonFloat = member.commonFloat ?? [],
            commonString = member.commonString ?? [],
        };
        // Relies on commonInt being a new dictionary, even when the member has none, so the
        // overwritten keys do not reach the member.
        if (TeamBattleHelper.IsMyUserId(member.userId))
            ApplyOwnProfile(player, player.commonInt);
        var item = new MarquelPlayerItemData();
        item.SetData(player, Math.Max(1, member.rank));
        return item;
    }

    public static Dictionary<string, object?>? GetMyTeamMetaData()
    {
        var team = TeamDBController.Instance.TeamData;
        // Without a team the cache is emptied as well, so the facts of a former team are not
        // handed out again.
        if (string.IsNullOrWhiteSpace(team.UId))
            return cachedMetaData = null;
        if (cachedMetaData is not null && cachedTeam == (team.UId, team.Name, team.BadgeIndex))
            return cachedMetaData;
        cachedTeam = (team.UId, team.Name, team.BadgeIndex);
        Dictionary<string, object?> badge = new() { ["badgeIndex"] = team.BadgeIndex };
        Dictionary<string, object?> facts = new() { ["teamId"] = team.UId, ["teamName"] = team.Name, ["metaData"] = badge };
        // Readers find the badge three levels down: teamInfo, then metaData, then badgeIndex; the
        // id and the name lie directly in teamInfo.
        return cachedMetaData = new() { ["teamInfo"] = facts };
    }

    static void ApplyOwnProfile(PlayerItemData player, Dictionary<string, int> values)
    {
        var profile = ProfileManager.Instance;
        if (!string.IsNullOrEmpty(profile.CachedName))
            player.name = profile.CachedName;
        values[ProfileManager.AvatarKey] = profile.MyAvaterIdx;
        values[ProfileManager.FrameKey] = profile.MyFrameIdx;
        (values[ProfileManager.NameDecoKey], values[ProfileManager.GoldenNameKey]) =
            ProfileManager.ToNameDecoKeyValues(profile.MyVisibleNameDeco);
    }
}
