/*
 * Plays the game's music on one source, BGMAudioSource, so that one piece is heard at a time.
 * Loaded clips stay in BGMDict by path. Fades carry the source as their id, so killing by source
 * ends whatever fade is under way. A cross-fade starts the next music from the completion of the
 * fade-out, silent at first, and then raises it. With music switched off, starting does nothing
 * and still counts as success.
 */
namespace Orbolo;

public static partial class SimpleSound
{
    /// <summary>Music that plays already stays as it is.</summary>
    public static ZelqResult PlayBGMIfNotPlaying(string resourcePath, bool loop = true, float volume = 1)
    {
        Initialize();
        if (!QNSoundHelper.EnableBGM)
            return ZelqResult.Success;
        if (!BGMDict.TryGetValue(resourcePath, out var clip))
        {
            if (!TryLoad(resourcePath, "SimpleSound.PlayBGMIfNotPlaying", out clip, out var missing))
                return missing;
            BGMDict[resourcePath] = clip;
        }

        if (!IsPlayingBGM(clip))
            Start(BGMAudioSource, clip, loop, volume);
        return ZelqResult.Success;
    }

    public static ZelqResult StopBGM(float fadeSec = 0)
    {
        // Nothing has been started yet, so there is no source to stop.
        if (AudioSources == null)
            return ZelqResult.Success;

        // A cross-fade under way would otherwise start its next music after this stop.
        Tweens.Kill(BGMAudioSource);
        if (fadeSec > 0)
            Fade(BGMAudioSource, 0, fadeSec).OnComplete(BGMAudioSource.Stop);
        else
            BGMAudioSource.Stop();
        return ZelqResult.Success;
    }

    /// <summary>What plays fades out, then this fades in. The same music only changes its volume.</summary>
    public static ZelqResult CrossFadeBGM(string resourcePath, float fadeOutSec, float fadeInSec, float volume = 1)
    {
        Initialize();
        if (!QNSoundHelper.EnableBGM)
            return ZelqResult.Success;

        Tweens.Kill(BGMAudioSource);
        // A path never loaded gives null, which counts as not playing, so the question loads
        // nothing.
        if (IsPlayingBGM(BGMDict.GetValueOrDefault(resourcePath)))
            FadeBGMVolume(volume, fadeInSec);
        else if (BGMAudioSource.IsPlaying && fadeOutSec > 0)
            Fade(BGMAudioSource, 0, fadeOutSec).OnComplete(() => StartBGMWithFadeIn(resourcePath, fadeInSec, volume));
        else
            StartBGMWithFadeIn(resourcePath, fadeInSec, volume);
        return ZelqResult.Success;
    }

    static bool IsPlayingBGM(SoundClip? clip) => clip is not null && BGMAudioSource.IsPlaying && BGMAudioSource.Clip == clip;

    static void StartBGMWithFadeIn(string resourcePath, float fadeInSec, float volume)
    {
        PlayBGMIfNotPlaying(resourcePath, true, 0);
        // The start does nothing if music was switched off during the fade-out or the clip is
        // missing. The source then still holds the old clip, which must not be faded up again.
        if (BGMDict.TryGetValue(resourcePath, out var clip) && BGMAudioSource.Clip == clip)
            FadeBGMVolume(volume, fadeInSec);
    }

    static void FadeBGMVolume(float volume, float fadeSec)
    {
        if (fadeSec > 0)
            Fade(BGMAudioSource, volume, fadeSec);
        else
            BGMAudioSource.Volume = volume;
    }
}
