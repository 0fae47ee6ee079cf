namespace Orbolo;

partial class Common
{
    /// <summary>Flies a reward to where it is counted, and waits until it has arrived.</summary>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> ClaimItemAnimationAsync(
        RewardDrawer? reward, Transform? destTransform, float moveDuration, Ease moveEase)
    {
        if (DebugWrapper.CheckAssert(reward != null && destTransform != null,
            () => $"Common.MoveRewardWithEndParticle::invalid param/{reward}/{destTransform}"))
            return ZelqResult.Failure;

        await Tween.Move(reward, destTransform.Position, moveDuration).Ease(moveEase);
        reward.SetActiveGainParticle(false);
        reward.SetActiveGainParticle(true);
        reward.SetActiveIcon(false);
        SoundWrapper.Play("common_getitem", 0.04f);

        Tweens.Complete(destTransform);
        await Tween.PunchScale(destTransform, -0.1f * destTransform.LocalScale, 0.3f, 10, 1);
        return ZelqResult.Success;
    }
}
