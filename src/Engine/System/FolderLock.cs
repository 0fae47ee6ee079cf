namespace Orbolo.Engine;

/// <summary>Keeps a second copy of the game out of a data folder. The system lets go of it when the program ends, also by a kill.</summary>
public static class FolderLock
{
    /// <summary>
    /// What holds the folder until it is disposed; null where the folder can't be written, so that there is nothing to guard.
    /// </summary>
    /// <exception cref="IOException">Another copy of the game uses the folder.</exception>
    public static IDisposable? Take(string folder)
    {
        var path = Path.Combine(folder, "lock");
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
        catch (IOException)
        {
            throw new IOException("Orbolo is already running with these saved games.");
        }
    }
}
