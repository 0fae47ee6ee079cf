/*
 * Draws one row of the track from a tier, its own index and the index of the tier in progress.
 * SetData derives a single completed state and sets badge, check, lock, shine and reward from it,
 * so that they cannot contradict each other. It sets each part on every call, which lets a row be
 * used again for another tier. Build creates the row that the bound fields refer to.
 */
namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>One tier of the league's track: completed, in progress or still locked.</summary>
public class LeagueCollectionItem : CustomUIBehaviour
{
    const float RewardScale = 1.2f;

    [Bound] internal Image stepInfoImg = null!, checkImg = null!, shine = null!;
    [Bound] internal Label stepInfoText = null!, needText = null!;

    /// <summary>The badge of a completed tier, and of all others.</summary>
    [Bound] internal Sprite obj_stage_clear = null!;

    [Bound(Optional = true)] internal Sprite? defaultStepSprite;
    [Bound] internal GameObject lockImg = null!, upperLineImg = null!, lowerLineImg = null!;
    [Bound] internal RewardDrawer rewardDrawer = null!;

    /// <param name="isClear">This is the tier in progress, and it is complete.</param>
    public ZelqResult SetData(LeaguePersonalTier? tier, int itemIndex, int curIndex, int lastIndex, bool isClear)
    {
        // A missing tier or a negative index leaves the row as it was and answers Failure.
        var isValid = tier is not null && itemIndex >= 0 && curIndex >= 0 && lastIndex >= 0;
        if (DebugWrapper.CheckAssert(
            isValid, () => $"LeagueCollectionItem.SetData::invalid parameter:{tier}/{itemIndex}/{curIndex}/{lastIndex}"))
            return ZelqResult.Failure;

        // With curIndex 3, rows 0 to 2 are completed, row 3 shines and row 4 is locked. If row 3
        // is passed as clear, it gets the badge and check instead of the shine.
        var isCompleted = itemIndex < curIndex || isClear;
        // Kept before the first badge can overwrite it, so that a row used again can return to its
        // normal picture.
        defaultStepSprite ??= stepInfoImg.Sprite;
        stepInfoImg.Sprite = isCompleted ? obj_stage_clear : defaultStepSprite;
        stepInfoText.SetNumber(itemIndex + 1);
        // The tier's own need, not the running total.
        needText.SetNumber(tier!.collectCount);
        checkImg.SetShown(isCompleted);
        lockImg.SetActive(itemIndex > curIndex && !isCompleted);
        shine.SetShown(itemIndex == curIndex && !isCompleted);
        // The first row has nothing below it and the last nothing above, so the track climbs
        // upwards.
        lowerLineImg.SetActive(itemIndex != 0);
        upperLineImg.SetActive(itemIndex != lastIndex);

        var isChest = rewardDrawer.DrawTierReward(tier.Rewards);
        // Enlarged except for a single thing in the last tier, which is the case that the popup's
        // gauge also draws smaller.
        rewardDrawer.Scaled(itemIndex == lastIndex && !isChest ? 1 : RewardScale);
        // The check sits in the same place as the reward and takes over from it.
        if (isCompleted)
            rewardDrawer.SetShown(false);
        return ZelqResult.Success;
    }

    [Template(nameof(LeagueCollectionItem))]
    static GameObject Build()
    {
        const float height = 136, lineX = -280;
        var row = GameObject.Rect(nameof(LeagueCollectionItem)).rect.Sized(ListLayout.ItemWidth, height).Add<LeagueCollectionItem>();
        row.upperLineImg = Line(1);
        row.lowerLineImg = Line(-1);
        row.stepInfoImg = row.Icon("round_grape", 76).At(lineX, 0);
        row.stepInfoText = row.stepInfoImg.Words("", 34, KeyColour.Grape, 60).At(0, 4);
        row.obj_stage_clear = Sprites.Get("round_leaf");

        var card = row.Card(540, height - 14).At(56, 0);
        row.shine = card.Box("card_grape", 0, 0).Fill();
        row.needText = card.TokenCount(LeagueLook.Medal, -150, 2, width: 140);
        row.rewardDrawer = card.Rect("Reward").At(70, 4).Scaled(.82f).RewardCell();
        row.checkImg = card.Icon("seal_chosen", 72).At(70, 2);
        row.lockImg = card.Icon("seal_locked", 48).At(-52, 2, ChildAlign.MiddleRight).gameObject;
        return row.gameObject;

        // Each line is half a row high, 68, and centred 34 above or below the middle. The two meet
        // behind the badge and reach the neighbouring rows.
        GameObject Line(int side) => row.Box("white", 14, height / 2).Tinted(Pal.SandDeep).At(lineX, side * height / 4).gameObject;
    }
}
