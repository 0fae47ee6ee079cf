/*
 * Shows the map with a button for one level, and starts that level. OnWillEnter picks the level
 * and decides whether the button is visible; OnDidEnter takes a hidden button as the sign to start
 * by itself. Both ways go through Play to TryPlay, which loads the level, waits for running page
 * changes and opens the play page.
 */
using ZelqModule.Gondrel;

namespace Orbolo;

/// <summary>Between two levels: the map, and a button that starts the next one. After a win it goes on by itself.</summary>
public class LevelSceneHandler : PageHandler
{
    public sealed record Param(string From, int FocusLevelNum, bool IsForcedSceneTransition, bool DidWin);

    [Bound] internal CustomButton play = null!;
    int level = 1;

    public LevelSceneMenu? bottomMenu;
    public LevelSceneOverlayHandler? overlayHandler;

    public Transform PlayButtonTransform => play.transform;
    public Transform? ProfileTransform => null;
    public CoinStatusBarHandler? CoinBar => null;

    public override void OnWillEnter(object? param)
    {
        var entry = param as Param;
        // Without a Param the last unlocked level is taken. Clamping keeps the number among the
        // existing levels: with 50 of them, 51 becomes 50.
        level = Math.Clamp(entry?.FocusLevelNum ?? LevelDataManager.Instance.LastUnlockedLevelNumber, 1, LevelDataManager.Instance.MaxLevel);
        play.GetInChildren<Label>()!.Text = $"Level {level}";
        Director.BGMSetting();
        // Hidden only if the change was forced and followed a win; without a Param the button
        // shows.
        play.gameObject.SetActive(entry is not { IsForcedSceneTransition: true, DidWin: true });
    }

    public override void OnDidEnter(object? param)
    {
        if (!play.gameObject.ActiveSelf)
            Play();
    }

    public static Task<bool> ShowSuperBoosterApplyAfterClearAsync() => Task.FromResult(false);

    /// <summary>
    /// Not awaited, since the click and OnDidEnter need to return at once.
    /// </summary>
    internal void Play() => TryPlay().Forget();

    /// <summary>When the level can't be loaded the player stays here, with the button.</summary>
    async Task TryPlay()
    {
        var record = await LevelCachingManager.Instance.GetOrLoadLevelAsync(level, needMasterSet: false);
        // Coming from OnDidEnter, the change to this page may not be over yet.
        await Wait.Until(static () => !Scene.IsChanging);
        // An automatic start has the button hidden, so a failed one must bring it back or the
        // player would be stuck.
        if (record is null || Scene.ChangeTo(Scene.PlaySceneName, new Dictionary<string, object> { ["level"] = record }).HasError())
            play.gameObject.SetActive(true);
    }

    [Template("Scenes/LevelScene")]
    static GameObject Build()
    {
        var page = new GameObject("LevelScene").Add<LevelSceneHandler>();
        var canvas = page.CanvasBelow();
        canvas.Backdrop("bg_map");
        canvas.Box("button_hero_ring", 412, 124).At(0, 212, ChildAlign.LowerCentre);
        page.play = canvas.MainButton("").Named("Play").At(0, 212, ChildAlign.LowerCentre).OnClick(page.Play);
        return page.gameObject;
    }
    public static void ClearFirstEnter() { }
    public void ShowPendingUserSurveyOnResume() { }
    public void RefreshBannersOnResume() { }
}

public class LevelSceneMenu : Component
{
    public Transform? Collection => null;
}

public class LevelSceneOverlayHandler : Component
{
    public ZelqResult RedrawProfileBanner() => ZelqResult.Success;
}
