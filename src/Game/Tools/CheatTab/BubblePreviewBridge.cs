/*
 * Turns ids and counts into rewards and shows them in bubble components. Build pairs the two
 * arrays by position: ids "coin" and "fire" with the single count 5 give 5 and 1, and null ids
 * give an empty list. Each Draw method first calls SwitchOn, which activates the bubble's object
 * and tells whether there is a bubble, so a null one is skipped quietly. ResetBubble hides the
 * object again.
 */
namespace Orbolo;

/// <summary>Fills speech bubbles from plain values and keeps them open, for whoever wants to look at one.</summary>
public static class BubblePreviewBridge
{
    const float Staying = 999;

    /// <param name="counts">A reward without one counts 1.</param>
    public static List<RewardInfo> Build(string[]? itemIds, int[]? counts) =>
        [.. (itemIds ?? []).Select((id, i) => new RewardInfo(id, i < counts?.Length ? counts[i] : 1))];

    public static void DrawTextWithReward(TextBubbleWithRewardItem? bubble, string message, string[]? itemIds, int[]? counts, bool tailUp)
    {
        if (SwitchOn(bubble))
            bubble!.ShowWithRewards(message, Build(itemIds, counts), TextBubble.Side.Middle, Staying, Tail(tailUp));
    }

    public static void DrawMainItem(MainItemRewardBubble? bubble, string[]? itemIds, int[]? counts, string? mainItemId)
    {
        if (SwitchOn(bubble))
            bubble!.Show(Build(itemIds, counts), mainItemId);
    }

    public static void DrawText(TextBubble? bubble, string message, bool tailUp, TextBubble.Side side)
    {
        if (SwitchOn(bubble))
            bubble!.ShowNotification(message, side, Staying, Tail(tailUp), alignTextToTail: false, autoFit: true);
    }

    public static void ResetBubble(TextBubble? bubble)
    {
        if (bubble == null)
            return;
        bubble.KillAll();
        bubble.gameObject.SetActive(false);
    }

    /// <summary>Twice, since a bubble's size and its text depend on each other.</summary>
    public static void Rebuild(RectTransform? target)
    {
        // The target is tested before each pass, so null ends the loop at once, as does a target
        // that went away during the first pass.
        for (var pass = 0; pass < 2 && target != null; pass++)
        {
            Canvas.UpdateAll();
            Layout.Rebuild(target);
        }
    }

    /// <summary>
    /// Makes a new array on each call, so a caller may change what it gets.
    /// </summary>
    public static string[] GrandPrizeItemIds() =>
        [FrameItemId(), "coin", "fire", "beam", "rainbow", "lightning", "tripleswap", "magicbomb", "waterballoon"];

    public static string FrameItemId() => "frame_ancientpulse1";

    public static string[] StepRewardItemIds() => ["fire", "beam"];

    static TextBubble.TailDirection Tail(bool isUp) => isUp ? TextBubble.TailDirection.Up : TextBubble.TailDirection.Down;

    /// <summary>
    /// True means that the bubble isn't null, which is what the callers' "bubble!" relies on.
    /// </summary>
    static bool SwitchOn(Component? bubble)
    {
        bubble.Live()?.gameObject.SetActive(true);
        return bubble != null;
    }
}
