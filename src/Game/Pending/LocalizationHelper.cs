namespace Orbolo;

public static class LocalizationHelper
{
    public static string GetLanguage() => "English";
}
