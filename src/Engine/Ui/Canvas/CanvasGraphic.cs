namespace Orbolo.Engine;

/// <summary>The base of pictures and texts with a rectangle. On a canvas they are drawn in the order of the tree.</summary>
public abstract class CanvasGraphic : Graphic
{
    [NotCopied] Canvas? canvas;
    [NotCopied] NearestGroup group;
    [NotCopied] List<VertexEffect>? effects;
    [NotCopied] int treeVersion = -1;

    /// <summary>Whether pointers hit it.</summary>
    public bool IsRaycastTarget { get; set; } = true;

    public RectTransform Rect => (RectTransform)transform;

    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }

    /// <summary>The canvas that it stands on, or null in the world.</summary>
    public Canvas? Canvas
    {
        get
        {
            Look();
            return canvas;
        }
    }

    /// <summary>A second colour that the state of a button lays over this one.</summary>
    [NotCopied] public Tint Shade { get; set; } = Tint.White;

    protected internal override bool IsOnCanvas => Canvas is not null;

    /// <summary>The colour to draw with: faded by the groups above and shaded by a button's state.</summary>
    protected Tint Shown
    {
        get
        {
            var shown = Color * Shade;
            return group.Of(transform) is { } around ? shown with { A = shown.A * around.TotalAlpha } : shown;
        }
    }

    /// <summary>Whether a point in its own space hits it.</summary>
    public virtual bool Hits(Vector2 point) => Rect.Rect.Contains(point);

    void Look()
    {
        var version = Canvas.Version + Transform.TreeVersion;
        if (treeVersion == version)
            return;
        treeVersion = version;
        canvas = Canvas.Of(transform);
        effects?.Clear();
        var components = gameObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is VertexEffect { IsOn: true } effect)
                (effects ??= []).Add(effect);
    }

    internal override bool IsChanged
    {
        get
        {
            Look();
            return effects is { Count: > 0 };
        }
    }

    internal override void DrawChanged(Batch batch)
    {
        if (IsChanged)
            VertexEffect.Draw(this, effects!, batch);
        else
            Draw(batch);
    }
}
