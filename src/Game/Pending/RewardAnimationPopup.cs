namespace Orbolo;

/// <summary>Rewards that fly to their place. It grants nothing.</summary>
public static class RewardAnimationPopup
{
    public sealed class Param
    {
        public RewardInfo[] rewards = [];
        public Transform? endTr;
        public Action? endCallback;
        public bool hideText;
        public int coinStartOverride = -1;
        public float packDelayAfterCoins = -1;
    }
}
