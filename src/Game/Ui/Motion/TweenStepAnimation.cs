namespace Orbolo;

/// <summary>
/// A motion written as a list of steps, each aimed at something: a step begins after those before it or together with the
/// last one. It can play by itself whenever its object is switched on.
/// </summary>
public class TweenStepAnimation : Component
{
    internal bool playOnEnable;
    internal bool useUnscaledTime = true;

    /// <summary>Rounds of the whole; -1 without end.</summary>
    internal int sequenceLoops;
    internal LoopMode sequenceLoopType = LoopMode.Restart;

    /// <summary>Steps that several screens share; see <see cref="LoadFromPreset"/>.</summary>
    [Bound(Optional = true)] internal TweenStepAnimationPreset? preset;
    internal List<AnimationStep?> steps = [];

    Tween sequence;

    public TweenStepAnimationPreset? Preset => preset;

    public IReadOnlyList<AnimationStep?> Steps => steps;

    public bool IsPlaying => sequence.IsPlaying;

    /// <summary>Over at once when no step has anything to move.</summary>
    public Tween Play()
    {
        Kill();
        return sequence = BuildSequence();
    }

    /// <summary>Ends with the motion. A cancelled one stops where it is, and that is no failure.</summary>
    [SkipExecTimeCheck]
    public async Task PlayAsync(CancellationToken cancellation = default)
    {
        var motion = Play();
        if (!motion.IsActive)
            return;
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellation, Alive);
        try
        {
            await motion.Await(either.Token);
        }
        catch (OperationCanceledException)
        {
        }
    }

    public void Stop() => Kill();

    public void Kill()
    {
        sequence.Kill();
        sequence = default;
    }

    public Tween BuildSequence()
    {
        var built = Tween.Sequence();
        var isEmpty = true;
        foreach (var entry in steps)
        {
            if (entry?.Step is not { } step)
                continue;
            var target = entry.Target.Live() ?? transform;
            var tween = step.Build(target);
            if (!tween.IsActive)
                continue;
            tween.LinkTo(target.gameObject);
            if (isEmpty || entry.Join == JoinMode.Append)
                built.Append(tween);
            else
                built.Join(tween);
            isEmpty = false;
        }
        if (isEmpty)
        {
            built.Kill();
            return default;
        }
        built.LinkTo(gameObject).Unscaled(useUnscaledTime);
        return sequenceLoops == 0 ? built : built.Loops(sequenceLoops, sequenceLoopType);
    }

    public List<AnimationStep?> CloneSteps() => AnimationStep.CloneAll(steps);

    public void LoadFromPreset()
    {
        if (preset is not null)
            steps = AnimationStep.CloneAll(preset.Steps);
    }

    protected override void OnEnable()
    {
        if (playOnEnable)
            Play();
    }

    protected override void OnDisable() => Stop();
}

public sealed class TweenStepAnimationPreset
{
    List<AnimationStep?> steps = [];

    public IReadOnlyList<AnimationStep?> Steps => steps;

    public void SetSteps(IEnumerable<AnimationStep?> source) => steps = AnimationStep.CloneAll(source);
}
