/*
 * Looks pictures up by name in one dictionary, which registries fill up front and atlas hits fill
 * on demand. Beside each atlas stands a list of the names cached from it, so that taking the atlas
 * away can drop those names too. GetSprite tries the dictionary, then the atlases, then
 * Sprites.Find, and logs a name that none of them has.
 */
namespace ZelqModule.ResourceCacheSystem;

/// <summary>Pictures by name: those that registries list, and those found in atlases on first request.</summary>
public sealed class SpriteCacheManager
{
    readonly Dictionary<SpriteAtlas, List<string>> atlasCache = [];
    readonly Dictionary<string, Sprite> spriteCache = [];

    public SpriteCacheManager()
    {
    }

    /// <exception cref="ArgumentException">A name or an atlas comes twice.</exception>
    public SpriteCacheManager(SpriteCacheScriptable[] registries)
    {
        foreach (var registry in registries)
            foreach (var sprite in registry.sprites)
                spriteCache.Add(sprite.Name, sprite);
        foreach (var registry in registries)
            foreach (var atlas in registry.atlases)
                atlasCache.Add(atlas, []);
    }

    /// <summary>The first name or atlas that is there already ends it; what came before stays.</summary>
    public int AddSpriteCacheScriptable(SpriteCacheScriptable registry)
    {
        foreach (var sprite in registry.sprites)
            spriteCache.Add(sprite.Name, sprite);
        foreach (var atlas in registry.atlases)
            atlasCache.Add(atlas, []);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The registry's atlases must still be held: the indexer throws KeyNotFoundException for one
    /// that isn't, when the single pictures are already out.
    /// </summary>
    public int RemoveSpriteCacheScriptable(SpriteCacheScriptable registry)
    {
        foreach (var sprite in registry.sprites)
            spriteCache.Remove(sprite.Name);
        foreach (var atlas in registry.atlases)
            RemoveAtlas(atlas, atlasCache[atlas]);
        return ZelqConstants.Success;
    }

    public int AddSpriteAtlasDynamically(SpriteAtlas spriteAtlas)
    {
        atlasCache.Add(spriteAtlas, []);
        return ZelqConstants.Success;
    }

    public int RemoveSpriteAtlasDynamically(SpriteAtlas spriteAtlas)
    {
        if (atlasCache.TryGetValue(spriteAtlas, out var found))
            RemoveAtlas(spriteAtlas, found);
        return ZelqConstants.Success;
    }

    void RemoveAtlas(SpriteAtlas atlas, List<string> found)
    {
        // Without this, GetSprite would go on answering from spriteCache with pictures of an atlas
        // that is gone.
        foreach (var name in found)
            spriteCache.Remove(name);
        atlasCache.Remove(atlas);
    }

    public Sprite? GetSprite(string spriteName)
    {
        if (spriteCache.TryGetValue(spriteName, out var known))
            return known;

        foreach (var (atlas, found) in atlasCache)
        {
            if (atlas.Get(spriteName) is not { } sprite)
                continue;
            // The requested name is the key in both places, so that RemoveAtlas can find the entry
            // again. A picture from Sprites.Find below isn't cached, so the next request for it
            // searches the atlases anew.
            spriteCache.Add(spriteName, sprite);
            found.Add(spriteName);
            return sprite;
        }

        // The atlas of a feature stands in no registry.
        if (Sprites.Find(spriteName) is { } unlisted)
            return unlisted;

        EngineLog.Info($"<color=red> CANNOT FIND SPRITE: {spriteName}</color>");
        return null;
    }
}
