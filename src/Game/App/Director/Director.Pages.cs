/*
 * Chooses the first page of a run and works out how a level is addressed in the level data.
 * MoveToPlayScene tries three ways in turn: a developer tool when testing, the level left open by
 * the last run, and then level 1 or the lobby. The page changes share PlayParam for the play
 * page's parameters and ReportCritical for failures. The arithmetic at the end counts levels from
 * 1, twenty to an episode; GetLevelPath joins it into paths, and for the league it takes season
 * and stage from VantrelLeagueHelper's current state.
 */
using System.Globalization;

namespace Orbolo;

// The first page of a run, and how levels are called.
partial class Director
{
    const int LevelsInEpisode = 20;

    [SkipExecTimeCheck]
    public static async Task<ZelqResult> MoveToPlayScene(bool isFirstPlayEver, bool hasRestoreTarget)
    {
        try
        {
            ZelqLogger.Log("Director.MoveToPlayScene");
            if (Define.IsTesting && HandOverToDeveloperTools())
                return ZelqResult.Success;
            ZelqLogger.Log("Director.MoveToPlayScene::Check DeepLink");
            // A false answer, from a missing snapshot or a failed page change, falls through to
            // the ordinary choice below; an exception skips that choice and ends as Failure.
            if (hasRestoreTarget && TryMoveToRestoredPlayScene())
                return ZelqResult.Success;
            return isFirstPlayEver ? await MoveToFirstLevelAsync() : MoveToLobby();
        }
        catch (Exception exception)
        {
            ReportCritical(nameof(MoveToPlayScene), exception.ToString());
            return ZelqResult.Failure;
        }
    }

    /// <summary>True when a tool chooses the first page itself.</summary>
    [NonTryCatchable]
    static bool HandOverToDeveloperTools()
    {
        // Set even when the answer turns out false, so a testing run without a valid argument
        // handler still gets the custom cheat pad on the normal way in.
        CheatPadManager.Instance.Initializer = new CustomCheatPadInitializer();
        if (!EnvironmentArgumentHelper.HasValidHandler)
            return false;
        EnvironmentArgumentHelper.ActivateHandler();
        return true;
    }

    [NonTryCatchable]
    static async Task<ZelqResult> MoveToFirstLevelAsync()
    {
        var param = PlayParam(await LevelCachingManager.Instance.GetOrLoadLevelAsync(1, needMasterSet: false));
        if (Define.IsTestAutomator)
            param["instant"] = true;
        var result = Scene.ChangeTo(Scene.PlaySceneName, param);
        if (result.HasError())
            ReportCritical(nameof(MoveToPlayScene), "Scene.ChangeTo(PlayScene)/" + result.Message);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static ZelqResult MoveToLobby()
    {
        BGMSetting();
        // Even at the maximum level the focus falls back to the last unlocked level while
        // LastClearedLevelOnUpdate is below 1.
        var focus = PlayerInfo.IsMaxLevel && PlayerInfo.LastClearedLevelOnUpdate >= 1
            ? PlayerInfo.LastClearedLevelOnUpdate
            : LevelDataManager.Instance.LastUnlockedLevelNumber;
        var result = Scene.ChangeTo(Scene.LevelSceneName,
            new LevelSceneHandler.Param("FirstScene", focus, IsForcedSceneTransition: false, DidWin: false));
        if (result.HasError())
            ReportCritical(nameof(MoveToPlayScene), "Scene.ChangeTo(LevelScene)/" + result.Message);
        return result;
    }

    /// <summary>Takes up the level in which the last run ended.</summary>
    public static bool TryMoveToRestoredPlayScene()
    {
        // The finally drops the pending restore on each way out, also after an exception or a
        // failed page change, so a later call doesn't take up the same snapshot.
        try
        {
            if (!PlaySessionRestoreManager.HasPendingRestore)
                return false;
            var snapshot = PlaySessionRestoreManager.PendingSnapshot!;
            var param = PlayParam(PlaySessionRestoreManager.PendingLevel);
            BootEventInitializer.Run();
            param["gameMode"] = snapshot.IsLeague ? GameMode.League : GameMode.Normal;
            param["readyBoosters"] = new ReadyBooster[] { new() };
            param["instant"] = true;
            param["restore"] = snapshot;

            VantrelLeagueHelper.WasLastGameModeLeague = snapshot.IsLeague;
            LevelSceneHandler.ClearFirstEnter();
            BGMSetting();
            // Noted before the page change, so the attempt is on record even if opening the level
            // fails.
            PlaySessionRestoreManager.NoteRestoreAttempt(snapshot.sessionId);
            var result = Scene.ChangeTo(Scene.PlaySceneName, param);
            if (result.HasError())
                ReportCritical(nameof(TryMoveToRestoredPlayScene), result.Message ?? "");
            return !result.HasError();
        }
        finally
        {
            PlaySessionRestoreManager.ClearPendingRestore();
        }
    }

    /// <summary>
    /// Each call builds a new map, so a caller can add its own keys, such as "instant", without
    /// touching another's.
    /// </summary>
    [NonTryCatchable]
    static Dictionary<string, object> PlayParam(Data.Level? level) => new()
    {
        ["isEdit"] = false,
        ["addMoveCount"] = 0,
        ["freeBooster"] = false,
        ["level"] = level!,
    };

    static void ReportCritical(string method, string detail) => DebugWrapper.TrySendCritical("play", nameof(Director), method, detail);

    /// <summary>Where a level lies among the level data, and how logs call it.</summary>
    public static string GetLevelPath(GameMode gameMode, int globalLevelIndex, string? author)
    {
        ZelqLogger.Log($"Director.GetLevelPath::{globalLevelIndex}");
        if (gameMode == GameMode.League)
        {
            var season = GetEpisodeString(VantrelLeagueHelper.CachedSeasonNumber);
            return string.Create(CultureInfo.InvariantCulture,
                $"003_LEAGUE/{season}_CROWN/{VantrelLeagueHelper.CurStageNumber}@{author}_{globalLevelIndex}");
        }
        // Level 45 without an author lies in episode (45 - 1) / 20 + 1 = 3 as its level 5, which
        // gives 000_NORMAL/003_episode3/5.
        var episode = GetEpisodeNumber(globalLevelIndex);
        var path = string.Create(CultureInfo.InvariantCulture,
            $"000_NORMAL/{GetEpisodeString(episode)}_episode{episode}/{GetRelativeLevel(globalLevelIndex)}");
        return author is null ? path : $"{path}@{author}";
    }

    /// <summary>At least three characters.</summary>
    public static string GetEpisodeString(int episodeIndex)
    {
        // CheckAssert answers true when its condition fails. So 7 passes and gives 007, 1000
        // passes as a longer number, and -100, with four characters but not above 999, is reported
        // and formatted with D3 instead.
        var padded = episodeIndex.ToString(CultureInfo.InvariantCulture).PadLeft(3, '0');
        var isValid = padded.Length == 3 || episodeIndex > 999;
        return DebugWrapper.CheckAssert(isValid,
            () => $"Director.GetEpisodeString::invalid episodeStr:{padded}/episodeIndex:{episodeIndex}")
            ? episodeIndex.ToString("D3", CultureInfo.InvariantCulture)
            : padded;
    }

    /// <summary>
    /// Subtracting 1 first keeps the last level of an episode inside it: 20 gives 19 / 20 + 1 = 1,
    /// and 21 gives 2.
    /// </summary>
    public static int GetEpisodeNumber(int globalLevelIndex) => (globalLevelIndex - 1) / LevelsInEpisode + 1;

    /// <summary>From 1 to 20.</summary>
    public static int GetRelativeLevel(int globalLevelIndex) =>
        globalLevelIndex <= LevelsInEpisode ? globalLevelIndex : (globalLevelIndex - 1) % LevelsInEpisode + 1;
}
