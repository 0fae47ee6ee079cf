/*
 * Checks lists of rewards in two degrees of strictness. IsValid reports the first fault, and an
 * item that can't be granted is one; TryGetSupported refuses only malformed lists and leaves such
 * items out of its copy. Both rest on FaultOf and IsGrantable, and their short overloads use
 * LiveOps.GrantableItems.
 */
using System.Diagnostics.CodeAnalysis;

namespace ZelqModule.LiveOps;

/// <summary>Checks rewards from a document against what the game can grant. Without such a list every item can be granted.</summary>
public static class LiveOpsRewardValidator
{
    public static bool IsValid(IReadOnlyList<LiveOpsRewardItem?>? rewards, out string? reason) =>
        IsValid(rewards, LiveOps.GrantableItems, out reason);

    public static bool IsValid(IReadOnlyList<LiveOpsRewardItem?>? rewards, IReadOnlyCollection<string>? grantableItems, out string? reason)
    {
        // Select is lazy, so checking stops at the first fault, and null means that none was
        // found.
        reason = rewards is not { Count: > 0 }
            ? "rewards is null or empty"
            : rewards.Select((reward, index) => FaultOf(reward, index, grantableItems)).FirstOrDefault(fault => fault is not null);
        return reason is null;
    }

    public static bool TryGetSupported(
        IReadOnlyList<LiveOpsRewardItem?>? rewards, [NotNullWhen(true)] out List<LiveOpsRewardItem>? supported, out string? reason) =>
        TryGetSupported(rewards, LiveOps.GrantableItems, out supported, out reason);

    /// <summary>Copies of a well-formed list, without what can't be granted. There may be nothing left.</summary>
    public static bool TryGetSupported(IReadOnlyList<LiveOpsRewardItem?>? rewards, IReadOnlyCollection<string>? grantableItems,
        [NotNullWhen(true)] out List<LiveOpsRewardItem>? supported, out string? reason)
    {
        supported = null;
        // Passing null for the items switches off the grant check, so only the form counts here.
        // If just coin can be granted, coin 5 and gem 1 become coin 5 alone, while a count of 0
        // refuses the whole list.
        if (!IsValid(rewards, null, out reason))
            return false;

        supported = new(rewards!.Count);
        foreach (var reward in rewards)
        {
            if (!IsGrantable(reward!.Item, grantableItems))
                continue;
            var copy = new LiveOpsRewardItem { Item = reward.Item, Count = reward.Count };
            // A fallback that can't be granted is dropped by itself and the main item stays.
            if (IsGrantable(reward.FallbackItem, grantableItems))
            {
                copy.FallbackItem = reward.FallbackItem;
                copy.FallbackCount = reward.FallbackCount;
            }
            supported.Add(copy);
        }
        return true;
    }

    /// <summary>
    /// The order of the arms matters: null and unnamed rewards go first because later arms read the
    /// item. A fallback is either wholly absent, null with 0, or named with a count of at least 1.
    /// An empty name with 0 is a fault.
    /// </summary>
    static string? FaultOf(LiveOpsRewardItem? reward, int index, IReadOnlyCollection<string>? grantable) => reward switch
    {
        null => $"rewards[{index}] is null",
        { Item: null or "" } => $"rewards[{index}].item is null or empty",
        { Count: < 1 } => $"rewards[{index}].count must be positive: {reward.Item}={reward.Count}",
        _ when !IsGrantable(reward.Item, grantable) => $"rewards[{index}].item is not grantable: {reward.Item}",
        { FallbackItem: null, FallbackCount: 0 } => null,
        { FallbackCount: >= 1 } when IsGrantable(reward.FallbackItem, grantable) => null,
        _ => $"rewards[{index}].fallback is invalid or not grantable",
    };

    /// <summary>
    /// Without a list the comparison is null != false, which is true, so any name that isn't empty
    /// passes.
    /// </summary>
    static bool IsGrantable(string? item, IReadOnlyCollection<string>? grantable) =>
        !string.IsNullOrEmpty(item) && grantable?.Contains(item) != false;
}
