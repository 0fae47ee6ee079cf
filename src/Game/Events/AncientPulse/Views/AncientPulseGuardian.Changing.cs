/*
 * Covers the statue in white, swaps its look while it can't be seen, and uncovers it again.
 * PlayStageChangeAsync runs the whole course: BeginStatueWhite swaps the materials, SetStatueWhite
 * is driven up and then down by a tween, and EndStatueWhite puts everything back. The lists of
 * whitened pictures and faded fills are filled only between Begin and End.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

// The statue turns white, changes its look, and comes back.
public sealed partial class AncientPulseGuardian
{
    const string WhiteAmountId = "_WhiteAmount", StatueWhiteMaterialPath = AncientPulseLook.WhiteMaterial;

    [NotCopied] readonly List<(Image Image, Material? Original)> whitenedImages = [];
    [NotCopied] readonly List<Image> fadedFills = [];
    /// <summary>
    /// Loaded and copied once, then reused. Statue and rune have separate copies because they
    /// whiten at different speeds.
    /// </summary>
    Material? statueWhiteSource, statueWhiteInstance, runeWhiteInstance;
    bool runeRevealing;

    public Task PlayStageUpAsync(int nextStage) => PlayStageChangeAsync(nextStage, TransformTrigger);

    public Task PlayCompleteTransformAsync() => PlayStageChangeAsync(StepCount, CompleteTrigger);

    public async Task PlayStageChangeAsync(int nextStage, int trigger)
    {
        // Stops a whitening still running from an earlier call, since both would drive the same
        // materials.
        Tweens.Kill(transform);
        try
        {
            // Without the material or any pictures both fades are skipped, and the look changes at
            // once.
            var isWhitening = BeginStatueWhite();
            if (isWhitening)
                await Whiten(0, 1, StageUpWhiteInDuration, Ease.InQuad);
            // Set at the whitest moment, so that the way back uses the reveal range.
            runeRevealing = true;
            PlayStageUpBurst();
            animator.SetTrigger(trigger);
            SoundWrapper.Play(Sound.GuardianShine);
            SetStage(nextStage);
            if (isWhitening)
                await Whiten(1, 0, StageUpWhiteOutDuration, Ease.OutSine);
        }
        finally
        {
            // The tween goes first, or it could whiten again after the reset. Being in finally,
            // this also runs when a wait is cancelled or fails.
            Tweens.Kill(transform);
            EndStatueWhite();
        }

        Task Whiten(float from, float to, float seconds, Ease ease) =>
            Tween.Value(from, to, seconds, SetStatueWhite).Ease(ease).Id(transform).LinkTo(this).Await(Alive);
    }

    /// <summary>Gives all pictures a material that can turn white. The gem's liquid has its own, and fades instead.</summary>
    public bool BeginStatueWhite()
    {
        statueWhiteSource ??= Assets.Load<Material>(StatueWhiteMaterialPath);
        if (statueWhiteSource is null)
            return false;
        statueWhiteInstance ??= statueWhiteSource.Copy();
        runeWhiteInstance ??= statueWhiteSource.Copy();
        // Must come before the pictures are gathered: on a second call in a row, the white
        // material would be recorded as the original.
        EndStatueWhite();

        // Includes inactive looks, so the one that SetStage switches on is white already.
        var images = scaleRoot.AllInChildren<Image>(includeInactive: true);
        fadedFills.AddRange(images.Where(static image => image.Get<UIPotionFillController>() != null));
        var runeRoots = fadedFills.ConvertAll(static fill => fill.transform.Parent!);
        foreach (var image in images.Except(fadedFills))
        {
            whitenedImages.Add((image, image.Material));
            image.Material = runeRoots.Exists(image.transform.IsInside) ? runeWhiteInstance : statueWhiteInstance;
        }
        return whitenedImages.Count > 0;
    }

    /// <summary>The rune is covered sooner than the statue, and comes back sooner.</summary>
    public void SetStatueWhite(float amount)
    {
        amount = Math.Clamp(amount, 0, 1);
        var (start, end) = runeRevealing ? (StageUpRuneRevealEnd, StageUpRuneRevealStart) : (0, StageUpRuneCoverEnd);
        // With a cover end of .5, an amount of .25 gives the rune .5, and from .5 on it is fully
        // white. The .01 keeps the divisor above zero.
        var runeAmount = Math.Clamp((amount - start) / Math.Max(end - start, .01f), 0, 1);
        statueWhiteInstance?.Set(WhiteAmountId, amount);
        runeWhiteInstance?.Set(WhiteAmountId, runeAmount);
        SetFillsAlpha(1 - runeAmount);
    }

    public void SetFillsAlpha(float alpha)
    {
        foreach (var fill in fadedFills)
            fill.Alpha = alpha;
    }

    public void EndStatueWhite()
    {
        foreach (var (image, original) in whitenedImages)
            image.Material = original;
        runeRevealing = false;
        // Before the lists are cleared, because it brings the fills' alpha back to 1 through
        // fadedFills.
        SetStatueWhite(0);
        whitenedImages.Clear();
        fadedFills.Clear();
    }

    public void PlayStageUpBurst() => AncientPulseMotion.Replay(stageUpEffect);

    public void StopStageUpBurst() => stageUpEffect.SetActive(false);
}
