namespace Orbolo.Engine;

/// <summary>What an animator's layer plays. The normalised time counts whole rounds too, and goes on after the end.</summary>
public readonly record struct AnimatorStatus(string Name, int Hash, float Length, bool Loops, float NormalizedTime)
{
    public bool IsDone => NormalizedTime >= 1;
}

public sealed partial class Animator
{
    /// <summary>The present state; an empty name and zeros before the animator has begun.</summary>
    public AnimatorStatus Current(int layer = 0) => IsRunning && layer < layers.Count ? layers[layer].Status : new("", 0, 0, false, 0);

    /// <summary>True while the values still pass from the last state into the present one.</summary>
    public bool IsInTransition(int layer = 0) => layer < layers.Count && layers[layer].IsBlending;

    public bool HasState(string name, int layer = -1) => Find(Hash(name), layer) is not null;

    public bool HasState(int name, int layer = -1) => Find(name, layer) is not null;

    /// <summary>The length of a state's clip, or null when there is no such state.</summary>
    public float? LengthOf(string state) => Find(Hash(state), -1)?.Clip.Length;
}
