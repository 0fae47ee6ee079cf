namespace Orbolo.Engine;

/// <summary>What takes part in drawing: graphics, and the components that group, cut or mask them.</summary>
interface IDrawingPart;

/// <summary>Where a graphic stands in the tree, as far as drawing cares.</summary>
struct DrawPlace
{
    /// <summary>Counts all drawing parts, depth first.</summary>
    internal int Index;

    /// <summary>The group that is sorted among all others, and the innermost one.</summary>
    internal DrawGroup? Outer, Inner;

    internal ClipBox? Clip;

    internal Mask? Mask;

    /// <summary>It isn't seen: it only gives a mask its shape, or its canvas is switched off.</summary>
    internal bool IsHidden;
}
