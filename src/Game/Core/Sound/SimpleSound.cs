/*
 * Plays effects, loops and music through sources on one object, which Initialize makes on first
 * use and which outlives the scenes. Single effects share SFXAudioSource, and the ClipInfo of each
 * decides whether another start is heard. Each loop has a source of its own from SFXLoopPool,
 * listed by path in LoopingSFXSources until it is stopped. A request held back by a switch, a
 * limit or an interval returns Success; an effect or loop whose clip can't be loaded returns Fail.
 */
namespace Orbolo;

/// <summary>
/// The game's sounds and music. An effect is heard once when it is asked for many times at once; a loop is one loop however
/// often it is started; music gives way to other music.
/// </summary>
public static partial class SimpleSound
{
    static readonly Dictionary<string, SoundClip> BGMDict = [];
    static readonly Dictionary<string, ClipInfo> SFXDict = [];
    /// <summary>
    /// Loops that haven't been stopped. One that is fading out is no longer here.
    /// </summary>
    static readonly Dictionary<string, SoundSource> LoopingSFXSources = [];
    /// <summary>
    /// All sources ever made for loops, busy or idle; they are used again, not destroyed.
    /// </summary>
    static readonly List<SoundSource> SFXLoopPool = [];
    static GameObject? AudioSources;
    /// <summary>
    /// Null until Initialize has run, so a method that uses the sources calls it first or checks
    /// AudioSources.
    /// </summary>
    static SoundSource BGMAudioSource = null!;
    static SoundSource SFXAudioSource = null!;

    /// <summary>One effect, and when it was last started.</summary>
    sealed class ClipInfo(SoundClip clip)
    {
        const float CountedSeconds = 0.1f;

        /// <summary>
        /// Oldest first, in unscaled time.
        /// </summary>
        readonly Queue<double> starts = new();

        public readonly SoundClip clip = clip;

        /// <summary>So many starts are heard within a tenth of a second.</summary>
        public int MaxChannel = 1;

        /// <summary>In game time.</summary>
        public double LastPlayTime;

        /// <summary>
        /// Reading it also drops the starts that are too old. With starts at 5.00 and 5.06, a read
        /// at 5.12 removes the first, 0.12 seconds old, keeps the second and returns 1.
        /// </summary>
        public int PlayingCount
        {
            get
            {
                while (starts.TryPeek(out var start) && Time.Unscaled - start >= CountedSeconds)
                    starts.Dequeue();
                return starts.Count;
            }
        }

        public void CountStart()
        {
            // Two clocks: the minimum interval follows game time, while the limit on simultaneous
            // starts must also work when the game is slowed or halted.
            LastPlayTime = Time.Now;
            starts.Enqueue(Time.Unscaled);
        }
    }

    static ZelqResult Initialize()
    {
        if (AudioSources != null)
            return ZelqResult.Success;
        AudioSources = new GameObject(nameof(SimpleSound));
        AudioSources.KeepAcrossScenes();
        BGMAudioSource = AudioSources.Add<SoundSource>();
        SFXAudioSource = AudioSources.Add<SoundSource>();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Opens the effects of a folder on workers, so that the first use of one doesn't wait for the disk. Music stays closed.
    /// </summary>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> OpenEffectsAsync(string folder)
    {
        var paths = await Workers.Run(() => Assets.List<SoundClip>(folder));
        // Skips a path such as "Sound/BGM/theme" and keeps "Sound/icon_add".
        foreach (var path in paths.Where(static path => !path.Contains("/BGM/", StringComparison.Ordinal)))
        {
            // The effect may be played for the first time while this waits. TryAdd then keeps the
            // entry that is there, with its limit and its counted starts.
            if (!SFXDict.ContainsKey(path) && await Assets.LoadAsync<SoundClip>(path) is { } clip)
                SFXDict.TryAdd(path, new(clip));
        }
        return ZelqResult.Success;
    }

    /// <param name="minimumInterval">Seconds of game time until it is heard again.</param>
    public static ZelqResult Play(string resourcePath, float minimumInterval = 0, float volume = 1)
    {
        Initialize();
        if (!QNSoundHelper.EnableSFX)
            return ZelqResult.Success;
        if (!TryGetEffect(resourcePath, "SimpleSound.Play", out var info, out var missing))
            return missing;
        // With a limit of 1, a start at 3.00 swallows a request at 3.05 but not one at 3.12.
        if (info.PlayingCount >= info.MaxChannel || Time.Now - info.LastPlayTime < minimumInterval)
            return ZelqResult.Success;

        // Requests that were turned down aren't counted, so asking constantly doesn't keep an
        // effect silent.
        info.CountStart();
        SFXAudioSource.PlayOnce(info.clip, volume);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Loads the effect if need be, because the limit lives in its ClipInfo. A limit of 0 mutes it,
    /// since a count of 0 already reaches it.
    /// </summary>
    public static ZelqResult SetMaxChannelForClip(string resourcePath, int maxChannel)
    {
        Initialize();
        if (!TryGetEffect(resourcePath, "SimpleSound.SetMaxChannelForClip", out var info, out var missing))
            return missing;
        info.MaxChannel = maxChannel;
        return ZelqResult.Success;
    }

    /// <summary>Goes on until <see cref="StopLooping"/>. One that runs keeps its volume.</summary>
    public static ZelqResult PlayLooping(string resourcePath, float volume = 1)
    {
        Initialize();
        if (!QNSoundHelper.EnableSFX || LoopingSFXSources.ContainsKey(resourcePath))
            return ZelqResult.Success;
        if (!TryLoad(resourcePath, "SimpleSound.PlayLooping", out var clip, out var missing))
            return missing;

        // A source that is still fading out counts as playing and isn't taken, so its fade can't
        // touch the new loop.
        var source = SFXLoopPool.Find(idle => !idle.IsPlaying);
        if (source == null)
            SFXLoopPool.Add(source = AudioSources!.Add<SoundSource>());
        Start(source, clip, loop: true, volume);
        LoopingSFXSources[resourcePath] = source;
        return ZelqResult.Success;
    }

    public static ZelqResult StopLooping(string resourcePath, float fadeSec = 0)
    {
        // The path is freed at once, not at the end of the fade, so the same loop can be started
        // again meanwhile on another source.
        if (AudioSources == null || !LoopingSFXSources.Remove(resourcePath, out var source))
            return ZelqResult.Success;

        Tweens.Kill(source);
        if (fadeSec > 0)
            Fade(source, 0, fadeSec).OnComplete(() => Silence(source));
        else
            Silence(source);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Lets go of the clip too, so that an idle source in the pool doesn't hold on to it.
    /// </summary>
    static void Silence(SoundSource source)
    {
        source.Stop();
        source.Clip = null;
    }

    static void Start(SoundSource source, SoundClip clip, bool loop, float volume)
    {
        source.Clip = clip;
        source.Loop = loop;
        source.Volume = volume;
        source.Play();
    }

    /// <summary>
    /// The source as id is what lets Tweens.Kill find the fade later.
    /// </summary>
    static Tween Fade(SoundSource source, float volume, float seconds) => Tween.Volume(source, volume, seconds).Id(source);

    /// <summary>
    /// On true, info is set and missing is empty; on false, missing holds the failure and info must
    /// not be used. The operation only names the caller in the message.
    /// </summary>
    static bool TryGetEffect(string resourcePath, string operation, out ClipInfo info, out ZelqResult missing)
    {
        missing = default;
        if (SFXDict.TryGetValue(resourcePath, out info!))
            return true;
        if (!TryLoad(resourcePath, operation, out var clip, out missing))
            return false;
        SFXDict[resourcePath] = info = new(clip);
        return true;
    }

    static bool TryLoad(string resourcePath, string operation, out SoundClip clip, out ZelqResult missing)
    {
        clip = Assets.Load<SoundClip>(resourcePath)!;
        missing = clip is null ? new(ZelqResultType.Fail, "Have To Monitor") : default;
        // CheckAssert reports a failed condition as true, hence the negation: callers take true
        // for a loaded clip.
        return !DebugWrapper.CheckAssert(clip is not null, () => $"{operation}::there is no such sound: {resourcePath}");
    }
}
