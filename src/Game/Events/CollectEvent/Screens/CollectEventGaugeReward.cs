/*
 * Draws the single reward cell that the event's bar and the rows of its ladder both use. Build
 * wires the parts once. After that SetData picks a reward from a step and hands it to
 * SetResolvedReward, while SetRewards goes the same way and then draws a chest over the cell.
 * SetLocked swaps the cell for a padlock. Both GainAnimationAndDestroy methods end the object's
 * life, so a caller must not use it afterwards.
 */
namespace Orbolo.CollectEvent;

/// <summary>The reward of one step, or a grey lock.</summary>
public class CollectEventGaugeReward : Component
{
    const string LockedRewardSpriteName = "icon_lock_l";

    [Bound] internal RewardDrawer cell = null!;
    [Bound] internal Image lockImage = null!;
    [Bound] internal GameObject shineEffect = null!;

    public Transform RewardImageTf => cell.IconTransform!;

    /// <summary>
    /// Takes the manager's resolved reward first, then the first of the step's own rewards, and
    /// hides the whole object when neither exists. The hidden case returns Success too, so the
    /// result doesn't tell whether something is shown.
    /// </summary>
    public ZelqResult SetData(CollectEventData.Step? stepInfo, bool isBanner, bool isLastStep = false)
    {
        if (CollectEventManager.Instance.ResolveReward(stepInfo) is { } reward)
            return SetResolvedReward(reward, isBanner, isLastStep);
        if (stepInfo?.ToRewardInfos() is [var extra, ..])
            return SetResolvedReward(new(extra.ItemId, extra.Count), isBanner, isLastStep);
        gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    /// <param name="isBanner">In the banner it takes no touches.</param>
    public ZelqResult SetResolvedReward(CollectEventData.Reward reward, bool isBanner, bool isLastStep)
    {
        // The object may be drawn again after it was hidden or locked, so the root, the padlock
        // and the cell are all set back here.
        gameObject.SetActive(true);
        lockImage.gameObject.SetActive(false);
        shineEffect.SetActive(isLastStep);
        SetVisible(true);
        Get<CanvasGroup>()!.BlocksInput = !isBanner;
        // Cleared before drawing, because SetRewards draws its chest after this method has run; in
        // the other order the chest would be cleared again.
        EventRewardChestPreview.Clear(cell.ItemImage);
        var result = cell.DrawNewReward(reward.ToRewardInfo());
        if (cell.ItemId == "doubleTicket")
            cell.infCount.Live()?.Text = $"x{cell.Count}";
        return result;
    }

    /// <summary>Several rewards stand as a chest, which tells them when it is tapped.</summary>
    public void SetRewards(IReadOnlyList<RewardInfo>? rewards, EventRewardChestKind kind, bool isLastStep)
    {
        gameObject.SetActive(rewards is { Count: > 0 });
        if (rewards is not [var first, ..])
            return;
        // The first reward is drawn as a base, which also resets the lock and the shine. The chest
        // then gets the whole list, even if it holds just one reward.
        SetResolvedReward(new(first.ItemId, first.Count), isBanner: false, isLastStep);
        cell.DrawEventChest(rewards, kind, rank: 1);
    }

    /// <summary>
    /// Hides the cell and not the root, since the padlock is a child of the root and would vanish
    /// with it.
    /// </summary>
    public ZelqResult SetLocked()
    {
        shineEffect.SetActive(false);
        lockImage.gameObject.SetActive(true);
        lockImage.Material = Assets.Load<Material>("GrayscaleUI");
        return SetVisible(false);
    }

    public ZelqResult SetVisible(bool visible)
    {
        cell.gameObject.SetActive(visible);
        return ZelqResult.Success;
    }

    /// <summary>Fades while it rises, and is gone.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> GainAnimationAndDestroy(float endValue, float duration)
    {
        Get<CanvasGroup>()!.BlocksInput = false;
        // Not awaited: the rise is set to 1.5 seconds whatever the duration is, and the object
        // goes when the fade ends. With a duration of 0.5 a third of the rise is seen.
        _ = Tween.MoveLocalY(this, transform.LocalPosition.Y + 50, 1.5f).Ease(Ease.OutQuart);
        await Tween.Alpha(Get<CanvasGroup>(), endValue, duration);
        // The object may have been destroyed during the wait, hence the check.
        Destroy(this.Live()?.gameObject);
        return ZelqResult.Success;
    }

    /// <summary>Pops up in a glow, floats away and is gone.</summary>
    /// <param name="aside">How far it goes to the side, so that it doesn't lie on another one.</param>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> GainAnimationAndDestroy(float duration, float fadeDelay, float moveHeight, float aside = 0)
    {
        var pivot = transform.Parent!.Rect("RewardFloatPivot");
        // The pivot is placed on the icon before the reward becomes its child, so the float starts
        // from where the icon is seen.
        pivot.Position = RewardImageTf.Position;
        Get<CanvasGroup>()!.BlocksInput = false;
        transform.SetParent(pivot);
        await pivot.DoFloatAndFadeOut(fadeDelay + duration, moveHeight, openPack: false, popOffset: new(aside, 0, 0)).LinkTo(pivot);
        // The reward is a child of the pivot by now and goes with it.
        Destroy(pivot.Live()?.gameObject);
        return ZelqResult.Success;
    }

    internal static CollectEventGaugeReward Build(Component parent, float scale = .8f)
    {
        var view = parent.Rect("Reward", 80, 80).Add<CollectEventGaugeReward>();
        view.Add<CanvasGroup>();
        // The rays and the cell follow the scale, while the padlock stays at 56: a scale of 0.8
        // gives rays of 150 * 0.8 = 120.
        view.shineEffect = view.Rays(150 * scale, KeyColour.Honey.Light).Off().gameObject;
        view.cell = view.RewardCell().Scaled(scale);
        view.lockImage = view.Icon(LockedRewardSpriteName, 56).Off();
        return view;
    }
}
