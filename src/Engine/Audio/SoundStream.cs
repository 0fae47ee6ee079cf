namespace Orbolo.Engine;

/// <summary>
/// A long piece on its way to a voice. A thread of its own reads it some seconds ahead, again and again from the beginning, so that
/// music takes one megabyte and not thirty.
/// </summary>
sealed class SoundStream
{
    /// <summary>More than five seconds. A power of two, as a frame lies at its number in these last bits.</summary>
    internal const int Frames = 1 << 18;

    const int Part = Frames / 8;

    static readonly List<SoundStream> open = [];
    static readonly AutoResetEvent isWanted = new(false);
    static Thread? reader;

    readonly Lock gate = new();
    readonly SoundClip clip;
    ISoundDecoder? decoder;
    int place;
    long read, played;
    bool isDamaged;
    volatile bool isClosed;

    /// <param name="start">The first frame that is heard.</param>
    internal SoundStream(SoundClip clip, int start)
    {
        this.clip = clip;
        decoder = clip.Open();
        Samples = new short[Frames * clip.Channels];
        read = played = start;
    }

    internal short[] Samples { get; }

    /// <summary>So many frames have been read since the beginning of the first round.</summary>
    internal long Read => Volatile.Read(ref read);

    /// <summary>Has the thread read it from now on.</summary>
    internal void Begin()
    {
        lock (open)
        {
            open.Add(this);
            if (reader is null)
            {
                reader = new(ReadAll) { IsBackground = true, Name = "Music" };
                reader.Start();
            }
        }
        isWanted.Set();
    }

    /// <summary>All frames before this one have been heard.</summary>
    internal void Pass(long frame)
    {
        var isNext = frame / Part != played / Part;
        Volatile.Write(ref played, frame);
        if (isNext)
            isWanted.Set();
    }

    internal void Close()
    {
        isClosed = true;
        isWanted.Set();
    }

    static void ReadAll()
    {
        while (isWanted.WaitOne())
        {
            SoundStream[] all;
            lock (open)
            {
                open.RemoveAll(static stream => stream.isClosed);
                all = [.. open];
            }
            foreach (var stream in all)
                stream.Fill();
        }
    }

    /// <summary>Reads as far ahead as there is room.</summary>
    internal void Fill()
    {
        lock (gate)
        {
            while (place < read % clip.FrameCount)
                place += Decode(Samples.AsSpan(0, CountOf((int)(read % clip.FrameCount) - place)));
            while (!isClosed && read - Volatile.Read(ref played) <= Frames - Part)
            {
                var at = (int)(read & (Frames - 1));
                var count = Decode(Samples.AsSpan(at * clip.Channels, CountOf(Math.Min(Frames - at, clip.FrameCount - place))));
                place += count;
                Volatile.Write(ref read, read + count);
                if (place == clip.FrameCount)
                {
                    place = 0;
                    decoder = clip.Open();
                }
            }
        }
    }

    int CountOf(int frames) => Math.Min(frames, Part) * clip.Channels;

    /// <summary>Answers how many frames there were. What is missing at the end or in a damaged file is silent.</summary>
    int Decode(Span<short> part)
    {
        var count = 0;
        try
        {
            count = decoder?.Read(part) ?? 0;
        }
        catch (Exception exception)
        {
            if (!isDamaged)
                EngineLog.Error(clip.DamageAfter(place, exception));
            isDamaged = true;
            decoder = null;
        }
        if (count == 0)
            part.Clear();
        return (count == 0 ? part.Length : count) / clip.Channels;
    }
}
