namespace ZelqModule.Localization;

// What registries were before they had classes of their own.

public class FontCacheInfo
{
    public FontAsset[] fonts = [];
}

public class MaterialCacheInfo
{
    public Material[] materials = [];
}

public class SpriteCacheInfo
{
    public SpriteAtlas[] atlases = [];
    public Sprite[] sprites = [];
}

/// <summary>Loads all languages at the start and keeps them in memory, with the registries that lie beside them.</summary>
public class LoadAllLocalizationManager : BaseLocalizationManager
{
    const string Folder = "Localization";

    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void Register()
    {
        // The game's own content has none in the old form.
        Assets.AddMade<FontCacheInfo>(static _ => null);
        Assets.AddMade<MaterialCacheInfo>(static _ => null);
        Assets.AddMade<SpriteCacheInfo>(static _ => null);
    }

    public override int Initialize()
    {
        LoadResources();
        base.Initialize();
        return ZelqConstants.Success;
    }

    int LoadResources()
    {
        foreach (var text in Assets.LoadFolder<TextAsset>(Folder))
            localizationString.LoadStringInfosFromJson(text.Text);
        object[] registries =
        [
            .. Assets.LoadFolder<FontCacheInfo>(Folder), .. Assets.LoadFolder<MaterialCacheInfo>(Folder),
            .. Assets.LoadFolder<SpriteCacheInfo>(Folder),
            .. Assets.LoadFolder<FontAssetCacheScriptable>(Folder),
            .. Assets.LoadFolder<MaterialCacheScriptable>(Folder), .. Assets.LoadFolder<SpriteCacheScriptable>(Folder),
        ];
        foreach (var registry in registries)
            LoadResourceByType(LoadObsoleteResource(registry));
        return ZelqConstants.Success;
    }

    /// <summary>Turns a registry of the old form into one of today's.</summary>
    static object LoadObsoleteResource(object asset) => asset switch
    {
        FontCacheInfo old => new FontAssetCacheScriptable { fontAssets = old.fonts },
        MaterialCacheInfo old => new MaterialCacheScriptable { materials = old.materials },
        SpriteCacheInfo old => new SpriteCacheScriptable { atlases = old.atlases, sprites = old.sprites },
        _ => asset,
    };

    static int LoadResourceByType(object asset) => asset switch
    {
        FontAssetCacheScriptable fonts => FontAssetCacheHelper.AddFontAssetCacheScriptable(fonts),
        MaterialCacheScriptable materials => MaterialCacheHelper.AddMaterialCacheScriptable(materials),
        SpriteCacheScriptable sprites => SpriteCacheHelper.AddSpriteCacheScriptable(sprites),
        _ => ZelqConstants.Success,
    };
}
