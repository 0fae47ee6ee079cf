/*
 * Keeps the changes that each theme makes to a screen, and applies those of the theme that is
 * shown. Template code fills the entries through Swap and Reserve. After that the component works
 * by itself: being enabled or hearing OnThemeChanged leads to Apply, which finds the theme's entry
 * and passes each of its lists to the method for that kind. WithTargets leaves out overrides whose
 * target is gone, so the rest still take effect.
 */
using System.Runtime.CompilerServices;

namespace Orbolo.CollectEvent;

/// <summary>Swaps pictures and letters, moves things and hides them, as the season's theme has it.</summary>
public partial class CollectEventThemeApplier : Component
{
    /// <summary>
    /// Holds at most one entry for each theme, since ForBothThemes looks for one before it adds.
    /// Apply counts on this when it takes the first match.
    /// </summary>
    internal readonly List<ThemeEntry> themeEntries = [];

    /// <summary>Pictures that aren't shared through the registry, held until the next theme.</summary>
    readonly List<Sprite> _loadedResourcesSprites = [];

    public ZelqResult Apply()
    {
        // Outside the event's period nothing is touched, and the screen keeps the look that it
        // has.
        if (!CollectEventManager.Instance.IsInPeriod())
            return ZelqResult.Success;
        // Must come before the new entry is applied, as Load adds to the same list.
        UnloadResourcesSprites();
        var theme = CollectEventManager.Instance.ShownTheme;
        // A theme without an entry changes nothing and still counts as a success.
        if (themeEntries.Find(entry => entry.theme == theme) is { } found)
            ApplyEntry(found);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Only lets go of the references; the images keep the sprites that they show.
    /// </summary>
    public void UnloadResourcesSprites() => _loadedResourcesSprites.Clear();

    /// <summary>
    /// The function runs at once for both looks, and just the name it gives is stored. For the
    /// token these are "collect_orange_token" and "collect_spark_token".
    /// </summary>
    internal void Swap(Image target, Func<CollectEventLook, string> picture) =>
        ForBothThemes((entry, look) => entry.sprites.Add(new(target, picture(look))));

    internal void Swap(Label target, Func<CollectEventLook, Material> letters) =>
        ForBothThemes((entry, look) => entry.textMaterials.Add(new(target, letters(look))));

    /// <summary>Shows something in this theme only.</summary>
    internal void Reserve(GameObject target, CollectEventTheme theme) =>
        ForBothThemes((entry, look) => entry.activeObjects.Add(new(target, look.Theme == theme)));

    protected override void OnEnable()
    {
        // No event arrives while the component is disabled, so Apply runs here as well to catch up
        // with a theme that changed in the meantime.
        CollectEventManager.OnThemeChanged += OnThemeChangedHandler;
        Apply();
    }

    protected override void OnDisable() => CollectEventManager.OnThemeChanged -= OnThemeChangedHandler;

    protected override void OnDestroy() => UnloadResourcesSprites();

    /// <summary>The overrides of one kind that have their target.</summary>
    static IEnumerable<T> WithTargets<T>(List<T> overrides, Func<T, EngineObject?> target, [CallerMemberName] string kind = "") =>
        overrides.Where(one =>
            !DebugWrapper.CheckAssert(target(one) != null, () => $"CollectEventThemeApplier.{kind}: target is null or missing"));

    /// <summary>
    /// An empty name gives null without asking the cache, and the callers take null as "leave the
    /// picture alone".
    /// </summary>
    static Sprite? Registered(string name) => string.IsNullOrEmpty(name) ? null : SpriteCacheWrapper.Get(name).Data;

    static void Show(Image target, Sprite? sprite, bool setNativeSize)
    {
        if (sprite is null)
            return;
        // The sprite goes in first, because the native size is taken from it.
        target.Sprite = sprite;
        if (setNativeSize)
            target.SetNativeSize();
    }

    /// <summary>
    /// Null keeps the present value: a scale with null angles changes the scale alone.
    /// </summary>
    static void Pose(Transform target, Vector3? scale, Vector3? angles) =>
        (target.LocalScale, target.LocalAngles) = (scale ?? target.LocalScale, angles ?? target.LocalAngles);

    /// <summary>
    /// The compiler passes this method's name to WithTargets as the kind, so a missing target is
    /// reported as "CollectEventThemeApplier.ApplySprites". Renaming the method changes that
    /// message.
    /// </summary>
    static void ApplySprites(List<SpriteOverride> overrides)
    {
        foreach (var (target, spriteName, setNativeSize) in WithTargets(overrides, static one => one.target))
            Show(target, Registered(spriteName), setNativeSize);
    }

    static void ApplySpriteRenderers(List<SpriteRendererOverride> overrides)
    {
        foreach (var (target, spriteName) in WithTargets(overrides, static one => one.target))
            target.Sprite = Registered(spriteName) ?? target.Sprite;
    }

    static void ApplyTextMaterials(List<TextMaterialOverride> overrides)
    {
        foreach (var (target, material) in WithTargets(overrides, static one => one.target))
            target.Material = material ?? target.Material;
    }

    static void ApplyTransforms(List<TransformOverride> overrides)
    {
        foreach (var (target, position, scale, angles) in WithTargets(overrides, static one => one.target))
        {
            target.AnchoredPosition = position ?? target.AnchoredPosition;
            Pose(target, scale, angles);
        }
    }

    static void ApplyObjectTransforms(List<ObjectTransformOverride> overrides)
    {
        foreach (var (target, position, scale, angles) in WithTargets(overrides, static one => one.target))
        {
            target.transform.LocalPosition = position ?? target.transform.LocalPosition;
            Pose(target.transform, scale, angles);
        }
    }

    static void ApplyActiveObjects(List<ActiveObjectOverride> overrides)
    {
        foreach (var (target, active) in WithTargets(overrides, static one => one.target))
            target.SetActive(active);
    }

    /// <summary>
    /// An instance method, unlike those above, because Load stores each sprite that it finds in
    /// this component's list.
    /// </summary>
    void ApplyResourcesSprites(List<ResourcesOverride> overrides)
    {
        foreach (var (target, resourcesPath, setNativeSize) in WithTargets(overrides, static one => one.target))
            Show(target, Load(resourcesPath), setNativeSize);
    }

    void ApplySpriteRendererResourcesSprites(List<SpriteRendererResourcesOverride> overrides)
    {
        foreach (var (target, resourcesPath) in WithTargets(overrides, static one => one.target))
            target.Sprite = Load(resourcesPath) ?? target.Sprite;
    }

    void ApplyEntry(ThemeEntry entry)
    {
        ApplySprites(entry.sprites);
        ApplySpriteRenderers(entry.spriteRenderers);
        ApplyResourcesSprites(entry.resourcesSprites);
        ApplySpriteRendererResourcesSprites(entry.spriteRendererResourcesSprites);
        ApplyTextMaterials(entry.textMaterials);
        ApplyTransforms(entry.transforms);
        ApplyObjectTransforms(entry.objectTransforms);
        // Activity comes last, so an object that is switched on already has its new picture,
        // letters and pose.
        ApplyActiveObjects(entry.activeObjects);
    }

    Sprite? Load(string path, [CallerMemberName] string kind = "")
    {
        // An empty path means no change and is not reported, while a path that finds nothing is.
        if (string.IsNullOrEmpty(path))
            return null;
        var sprite = Sprites.Find(path);
        // CheckAssert is true on a failed check, so only a sprite that was found is kept.
        if (!DebugWrapper.CheckAssert(
            sprite is not null, () => $"CollectEventThemeApplier.{kind}::Sprites.Find returns null / path:{path}"))
            _loadedResourcesSprites.Add(sprite);
        return sprite;
    }

    /// <summary>
    /// Gives fill the entry of each theme in turn, and makes the entry if it is missing. Filling
    /// both matters for switching back: a target changed by one theme has a value in the other one
    /// too, so nothing is left over.
    /// </summary>
    void ForBothThemes(Action<ThemeEntry, CollectEventLook> fill)
    {
        foreach (var look in (CollectEventLook[])[CollectEventLook.Orange, CollectEventLook.Spark])
        {
            if (!themeEntries.Exists(entry => entry.theme == look.Theme))
                themeEntries.Add(new(look.Theme));
            fill(themeEntries.Find(entry => entry.theme == look.Theme)!, look);
        }
    }

    /// <summary>
    /// A component that is already destroyed ignores the event.
    /// </summary>
    void OnThemeChangedHandler() => this.Live()?.Apply();
}
