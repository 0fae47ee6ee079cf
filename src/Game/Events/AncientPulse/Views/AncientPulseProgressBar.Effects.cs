/*
 * Plays the bar's passing effects: a glow on the fill and the flight of a claimed reward.
 * PlayFillGlow puts a tinted material on the fill and fades it up and down, and the tween's OnKill
 * calls EndFillGlow to put the first material back. PlayStepClaimAsync trades a step's cell for
 * its check mark and sends a copy of the cell through FlyToAsync, or lets it float away. The
 * glow's tween, amount and generation are shared by these calls and must be changed together.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

// The bar glows while it fills, and a claimed reward leaves it.
public sealed partial class AncientPulseProgressBar
{
    const string GlowColorId = "_GlowColor", GlowMaterialPath = AncientPulseLook.WhiteMaterial, ArriveEffectName = "CheckEffect";
    const int FloatingSortingOffset = 2;
    const float FlyOvershoot = 1;

    Material? glowMaterial, glowFillOriginal;
    Tween glowTween;
    float glowAmount;
    int glowGeneration;

    public static void BringToFront(Transform floating)
    {
        // The order is counted from the root canvas, not the nearest one. Without a live parent
        // inside a canvas nothing changes.
        if (floating.Parent.Live()?.GetInParents<Canvas>().Live() is not { } around)
            return;
        floating.Get<SortingGroup>().Live()?.Enabled = false;
        AncientPulseMotion.Lift(floating.gameObject, around.Root, FloatingSortingOffset);
    }

    [NonTryCatchable]
    public static async Task FlyToAsync(Transform floating, Transform target)
    {
        await Tween.Sequence().LinkTo(floating)
            .Append(Tween.MoveLocalY(floating, floating.LocalPosition.Y + StepRewardFloatHeight, StepRewardFlyRiseDuration)
                .Ease(Ease.OutQuart))
            .Wait(Math.Max(0, StepRewardFlyHoldDuration))
            .Await(floating.Alive);
        // The target may be gone after the rise, so it is tested here and once more after the
        // flight, before sound and effect.
        if (target != null)
            await Tween.Move(floating, target.Position, StepRewardFlyDuration).Ease(Ease.InBack, FlyOvershoot).Await(floating.Alive);
        if (target == null || !target.gameObject.ActiveInHierarchy)
            return;
        SoundWrapper.Play(Sound.StepRewardArrive);
        EffectHandler.CreateEffect(ArriveEffectName, target);
    }

    /// <summary>A copy of the step's reward flies to the target, or floats away without one.</summary>
    public async Task PlayStepClaimAsync(int stepIndex, Transform? flyTarget)
    {
        if (stepRewardDrawers.ElementAtOrDefault(stepIndex).Live() is not { } cell)
            return;
        SoundWrapper.Play(Sound.StepRewardClaim);
        // The copy gets the same parent as the cell, so the cell's local scale fits it unchanged.
        var copy = cell.transform.Parent!.RewardCell().Named("Claimed reward");
        copy.transform.Position = cell.transform.Position;
        copy.transform.LocalScale = cell.transform.LocalScale;
        copy.DrawNewReward(new(cell.ItemId ?? "", cell.Count));
        BringToFront(copy.transform);
        copy.SetActiveGainParticle(true);
        cell.Off();
        stepClaimedChecks[stepIndex].SetActive(true);
        try
        {
            if (flyTarget != null)
                await FlyToAsync(copy.transform, flyTarget);
            else
                await copy.transform.DoFloatAndFadeOut(StepRewardFloatDuration, StepRewardFloatHeight).LinkTo(copy).Await(Alive);
        }
        finally
        {
            // Runs when the flight is cancelled too, so no copy stays behind. The copy may already
            // be gone by then.
            Destroy(copy.Live()?.gameObject);
        }
    }

    /// <summary>A glow that still shines goes on from where it is.</summary>
    public void PlayFillGlow()
    {
        if (ProgressGlowPeak <= 0)
            return;
        if (glowMaterial is null)
        {
            // Read only while no glow material exists, so the glow itself is not remembered as the
            // original.
            glowFillOriginal = maskedFill.Material;
            glowMaterial = Assets.Load<Material>(GlowMaterialPath)?.Copy();
        }
        if (glowMaterial is null)
            return;

        // The amount is read and the generation raised before the kill. If glow 1 is cut off, the
        // counter already stands at 2, so its EndFillGlow(1) returns and leaves the new glow's
        // material alone.
        var start = glowTween.IsActive ? glowAmount : 0;
        var generation = ++glowGeneration;
        glowTween.Kill();
        maskedFill.Material = glowMaterial;
        SetFillGlow(start);
        glowTween = Tween.Sequence().LinkTo(this)
            .Append(Tween.Value(start, ProgressGlowPeak, ProgressGlowUp, SetFillGlow).Ease(Ease.OutQuad))
            .Wait(Math.Max(0, ProgressGlowHold))
            .Append(Tween.Value(ProgressGlowPeak, 0, ProgressGlowDown, SetFillGlow).Ease(Ease.InOutSine))
            .OnKill(() => EndFillGlow(generation));
    }

    public void SetFillGlow(float amount)
    {
        glowAmount = amount;
        glowMaterial?.Set(GlowColorId, ProgressGlowColor.AsVector() * amount);
    }

    public void EndFillGlow(int generation)
    {
        if (generation != glowGeneration)
            return;
        glowTween = default;
        maskedFill.Live()?.Material = glowFillOriginal;
    }
}
