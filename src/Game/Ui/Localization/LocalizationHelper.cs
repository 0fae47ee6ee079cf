namespace ZelqModule.Localization;

/// <summary>
/// Texts in the player's language: <c>LocalizationHelper.GetString("Play")</c>. The keys are the English sentences.
/// Texts with numbers or names in them come from <see cref="LocalizedStringFormatter"/>.
/// </summary>
public static class LocalizationHelper
{
    static ILocalizationManager? manager;
    static IGlobalSetting? globalSetting;

    public static ILocalizationManager Manager => manager ??= new LoadSingleLocalizationManager();

    public static IGlobalSetting GlobalSetting => globalSetting ??= LocalizationGlobalSetting.CreateDefault();

    /// <summary>
    /// Puts another manager in place. The listeners of the one before go over to it; they hear of its language with
    /// <see cref="Initialize()"/>.
    /// </summary>
    public static int SetManager(ILocalizationManager localizationManager)
    {
        var listeners = manager?.Clear() ?? [];
        manager = localizationManager;
        foreach (var listener in listeners)
            AddListener(listener);
        return ZelqConstants.Success;
    }

    public static int Initialize() => Initialize(LocalizationGlobalSetting.CreateDefault());

    public static int Initialize(IGlobalSetting? setting)
    {
        // The texts that refresh now must already see the new setting.
        globalSetting = setting ?? LocalizationGlobalSetting.CreateDefault();
        Manager.Initialize();
        return ZelqConstants.Success;
    }

    public static int AddListener(ILocalizationListener listener) => Manager.AddListener(listener);

    public static int RemoveListener(ILocalizationListener listener) => Manager.RemoveListener(listener);

    public static string? GetString(string key) => Manager.GetString(key);

    public static string? GetString(string key, string? defaultValue) => Manager.GetString(key, defaultValue);

    public static bool TryGetString(string key, out string? text) => Manager.TryGetString(key, out text);

    public static FontAsset? GetOrAddFont(string key) => Manager.GetOrAddFont(key);

    public static Material? GetOrAddMaterial(string key) => Manager.GetOrAddMaterial(key);

    public static Sprite? GetOrAddSprite(string key) => Manager.GetOrAddSprite(key);

    public static int LoadAllResources<T>(string loadResourcePath) where T : class
    {
        Manager.LoadAllResources<T>(loadResourcePath);
        return ZelqConstants.Success;
    }

    public static T? LoadResource<T>(string loadResourcePath) where T : class => Manager.LoadResource<T>(loadResourcePath);

    public static int ChangeLanguage(SystemLanguage language)
    {
        Manager.ChangeLanguage(language);
        return ZelqConstants.Success;
    }

    public static SystemLanguage GetLanguage() => Manager.GetLanguage();
}
