/*
 * Shows the statue's look and idle motion, fills its rune, and plays its arrival. SetStage picks
 * the look and starts the matching clip, which waits while the arrival is playing. Fills pass
 * through ShowFill, so the sparkles follow the gem, and running tweens are stopped by the object
 * they carry as id. PlaySummonAsync uses the arrival clip if it can and otherwise scales the
 * statue up. Disabling stops the tweens and gives the pictures their own materials back.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>
/// The statue of a slot. It has one look for each number of claimed steps, and holds the rune, which fills with the slot.
/// </summary>
public sealed partial class AncientPulseGuardian : Component
{
    public const int StageLayer = 0;

    /// <summary>Seconds into its arrival at which it touches the plinth.</summary>
    public const float AppearLandTime = .2f;

    const string AppearState = "appear";
    /// <summary>
    /// At this fill or below, the sparkles are switched off.
    /// </summary>
    const float EmptyFill = .001f;

    static readonly int AppearStateHash = Animator.Hash(AppearState);
    static readonly int TransformTrigger = Animator.Hash("transform"), CompleteTrigger = Animator.Hash("complete");
    /// <summary>
    /// Indexed by stage, so stageRoots must not be longer than this.
    /// </summary>
    static readonly int[] StageStateHashes =
        [.. Enumerable.Range(0, StepCount + 1).Select(static stage => Animator.Hash(StageState(stage)))];

    [Bound] internal GameObject[] stageRoots = null!;
    [Bound] internal Image gemFill = null!;
    [Bound] internal Animator animator = null!;
    [Bound] internal Transform runeAnchor = null!, scaleRoot = null!, runeElevateRoot = null!;
    [Bound] internal Particles runeSparkleEffect = null!;

    /// <summary>Shines once it is awake.</summary>
    [Bound] internal GameObject bodyParticleEffect = null!;
    [Bound] internal GameObject stageUpEffect = null!;

    int currentStage;
    /// <summary>
    /// The fill to return to after a preview, or null when none is on.
    /// </summary>
    float? runePreviewFill;

    public Transform RuneAnchor => runeAnchor;
    public Transform GemAnchor => gemFill.transform;
    public Transform ScaleRoot => scaleRoot;
    public Transform RuneElevateRoot => runeElevateRoot;
    public Transform RuneVisualRoot => runeElevateRoot;
    public bool HasAppearClip => animator.HasState(AppearStateHash, StageLayer);
    public float AppearClipLength => animator.LengthOf(AppearState) ?? 0;
    /// <summary>
    /// The liquid holds the fill while it is alive, and otherwise the picture does.
    /// SetGemFillAmount chooses in the same way.
    /// </summary>
    public float GemFillAmount => Liquid.Live()?.FillAmount ?? gemFill.FillAmount;

    UIPotionFillController? Liquid => gemFill.Get<UIPotionFillController>();

    public void SetStage(int stage)
    {
        // Out of range takes the nearest look: with four looks, 7 gives 3 and -1 gives 0.
        currentStage = Math.Clamp(stage, 0, stageRoots.Length - 1);
        foreach (var (index, look) in stageRoots.Index())
            look.SetActive(index == currentStage);
        bodyParticleEffect.SetActive(currentStage == stageRoots.Length - 1);
        PlayStageClip(restart: false);
    }

    /// <summary>
    /// Without restart, a clip already playing goes on undisturbed. An inactive animator is told to
    /// play without its current state being asked.
    /// </summary>
    public void PlayStageClip(bool restart)
    {
        var state = StageStateHashes[currentStage];
        if (!IsAppearPlaying() && (restart || !animator.IsActiveAndEnabled || animator.Current(StageLayer).Hash != state))
            animator.Play(state, 0, StageLayer);
    }

    /// <summary>
    /// A finished arrival can still be the current state, so its time has to be below 1 as well.
    /// </summary>
    public bool IsAppearPlaying() =>
        animator.IsActiveAndEnabled && animator.Current(StageLayer) is { NormalizedTime: < 1 } playing && playing.Hash == AppearStateHash;

    public void SetGemRatio(float ratio) => ApplyGemFill(GetRuneFill(ratio));

    public void ApplyGemFill(float fill)
    {
        // A fill still running from FillGemAsync would overwrite this value on its next step.
        Tweens.Kill(gemFill);
        ShowFill(fill);
    }

    public void SetGemFillAmount(float value)
    {
        if (Liquid.Live() is { } liquid)
            liquid.FillAmount = value;
        else
            gemFill.FillAmount = value;
    }

    /// <summary>The sparkles keep to the filled part.</summary>
    public void ApplyRuneSparkle(float ratio)
    {
        ratio = Math.Clamp(ratio, 0, 1);
        var size = gemFill.Rect.Size;
        runeSparkleEffect.gameObject.SetActive(ratio > EmptyFill);
        // Moves the box down so that its bottom stays at the gem's: at a height of 75 and a ratio
        // of .4 it is 30 high and 22.5 lower, and both bottoms lie at -37.5.
        runeSparkleEffect.Rect.AnchoredPosition = gemFill.Rect.AnchoredPosition + new Vector2(0, (ratio - 1) * size.Y / 2);
        runeSparkleEffect.Shape = Emitter.Box(new(size.X * RuneSparkleAreaWidthRatio, size.Y * ratio));
    }

    public async Task FillGemAsync(float fromRatio, float toRatio, float duration)
    {
        SetGemRatio(fromRatio);
        var target = GetRuneFill(toRatio);
        // Sets the target at once if there is no time or no way to go. Otherwise the tween starts
        // from the fill read back after fromRatio was applied.
        if (duration <= 0 || GemFillAmount.Approximately(target))
            ShowFill(target);
        else
            await Tween.Value(GemFillAmount, target, duration, ShowFill).Id(gemFill).LinkTo(gemFill).Await(Alive);
    }

    public void PreviewFullRune()
    {
        // A second preview would store the full rune as the fill to return to.
        if (runePreviewFill is not null)
            return;
        runePreviewFill = GemFillAmount;
        SetGemRatio(1);
    }

    public void RestoreRuneFromPreview()
    {
        if (runePreviewFill is not { } fill)
            return;
        runePreviewFill = null;
        ApplyGemFill(fill);
    }

    public async Task PlaySummonAsync()
    {
        // First of all, because TryPlayAppear refuses an inactive animator.
        gameObject.SetActive(true);
        SetStage(0);
        if (TryPlayAppear())
        {
            await Wait.Seconds(AppearLandTime, Alive);
            Shine();
            await AncientPulseMotion.Pause(AppearClipLength - AppearLandTime, Alive);
            // The pause goes by seconds and the animator may lag behind it. PlayStageClip does
            // nothing while the arrival is still playing.
            await Wait.Until(() => !IsAppearPlaying(), Alive);
            PlayStageClip(restart: true);
            return;
        }
        PlayStageClip(restart: true);
        Tweens.Kill(scaleRoot);
        Shine();
        await Tween.Scale(scaleRoot, 0, 1, SummonScaleDuration).Ease(SummonScaleEase).Await(Alive);

        static void Shine()
        {
            SoundWrapper.Play(Sound.GuardianShine);
            HapticHelper.TryPlayHaptic(Haptic.GuardianSummon);
        }
    }

    public bool TryPlayAppear()
    {
        if (!animator.IsActiveAndEnabled || !HasAppearClip)
            return false;
        Tweens.Kill(scaleRoot);
        // A summoning scale cut short would leave the statue too small.
        scaleRoot.LocalScale = Vector3.One;
        animator.Play(AppearStateHash, 0, StageLayer);
        // Takes the clip's first pose now, so the statue isn't seen on the ground before it falls.
        animator.Evaluate(0);
        return true;
    }

    public void KillTweens()
    {
        Tweens.Kill(scaleRoot);
        Tweens.Kill(transform);
        Tweens.Kill(gemFill);
    }

    protected override void OnEnable() => PlayStageClip(restart: false);

    protected override void OnDisable()
    {
        // Before EndStatueWhite, so that no whitening tween can undo the reset.
        KillTweens();
        EndStatueWhite();
        StopStageUpBurst();
    }

    void ShowFill(float fill)
    {
        SetGemFillAmount(fill);
        // Reads the fill back, so the sparkles match what the gem really holds.
        ApplyRuneSparkle(GemFillAmount);
    }
}
