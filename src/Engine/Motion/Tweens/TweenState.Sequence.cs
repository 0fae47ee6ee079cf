namespace Orbolo.Engine;

// What a sequence holds. Its children keep the order of their start, so that of two that move the same value the later
// one begins where the earlier one ended, also when a slow frame covers both.
sealed partial class TweenState
{
    readonly List<TweenState> children = [];

    /// <summary>When it starts in its sequence, and whether the sequence has passed its end.</summary>
    internal double At;
    internal bool IsPast;

    /// <summary>It had parts, and all of them ended with their objects.</summary>
    bool HasLostAll => children.Count > 0 && children.TrueForAll(static child => child.IsOver);

    /// <summary>Where the last one was put.</summary>
    internal double LastPlace;

    internal void Insert(double place, Tween added)
    {
        if (added.Running is not { Parent: null } child || ReferenceEquals(child, this))
            return;
        if (Shape != TweenShape.Sequence)
            throw new InvalidOperationException("Only a sequence takes other tweens: begin with Tween.Sequence().");
        LastPlace = place;
        child.Parent = this;
        child.At = place + Math.Max(-child.Elapsed, 0);
        child.Elapsed = 0;
        var index = children.Count;
        while (index > 0 && children[index - 1].At > child.At)
            index--;
        children.Insert(index, child);
        Length = Math.Max(Length, child.At + child.Total);
    }

    internal void Prepend(Tween first)
    {
        if (first.Running is not { Parent: null } child)
            return;
        PushBack(Math.Max(-child.Elapsed, 0) + child.Total);
        Insert(0, first);
    }

    internal void PushBack(double seconds)
    {
        foreach (var child in children)
            child.At += seconds;
        Length += seconds;
        LastPlace += seconds;
    }

    internal void AddInterval(double seconds)
    {
        LastPlace = Length;
        Length += seconds;
    }

    /// <summary>What has no end gets one with the present round, or when it is back at its start.</summary>
    void EndLoops()
    {
        if (Loops < 0)
            Loops = LoopMode == LoopMode.Yoyo ? (round | 1) + 1 : round + 1;
        if (double.IsFinite(Length))
            return;
        Length = 0;
        foreach (var child in children)
        {
            child.EndLoops();
            // What stands behind an endless one never comes.
            if (double.IsFinite(child.At))
                Length = Math.Max(Length, child.At + child.Total);
        }
    }

    /// <summary>Goes to a part of a round, through the ends of all rounds between. It goes back when a sequence around it does.</summary>
    void Play(int toRound, double part, bool silent, bool isBack)
    {
        for (; round < toRound && !IsOver; round++)
        {
            if (IsBackwards(round))
                PlayBack(0);
            else
                PlayOn(Length, silent);
            if (LoopMode != LoopMode.Yoyo)
                Rewind();
        }
        for (; round > toRound && isBack; round--)
        {
            if (IsBackwards(round))
                PlayOn(Length, silent: true);
            else
                PlayBack(0);
            if (LoopMode != LoopMode.Yoyo)
                PlayOn(Length, silent: true);
        }
        if (IsOver)
            return;
        var place = (Curve is null && Ease == Ease.Linear ? part : Eased(part)) * Length;
        if (double.IsNaN(place))
            place = Elapsed;
        if (IsBackwards(round) != isBack)
            PlayBack(place);
        else
            PlayOn(place, silent);
    }

    void PlayOn(double place, bool silent)
    {
        for (var i = 0; i < children.Count && !IsOver; i++)
        {
            var child = children[i];
            if (child.At > place + Near)
                break;
            if (child.IsPast || child.IsOver)
                continue;
            var time = place - child.At;
            var isDone = time >= child.Total - Near;
            child.IsPast = isDone;
            child.Guarded(isDone ? child.Total : Math.Max(time, 0), silent);
            if (isDone && !silent && !child.IsOver)
                child.Call(child.Completed);
        }
    }

    void PlayBack(double place)
    {
        for (var i = children.Count - 1; i >= 0; i--)
        {
            var child = children[i];
            if (!child.HasBegun || child.IsOver || child.At + child.Total < place)
                continue;
            var time = Math.Max(place - child.At, 0);
            child.IsPast = false;
            if (time < child.Elapsed)
                child.Guarded(time, silent: true, isBack: true);
        }
    }

    /// <summary>Back to the start for the next round.</summary>
    void Rewind()
    {
        for (var i = children.Count - 1; i >= 0; i--)
        {
            var child = children[i];
            if (!child.HasBegun || child.IsOver)
                continue;
            child.IsPast = false;
            child.round = 0;
            if (child.Shape == TweenShape.Sequence)
            {
                child.Rewind();
                child.Elapsed = 0;
            }
            else
                child.Guarded(0, silent: true);
        }
    }

    /// <summary>A child that fails or whose object is gone ends alone; the sequence goes on.</summary>
    void Guarded(double time, bool silent, bool isBack = false)
    {
        if (IsOrphan)
        {
            End();
            return;
        }
        try
        {
            MoveTo(time, silent, isBack);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, Target);
            End();
        }
    }
}
