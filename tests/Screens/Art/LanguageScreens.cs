namespace Orbolo.Screens;

/// <summary>One line in each script that the game speaks, in the game's font and its helpers.</summary>
static class LanguageScreens
{
    [Screen("text-languages")]
    internal static void Languages()
    {
        var page = TextScreens.Page(TextScreens.Cream);
        string[] lines =
        [
            "Pop all bubbles! Łódź, Český, İğne, Ștefan", "Tất cả bong bóng", "Лопни все шарики! Ґава", "Σπάσε όλες τις φούσκες", "すべてのバブルを割ろう！", "모든 버블을 터뜨려요!",
            "消除所有泡泡！关卡十二", "消除所有泡泡！關卡十二", "ทำลายฟองทั้งหมด!", "فرقع كل الفقاعات!", "פוצצו את כל הבועות!",
        ];
        for (var i = 0; i < lines.Length; i++)
        {
            var line = TextScreens.Write(page, lines[i], 500 - i * 90, 40, TextScreens.Ink);
            line.Font = Assets.Load<FontAsset>("Baloo2-ExtraBold");
            line.IsRightToLeft = i >= 9;
        }
    }
}
