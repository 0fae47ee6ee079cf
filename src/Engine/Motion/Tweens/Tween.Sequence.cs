namespace Orbolo.Engine;

// A sequence is a tween of tweens. What is added to it belongs to it: it starts, stops and runs at the speed of the sequence,
// and is found by the sequence's id and not by its own.
public readonly partial struct Tween
{
    /// <summary>An empty sequence. Fill it in the same frame; its loops, ease, delay and callbacks work as for every tween.</summary>
    public static Tween Sequence()
    {
        var tween = TweenRunner.Start(TweenShape.Sequence, 0);
        tween.state!.Ease = Engine.Ease.Linear;
        return tween;
    }

    /// <summary>After everything that is there.</summary>
    public Tween Append(Tween next)
    {
        if (Running is { } sequence)
            sequence.Insert(sequence.Length, next);
        return this;
    }

    /// <summary>Together with what was added last.</summary>
    public Tween Join(Tween other)
    {
        if (Running is { } sequence)
            sequence.Insert(sequence.LastPlace, other);
        return this;
    }

    /// <summary>At a time counted from the sequence's start.</summary>
    public Tween Insert(float seconds, Tween other)
    {
        Running?.Insert(seconds, other);
        return this;
    }

    /// <summary>Before everything that is there, which moves back.</summary>
    public Tween Prepend(Tween first)
    {
        Running?.Prepend(first);
        return this;
    }

    /// <summary>An empty time at the end.</summary>
    public Tween Wait(float seconds)
    {
        if (Running is { } sequence)
            sequence.AddInterval(seconds);
        return this;
    }

    /// <summary>An empty time at the start.</summary>
    public Tween PrependWait(float seconds)
    {
        Running?.PushBack(seconds);
        return this;
    }

    /// <summary>Calls when all that is there so far is done.</summary>
    public Tween Call(Action call) => Append(Call(0, call));

    /// <summary>Calls at a time counted from the sequence's start.</summary>
    public Tween InsertCall(float seconds, Action call) => Insert(seconds, Call(0, call));
}
