/*
 * Plays background music on numbered channels; clipsForBGM keeps, per channel, the clip it was
 * last given. A start looks the clip up by name, puts it in the slot, and then either switches at
 * once or builds one tween sequence of fade-out, silence and fade-in. The sequence carries an id
 * made from the channel number, so that the next start or stop on that channel can end it first.
 * Stopping leaves the clip in its slot.
 */
namespace ZelqModule.QNSound;

// Music has numbered channels. Each holds one clip, which gives way to the next with a fade.
public sealed partial class QNSound
{
    internal const float FadeSeconds = 0.5f;
    const float SilenceSeconds = 0.3f;

    /// <summary>Of the first channel; writing it changes all of them.</summary>
    public float VolumeOfBGM
    {
        get => MusicOf(0)?.GetPlayer().Volume ?? 0;
        set => SetVolumeBGM(value);
    }

    public void SetVolumeBGM(float volumeBGM)
    {
        foreach (var info in clipsForBGM)
            if (info is not null)
                info.GetPlayer().Volume = volumeBGM;
    }

    public bool IsPlayingBGM(int channel = 0) => MusicOf(channel)?.IsPlaying ?? false;

    /// <summary>
    /// Null for a channel never used as well as for one whose clip wasn't found. The channel must
    /// not be negative.
    /// </summary>
    ClipInfo? MusicOf(int channel) => channel < clipsForBGM.Count ? clipsForBGM[channel] : null;

    static string FadeOf(int channel) => $"BGM_Fade_{channel}";

    public void PlayBGM(string clipName, float volume = 1, int channel = 0, bool loop = true, bool useFade = true)
    {
        // Fills up with empty slots: channel 2 on an empty list adds three.
        while (clipsForBGM.Count <= channel)
            clipsForBGM.Add(null);
        var previous = clipsForBGM[channel];
        // Leaves before the slot is written, so that an unknown name doesn't disturb the music
        // that plays.
        if (Find(clipName) is not { } current)
        {
            Debugger.LogError("QNSound.PlayBGM fail : clip not found " + clipName);
            return;
        }

        clipsForBGM[channel] = current;
        // Without callbacks, because a clip still waiting in the older sequence must not be
        // started now.
        Tweens.Complete(FadeOf(channel), withCallbacks: false);
        if (!useFade)
        {
            previous?.Stop();
            current.Play(volume, loop);
            return;
        }

        var fade = Tween.Sequence();
        // After music that plays, the new clip starts 0.5 + 0.3 = 0.8 seconds later; on a quiet
        // channel it starts at once.
        if (previous is { IsPlaying: true })
        {
            if (previous == current)
            {
                fade.Append(Tween.Volume(current.GetPlayer(), volume, FadeSeconds)).Id(FadeOf(channel));
                return;
            }
            fade.Append(Tween.Volume(previous.GetPlayer(), 0, FadeSeconds)).Wait(SilenceSeconds).Call(previous.Stop);
        }
        // Not from nothing: a silent source doesn't count as playing, and could not be stopped again.
        fade.Call(() => current.Play(volume, loop)).Append(Tween.Volume(current.GetPlayer(), volume, FadeSeconds).From(volume / 100))
            .Id(FadeOf(channel));
    }

    public void StopBGM(int channel = 0, bool useFade = true, float fadeTime = FadeSeconds)
    {
        if (channel >= clipsForBGM.Count)
            return;
        // A slot is empty when the list grew past it or its clip wasn't found.
        if (clipsForBGM[channel] is not { } info)
        {
            Debugger.Assert(false, "");
            return;
        }
        if (!info.IsPlaying)
            return;

        Tweens.Complete(FadeOf(channel), withCallbacks: false);
        if (useFade)
            Tween.Sequence().Append(Tween.Volume(info.GetPlayer(), 0, fadeTime)).Call(info.Stop).Id(FadeOf(channel));
        else
            info.Stop();
    }

    public void StopBGMAll(bool useFade = true)
    {
        for (var channel = 0; channel < clipsForBGM.Count; channel++)
            StopBGM(channel, useFade);
    }
}
