namespace Orbolo.Bench;

/// <summary>Folders for the players of the figures. They go with the process.</summary>
static class Scratch
{
    static readonly List<string> folders = [];

    internal static string NewFolder()
    {
        if (folders is [])
            AppDomain.CurrentDomain.ProcessExit += static (_, _) => DeleteAll();
        folders.Add(Directory.CreateTempSubdirectory("orbolo-bench-").FullName);
        return folders[^1];
    }

    static void DeleteAll()
    {
        Workers.Finish();
        foreach (var folder in folders)
            Directory.Delete(folder, recursive: true);
    }
}
