namespace ZelqModule.ResourceCacheSystem;

/// <summary>
/// Registries are tables in <c>content/data</c> that name what they hold:
/// <c>{ "atlases": ["Kit", "Bubbles"] }</c> or <c>{ "materials": ["GrayscaleUI"] }</c>.
/// </summary>
static class RegistryAssets
{
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void Register()
    {
        Assets.AddMade(path => Read(path) is { } names
            ? new SpriteCacheScriptable { atlases = All<SpriteAtlas>(names, "atlases"), sprites = All<Sprite>(names, "sprites") }
            : null);
        Assets.AddMade(path => Read(path) is { } names
            ? new MaterialCacheScriptable { materials = All<Material>(names, "materials") }
            : null);
        Assets.AddMade(path => Read(path) is { } names
            ? new FontAssetCacheScriptable { fontAssets = All<FontAsset>(names, "fontAssets") }
            : null);
        Assets.AddMade(path => Read(path) is { } names ? new GUIStyleCacheScriptable { guiStyles = StylesOf(names) } : null);
    }

    static GUIStyle[] StylesOf(Dictionary<string, string[]> names) =>
        [.. names.GetValueOrDefault("guiStyles", []).Select(name => new GUIStyle { name = name })];

    static Dictionary<string, string[]>? Read(string path) => DataFile.Load(path) is { } text
        ? Json.Default.Read<Dictionary<string, string[]>>(text)
        : null;

    /// <summary>What a registry names and nobody has is logged and left out, so that one lost picture doesn't cost the others.</summary>
    static T[] All<T>(Dictionary<string, string[]> names, string kind) where T : class
    {
        var found = new List<T>();
        foreach (var name in names.GetValueOrDefault(kind, []))
            if (Assets.Load<T>(name) is { } asset)
                found.Add(asset);
            else
                EngineLog.Error($"A registry names the {typeof(T).Name} \"{name}\", which isn't there.");
        return [.. found];
    }
}
