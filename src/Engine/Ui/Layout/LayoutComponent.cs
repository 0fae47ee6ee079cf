namespace Orbolo.Engine;

/// <summary>The base of components that have a say in the layout. After a change of theirs they mark their object.</summary>
public abstract class LayoutComponent : Component
{
    protected RectTransform Rect => (RectTransform)transform;

    protected void Mark()
    {
        if (IsActiveAndEnabled)
            Layout.Mark(Rect);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Mark();
    }

    protected internal override void OnEnable() => Mark();
}
