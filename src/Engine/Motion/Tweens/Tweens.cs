namespace Orbolo.Engine;

/// <summary>
/// All running tweens. A key is the object that a tween was made for, the transform that it moves, or its id. Tweens
/// inside a sequence are reached through the sequence.
/// </summary>
public static class Tweens
{
    /// <summary>The speed of all tweens together.</summary>
    public static float TimeScale { get; set; } = 1;

    /// <summary>For every tween that names no ease.</summary>
    public static Ease DefaultEase { get; set; } = Ease.OutQuad;

    /// <summary>Makes room beforehand, so that not even the first tweens need memory.</summary>
    public static void Reserve(int count) => TweenRunner.Reserve(count);

    /// <summary>All that run, for who looks for leaks.</summary>
    public static int Total => TweenRunner.Running.Count;

    public static bool Any(object? key) => Count(key) > 0;

    public static int Count(object? key)
    {
        var count = 0;
        foreach (var tween in TweenRunner.Running)
            if (IsMeant(tween, key))
                count++;
        return count;
    }

    /// <summary>Stops them in place, or first takes them to their end. Answers how many there were.</summary>
    public static int Kill(object? key, bool complete = false)
    {
        if (complete)
            return Complete(key);
        return ForEach(key, static tween => tween.End());
    }

    /// <summary>Takes them to their end, with or without their callbacks.</summary>
    public static int Complete(object? key, bool withCallbacks = true) => withCallbacks
        ? ForEach(key, static tween => tween.Complete(true))
        : ForEach(key, static tween => tween.Complete(false));

    public static int Pause(object? key) => ForEach(key, static tween => tween.IsPaused = true);

    public static int Play(object? key) => ForEach(key, static tween => tween.IsPaused = false);

    public static int SetTimeScale(object? key, float timeScale)
    {
        var count = 0;
        foreach (var tween in TweenRunner.Running)
        {
            if (!IsMeant(tween, key))
                continue;
            tween.TimeScale = timeScale;
            count++;
        }
        return count;
    }

    public static void KillAll()
    {
        // Those that a callback makes are not meant.
        var end = TweenRunner.Running.Count;
        for (var i = 0; i < end; i++)
            if (TweenRunner.Running[i].Parent is null)
                TweenRunner.Running[i].End();
    }

    static int ForEach(object? key, Action<TweenState> action)
    {
        var count = 0;
        // Those that a callback makes are not meant.
        var end = TweenRunner.Running.Count;
        for (var i = 0; i < end; i++)
        {
            var tween = TweenRunner.Running[i];
            if (!IsMeant(tween, key))
                continue;
            action(tween);
            count++;
        }
        return count;
    }

    static bool IsMeant(TweenState tween, object? key) => key is not null && !tween.IsOver && tween.Parent is null && tween.Matches(key);

    internal static void Reset() => (TimeScale, DefaultEase) = (1, Ease.OutQuad);
}
