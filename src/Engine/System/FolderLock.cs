namespace Orbolo.Engine;

/// <summary>Keeps a second copy of the game out of a data folder. The system lets go of it when the program ends, also by a kill.</summary>
public static class FolderLock
{
    const int AttemptEveryMs = 100;

    /// <summary>
    /// What holds the folder until it is disposed; null where the folder can't be written, so that there is nothing to guard.
    /// </summary>
    /// <param name="folder">The data folder.</param>
    /// <param name="patienceMs">Who quits and starts again at once would meet the copy that is still closing.</param>
    /// <exception cref="IOException">Another copy of the game uses the folder.</exception>
    public static IDisposable? Take(string folder, int patienceMs = 3000)
    {
        var path = Path.Combine(folder, "lock");
        for (var waitedMs = 0; ; waitedMs += AttemptEveryMs)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            catch (UnauthorizedAccessException)
            {
                return null;
            }
            catch (IOException) when (!File.Exists(path))
            {
                return null;
            }
            catch (IOException) when (waitedMs < patienceMs)
            {
                Thread.Sleep(AttemptEveryMs);
            }
            catch (IOException)
            {
                throw new IOException("Orbolo is already running with these saved games.");
            }
        }
    }
}
