/*
 * Makes the chest of the popup and plays its opening. CreateChest picks a template, places and
 * dresses the chest and records its resting position and scale; PlayChestAsync later shows it and
 * runs the clip, the emerging rewards and the shrinking side by side. A look with its own clip
 * state takes a separate path, which may start partway through the clip. CreateChest has to
 * succeed first, as the playing methods use the chest without a null test.
 */
namespace Orbolo;

// Making the chest, and opening it.
public partial class RewardChestNewPopup
{
    /// <summary>How large the usual opening shows the body when the chest appears, and when it is open.</summary>
    internal const float ClipAppearBodyScale = 2, ClipOpenedBodyScale = 1.5f;
    const string ChestClipState = "1";

    /// <summary>
    /// The pivot's scale before CreateChest changes it. ShrinkChestOnOpenAsync reckons from this,
    /// so the appearing scale doesn't carry over into the opened one.
    /// </summary>
    Vector3 chestPivotBaseScale = Vector3.One;
    Vector3 chestHomeLocalPosition, chestHomeScale = Vector3.One;

    /// <summary>
    /// A template named by the look wins over the one that belongs to the skin; an empty name
    /// counts as none.
    /// </summary>
    string ChestTemplateName =>
        popupParam.chestLook?.templateName is { Length: > 0 } own ? own : RewardChestBase.GetTemplateName(popupParam.chestSkin);

    /// <summary>The template decides, not the body: all other chests stand like a gift box.</summary>
    bool IsTreasureChest => HasChestBody && ChestTemplateName.StartsWith(nameof(TreasureChest), StringComparison.Ordinal);

    bool HasCustomClip => !string.IsNullOrEmpty(popupParam.chestLook?.clipState);
    /// <summary>
    /// Null for any chest that isn't a TreasureChest. ChestPivot is then null too, which leaves the
    /// pivot scaling out for gift boxes.
    /// </summary>
    Image? TreasureBody => (chest as TreasureChest).Live()?.Body;
    Transform? ChestPivot => TreasureBody.Live()?.transform.Parent;

    /// <summary>
    /// Two templates are stored under a longer name, so "TreasureChest" becomes
    /// "TreasureChest_Common"; other names pass unchanged.
    /// </summary>
    static string CommonChestTemplate(string name) =>
        name is nameof(TreasureChest) or RewardChestBase.RewardBoxTemplateName ? name + "_Common" : name;

    /// <summary>The middle of a picture, in the world.</summary>
    static Vector3 CentreOf(Image picture) => picture.transform.ToWorld(new(picture.Rect.Rect.Centre, 0));

    ZelqResult CreateChest()
    {
        var name = CommonChestTemplate(ChestTemplateName);
        chest = Templates.Get(name)?.Create(rewardChestRoot).Get<RewardChestBase>();
        if (chest == null)
        {
            DebugWrapper.LogError("RewardChestNewPopup.CreateChest::can not find " + name);
            return ZelqResult.Failure;
        }

        if ((chest is TreasureChest ? treasureChestPos : giftBoxPos).Live() is { } anchor)
            rewardChestRoot.Position = anchor.Position;
        // Moves the root by the height that the middle of the body is off, so boxes with
        // differently placed pictures all centre on GiftBoxCentre.
        if (!IsTreasureChest && chest is RewardChest { Body.Sprite: not null } box)
            rewardChestRoot.LocalPosition += new Vector3(0, GiftBoxCentre - InPlane(CentreOf(box.Body)).Y, 0);
        // Recorded only after the anchor and the centring have been applied, so home is the final
        // resting place.
        chestHomeLocalPosition = rewardChestRoot.LocalPosition;
        chestHomeScale = rewardChestRoot.LocalScale;
        if (!HasCustomClip && ChestPivot.Live() is { } pivot)
        {
            chestPivotBaseScale = pivot.LocalScale;
            // The clip itself shows the body at 2, so the pivot takes the rest: for a wanted scale
            // of 1 it is halved.
            pivot.LocalScale *= tuning.chestAppearScale / ClipAppearBodyScale;
        }
        // One below the popup's canvas, so the chest is drawn behind what the canvas shows.
        chest.Get<SortingGroup>().Live()?.Order = Canvas!.Order - 1;

        var look = popupParam.chestLook;
        // Only the first reward is passed, so the list must not be empty. With a look the skin is
        // left at None, and the look's sprites are put on afterwards.
        var result = chest.Initialize([rewards[0]], look is null ? popupParam.chestSkin : RewardChestBase.EventType.None, popupParam.rank);
        if (result.HasError())
            return result;
        if (look is not null)
        {
            (chest as TreasureChest).Live()?.SetSprites(look.capOpen, look.capClose, look.body);
            (chest as RewardChest).Live()?.SetSprites(look.capClose, look.body);
        }
        foreach (var cell in chest.GetDrawers())
            cell.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    async Task PlayChestAsync(CancellationToken ct)
    {
        // Hidden while the start frames and the pause run, so the chest doesn't show before its
        // clip begins.
        chest!.gameObject.SetActive(false);
        await Wait.Frames(SequenceStartFrames, ct);
        await Pause(ChestStart, ct);
        chest.gameObject.SetActive(true);

        var look = popupParam.chestLook;
        if (HasCustomClip)
        {
            var from = PoseChestForLook(look!, out var startSeconds);
            await Wait.All(OpenCustomChest(look!, from, startSeconds, ct));
        }
        else
        {
            var opensAt = chest is TreasureChest ? tuning.chestOpenSeconds : tuning.giftBoxOpenSeconds;
            PlaySoundIfAny(look?.openStartSound);
            // All three start together and share opensAt, which keeps rewards and shrinking in
            // time with the lid. The end sound waits for the slowest.
            await Wait.All(chest.PlayFromClipTime(ChestClipState, 0), EmergeRewardsAsync(opensAt, ct), ShrinkChestOnOpenAsync(opensAt, ct));
        }
        PlaySoundIfAny(look?.openEndSound);
    }

    /// <returns>The part of the state at which the chest stands.</returns>
    [NonTryCatchable]
    float PoseChestForLook(ChestLook look, out float startSeconds)
    {
        // PoseAtClipTime gives a fraction of the clip: .25 of a clip of 2 seconds means a start at
        // .5 seconds.
        var from = chest!.PoseAtClipTime(look.clipState, look.clipStartSeconds, out var length);
        startSeconds = from * length;
        PlayLidSound(look, startSeconds);
        return from;
    }

    void PlayLidSound(ChestLook look, float startSeconds)
    {
        // If the clip still has the lid sound ahead of it, playing it here too would double it.
        if (!chest!.HasSoundEventAfter(look.clipState, look.lidSound, startSeconds))
            PlaySoundIfAny(look.lidSound);
    }

    [NonTryCatchable]
    Task[] OpenCustomChest(ChestLook look, float from, float startSeconds, CancellationToken ct)
    {
        PlaySoundIfAny(look.openStartSound);
        // openSeconds counts from the start of the clip, so the skipped part is taken off: 1.2
        // with a start at .5 leaves .7. A start past the opening gives 0, not a negative delay.
        var opensIn = Math.Max(0, look.openSeconds - startSeconds);
        return [chest!.PlayFromClipTime(look.clipState, from), EmergeRewardsAsync(opensIn, ct), ShrinkCustomChestOnOpenAsync(opensIn, ct)];
    }

    /// <summary>The open chest makes room for its rewards.</summary>
    [NonTryCatchable]
    async Task ShrinkChestOnOpenAsync(float delay, CancellationToken ct)
    {
        // Without a pivot there is neither shrinking nor dropping, and the task ends at once.
        if (ChestPivot.Live() is not { } pivot)
            return;
        var seconds = tuning.chestOpenScaleDuration;
        // Scaling and dropping run together after the delay. The target height is worked out now,
        // from where the root stands before the wait.
        chestExit = Tween.Sequence().LinkTo(this)
            .Wait(delay)
            .Append(Tween.Scale(pivot, chestPivotBaseScale * (tuning.chestOpenedScale / ClipOpenedBodyScale), seconds).Ease(Ease.InOutQuad))
            .Join(Tween.MoveLocalY(rewardChestRoot, rewardChestRoot.LocalPosition.Y - tuning.chestOpenDropY, seconds).Ease(Ease.InOutQuad));
        await chestExit.Await(ct);
    }

    [NonTryCatchable]
    async Task ShrinkCustomChestOnOpenAsync(float delay, CancellationToken ct)
    {
        // Relative to the current scale, unlike the usual opening, because CreateChest leaves the
        // pivot alone for custom clips. A ratio of 1 needs no tween.
        var ratio = tuning.customChestOpenedScaleRatio;
        if (ChestPivot.Live() is { } pivot && !ratio.Approximately(1))
            await Tween.Scale(pivot, pivot.LocalScale * ratio, tuning.chestOpenScaleDuration).Ease(Ease.InOutQuad)
                .Delay(delay).LinkTo(this).Await(ct);
    }

    /// <summary>Where the rewards come out, in the world.</summary>
    Vector3 ChestMouth()
    {
        // Tried in order: the middle of a gift box's body, a point half a unit up in the chest's
        // reward holder or its "Items" child, and last the root itself.
        if (chest is RewardChest { Body.Sprite: not null } box)
            return CentreOf(box.Body);
        var items = chest!.GetInChildren<RewardDrawerHolder>(includeInactive: true).Live()?.transform.Live()
            ?? chest.transform.FindDeep("Items");
        return items != null ? items.ToWorld(new(0, .5f, 0)) : rewardChestRoot.Position;
    }
}
