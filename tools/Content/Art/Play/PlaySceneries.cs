namespace Orbolo.Content.Art;

/// <summary>
/// The land behind the board, one for each hundred levels, in the colours of the map's chapters. Each is an atlas, so that only
/// one is in memory.
/// </summary>
static class PlaySceneries
{
    /// <summary>The orchard, which comes first, is "bg_play". The skies stay pale, so that eight colours stay clear.</summary>
    static readonly (string Name, uint SkyTop, uint SkyLow, uint[] Land, uint Crown, uint Light)[] chapters =
    [
        ("blossom", 0xFFF8F4, 0xFFE4E8, [0xE4F3C4, 0xC6ECB0, 0xA6DFB2], 0xF29CB8, 0xFBC0D2),
        ("seaside", 0xF6FDFF, 0xD8F3F6, [0xFBEBC0, 0xE6EBBE, 0xF6DDA6], 0x3FA88E, 0x6CCBA6),
        ("autumn", 0xFFF8E8, 0xFFE2BC, [0xF6E2A8, 0xEFCB86, 0xE8B878], 0xD9713A, 0xEE9A4C),
        ("desert", 0xFFFAEC, 0xFFE9C0, [0xFBE0AC, 0xF6CB90, 0xEFB67E], 0x7FA862, 0xA3C47C),
        ("snow", 0xF8FCFF, 0xDDECFA, [0xFFFFFF, 0xE4F2FC, 0xCDE4F6], 0x6FA8B4, 0xE8F6FC),
        ("lavender", 0xFCF9FF, 0xEDE2FA, [0xE6DAF8, 0xD2C0F2, 0xCDE8B8], 0x9A7CD2, 0xB9A0E6),
        ("jungle", 0xF8FDF0, 0xE2F4D0, [0xA8DE8C, 0x7CCB86, 0x5DB88A], 0x24866A, 0x3FA87C),
        ("candy", 0xFFFAFB, 0xFFE8F0, [0xFFDDEB, 0xFFC6DE, 0xD6F3E6], 0xF584B0, 0xFFB0CE),
        ("night", 0xE4E6FA, 0xFBE4DC, [0xA9B6E4, 0x8598D2, 0x667BC0], 0x3F5496, 0x5C70B6),
    ];

    [Found]
    public static IEnumerable<Atlas> Make(Icons icons) =>
        from one in chapters
        join props in ChapterProps.All(icons) on one.Name equals props.Name
        let chapter = Chapter.Orchard with
        {
            SkyTop = Palette.Hex(one.SkyTop),
            SkyLow = Palette.Hex(one.SkyLow),
            Land = [.. one.Land.Select(colour => Palette.Hex(colour))],
            Crown = Palette.Hex(one.Crown),
            CrownLight = Palette.Hex(one.Light),
        }
        select new Atlas("PlayBackground_" + one.Name, [Backgrounds.Play("bg_play_" + one.Name, chapter, props)]) { Sources = icons.Files };
}
