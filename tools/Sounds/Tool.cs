using System.Diagnostics;

namespace Orbolo.Sounds;

/// <summary>The foreign programs that are needed here, all from Debian: vorbis-tools, fluidsynth and fluid-soundfont-gm.</summary>
static class Tool
{
    internal static void Run(string name, params string[] arguments)
    {
        using var program = Process.Start(name, arguments);
        program.WaitForExit();
        if (program.ExitCode != 0)
            throw new IOException($"{name} ended with {program.ExitCode}.");
    }

    internal static void Encode(float[] samples, int channels, int quality, string ogg)
    {
        var wav = Path.ChangeExtension(Path.Combine(Path.GetTempPath(), Path.GetFileName(ogg)), ".wav");
        WavFile.Write(wav, samples, channels);
        Directory.CreateDirectory(Path.GetDirectoryName(ogg)!);
        // A fixed serial number, so that the same sound gives the same file.
        Run("oggenc", "--quiet", "--quality", $"{quality}", "--serial", "1", "--output", ogg, wav);
        File.Delete(wav);
    }
}
