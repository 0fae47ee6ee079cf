/*
 * Answers for badge packs without opening any: grants and openings return false, and presentations
 * finish at once. A false tells the caller that no pack was granted or opened, so it must not
 * count on one.
 */
namespace Orbolo;

/// <summary>Opens badge packs; there are none.</summary>
public static class CollectionPackInbox
{
    public static bool Grant(string itemId, int count, string place) => false;

    public static bool OpenWithoutPresentation(string itemId, int count, IReadOnlyList<CollectionPendingPack>? packs) => false;

    public static void MarkRewardOrigin(RewardDrawer drawer)
    {
    }

    /// <summary>
    /// Finishes without awaiting appearAfter, so a caller that needs that task done must await it
    /// itself.
    /// </summary>
    public static Task PresentFloatingRewardAsync(string itemId, RewardDrawer? from, Vector3 offset = default, bool adopt = false, Task? appearAfter = null) =>
        Task.CompletedTask;

    public static bool IsPresentingReward => false;
    /// <summary>
    /// The false comes in a finished task, so awaiting it doesn't delay the caller; the origin is
    /// not used.
    /// </summary>
    public static Task<bool> OpenFromRewardAsync(string itemId, string place, bool appearInPlace, CollectionPackOrigin? origin) => Task.FromResult(false);

    public static bool IsWaitingToShow => false;
    public static Task OpenPendingAsync(string place) => Task.CompletedTask;

    public static void SweepWallet() { }
}

public class CollectionPackOrigin
{
    /// <summary>
    /// Null for any drawer, which OpenFromRewardAsync accepts as its origin.
    /// </summary>
    public static CollectionPackOrigin? Capture(RewardDrawer drawer) => null;
}

public static class CollectionPackPresentation
{
    public static Task<bool> FocusAndOpenAsync(RewardDrawer drawer) => Task.FromResult(false);
    public static Task<bool> FocusAndOpenRewardsAsync(IReadOnlyList<RewardDrawer> drawers) => Task.FromResult(false);
}

public class CollectionPackTooltip : Component
{
    /// <summary>
    /// Adds no component to the image, whatever the item.
    /// </summary>
    public static void Attach(Image image, string? itemId)
    {
    }

    public void Bind(Image image, string? itemId)
    {
    }
}

public static class CollectionPackInfoPopup
{
    public static void Show()
    {
    }
}
