using System.ComponentModel;
using System.Diagnostics;

namespace Orbolo.Sounds;

/// <summary>The foreign programs that are needed here, all from Debian: vorbis-tools, fluidsynth and fluid-soundfont-gm.</summary>
static class Tool
{
    internal static void Run(string name, params string[] arguments)
    {
        using var program = Start(name, arguments);
        program.WaitForExit();
        if (program.ExitCode != 0)
            throw new IOException($"{name} ended with {program.ExitCode}.");
    }

    static Process Start(string name, string[] arguments)
    {
        try
        {
            return Process.Start(name, arguments);
        }
        catch (Win32Exception fault)
        {
            throw new IOException($"{name} can't be started. Install vorbis-tools, fluidsynth and fluid-soundfont-gm.", fault);
        }
    }

    /// <summary>A name that nothing else has.</summary>
    internal static string TemporaryFile(string extension) => Path.Combine(Path.GetTempPath(), Path.GetRandomFileName() + extension);

    internal static void Encode(float[] samples, int channels, int quality, string ogg)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(ogg)!);
        var wav = TemporaryFile(".wav");
        try
        {
            WavFile.Write(wav, samples, channels);
            // A fixed serial number, so that the same sound gives the same file.
            Run("oggenc", "--quiet", "--quality", $"{quality}", "--serial", "1", "--output", ogg, wav);
        }
        finally
        {
            File.Delete(wav);
        }
    }
}
