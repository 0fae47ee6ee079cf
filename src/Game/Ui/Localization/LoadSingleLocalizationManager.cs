/*
 * Answers text lookups from one string table and resource lookups from three caches by name, which
 * ContainResource fills. Initialize loads the texts of the current language's folder, and
 * ChangeLanguage swaps them before it hands over to the base class. Fonts, materials and pictures
 * go through GetOrAddResource, which first translates the key into a resource name, so the texts
 * must be loaded before them.
 */
namespace ZelqModule.Localization;

/// <summary>Keeps only the current language in memory, with those of its fonts, materials and pictures that somebody asked for.</summary>
public class LoadSingleLocalizationManager : BaseLocalizationManager
{
    readonly SingleLocalizationStringTable stringTable = new();
    readonly Dictionary<string, FontAsset> fontAssets = [];
    readonly Dictionary<string, Material> materials = [];
    readonly Dictionary<string, Sprite> sprites = [];

    public bool ignoreLoadAllResources;
    /// <summary>
    /// With this set, a change of language keeps the texts and caches of the old one, and only the
    /// base class acts on it.
    /// </summary>
    public bool ignoreChangeLanguage;

    public override int Initialize()
    {
        if (!ignoreLoadAllResources)
            LoadAllResources<TextAsset>(FolderOf(currentLanguage));
        return base.Initialize();
    }

    static string FolderOf(SystemLanguage language) => $"Localization/{language}";

    /// <summary>
    /// Files a resource by its type. Texts add to the table, while a resource replaces an earlier
    /// one of the same name. Null and other types are logged and give Fail.
    /// </summary>
    protected override int ContainResource(object? resource)
    {
        switch (resource)
        {
            case null:
                Debugger.Warning("LoadSingleLocalizationManager.ContainResource : Resource is null");
                return ZelqConstants.Fail;
            case TextAsset text:
                stringTable.LoadStringInfosFromJson(text.Text);
                break;
            case FontAsset font:
                fontAssets[font.Name] = font;
                break;
            case Material material:
                materials[material.Name] = material;
                break;
            case Sprite sprite:
                sprites[sprite.Name] = sprite;
                break;
            default:
                Debugger.Warning($"LoadSingleLocalizationManager.ContainResource : Unknown resource type : {resource.GetType()}");
                return ZelqConstants.Fail;
        }
        return ZelqConstants.Success;
    }

    public override string? GetString(string key) => stringTable.GetString(key);

    public override string? GetString(string key, string? defaultValue) => stringTable.GetString(key, defaultValue);

    public override bool TryGetString(string key, out string? text) => stringTable.TryGetString(key, out text);

    public override FontAsset? GetOrAddFont(string key) => GetOrAddResource(key, fontAssets, base.GetOrAddFont);

    public override Material? GetOrAddMaterial(string key) => GetOrAddResource(key, materials, base.GetOrAddMaterial);

    public override Sprite? GetOrAddSprite(string key) => GetOrAddResource(key, sprites, base.GetOrAddSprite);

    /// <summary>First the language's own folder, then what all languages share.</summary>
    protected virtual T? GetOrAddResource<T>(string key, Dictionary<string, T> cache, Func<string, T?>? fallback) where T : class
    {
        // A key that the table lacks comes back as its own text, so "Title" is then looked up as a
        // resource named "Title". Only a blank name ends in the error.
        var localizedResourceName = GetString(key);
        if (string.IsNullOrWhiteSpace(localizedResourceName))
        {
            Debugger.Error($"LoadSingleLocalizationManager.GetOrAddResource : localizedResourceName is null or empty (key : {key})");
            return null;
        }
        // The folder path is, for example, "Localization/French/Title". The fallback gets the key,
        // not the translated name.
        return cache.GetValueOrDefault(localizedResourceName)
            ?? LoadResource<T>($"{FolderOf(currentLanguage)}/{localizedResourceName}") ?? fallback?.Invoke(key);
    }

    public override int ChangeLanguage(SystemLanguage newLanguage)
    {
        if (newLanguage == currentLanguage)
            return ZelqConstants.Success;
        if (!ignoreChangeLanguage)
        {
            // Loading only adds and overwrites, so without this a key that the new language lacks
            // would still answer in the old one. The folder comes from the argument because
            // currentLanguage isn't changed yet.
            ClearAllResources();
            LoadAllResources<TextAsset>(FolderOf(newLanguage));
        }
        return base.ChangeLanguage(newLanguage);
    }

    protected virtual int ClearAllResources()
    {
        stringTable.ClearStringInfos();
        fontAssets.Clear();
        materials.Clear();
        sprites.Clear();
        return ZelqConstants.Success;
    }

    public override List<ILocalizationListener> Clear()
    {
        // SetManager gives the returned listeners to the next manager.
        ClearAllResources();
        return base.Clear();
    }
}
