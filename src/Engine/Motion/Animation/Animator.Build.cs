namespace Orbolo.Engine;

/// <summary>A named state. The first of each layer is the one that an animator begins with.</summary>
sealed record AnimatorState(string Name, int Hash, Clip Clip, int Layer);

/// <summary>A way from one state, or from any, to another: by a trigger, by a switch, or at the end of the clip.</summary>
sealed record AnimatorPassage(int? Trigger, int? Switch, bool Wanted, AnimatorState? From, AnimatorState To, float Blend);

// How a template writes an animator.
public sealed partial class Animator
{
    readonly List<AnimatorState> states = [];
    readonly List<AnimatorPassage> passages = [];

    /// <summary>Adds a state. Without a clip it leaves everything as it is.</summary>
    public Animator State(string name, Clip? clip = null, int layer = 0)
    {
        clip ??= new();
        if (clip.Name.Length == 0)
            clip.Name = name;
        states.Add(new(name, Hash(name), clip, layer));
        isRunning = false;
        layers.Clear();
        return this;
    }

    /// <summary>Adds a state that is entered by a trigger of its own name.</summary>
    public Animator TriggerState(string name, Clip? clip = null, float blend = 0, int layer = 0) =>
        State(name, clip, layer).On(name, name, blend: blend);

    /// <summary>
    /// A trigger leads to a state, from one state or from any. Over
    /// <paramref name="blend"/> seconds the values pass into the new clip.
    /// </summary>
    public Animator On(string trigger, string to, string? from = null, float blend = 0) => Add(Hash(trigger), null, true, from, to, blend);

    /// <summary>Leads to a state while a switch stands so.</summary>
    public Animator When(string @switch, bool isOn, string to, string? from = null, float blend = 0) =>
        Add(null, Hash(@switch), isOn, from, to, blend);

    /// <summary>At the end of a state's clip comes another state.</summary>
    public Animator Then(string after, string to, float blend = 0) => Add(null, null, true, after, to, blend);

    Animator Add(int? trigger, int? @switch, bool isOn, string? from, string to, float blend)
    {
        passages.Add(new(trigger, @switch, isOn, from is null ? null : Need(from), Need(to), blend));
        return this;
    }

    AnimatorState Need(string name) =>
        Find(Hash(name), -1) ?? throw new ArgumentException($"Add the state \"{name}\" before the ways that lead to it or from it.");

    AnimatorState? Find(int hash, int layer)
    {
        foreach (var state in states)
            if (state.Hash == hash && (layer < 0 || state.Layer == layer))
                return state;
        return null;
    }

    /// <summary>The number by which a state, trigger or switch can be named too.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }
}
