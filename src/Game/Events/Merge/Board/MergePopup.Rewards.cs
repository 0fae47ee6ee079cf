/*
 * Shows what a consumable gives in a bubble and plays the payout once it has been used.
 * ShowRewardBubble serves the tap, which leaves it open until a press, and the first-merge
 * tooltip, which closes by itself. PlayConsume takes over the object's view and sends coins to the
 * coin bar, while other rewards float up as a cell. Double tickets are drawn through the coin path
 * and then given their own picture. ReleaseBubbles hands the cached bubbles back.
 */
using static Orbolo.Merge.MergeMotion.Main;

namespace Orbolo.Merge;

// What coins and tickets are worth, and how they are paid out.
public partial class MergePopup
{
    internal const string RewardBubbleName = "M_RewardBubble";

    [Bound] internal MergeCoinBar coins = null!;

    internal float rewardBubbleOffsetY = 35;

    RewardBubble? rewardBubble;
    RewardDrawer? rewardBubbleDrawer;
    int rewardBubbleShownFrame = -1, rewardBubbleToken;

    static bool IsDoubleTicket(RewardInfo reward) => reward.ItemId == "doubleTicket";

    /// <summary>Tickets are counted like coins here, and get the board's own picture.</summary>
    static RewardInfo BoardRewardForDrawer(RewardInfo reward) => IsDoubleTicket(reward) ? RewardInfo.Coin(reward.Count) : reward;

    static void ApplyBoardRewardIcon(RewardDrawer? drawer, RewardInfo reward)
    {
        if (!IsDoubleTicket(reward) || drawer.Live()?.ItemImage.Live() is not { } image
            || Theme.GetSprite(MergeConfig.D(3)) is not { } ticket)
            return;
        // The longer side before the swap is the room the ticket may fill.
        var room = Math.Max(image.Rect.Size.X, image.Rect.Size.Y);
        image.SetNative(ticket);
        // With a room of 60 and a 120 by 80 picture the factor is 60 / 120, giving 60 by 40. The
        // inner Math.Max keeps an empty size from dividing by zero.
        image.Rect.SizeDelta *= room / Math.Max(1, Math.Max(image.Rect.Size.X, image.Rect.Size.Y));
    }

    static void ShrinkAndDestroy(MergeObjectView view)
    {
        // Running tweens on the view are stopped so they don't fight the shrink, whose end
        // destroys the object.
        Tweens.Kill(view.transform);
        Tween.Scale(view, 0, ConsumeShrinkDuration).Ease(Ease.InBack).OnComplete(() => Destroy(view.gameObject));
    }

    /// <param name="hideDelay">0 leaves it until the next press.</param>
    void ShowRewardBubble(RectTransform anchor, RewardInfo reward, float hideDelay)
    {
        var page = Canvas!.transform;
        rewardBubble = rewardBubble.Live() ?? PoolWrapper.GetItem<RewardBubble>(RewardBubbleName, page).Data;
        if (rewardBubble == null)
            return;
        rewardBubbleDrawer = rewardBubbleDrawer.Live() ?? rewardBubble.GetInChildren<RewardDrawer>(includeInactive: true);
        rewardBubble.transform.Position = anchor.ToWorld(new(0, rewardBubbleOffsetY, 0));
        rewardBubble.Scaled(1).Shown(true);
        rewardBubble.Show([BoardRewardForDrawer(reward)]);
        ApplyBoardRewardIcon(rewardBubbleDrawer, reward);
        rewardBubble.SetTransform(VerticalPosition.Above, HorizontalPosition.Center);
        rewardBubbleShownFrame = Time.Frame;
        // Each showing gets a new number. If showing 4 still has a timer running when 5 opens,
        // that timer finds 5 and leaves the newer bubble alone.
        rewardBubbleToken++;
        if (hideDelay > 0)
            HideRewardBubbleAfterAsync(hideDelay, rewardBubbleToken).Forget();
    }

    async Task HideRewardBubbleAfterAsync(float delay, int token)
    {
        await Wait.Seconds(delay, Alive);
        if (token == rewardBubbleToken)
            HideRewardBubble();
    }

    void HideRewardBubble()
    {
        if (rewardBubble == null || !rewardBubble.gameObject.ActiveSelf)
            return;
        rewardBubble.KillAll();
        rewardBubble.Shown(false);
    }

    void ReleaseBubbles()
    {
        if (generatorBubble != null)
        {
            generatorBubble.KillAll();
            // The pooled item is the bubble's parent, so that is what goes back, not the bubble
            // itself.
            PoolWrapper.Abandon(generatorBubble.transform.Parent!.gameObject);
        }
        HideRewardBubble();
        if (rewardBubble != null)
            PoolWrapper.Abandon(rewardBubble.gameObject);
        generatorBubble = null;
        rewardBubble = null;
        rewardBubbleDrawer = null;
    }

    void ShowFirstConsumableTooltip(MergeMoveResult result)
    {
        if (MergeConfig.GetConsumeReward(result.Merged) is not { } reward || Record.IsConsumableTooltipShown(result.Merged))
            return;
        // Marked and saved before the delay, so closing the popup early doesn't bring the tooltip
        // up a second time.
        Record.MarkConsumableTooltipShown(result.Merged);
        Record.Save(dataSync: true);
        Tween.Call(TooltipDelay, () =>
        {
            // The player may have moved or merged the object during the delay, in which case
            // nothing is shown.
            if (GetObjectView(result.To).Live()?.Id == result.Merged)
                ShowRewardBubble(GetSlotView(result.To)!.Anchor, reward, TooltipDuration);
        }).LinkTo(this);
    }

    /// <summary>The used object's view leaves the board for good.</summary>
    void PlayConsume(MergePos cell, RewardInfo reward)
    {
        if (GetObjectView(cell).Live() is not { } view)
            return;
        // Emptying the slot hands the view to this animation, so a board rebuild no longer touches
        // it.
        objectViews[MergeBoard.Index(cell)] = null;
        view.StopHint();
        view.Enabled = false;
        var start = view.Icon.transform.Position;
        // The shrinking view moves to the drag layer, out of the object grid.
        view.transform.SetParent(dragLayer);
        if (reward.ItemId == Common.ITEM_COIN)
        {
            PlayCoinFlyAsync(view, start, reward.Count).Forget();
            return;
        }
        ShrinkAndDestroy(view);
        PlayRewardFloatAsync(start, reward).Forget();
    }

    async Task PlayCoinFlyAsync(MergeObjectView view, Vector3 start, int amount)
    {
        // The wallet already holds the payout, so the bar starts below it: with 500 owned and 50
        // just paid it shows 450 until the coins add the rest.
        coins.ShowCoinBar(Wallet.GetItemCount(Common.ITEM_COIN) - amount);
        coins.ShowCoinToast(start, amount);
        var count = ConsumeCoinFlyCount(view.Id.tier, amount);
        for (var k = count - 1; k >= 0; k--)
        {
            var flight = new MergeCoinBar.Flight(ConsumeCoinScale, k * ConsumeCoinStagger, ConsumeCoinFlyDuration, ConsumeCoinFlyEase);
            // Only coin 0, which has no stagger, carries the callback, so the full amount is added
            // once however many coins fly.
            coins.SpawnFlyingCoin(dragLayer, start, amount, flight, k == 0 ? () => coins.AddCoinBarCount(amount) : null);
        }
        // With 5 coins this waits 4 staggers plus one appearing time, so the object shrinks only
        // after the last coin is out.
        await Wait.UnscaledSeconds((count - 1) * ConsumeCoinStagger + ConsumeCoinAppearDuration, Alive);
        ShrinkAndDestroy(view);
    }

    async Task PlayRewardFloatAsync(Vector3 start, RewardInfo reward)
    {
        await Wait.UnscaledSeconds(ConsumeShrinkDuration, Alive);
        if (dragLayer.TakeCell(BoardRewardForDrawer(reward), start, ConsumeFloatScale).Live() is not { } cell)
            return;
        ApplyBoardRewardIcon(cell, reward);
        // The cell is borrowed, so it is given back when the float ends.
        _ = cell.transform.DoFloatAndFadeOut(ConsumeFloatDuration, ConsumeFloatHeight).LinkTo(cell).OnComplete(cell.GiveBack);
    }
}
