using System.Runtime.InteropServices;

namespace Orbolo.Playtest;

/// <summary>Holds what a game saves. It goes at the end, also when the run is interrupted.</summary>
sealed class ScratchFolder : IDisposable
{
    readonly PosixSignalRegistration[] endings;

    public ScratchFolder()
    {
        Path = Directory.CreateTempSubdirectory("orbolo-playtest-").FullName;
        PosixSignal[] signals = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];
        endings = [.. signals.Select(signal => PosixSignalRegistration.Create(signal, _ => Delete()))];
    }

    public string Path { get; }

    public void Dispose()
    {
        foreach (var ending in endings)
            ending.Dispose();
        Delete();
    }

    /// <summary>The game may still be saving when the signal comes: then the folder isn't empty at the first try.</summary>
    void Delete()
    {
        for (var tries = 0; tries < 5 && Directory.Exists(Path); tries++)
        {
            try
            {
                Directory.Delete(Path, recursive: true);
            }
            catch (IOException)
            {
                Thread.Sleep(20);
            }
        }
    }
}
