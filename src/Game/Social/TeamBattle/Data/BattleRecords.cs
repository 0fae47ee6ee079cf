/*
 * Turns the records of the team battle service into the types that the game works with. Reward
 * tables come first: RewardInfo.ConvertFrom builds one list of items for each rank, and TeamInfo
 * and MemberInfo then pick theirs by their place in the list. Team rewards may have badge packs
 * laid over them on the way, and ToGlobalReward settles what a line finally stands for.
 * TeamBattleLocalContributionClaim works apart from these and keeps a claimed battle in the
 * preferences.
 */
using System.Globalization;
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

public enum RewardFrom { Team = 0, Contribution = 1 }

/// <summary>The battle that is open. Its times are in UTC.</summary>
public sealed class EventInfo
{
    public DateTime startTime, endTime, lastJoinTime;
    public TierInfo? tierInfo;
    public Dictionary<string, object?>? metaData;
    public TeamBattleTheme theme;
    public int season;
    public bool isAlive;
    public int tierGroupCapacity;
    public DateTime createdAt, updatedAt;

    public static EventInfo? ConvertFrom(BattleEvent battleEvent) => new()
    {
        startTime = battleEvent.startTime,
        endTime = battleEvent.endTime,
        lastJoinTime = battleEvent.lastJoinTime,
        tierInfo = TierInfo.ConvertFrom(battleEvent.tierInfo),
        metaData = battleEvent.metaData,
        theme = TeamBattleThemeExtension.Parse(battleEvent.metaData),
        season = ParseSeason(battleEvent.metaData),
        isAlive = battleEvent.isAlive,
        tierGroupCapacity = battleEvent.tierGroupCapacity,
        createdAt = battleEvent.createdAt,
        updatedAt = battleEvent.updatedAt,
    };

    /// <summary>
    /// Formatting the value first lets the number 7 and the text "7" both give 7. A missing map, a
    /// missing key or text that is no whole number gives 0.
    /// </summary>
    [FailureValue(0)]
    public static int ParseSeason(Dictionary<string, object?>? meta) =>
        int.TryParse($"{meta?.GetValueOrDefault("season")}", out var season) ? season : 0;
}

/// <summary>For each tier's name the least sum of the members' levels, and the fewest members.</summary>
public sealed class TierInfo
{
    public Dictionary<string, int>? levelTierMap, memberCountTierMap;

    public static TierInfo? ConvertFrom(ZoziDedude.TierInfo? tierInfo)
    {
        // Each check names the part that is missing, for all three are needed. The maps are then
        // copied, so later changes to the service's record don't reach this one.
        Assertion.Check(tierInfo is not null, "TierInfo :: ConvertFrom : tierInfo is null");
        Assertion.Check(tierInfo?.level is not null, "TierInfo :: ConvertFrom : tierInfo.level is null");
        Assertion.Check(tierInfo?.memberCount is not null, "TierInfo :: ConvertFrom : tierInfo.memberCount is null");
        return new() { levelTierMap = new(tierInfo!.level!), memberCountTierMap = new(tierInfo.memberCount!) };
    }
}

/// <summary>A team of the player's group.</summary>
public sealed class TeamInfo
{
    public string? teamId, name;
    public int point, badgeIndex, rank;
    public List<RewardInfo>? rankRewards;

    /// <summary>
    /// Rank is the place in the list, so the teams must arrive best first; points are not compared.
    /// Two teams with 50 points in the first two places get ranks 1 and 2. rankRewards is null for
    /// a rank that the table lacks, and each team needs a numeric badgeIndex, or the conversion
    /// throws.
    /// </summary>
    public static List<TeamInfo>? ConvertFrom(List<Team>? teams, Dictionary<int, List<RewardInfo>>? rewardInfo) =>
    [
        .. teams!.Select((team, index) => new TeamInfo
        {
            teamId = team.teamId,
            name = team.name,
            point = team.point,
            badgeIndex = int.Parse($"{team.metaData!["badgeIndex"]}", CultureInfo.InvariantCulture),
            rank = index + 1,
            rankRewards = rewardInfo!.GetValueOrDefault(index + 1),
        }),
    ];
}

/// <summary>A member of the player's team.</summary>
public sealed class MemberInfo
{
    public string? userId, name;
    public int point, rank;
    public List<RewardInfo>? rankRewards;

    /// <summary>His points count in this battle.</summary>
    public bool canParticipate;

    public Dictionary<string, int>? commonInt;
    public Dictionary<string, float>? commonFloat;
    public Dictionary<string, string>? commonString;

    /// <summary>
    /// Members are ranked by their place in the list too, and one whose points don't count still
    /// takes up a rank.
    /// </summary>
    public static List<MemberInfo>? ConvertFrom(List<Member>? members, Dictionary<int, List<RewardInfo>>? rewardInfo) =>
    [
        .. members!.Select((member, index) => new MemberInfo
        {
            userId = member.userId,
            name = member.name,
            point = member.point,
            rank = index + 1,
            rankRewards = rewardInfo!.GetValueOrDefault(index + 1),
            canParticipate = member.eventStatus,
            commonInt = member.commonInt,
            commonFloat = member.commonFloat,
            commonString = member.commonString,
        }),
    ];
}

/// <summary>One item of what a rank earns.</summary>
public sealed class RewardInfo
{
    public string rewardId = "";
    public int rewardCount;
    public RewardFrom from;
    public int rank;

    /// <summary>All items of the rank as the server wrote them; a claim sends it back.</summary>
    public string? serverPayload;

    /// <summary>Set on a badge pack that live operations have added.</summary>
    public LiveopsPackSource? packSource;

    /// <summary>
    /// The key "3" with the item "coin:100|gem:2" becomes two lines of rank 3, coin 100 and gem 2,
    /// both holding the whole text as serverPayload.
    /// </summary>
    public static Dictionary<int, List<RewardInfo>>? ConvertFrom(
        Dictionary<string, RewardItem>? rewardInfo, RewardFrom from, TeamBattleTheme? theme = null)
    {
        Dictionary<int, List<RewardInfo>> table = [];
        foreach (var (key, entry) in rewardInfo!)
        {
            var rank = int.Parse(key, CultureInfo.InvariantCulture);
            List<RewardInfo> lines = [];
            foreach (var piece in entry.item!.Split('|'))
            {
                // Parts after the second are ignored. A piece without a colon is logged and
                // skipped, while a count that is no number throws.
                if (piece.Split(':') is [var id, var count, ..])
                    lines.Add(new()
                    {
                        rewardId = id,
                        rewardCount = int.Parse(count),
                        from = from,
                        rank = rank,
                        serverPayload = entry.item,
                    });
                else
                    ZelqLogger.LogWarning($"RewardInfo :: ConvertFrom : skipped '{piece}' of rank {rank}");
            }
            if (theme is not null)
                ApplyPackOverlay(lines, from, rank, entry.item, theme.Value, CollectionRewardGate.CanReceiveExternalPack());
            // A rank whose pieces were all skipped is still added, so its list may be empty rather
            // than null. Two keys for one rank, such as "1" and "01", throw here.
            table.Add(rank, lines);
        }
        return table;
    }

    /// <summary>Only a team's rank can earn a badge pack.</summary>
    public static void ApplyPackOverlay(
        List<RewardInfo> rewardList, RewardFrom from, int rank, string? serverPayload, TeamBattleTheme theme, bool packUsable)
    {
        const LiveopsPackSource source = LiveopsPackSource.TeamBattleTeamRank;
        if (from != RewardFrom.Team || !Enum.IsDefined(theme))
            return;
        var plain = rewardList.ConvertAll(static line => new GameReward(line.rewardId, line.rewardCount));
        var overlaid = LiveopsPackOverlay.Apply(source, rank, plain, packUsable);
        // Getting the same list back is taken as nothing changed, and the lines stay as they are.
        if (ReferenceEquals(overlaid, plain))
            return;
        // The list is refilled in place, because the caller goes on using its own reference.
        // serverPayload keeps the server's text, without the overlay's changes.
        rewardList.Clear();
        rewardList.AddRange(overlaid.Select(reward => new RewardInfo
        {
            rewardId = reward.ItemId,
            rewardCount = reward.Count,
            from = RewardFrom.Team,
            rank = rank,
            serverPayload = serverPayload,
            packSource = CollectionPackItem.IsPack(reward.ItemId) ? source : null,
        }));
    }

    /// <summary>What the player would get for these now.</summary>
    public static List<GameReward> Resolve(IEnumerable<RewardInfo?> lines) =>
        EventRewardChestPreview.ResolveRewards(lines.Select(static line => line?.ToGlobalReward()));

    /// <summary>
    /// A pack line that knows its source asks the overlay again by rank. If that gives null, and
    /// for other lines, the stored id and count are used.
    /// </summary>
    public GameReward ToGlobalReward() =>
        (CollectionPackItem.IsPack(rewardId) && packSource is { } source ? LiveopsPackOverlay.PackReward(source, rank) : null)
        ?? new(rewardId, rewardCount);

    public override string ToString() => $"{rewardId}:{rewardCount}";
}

/// <summary>Remembers the last battle whose contribution reward was granted here, for a server that keeps no record of it.</summary>
public static class TeamBattleLocalContributionClaim
{
    const string Key = "TEAM_BATTLE_LOCAL_CONTRIBUTION_CLAIMED";

    /// <summary>
    /// User 12 and battle 40 give "12|40", so a claim made by one account doesn't count for another
    /// on the same device.
    /// </summary>
    public static string Compose(string? eventId) => $"{TrovaneHelper.UserId}|{eventId}";

    public static void Mark(string? eventId)
    {
        if (!IsWhole(eventId))
            return;
        // One key holds one claim: marking battle 41 overwrites battle 40, which then no longer
        // reads as claimed.
        Preferences.SetText(Key, Compose(eventId));
        Preferences.Save();
    }

    public static bool IsClaimed(string? eventId) => IsWhole(eventId) && Preferences.GetText(Key) == Compose(eventId);

    static bool IsWhole(string? eventId) => !string.IsNullOrEmpty(eventId) && !string.IsNullOrEmpty(TrovaneHelper.UserId);
}
