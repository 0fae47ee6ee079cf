namespace Orbolo.Engine;

/// <summary>Hands events to the handlers of an object: <c>Events.Send(target, e, Events.Drag)</c>.</summary>
public static class Events
{
    public static readonly Action<IPointerDown, PointerEvent> PointerDown = static (to, e) => to.OnPointerDown(e);
    public static readonly Action<IPointerUp, PointerEvent> PointerUp = static (to, e) => to.OnPointerUp(e);
    public static readonly Action<IPointerEnter, PointerEvent> PointerEnter = static (to, e) => to.OnPointerEnter(e);
    public static readonly Action<IPointerExit, PointerEvent> PointerExit = static (to, e) => to.OnPointerExit(e);
    public static readonly Action<IPointerClick, PointerEvent> PointerClick = static (to, e) => to.OnPointerClick(e);
    public static readonly Action<IPotentialDrag, PointerEvent> PotentialDrag = static (to, e) => to.OnPotentialDrag(e);
    public static readonly Action<IBeginDrag, PointerEvent> BeginDrag = static (to, e) => to.OnBeginDrag(e);
    public static readonly Action<IDrag, PointerEvent> Drag = static (to, e) => to.OnDrag(e);
    public static readonly Action<IEndDrag, PointerEvent> EndDrag = static (to, e) => to.OnEndDrag(e);
    public static readonly Action<IDrop, PointerEvent> Drop = static (to, e) => to.OnDrop(e);
    public static readonly Action<IScroll, PointerEvent> Scroll = static (to, e) => to.OnScroll(e);

    /// <summary>Calls every handler of this kind on the object; false when there is none.</summary>
    public static bool Send<T>(GameObject? target, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        if (target is not { IsDestroyed: false, ActiveInHierarchy: true })
            return false;
        var handled = false;
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component is not T handler || !component.IsOn)
                continue;
            handled = true;
            try
            {
                call(handler, e);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, component);
            }
            // A handler may remove itself or others before it.
            if (i < components.Count && !ReferenceEquals(components[i], component))
                i--;
        }
        return handled;
    }

    /// <summary>Sends to the object or the nearest one above it that handles this kind, and answers which one did.</summary>
    public static GameObject? SendUp<T>(GameObject? start, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        var handler = HandlerAt<T>(start);
        return handler is not null && Send(handler, e, call) ? handler : null;
    }

    /// <summary>The object itself or the nearest one above it that handles this kind.</summary>
    public static GameObject? HandlerAt<T>(GameObject? start) where T : class
    {
        if (start is not { IsDestroyed: false })
            return null;
        for (Transform? at = start.transform; at is not null; at = at.Parent)
        {
            var components = at.gameObject.Components;
            for (var i = 0; i < components.Count; i++)
                if (components[i] is T && components[i].IsOn)
                    return at.gameObject;
        }
        return null;
    }
}
