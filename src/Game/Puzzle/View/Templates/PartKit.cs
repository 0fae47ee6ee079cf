namespace Orbolo;

/// <summary>
/// Short calls that build the parts of bubbles. One unit is a cell: the body makes up for the size at which a bubble shows
/// the part.
/// </summary>
[NonTryCatchable]
static class PartKit
{
    /// <summary>Under a bubble's centre everything shows so many times larger.</summary>
    public const float Centre = 1.72f;

    /// <summary>Shadows lie below all bubbles.</summary>
    public const int ShadowOrder = -20;

    /// <param name="shownAt">The scale that the bubble gives the part.</param>
    public static GameObject Part(out Transform body, float shownAt = 1)
    {
        var part = new GameObject("part");
        body = part.transform.Group("body");
        body.LocalScale = new(1 / shownAt);
        return part;
    }

    public static Transform Group(this Transform parent, string name, float x = 0, float y = 0)
    {
        var group = new GameObject(name, parent).transform;
        group.LocalPosition = new(x, y, 0);
        return group;
    }

    /// <summary>A picture in its true size; the object is called like it.</summary>
    public static SpriteView Picture(this Transform parent, string picture, float x = 0, float y = 0, float scale = 1, string? name = null)
    {
        var view = parent.Group(name ?? picture, x, y).Add<SpriteView>();
        view.Sprite = Sprites.Get(picture);
        view.transform.LocalScale = new(scale);
        return view;
    }

    /// <summary>A picture that lights what is behind it.</summary>
    public static SpriteView Light(this Transform parent, string picture, Tint color, float scale = 1, string? name = null)
    {
        var view = parent.Picture(picture, scale: scale, name: name);
        view.Color = color;
        return view;
    }

    public static Particles Effect(this Transform parent, string name = "effect") => parent.Group(name).Add<Particles>();

    public static T Hidden<T>(this T part) where T : Component
    {
        part.gameObject.SetActive(false);
        return part;
    }

    /// <summary>Under a cover the first ones vanish, and the others go behind it.</summary>
    public static GameObject WhenCovered(this GameObject part, Graphic[] hides, Graphic[] goesBehind)
    {
        var controller = part.Add<BubbleRendererController>();
        controller.renderersToInvisible = [.. hides];
        controller.renderersToSort = [.. goesBehind];
        return part;
    }

    /// <summary>Under a cover its pictures go behind it; its particles and glows vanish.</summary>
    public static GameObject WhenCovered(this GameObject part)
    {
        var graphics = part.AllInChildren<Graphic>(includeInactive: true);
        var solid = graphics.FindAll(static graphic => graphic is not Particles && graphic.Order == 0);
        return part.WhenCovered([.. graphics.Except(solid)], [.. solid]);
    }
}
