namespace Orbolo;

public static partial class Kit
{
    /// <summary>A picture in its own size.</summary>
    public static Image Picture(this Component parent, string name)
    {
        var image = parent.Rect(name).Add<Image>();
        image.Sprite = Sprites.Get(name);
        image.IsRaycastTarget = false;
        image.SetNativeSize();
        image.Rect.Pivot = image.Sprite.Pivot;
        return image;
    }

    /// <inheritdoc cref="Picture(Component, string)"/>
    public static Image Picture(this RectTransform parent, string name) => ((Component)parent).Picture(name);

    /// <summary>A picture that covers the whole parent; what doesn't fit hangs over.</summary>
    public static Image Backdrop(this Component parent, string name)
    {
        var image = parent.Picture(name);
        var size = image.Sprite!.LayoutSize;
        image.With<AspectFitter>(fitter => (fitter.Ratio, fitter.Mode) = (size.X / size.Y, AspectMode.CoverParent));
        return image;
    }

    /// <summary>A picture inside a square.</summary>
    public static Image Icon(this Component parent, string name, float size = 72)
    {
        var image = parent.Picture(name).Sized(size, size);
        image.KeepsAspect = true;
        return image;
    }

    /// <summary>A picture whose middle stretches to any size.</summary>
    public static Image Box(this Component parent, string name, float width, float height)
    {
        var image = parent.Picture(name).Pivot(.5f, .5f).Sized(width, height);
        image.Mode = ImageMode.Sliced;
        image.IsRaycastTarget = true;
        return image;
    }

    /// <summary>What a popup or a large group of things stands on.</summary>
    public static Image Panel(this Component parent, float width, float height) => parent.Box("panel", width, height).Named("Panel");

    /// <summary>A hollow that holds content on a panel.</summary>
    public static Image Well(this Component parent, float width, float height) => parent.Box("well", width, height).Named("Well");

    /// <summary>A raised white area, as rows of lists are.</summary>
    public static Image Card(this Component parent, float width, float height) => parent.Box("card", width, height).Named("Card");

    /// <summary>A one-colour sign such as "close" or "back", in the size of a button's.</summary>
    /// <param name="on">The colour that it stands on.</param>
    public static RectTransform Mark(this Component parent, string sign, Tone on = Tone.Plain, float size = 48)
    {
        var mark = parent.Rect("Mark " + sign, size, size);
        if (on != Tone.Plain)
            mark.Icon($"mark_{sign}_rim", size).Tinted(on.Line());
        mark.Icon("mark_" + sign, size).Tinted(on == Tone.Plain ? Pal.Ink : Pal.White);
        return mark;
    }
}
