/*
 * Finds fonts by name among those of the registries added so far. FontAssetCacheManager does the
 * work on one set of named fonts, and FontAssetCacheHelper shares a single manager with all
 * callers. That manager is made at the first use of the helper, which also loads the standard
 * registry, so every later call works on top of it.
 */
namespace ZelqModule.FontAssetCacheSystem;

public sealed class FontAssetCacheScriptable
{
    public FontAsset[] fontAssets = [];
}

/// <summary>Fonts by name, from the registries that were added.</summary>
public sealed class FontAssetCacheManager
{
    readonly NamedItems<FontAsset> materialCache = new("FONT ASSET", font => font.Name);

    public FontAssetCacheManager()
    {
    }

    /// <exception cref="ArgumentException">A name comes twice.</exception>
    public FontAssetCacheManager(FontAssetCacheScriptable[] registries) =>
        materialCache.Add(registries.SelectMany(registry => registry.fontAssets));

    /// <summary>The first name that is there already ends it; what came before stays.</summary>
    public int AddFontAssetCacheScriptable(FontAssetCacheScriptable registry)
    {
        materialCache.Add(registry.fontAssets);
        return ZelqConstants.Success;
    }

    public int RemoveFontAssetCacheScriptable(FontAssetCacheScriptable registry)
    {
        // Takes out the fonts that the registry lists now, so its array should still be the one
        // that was added.
        materialCache.Remove(registry.fontAssets);
        return ZelqConstants.Success;
    }

    public FontAsset? GetFontAsset(string name) => materialCache.Get(name);
}

/// <summary>Fetches fonts by name. The registry "FontAssetCacheScriptable" is there from the start.</summary>
public static class FontAssetCacheHelper
{
    static FontAssetCacheManager? fontAssetCacheManager;

    static FontAssetCacheManager FontAssetCacheManager
    {
        get
        {
            if (fontAssetCacheManager is null)
            {
                // The field is set before the standard registry is added. If that registry is
                // missing, the manager stays without its fonts, and later calls don't look for it
                // again.
                fontAssetCacheManager = new();
                if (Assets.Load<FontAssetCacheScriptable>(nameof(FontAssetCacheScriptable)) is { } standard)
                    fontAssetCacheManager.AddFontAssetCacheScriptable(standard);
            }
            return fontAssetCacheManager;
        }
    }

    /// <summary>
    /// Adds to what is there and replaces nothing. The first pass through the loop creates the
    /// manager, so the standard fonts go in before these; a name that is already there ends the
    /// loop, and the registries before it stay.
    /// </summary>
    public static int InitializeManually(FontAssetCacheScriptable[] scriptables)
    {
        foreach (var registry in scriptables)
            FontAssetCacheManager.AddFontAssetCacheScriptable(registry);
        return ZelqConstants.Success;
    }

    public static int AddFontAssetCacheScriptable(FontAssetCacheScriptable registry)
    {
        FontAssetCacheManager.AddFontAssetCacheScriptable(registry);
        return ZelqConstants.Success;
    }

    public static int RemoveFontAssetCacheScriptable(FontAssetCacheScriptable registry)
    {
        FontAssetCacheManager.RemoveFontAssetCacheScriptable(registry);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The first call may load the standard registry on the spot, before it looks up the name.
    /// </summary>
    public static FontAsset? Get(string name) => FontAssetCacheManager.GetFontAsset(name);
}
