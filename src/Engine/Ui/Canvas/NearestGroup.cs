namespace Orbolo.Engine;

/// <summary>Remembers the nearest canvas group above something until the tree changes.</summary>
struct NearestGroup
{
    CanvasGroup? group;
    int version;

    /// <summary>The nearest group on this object or above it.</summary>
    internal CanvasGroup? Of(Transform? start)
    {
        var now = Canvas.Version + Transform.TreeVersion + 1;
        if (version == now)
            return group;
        version = now;
        return group = start is null ? null : CanvasGroup.Of(start);
    }
}
