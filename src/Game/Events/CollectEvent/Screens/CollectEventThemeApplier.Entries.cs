/*
 * Declares the data that the applier plays back: a ThemeEntry for a theme, with one list for each
 * kind of override. The applier's Swap and Reserve methods add to these lists while a template is
 * built, and ApplyEntry walks through them when the theme is applied.
 */
namespace Orbolo.CollectEvent;

// What a template says of a theme. A place, scale or angle that is null stays as it is.
public partial class CollectEventThemeApplier
{
    public sealed record SpriteOverride(Image target, string spriteName, bool setNativeSize = false);

    public sealed record SpriteRendererOverride(SpriteView target, string spriteName);

    /// <summary>
    /// The path goes to Sprites.Find and not to the sprite cache, and the applier keeps hold of
    /// what it finds.
    /// </summary>
    public sealed record ResourcesOverride(Image target, string resourcesPath, bool setNativeSize = false);

    public sealed record SpriteRendererResourcesOverride(SpriteView target, string resourcesPath);

    public sealed record TextMaterialOverride(Label target, Material? material);

    public sealed record TransformOverride(
        RectTransform target, Vector2? anchoredPosition = null, Vector3? localScale = null, Vector3? localEulerAngles = null);

    public sealed record ObjectTransformOverride(
        GameObject target, Vector3? localPosition = null, Vector3? localScale = null, Vector3? localEulerAngles = null);

    public sealed record ActiveObjectOverride(GameObject target, bool active);

    /// <summary>
    /// The theme is the key by which the applier finds an entry. Lists are applied in the order of
    /// adding, so of two overrides of one kind on the same target the later wins.
    /// </summary>
    public sealed record ThemeEntry(CollectEventTheme theme)
    {
        public readonly List<SpriteOverride> sprites = [];
        public readonly List<SpriteRendererOverride> spriteRenderers = [];
        public readonly List<ResourcesOverride> resourcesSprites = [];
        public readonly List<SpriteRendererResourcesOverride> spriteRendererResourcesSprites = [];
        public readonly List<TextMaterialOverride> textMaterials = [];
        public readonly List<TransformOverride> transforms = [];
        public readonly List<ObjectTransformOverride> objectTransforms = [];
        public readonly List<ActiveObjectOverride> activeObjects = [];
    }
}
