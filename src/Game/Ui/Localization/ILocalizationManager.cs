namespace ZelqModule.Localization;

/// <summary>What answers behind <see cref="LocalizationHelper"/>.</summary>
public interface ILocalizationManager
{
    int AddListener(ILocalizationListener listener);
    int RemoveListener(ILocalizationListener listener);
    int Initialize();
    int LoadAllResources<T>(string loadResourcePath) where T : class;
    T? LoadResource<T>(string loadResourcePath) where T : class;

    /// <returns>The listeners that were registered.</returns>
    List<ILocalizationListener> Clear();

    string? GetString(string key);
    string? GetString(string key, string? defaultValue);
    bool TryGetString(string key, out string? text);

    // The text of the key is the name of the font, material or picture.
    FontAsset? GetOrAddFont(string key);
    Material? GetOrAddMaterial(string key);
    Sprite? GetOrAddSprite(string key);

    int ChangeLanguage(SystemLanguage language);
    SystemLanguage GetLanguage();
}

/// <summary>Hears when the player takes another language.</summary>
public interface ILocalizationListener
{
    void OnChangeLanguage(SystemLanguage oldLanguage, SystemLanguage newLanguage);
}

/// <summary>What localised texts do besides changing their words.</summary>
public interface IGlobalSetting
{
    /// <summary>A text takes the keys that it lacks from what it shows when it is made.</summary>
    bool AutoInitializeComponent { get; }

    bool EnableChangeFontByComponent { get; }
    bool EnableChangeMaterialByComponent { get; }
}

public class LocalizationGlobalSetting : IGlobalSetting
{
    public bool AutoInitializeComponent { get; set; } = true;
    public bool EnableChangeFontByComponent { get; set; } = true;
    public bool EnableChangeMaterialByComponent { get; set; } = true;

    public static LocalizationGlobalSetting CreateDefault() => new();

    /// <summary>As the game wants it: fonts and materials stay as templates have them.</summary>
    public static LocalizationGlobalSetting CreateForWordsOnly() =>
        new() { AutoInitializeComponent = false, EnableChangeFontByComponent = false, EnableChangeMaterialByComponent = false };
}

public class LocalizationHelperInitializedException(string message) : Exception(message);
