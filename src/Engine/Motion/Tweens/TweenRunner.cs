namespace Orbolo.Engine;

/// <summary>Moves every tween on by one frame, in the order in which they were made.</summary>
static class TweenRunner
{
    static readonly List<TweenState> running = [];
    static readonly Stack<TweenState> spare = new();
    static readonly List<(TweenState Tween, int Use, EngineObject Owner)> endWhenOff = [];
    static uint lastSeed;

    /// <summary>As a list, because going through an interface allocates.</summary>
    internal static List<TweenState> Running => running;

    internal static Tween Start(TweenShape shape, float seconds)
    {
        if (!spare.TryPop(out var state))
            state = new();
        state.Reset(shape, seconds);
        running.Add(state);
        return new(state);
    }

    internal static void Reserve(int count)
    {
        running.EnsureCapacity(count);
        while (spare.Count < count)
            spare.Push(new());
    }

    internal static uint NextSeed() => ++lastSeed;

    internal static void Step()
    {
        // Those made meanwhile begin in the next frame.
        var end = running.Count;
        for (var i = 0; i < end; i++)
        {
            var tween = running[i];
            if (tween.IsOver || tween.Parent is not null)
                continue;
            try
            {
                tween.Step();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, tween.Target);
                tween.End();
            }
        }
        Collect();
    }

    /// <summary>Only here are tweens taken back, so that none changes hands while somebody still looks at it.</summary>
    static void Collect()
    {
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var tween = running[i];
            if (tween.IsOver && tween.Parent is null or { IsOver: true })
            {
                tween.Clear();
                spare.Push(tween);
            }
            else
                running[kept++] = tween;
        }
        running.RemoveRange(kept, running.Count - kept);
        endWhenOff.RemoveAll(static link => link.Tween.Use != link.Use);
    }

    internal static void Link(TweenState tween, EngineObject owner, bool endsWhenOff)
    {
        tween.Owner = owner;
        if (endsWhenOff)
            endWhenOff.Add((tween, tween.Use, owner));
    }

    /// <summary>Ends what was to end when this object or component is switched off.</summary>
    internal static void SwitchedOff(EngineObject owner)
    {
        for (var i = 0; i < endWhenOff.Count; i++)
        {
            var (tween, use, linked) = endWhenOff[i];
            if (ReferenceEquals(linked, owner) && tween.Use == use)
                tween.End();
        }
    }

    internal static void Reset()
    {
        running.Clear();
        endWhenOff.Clear();
        lastSeed = 0;
        Tweens.Reset();
    }
}
