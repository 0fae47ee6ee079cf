namespace Orbolo.Engine;

/// <summary>
/// A sound or a piece of music: <c>Assets.Load&lt;SoundClip&gt;("Sound/bubble_pop1")</c>. Its length is known at once; its samples are read on first use, on a
/// worker, and a sound that plays meanwhile starts as soon as the first of them are there.
/// </summary>
public sealed class SoundClip
{
    readonly Lock gate = new();
    ISoundDecoder? source;
    Task? reading;
    volatile int ready;

    internal SoundClip(string name, ISoundDecoder source)
    {
        Name = name;
        Rate = source.Rate;
        Channels = source.Channels;
        FrameCount = source.FrameCount;
        this.source = source;
    }

    /// <summary>Reads an OGG Vorbis or WAV file. The clip is named after the last part of the path.</summary>
    /// <exception cref="InvalidDataException">The file is neither, or it is damaged.</exception>
    public static SoundClip Read(string path, byte[] file) => new(Path.GetFileName(path), SoundDecoder.For(file));

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)FrameCount / Rate;

    /// <summary>Samples a second and channel.</summary>
    public int Rate { get; }

    /// <summary>1, or 2 for stereo.</summary>
    public int Channels { get; }

    /// <summary>How many samples each channel has.</summary>
    public int FrameCount { get; }

    /// <summary>The samples of all channels in turn, once <see cref="Decode"/> has ended.</summary>
    public short[] Samples { get; private set; } = [];

    /// <summary>How many frames can be played already.</summary>
    internal int Ready => ready;

    /// <summary>Reads the samples now, so that the first play starts without delay.</summary>
    public Task Decode()
    {
        lock (gate) return reading ??= Task.Run(ReadSamples);
    }

    void ReadSamples()
    {
        Samples = new short[FrameCount * Channels];
        var done = 0;
        try
        {
            while (done < Samples.Length)
            {
                var count = source!.Read(Samples.AsSpan(done, Math.Min(Samples.Length - done, Rate * Channels / 4)));
                if (count == 0) break;
                done += count;
                ready = done / Channels;
            }
        }
        catch (Exception exception)
        {
            // What is missing stays silent, and the sound keeps its length.
            EngineLog.Error($"The sound \"{Name}\" is damaged after {(float)ready / Rate:0.0} s: {exception.Message}");
        }
        ready = FrameCount;
        source = null;
    }
}
