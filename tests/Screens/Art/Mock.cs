namespace Orbolo.Screens;

/// <summary>Short calls to lay pictures and texts on a page, measured from its middle.</summary>
sealed class Mock
{
    readonly Transform page;

    internal Mock(params string[] atlases)
    {
        foreach (var name in atlases) Sprites.Add(Assets.Load<SpriteAtlas>(name)!);
        page = TextScreens.Page(TextScreens.Cream);
    }

    /// <summary>A picture with its pivot at x, y, in its own size times a scale.</summary>
    internal Image Show(string picture, float x, float y, float scale = 1)
    {
        var image = GameObject.Rect(picture, page).Add<Image>();
        image.Sprite = Sprites.Get(picture);
        image.SetNativeSize();
        image.Rect.Pivot = image.Sprite.Pivot;
        image.Rect.AnchoredPosition = new(x, y);
        image.transform.LocalScale = new(scale, scale, 1);
        return image;
    }

    /// <summary>A picture stretched to a size.</summary>
    internal Image Stretch(string picture, float x, float y, float width, float height)
    {
        var image = Show(picture, x, y);
        image.Mode = ImageMode.Sliced;
        image.Rect.SizeDelta = new(width, height);
        return image;
    }

    internal Label Write(string text, float x, float y, float size, Tint colour)
    {
        var label = TextScreens.Write(page, text, y, size, colour, x, 500, size * 1.6f);
        label.Font = Assets.Load<FontAsset>("Baloo2-ExtraBold");
        return label;
    }

    /// <summary>White with an outline.</summary>
    internal void Title(string text, float x, float y, float size, uint outline) =>
        Write(text, x, y, size, Tint.White).Material = FontMaterial.Outlined($"mock {outline:X}", Tint.Hex(outline));
}
