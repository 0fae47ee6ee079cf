namespace Orbolo;

// Holding a chest at a moment of its opening, and playing on from there.
public abstract partial class RewardChestBase
{
    public void FreezeAnimator() => animator.Live()?.Enabled = false;

    public void ResumeAnimator() => animator.Live()?.Enabled = true;

    public void PoseAtClipStart(string? stateName) => PoseAtClipTime(stateName, 0, out _);

    /// <summary>Shows the present pose without its sounds.</summary>
    [NonTryCatchable]
    public void SampleWithoutEvents()
    {
        var sends = animator.SendsEvents;
        animator.SendsEvents = false;
        try
        {
            animator.Evaluate(0);
        }
        finally
        {
            animator.SendsEvents = sends;
        }
    }

    /// <returns>That moment as a part of the state's length, for <see cref="PlayFromClipTime"/>.</returns>
    [FailureValue(Neutral.Zero)]
    public float PoseAtClipTime(string? stateName, float clipSeconds, out float stateLength)
    {
        stateLength = 0;
        if (animator == null || string.IsNullOrEmpty(stateName))
            return 0;
        ResumeAnimator();
        stateLength = animator.LengthOf(stateName) ?? 0;
        var part = stateLength > 0 ? Math.Clamp(clipSeconds / stateLength, 0, 1) : 0;

        // Playing a state shows it at once.
        var sends = animator.SendsEvents;
        animator.SendsEvents = false;
        animator.Play(stateName, part);
        animator.SendsEvents = sends;
        SampleWithoutEvents();
        FreezeAnimator();
        return part;
    }

    [SkipExecTimeCheck]
    public async Task PlayFromClipTime(string? stateName, float normalizedTime)
    {
        if (animator == null || string.IsNullOrEmpty(stateName))
            return;
        ResumeAnimator();
        animator.Play(stateName, normalizedTime);
        animator.Evaluate(0);
        try
        {
            await Wait.Seconds(animator.Current().Length * Math.Clamp(1 - normalizedTime, 0, 1), Alive);
        }
        catch (OperationCanceledException)
        {
            // The chest is gone.
        }
    }

    [SkipExecTimeCheck]
    public async Task PlayFromClipStart(string? stateName)
    {
        if (animator == null || string.IsNullOrEmpty(stateName))
            return;
        ResumeAnimator();
        animator.Play(stateName);
        await Wait.Seconds(OpenSeconds);
    }

    /// <summary>Whether the state will play this sound by itself, later than that moment.</summary>
    public bool HasSoundEventAfter(string? stateName, string? soundName, float clipSeconds) =>
        animator != null
        && animator.Clips.FirstOrDefault(clip => clip.Name == stateName) is { } found
        && found.Events.Any(cue => cue.Method == "PlaySound" && cue.Text == soundName && cue.Time > clipSeconds);
}
