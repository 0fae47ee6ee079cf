namespace Orbolo.Engine;

/// <summary>
/// Plays one clip at a time, and any number of one-shots beside it. Its volume, pitch and pan apply to both. Switched off
/// or destroyed, it falls silent.
/// </summary>
public sealed class SoundSource : Component
{
    SoundClip? clip;
    bool loop;
    float volume = 1, pitch = 1, pan;
    [NotCopied] bool isPaused;

    /// <summary>The clip that <see cref="Play"/> starts. Another one ends what plays.</summary>
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            Stop();
            clip = value;
        }
    }

    public bool Loop
    {
        get => loop;
        set => SoundOutput.Mixer.SetLoop(this, loop = value);
    }

    /// <summary>From 0 to 1. A step from frame to frame isn't heard, so a fade is a tween of this.</summary>
    public float Volume { get => volume; set => Set(ref volume, Math.Clamp(value, 0, 1)); }

    /// <summary>2 is an octave higher and twice as fast, at most three octaves; 0 stands still.</summary>
    public float Pitch { get => pitch; set => Set(ref pitch, Math.Clamp(value, 0, 8)); }

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan { get => pan; set => Set(ref pan, Math.Clamp(value, -1, 1)); }

    /// <summary>True while its clip plays; one-shots don't count.</summary>
    public bool IsPlaying => SoundOutput.Mixer.IsPlaying(this);

    /// <summary>Where the clip is, in seconds.</summary>
    public float Time
    {
        get => SoundOutput.Mixer.TimeOf(this) ?? 0;
        set
        {
            if (SoundOutput.Mixer.TimeOf(this) is null)
                return;
            Start(value);
            if (isPaused)
                SetPaused(true);
        }
    }

    SoundSettings Settings => new(volume, pitch, pan);

    /// <summary>Starts the clip from its beginning, or goes on after <see cref="Pause"/>.</summary>
    public void Play()
    {
        if (!isPaused)
            Start(seconds: 0);
        else
            SetPaused(false);
    }

    void Start(float seconds)
    {
        if (clip is null || !IsActiveAndEnabled)
            return;
        SoundOutput.Prepare(clip);
        SoundOutput.Mixer.Play(this, clip, Settings, loop, seconds);
    }

    /// <summary>Plays a clip once, over whatever else this source plays.</summary>
    public void PlayOnce(SoundClip once, float gain = 1)
    {
        if (!IsActiveAndEnabled)
            return;
        SoundOutput.Prepare(once);
        SoundOutput.Mixer.PlayOnce(this, once, Settings, gain);
    }

    public void Pause()
    {
        if (IsPlaying)
            SetPaused(true);
    }

    /// <summary>Ends the clip and all one-shots.</summary>
    public void Stop()
    {
        isPaused = false;
        SoundOutput.Mixer.Stop(this);
    }

    protected internal override void OnDisable() => Stop();

    void SetPaused(bool value) => SoundOutput.Mixer.SetPaused(this, isPaused = value);

    void Set(ref float field, float value)
    {
        field = value;
        SoundOutput.Mixer.Set(this, Settings);
    }
}
