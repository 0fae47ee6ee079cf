namespace Orbolo.Engine;

/// <summary>
/// Plays one of several named states, each a <see cref="Clip"/>:
/// <code>
/// chest.Add&lt;Animator&gt;()
///     .State("idle", Clip.Loop(2).ScaleY((0, 1), (1, 1.03f), (2, 1)))
///     .TriggerState("open", open)
///     .Then("open", "idle");
/// </code>
/// It begins anew, with all parts as they were, whenever its object is switched on. While the component itself is off, the
/// pose holds, also when its object is switched off and on meanwhile. It moves in the tween step, after the tweens.
/// </summary>
public sealed partial class Animator : Component
{
    [NotCopied] readonly List<AnimatorLayer> layers = [];
    [NotCopied] readonly HashSet<int> triggers = [], switches = [];
    [NotCopied] bool isRunning;

    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game's time is slowed down or stopped.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>Whether clips call their events. Switch it off to show a pose without its sounds.</summary>
    public bool SendsEvents { get; set; } = true;

    public bool HasStates => states.Count > 0;

    /// <summary>The clip of each state, in order.</summary>
    public IEnumerable<Clip> Clips => states.Select(static state => state.Clip);

    protected internal override void OnEnable()
    {
        AnimatorRunner.Add(this);
        TakePassages();
    }

    protected internal override void OnDisable()
    {
        AnimatorRunner.Remove(this);
        if (gameObject.ActiveInHierarchy)
            return;
        isRunning = false;
        foreach (var layer in layers)
            layer.Rest();
        triggers.Clear();
        switches.Clear();
    }

    /// <summary>
    /// Back to the start: all parts as they were when the object was switched on, the first state, no trigger or switch set.
    /// </summary>
    public void Rebind()
    {
        triggers.Clear();
        switches.Clear();
        if (!gameObject.ActiveInHierarchy)
            return;
        foreach (var layer in layers)
            layer.Rest();
        Begin();
    }

    /// <summary>True when it plays. States may also be added while it is on; it then begins with the first use.</summary>
    bool IsRunning
    {
        get
        {
            if (!isRunning && IsOn && states.Count > 0)
                Begin();
            return isRunning;
        }
    }

    void Begin()
    {
        isRunning = true;
        if (layers.Count == 0)
            for (var i = 0; states.Exists(state => state.Layer == i); i++)
                layers.Add(new(this, states.FindAll(state => state.Layer == i)));
        foreach (var layer in layers)
            layer.RememberRest();
        foreach (var layer in layers)
            layer.Begin();
    }

    /// <summary>
    /// Shows a state from a part of its length on, at once. Answers false when there is no such state. While the object
    /// is switched off, it is the state to begin with.
    /// </summary>
    public bool Play(string state, float from = 0, int layer = -1) => Play(Hash(state), from, layer);

    /// <inheritdoc cref="Play(string, float, int)"/>
    public bool Play(int state, float from = 0, int layer = -1)
    {
        if (Find(state, layer) is not { } found)
            return false;
        if (IsRunning)
            layers[found.Layer].Enter(found, from, 0);
        else
            startWith = (found, from);
        return true;
    }
    [NotCopied] internal (AnimatorState State, float From)? startWith;

    public void SetTrigger(string name) => SetTrigger(Hash(name));

    /// <summary>Takes the way that this trigger opens. If none is open now, the trigger stays set for later.</summary>
    public void SetTrigger(int name)
    {
        triggers.Add(name);
        TakePassages();
    }

    public void ResetTrigger(string name) => triggers.Remove(Hash(name));

    public void ResetTrigger(int name) => triggers.Remove(name);

    public bool GetBool(string name) => switches.Contains(Hash(name));

    public void SetBool(string name, bool isOn) => SetBool(Hash(name), isOn);

    public void SetBool(int name, bool isOn)
    {
        if (isOn)
            switches.Add(name);
        else
            switches.Remove(name);
        TakePassages();
    }

    void TakePassages()
    {
        if (!IsOn || !IsRunning)
            return;
        var used = 0;
        foreach (var layer in layers)
            foreach (var passage in passages)
                if (passage.To.Layer == layer.Index && IsOpen(passage, layer))
                {
                    if (passage.Trigger is { } trigger)
                        used = trigger;
                    layer.Enter(passage.To, 0, passage.Blend);
                    break;
                }
        if (used != 0)
            triggers.Remove(used);
    }

    bool IsOpen(AnimatorPassage passage, AnimatorLayer layer)
    {
        if (passage.From is not null && passage.From != layer.State)
            return false;
        if (passage.Trigger is { } trigger)
            return triggers.Contains(trigger);
        if (passage.Switch is { } @switch)
            return passage.To != layer.State && switches.Contains(@switch) == passage.Wanted;
        return layer.HasEnded;
    }

    internal void Step() => Advance(IsUnscaled ? Time.UnscaledDelta : Time.Delta, isFrame: true);

    /// <summary>Moves on by hand, also while the component is off; 0 shows the present pose and sends what is due there.</summary>
    public void Evaluate(float seconds) => Advance(seconds, isFrame: false);

    void Advance(float seconds, bool isFrame)
    {
        if (!IsRunning)
            return;
        // An event may switch it off, after which its parts stay at rest.
        for (var i = 0; i < layers.Count && isRunning; i++)
            layers[i].Advance(seconds * Speed, isFrame);
        TakePassages();
    }
}

/// <summary>Steps all animators that are on.</summary>
static class AnimatorRunner
{
    static readonly HookList running = new();

    internal static void Add(Animator animator) => running.Add(animator);

    internal static void Remove(Animator animator) => running.Remove(animator);

    internal static void Step() => running.Run(static component => ((Animator)component).Step());

    internal static void Reset() => running.Clear();
}
