/*
 * Gives callers a ZelqResult where SpriteCacheHelper gives null, and adds or removes registries by
 * their asset names. Both ways go through TryLoad first, so a registry that can't be loaded ends
 * in Failure before the cache is touched. isAddLevelSceneSprite is set by adding the level scene's
 * registry and cleared by removing it.
 */
namespace Orbolo;

/// <summary>Pictures by name, and the registries that they come from.</summary>
public static class SpriteCacheWrapper
{
    public const string LevelSceneSpriteCacheScriptableName = "LevelSceneSpriteCacheScriptable";
    public const string BaseSpriteCacheScriptableName = "BaseSpriteCacheScriptable";

    /// <summary>The lobby's registry is there; it may be asked for more than once.</summary>
    static bool isAddLevelSceneSprite;

    public static ZelqResult<Sprite> Get(string spriteName)
    {
        // Null has to end here, because a dictionary lookup throws on a null key.
        if (string.IsNullOrEmpty(spriteName))
            return Fail("SpriteCacheWrapper.Get :: spriteName is null : " + spriteName);
        return SpriteCacheHelper.Get(spriteName) is { } sprite
            ? new(sprite)
            : Fail("SpriteCacheWrapper.Get :: sprite is null : " + spriteName);
    }

    /// <summary>Apart, so that finding a picture that is there allocates nothing.</summary>
    [NonTryCatchable]
    static ZelqResult<Sprite> Fail(string message)
    {
        DebugWrapper.CheckAssert(false, () => message);
        return new(ZelqResult.Failure);
    }

    public static ZelqResult AddSpriteCacheScriptable(string scriptableName)
    {
        ZelqLogger.Log("SpriteCacheWrapper.AddSpriteCacheScriptable");
        if (!TryLoad(scriptableName, out var registry))
            return ZelqResult.Failure;

        if (scriptableName == LevelSceneSpriteCacheScriptableName)
        {
            // A repeated request counts as done. Adding the same pictures again would throw, since
            // their names are in the cache already. Other registries have no such guard and must
            // be added once.
            if (isAddLevelSceneSprite)
                return ZelqResult.Success;
            isAddLevelSceneSprite = true;
        }
        SpriteCacheHelper.AddSpriteCacheScriptable(registry);
        return ZelqResult.Success;
    }

    public static ZelqResult RemoveSpriteCacheScriptable(string scriptableName, bool withUnload = false)
    {
        ZelqLogger.Log("SpriteCacheWrapper.RemoveSpriteCacheScriptable");
        if (!TryLoad(scriptableName, out var registry))
            return ZelqResult.Failure;

        SpriteCacheHelper.RemoveSpriteCacheScriptable(registry);
        if (scriptableName == LevelSceneSpriteCacheScriptableName)
            isAddLevelSceneSprite = false;
        // Comes last, when the cache has let go of the registry's pictures.
        if (withUnload)
            Assets.ReleaseUnused();
        return ZelqResult.Success;
    }

    static bool TryLoad(string scriptableName, out SpriteCacheScriptable registry)
    {
        // Null when nothing could be loaded, in spite of the type, so callers may use it only
        // after true.
        registry = Assets.Load<SpriteCacheScriptable>(scriptableName)!;
        return !DebugWrapper.CheckAssert(registry is not null,
            () => $"Scene.UpdateSpriteCache::the registry can't be loaded: {scriptableName}");
    }
}
