namespace Orbolo;

public enum LiveopsPackSource { TeamChest, WeeklyDerby }

/// <summary>No reward gets a badge pack.</summary>
public static class LiveopsPackOverlay
{
    public static IReadOnlyList<RewardInfo> Apply(LiveopsPackSource source, int rank, IReadOnlyList<RewardInfo> rewards) => rewards;
}
