using System.Globalization;

namespace Orbolo.Device;

/// <summary>The languages that a device can be set to. The numbers stand in saved files and replies.</summary>
public enum SystemLanguage
{
    Afrikaans = 0, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch,
    English = 10, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic,
    Indonesian = 20, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian,
    Russian = 30, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese,
    ChineseSimplified = 40, ChineseTraditional, Hindi, Unknown,
}

public static class Languages
{
    /// <summary>ISO 639 codes in the order of <see cref="SystemLanguage"/>.</summary>
    static readonly string[] codes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl",
        "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is",
        "id", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro",
        "ru", "sh", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
        "zh-Hans", "zh-Hant", "hi",
    ];

    public static SystemLanguage Of(CultureInfo culture)
    {
        if (culture.Name is "")
            return SystemLanguage.English;
        var code = culture.TwoLetterISOLanguageName switch
        {
            "zh" => IsTraditional(culture) ? "zh-Hant" : "zh-Hans",
            "fo" => "", // the game has given the value of Faroese to Malay
            "nb" or "nn" => "no",
            "sr" or "hr" or "bs" => "sh",
            var other => other,
        };
        var index = Array.IndexOf(codes, code);
        return index < 0 ? SystemLanguage.Unknown : (SystemLanguage)index;
    }

    static bool IsTraditional(CultureInfo culture) => culture.Name.Contains("Hant") || culture.Name is "zh-TW" or "zh-HK" or "zh-MO";
}
