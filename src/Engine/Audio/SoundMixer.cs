namespace Orbolo.Engine;

/// <summary>
/// How loud, how high and where a source sounds. A pitch of 2 is an octave up and twice as fast; pan goes from -1, left, to 1.
/// </summary>
readonly record struct SoundSettings(float Volume = 1, float Pitch = 1, float Pan = 0)
{
    public SoundSettings() : this(Volume: 1) { }
}

/// <summary>
/// Mixes up to 32 sounds into one stereo stream. The game changes it from the main thread while the sound device asks for
/// samples from its own; a lock that both hold for microseconds keeps them apart. Nothing here allocates after the start.
/// </summary>
sealed class SoundMixer
{
    internal const int Rate = 48000;
    const int VoiceCount = 32;

    /// <summary>A changed volume is reached after this many frames, 5 ms.</summary>
    const int Chunk = 240;

    readonly Lock gate = new();
    readonly Voice[] voices = [.. Enumerable.Range(0, VoiceCount).Select(_ => new Voice())];
    float reachedVolume = 1;

    /// <summary>Applies to everything that is heard.</summary>
    internal float Volume { get; set; } = 1;

    /// <summary>All sounds stand still, and go on later where they stopped.</summary>
    internal bool IsPaused { get; set; }

    /// <summary>Somebody hears it, so music is read while it plays.</summary>
    internal bool IsHeard { get; set; } = true;

    /// <summary>Starts an owner's own sound, in place of the one it played before.</summary>
    internal void Play(object owner, SoundClip clip, in SoundSettings settings, bool loop, float seconds = 0)
    {
        lock (gate)
        {
            if (Find(owner) is { } before)
                before.Owner = null;
            Start(owner, clip, settings, loop, Math.Clamp(seconds * clip.Rate, 0, clip.FrameCount - 1));
        }
    }

    /// <summary>Starts a sound that may overlap with all others of its owner.</summary>
    internal void PlayOnce(object owner, SoundClip clip, in SoundSettings settings, float gain)
    {
        lock (gate)
        {
            // What was asked for during a pause would go off all at once after it.
            if (IsPaused || Start(owner, clip, settings, loop: false, position: 0) is not { } voice)
                return;
            voice.IsOneShot = true;
            voice.Gain = gain;
        }
    }

    Voice? Start(object owner, SoundClip clip, in SoundSettings settings, bool loop, double position)
    {
        // When all are in use, the sound that is nearest to its end is missed least. A loop never gives way.
        var voice = voices[0];
        foreach (var other in voices)
            if (other.Progress > voice.Progress)
                voice = other;
        if (voice.Loop && !voice.IsFree)
            return null;
        voice.Start(clip, owner, position);
        if (IsHeard)
            voice.Open();
        voice.Loop = loop;
        voice.IsOneShot = false;
        voice.Gain = 1;
        voice.Set(settings);
        return voice;
    }

    /// <summary>Applies to the owner's sound and its one-shots, also to those that play already.</summary>
    internal void Set(object owner, in SoundSettings settings)
    {
        lock (gate)
            foreach (var voice in voices)
                if (voice.Owner == owner)
                    voice.Set(settings);
    }

    internal void SetLoop(object owner, bool loop)
    {
        lock (gate)
            if (Find(owner) is { } voice)
                voice.Loop = loop;
    }

    internal void SetPaused(object owner, bool isPaused)
    {
        lock (gate)
            foreach (var voice in voices)
                if (voice.Owner == owner)
                    voice.IsPaused = isPaused;
    }

    /// <summary>Ends everything that the owner plays, within 5 ms, which is just not heard as a click.</summary>
    internal void Stop(object owner)
    {
        lock (gate)
            foreach (var voice in voices)
                if (voice.Owner == owner)
                    voice.Owner = null;
    }

    internal void StopAll()
    {
        lock (gate)
            foreach (var voice in voices)
                voice.Owner = null;
    }

    /// <summary>Where the owner's own sound is, in seconds, or null when none plays.</summary>
    internal float? TimeOf(object owner)
    {
        lock (gate)
            return Find(owner) is { Clip: { } clip } voice ? (float)(voice.Position / clip.Rate) : null;
    }

    internal bool IsPlaying(object owner)
    {
        lock (gate)
            return Find(owner) is { IsPaused: false };
    }

    Voice? Find(object owner)
    {
        foreach (var voice in voices)
            if (voice.Owner == owner && !voice.IsOneShot)
                return voice;
        return null;
    }

    /// <summary>Fills the buffer, left and right in turn.</summary>
    internal void Render(Span<float> stereo)
    {
        lock (gate)
            while (stereo.Length > 0)
            {
                var part = stereo[..Math.Min(stereo.Length, 2 * Chunk)];
                part.Clear();
                foreach (var voice in voices)
                    if (!voice.IsFree)
                        voice.Mix(part, IsPaused);
                Finish(part);
                stereo = stereo[part.Length..];
            }
    }

    /// <summary>Lets time pass without sound.</summary>
    internal void Skip(int frames)
    {
        lock (gate)
            foreach (var voice in voices)
                if (!voice.IsFree)
                    voice.Skip(frames, IsPaused);
    }

    /// <summary>Reads the samples of everything that plays.</summary>
    internal void Decode()
    {
        foreach (var voice in voices)
            voice.Fill();
    }

    void Finish(Span<float> part)
    {
        var step = (Volume - reachedVolume) / part.Length;
        for (var i = 0; i < part.Length; i++)
        {
            part[i] = Limit(part[i] * reachedVolume);
            reachedVolume += step;
        }
        reachedVolume = Volume;
    }

    /// <summary>Leaves quiet samples alone and bends the peaks, so that many sounds at once never crackle.</summary>
    internal static float Limit(float sample)
    {
        const float Knee = 0.7f;
        var size = Math.Abs(sample);
        return size <= Knee ? sample : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((size - Knee) / (1 - Knee)), sample);
    }
}
