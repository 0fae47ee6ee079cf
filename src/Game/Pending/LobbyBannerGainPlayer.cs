/*
 * Carries the outcome of a level in a Context, handed over through one static slot.
 */
namespace Orbolo;

/// <summary>Shows in the lobby what a level has earned.</summary>
public static class LobbyBannerGainPlayer
{
    public sealed class Context
    {
        /// <summary>
        /// There is one slot for the whole process, so a second assignment replaces the first.
        /// </summary>
        public static Context? Pending;

        public GameMode GameMode;
        public int RewardMultiplier;
        public int AnimMultiplier;
        public ScoreInfo? ScoreInfo;
        public int StarCount;
        public Data.Level? Level;
        public bool IsFirstClear;
        public int SeasonalRushTokenCount;
        public CarnivalMidwayClearType CarnivalClearType;
    }
}
