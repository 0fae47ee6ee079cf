using ZelqModule.Localization;

namespace Orbolo.Content;

/// <summary>
/// The game asks for a font by language, as "Localization/NotoSansKR". Here stands which of our typefaces answers; several
/// languages share one. "DefaultFallback" helps out in every language, with names and messages in other scripts.
/// </summary>
static class LanguageFonts
{
    const string Main = "Baloo2-ExtraBold";

    static readonly (string Face, string[] Names)[] faces =
    [
        (Main,
        [
            "MikadoBold_Normal", "MikadoBold_Normal_French", "MikadoBold_Normal_German", "MikadoBold_Normal_Italian",
            "MikadoBold_Normal_Spanish", "MikadoBold_Normal_Dutch", "MikadoBold_Normal_Portuguese",
        ]),
        (Main,
        [
            "NotoSans_Turkish", "NotoSans_Catalan", "NotoSans_Czech", "NotoSans_Danish",
            "NotoSans_Finnish", "NotoSans_SerboCroatian", "NotoSans_Hungarian", "NotoSans_Indonesian",
        ]),
        (Main, ["NotoSans_Norwegian", "NotoSans_Polish", "NotoSans_Romanian", "NotoSans_Slovak", "NotoSans_Swedish", "NotoSans_Malay",
            "NotoSans_Vietnamese"]),
        ("MPlusRounded1c-ExtraBold", ["NotoSansJP", "NotoSansJP_Dynamic", "NotoSans_Russian"]),
        ("Jua-Regular", ["NotoSansKR", "NotoSansKR_Dynamic"]),
        ("BalooBhaijaan2-ExtraBold", ["NotoSansArabic"]),
        ("Mitr-Bold", ["NotoSansThai"]),
        ("NotoSansSC-ExtraBold", ["NotoSansSC"]),
        ("NotoSansTC-ExtraBold", ["NotoSansTC"]),
    ];

    public static string FaceOf(string language)
    {
        var font = CustomLocalizationManager.LanguageInfos.First(info => ReservedLanguage.GetName(info.Key) == language).Value.ToString();
        return faces.First(face => face.Names.Contains(font)).Face;
    }

    /// <summary>Whether the language's own typeface or the main one has a sign. Any other would look foreign in its sentence.</summary>
    public static Func<int, bool> GlyphsOf(string language, string folder)
    {
        var fonts = new Lazy<SKFont[]>(() =>
        [
            .. new[] { FaceOf(language), Main }.Select(face => new SKFont(SKTypeface.FromFile(Path.Combine(folder, face + ".ttf")))),
        ]);
        return code => fonts.Value.Any(font => font.ContainsGlyph(code));
    }

    public static Step ToStep(string[] otherScripts) => new("fonts of languages", [], folder =>
    {
        foreach (var (face, names) in faces)
            foreach (var name in names)
                Write(folder, "Localization", name, face, face == Main ? otherScripts : [Main]);
        // The first has few signs; the others come after the font of the language, which knows best how its own are drawn.
        Write(folder, "DefaultFallback", "AllScripts", "Mitr-Bold", otherScripts);
    });

    static void Write(string output, string group, string name, string face, string[] fallbacks)
    {
        var folder = Directory.CreateDirectory(Path.Combine(output, "fonts", group)).FullName;
        using var json = File.Create(Path.Combine(folder, $"{name}.font.json"));
        new FontFile(name, face, fallbacks, [], []).Write(json);
    }
}
