/*
 * Pictures the lobby for new and advanced players, in many languages, in its sceneries and at the
 * end of the map. The screens begin a game with a chosen player and then restart it, scroll the
 * level list or refresh the lobby, taking further pictures on the way.
 */
namespace Orbolo.Screens;

sealed class LobbyScreens : Journey
{
    static LevelSceneHandler Lobby => (LevelSceneHandler)Scene.CurrentScene()!;

    [Screen("lobby-new")]
    internal void New() => Begin(new() { Level = 4 });

    [Screen("lobby-late", InAllShapes = true)]
    internal void Late()
    {
        Begin(new() { Level = 345, Coins = 2450, Date = "2027-03-15 12:00" });
        // Restarts four times, so the picture is of the fifth entry into the lobby.
        for (var entry = 2; entry <= 5; entry++)
            Restart();
        Seconds(.5f);
    }

    /// <summary>The pictures of docs/languages.png.</summary>
    [Screen("lobby-languages")]
    internal void InAllLanguages()
    {
        Late();
        foreach (var language in "en ar ca zh-CN zh-TW cs da nl fi fr de hu id it ja ko ms nb pl pt ro ru hr sk es sv th tr vi".Split(' '))
        {
            // Only the language is replaced, so level, coins and date stay as Late set them. The
            // restart then opens the lobby in that language.
            Player = Player with { Language = language };
            Restart();
            Dismiss();
            Picture("lobby-in-" + language);
        }
    }

    [Screen("lobby-sceneries")]
    internal void Sceneries()
    {
        Begin(new() { Level = 4 });
        // One stop for each hundred levels, below the maximum: a maximum of 345 would give 101,
        // 201 and 301.
        for (var level = 101; level < LevelDataManager.Instance.MaxLevel; level += 100)
        {
            Find<LevelScrollView>().RefreshTableView(level);
            Seconds(.5f);
            Picture($"lobby-scenery-{level}");
        }
    }

    [Screen("lobby-last")]
    internal void Last()
    {
        Begin(new() { Level = 4 });
        PlayerInfo.HighestClearedLevelNumber = LevelDataManager.Instance.MaxLevel;
        LevelNavigatorController.Instance.UpdateLastCheckedLevelNumber();
        Lobby.RefreshScene(LevelDataManager.Instance.MaxLevel, isNoRefresh: false);
        Seconds(1);
        Picture("lobby-last-level");
        Drag(Screen.Size * new Vector2(.5f, .8f), Screen.Size * new Vector2(.5f, .3f));
        Seconds(2);
        Picture("lobby-clouds");
        Await(Lobby.MoveToLeagueScene(1, showTutorial: false));
        Seconds(1.5f);
    }
}
