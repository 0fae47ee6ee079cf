/*
 * Hides the whole tag for ranks below CoLeader, and otherwise writes the rank's enum name and
 * shows the badge for Leader alone.
 */
namespace ZelqPlatform.BandChest;

/// <summary>Says who leads the team.</summary>
public class JobPositionTag : Component
{
    [Bound] internal Label label = null!;
    [Bound] internal Image leaderBadge = null!;

    public ZelqResult Initialize(MemberRank rank)
    {
        gameObject.SetActive(rank >= MemberRank.CoLeader);
        if (rank >= MemberRank.CoLeader)
            label.Write($"{rank}");
        leaderBadge.SetShown(rank == MemberRank.Leader);
        return ZelqResult.Success;
    }
}
