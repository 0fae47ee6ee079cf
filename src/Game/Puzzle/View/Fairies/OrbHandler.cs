namespace Orbolo;

/// <summary>The view of an orb.</summary>
public partial class OrbHandler : Component
{
    public bool IsPlaying => false;
    public int GetTargets() => 0;
    public ZelqResult SetTargets(List<BubbleHandler> targetList) => ZelqResult.Success;
    public ZelqResult SetPlayInstanceTr(Transform parentTr) => ZelqResult.Success;
    public ZelqResult HitOrb() => ZelqResult.Success;
    public ZelqResult OrbPlay(bool isTest) => ZelqResult.Success;
    public ZelqResult EndPlayOrb(bool force) => ZelqResult.Success;
    public ZelqResult CleanupAfterProjectiles() => ZelqResult.Success;
}
