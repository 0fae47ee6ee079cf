using System.Globalization;

namespace Orbolo.Device;

/// <summary>What the device says of itself. The game was made for a phone; this answers as a good one would.</summary>
public static class DeviceInfo
{
    /// <summary>Inches from corner to corner, whatever the window's size.</summary>
    const float Diagonal = 5.5f;

    static CultureInfo culture = CultureInfo.CurrentCulture, language = CultureInfo.CurrentUICulture;

    public static DevicePlatform Platform => DevicePlatform.Android;

    /// <summary>Always false: an editor gives rewards without ads and buys without a store.</summary>
    public static bool IsEditor => false;

    public static int ApiLevel => 30;

    public static string OperatingSystem => $"Android OS 11 / API-{ApiLevel}";

    public static string Model => "Orbolo Desktop";

    /// <summary>Megabytes of memory.</summary>
    public static int TotalMemory => 4096;

    public static int FreeMemory => 2048;

    /// <summary>Megabytes that this process uses.</summary>
    public static int UsedMemory => (int)(System.Environment.WorkingSet >> 20);

    public static bool SupportsAstc => true;

    /// <summary>Dots per inch.</summary>
    public static float Density => Screen.Size.Length() / Diagonal;

    /// <summary>What the system is set to. A test brings its own.</summary>
    public static CultureInfo Culture { get => culture; set => culture = language = value; }

    /// <summary>Two capital letters; US when the system names no country.</summary>
    public static string Country => culture.Name.Split('-')[^1] is { Length: 2 } country && culture.Name.Contains('-') ? country : "US";

    /// <summary>Two small letters; en when the system names no language.</summary>
    public static string LanguageCode => language.Name is "" ? "en" : language.TwoLetterISOLanguageName;

    public static SystemLanguage Language => Languages.Of(language);
}

public enum DevicePlatform { Android, IPhone, MacOS, Windows, WindowsStore, Linux }
