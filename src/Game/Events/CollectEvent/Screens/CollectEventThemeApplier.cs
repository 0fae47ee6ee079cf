namespace Orbolo.CollectEvent;

/// <summary>Swaps pictures and letters for those of the season's theme.</summary>
public class CollectEventThemeApplier : Component
{
    public sealed record SpriteOverride(Image target, string spriteName);

    public sealed record TextMaterialOverride(Label target, Material material);

    public sealed record ThemeEntry(CollectEventTheme theme, List<SpriteOverride> sprites, List<TextMaterialOverride> textMaterials);

    readonly ThemeEntry[] themeEntries = [new(CollectEventTheme.FillWithOrange, [], []), new(CollectEventTheme.DozirAzazev, [], [])];

    public ZelqResult Apply()
    {
        if (!CollectEventManager.Instance.IsInPeriod())
            return ZelqResult.Success;
        var entry = EntryOf(CollectEventLook.Shown);
        foreach (var (target, spriteName) in entry.sprites)
            target.Sprite = Sprites.Get(spriteName);
        foreach (var (target, material) in entry.textMaterials)
            target.Material = material;
        return ZelqResult.Success;
    }

    internal void Swap(Image target, Func<CollectEventLook, string> picture)
    {
        foreach (var look in (CollectEventLook[])[CollectEventLook.Orange, CollectEventLook.Spark])
            EntryOf(look).sprites.Add(new(target, picture(look)));
    }

    internal void Swap(Label target, Func<CollectEventLook, Material> letters)
    {
        foreach (var look in (CollectEventLook[])[CollectEventLook.Orange, CollectEventLook.Spark])
            EntryOf(look).textMaterials.Add(new(target, letters(look)));
    }

    protected override void OnEnable()
    {
        CollectEventManager.OnThemeChanged += OnThemeChangedHandler;
        Apply();
    }

    protected override void OnDisable() => CollectEventManager.OnThemeChanged -= OnThemeChangedHandler;

    ThemeEntry EntryOf(CollectEventLook look) => themeEntries.First(entry => entry.theme == look.Theme);

    void OnThemeChangedHandler() => this.Live()?.Apply();
}
