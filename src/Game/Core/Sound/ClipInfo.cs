/*
 * Plays one sound clip through a pool of sources that grows but never shrinks. Play takes an idle
 * source from the pool, or makes one when there is no limit, and sets it up afresh; SetMaxChannel
 * fills the pool ahead of time. The volume, pitch and stop methods act on the sources that exist
 * at that moment.
 */
namespace ZelqModule.QNSound;

/// <summary>One clip with the sources that play it, which are made when they are needed.</summary>
[NonTryCatchable]
public sealed class ClipInfo
{
    readonly List<SoundSource> sources = [];
    readonly string name;
    readonly SoundClip clip;
    int maxCnt;
    bool activationAsserted, enablementAsserted;
    double lastPlayTime;

    public ClipInfo(string name, SoundClip clip, int max = 0)
    {
        this.name = name;
        this.clip = clip;
        // Comes after the name is set, because sources made here are named after it.
        SetMaxChannel(max);
    }

    /// <summary>How many sources may play it at once; 0 for any number. Those that are there stay.</summary>
    public void SetMaxChannel(int max)
    {
        maxCnt = max;
        // Makes the sources now, since Play makes none while a limit is set: a max of 3 asks for
        // index 2 and so fills 0 to 2.
        if (max > 0)
            GetPlayer(max - 1);
    }

    public SoundSource GetPlayer(int idx = 0)
    {
        while (sources.Count <= idx)
            MakeSource();
        return sources[idx];
    }

    SoundSource MakeSource()
    {
        var source = new GameObject($"{name}_{sources.Count}", QNSound.soundParent).Add<SoundSource>();
        source.Volume = 0;
        sources.Add(source);
        return source;
    }

    /// <summary>
    /// Lasts only until the next Play on a source, which sets its own volume and pitch.
    /// </summary>
    public void SetVolume(float vol) => sources.ForEach(source => source.Volume = vol);

    public void SetPitch(float amount) => sources.ForEach(source => source.Pitch = amount);

    public void Stop()
    {
        foreach (var source in sources)
        {
            if (!source.IsPlaying)
                continue;
            source.Volume = 0;
            source.Stop();
        }
    }

    public bool IsPlaying => sources.Exists(IsHeard);

    /// <summary>
    /// A source playing at volume 0 doesn't count as heard, though Play still treats it as busy.
    /// </summary>
    bool IsHeard(SoundSource source)
    {
        if (!source.gameObject.ActiveInHierarchy)
            AssertOnce(ref activationAsserted, "is not active");
        else if (!source.Enabled)
            AssertOnce(ref enablementAsserted, "is not enabled");
        else
            return source.Volume > 0 && source.IsPlaying;
        return false;
    }

    /// <summary>
    /// The flags belong to the clip, so each kind of fault is reported once, not once per source.
    /// </summary>
    void AssertOnce(ref bool asserted, string fault)
    {
        if (!asserted)
            Debugger.Assert(false, $"The source of the clip {name} {fault}. maxCnt : {maxCnt}");
        asserted = true;
    }

    /// <summary>False when it came too early or no source is free.</summary>
    public bool Play(float volume, bool loop, float pitch = 1, float minimumInterval = 0)
    {
        // With an interval of 0.5 and a last play at 10.0, a call at 10.3 is refused and one at
        // 10.5 goes on. Refused calls don't restart the wait.
        if (Time.Now - lastPlayTime < minimumInterval)
            return false;

        var source = sources.Find(idle => idle.IsActiveAndEnabled && !idle.IsPlaying);
        if (source == null && maxCnt > 0)
        {
            if (QNSound.Instance.warnOnSkip)
                Debugger.Warning($"QNSoundHelper : ChannelCount({maxCnt}) for clip[{name}] exceeded. skipping..");
            return false;
        }

        source = source.Live() ?? MakeSource();
        // A reused source still has the settings of its last use, perhaps volume 0 from Stop, so
        // all are set before it starts.
        source.Clip = clip;
        source.Loop = loop;
        source.Volume = volume;
        source.Pitch = pitch;
        source.Play();
        lastPlayTime = Time.Now;
        return true;
    }
}
