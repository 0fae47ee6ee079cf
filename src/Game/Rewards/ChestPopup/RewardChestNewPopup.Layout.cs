/*
 * Computes where each reward cell stands and how large it is, in the local space of Plane, the
 * parent of the chest root. CreateRewardDrawers runs the whole chain: order the rewards, compute
 * slots, widen rows, shrink, shift, and only then create the inactive cells. Without a treasure
 * chest the group shrinks by rewardGroupScale, which is written into the slot positions; with one
 * it shrinks by rewardsFitScale, which SlotLocalPosition applies on reading. The presenting code
 * later asks for SlotLocalPosition and SlotScale and wakes cells through DrawRewardCell. The lists
 * of rewards, slots and drawers share one index.
 */
using static Orbolo.RewardRowLayout;

namespace Orbolo;

// Where the cells stand: between the title and the chest or the button, smaller when they don't fit.
public partial class RewardChestNewPopup
{
    const string RewardDrawerTemplateName = RewardDrawer.PoolName;
    const float SmallestShrink = .1f;

    readonly List<RewardDrawer> rewardDrawers = [];
    List<RewardInfo> orderedRewards = [];
    Slot[] rewardSlots = [];

    /// <summary>How much the group has shrunk where there is no treasure chest.</summary>
    float rewardGroupScale = 1;
    float rewardsOffsetY;

    /// <summary>How much it has shrunk to clear a treasure chest, and towards which line.</summary>
    float rewardsFitScale = 1, rewardsFitTopY;

    Transform Plane => rewardChestRoot.Parent!;
    /// <summary>
    /// The subtraction binds before the ??, so a null titleBottomY makes the area start at
    /// tuning.rewardsTopY.
    /// </summary>
    float AreaTop => titleBottomY - tuning.rewardsBelowTitleGap ?? tuning.rewardsTopY;
    /// <summary>
    /// The upper edge of the claim button, taken through world space into Plane, plus a gap.
    /// </summary>
    float AreaBottom => InPlane(btnClaim.transform.ToWorld(new(btnClaim.rect.Rect.Max, 0))).Y + tuning.rewardsMinTitleGap;
    float GiftBoxCentre => (AreaTop + AreaBottom) / 2 + tuning.giftBoxCenterOffsetY;
    float? ChestLimit => IsTreasureChest && rewardsBottomLimit != null ? InPlane(rewardsBottomLimit.Position).Y : null;

    /// <summary>
    /// Both edges leave out rewardsOffsetY and rewardsFitScale, so callers add these themselves.
    /// They need at least one slot, because Max and Min throw on an empty array.
    /// </summary>
    float TopEdge => rewardSlots.Max(slot => slot.position.Y + HalfHeight(slot));
    float BottomEdge => rewardSlots.Min(slot => slot.position.Y - HalfHeight(slot));
    float Shrink => rewardGroupScale * rewardsFitScale;
    bool HasSmallSlot => rewardSlots.Any(slot => slot.scale.Approximately(tuning.rewardScaleSmall));

    static bool IsEmphasized(RewardInfo reward) =>
        reward.ItemId == Common.ITEM_COIN || reward.IsProfileFrame || reward.IsProfileNameDeco
            || CollectionEmblemItem.IsEmblem(reward.ItemId);

    ZelqResult CreateRewardDrawers()
    {
        if (Templates.Get(RewardDrawerTemplateName) is not { } template)
        {
            DebugWrapper.LogError("RewardChestNewPopup.CreateRewardDrawers::can not find NewRewardDrawer");
            return ZelqResult.Failure;
        }

        // The sort is stable: emphasized rewards come first, and within both groups the display
        // order stays.
        orderedRewards = [.. RewardDrawerHolder.InDisplayOrder(rewards).OrderByDescending(IsEmphasized)];
        var sizes = new Sizes(
            tuning.rewardScaleLarge, tuning.rewardScaleLargeEmphasis, tuning.rewardScaleSmall, tuning.rewardScaleSmallEmphasis,
            tuning.largeRowSpacingX);
        // The order of these steps matters: widening compares unshrunk positions, the offset needs
        // the edges after the group has shrunk, and the fit above the chest starts from that
        // offset.
        rewardSlots = Compute(orderedRewards.ConvertAll(IsEmphasized), tuning.cellSpacing, sizes, tuning.emphasisRowGap);
        WidenEmblemRow();
        FitNoChestGroup();
        rewardsOffsetY = RewardsOffsetY();
        FitRewardsAboveChest();
        LightRewards();

        for (var i = 0; i < orderedRewards.Count; i++)
        {
            var cell = template.Create<RewardDrawer>(Plane, active: false);
            cell.transform.LocalPosition = SlotLocalPosition(i);
            cell.transform.LocalScale = new(SlotScale(i));
            rewardDrawers.Add(cell);
        }
        return ZelqResult.Success;
    }

    /// <summary>Emblems, names and frames are wider than other rewards: their rows spread, as far as the screen allows.</summary>
    void WidenEmblemRow()
    {
        // The distance from the middle to the outermost cell in a full row of small cells, which
        // no row is spread beyond.
        var widest = tuning.cellSpacing.X * tuning.rewardScaleSmall * (MaxColumns - 1) / 2;
        foreach (var row in Enumerable.Range(0, rewardSlots.Length).GroupBy(i => rewardSlots[i].position.Y))
        {
            var reach = row.Max(i => Math.Abs(rewardSlots[i].position.X));
            // The widest reward decides for its whole row. With widest at 150 and a row spacing of
            // 1.3, a reach of 100 spreads by 1.3, but a reach of 125 only by 1.2. A lone cell in
            // the middle has reach 0 and stays.
            var spread = reach > 0 ? Math.Min(widest / reach, row.Max(i => RowSpacing(orderedRewards[i]))) : 1;
            if (spread <= 1)
                continue;
            foreach (var i in row)
                rewardSlots[i] = rewardSlots[i] with { position = rewardSlots[i].position * new Vector2(spread, 1) };
        }

        float RowSpacing(RewardInfo reward) =>
            CollectionEmblemItem.IsEmblem(reward.ItemId) ? tuning.emblemRowSpacing
            : reward.IsProfileNameDeco ? tuning.nameDecoRowSpacing
            : reward.IsProfileFrame ? tuning.frameRowSpacing
            : 1;
    }

    void FitNoChestGroup()
    {
        // HalfHeight multiplies by this scale, so it must be 1 while the edges are measured below.
        rewardGroupScale = 1;
        if (IsTreasureChest)
            return;
        // An area 300 high and a group 400 high give 0.75. The scale never rises above 1, and an
        // area without height ends at SmallestShrink.
        rewardGroupScale = Math.Clamp((AreaTop - AreaBottom) / (TopEdge - BottomEdge), SmallestShrink, 1);
        rewardSlots = [.. rewardSlots.Select(slot => slot with { position = slot.position * rewardGroupScale })];
    }

    float RewardsOffsetY()
    {
        if (!IsTreasureChest)
        {
            var centre = HasChestBody ? GiftBoxCentre : (AreaTop + AreaBottom) / 2 + tuning.noChestRewardsCenterY;
            return centre - (TopEdge + BottomEdge) / 2;
        }

        var topRow = rewardSlots.Max(static slot => slot.position.Y);
        // A single row stands at a fixed height; only several rows are placed between the title
        // and the chest.
        if (rewardSlots.All(slot => slot.position.Y.Approximately(topRow)))
            return tuning.rewardsCenterY;
        var top = topRow + HalfHeight(rewardSlots[0]);
        var belowTitle = AreaTop - top;
        // Centred between title and chest, but never above the title gap. With AreaTop 500, limit
        // 100 and edges at 250 and -250, the centre asks for 300 and the title allows 250, so 250
        // wins and the bottom hangs at 0, below the limit.
        return ChestLimit is { } limit ? Math.Min((AreaTop + limit) / 2 - (top + BottomEdge) / 2, belowTitle) : belowTitle;
    }

    /// <summary>First up, as far as the title allows; then smaller.</summary>
    void FitRewardsAboveChest()
    {
        rewardsFitScale = 1;
        var top = rewardsOffsetY + TopEdge;
        var bottom = rewardsOffsetY + BottomEdge;
        if (ChestLimit is not { } limit || limit <= bottom)
            return;

        var overlap = limit - bottom;
        // Continuing that case with the title at 540 and a minimum gap of 20: overlap is 100, room
        // is 20, the top moves to 520, and the scale becomes (520 - 100) / 500 = 0.84. With no
        // title line the room equals the overlap, so the group only shifts.
        var room = titleBottomY is { } title ? Math.Max(0, title - tuning.rewardsMinTitleGap - top) : overlap;
        var shift = Math.Min(overlap, room);
        rewardsOffsetY += shift;
        if (shift >= overlap)
            return;
        rewardsFitTopY = top + shift;
        rewardsFitScale = Math.Clamp((rewardsFitTopY - limit) / (top - bottom), SmallestShrink, 1);
    }

    /// <summary>Without a treasure chest the light comes from behind the rewards.</summary>
    void LightRewards()
    {
        if (!IsTreasureChest)
            backLight.transform.Position = plate.transform.Position = Plane.ToWorld(new(0, (TopEdge + BottomEdge) / 2 + rewardsOffsetY, 0));
    }

    /// <summary>There a single reward lies on a plate.</summary>
    void ShowPlate()
    {
        if (!IsTreasureChest && !IsFlyInMode && rewardSlots.Length <= 1)
            plate.ShowPlate(tuning.titleAppearDuration);
    }

    Vector3 SlotLocalPosition(int index)
    {
        var x = rewardSlots[index].position.X;
        var y = rewardsOffsetY + rewardSlots[index].position.Y;
        if (rewardsFitScale < 1)
        {
            x *= rewardsFitScale;
            // The line at rewardsFitTopY stays fixed and everything below is drawn towards it:
            // with 0.84 and the line at 520, a height of 20 becomes 100. X shrinks towards the
            // middle.
            y = rewardsFitTopY - rewardsFitScale * (rewardsFitTopY - y);
        }
        return new(x, y + (KeepsEmphasisSize(index) ? tuning.keptEmphasisRowExtraGap : 0), 0);
    }

    float SlotScale(int index)
    {
        var full = rewardSlots[index].scale;
        var scale = ShrunkItemScale(Shrink) * full;
        // A kept cell doesn't fall below the small emphasis size, unless its full size is smaller
        // still. The emblem ratio comes after this floor and can go below it.
        if (KeepsEmphasisSize(index))
            scale = Math.Max(scale, Math.Min(full, tuning.rewardScaleSmallEmphasis));
        return CollectionEmblemItem.IsEmblem(orderedRewards[index].ItemId) ? scale * tuning.emblemScaleRatio : scale;
    }

    /// <summary>
    /// Holds only when the group has shrunk and no slot has the plain small size. SlotLocalPosition
    /// then adds the extra gap to the same cells, so size and place must use this one test.
    /// </summary>
    bool KeepsEmphasisSize(int index) => rewardSlots.Length >= MaxColumns && rewardSlots[index].glow && Shrink < 1 && !HasSmallSlot;

    /// <summary>Cells that are small already shrink less than their distances.</summary>
    float ShrunkItemScale(float shrink) => Math.Min(1, HasSmallSlot ? Math.Max(1, tuning.shrunkRewardScaleBoost) * shrink : shrink);

    void DrawRewardCell(int index)
    {
        var cell = rewardDrawers[index];
        var reward = orderedRewards[index];
        var slot = rewardSlots[index];
        // Cells are created inactive, so this call is what makes one visible: at its turn when it
        // pops, or before the flight when it flies in.
        cell.gameObject.SetActive(true);
        cell.DrawNewReward(
            reward, glow: true, profileScale: reward.IsProfileAvatar ? tuning.avatarProfileScale : RewardDrawer.DefaultProfileScale);
        cell.ApplyRewardPopupGlow(slot.glow, tuning.weakGlowAlpha);
        if (reward.ItemId == Common.ITEM_COIN && slot.scale.Approximately(tuning.rewardScaleSmallEmphasis))
            cell.ApplyCountTextScale(tuning.coinCountTextScaleAt2);
        popupParam.onDrawerDrawn?.Invoke(cell, reward);
    }

    /// <summary>
    /// Includes the group's shrink but not rewardsFitScale: a spacing of 200 and a slot scale of
    /// 0.5 give 50 at full group size.
    /// </summary>
    float HalfHeight(Slot slot) => rewardGroupScale * tuning.cellSpacing.Y * slot.scale / 2;

    Vector3 InPlane(Vector3 worldPoint) => Plane.ToLocal(worldPoint) with { Z = 0 };
}
