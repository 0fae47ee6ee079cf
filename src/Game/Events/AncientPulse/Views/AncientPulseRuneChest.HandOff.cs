/*
 * Hands the board's chest over to the one in the reward popup. PlayResonanceAsync lights the runes
 * in turn, starts the tremble and notes when the light began and how long it lasts. After
 * LiftChest has given the chest a canvas of its own, HandOffChest hides its parts at once and
 * leaves the light on until its time is up. RestoreChest brings everything back, and the
 * generation counter calls off a cleanup that is still waiting.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

// The four runes resonate, and the chest passes over into that of the reward popup.
public sealed partial class AncientPulseRuneChest
{
    const string TrembleState = "tremble";

    [Bound] internal RectTransform eventChest = null!, eventChestBody = null!;
    [Bound] internal Animator chestAnimator = null!;
    [Bound] internal GameObject resonanceEffect = null!;

    /// <summary>
    /// Holds just the parts that HandOffChest itself switched off, so RestoreChest does not show
    /// one that was hidden before.
    /// </summary>
    [NotCopied] readonly List<GameObject> hiddenChestParts = [];
    Canvas? liftedCanvas;
    double resonanceStartTime;
    float resonanceDuration;
    int handOffGeneration;

    public bool CanHandOffChest => eventChest.gameObject.ActiveInHierarchy;

    public static async Task WaitAnimatorAsync(Animator? animator, float timeoutSeconds)
    {
        // Unscaled time lets the limit run out even while game time stands still. A missing or
        // disabled animator ends the wait at once.
        var deadline = Time.Unscaled + Math.Max(0, timeoutSeconds);
        while (animator.Live() is { HasStates: true, IsActiveAndEnabled: true } live && Time.Unscaled < deadline
            && (live.IsInTransition() || live.Current().NormalizedTime < 1))
            await Wait.NextFrame();
    }

    /// <param name="playEffect">False where the reward popup brings the light.</param>
    public async Task PlayResonanceAsync(bool playEffect)
    {
        foreach (var glow in runeGlow)
        {
            glow.SetActive(true);
            SoundWrapper.Play(Sound.RuneGlow);
            await AncientPulseMotion.Pause(RuneGlowInterval, Alive);
        }
        chestAnimator.Play(TrembleState);
        resonanceStartTime = Time.Unscaled;
        // Stays 0 without the light, so the cleanup after a hand-off has nothing to wait for.
        resonanceDuration = 0;
        if (!playEffect)
            return;

        resonanceEffect.SetActive(true);
        resonanceDuration = LandEffectSeconds(resonanceEffect.AllInChildren<Particles>(includeInactive: true));
        SoundWrapper.Play(Sound.RuneResonance);
        // This wait has its own length; what remains of the light is waited for in
        // FinishHandOffAfterEffectAsync.
        await AncientPulseMotion.Pause(RuneResonanceDuration, Alive);
    }

    public void LiftChest(Canvas? rootCanvas)
    {
        if (rootCanvas != null)
            liftedCanvas = AncientPulseMotion.Lift(eventChest.gameObject, rootCanvas, 1);
    }

    public void SetLiftOrder(int order) => liftedCanvas.Live()?.Order = order;

    public void DropLift()
    {
        // Destroys the canvas component alone; the chest's object stays.
        Destroy(liftedCanvas);
        liftedCanvas = null;
    }

    public Vector3[] GetChestBodyCorners() => AncientPulseMotion.CornersOf(eventChestBody);

    public bool TryGetResonancePlacement(out Vector3 position, out Vector3 lossyScale)
    {
        var isThere = resonanceEffect != null;
        position = isThere ? resonanceEffect!.transform.Position : Vector3.Zero;
        lossyScale = isThere ? resonanceEffect!.transform.WorldScale : Vector3.One;
        return isThere;
    }

    public Task WaitChestPresentationAsync() => WaitAnimatorAsync(chestAnimator, GrandChestAnimatorWaitTimeout);

    /// <summary>The popup's chest has taken its place. The light may go on shining.</summary>
    public void HandOffChest()
    {
        // Without a lifted canvas there is nothing to hand over.
        if (liftedCanvas == null)
            return;
        hiddenChestParts.Clear();
        hiddenChestParts.AddRange(eventChest.Children.Select(static part => part.gameObject)
            .Where(part => part.ActiveSelf && part != resonanceEffect));
        hiddenChestParts.ForEach(static part => part.SetActive(false));
        FinishHandOffAfterEffectAsync(++handOffGeneration).Forget();
    }

    public async Task FinishHandOffAfterEffectAsync(int generation)
    {
        // Waits for the rest of the light: begun at 10 and lasting 3, it leaves 1.5 seconds at
        // 11.5, and 0 after 13.
        await Wait.UnscaledSeconds((float)Math.Max(0, resonanceStartTime + resonanceDuration - Time.Unscaled), Alive);
        if (generation != handOffGeneration)
            return;
        DropLift();
        resonanceEffect.SetActive(false);
        eventChest.Off();
    }

    public void RestoreChest()
    {
        // Makes a waiting cleanup return at its generation test, or it would switch the restored
        // chest off again.
        handOffGeneration++;
        DropLift();
        resonanceEffect.SetActive(false);
        hiddenChestParts.ForEach(static part => part.SetActive(true));
        hiddenChestParts.Clear();
        eventChest.gameObject.SetActive(true);
    }
}
