namespace Orbolo;

public static class GooglePlayProfileReward
{
    public static ZelqResult AcknowledgePopup(List<RewardInfo> rewards) => ZelqResult.Success;
}
