namespace ZelqModule.Localization;

/// <summary>Malay, which the device's list of languages lacks, takes a number that the game has no other use for.</summary>
public static class ReservedLanguage
{
    public const SystemLanguage Malay = (SystemLanguage)12;

    public static bool TryParse(string name, out SystemLanguage language)
    {
        if (name != nameof(Malay))
            return Enum.TryParse(name, out language);
        language = Malay;
        return true;
    }

    public static string GetName(SystemLanguage language) => language == Malay ? nameof(Malay) : language.ToString();

    /// <param name="localeName">Such as "ms-MY".</param>
    public static SystemLanguage DetectFromLocale(string? localeName, SystemLanguage fallback) =>
        IsLocaleLanguage(localeName, "ms") ? Malay : fallback;

    public static bool IsLocaleLanguage(string? localeName, string languageCode) =>
        !string.IsNullOrEmpty(localeName)
        && localeName.StartsWith(languageCode, StringComparison.OrdinalIgnoreCase)
        && (localeName.Length == languageCode.Length || localeName[languageCode.Length] is '-' or '_');
}
