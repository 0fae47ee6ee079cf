/*
 * Plays what happens after a claim: reward cells float out of the slot, and badge packs among them
 * are opened. PlayGainAsync chooses the route, the Append methods fill one shared sequence, and
 * OpenPacksAfterFloatAsync watches that sequence for the moment to start. Cells taken on the way
 * are collected in one list, from which the finally block gives the live ones back.
 */
namespace Orbolo.Merge;

// Claimed rewards float up from their slot; badge packs then open.
public partial class MergePassRewardSlot
{
    const int FloatColumns = 3;
    const float FloatStagger = .1f, FloatPitch = 80, FloatScale = 1.15f, PackHandoff = .55f;

    [SkipExecTimeCheck]
    public async Task PlayGainAsync(CancellationToken alive)
    {
        // A lone pack goes to the inbox presentation, which is not awaited, so this task ends at
        // once.
        if (rewards is [var only] && CollectionPackItem.IsPack(only.ItemId))
        {
            CollectionPackInbox.PresentFloatingRewardAsync(only.ItemId, rewardSingle).Forget();
            return;
        }

        // The row may be given to another tier meanwhile.
        var packs = rewards.FindAll(static reward => CollectionPackItem.IsPack(reward.ItemId));
        var others = rewards.Except(packs).ToList();
        var sequence = Tween.Sequence().LinkTo(this);
        var cells = new List<RewardDrawer?>();
        try
        {
            // Several packs and nothing else match neither branch: the sequence stays empty and
            // the packs open without a floating cell.
            if (rewards.Count == 1)
                AppendSingleFloat(sequence, cells);
            else if (others.Count > 0)
                AppendMultipleFloat(sequence, [.. others, .. packs], cells);
            await OpenPacksAfterFloatAsync(sequence, packs, others.Count, cells, alive);
            // Giving the cells back earlier would take them away while they still float.
            await Wait.Until(() => !sequence.IsActive, alive);
        }
        finally
        {
            sequence.Kill();
            ReleaseGainObjects(cells);
        }
    }

    static void ReleaseGainObjects(List<RewardDrawer?> cells) => cells.ForEach(static cell => cell.Live()?.GiveBack());

    [NonTryCatchable]
    static async Task OpenPacksAfterFloatAsync(
        Tween sequence, List<RewardInfo> packs, int otherCount, List<RewardDrawer?> cells, CancellationToken alive)
    {
        // The start of the last ordinary reward plus .55 s. Three of them give 2 * .1 + .55 = .75
        // s; none gives no wait.
        var handoff = otherCount > 0 ? (otherCount - 1) * FloatStagger + PackHandoff : 0;
        if (packs.Count > 0)
            await Wait.Until(() => !sequence.IsActive || sequence.Elapsed >= handoff, alive);
        foreach (var (index, pack) in packs.Index())
        {
            for (var copy = 0; copy < pack.Count && !alive.IsCancellationRequested; copy++)
            {
                // Cells lie in the order others, then packs, hence otherCount + index. Only the
                // first copy uses the floated cell. A false result skips this pack's remaining
                // copies, and the next pack still gets its turn.
                if (!await MergeKit.OpenPackAsync(pack.ItemId, copy == 0 ? cells.ElementAtOrDefault(otherCount + index) : null))
                    break;
            }
        }
    }

    void AppendSingleFloat(Tween sequence, List<RewardDrawer?> cells)
    {
        var source = rewardSingle.transform;
        if (TakeFloating(rewards[0], source.Position, source.ScaleIn(FloatLayer), cells).Live() is { } cell)
            sequence.Append(cell.transform.DoFloatAndFadeOut());
    }

    /// <summary>In centred rows of three, one after another. Packs only pop up, and stay.</summary>
    void AppendMultipleFloat(Tween sequence, List<RewardInfo> ordered, List<RewardDrawer?> cells)
    {
        var ratio = transform.ScaleIn(FloatLayer);
        foreach (var (index, reward) in ordered.Index())
        {
            if (TakeFloating(reward, transform.ToWorld(new(0, 20, 0)), FloatScale * ratio, cells).Live() is not { } cell)
                continue;
            // Five rewards make rows of three and two. At index 3, inRow is 5 - 3 = 2, so the
            // offsets before ratio are -40 and 40; the full row has -80, 0 and 80.
            var inRow = Math.Min(FloatColumns, ordered.Count - index / FloatColumns * FloatColumns);
            var offset = ratio * FloatPitch * (index % FloatColumns - (inRow - 1) / 2f);
            sequence.Insert(index * FloatStagger, CollectionPackItem.IsPack(reward.ItemId)
                ? cell.transform.DoRewardPop(new(offset, 60, 0))
                : cell.transform.DoFloatAndFadeOut(popOffset: new(offset, 0, 0)));
        }
    }

    RewardDrawer? TakeFloating(RewardInfo reward, Vector3 point, float scale, List<RewardDrawer?> cells)
    {
        var cell = FloatLayer.TakeCell(reward, point, scale, glow: true);
        if (cell != null)
            ApplySeedIcon(cell, reward);
        // A null is added too, so that positions in the list keep matching the order of the
        // rewards.
        cells.Add(cell);
        return cell;
    }
}
