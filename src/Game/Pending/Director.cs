/*
 * Leads the game from launch to its first page. Start prepares the shared data, keeps the title up
 * for a minimum time, loads the game scene over it and calls GoOn. GoOn tries a restored session
 * first, then the last unlocked level, then the map. Prepare has to be finished before GoOn, which
 * relies on the level data and player info set up there. Play is the way into a level by its
 * number, and reports failure instead of throwing when there is no such level.
 */
using System.Globalization;
using Orbolo.PlaySessionRestore;
using ZelqModule.ObjectPooling;
using ZelqModule.QNSound;
using ZelqModule.ResourceCacheSystem;

namespace Orbolo;

/// <summary>Starts the game, and leads from one page to the next.</summary>
public static class Director
{
    /// <summary>So long the title stays.</summary>
    const float TitleSeconds = 0.9f;
    const string FirstRunKey = "first_run_time";

    /// <summary>The events that follow every level, in the order in which they are told.</summary>
    public static readonly List<BaseEventManager> ManagedEvents =
    [
        LuckyBoxManager.Instance, SeasonPassManager.Instance, ToTheMoonManager.Instance, CollectEventManager.Instance, SuperBoosterManager.Instance,
        CarnivalMidwayManager.Instance, DoubleTicketBuffManager.Instance, ShowdownLiveManager.Instance, BlastMineManager.Instance, MoonlitHarvestManager.Instance,
    ];

    public static async Task<ZelqResult> Start()
    {
        ZelqLogger.SetCurrentLogLevel(LogLevel.Warning);
        Debugger.SetCurrentLogLevel(LogLevel.Warning);
        await Prepare();
        // Measured on the clock, not from here, so preparing uses up the title's time: with 0.6 on
        // the clock about 0.3 seconds remain, with 2 none.
        await Wait.Until(static () => Time.Unscaled >= TitleSeconds);

        // The title covers the pages until one stands.
        var title = SceneTree.Active!;
        (await SceneTree.Load("GameScene", additive: true)).MakeActive();
        // Needs the camera on the first root of the title scene. It goes off once the game scene
        // is active, while the title itself stays loaded.
        title.Roots[0].Get<Camera>()!.Enabled = false;
        var isOn = await GoOn();
        // GoOn can return while the page change is still running; unloading the title before it
        // ends would uncover an unfinished page.
        await Wait.Until(static () => !Scene.IsChanging);
        SceneTree.Unload(title);
        return isOn;
    }

    /// <summary>With the level that was left in the middle, or else the next one.</summary>
    internal static async Task<ZelqResult> GoOn()
    {
        // True only when the page change was accepted. No target, a snapshot that doesn't hold up
        // or a refused change all lead on to a fresh level.
        if (await TryGoOn())
            return ZelqResult.Success;
        var played = await Play(LevelDataManager.Instance.LastUnlockedLevelNumber);
        // Without its level the map is the place to be.
        return played.HasError() ? Scene.ChangeTo(Scene.LevelSceneName) : played;
    }

    /// <summary>Everything that pages need.</summary>
    internal static async Task<ZelqResult> Prepare()
    {
        // Written only when absent, so later runs keep the time of the first one. UTC and the
        // invariant culture keep the text independent of the device's settings.
        if (!Preferences.Has(FirstRunKey))
            Preferences.SetText(FirstRunKey, DateTimeWrapper.NowUtc.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture));
        SplashScene.LoadTexts();
        // Runs only while the wallet isn't valid, so that a valid one isn't set up a second time.
        if (!Wallet.IsValid())
            new TillowInstance().Initialize();
        SpriteCacheWrapper.AddSpriteCacheScriptable(SpriteCacheWrapper.BaseSpriteCacheScriptableName);
        MaterialCacheHelper.InitializeManually([Assets.Load<MaterialCacheScriptable>(nameof(MaterialCacheScriptable))]);
        _ = ObjectPoolManager.Instance; // fills the pools
        LevelFormatterInitializer.Init();
        // Awaited here because the next line reads MaxLevel from the same manager.
        await LevelDataManager.Instance.SetMetaDataAsync();
        PlayerInfo.Initialize(LevelDataManager.Instance.MaxLevel);
        UserLevelData.Initialize();
        return BubbleStrikeInfo.Initialize();
    }

    /// <summary>Takes up the level in which the last run ended.</summary>
    static async Task<bool> TryGoOn()
    {
        // The level is loaded only if a target is noted, as the second half is skipped otherwise.
        // The snapshot is then checked against that level.
        if (!PlaySessionRestoreManager.TryPeekTarget(out var number, out var gameMode)
            || !PlaySessionRestoreManager.TryLoadValidated(await LevelCachingManager.Instance.GetOrLoadLevelAsync(number, needMasterSet: false), out var snapshot))
            return false;
        // Noted before the page change, so the attempt is on record even if the change fails.
        PlaySessionRestoreManager.NoteRestoreAttempt(snapshot!.sessionId);
        // Read out before the pending restore is cleared on the next line.
        var level = PlaySessionRestoreManager.PendingLevel!;
        PlaySessionRestoreManager.ClearPendingRestore();
        return !Scene.ChangeTo(Scene.PlaySceneName, new Dictionary<string, object>
        {
            ["level"] = level, ["gameMode"] = (GameMode)gameMode, ["instant"] = true, ["restore"] = snapshot,
        }).HasError();
    }

    public static async Task<ZelqResult> Play(int levelNumber)
    {
        if (await LevelCachingManager.Instance.GetOrLoadLevelAsync(levelNumber, needMasterSet: false) is not { } level)
            return ZelqResult.Failure;
        // Loading takes time, and another page change may have begun meanwhile; this one starts
        // when none is running.
        await Wait.Until(static () => !Scene.IsChanging);
        return Scene.ChangeTo(Scene.PlaySceneName, new Dictionary<string, object> { ["level"] = level });
    }

    /// <summary>How logs call a level.</summary>
    public static string GetLevelPath(GameMode gameMode, int level, string? author)
    {
        // With cached season 7, stage 3, author a and level 12 this gives
        // 003_LEAGUE/007_CROWN/3@a_12.
        if (gameMode == GameMode.League)
            return string.Create(CultureInfo.InvariantCulture, $"003_LEAGUE/{VantrelLeagueHelper.CachedSeasonNumber:000}_CROWN/{VantrelLeagueHelper.CurStageNumber}@{author}_{level}");
        // Twenty levels make an episode, both counted from 1. Level 20 is still in episode 1;
        // level 45 gives 44 / 20 + 1 = 3 and place 44 % 20 + 1 = 5, so 000_NORMAL/003_episode3/5.
        var episode = (level - 1) / 20 + 1;
        var path = string.Create(CultureInfo.InvariantCulture, $"000_NORMAL/{episode:000}_episode{episode}/{(level <= 20 ? level : (level - 1) % 20 + 1)}");
        return author is null ? path : $"{path}@{author}";
    }

    /// <summary>
    /// With music turned off it stops, whatever the fades. Otherwise one fade above zero is enough
    /// for a cross-fade, and with both at zero the theme simply plays.
    /// </summary>
    public static ZelqResult BGMSetting(float fadeOutSec = 0, float fadeInSec = 0)
    {
        if (!QNSoundHelper.EnableBGM)
            return SoundWrapper.StopBGM();
        return fadeOutSec > 0 || fadeInSec > 0 ? SoundWrapper.CrossFadeBGM("bg_maintheme", fadeOutSec, fadeInSec) : SoundWrapper.PlayBGM("bg_maintheme");
    }
}
