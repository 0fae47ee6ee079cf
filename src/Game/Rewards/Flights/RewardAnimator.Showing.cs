/*
 * Takes reward cells from a pool, places them and makes them pop up, for FlyAsync to send on when
 * the caller brought no cells of its own. ShowAsync works out a row of slots if there is a start,
 * then runs the coin and the item methods side by side. Slots are in the local space of
 * rewardObjRoot. The coin text runs on its own and nobody waits for it.
 */
namespace Orbolo;

// Cells that the animator makes itself pop up before they fly.
public partial class RewardAnimator
{
    const float GridStep = 60, ToastSeconds = 2, ToastRise = 100;
    const int AfterShowInterval = 50;

    /// <summary>Where coins and items appear when there is no start.</summary>
    static readonly Vector3 coinPlace = new(0, 200, 0), itemPlace = new(0, -150, 0);

    /// <summary>The place of one cell in a centred row.</summary>
    [NonTryCatchable]
    public static Vector2 SpreadOffset(int index, int count, float spacing, float rise) => new((index - (count - 1) / 2f) * spacing, rise);

    /// <summary>A zigzag that climbs from the origin.</summary>
    [NonTryCatchable]
    public Vector3 GetPosition(int i) => new(GridStep * ((i + 1) % 3) - GridStep, GridStep * (i - (i + 1) / 3), 0);

    [NonTryCatchable]
    async Task<(List<RewardDrawer> Coins, List<RewardDrawer> Items)> ShowAsync(Param param)
    {
        var rewards = param.Rewards!;
        var coin = rewards.FirstOrDefault(static reward => reward.ItemId == Common.ITEM_COIN);
        // Slot 0 belongs to the coins if there are any, so items begin at slot 1 then, else at
        // slot 0.
        var firstItem = coin is null ? 0 : 1;
        var slots = SpreadSlots(param, firstItem + rewards.Count(static reward => reward.ItemId != Common.ITEM_COIN));
        // Both tasks start before either is awaited, so coins and items appear together.
        var coins = ShowCoinObjectsAsync(coin, param.StartTr, param.UseGlow, coin is null ? null : slots?[0]);
        var items = ShowItemObjectsAsync(rewards, param.StartTr, param.UseGlow, param.HideText, slots, firstItem);
        return (await coins ?? [], await items ?? throw new InvalidOperationException("The rewards could not be shown."));
    }

    /// <summary>
    /// Null means no row: cells then stay at the start or take their fixed places. Otherwise there
    /// is at least one slot, which KeepInsideCanvas relies on. With a spacing of 100, three slots
    /// lie at -100, 0 and 100 from the start.
    /// </summary>
    [NonTryCatchable]
    List<Vector3>? SpreadSlots(Param param, int count)
    {
        if (param.StartTr == null || count < 1 || param.SpreadSpacing <= 0 || rewardObjRoot == null)
            return null;
        var start = rewardObjRoot.ToLocal(param.StartTr.Position);
        List<Vector3> slots = [];
        for (var i = 0; i < count; i++)
            slots.Add(start + new Vector3(SpreadOffset(i, count, param.SpreadSpacing, param.SpreadRise), 0));
        KeepInsideCanvas(slots, param.SpreadSpacing / 2);
        return slots;
    }

    /// <summary>
    /// Moves the whole row sideways, so the gaps stay equal. With canvas edges at -300 and 300, a
    /// first slot at -280 and a half width of 50, the row begins at -330 and all slots move right
    /// by 30. A row wider than the canvas still sticks out.
    /// </summary>
    [NonTryCatchable]
    void KeepInsideCanvas(List<Vector3> slots, float halfWidth)
    {
        if (Canvas.Of(rewardObjRoot).Live()?.Root.transform is not RectTransform canvas)
            return;
        var left = rewardObjRoot.ToLocal(canvas.ToWorld(new(canvas.Rect.Min.X, 0, 0))).X;
        var right = rewardObjRoot.ToLocal(canvas.ToWorld(new(canvas.Rect.Max.X, 0, 0))).X;
        var shift = Math.Max(0, left - (slots[0].X - halfWidth)) + Math.Min(0, right - (slots[^1].X + halfWidth));
        for (var i = 0; i < slots.Count; i++)
            slots[i] += new Vector3(shift, 0, 0);
    }

    [SkipExecTimeCheck]
    async Task<List<RewardDrawer>?> ShowCoinObjectsAsync(RewardInfo? coinInfo, Transform? startTr, bool useGlow, Vector3? slot)
    {
        if (coinInfo is null)
            return null;
        var spreadTo = startTr != null ? slot : null;
        List<RewardDrawer> coins = [];
        for (var i = 0; i < Math.Min(coinInfo.Count, MaxCoinObjectCount); i++)
        {
            if (TakeCell().Live() is not { } cell)
                continue;
            cell.DrawNewReward(coinInfo, useGlow, hideText: true, isFlyingCoin: true);
            // Only the first coin goes through PopUp, which sets its own scale; the others get
            // their size here.
            cell.transform.LocalScale = new(AnimationItemScale);
            // The first coin leaves from the start and is awaited on its way to the slot, so later
            // ones can be put straight there.
            if (startTr == null)
                cell.transform.LocalPosition = coinPlace;
            else if (i > 0 && spreadTo is { } place)
                cell.transform.LocalPosition = place;
            else
                cell.transform.Position = startTr.Position;

            if (i == 0)
                await PopUp(cell, AnimationItemScale, spreadTo);
            coins.Add(cell);
        }
        // The component may be gone after the wait above. The slot is local, but the toast wants a
        // world position.
        if (this != null)
            ToastCoinTextAsync(coinPlace, coinInfo.Count, startTr, Alive, spreadTo is { } at ? rewardObjRoot.ToWorld(at) : null).Forget();
        return coins;
    }

    [SkipExecTimeCheck]
    async Task<List<RewardDrawer>?> ShowItemObjectsAsync(
        IReadOnlyList<RewardInfo> rewards, Transform? startTr, bool useGlow, bool hideText, List<Vector3>? slots = null, int slotStart = 0)
    {
        List<RewardDrawer> items = [];
        foreach (var reward in rewards)
        {
            if (reward.ItemId == Common.ITEM_COIN || TakeCell().Live() is not { } cell)
                continue;
            cell.DrawNewReward(reward, useGlow, hideText);
            Vector3? slot = null;
            if (startTr != null)
            {
                cell.transform.Position = startTr.Position;
                // The index counts cells already shown, so a skipped reward leaves no gap in the
                // row. Without slots the comparison with null is false and the cell stays at the
                // start.
                slot = slotStart + items.Count < slots?.Count ? slots[slotStart + items.Count] : null;
            }
            else
            {
                var origin = itemOriginTr != null ? rewardObjRoot.ToLocal(itemOriginTr.Position) : itemPlace;
                // The first four cells stand at (0, 0), (60, 60), (-60, 60) and (0, 120) from the
                // origin.
                cell.transform.LocalPosition = (origin + GetPosition(items.Count)) with { Z = 0 };
            }
            // Not awaited: a pop-up takes half a second, but the next cell follows after 100 ms,
            // so they overlap.
            _ = PopUp(cell, reward.IsProfileFrame ? AnimationItemFrameScale : AnimationItemScale, slot);
            items.Add(cell);
            await ControllableDelay(DelayInterval);
        }
        if (items.Count > 0)
            await ControllableDelay(AfterShowInterval);
        return items;
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> ToastCoinTextAsync(
        Vector3 pos, int count, Transform? startTr, CancellationToken cancellation, Vector3? worldPos = null)
    {
        if (cancellation.IsCancellationRequested)
            return ZelqResult.Success;
        var label = coinText.transform;
        if ((worldPos ?? startTr.Live()?.Position) is { } place)
            label.Position = place;
        else
            label.LocalPosition = pos;
        coinText.Color = Tint.Clear;
        coinText.Text = $"+{count}";
        label.gameObject.SetActive(true);
        try
        {
            // Fades in for one second and out for one, while the inserted move runs beside both.
            // The rise counts from the label's height now, so the label must be placed first.
            await Tween.Sequence()
                .Append(Tween.Color(coinText, Tint.White, ToastSeconds / 2))
                .Append(Tween.Color(coinText, Tint.Clear, ToastSeconds / 2))
                .Insert(0, Tween.MoveLocalY(label, label.LocalPosition.Y + ToastRise, ToastSeconds))
                .Await(cancellation);
        }
        catch (OperationCanceledException)
        {
            // The popup is gone.
        }
        finally
        {
            // Runs after a cancellation too, when the label itself may be gone.
            label.Live()?.gameObject.SetActive(false);
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    RewardDrawer? TakeCell() => rewardObjRoot != null ? PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, rewardObjRoot).Data : null;

    /// <summary>
    /// Returns only the scale tween. The move lasts just as long, so awaiting the scale covers
    /// both.
    /// </summary>
    [NonTryCatchable]
    static Tween PopUp(RewardDrawer cell, float scale, Vector3? slot)
    {
        cell.transform.LocalScale = Vector3.Zero;
        cell.SetActiveGainParticle(true);
        if (slot is { } place)
            Tween.MoveLocal(cell.transform, place, ScaleAnimationTime).Ease(Ease.OutCubic);
        return Tween.Scale(cell.transform, scale, ScaleAnimationTime).Ease(Ease.OutBack);
    }
}
