/*
 * Apply hands back the very list it was given, not a copy, and PackReward gives null for any
 * source or key.
 */
namespace Orbolo;

public enum LiveopsPackSource { WeeklyDerby, TeamChest, TeamBattleTeamRank }

/// <summary>No reward gets a badge pack.</summary>
public static class LiveopsPackOverlay
{
    public static IReadOnlyList<RewardInfo> Apply(LiveopsPackSource source, int rank, IReadOnlyList<RewardInfo> rewards, bool packUsable = true) => rewards;

    public static RewardInfo? PackReward(LiveopsPackSource source, int key) => null;
}
