namespace Orbolo.Engine;

/// <summary>
/// A sound or a piece of music that can be played. Its length is known at once; its samples are read on first use, on a
/// worker, and a sound that plays meanwhile starts as soon as the first of them are there.
/// </summary>
public sealed class SoundClip
{
    static readonly Dictionary<string, SoundClip> known = [];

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

    /// <summary>
    /// The sound under a path without ending, such as "Sound/bubble_pop1", in the content folder; always the same object for
    /// the same path. Null when there is none or it can't be read, which the log then says.
    /// </summary>
    public static SoundClip? Load(string path)
    {
        if (known.TryGetValue(path, out var clip)) return clip;
        var file = Path.Combine(Storage.ContentFolder, path);
        try
        {
            if ((Storage.Read(file + ".ogg") ?? Storage.Read(file + ".wav")) is not { } bytes) return null;
            return known[path] = Read(Path.GetFileName(path), bytes);
        }
        catch (InvalidDataException exception)
        {
            EngineLog.Error($"The sound {file} can't be played. Build the content anew. {exception.Message}");
            return null;
        }
    }

    /// <summary>Reads an OGG Vorbis or WAV file.</summary>
    /// <exception cref="InvalidDataException">The file is neither, or it is damaged.</exception>
    public static SoundClip Read(string name, byte[] file) => new(name, SoundDecoder.For(file));

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)FrameCount / Rate;

    internal int Rate { get; }
    internal int Channels { get; }

    /// <summary>How many samples each channel has.</summary>
    internal int FrameCount { get; }

    /// <summary>The samples of all channels in turn; the first <see cref="Ready"/> frames of them can be played.</summary>
    internal short[] Samples { get; private set; } = [];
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

    internal static void Reset() => known.Clear();
}
