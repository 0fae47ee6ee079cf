namespace Orbolo.Screens;

sealed class LobbyScreens : Journey
{
    static LevelSceneHandler Lobby => (LevelSceneHandler)Scene.CurrentScene()!;

    [Screen("lobby-new")]
    internal void New() => Begin(new() { Level = 4 });

    /// <summary>With made-up banners in every shape and state.</summary>
    [Screen("lobby-late", InAllShapes = true)]
    internal void Late()
    {
        Begin(new() { Level = 89, Coins = 2450 });
        KeyColour[] keys = [KeyColour.Leaf, KeyColour.Sky, KeyColour.Navy, KeyColour.Grape, KeyColour.Orange, KeyColour.Teal];
        Action<BannerView>[] states =
        [
            view => view.SetRank(4), view => view.SetCount(14), view => view.Progress = .7f,
            view => view.ShowFinished(), view => view.ShowLocked(120), view => view.SetRank(1),
        ];
        foreach (var (side, column) in new[] { Lobby.OverlayHandler.leftBannerTf, Lobby.OverlayHandler.rightBannerTf }.Index())
        {
            foreach (var (row, state) in states.Index())
            {
                var shape = row == 2 ? BannerShape.Disc : (BannerShape)((row + side) % 4);
                var view = column.Banner(new(shape, keys[(row + 3 * side) % keys.Length], side == 0 ? "icon_clover" : "icon_gift", HasRing: row == 2));
                view.ShowCaption("1d 20h");
                state(view);
            }
        }
        Seconds(.5f);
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
