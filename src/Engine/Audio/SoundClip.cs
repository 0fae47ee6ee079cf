namespace Orbolo.Engine;

/// <summary>
/// A sound or a piece of music: <c>Assets.Load&lt;SoundClip&gt;("Sound/bubble_pop1")</c>. Its length is known at once; its samples are
/// read on first use, on a worker, and a sound that plays meanwhile starts as soon as the first of them are there. Music is read while
/// it plays: see <see cref="SoundStream"/>.
/// </summary>
public sealed class SoundClip
{
    const int LongestKept = 10;

    readonly Lock gate = new();
    byte[]? file;
    Task? reading;
    volatile int ready;

    SoundClip(string name, byte[] file)
    {
        this.file = file;
        Name = name;
        var source = Open();
        Rate = source.Rate;
        Channels = source.Channels;
        FrameCount = source.FrameCount;
    }

    /// <summary>Reads an OGG Vorbis or WAV file. The clip is named after the last part of the path.</summary>
    /// <exception cref="InvalidDataException">The file is neither, or it is damaged.</exception>
    public static SoundClip Read(string path, byte[] file) => new(Path.GetFileName(path), file);

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)FrameCount / Rate;

    /// <summary>Samples a second and channel.</summary>
    public int Rate { get; }

    /// <summary>1, or 2 for stereo.</summary>
    public int Channels { get; }

    /// <summary>How many samples each channel has.</summary>
    public int FrameCount { get; }

    /// <summary>Too long for all its samples to be kept.</summary>
    internal bool IsStreamed => Length > LongestKept;

    /// <summary>The samples of all channels in turn, once <see cref="Decode"/> has ended. A long piece keeps none.</summary>
    public short[] Samples { get; private set; } = [];

    /// <summary>How many frames can be played already.</summary>
    internal int Ready => ready;

    /// <summary>Begins to read its file.</summary>
    internal ISoundDecoder Open() => SoundDecoder.For(file!);

    /// <summary>Reads the samples now, so that the first play starts without delay.</summary>
    public Task Decode()
    {
        if (IsStreamed)
            return Task.CompletedTask;
        lock (gate)
            return reading ??= Task.Run(ReadSamples);
    }

    /// <summary>All samples, also of a long piece, for tools that measure a sound.</summary>
    public short[] ReadAll()
    {
        if (file is null)
            return Samples;
        var source = Open();
        var all = new short[FrameCount * Channels];
        for (int done = 0, count; (count = source.Read(all.AsSpan(done))) > 0;)
            done += count;
        return all;
    }

    void ReadSamples()
    {
        var source = Open();
        Samples = new short[FrameCount * Channels];
        var done = 0;
        try
        {
            while (done < Samples.Length)
            {
                var count = source.Read(Samples.AsSpan(done, Math.Min(Samples.Length - done, Rate * Channels / 4)));
                if (count == 0)
                    break;
                done += count;
                ready = done / Channels;
            }
        }
        catch (Exception exception)
        {
            // What is missing stays silent, and the sound keeps its length.
            EngineLog.Error(DamageAfter(ready, exception));
        }
        ready = FrameCount;
        file = null;
    }

    internal string DamageAfter(int frame, Exception exception) =>
        $"The sound \"{Name}\" is damaged after {(float)frame / Rate:0.0} s: {exception.Message}";
}
