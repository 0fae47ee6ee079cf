/*
 * Visits the level files of one or more datasets, in the order of their episodes and numbers, and
 * hands each parsed level to a callback. The two public walks wrap Traverse: one only reads, the
 * other writes a level back if its callback says so. Traverse reads and calls back inside one try,
 * so a bad file or a failing callback costs that level only. IsUnderMaxLevel decides by the
 * folder's number which episodes belong, and GetTotalLevelCount applies the same rule without
 * opening the files.
 */
namespace LevelEditor;

/// <summary>Walks the editor's level files in their order. A file that fails is logged and passed over.</summary>
public static class LevelTraveler
{
    const int NoMaximum = -1;

    /// <param name="dataset">Empty for all.</param>
    /// <param name="maxLevel">Episodes that begin above it are left out; -1 for none.</param>
    /// <param name="func">Gets each level and its episode, counted from 0.</param>
    [SkipExecTimeCheck]
    public static ZelqResult TraverseReadOnly(string dataset, int maxLevel, Action<Data.Level, int> func, Func<bool>? shouldCancel = null)
    {
        Traverse(dataset, maxLevel, (level, episode, _) => func(level, episode), shouldCancel);
        return ZelqResult.Success;
    }

    /// <param name="func">True has the level written back.</param>
    [SkipExecTimeCheck]
    public static ZelqResult TraverseReadWrite(string dataset, Func<Data.Level, int, bool> func)
    {
        Traverse(dataset, NoMaximum, (level, episode, path) =>
        {
            // Runs within Visit's try, so a failed write is logged like a failed read and the walk
            // goes on.
            if (func(level, episode))
                LevelFiles.Write(path, level);
        });
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    internal static void Traverse(string dataset, int maxLevel, Action<Data.Level, int, string> func, Func<bool>? shouldCancel = null)
    {
        // Compares only the end of the path, so one dataset text can pick several folders, which
        // are then walked in ordinal order.
        var folders = Directory.GetDirectories(LevelFiles.Root).Where(folder => folder.EndsWith(dataset, StringComparison.Ordinal));
        foreach (var datasetFolder in folders.Order(StringComparer.Ordinal))
        {
            var watch = System.Diagnostics.Stopwatch.StartNew();
            int episode = 0, count = 0;
            foreach (var episodeFolder in LevelFiles.EpisodesIn(datasetFolder))
            {
                // Asked before each episode and again before each level. A cancelled walk returns
                // at once, without the closing log line of its dataset; the levels already handled
                // stay as they are.
                if (shouldCancel?.Invoke() == true)
                    return;
                // A left-out folder doesn't raise the episode, so the callback gets the position
                // among the folders visited, not the number in the folder's name.
                if (!IsUnderMaxLevel(episodeFolder, maxLevel))
                    continue;
                foreach (var path in LevelFiles.LevelsIn(episodeFolder))
                {
                    if (shouldCancel?.Invoke() == true)
                        return;
                    Visit(path, episode);
                    // Counts failed levels too, because Visit swallows their exceptions.
                    count++;
                }
                episode++;
            }
            EngineLog.Info($"[{datasetFolder}] Level count: {count}, elapsed={watch.Elapsed}");
        }

        void Visit(string path, int episode)
        {
            try
            {
                func(LevelFiles.Read(path), episode, path);
            }
            catch (Exception exception)
            {
                var name = Path.GetFileNameWithoutExtension(path);
                EngineLog.Error(
                    $"[LevelTraveler] Error processing level at path: {path}, Episode: {episode}, Level: {name}, Dataset: "
                        + $"{dataset}\nError: {exception}");
            }
        }
    }

    internal static bool IsUnderMaxLevel(string dirPath, int maxLevel)
    {
        if (maxLevel == NoMaximum)
            return true;
        var prefix = LevelFiles.NumberPartOf(dirPath);
        // Tests the last level before the episode. With a maximum of 40, episode 2 gives 20 and
        // stays, while episode 3 gives 40 and is left out; from 41 on it belongs.
        if (int.TryParse(prefix, out var episode))
            return (episode - 1) * LevelFiles.LevelsInEpisode < maxLevel;
        // A folder whose name doesn't begin with a number is left out only when there is a
        // maximum; without one the method has already said yes.
        EngineLog.Error("LevelTraveler.IsUnderMaxLevel::" + prefix + "이 int로 변환 실패");
        return false;
    }

    /// <summary>Of whole episodes, so it may be above the maximum.</summary>
    public static int GetTotalLevelCount(string prefix, int maxLevel)
    {
        // Takes the name as a whole folder name, whereas Traverse matches its end.
        var datasetFolder = Path.Combine(LevelFiles.Root, prefix);
        var normalFolder = Path.Combine(datasetFolder, LevelFiles.NormalFolder);
        if (!Directory.Exists(normalFolder))
        {
            EngineLog.Warning(Directory.Exists(datasetFolder)
                ? "Normal mode directory not found: " + normalFolder
                : "Dataset directory not found: " + datasetFolder);
            return 0;
        }
        try
        {
            // Counts file names without parsing them, so a file that Traverse would log as broken
            // counts here as well. Count runs the lazy query inside the try, which is why a folder
            // that can't be read ends in the catch and gives 0.
            var count = LevelFiles.EpisodesIn(datasetFolder).Where(folder => IsUnderMaxLevel(folder, maxLevel))
                .SelectMany(LevelFiles.LevelsIn).Count();
            EngineLog.Info($"[{prefix}] Total level count: {count}");
            return count;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error("Error calculating total level count: " + exception.Message);
            return 0;
        }
    }
}
