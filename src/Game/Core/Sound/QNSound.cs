namespace ZelqModule.QNSound;

/// <summary>Plays the clips that the table "QNSoundSettings" lists, by their names.</summary>
[NonTryCatchable]
public sealed partial class QNSound
{
    const string themeSettingsAssetName = "QNSoundSettings";

    static QNSound? instance;

    /// <summary>Above all sources of the package.</summary>
    public static Transform? soundParent;

    readonly Dictionary<string, ClipInfo> clipDic = [];
    readonly List<ClipInfo?> clipsForBGM = [];

    /// <summary>The paths of the clips by the names under which they are played.</summary>
    public Dictionary<string, string>? audioClips;

    /// <summary>Log when no source is free for a clip.</summary>
    public bool warnOnSkip = true;

    public static QNSound Instance => instance ??= Load();

    /// <summary>A damaged table must not take the player's switches with it.</summary>
    static QNSound Load()
    {
        var text = DataFile.Load(themeSettingsAssetName);
        if (Json.Default.TryRead<QNSound>(text, out var settings))
            return settings!;
        if (text is not null)
            Debugger.LogError($"QNSound: the table {themeSettingsAssetName} is damaged. Build the content again.");
        return new();
    }

    public void Initialize()
    {
        if (audioClips is null)
            return;
        if (soundParent == null)
        {
            var parent = new GameObject("+QNSound");
            parent.KeepAcrossScenes();
            soundParent = parent.transform;
        }
        foreach (var (name, path) in audioClips)
            if (Assets.Load<SoundClip>(path) is { } clip)
                clipDic[name] = new(name, clip);
    }

    ClipInfo? Find(string clipName)
    {
        if (clipDic.TryGetValue(clipName, out var info))
            return info;
        Debugger.Assert(false, "Can't found audio clip - " + clipName);
        return null;
    }

    public void Play(string clipName, float volume = 1, bool loop = false, float pitch = 1, float interval = 0) =>
        Find(clipName)?.Play(volume, loop, pitch, interval);

    public void Stop(string clipName) => Find(clipName)?.Stop();

    /// <summary>Music too.</summary>
    public void StopAll()
    {
        foreach (var info in clipDic.Values)
            info.Stop();
    }

    public bool IsPlaying(string clipName) => Find(clipName)?.IsPlaying ?? false;

    public void SetMaxChannelForClip(string clipName, int maxChn) => Find(clipName)?.SetMaxChannel(maxChn);

    /// <summary>With a fade, only the clip's first source changes.</summary>
    public void SetPitch(string clipName, float amount, bool useFade = true)
    {
        if (Find(clipName) is not { } info)
            return;

        var id = "SetPitch_" + clipName;
        Tweens.Complete(id);
        if (!useFade)
        {
            info.SetPitch(amount);
            return;
        }
        var source = info.GetPlayer();
        Tween.Value(source.Pitch, amount, FadeSeconds, pitch => source.Pitch = pitch).Id(id);
    }

    public void SetVolumeSFX(float volumeSFX)
    {
        foreach (var info in clipDic.Values)
            if (!clipsForBGM.Contains(info))
                info.SetVolume(volumeSFX);
    }
}
