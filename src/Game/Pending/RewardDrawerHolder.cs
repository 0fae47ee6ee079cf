/*
 * Finds its reward cells among its children at each read, hidden ones included, while DrawDrawers
 * adds none.
 */
namespace Orbolo;

/// <summary>A row of rewards.</summary>
public class RewardDrawerHolder : Component
{
    public List<RewardDrawer> RewardDrawers => AllInChildren<RewardDrawer>(includeInactive: true);

    public ZelqResult DrawDrawers(IReadOnlyList<RewardInfo> rewards, bool setNativeSize = false, bool glow = false, float[]? iconScales = null, bool useNewDrawer = false, bool shortNameDeco = false) => ZelqResult.Success;
}
