namespace Orbolo.Engine;

/// <summary>One sound that plays: its place in the clip and how it goes into the mix.</summary>
sealed class Voice
{
    const float Scale = 1f / 32768;

    float left, right;
    bool isNew;

    // A piece that is read while it plays, and the frames of its rounds that are over.
    SoundStream? stream;
    long passed;

    internal SoundClip? Clip { get; private set; }

    /// <summary>Who may still change this voice. Without an owner it only fades out.</summary>
    internal object? Owner;
    internal bool IsOneShot, IsPaused, Loop;
    internal float Gain;
    float volume, pitch, pan;

    /// <summary>The next frame of the clip, with a fraction when the pitch isn't 1.</summary>
    internal double Position;

    internal bool IsFree => Clip is null;

    /// <summary>How much of the sound is over, from 0 to 1; a loop is always at its beginning.</summary>
    internal double Progress => Clip is null ? 1 : Loop ? 0 : Position / Clip.FrameCount;

    internal void Start(SoundClip clip, object owner, double position)
    {
        Clip = clip;
        Owner = owner;
        Position = position;
        IsPaused = false;
        // A sound begins at full strength, or its attack would be lost; one that begins in its middle is eased in.
        isNew = position == 0;
        left = right = 0;
        Drop();
    }

    /// <summary>Has a long piece read from where it is now. Everything else has its samples already, or gets them.</summary>
    internal void Open()
    {
        if (stream is not null || Clip is not { IsStreamed: true } clip)
            return;
        stream = new(clip, (int)Position);
        stream.Begin();
    }

    /// <summary>Reads what comes next, and returns when it is there.</summary>
    internal void Fill()
    {
        Open();
        stream?.Fill();
        Clip?.Decode().Wait();
    }

    void Drop()
    {
        stream?.Close();
        stream = null;
        passed = 0;
    }

    internal void Set(in SoundSettings settings) => (volume, pitch, pan) = settings;

    void End()
    {
        Clip = null;
        Owner = null;
        Drop();
    }

    /// <summary>Adds the next frames to a stereo buffer. Changed volumes are reached at its end, so that steps aren't heard.</summary>
    internal void Mix(Span<float> stereo, bool isHeld)
    {
        var isFading = Owner is null || IsPaused || isHeld;
        if (isFading && left == 0 && right == 0)
        {
            if (Owner is null)
                End();
            return;
        }
        var loud = isFading ? 0 : Gain * volume * Scale;
        var toLeft = loud * Math.Min(1, 1 - pan);
        var toRight = loud * Math.Min(1, 1 + pan);
        if (isNew)
        {
            left = toLeft;
            right = toRight;
            isNew = false;
        }

        var frames = stereo.Length / 2;
        if (!AddFrames(stereo, (toLeft - left) / frames, (toRight - right) / frames))
            return;
        left = toLeft;
        right = toRight;
    }

    /// <summary>False when the sound is over.</summary>
    /// <param name="leftStep">How much louder each frame is than the last.</param>
    bool AddFrames(Span<float> stereo, float leftStep, float rightStep)
    {
        var clip = Clip!;
        // First what is ready, then the samples: a worker that reads the clip meanwhile sets them the other way round.
        var ready = stream is null ? clip.Ready : (int)(stream.Read - passed);
        var samples = stream?.Samples ?? clip.Samples;
        var channels = clip.Channels;
        var length = clip.FrameCount;
        // The samples of a stream go round in a ring.
        var (first, last) = stream is null ? (0, -1) : ((int)(passed & (SoundStream.Frames - 1)), SoundStream.Frames - 1);
        var position = Position;
        var step = StepOf(clip);
        for (var i = 0; i < stereo.Length; i += 2)
        {
            var at = (int)position;
            if (at >= ready)
                break;
            var next = at + 1 < length ? at + 1 : !Loop ? at : stream is null ? 0 : at + 1;
            var part = (float)(position - at);
            next = first + (next < ready ? next : at) & last;
            at = first + at & last;
            var from = samples[at * channels];
            var to = samples[next * channels];
            stereo[i] += left * (from + part * (to - from));
            if (channels == 2)
            {
                from = samples[2 * at + 1];
                to = samples[2 * next + 1];
            }
            stereo[i + 1] += right * (from + part * (to - from));
            left += leftStep;
            right += rightStep;
            position += step;
            if (position < length)
                continue;
            if (!Loop)
            {
                End();
                return false;
            }
            position %= length;
            if (stream is null)
                continue;
            passed += length;
            ready -= length;
            first = (int)(passed & last);
        }
        Position = position;
        stream?.Pass(passed + (int)position);
        return true;
    }

    /// <summary>Goes on in the clip without being heard.</summary>
    internal void Skip(int frames, bool isHeld)
    {
        if (Owner is null)
            End();
        else if (!IsPaused && !isHeld)
        {
            Position += frames * StepOf(Clip!);
            if (Position < Clip!.FrameCount)
                return;
            if (Loop)
                Position %= Clip.FrameCount;
            else
                End();
        }
    }

    double StepOf(SoundClip clip) => (double)pitch * clip.Rate / SoundMixer.Rate;
}
