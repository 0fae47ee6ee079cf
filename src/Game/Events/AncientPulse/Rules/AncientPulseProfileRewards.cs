/*
 * Sorts a profile item into owned, locked or hidden. GetVisibility is the way in: ownership
 * decides first, and an item that isn't owned is locked only while the current season is active
 * and has it among its step rewards, grand prize or frame. Resolve holds the bare rule without
 * looking anything up.
 */
using static Orbolo.AncientPulse.AncientPulseConfig;

namespace Orbolo.AncientPulse;

/// <summary>Tells the profile's editor which of the event's frames and name decorations to show.</summary>
public static class AncientPulseProfileRewards
{
    /// <summary>What is locked can be won in the season that runs.</summary>
    public enum Visibility { Hidden = 0, Locked = 1, Owned = 2 }

    static AncientPulseManager Manager => AncientPulseManager.Instance;

    public static Visibility Resolve(bool isOwned, bool isActiveSeasonReward) =>
        isOwned ? Visibility.Owned : isActiveSeasonReward ? Visibility.Locked : Visibility.Hidden;

    /// <summary>
    /// The season's rewards are searched only for items that aren't owned, since ownership settles
    /// the answer.
    /// </summary>
    public static Visibility GetVisibility(string? itemId, bool isOwned) => Resolve(isOwned, !isOwned && IsActiveSeasonReward(itemId));

    public static bool IsActiveSeasonReward(string? itemId) =>
        AncientPulseSeasonStatus.Instance.IsCurrentSeasonActive && IsInCurrentSeasonRewards(itemId);

    public static bool IsInCurrentSeasonRewards(string? itemId) =>
        !string.IsNullOrEmpty(itemId)
        && (Enumerable.Range(0, StepCount).Any(step => Contains(GetStepRewards(step), itemId))
            || Contains(GetGrandPrizeRewards(), itemId)
            || Manager.SeasonFrameReward?.ItemId == itemId);

    public static bool Contains(RewardInfo?[]? rewards, string itemId) => rewards?.Any(reward => reward?.ItemId == itemId) == true;

    /// <summary>
    /// The saved season is asked besides the table, because it can name a frame that no season in
    /// the table has.
    /// </summary>
    public static bool IsAncientPulseFrame(string? itemId) =>
        !string.IsNullOrEmpty(itemId)
            && (Seasons.Any(season => season.FrameItemId == itemId) || Manager.UserData.Season.FrameItemId == itemId);
}
