namespace Orbolo.Engine;

/// <summary>Says by hand how large an object wants to be. A negative figure leaves the word to the other components.</summary>
public sealed class LayoutElement : LayoutComponent, ILayoutElement
{
    public float MinWidth { get => Width.Min; set => Width = Width with { Min = value }; }
    public float MinHeight { get => Height.Min; set => Height = Height with { Min = value }; }
    public float PreferredWidth { get => Width.Preferred; set => Width = Width with { Preferred = value }; }
    public float PreferredHeight { get => Height.Preferred; set => Height = Height with { Preferred = value }; }
    public float FlexibleWidth { get => Width.Flexible; set => Width = Width with { Flexible = value }; }
    public float FlexibleHeight { get => Height.Flexible; set => Height = Height with { Flexible = value }; }

    public Extent Width { get; private set => Set(ref field, value); } = new(-1);

    public Extent Height { get; private set => Set(ref field, value); } = new(-1);

    public int LayoutPriority { get; set => Set(ref field, value); } = 1;

    /// <summary>The group above passes this object over.</summary>
    public bool IgnoresLayout { get; set => Set(ref field, value); }

    protected internal override void OnDisable() => Layout.Mark(Rect);
}
