namespace Orbolo;

public static class LocalizationHelper
{
    public static string GetLanguage() => "English";

    public static string? GetString(string key) => key;
}
