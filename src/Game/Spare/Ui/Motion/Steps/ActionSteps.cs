/*
 * Provides tween steps that do something at a moment instead of moving anything. Each builds a
 * call with an empty body that only carries the duration, and hangs its effect on the start or the
 * completion. ApplyCommon then adds what all steps share.
 */
namespace Orbolo;

/// <summary>Switches an object on or off, for good or for as long as the step lasts.</summary>
public sealed class ActiveStep : TweenStep
{
    public bool active = true;
    public bool restoreOnComplete;

    public override Tween Build(Transform? target)
    {
        // Without a live object there is nothing to switch, and the default tween is returned.
        if (target.Live()?.gameObject.Live() is not { } switched)
            return default;
        var before = switched.ActiveSelf;
        return ApplyCommon(Tween.Call(duration, static () => { })
            .OnStart(() =>
            {
                // Read again at the start, because the object may have been switched between
                // building and playing. This is the state that gets restored.
                before = switched.ActiveSelf;
                switched.SetActive(active);
            })
            .OnComplete(() =>
            {
                if (restoreOnComplete)
                    switched.SetActive(before);
            }));
    }
}

/// <summary>Raises an event that the template binds.</summary>
public sealed class EventStep : TweenStep
{
    public enum InvokeTiming { OnStart = 0, OnComplete = 1 }

    public InvokeTiming timing;
    public Signal onInvoke = new();

    public override Tween Build(Transform? target)
    {
        var call = Tween.Call(duration, static () => { });
        // Timing and signal are both fixed here; assigning others later doesn't affect a tween
        // already built.
        return ApplyCommon(timing == InvokeTiming.OnStart ? call.OnStart(onInvoke.Raise) : call.OnComplete(onInvoke.Raise));
    }
}

public sealed class SoundStep : TweenStep
{
    public const string RewardItemSound = "common_getitem";
    public const string RewardCoinSound = "common_getcoin";
    public const float DefaultMinimumInterval = .04f;

    public enum PlayTiming { OnStart = 0, OnComplete = 1 }

    public string? soundName = RewardItemSound;
    public PlayTiming timing;
    public float minimumInterval = DefaultMinimumInterval;
    public bool playHaptic = true;

    public override Tween Build(Transform? target)
    {
        var call = Tween.Call(duration, static () => { });
        return ApplyCommon(timing == PlayTiming.OnStart ? call.OnStart(Play) : call.OnComplete(Play));
    }

    /// <summary>
    /// The name, interval and haptic setting are read when the sound is due, not when the step is
    /// built. An empty name skips the whole call, haptics included.
    /// </summary>
    void Play()
    {
        if (!string.IsNullOrEmpty(soundName))
            SoundWrapper.Play(soundName, minimumInterval, playHaptic);
    }
}
