namespace Orbolo.Engine;

/// <summary>
/// The base of everything that is drawn. Graphics are drawn by sorting layer, then order, then depth (a smaller z is
/// nearer and covers the others), and last by their place in the tree, where later ones cover earlier ones.
/// </summary>
public abstract class Graphic : SortedPart
{
    Tint color = Tint.White;

    public Tint Color
    {
        get => color;
        set
        {
            color = value;
            PackedColor = Vertex.Pack(value);
        }
    }

    /// <summary>The colour as vertices carry it.</summary>
    internal uint PackedColor { get; private set; } = uint.MaxValue;

    /// <summary>Null for the plain look. Others may share it; change <see cref="OwnMaterial"/> to change this graphic alone.</summary>
    public Material? Material
    {
        get => material;
        set
        {
            material = value;
            isMaterialStale = true;
        }
    }
    Material? material;

    /// <summary>What it is drawn with: its material as the <see cref="IMaterialModifier"/>s on its object change it.</summary>
    public Material? ShownMaterial => isMaterialStale ? AskModifiers() : shownMaterial;
    [NotCopied] Material? shownMaterial;
    [NotCopied] bool isMaterialStale = true;

    /// <summary>Asks the modifiers again before the next drawing. They call it when they change their mind.</summary>
    public void MarkMaterialChanged() => isMaterialStale = true;

    Material? AskModifiers()
    {
        shownMaterial = material;
        isMaterialStale = false;
        for (var i = 0; i < gameObject.Components.Count; i++)
            if (gameObject.Components[i] is IMaterialModifier modifier && gameObject.Components[i].IsOn)
                shownMaterial = modifier.Modify(shownMaterial ?? Material.Default);
        return shownMaterial;
    }

    /// <summary>This graphic's private material: the first call copies the shared one.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (ownMaterial is not null && ReferenceEquals(ownMaterial, Material))
                return ownMaterial;
            return Material = ownMaterial = (Material ?? Material.Default).Copy();
        }
    }
    [NotCopied] Material? ownMaterial;

    /// <summary>
    /// Graphics on a canvas are drawn in the order of the tree and sorted
    /// with their canvas, whatever their own order and depth are.
    /// </summary>
    protected internal virtual bool IsOnCanvas => false;

    /// <summary>Adds what is to be seen, in world units. Called each frame while it is active; it must not allocate.</summary>
    protected internal abstract void Draw(Batch batch);

    /// <summary>Draws it with what other components on its object make of it.</summary>
    internal virtual void DrawChanged(Batch batch) => Draw(batch);

    internal virtual bool IsChanged => false;

    /// <summary>It may be seen far outside of its own rectangle.</summary>
    internal virtual bool ReachesOut => false;

    /// <summary>The groups and cut-outs it stands in, found anew when the tree changes.</summary>
    [NotCopied] internal DrawPlace Place;

    /// <summary>Its place in the list of what is drawn; -1 while it isn't.</summary>
    [NotCopied] internal int ListIndex = -1;
}

/// <summary>A component that draws the graphic on its object with another material, usually a changed copy of its own.</summary>
public interface IMaterialModifier
{
    Material? Modify(Material original);
}
