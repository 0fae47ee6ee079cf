/*
 * Builds a copy of the default font with the fonts of many languages as fallbacks, and gives it to
 * labels through ApplyTo. The copy is kept in static fields and made anew when
 * CustomLocalizationManager.LocalizedFontAsset has changed since, because the Chinese fonts join
 * only for their own language.
 */
namespace Orbolo;

/// <summary>One font for texts whose language nobody can foresee, such as notices that the server sends.</summary>
public static class DynamicFontHelper
{
    static readonly Dictionary<FontName, string> DynamicFontPaths = new()
    {
        [FontName.NotoSansKR] = "Localization/NotoSansKR_Dynamic",
        [FontName.NotoSansJP] = "Localization/NotoSansJP_Dynamic",
    };

    /// <summary>Fonts whose letters the others have too.</summary>
    static readonly HashSet<FontName> UnifiedAtlasDuplicates =
    [
        FontName.NotoSans_Catalan, FontName.NotoSans_Czech, FontName.NotoSans_Danish, FontName.NotoSans_Finnish,
        FontName.NotoSans_SerboCroatian,
        FontName.NotoSans_Hungarian, FontName.NotoSans_Indonesian, FontName.NotoSans_Norwegian, FontName.NotoSans_Polish,
        FontName.NotoSans_Romanian,
        FontName.NotoSans_Slovak, FontName.NotoSans_Swedish, FontName.NotoSans_Malay,
    ];

    /// <summary>Large fonts that only their own language needs.</summary>
    static readonly HashSet<FontName> LocaleOnlyFonts = [FontName.NotoSansSC, FontName.NotoSansTC];

    static FontAsset? universalFontAsset, builtWithLocaleFont;

    public static FontAsset? GetOrCreate()
    {
        var localeFont = CustomLocalizationManager.LocalizedFontAsset;
        if (universalFontAsset is not null && ReferenceEquals(builtWithLocaleFont, localeFont))
            return universalFontAsset;
        // A failure isn't remembered, so the next call tries to load the font again.
        if (Assets.Load<FontAsset>($"Localization/{FontName.MikadoBold_Normal}") is not { } standard)
        {
            DebugWrapper.LogError("[UniversalFontHelper] Default font asset not found");
            return null;
        }

        // A copy, since LoadFontAsset manages the fallbacks of the default font itself.
        var made = standard.Copy("Universal");
        made.Fallbacks.Clear();
        foreach (var name in Enum.GetValues<FontName>())
            if (IsWanted(name, localeFont)
                && Assets.Load<FontAsset>(DynamicFontPaths.GetValueOrDefault(name, $"Localization/{name}")) is { } font)
                made.Fallbacks.Add(font);
        universalFontAsset = made;
        builtWithLocaleFont = localeFont;
        return made;
    }

    /// <summary>
    /// In Simplified Chinese NotoSansSC is let in and NotoSansTC stays out; in French both do. This
    /// rests on the asset's name being equal to that of the enum member.
    /// </summary>
    static bool IsWanted(FontName name, FontAsset? localeFont) =>
        name != FontName.MikadoBold_Normal && !UnifiedAtlasDuplicates.Contains(name)
            && (!LocaleOnlyFonts.Contains(name) || localeFont?.Name == name.ToString());

    /// <summary>
    /// Labels keep the font object they were given, so after a change of language they need another
    /// call to get the rebuilt one. Null labels are skipped.
    /// </summary>
    public static ZelqResult ApplyTo(params Label?[] texts)
    {
        if (GetOrCreate() is { } font)
            foreach (var text in texts)
                if (text != null)
                    text.Font = font;
        return ZelqResult.Success;
    }
}
