namespace Orbolo.Engine;

/// <summary>How long something wants to be along one axis. A negative figure says nothing.</summary>
/// <param name="Flexible">Its share of the room that is left over.</param>
public readonly record struct Extent(float Min = -1, float Preferred = -1, float Flexible = -1);

/// <summary>A component that says how large its object wants to be.</summary>
public interface ILayoutElement
{
    /// <summary>Called before <see cref="Width"/> is read, children first.</summary>
    void MeasureWidth() { }

    /// <summary>Called before <see cref="Height"/> is read, when all widths are final.</summary>
    void MeasureHeight() { }

    Extent Width { get; }

    Extent Height { get; }

    /// <summary>Of several elements on an object the highest priority counts, figure by figure.</summary>
    int LayoutPriority => 0;
}

/// <summary>A component that sizes its own object.</summary>
public interface ILayoutFitter
{
    void ArrangeWidth();
    void ArrangeHeight();
}

/// <summary>A component that places its children. Groups inside groups are laid out together.</summary>
public interface ILayoutGroup
{
    void ArrangeWidth();
    void ArrangeHeight();
}
