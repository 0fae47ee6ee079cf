using Newtonsoft.Json;

namespace Orbolo;

// Which file the level belongs to, and reading it.
partial class EditLevelConditions
{
    /// <summary>What was edited when the page was last left, since a page ends then.</summary>
    static (string Dataset, int Episode, int Level, string Record, Data.Level? Original, EditClearType Goal)? kept;

    public static string GetEpisodeDirectory(int episodeNumber) => LevelFiles.EpisodeName(episodeNumber);

    public static string GetLevelPath(string dataset, int episodeNumber) => LevelFiles.EpisodeFolder(dataset, episodeNumber);

    public static string GetLevelPath(string dataset, int episodeNumber, int levelNumber) =>
        LevelFiles.PathOf(dataset, episodeNumber, levelNumber);

    /// <summary>How many files the episode has, from 1 on without a gap.</summary>
    public int GetLastNumber()
    {
        var last = 0;
        while (File.Exists(GetLevelPath(PlayerInfo.Prefix, episodeNumber, last + 1)))
            last++;
        return last;
    }

    /// <summary>A file that is missing or damaged gives an empty level, and stays as it is.</summary>
    public ZelqResult LoadFile(int episodeNum, int levelNum)
    {
        MoveTo(episodeNum, levelNum);
        var path = GetLevelPath(PlayerInfo.Prefix, episodeNumber, levelNumber);
        if (!File.Exists(path))
        {
            ZelqLogger.Log("Create empty...: " + path);
            return OnGenerateLevel(CreateEmptyLevel());
        }

        ZelqLogger.Log("Load file...: " + path);
        var text = File.ReadAllText(path);
        try
        {
            orgLv = LevelFiles.Parse(text);
            return RefreshInspector(LevelFiles.Parse(text));
        }
        catch (JsonException exception)
        {
            DebugWrapper.LogError($"레벨 로드 실패: {exception}");
            return OnGenerateLevel(CreateEmptyLevel());
        }
    }

    void MoveTo(int episode, int level)
    {
        episodeNumber = episode;
        levelNumber = level;
        globalLevelNumber = EditSceneHandler.GetGlobalLevelIndex(episode, level);
    }

    public ZelqResult OnGlobalLevelNumberChanged(int globalNumber) =>
        OnEpisodeOrLevelNumberChanged(EditSceneHandler.GetEpisodeIndex(globalNumber), EditSceneHandler.GetRelativeLevelIndex(globalNumber));

    public ZelqResult OnEpisodeOrLevelNumberChanged(int episodeNum, int levelNum)
    {
        LoadFile(episodeNum, levelNum);
        return EditScene.Refresh(keepSelection: true);
    }

    /// <summary>An empty level after the episode's last. It has no file until it is saved.</summary>
    public ZelqResult New()
    {
        OnGenerateLevel(CreateEmptyLevel());
        MoveTo(episodeNumber, GetLastNumber() + 1);
        return EditScene.Refresh(keepSelection: true);
    }

    /// <summary>An empty level in this place; the files from here on move back.</summary>
    public ZelqResult Add()
    {
        OnGenerateLevel(CreateEmptyLevel());
        EditScene.OnAdd(CurrentLevel!);
        return ZelqResult.Success;
    }

    /// <summary>As a copy: a test play changes the record that it is given.</summary>
    internal void KeepForNextVisit()
    {
        if (CurrentLevel is not null)
            kept = (PlayerInfo.Prefix, episodeNumber, levelNumber, Json.Levels.Write(CurrentLevel), orgLv, clearType);
    }

    /// <summary>False on the first visit, and when the data set has changed.</summary>
    internal bool TryResume()
    {
        if (kept is not { } last || last.Dataset != PlayerInfo.Prefix)
            return false;
        MoveTo(last.Episode, last.Level);
        RefreshInspector(LevelFiles.Parse(last.Record));
        orgLv = last.Original;
        clearType = last.Goal;
        return true;
    }
}
