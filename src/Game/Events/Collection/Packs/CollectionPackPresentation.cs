/*
 * Plays the packs of a reward screen one by one, so that each seems to leave its cell.
 * PlayRewardsAsync notes the place of the cells through CollectionPackOrigin.Capture, then has
 * OpenOneAsync open a pack at a time through the function that the caller passes in. The cell's
 * number drops when BeginPresentation calls OnStarted, and goes back up if the pack wasn't shown.
 * Apart from this, CollectionPresentationRules tells for each show of the album whether it blocks
 * input and can be skipped.
 */
namespace Orbolo;

/// <summary>Where a pack's reward cell stands, so that the pack of the popup can take over from it.</summary>
public sealed class CollectionPackOrigin
{
    public string ItemId = "";

    /// <summary>As parts of the canvas, from its lower left corner.</summary>
    public Vector2 Center;

    /// <summary>As a part of the canvas's width.</summary>
    public float Height;

    public RewardDrawer? Drawer;

    /// <summary>Without one the cell is hidden.</summary>
    public Action? OnStarted;

    /// <summary>
    /// Gives null when the drawer is missing, holds no pack, has no canvas of positive size, or has
    /// no height of its own. Callers differ: FocusAndOpenAsync then opens nothing, while
    /// PlayRewardsAsync opens the pack without an origin.
    /// </summary>
    public static CollectionPackOrigin? Capture(RewardDrawer? drawer)
    {
        if (drawer == null || !CollectionPackItem.IsPack(drawer.ItemId)
            || drawer.RootCanvasRect().Live() is not { Rect: { Width: > 0, Height: > 0 } area } root
            || drawer.VisualWorldHeight <= 0)
            return null;
        // On a canvas of 1000 by 2000 with its corner at (-500, -1000), a cell at (0, 500) has its
        // center at (0.5, 0.75). A world height of 2 at a scale of 0.01 is 200 canvas units, hence
        // a height of 0.2.
        return new()
        {
            ItemId = drawer.ItemId!,
            Center = (root.ToLocal(drawer.VisualPosition).AsVector2() - area.Min) / area.Size,
            Height = drawer.VisualWorldHeight / Math.Abs(root.WorldScale.Y) / area.Width,
            Drawer = drawer,
        };
    }

    public void BeginPresentation()
    {
        if (OnStarted is not null)
            OnStarted();
        else
            Drawer.Live()?.gameObject.SetActive(false);
    }
}

/// <summary>Opens the packs that a reward screen shows, each from its cell.</summary>
[NonTryCatchable]
public static class CollectionPackPresentation
{
    public static async Task<bool> FocusAndOpenAsync(RewardDrawer? drawer) =>
        CollectionPackOrigin.Capture(drawer) is { } origin && await CollectionPackInbox.OpenFromRewardAsync(origin.ItemId, origin: origin);

    public static Task<bool> FocusAndOpenRewardsAsync(IReadOnlyList<RewardDrawer?>? drawers) =>
        PlayRewardsAsync(drawers, OpenAfterUnlockAsync);

    public static async Task<bool> OpenAfterUnlockAsync(string itemId, CollectionPackOrigin? origin)
    {
        // The pack waits until the screen lock is released, and only then opens.
        while (ScreenMultiLock.IsLock)
            await Wait.NextFrame();
        return await CollectionPackInbox.OpenFromRewardAsync(itemId, origin: origin);
    }

    /// <returns>False as soon as one wasn't shown.</returns>
    public static async Task<bool> PlayRewardsAsync(
        IReadOnlyList<RewardDrawer?>? drawers, Func<string, CollectionPackOrigin?, Task<bool>> open)
    {
        // Made into a list before the first pack opens, because the loop changes the cells:
        // counts, order and places must be those from before.
        var entries = (drawers ?? [])
            .Where(static drawer => drawer != null && CollectionPackItem.IsPack(drawer.ItemId) && drawer.Count > 0)
            .OrderBy(static drawer => drawer!.ItemId, RewardDrawerHolder.RewardInfoComparer)
            .Select(static drawer => (drawer!, drawer!.ItemId!, drawer.Count, CollectionPackOrigin.Capture(drawer)))
            .ToList();
        // A cell with 3 packs opens three times, showing 2, then 1, and is then hidden.
        foreach (var (drawer, itemId, count, origin) in entries)
            for (var remaining = count; remaining > 0; remaining--)
            {
                if (!await OpenOneAsync(drawer, itemId, origin, remaining, open))
                    return false;
                // Sets the count once more for the case that OnStarted was never called, as when
                // there is no origin.
                ShowCount(drawer, remaining - 1);
            }
        return true;
    }

    /// <summary>The cell counts down at the moment the pack leaves it.</summary>
    public static async Task<bool> OpenOneAsync(
        RewardDrawer drawer, string itemId, CollectionPackOrigin? origin, int remaining,
        Func<string, CollectionPackOrigin?, Task<bool>> open)
    {
        // The origin is shared by all packs of a cell, so the callback is set anew for each, with
        // that pack's own number.
        origin?.OnStarted = () => ShowCount(drawer, remaining - 1);
        var shown = false;
        try
        {
            // If open throws, shown stays false, and the finally block puts the count back just as
            // for a pack that wasn't shown.
            return shown = await open(itemId, origin);
        }
        finally
        {
            origin?.OnStarted = null;
            if (!shown)
                ShowCount(drawer, remaining);
        }
    }

    static void ShowCount(RewardDrawer drawer, int remaining)
    {
        // The reward screen may have been destroyed while a pack was playing.
        if (drawer == null)
            return;
        drawer.SetPackPresentationCount(remaining);
        drawer.gameObject.SetActive(remaining > 0);
    }
}

public enum CollectionPresentation
{
    PackAppear, NewBadgeGain, BadgeFlip, BadgeVanish, GoldBadgeIdle, SetComplete, RoundComplete, Reborn, StarBoxOpen, EmblemIdle,
}

public enum CollectionInputBlock { None = 0, Whole = 1, Partial = 2 }

public readonly record struct CollectionPresentationRule(CollectionInputBlock Block, bool CanSkip);

/// <summary>Which of the album's shows hold the player up, and which he can cut short.</summary>
public static class CollectionPresentationRules
{
    /// <summary>
    /// Shows not named here, such as SetComplete and Reborn, fall to the strictest rule: all input
    /// blocked and no skipping. A new value gets the same until it has a line of its own.
    /// </summary>
    public static CollectionPresentationRule RuleOf(CollectionPresentation presentation) => presentation switch
    {
        CollectionPresentation.PackAppear or CollectionPresentation.BadgeFlip => new(CollectionInputBlock.Partial, true),
        CollectionPresentation.NewBadgeGain => new(CollectionInputBlock.None, true),
        CollectionPresentation.BadgeVanish or CollectionPresentation.GoldBadgeIdle or CollectionPresentation.EmblemIdle =>
            new(CollectionInputBlock.None, false),
        _ => new(CollectionInputBlock.Whole, false),
    };

    public static bool CanSkip(CollectionPresentation presentation) => RuleOf(presentation).CanSkip;

    /// <summary>
    /// A partial block counts as blocking too; who needs the difference must read Block from
    /// RuleOf.
    /// </summary>
    public static bool BlocksInput(CollectionPresentation presentation) => RuleOf(presentation).Block != CollectionInputBlock.None;
}
