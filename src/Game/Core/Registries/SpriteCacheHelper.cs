namespace ZelqModule.ResourceCacheSystem;

/// <summary>Fetches pictures by name: <c>SpriteCacheHelper.Get("icon_coin")</c>.</summary>
public static class SpriteCacheHelper
{
    static SpriteCacheManager? SpriteCacheManager { get; set; }

    /// <summary>Starts over with these registries. When they can't be taken in, what was there before stays.</summary>
    public static int InitializeManually(SpriteCacheScriptable?[]? registries)
    {
        if (registries is not null && registries.Any(registry => registry is not null))
            SpriteCacheManager = new(registries!);
        return ZelqConstants.Success;
    }

    public static int AddSpriteCacheScriptable(SpriteCacheScriptable registry)
    {
        SpriteCacheManager ??= new();
        SpriteCacheManager.AddSpriteCacheScriptable(registry);
        return ZelqConstants.Success;
    }

    public static int RemoveSpriteCacheScriptable(SpriteCacheScriptable registry)
    {
        SpriteCacheManager!.RemoveSpriteCacheScriptable(registry);
        return ZelqConstants.Success;
    }

    /// <summary>Adds an atlas in which names are looked for, such as the one of a season.</summary>
    public static int AddSpriteAtlasDynamically(SpriteAtlas spriteAtlas)
    {
        if (IsInitialized())
            SpriteCacheManager!.AddSpriteAtlasDynamically(spriteAtlas);
        return ZelqConstants.Success;
    }

    public static int RemoveSpriteAtlasDynamically(SpriteAtlas spriteAtlas)
    {
        if (IsInitialized())
            SpriteCacheManager!.RemoveSpriteAtlasDynamically(spriteAtlas);
        return ZelqConstants.Success;
    }

    public static Sprite? Get(string spriteName) => IsInitialized() ? SpriteCacheManager!.GetSprite(spriteName) : null;

    static bool IsInitialized()
    {
        if (SpriteCacheManager is not null)
            return true;
        EngineLog.Error("SpriteCacheScriptable이 없어서 초기화되지 않았어요. content/data 폴더에 SpriteCacheScriptable을 만들고 SpriteAtlas를 등록해주세요.");
        return false;
    }
}
