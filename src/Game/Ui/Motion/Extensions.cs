namespace Orbolo;

/// <summary>Short forms for objects of a scene, and the movements that many screens share.</summary>
public static partial class Extensions
{
    /// <summary>The parent, its parent and so on, up to the top.</summary>
    [NonTryCatchable]
    public static IEnumerable<Transform> TraverseParents(this Transform node)
    {
        for (var at = node.Parent; at != null; at = at.Parent)
            yield return at;
    }

    /// <summary>The nearest component of this class above the node, or also on it.</summary>
    public static T? GetComponentInParentRecursive<T>(this Transform node, bool includeMe = false) where T : class
    {
        if (includeMe && node.Get<T>() is { } own)
            return own;
        foreach (var above in node.TraverseParents())
            if (above.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The nearest one whose order counts: a canvas inside another has none unless it overrides the sorting.</summary>
    public static Canvas? GetParentCanvas(this Transform node)
    {
        foreach (var above in node.TraverseParents())
        {
            if (above.Get<Canvas>().Live() is { } canvas && (canvas.OverridesSorting || canvas.IsRoot))
                return canvas;
        }
        return null;
    }

    /// <summary>"/Popup/Panel/Icon"</summary>
    public static string? GetFullPath(this Transform node) =>
        "/" + string.Join('/', node.TraverseParents().Reverse().Append(node).Select(static at => at.Name));

    /// <summary>Moves everything of an object nearer to the viewer by the same number.</summary>
    public static ZelqResult ApplyRelativeOrder(this GameObject? target, int sortingOrder)
    {
        if (target == null)
            return ZelqResult.Failure;
        foreach (var graphic in target.AllInChildren<Graphic>(includeInactive: true))
            graphic.Order += sortingOrder;
        return ZelqResult.Success;
    }

    public static int ToMilliseconds(this float valueInSecond) => (int)(valueInSecond * 1000f);

    /// <summary>Bytes to megabytes.</summary>
    public static int ToMegaSize(this long number) => (int)(number * 9.537e-7);

    public static bool IsValid(this CancellationTokenSource? source) => source is { IsCancellationRequested: false };
}
