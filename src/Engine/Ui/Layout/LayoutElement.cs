namespace Orbolo.Engine;

/// <summary>Says by hand how large an object wants to be. A negative figure leaves the word to the other components.</summary>
public sealed class LayoutElement : Component, ILayoutElement
{
    Extent width = new(), height = new();
    int priority = 1;
    bool ignoresLayout;

    public LayoutElement() => (width, height) = (new(-1, -1, -1), new(-1, -1, -1));

    public float MinWidth
    {
        get => width.Min;
        set
        {
            width = width with { Min = value };
            Mark();
        }
    }

    public float MinHeight
    {
        get => height.Min;
        set
        {
            height = height with { Min = value };
            Mark();
        }
    }

    public float PreferredWidth
    {
        get => width.Preferred;
        set
        {
            width = width with { Preferred = value };
            Mark();
        }
    }

    public float PreferredHeight
    {
        get => height.Preferred;
        set
        {
            height = height with { Preferred = value };
            Mark();
        }
    }

    public float FlexibleWidth
    {
        get => width.Flexible;
        set
        {
            width = width with { Flexible = value };
            Mark();
        }
    }

    public float FlexibleHeight
    {
        get => height.Flexible;
        set
        {
            height = height with { Flexible = value };
            Mark();
        }
    }

    public Extent Width => width;

    public Extent Height => height;

    public int LayoutPriority
    {
        get => priority;
        set
        {
            priority = value;
            Mark();
        }
    }

    /// <summary>The group above passes this object over.</summary>
    public bool IgnoresLayout
    {
        get => ignoresLayout;
        set
        {
            ignoresLayout = value;
            Mark();
        }
    }

    void Mark()
    {
        if (IsActiveAndEnabled)
            Layout.Mark((RectTransform)transform);
    }

    protected internal override void OnEnable() => Mark();

    protected internal override void OnDisable() => Layout.Mark((RectTransform)transform);
}
