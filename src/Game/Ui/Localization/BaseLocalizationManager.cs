/*
 * Holds the current language, saves a change of it in the preferences and tells the registered
 * listeners, who then fetch their texts anew. Subclasses load resources through LoadResource or
 * LoadAllResources and take them in by overriding ContainResource. Fonts, materials and sprites go
 * through GetString too: the text found under a key is the name of the asset. Listeners should be
 * registered before Initialize, which gives them their first call.
 */
namespace ZelqModule.Localization;

/// <summary>
/// Keeps the language and those who listen to it. Texts come from one table of all languages, unless a manager has its own.
/// </summary>
public abstract class BaseLocalizationManager : ILocalizationManager
{
    const string currentLanguageKey = "ZELQMODULE_LOCALIZATION_LANGUAGE";

    protected SystemLanguage currentLanguage;
    protected readonly List<ILocalizationListener> listeners = [];
    protected readonly LocalizationString localizationString = new();

    /// <summary>
    /// The device's language is worked out even if a saved one exists, as it is an argument. An
    /// override of ResolveDeviceLanguage runs here before the body of its own class's constructor,
    /// so it can't count on anything set there.
    /// </summary>
    protected BaseLocalizationManager() =>
        currentLanguage = (SystemLanguage)Preferences.GetInt(currentLanguageKey, (int)ResolveDeviceLanguage());

    [FailureValue(Member = nameof(DeviceLanguage))]
    protected virtual SystemLanguage ResolveDeviceLanguage() =>
        DeviceLanguage == SystemLanguage.Unknown
        ? ReservedLanguage.DetectFromLocale(GetDeviceLocaleName(), SystemLanguage.Unknown)
        : DeviceLanguage;

    static SystemLanguage DeviceLanguage => DeviceInfo.Language;

    protected virtual string? GetDeviceLocaleName() => DeviceInfo.LanguageCode;

    /// <summary>
    /// A listener isn't called on joining, so it has to fetch its first text itself. One added
    /// twice is told twice, and RemoveListener takes out one entry at a time.
    /// </summary>
    public virtual int AddListener(ILocalizationListener listener)
    {
        listeners.Add(listener);
        return ZelqConstants.Success;
    }

    public virtual int RemoveListener(ILocalizationListener listener)
    {
        listeners.Remove(listener);
        return ZelqConstants.Success;
    }

    /// <summary>Every listener refreshes once.</summary>
    public virtual int Initialize()
    {
        // Unknown stands in as the old language so that the two differ; with equal ones
        // OnChangeLanguage returns before it tells anyone.
        OnChangeLanguage(SystemLanguage.Unknown, currentLanguage);
        return ZelqConstants.Success;
    }

    public virtual int LoadAllResources<T>(string loadResourcePath) where T : class
    {
        foreach (var resource in Assets.LoadFolder<T>(loadResourcePath))
            ContainResource(resource);
        return ZelqConstants.Success;
    }

    public virtual T? LoadResource<T>(string loadResourcePath) where T : class
    {
        var resource = Assets.Load<T>(loadResourcePath);
        if (resource is not null)
            ContainResource(resource);
        return resource;
    }

    /// <summary>Takes in what was loaded.</summary>
    protected virtual int ContainResource(object? resource)
    {
        Debugger.Warning("BaseLocalizationManager.ContainResource : 상속받은 클래스에서 구현해야 합니다.");
        return ZelqConstants.Fail;
    }

    public virtual List<ILocalizationListener> Clear()
    {
        // Copied before the list is emptied, so that the caller can register the same listeners
        // again. The language stays as it is.
        var former = listeners.ToList();
        listeners.Clear();
        localizationString.ClearStringInfos();
        return former;
    }

    public virtual string? GetString(string key) => GetString(key, key);

    public virtual string? GetString(string key, string? defaultValue) =>
        WithLineBreaks(localizationString.GetString(GetLanguage(), key, defaultValue));

    /// <summary>
    /// Gives the text as the table holds it, without the line breaks that GetString puts in.
    /// </summary>
    public virtual bool TryGetString(string key, out string? text) => localizationString.TryGetString(GetLanguage(), key, out text);

    /// <summary>Tables and keys write a line break as "\n" in two characters, or as "[newline]".</summary>
    protected static string? WithLineBreaks(string? text) => text?.Replace("\\n", "\n").Replace("[newline]", "\n");

    /// <summary>
    /// GetString falls back to the key here, so a key without an entry is itself tried as the name
    /// of the font. Blank text gives null.
    /// </summary>
    public virtual FontAsset? GetOrAddFont(string key) =>
        GetString(key) is { } name && !string.IsNullOrWhiteSpace(name) ? FontAssetCacheHelper.Get(name) : null;

    public virtual Material? GetOrAddMaterial(string key) =>
        GetString(key) is { } name && !string.IsNullOrWhiteSpace(name) ? MaterialCacheHelper.Get(name) : null;

    public virtual Sprite? GetOrAddSprite(string key) => GetString(key) is { } name && !string.IsNullOrWhiteSpace(name)
        ? SpriteCacheHelper.Get(name)
        : null;

    public virtual int ChangeLanguage(SystemLanguage newLanguage)
    {
        if (newLanguage == currentLanguage)
            return ZelqConstants.Success;
        var oldLanguage = currentLanguage;
        // Set before the listeners hear of it, since the texts they ask for meanwhile are looked
        // up by GetLanguage.
        currentLanguage = newLanguage;
        Preferences.SetInt(currentLanguageKey, (int)newLanguage);
        Preferences.Save();
        OnChangeLanguage(oldLanguage, newLanguage);
        LogChangeLanguage();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The round goes to those registered when it starts: a listener that leaves during it is still
    /// called, and one that joins has to wait for the next change.
    /// </summary>
    protected virtual int OnChangeLanguage(SystemLanguage oldLanguage, SystemLanguage newLanguage)
    {
        if (oldLanguage == newLanguage)
            return ZelqConstants.Success;
        // A copy, since a text that appears or goes while others change registers or leaves.
        foreach (var listener in listeners.ToArray())
            listener.OnChangeLanguage(oldLanguage, newLanguage);
        return ZelqConstants.Success;
    }

    protected virtual int LogChangeLanguage() =>
        DeviceInfo.IsEditor ? Debugger.Info($"<color=lime>ChangeLocale to {currentLanguage}</color>") : ZelqConstants.Success;

    public virtual SystemLanguage GetLanguage() => currentLanguage;
}
