namespace Orbolo.Engine;

/// <summary>Sorts everything below it as one thing among the others. A canvas is one.</summary>
public abstract class DrawGroup : SortedPart
{
    [NotCopied] internal int TreeIndex { get; set; }

    /// <summary>Drawn in pixels, after and above all that cameras see.</summary>
    protected internal virtual bool IsOverlay => false;

    /// <summary>
    /// False for one that leaves its content to the group above, such as a canvas inside a canvas without an order of its own.
    /// </summary>
    protected internal virtual bool SortsItself => true;

    /// <summary>Which kind of graphics it holds together: those on a canvas, or those in the world.</summary>
    protected internal abstract bool IsCanvas { get; }
}

/// <summary>Sorts the world graphics below it as one: their own orders count only among each other.</summary>
public sealed class SortingGroup : DrawGroup
{
    protected internal override bool IsCanvas => false;
}
