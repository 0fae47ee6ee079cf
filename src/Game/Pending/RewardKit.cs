/*
 * Adds a child named Rewards and returns its holder.
 */
namespace Orbolo;

public static class RewardKit
{
    public static RewardDrawerHolder RewardRow(this Component parent) => parent.Rect("Rewards").Add<RewardDrawerHolder>();
}
