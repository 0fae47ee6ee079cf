/*
 * Shows pictures in turn and hides each change under a short flash. UIGlitchNoise drives its
 * graphic's alpha along a curve with one tween and calls back when the curve's highest key is
 * reached. UIGlitchSwapLoop waits out a picture's seconds, awaits such a pulse and swaps in the
 * callback, until disabling cancels its token. The noise has a single tween field, so a new pulse
 * ends the one before.
 */
namespace Orbolo;

/// <summary>Flashes a noisy picture in and out, and tells when it is strongest: what changes below it then isn't seen.</summary>
public class UIGlitchNoise : Component
{
    [Bound] internal bool playOnEnable;
    [Bound] internal float duration = .3f;
    [Bound] internal (float Time, float Value)[] intensity = [(0, 0), (.5f, 1), (1, 0)];

    [NotCopied] CanvasGraphic? graphic;
    [NotCopied] Tween tween;

    protected override void OnCreate()
    {
        graphic = Get<CanvasGraphic>();
        SetIntensity(0);
    }

    protected override void OnEnable()
    {
        if (playOnEnable)
            Replay(duration);
    }

    protected override void OnDisable() => Stop();

    public void SetIntensity(float value)
    {
        if (graphic == null)
            return;
        graphic.Alpha = Math.Clamp(value, 0, 1);
        graphic.Enabled = value > 0;
    }

    public async Task PlayAsync(float seconds, Action? onPeak = null, CancellationToken cancellation = default)
    {
        // Comes before the check of the length, so a call with zero seconds also ends a running
        // pulse. It then reports the peak at once, without a flash.
        Stop();
        if (seconds <= 0)
        {
            onPeak?.Invoke();
            return;
        }
        var curve = new Curve(intensity);
        var peak = PeakTime(intensity);
        var isPast = false;
        var pulse = tween = Tween.Value(0, 1, seconds, progress =>
        {
            SetIntensity(curve.At(progress));
            // Progress stays past the peak for many updates; the flag lets the callback run only
            // once per pulse.
            if (isPast || progress < peak)
                return;
            isPast = true;
            onPeak?.Invoke();
        }).Ease(Ease.Linear).Unscaled().LinkTo(gameObject);
        try
        {
            await pulse.Await(cancellation);
        }
        finally
        {
            // A newer call may have put its own tween in the field while this one was awaited.
            // Stopping without the check would kill that newer pulse.
            if (tween == pulse)
                Stop();
        }
    }

    public void Replay(float seconds) => PlayAsync(seconds).Forget();

    public void Stop()
    {
        tween.Kill();
        tween = default;
        SetIntensity(0);
    }

    /// <summary>
    /// The default keys peak at .5, so a pulse of .3 seconds calls back after about .15. Of equal
    /// values the first key wins, and an empty curve gives 0.
    /// </summary>
    public static float PeakTime((float Time, float Value)[] curve) =>
        curve.Length == 0 ? 0 : Math.Clamp(curve.MaxBy(static key => key.Value).Time, 0, 1);
}

/// <summary>Shows one picture after the other, and changes them under a noise.</summary>
public class UIGlitchSwapLoop : Component
{
    public sealed record Picture(GameObject? target, float seconds);

    [Bound(Optional = true)] internal UIGlitchNoise? noise;
    [Bound] internal Picture[] pictures = [];
    [Bound] internal float glitchSeconds = .5f;

    [NotCopied] CancellationTokenSource? loop;

    protected override void OnEnable()
    {
        loop = new();
        RunAsync(loop.Token).Forget();
    }

    protected override void OnDisable()
    {
        loop?.Cancel();
        loop?.Dispose();
        loop = null;
    }

    public void Show(int index)
    {
        for (var i = 0; i < pictures.Length; i++)
            pictures[i].target.Live()?.SetActive(i == index);
    }

    [SkipExecTimeCheck]
    public async Task RunAsync(CancellationToken cancellation)
    {
        if (pictures.Length == 0)
            return;
        Show(0);
        for (var index = 0; ;)
        {
            await Wait.UnscaledSeconds(pictures[index].seconds, cancellation);
            index = (index + 1) % pictures.Length;
            var next = index;
            if (noise != null)
                await noise.PlayAsync(glitchSeconds, () => Show(next), cancellation);
            // Makes the change when there is no noise; after a pulse that reached its peak it only
            // repeats it.
            Show(next);
        }
    }
}
