using System.Diagnostics.CodeAnalysis;

namespace Orbolo.Engine;

/// <summary>
/// The base of game objects and components. A destroyed object compares equal to null, so code that waited can ask
/// <c>if (panel == null) return;</c>. Patterns, <c>?.</c> and <c>??</c> don't see that: write <c>panel.Live()?.Close()</c>.
/// </summary>
public abstract class EngineObject
{
    static int lastId;

    /// <summary>Unique among all objects and components of a run, and never used again.</summary>
    [NotCopied] public int InstanceId { get; } = ++lastId;

    public abstract string Name { get; set; }

    /// <summary>True once the object is gone for good.</summary>
    [NotCopied] public bool IsDestroyed { get; internal set; }

    /// <summary>True from the call of <see cref="Destroy(EngineObject?)"/> on; look-ups pass over such components.</summary>
    [NotCopied] internal bool IsDoomed { get; set; }

    /// <summary>Its last hooks run, or have run: nothing brings it back to life.</summary>
    [NotCopied] internal bool IsEnding { get; set; }

    internal static void ResetIds() => lastId = 0;

    /// <summary>Destroys an object with all below it, or a single component, at the end of this frame.</summary>
    public static void Destroy(EngineObject? target)
    {
        if (target is null || target.IsDestroyed || target.IsDoomed || IsTransform(target))
            return;
        target.IsDoomed = true;
        Vanish(target);
        Lifecycle.DestroyAtEndOfFrame(target);
    }

    /// <summary>What is about to be destroyed has no place in layouts and pictures of this frame any more.</summary>
    static void Vanish(EngineObject target)
    {
        if (target is Graphic graphic)
            DrawList.Leave(graphic);
        else if (target is Canvas)
            Canvas.Touch();
        if (target is not GameObject going)
            return;
        LayoutRunner.ChildChanged(going.transform);
        VanishWithAllBelow(going);
    }

    static void VanishWithAllBelow(GameObject going)
    {
        for (var i = 0; i < going.Components.Count; i++)
            if (going.Components[i] is Graphic graphic)
                DrawList.Leave(graphic);
        for (var i = 0; i < going.transform.ChildCount; i++)
            VanishWithAllBelow(going.transform.GetChild(i).gameObject);
    }

    static bool IsTransform(EngineObject target)
    {
        if (target is not Transform)
            return false;
        EngineLog.Error($"The transform of {target.Name} goes only with its object: destroy that.");
        return true;
    }

    /// <summary>Destroys after some seconds of game time.</summary>
    public static void Destroy(EngineObject? target, float seconds)
    {
        if (target is null || target.IsDestroyed)
            return;
        Lifecycle.DestroyAfter(target, seconds);
    }

    /// <summary>Destroys before this call returns.</summary>
    public static void DestroyNow(EngineObject? target)
    {
        if (target is null || target.IsDestroyed || IsTransform(target))
            return;
        target.IsDoomed = true;
        target.DestroyCore();
    }

    internal abstract void DestroyCore();

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b))
            return true;
        return (a is null || a.IsDestroyed) && (b is null || b.IsDestroyed);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => InstanceId;

    public override string ToString() => IsDestroyed ? $"{GetType().Name} (destroyed)" : $"{Name} ({GetType().Name})";
}

public static class EngineObjectExtensions
{
    /// <summary>The object itself, or a true null when it is destroyed or absent. Works on interfaces too.</summary>
    public static T? Live<T>(this T? target) where T : class =>
        target is EngineObject { IsDestroyed: true } ? null : target;

    public static bool IsAlive([NotNullWhen(true)] this EngineObject? target) => target is { IsDestroyed: false };
}
