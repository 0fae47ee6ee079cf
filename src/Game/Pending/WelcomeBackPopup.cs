using Orbolo.Welcomeback;

namespace Orbolo;

/// <summary>Greets a player who has been away, with a gift.</summary>
public static class WelcomeBackPopup
{
    public static int MinWelcomeBackDays => WelcomeBackConfig.Current.MinAbsentDays;
    public static int MaxWelcomeBackDays => WelcomeBackConfig.Current.MaxBonusMoves;

    public class Param
    {
        public List<RewardInfo>? Rewards;
        public int BonusMoves;
        public bool IsGranted;
        public Action? OnGranted;
    }
}
