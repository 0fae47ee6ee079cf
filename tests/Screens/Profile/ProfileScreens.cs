/*
 * Draws avatars, name styles and the profile popup with made-up players, so that their looks can
 * be checked as pictures.
 */
namespace Orbolo.Screens;

static class ProfileScreens
{
    const int Columns = 8;

    /// <summary>Every frame at the smallest size in which it is shown, with every avatar.</summary>
    [Screen("profile-sheet", Seconds = 1)]
    internal static void Sheet()
    {
        var page = UiScreens.Begin();
        page.Panel(716, 1240);
        // Rows of 8 centred on x = 0: i % 8 - 3.5 runs from -3.5 to 3.5, so x goes from -301 to
        // 301. The row is a whole-number division: i = 43 lands in row 5, at y = 20. The first
        // number given to SetData starts at 1 again when i reaches 27.
        for (var i = 0; i < 44; i++)
            page.PlayerPicture(72).At((i % Columns - 3.5f) * 86, 520 - i / Columns * 100).SetData(i % 27 + 1, i + 1);
        foreach (var (deco, row) in Enum.GetValues<ProfileManager.NameDecoType>().Select(static (deco, row) => (deco, row)))
            page.PlayerName(TextLook.Number, 400).At(0, -120 - row * 80).SetData("Marigold", deco);
    }

    [Screen("profile-other", Seconds = 1, InAllShapes = true)]
    internal static void Other() => Show(new("Marigold", "7F3K2", "Night Owls", 1, 9, 14, 1284, 3519, 0, 12, 3, 811, 1, 17, "", 42));

    [Screen("profile-alone", Seconds = 1)]
    internal static void WithoutTeam() => Show(new("<sprite=0>WWWWWWWWWWWWWWWWWWWW", "", "", 0, 2, 3, 14, 39, 0, 0, 0, 9, 0, 0, "", 4));

    static void Show(ProfileInfo player)
    {
        UiScreens.Begin();
        Scene.ShowPopup(nameof(ProfilePopup), new ProfilePopup.Param(player, isMe: false));
    }
}
