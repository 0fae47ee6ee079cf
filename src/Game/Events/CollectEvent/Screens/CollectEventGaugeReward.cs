namespace Orbolo.CollectEvent;

/// <summary>The reward of one step, or a grey lock.</summary>
public class CollectEventGaugeReward : Component
{
    const string LockedRewardSpriteName = "icon_lock_l";

    [Bound] internal RewardDrawer cell = null!;
    [Bound] internal Image lockImage = null!;
    [Bound] internal GameObject shineEffect = null!;

    public Transform RewardImageTf => cell.IconTransform!;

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
        gameObject.SetActive(true);
        lockImage.gameObject.SetActive(false);
        shineEffect.SetActive(isLastStep);
        SetVisible(true);
        Get<CanvasGroup>()!.BlocksInput = !isBanner;
        return cell.DrawNewReward(reward.ToRewardInfo());
    }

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

    /// <summary>Pops up in a glow, floats away and is gone.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> GainAnimationAndDestroy(float duration, float fadeDelay, float moveHeight = 50)
    {
        cell.SetActiveGlow(true);
        await Tween.Sequence().LinkTo(this)
            .Insert(0, Tween.Scale(this, 0, 1.15f, .4f).Ease(Ease.OutBack))
            .Insert(0, Tween.MoveLocalY(this, transform.LocalPosition.Y + moveHeight, fadeDelay + duration).Ease(Ease.OutQuart))
            .Insert(fadeDelay, Tween.Alpha(Get<CanvasGroup>(), 0, duration));
        Destroy(this.Live()?.gameObject);
        return ZelqResult.Success;
    }

    internal static CollectEventGaugeReward Build(Component parent, float scale = .8f)
    {
        var view = parent.Rect("Reward", 80, 80).Add<CollectEventGaugeReward>();
        view.Add<CanvasGroup>();
        view.shineEffect = view.Rays(150 * scale, KeyColour.Honey.Light).Off().gameObject;
        view.cell = view.RewardCell().Scaled(scale);
        view.lockImage = view.Icon(LockedRewardSpriteName, 56).Off();
        return view;
    }
}
