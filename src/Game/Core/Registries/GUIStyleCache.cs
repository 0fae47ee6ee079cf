namespace ZelqModule.ResourceCacheSystem;

/// <summary>A named look for the controls of the debug GUI.</summary>
public sealed class GUIStyle
{
    public string name = "";
}

/// <summary>GUI styles by name.</summary>
public sealed class GUIStyleCacheManager
{
    readonly NamedItems<GUIStyle> guiStyleCache = new("GUISTYLE", style => style.name);

    /// <exception cref="ArgumentException">A name comes twice.</exception>
    public GUIStyleCacheManager(GUIStyleCacheScriptable[] registries) =>
        guiStyleCache.Add(registries.SelectMany(registry => registry.guiStyles));

    public GUIStyle? GetGUIStyle(string guiStyleName) => guiStyleCache.Get(guiStyleName);
}

/// <summary>Fetches GUI styles by name.</summary>
public static class GUIStyleCacheHelper
{
    static GUIStyleCacheManager? GUIStyleCacheManager { get; set; }

    /// <summary>Starts over with these registries. When they can't be taken in, what was there before stays.</summary>
    public static int InitializeManually(GUIStyleCacheScriptable?[]? registries)
    {
        if (registries is not null && registries.Any(registry => registry is not null))
            GUIStyleCacheManager = new(registries!);
        return ZelqConstants.Success;
    }

    public static GUIStyle? Get(string guiStyleName)
    {
        if (GUIStyleCacheManager is not null)
            return GUIStyleCacheManager.GetGUIStyle(guiStyleName);
        EngineLog.Error("GUIStyleCacheScriptable이 없어서 초기화되지 않았어요. content/data 폴더에 GUIStyleCacheScriptable을 만들고 GUIStyle을 등록해주세요.");
        return null;
    }
}
