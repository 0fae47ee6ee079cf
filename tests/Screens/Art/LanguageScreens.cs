/*
 * Writes one sample line for each language on a single page, with the language's name to its left.
 * For every row it copies the standard font, gives the copy the language's own font as fallback
 * and then sets the text through the helper for right-to-left scripts. A missing glyph or a wrong
 * fallback thus shows up in the row of its language.
 */
using ZelqModule.RtlText;

namespace Orbolo.Screens;

/// <summary>A line in each language that the game speaks, in the font that the language gets.</summary>
static class LanguageScreens
{
    /// <summary>
    /// The samples carry the letters that fonts tend to lack, such as ğ, ő or ț. 直 and 骨 stand in
    /// the Japanese and both Chinese lines because these share the characters but draw them
    /// differently, which tells whether the right font was taken. Each language needs an entry in
    /// LanguageInfos.
    /// </summary>
    static readonly (SystemLanguage Language, string Line)[] lines =
    [
        (SystemLanguage.English, "Pop all the bubbles! Level 12"),
        (SystemLanguage.French, "Éclate toutes les bulles ! Où ça ?"),
        (SystemLanguage.German, "Lass alle Blasen platzen! Größe, süß"),
        (SystemLanguage.Italian, "Fai scoppiare tutte le bolle! Già più"),
        (SystemLanguage.Spanish, "¡Explota todas las burbujas! Año"),
        (SystemLanguage.Dutch, "Laat alle bellen knappen! Coördinatie"),
        (SystemLanguage.Portuguese, "Estoura todas as bolhas! Ação, pão"),
        (SystemLanguage.Turkish, "Tüm baloncukları patlat! Işık, ğ, İ"),
        (SystemLanguage.Korean, "모든 버블을 터뜨려요! 레벨 12"),
        (SystemLanguage.Japanese, "すべてのバブルを割ろう！直線 骨"),
        (SystemLanguage.Arabic, "فرقع كل الفقاعات! المستوى 12"),
        (SystemLanguage.Catalan, "Fes esclatar totes les bombolles! Col·lecció"),
        (SystemLanguage.Czech, "Praskni všechny bubliny! Příšerně žluťoučký"),
        (SystemLanguage.Danish, "Spræng alle bobler! Rødgrød på øen"),
        (SystemLanguage.Finnish, "Puhkaise kaikki kuplat! Pöytä, älä"),
        (SystemLanguage.SerboCroatian, "Rasprsni sve mjehuriće! Đak, žaba, čvor"),
        (SystemLanguage.Hungarian, "Pukkaszd ki az összes buborékot! Hős, tűz"),
        (SystemLanguage.Indonesian, "Letuskan semua gelembung!"),
        (SystemLanguage.Norwegian, "Sprekk alle boblene! Blåbær, ønske"),
        (SystemLanguage.Polish, "Zbij wszystkie bąbelki! Łódź, źdźbło"),
        (SystemLanguage.Romanian, "Sparge toate bulele! Știință, țară"),
        (SystemLanguage.Russian, "Лопни все шарики! Уровень 12"),
        (SystemLanguage.Slovak, "Praskni všetky bubliny! Ľad, kôň, vŕba"),
        (SystemLanguage.Swedish, "Spräck alla bubblor! Hår, räv, ö"),
        (ReservedLanguage.Malay, "Letupkan semua buih!"),
        (SystemLanguage.Thai, "ทำลายฟองทั้งหมด! ที่นี่ น้ำ ผู้เล่น"),
        (SystemLanguage.Vietnamese, "Làm vỡ tất cả bong bóng! Thưởng"),
        (SystemLanguage.ChineseSimplified, "消除所有泡泡！关卡 直 骨"),
        (SystemLanguage.ChineseTraditional, "消除所有泡泡！關卡 直 骨"),
    ];

    [Screen("text-languages")]
    internal static void Languages()
    {
        var page = TextScreens.Page(TextScreens.Cream);
        var standard = Assets.Load<FontAsset>("Localization/MikadoBold_Normal")!;
        for (var i = 0; i < lines.Length; i++)
        {
            var (language, text) = lines[i];
            // The 29 rows run from 610 down to -608; one more would stand at -651.5.
            var y = 610 - i * 43.5f;
            TextScreens.Write(page, ReservedLanguage.GetName(language), y, 18, Pal.InkSoft, -265, 160).Align = TextAlign.Left;
            var line = TextScreens.Write(page, text, y, 28, TextScreens.Ink, 85, 520);
            line.Align = TextAlign.Left;
            // A line too long for its 520 shrinks from 28 instead of wrapping into the next row.
            line.AutoSizes = true;
            line.FontSizeMax = 28;
            line.Wraps = false;
            // As the game sets its default font up for this language.
            line.Font = standard.Copy(text);
            // Emptied first, so that what the standard font lacks can come only from this
            // language's font.
            line.Font.Fallbacks.Clear();
            line.Font.Fallbacks.Add(Assets.Load<FontAsset>($"Localization/{CustomLocalizationManager.LanguageInfos[language]}")!);
            // Comes last, when the font is complete, and lets the side follow the direction of the
            // text, which matters for Arabic.
            RtlTextHelper.SetText(line, text, alignmentMode: RtlAlignmentMode.MatchDirection);
        }
    }
}
