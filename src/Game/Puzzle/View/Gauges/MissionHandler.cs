namespace Orbolo;

/// <summary>The panel with the level's goal.</summary>
public partial class MissionHandler : Component
{
    public bool IsButterflyMissionCleared => false;
    public int CollectedCount => 0;

    public ZelqResult Init(Data.Level _level, int remainCount) => ZelqResult.Success;
    public ZelqResult SetAllBurstMission(int remainNormalBubble) => ZelqResult.Success;
    public ZelqResult MissionClear() => ZelqResult.Success;
    public ZelqResult ApplyRestored(int collected) => ZelqResult.Success;
    public ZelqResult PlayButterflyFlyToMissionAnimation(BubbleColor color, Vector3 fromPos, Vector3 shooterAbovePos, Vector3 nestPos, Transform effectContainer, Action? onComplete, Action? onIconComplete)
    {
        onComplete?.Invoke();
        onIconComplete?.Invoke();
        return ZelqResult.Success;
    }
    public ZelqResult SetMission(BubbleHandler bubble, Action? callback)
    {
        callback?.Invoke();
        return ZelqResult.Success;
    }
}
