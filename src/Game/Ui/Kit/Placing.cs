namespace Orbolo;

/// <summary>Places what a template has just made. All measures are units of the 720 x 1280 layout; y goes up.</summary>
public static class Placing
{
    /// <summary>Puts the middle of something this far from the middle of its parent, or from an edge or corner of it.</summary>
    public static T At<T>(this T part, float x, float y, ChildAlign from = ChildAlign.Middle) where T : Component
    {
        var rect = (RectTransform)part.transform;
        rect.AnchorMin = rect.AnchorMax = new((int)from % 3 * .5f, 1 - (int)from / 3 * .5f);
        rect.AnchoredPosition = new(x, y);
        return part;
    }

    public static T Sized<T>(this T part, float width, float height) where T : Component
    {
        ((RectTransform)part.transform).SizeDelta = new(width, height);
        return part;
    }

    /// <summary>Fills the parent, but for these margins.</summary>
    public static T Fill<T>(this T part, float left = 0, float bottom = 0, float right = 0, float top = 0) where T : Component
    {
        ((RectTransform)part.transform).Stretch(left, bottom, right, top);
        return part;
    }

    /// <summary>The point that stands at its place, and around which it grows and turns: (0, 0) is the lower left corner.</summary>
    public static T Pivot<T>(this T part, float x, float y) where T : Component
    {
        ((RectTransform)part.transform).Pivot = new(x, y);
        return part;
    }

    public static T Scaled<T>(this T part, float scale) where T : Component
    {
        part.transform.LocalScale = new(scale, scale, 1);
        return part;
    }

    public static T Named<T>(this T part, string name) where T : Component
    {
        part.gameObject.Name = name;
        return part;
    }

    /// <summary>Leaves it switched off.</summary>
    public static T Off<T>(this T part) where T : Component
    {
        part.gameObject.SetActive(false);
        return part;
    }

    public static T Shown<T>(this T part, bool isShown) where T : Component
    {
        part.gameObject.SetActive(isShown);
        return part;
    }

    public static T Tinted<T>(this T part, Tint colour) where T : Graphic
    {
        part.Color = colour;
        return part;
    }

    /// <summary>
    /// Adds a component and sets its fields before it comes to life, as in
    /// <c>icon.With&lt;FloatingAnimation&gt;(f => f.duration = 2)</c>.
    /// </summary>
    public static T With<T>(this Component part, Action<T>? set = null) where T : Component, new()
    {
        var isLive = part.gameObject.ActiveInHierarchy;
        if (isLive)
            part.gameObject.SetActive(false);
        var added = part.Add<T>();
        set?.Invoke(added);
        if (isLive)
            part.gameObject.SetActive(true);
        return added;
    }

    internal static RectTransform Rect(this Component parent, string name, float width = 100, float height = 100)
    {
        var rect = GameObject.Rect(name, parent.transform).rect;
        rect.SizeDelta = new(width, height);
        return rect;
    }
}
