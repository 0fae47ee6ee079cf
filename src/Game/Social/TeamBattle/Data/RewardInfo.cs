/*
 * Parses the server's reward table into lists of reward lines by rank, and turns those lines into
 * the game's common reward type. ConvertFrom splits the text of each rank, then may let
 * ApplyPackOverlay replace the lines with those of a live operation. A replaced badge pack carries
 * its source, which ToGlobalReward needs later to look the pack up again by rank.
 */
using System.Globalization;
using GameReward = Orbolo.RewardInfo;

namespace ZelqPlatform.ZoziDedude.Template;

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
    /// An entry with key "2" and item "a:50|b:3" becomes two lines under rank 2, with counts 50 and
    /// 3, both holding the whole text as serverPayload. Without a theme the overlay is left out.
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
                // At least two parts are needed and further ones are ignored. A piece without a
                // colon is logged and skipped, so a rank can end up with an empty list but still
                // has its entry.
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
            table.Add(rank, lines);
        }
        return table;
    }

    /// <summary>Only a team's rank can earn a badge pack.</summary>
    public static void ApplyPackOverlay(
        List<RewardInfo> rewardList, RewardFrom from, int rank, string? serverPayload, TeamBattleTheme theme, bool packUsable)
    {
        const LiveopsPackSource source = LiveopsPackSource.TeamBattleTeamRank;
        // Contribution rewards pass through here too, since ConvertFrom doesn't tell them apart;
        // this check leaves them, and themes outside the enum, as they are.
        if (from != RewardFrom.Team || !Enum.IsDefined(theme))
            return;
        var plain = rewardList.ConvertAll(static line => new GameReward(line.rewardId, line.rewardCount));
        var overlaid = LiveopsPackOverlay.Apply(source, rank, plain, packUsable);
        // The same list coming back means that nothing was overlaid, so the parsed lines stay and
        // packSource remains null.
        if (ReferenceEquals(overlaid, plain))
            return;
        // The caller's own list is refilled, because ConvertFrom puts that instance into its table
        // afterwards. A new list would be lost.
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
    /// Only a pack with a known source is looked up by its rank. Everything else, and a lookup that
    /// gives null, falls back to the plain id and count.
    /// </summary>
    public GameReward ToGlobalReward() =>
        (CollectionPackItem.IsPack(rewardId) && packSource is { } source ? LiveopsPackOverlay.PackReward(source, rank) : null)
        ?? new(rewardId, rewardCount);

    public override string ToString() => $"{rewardId}:{rewardCount}";
}
