/*
 * Saves the current level and copies, swaps, inserts and deletes level files, with the static
 * helpers that turn episode and level numbers into paths and global numbers. The file operations
 * name their files through PathOf, which takes the current dataset and episode, so they can't
 * reach into another episode. The On... handlers for delete, swap and copy do the file work and
 * then Reload, because the page would otherwise go on showing the level as it was before.
 */
namespace Orbolo;

// Saving, and moving level files inside the current episode.
partial class EditSceneHandler
{
    public static string GetEpisodeDirectory(int episodeNumber) => LevelFiles.EpisodeName(episodeNumber);

    public static string GetLevelPath(string dataset, int episodeNumber) => LevelFiles.EpisodeFolder(dataset, episodeNumber);

    public static string GetLevelPath(string dataset, int episodeNumber, int levelNumber) =>
        LevelFiles.PathOf(dataset, episodeNumber, levelNumber);

    /// <summary>
    /// Relative to a dataset's folder, with a forward slash and no root; the level path built on it
    /// has no file extension.
    /// </summary>
    public static string GetEpisodePath(int episodeIndex) => $"{LevelFiles.NormalFolder}/{GetEpisodeDirectory(episodeIndex)}";

    public static string GetLevelPath(int episodeIndex, int levelIndex) => $"{GetEpisodePath(episodeIndex)}/{levelIndex}";

    /// <summary>
    /// Both numbers count from 1: episode 3, level 5 gives 2 * 20 + 5 = 45.
    /// </summary>
    public static int GetGlobalLevelIndex(int episodeIndex, int levelIndex) => (episodeIndex - 1) * LevelFiles.LevelsInEpisode + levelIndex;

    /// <summary>
    /// The 1 is taken off first so that an episode's last level stays in it: 40 gives 39 / 20 + 1 =
    /// 2, and 41 gives 3.
    /// </summary>
    public static int GetEpisodeIndex(int globalLevelIndex) => (globalLevelIndex - 1) / LevelFiles.LevelsInEpisode + 1;

    /// <summary>From 1 to 20.</summary>
    public static int GetRelativeLevelIndex(int globalLevelIndex) =>
        globalLevelIndex % LevelFiles.LevelsInEpisode is > 0 and var level ? level : LevelFiles.LevelsInEpisode;

    /// <summary>What popping every bubble scores.</summary>
    public static int GetStar1Score(Data.Level saveLevel) =>
        saveLevel.bubbles.Sum(static bubble => BubbleScore.GetMatchScore(bubble.Kind));

    public ZelqResult LoadFile(int episodeNumber, int levelNumber) => conditions.LoadFile(episodeNumber, levelNumber);

    public int GetLastNumber() => conditions.GetLastNumber();

    string PathOf(int levelNumber) => GetLevelPath(PlayerInfo.Prefix, conditions.episodeNumber, levelNumber);

    void BuildCurrentLevel()
    {
        editCtrl.BuildLevel(conditions.CurrentLevel!);
        conditions.BuildLevel();
        conditionsView.Redraw();
    }

    public bool Save()
    {
        // Has to come first, since the validator and the file both take the current level, not the
        // board.
        BuildCurrentLevel();
        if (!validator.IsValidLevel(conditions.CurrentLevel!, conditions.clearType))
        {
            // The validator has already queued its reasons, so this alert comes after them.
            EditAlerts.Tell("레벨 저장 실패!", "레벨 저장에 실패했습니다. \n보드를 확인해주세요.");
            return false;
        }
        var path = PathOf(conditions.levelNumber);
        LevelFiles.Write(path, conditions.CurrentLevel!);
        ZelqLogger.Log("<color=lime>level saved: " + path + "</color>");
        EditAlerts.Tell("레벨 저장 완료", "레벨 저장에 성공하였습니다!");
        return true;
    }

    /// <summary>Frees the current level's file name.</summary>
    public void OnAdd(Data.Level level)
    {
        // Goes from the last number down, because File.Move throws if the target exists. With
        // level 3 current and 5 the last, 5 moves to 6, 4 to 5 and 3 to 4, which leaves 3 free.
        // The numbers in between must have no gap, or a move finds no source.
        for (var number = GetLastNumber(); number >= conditions.levelNumber; number--)
        {
            var target = PathOf(number + 1);
            File.Move(PathOf(number), target);
            // The moved file still carries its old number inside, so it is read and written again
            // with the global one.
            Write(number + 1, LevelFiles.Read(target), GetGlobalLevelIndex(conditions.episodeNumber, number + 1));
        }
        Refresh(keepSelection: true);
    }

    public ZelqResult CopyLevel(int toLevelNumber, int fromLevelNumber)
    {
        if (toLevelNumber >= 1 && fromLevelNumber >= 1 && ExistsOrSay(fromLevelNumber))
            Write(toLevelNumber, LevelFiles.Read(PathOf(fromLevelNumber)), toLevelNumber);
        return ZelqResult.Success;
    }

    /// <summary>Swaps two levels.</summary>
    public ZelqResult ChangeLevel(int levelNumber1, int levelNumber2)
    {
        // The checks stop at the first failure, so with both files missing only the first is
        // reported. The result is Success even when nothing was swapped.
        if (levelNumber1 < 1 || levelNumber2 < 1 || !ExistsOrSay(levelNumber1) || !ExistsOrSay(levelNumber2))
            return ZelqResult.Success;
        // Both are read before either is written; otherwise the second read would get the level
        // just put there.
        var first = LevelFiles.Read(PathOf(levelNumber1));
        var second = LevelFiles.Read(PathOf(levelNumber2));
        Write(levelNumber2, first, levelNumber2);
        Write(levelNumber1, second, levelNumber1);
        return ZelqResult.Success;
    }

    /// <summary>The later levels close the gap.</summary>
    public void DeleteLevel()
    {
        // Taken before the deletion, so that the loop's end still includes the old last file.
        var last = GetLastNumber();
        if (File.Exists(PathOf(conditions.levelNumber)))
            File.Delete(PathOf(conditions.levelNumber));
        // Goes upwards, as each move needs the name freed just before: with 3 deleted and 5 the
        // last, 4 moves to 3, then 5 to 4.
        for (var number = conditions.levelNumber; number < last; number++)
            File.Move(PathOf(number + 1), PathOf(number));
    }

    [NonTryCatchable]
    void Write(int fileNumber, Data.Level level, int levelNumber)
    {
        // Changes the level object that was passed in, which the callers have freshly read from a
        // file.
        level.levelNumber = levelNumber;
        LevelFiles.Write(PathOf(fileNumber), level);
    }

    bool ExistsOrSay(int levelNumber)
    {
        var path = PathOf(levelNumber);
        if (File.Exists(path))
            return true;
        EditAlerts.Tell("error", path + " 파일이 존재하지 않습니다.");
        return false;
    }

    void OnDeleteLevel() => EditAlerts.Ask("경고", "Level을 Delete 하시겠습니까?", () =>
    {
        DeleteLevel();
        Reload();
    });

    void OnChangeLevel(int level1, int level2)
    {
        ChangeLevel(level1, level2);
        Reload();
    }

    void OnCopyLevel(int toLevel, int fromLevel)
    {
        // Checked before the question, so that the designer isn't asked about a copy that
        // CopyLevel would then pass over.
        if (toLevel < 1 || fromLevel < 1)
            return;
        EditAlerts.Ask("경고", "Level을 Copy 하시겠습니까?", () =>
        {
            CopyLevel(toLevel, fromLevel);
            Reload();
        });
    }

    /// <summary>
    /// Asks for the same numbers again; after a deletion that is the level which moved up into the
    /// gap.
    /// </summary>
    void Reload() => conditions.OnEpisodeOrLevelNumberChanged(conditions.episodeNumber, conditions.levelNumber);
}
