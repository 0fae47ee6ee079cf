namespace Orbolo;

/// <summary>Texts in English, which are their own keys.</summary>
public static class LocalizationHelper
{
    public static string GetLanguage() => "English";

    public static string? GetString(string key) => key;
}
