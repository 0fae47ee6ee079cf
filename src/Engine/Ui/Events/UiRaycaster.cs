/*
 * Finds the canvas graphics under a pointer and orders them by drawing, the last drawn first.
 * Enabled raycasters keep themselves in a static list that FindAll goes through: it brings the
 * point into each canvas's space, checks the clips above that canvas, and lets Visit walk down the
 * tree collecting hits. The hits of all canvases are then sorted together by CompareOrder.
 * TreeOrder settles what layer, order and depth leave equal.
 */
namespace Orbolo.Engine;

/// <summary>Lets pointers reach what is on a canvas. A canvas without one lets them through, also a canvas inside another.</summary>
public sealed class UiRaycaster : Component
{
    static readonly List<UiRaycaster> active = [];
    static readonly Comparison<CanvasGraphic> topmostFirst = static (a, b) => CompareOrder(b, a);

    /// <summary>Adds everything under a point of the screen, the topmost first.</summary>
    internal static void FindAll(Vector2 pixel, List<CanvasGraphic> into)
    {
        // The list may already hold entries of the caller; only those added from here on are
        // sorted.
        var start = into.Count;
        for (var i = 0; i < active.Count; i++)
        {
            if (active[i].Get<Canvas>() is not { IsShown: true } canvas)
                continue;
            // With an event camera the hit test runs in world space; without one the pixel itself
            // is the point.
            var point = canvas.EventCamera is { } eye ? eye.ScreenToWorld(pixel) : pixel;
            // Where no group is found, null != false is true, so the canvas can be hit.
            if (!canvas.gameObject.IsDoomed && !IsOutOfReach(canvas.transform, point))
                Visit(canvas.transform, point, CanvasGroup.Of(canvas.transform)?.LetsHit != false, into);
        }
        if (into.Count - start < 2)
            return;
        // Few hits: moving each to its place needs no memory.
        for (var i = start + 1; i < into.Count; i++)
            for (var k = i; k > start && topmostFirst(into[k - 1], into[k]) > 0; k--)
                (into[k], into[k - 1]) = (into[k - 1], into[k]);
    }

    /// <summary>A canvas inside another is cut by the clips around it, and goes with what it stands on.</summary>
    static bool IsOutOfReach(Transform canvas, Vector2 point)
    {
        // Starts at the parent, as Visit handles the clips on the canvas itself.
        for (var at = canvas.Parent; at is not null; at = at.Parent)
        {
            if (at.gameObject.IsDoomed)
                return true;
            var components = at.gameObject.Components;
            for (var i = 0; i < components.Count; i++)
                if (Cuts(components[i]) && IsOutside(at, point))
                    return true;
        }
        return false;
    }

    static bool Cuts(Component component) => component is ClipBox and not Mask { IsInverted: true } && component.IsOn;

    static bool IsOutside(Transform at, Vector2 point) => at is RectTransform rect && !rect.Rect.Contains(at.World.Inverse().Apply(point));

    static void Visit(Transform at, Vector2 point, bool canHit, List<CanvasGraphic> into)
    {
        // A flat transform has no inverse to bring the point into its space, so nothing on it or
        // below it is hit.
        if (at.World.IsFlat)
            return;
        CanvasGraphic? graphic = null;
        var isCut = false;
        var components = at.gameObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].IsOn)
                continue;
            // Only the first graphic that is on counts. Its hit test waits for the end of the
            // loop, as a group later among the components may still change canHit.
            if (components[i] is CanvasGraphic found)
                graphic ??= found;
            else if (components[i] is CanvasGroup group)
                canHit = group.BlocksInput && (canHit || group.IgnoresParentGroups);
            else if (Cuts(components[i]))
                isCut = true;
        }
        if (graphic is { IsRaycastTarget: true } && canHit && graphic.Hits(at.World.Inverse().Apply(point)))
            into.Add(graphic);
        // Tested after the object's own graphic, so a clip cuts what is below it and not its own
        // object.
        if (isCut && IsOutside(at, point))
            return;
        for (var i = 0; i < at.ChildCount; i++)
        {
            // A child with a canvas of its own is left out: it is reached through its own
            // raycaster or not at all.
            var child = at.GetChild(i);
            if (child.gameObject is { ActiveInHierarchy: true, IsDoomed: false } below && !HasCanvas(below))
                Visit(child, point, canHit, into);
        }
    }

    /// <summary>
    /// A canvas that is switched off still counts; only a doomed one doesn't.
    /// </summary>
    static bool HasCanvas(GameObject target)
    {
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Canvas { IsDoomed: false })
                return true;
        return false;
    }

    /// <summary>Above 0 when the first is drawn later.</summary>
    static int CompareOrder(CanvasGraphic a, CanvasGraphic b)
    {
        Canvas first = SorterOf(a), second = SorterOf(b);
        if (!ReferenceEquals(first, second))
        {
            var order = first.IsOverlay.CompareTo(second.IsOverlay);
            if (order == 0)
                order = first.LayerIndex.CompareTo(second.LayerIndex);
            if (order == 0)
                order = first.Order.CompareTo(second.Order);
            // The smaller Z counts as drawn later: with 1 for the first and 5 for the second, 5
            // compared to 1 is above 0.
            if (order == 0)
                order = second.transform.Position.Z.CompareTo(first.transform.Position.Z);
            return order != 0 ? order : TreeOrder.Compare(first.transform, second.transform);
        }
        return TreeOrder.Compare(a.transform, b.transform);
    }

    static Canvas SorterOf(CanvasGraphic graphic)
    {
        var canvas = graphic.Canvas!;
        // Climbs to the nearest canvas that sorts itself. The outermost one must do so, or the
        // climb runs out of parents.
        while (!canvas.SortsItself)
            canvas = Canvas.Of(canvas.transform.Parent!)!;
        return canvas;
    }

    protected internal override void OnEnable() => active.Add(this);

    protected internal override void OnDisable() => active.Remove(this);

    internal static void Reset() => active.Clear();
}

/// <summary>The order in which a walk through the tree meets two objects.</summary>
static class TreeOrder
{
    internal static int Compare(Transform a, Transform b)
    {
        if (ReferenceEquals(a, b))
            return 0;
        // Both are lifted to one depth. If they meet there, one stands above the other and the
        // deeper one comes later: depths 3 and 1 give 1.
        int depthOfA = DepthOf(a), depthOfB = DepthOf(b), longer = depthOfA.CompareTo(depthOfB);
        for (; depthOfA > depthOfB; depthOfA--)
            a = a.Parent!;
        for (; depthOfB > depthOfA; depthOfB--)
            b = b.Parent!;
        if (ReferenceEquals(a, b))
            return longer;
        // Climbs until both have the same parent. Two roots have null for theirs, which ends the
        // loop too; then their scenes decide before the sibling index.
        while (!ReferenceEquals(a.Parent, b.Parent))
            (a, b) = (a.Parent!, b.Parent!);
        var scenes = a.Parent is null ? SceneTree.CompareScenes(a.gameObject, b.gameObject) : 0;
        return scenes != 0 ? scenes : a.SiblingIndex.CompareTo(b.SiblingIndex);
    }

    static int DepthOf(Transform at)
    {
        var depth = 0;
        for (var above = at.Parent; above is not null; above = above.Parent)
            depth++;
        return depth;
    }
}
