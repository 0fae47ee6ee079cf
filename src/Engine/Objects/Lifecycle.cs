using System.Reflection;

namespace Orbolo.Engine;

/// <summary>
/// Runs the hooks of components and ends objects.
/// <para>The rule for deferred changes: a hook may add, switch, move and destroy anything. What is added or switched on
/// during a step takes part from the next step of that kind on; what is switched off or destroyed takes no further part,
/// in the same step already. <see cref="EngineObject.Destroy(EngineObject?)"/> keeps the object until the frame's end, but look-ups
/// pass over it at once.</para>
/// </summary>
static class Lifecycle
{
    [Flags]
    enum Uses { None = 0, Fixed = 1, Update = 2, Late = 4, Drawing = 8 }

    static readonly Dictionary<Type, Uses> usesOf = [];
    static readonly HookList fixedUpdates = new(), updates = new(), lateUpdates = new(), starts = new();
    static readonly List<EngineObject> doomed = [];
    static readonly List<(EngineObject Target, double At)> later = [];
    static int switchingOn;

    internal static void Reset()
    {
        fixedUpdates.Clear();
        updates.Clear();
        lateUpdates.Clear();
        starts.Clear();
        doomed.Clear();
        later.Clear();
        switchingOn = 0;
    }

    // Switching on and off

    /// <summary>
    /// While objects come to life, those whose turn is still to come count
    /// as active already: a hook may work with what stands below it.
    /// </summary>
    internal static bool IsSwitchingOn => switchingOn > 0;

    /// <summary>Brings the hooks of an object and all below it in line with its switches.</summary>
    internal static void Refresh(GameObject target)
    {
        var parent = target.transform.Parent;
        var active = target.ActiveSelf && !target.IsEnding
            && (parent is null ? target.RootOf is not null : parent.gameObject.ActiveInHierarchy);
        // Meanwhile something below may be on before its own turn, so that only a full look tells.
        if (active == target.IsAwake && !IsSwitchingOn)
            return;
        if (active)
            switchingOn++;
        try
        {
            Visit(target, active);
        }
        finally
        {
            if (active)
                switchingOn--;
        }
    }

    static void Visit(GameObject target, bool active)
    {
        target.IsAwake = active;
        if (active && target.transform is RectTransform rect)
            RectChanges.Add(rect);
        // By index, and asking again each time: a hook may add and remove components and children or switch this object back.
        // What has had its turn doesn't mind another.
        var components = target.Components;
        for (var i = 0; i < components.Count && target.IsAwake == active; i++)
        {
            var component = components[i];
            Refresh(component);
            if (i >= components.Count || !ReferenceEquals(components[i], component))
                i = -1;
        }
        var children = target.transform;
        for (var i = 0; i < children.ChildCount && target.IsAwake == active; i++)
        {
            var child = children.GetChild(i);
            if (child.gameObject.ActiveSelf && !(active && child.gameObject.IsAwake))
                Visit(child.gameObject, active);
            if (i >= children.ChildCount || !ReferenceEquals(children.GetChild(i), child))
                i = -1;
        }
        if (target.IsAwake)
            return;
        Routines.StopOf(target);
        TweenRunner.SwitchedOff(target);
    }

    internal static void Refresh(Component component)
    {
        if (component.IsEnding)
            return;
        var active = component.gameObject.ActiveInHierarchy;
        if (active && !component.IsCreated)
        {
            component.IsCreated = true;
            Guarded(component, static c => c.OnCreate());
            active = component.gameObject.ActiveInHierarchy && !component.IsEnding;
        }
        var on = active && component.Enabled;
        if (on == component.IsOn)
            return;
        component.IsOn = on;
        if (on)
        {
            Enlist(component);
            Guarded(component, static c => c.OnEnable());
        }
        else
        {
            Delist(component);
            Guarded(component, static c => c.OnDisable());
            TweenRunner.SwitchedOff(component);
        }
    }

    static void Enlist(Component component)
    {
        var uses = UsesOf(component.GetType());
        if (!component.IsStarted)
            starts.Add(component);
        if ((uses & Uses.Fixed) != 0)
            fixedUpdates.Add(component);
        if ((uses & Uses.Update) != 0)
            updates.Add(component);
        if ((uses & Uses.Late) != 0)
            lateUpdates.Add(component);
        if ((uses & Uses.Drawing) != 0)
            DrawList.Join(component);
    }

    static void Delist(Component component)
    {
        var uses = UsesOf(component.GetType());
        if (!component.IsStarted)
            starts.Remove(component);
        if ((uses & Uses.Fixed) != 0)
            fixedUpdates.Remove(component);
        if ((uses & Uses.Update) != 0)
            updates.Remove(component);
        if ((uses & Uses.Late) != 0)
            lateUpdates.Remove(component);
        if ((uses & Uses.Drawing) != 0)
            DrawList.Leave(component);
    }

    static Uses UsesOf(Type type)
    {
        if (usesOf.TryGetValue(type, out var uses))
            return uses;
        if (Overrides(type, nameof(Component.OnFixedUpdate)))
            uses |= Uses.Fixed;
        if (Overrides(type, nameof(Component.OnUpdate)))
            uses |= Uses.Update;
        if (Overrides(type, nameof(Component.OnLateUpdate)))
            uses |= Uses.Late;
        if (type.IsAssignableTo(typeof(IDrawingPart)))
            uses |= Uses.Drawing;
        return usesOf[type] = uses;
    }

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);

    // The steps of a frame

    internal static void Start()
    {
        // A start hook can switch on others, which start in the same frame, before their first update.
        for (var round = 0; starts.HasAny && round < 100; round++)
            starts.Run(start);
    }

    static readonly Action<Component> start = static component =>
    {
        starts.Remove(component);
        component.IsStarted = true;
        component.OnStart();
    };

    internal static void FixedUpdate() => fixedUpdates.Run(static c => { if (HasStarted(c)) c.OnFixedUpdate(); });

    internal static void Update() => updates.Run(static c => { if (HasStarted(c)) c.OnUpdate(); });

    internal static void LateUpdate() => lateUpdates.Run(static c => { if (HasStarted(c)) c.OnLateUpdate(); });

    /// <summary>What was made since the start step, by a click for example, starts before its first other step.</summary>
    static bool HasStarted(Component component)
    {
        if (component.IsStarted)
            return true;
        Guarded(component, start);
        return component.IsOn;
    }

    internal static void Guarded(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, component);
        }
    }

    // The end of objects

    internal static void DestroyAtEndOfFrame(EngineObject target) => doomed.Add(target);

    internal static void DestroyAfter(EngineObject target, float seconds) => later.Add((target, Time.Now + seconds));

    internal static void DestroyDoomed()
    {
        for (var i = later.Count - 1; i >= 0; i--)
        {
            if (later[i].At > Time.Now)
                continue;
            EngineObject.Destroy(later[i].Target);
            later.RemoveAt(i);
        }
        // Grows when a destroy hook dooms more.
        for (var i = 0; i < doomed.Count; i++)
            if (!doomed[i].IsDestroyed)
                doomed[i].DestroyCore();
        doomed.Clear();
    }

    internal static void Kill(GameObject target)
    {
        if (target.IsDestroyed)
            return;
        target.IsDoomed = target.IsEnding = true;
        target.SetActive(false);
        KillTree(target);
        target.transform.LeaveParent();
    }

    static void KillTree(GameObject target)
    {
        target.IsEnding = true;
        // Again when a last hook has added something.
        for (var round = 0; round < 100 && HasMore(target); round++)
        {
            while (target.transform.ChildCount > 0)
            {
                var child = target.transform.GetChild(target.transform.ChildCount - 1);
                KillTree(child.gameObject);
                child.LeaveParent();
            }
            var components = target.Components;
            for (var i = components.Count - 1; i >= 0; i--)
                if (i < components.Count)
                    Kill(components[i]);
        }
        Routines.StopOf(target);
        SceneTree.Forget(target);
        target.IsAwake = false;
        target.IsDestroyed = true;
    }

    static bool HasMore(GameObject target)
    {
        if (target.transform.ChildCount > 0)
            return true;
        for (var i = 0; i < target.Components.Count; i++)
            if (!target.Components[i].IsEnding)
                return true;
        return false;
    }

    internal static void Kill(Component component)
    {
        // Its own hooks may end it once more.
        if (component.IsEnding)
            return;
        component.IsEnding = true;
        if (component.IsOn)
        {
            component.IsOn = false;
            Delist(component);
            Guarded(component, static c => c.OnDisable());
        }
        Routines.StopOf(component);
        if (component.IsCreated)
            Guarded(component, static c => c.OnDestroy());
        component.IsDestroyed = component.IsDoomed = true;
        component.EndLifetime();
    }
}
