namespace Orbolo.Engine;

/// <summary>One sound that plays: its place in the clip and how it goes into the mix.</summary>
sealed class Voice
{
    const float Scale = 1f / 32768;

    float left, right;
    bool isNew;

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
    }

    internal void Set(in SoundSettings settings) => (volume, pitch, pan) = settings;

    void End()
    {
        Clip = null;
        Owner = null;
    }

    /// <summary>Adds the next frames to a stereo buffer. Changed volumes are reached at its end, so that steps aren't heard.</summary>
    internal void Mix(Span<float> stereo, bool isHeld)
    {
        var clip = Clip!;
        var isFading = Owner is null || IsPaused || isHeld;
        if (isFading && left == 0 && right == 0)
        {
            if (Owner is null) End();
            return;
        }
        var loud = isFading ? 0 : Gain * volume * Scale;
        var (toLeft, toRight) = (loud * Math.Min(1, 1 - pan), loud * Math.Min(1, 1 + pan));
        if (isNew) (left, right, isNew) = (toLeft, toRight, false);

        var frames = stereo.Length / 2;
        var (leftStep, rightStep) = ((toLeft - left) / frames, (toRight - right) / frames);
        var (samples, channels, ready, last) = (clip.Samples, clip.Channels, clip.Ready, clip.FrameCount - 1);
        var step = StepOf(clip);
        for (var i = 0; i < frames; i++)
        {
            var at = (int)Position;
            if (at >= ready) break;
            var next = at < last ? Math.Min(at + 1, ready - 1) : Loop ? 0 : at;
            var part = (float)(Position - at);
            (at, next) = (at * channels, next * channels);
            stereo[2 * i] += left * (samples[at] + part * (samples[next] - samples[at]));
            (at, next) = (at + channels - 1, next + channels - 1);
            stereo[2 * i + 1] += right * (samples[at] + part * (samples[next] - samples[at]));
            left += leftStep;
            right += rightStep;
            if (!Move(step)) return;
        }
        (left, right) = (toLeft, toRight);
    }

    /// <summary>Goes on in the clip without being heard.</summary>
    internal void Skip(int frames, bool isHeld)
    {
        if (Owner is null) End();
        else if (!IsPaused && !isHeld) Move(frames * StepOf(Clip!));
    }

    double StepOf(SoundClip clip) => (double)pitch * clip.Rate / SoundMixer.Rate;

    bool Move(double step)
    {
        Position += step;
        var length = Clip!.FrameCount;
        if (Position < length) return true;
        if (Loop) Position %= length;
        else End();
        return Loop;
    }
}
