/*
 * Plays the states of one layer, one at a time, on clips bound beforehand. Enter sets the clock
 * and the blend and poses at once; Advance then moves the clock, poses again where needed and
 * sends the events passed. Animator calls RememberRest on all layers before Begin on any, since
 * Begin already poses. The clock counts whole rounds too, and only the pose folds it into the
 * clip.
 */
namespace Orbolo.Engine;

/// <summary>The playing side of an animator: one state at a time.</summary>
sealed class AnimatorLayer
{
    /// <summary>Far below a frame, so that a clip and a wait of the same length end in the same frame.</summary>
    const double Near = 1e-5;

    readonly Animator animator;
    readonly AnimatorState first;
    readonly Dictionary<AnimatorState, BoundClip> clips = new(ReferenceEqualityComparer.Instance);
    BoundClip clip;
    /// <summary>
    /// Both count seconds from the clip's beginning: time is where it plays, heard is how far
    /// events have been sent.
    /// </summary>
    double time, heard;
    float blendTime, blendLength, shown;
    int entries, startFrame;
    long round;
    /// <summary>
    /// True while events standing exactly at heard are still due: after entering a state and at the
    /// start of a new round.
    /// </summary>
    bool isFresh;

    internal AnimatorLayer(Animator animator, List<AnimatorState> states)
    {
        this.animator = animator;
        State = first = states[0];
        foreach (var state in states)
            clips[state] = new(state.Clip, animator);
        clip = clips[first];
    }

    internal AnimatorState State { get; private set; }

    internal int Index => first.Layer;

    internal bool IsBlending => blendTime < blendLength;

    internal bool HasEnded => !State.Clip.Loops && time >= State.Clip.Length - Near;

    internal AnimatorStatus Status => new(State.Name, State.Hash, State.Clip.Length, State.Clip.Loops,
        State.Clip.Length > 0 ? (float)(time / State.Clip.Length) : 1);

    internal void RememberRest()
    {
        foreach (var one in clips.Values)
            one.RememberRest();
    }

    internal void Rest()
    {
        foreach (var one in clips.Values)
            one.Rest();
    }

    internal void Begin()
    {
        var state = first;
        var from = 0f;
        if (animator.startWith is { } wanted && wanted.State.Layer == Index)
        {
            (state, from) = wanted;
            animator.startWith = null;
        }
        Enter(state, from, 0);
    }

    internal void Enter(AnimatorState state, float from, float blend)
    {
        entries++;
        State = state;
        clip = clips[state];
        // From 1.25 of a looping clip of 2 seconds gives time 2.5 in round 1, so the round before
        // sends no events.
        time = heard = from * (double)state.Clip.Length;
        round = (long)from;
        isFresh = true;
        startFrame = Time.Frame;
        blendTime = 0;
        blendLength = blend;
        if (blend > 0)
            clip.RememberBefore();
        Show();
    }

    internal void Advance(float seconds, bool isFrame)
    {
        // What began in this frame stands at its beginning, as tweens and waits do.
        if (isFrame && startFrame == Time.Frame)
            seconds = 0;
        time += seconds;
        blendTime += seconds;
        if (!isFrame || IsBlending || PoseTime != shown)
            Show();
        SendEvents();
    }

    float PoseTime => (float)(Rounds ? time % State.Clip.Length : Math.Clamp(time, 0, State.Clip.Length));

    void Show()
    {
        // With -1 the first step after a blend differs from the pose time, so the unmixed value
        // gets written even if the clip stands still.
        shown = IsBlending ? -1 : PoseTime;
        clip.Pose(PoseTime, IsBlending ? blendTime / blendLength : 1);
    }

    /// <summary>Sends what lies between the last time and this one, round by round.</summary>
    void SendEvents()
    {
        var events = State.Clip.Events;
        if (events.Count == 0)
            return;
        // With a looping clip of length 2, heard 1.9 and time 2.3, the first pass sends what comes
        // after 1.9 up to 2, the second what lies from 0 to 0.3 of the next round.
        while (isFresh || heard < time)
        {
            var start = Rounds ? round * (double)State.Clip.Length : 0;
            var end = Rounds ? start + State.Clip.Length : double.PositiveInfinity;
            var from = heard - start;
            var to = Math.Min(time, end) - start;
            var withStart = isFresh;
            var entry = entries;
            heard = Math.Min(time, end);
            isFresh = heard >= end;
            if (isFresh)
                round++;
            for (var i = 0; i < events.Count; i++)
            {
                var at = events[i].Time;
                if (at > to + Near || (withStart ? at < from - Near : at <= from + Near))
                    continue;
                if (animator.SendsEvents)
                    ClipCalls.Send(animator, events[i]);
                // The call entered a state, which has set the clock anew, so the old clip's
                // remaining events are dropped.
                if (entry != entries)
                    return;
            }
        }
    }

    bool Rounds => State.Clip is { Loops: true, Length: > 0 };
}
