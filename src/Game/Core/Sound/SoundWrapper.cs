/*
 * Turns the short names that the game uses into resource paths and passes them on to SimpleSound.
 * Play also looks the name up in hapticMap and, if it is there, asks HapticHelper for a pulse.
 * Results from SimpleSound are dropped in favour of Success, except in CrossFadeBGM, which hands
 * its result back.
 */
namespace Orbolo;

/// <summary>Plays sounds and music by their short names; some sounds are felt as well.</summary>
public static class SoundWrapper
{
    /// <summary>
    /// Callers leave the prefix out: "icon_add" becomes "Sound/icon_add".
    /// </summary>
    const string Effects = "Sound/";
    const string Music = "Sound/BGM/";

    /// <summary>
    /// Keyed by the short name exactly as callers pass it, before the prefix is added. A name that
    /// isn't listed gives no pulse.
    /// </summary>
    static readonly Dictionary<string, HapticType> hapticMap = new()
    {
        ["icon_add"] = HapticType.Light,
        ["common_button"] = HapticType.Light,
        ["common_getitem"] = HapticType.Light,
        ["common_getcoin"] = HapticType.Light,
        ["bonusbubble_add"] = HapticType.Light,
        ["BubbleRecycler/ufo_beam_on"] = HapticType.Light,
        ["BubbleRecycler/ufo_charge_1"] = HapticType.Light,
        ["BubbleRecycler/ufo_charge_2"] = HapticType.Light,
        ["BubbleRecycler/ufo_charge_3"] = HapticType.Light,
        ["BubbleRecycler/ufo_power_on"] = HapticType.Medium,
        ["BubbleRecycler/minilightning_appear"] = HapticType.Light,
    };

    /// <summary>Paths of effects by name, so that playing them makes no texts.</summary>
    static readonly Dictionary<string, string> paths = [];

    /// <param name="minimumInterval">Seconds until the same sound is heard again.</param>
    public static ZelqResult Play(string resourcePath, float minimumInterval = 0, bool playHaptic = true, float volume = 1)
    {
        // Only the first use of a name joins the text; the entry then stays for good.
        if (!paths.TryGetValue(resourcePath, out var path))
            paths[resourcePath] = path = Effects + resourcePath;
        SimpleSound.Play(path, minimumInterval, volume);
        // Doesn't depend on the sound being heard: HapticHelper has its own switch and its own
        // break between pulses.
        if (playHaptic && hapticMap.TryGetValue(resourcePath, out var haptic))
            HapticHelper.TryPlayHaptic(haptic);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Loops at full volume, and leaves the same music alone if it plays already.
    /// </summary>
    public static ZelqResult PlayBGM(string resourcePath)
    {
        SimpleSound.PlayBGMIfNotPlaying(Music + resourcePath);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    public static ZelqResult CrossFadeBGM(string resourcePath, float fadeOutSec, float fadeInSec) =>
        SimpleSound.CrossFadeBGM(Music + resourcePath, fadeOutSec, fadeInSec);

    /// <summary>
    /// Stops at once, as no fade time is passed.
    /// </summary>
    public static ZelqResult StopBGM()
    {
        SimpleSound.StopBGM();
        return ZelqResult.Success;
    }

    public static ZelqResult PlayLooping(string resourcePath, float volume = 1)
    {
        SimpleSound.PlayLooping(Effects + resourcePath, volume);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Needs the name that was given to PlayLooping; for a loop that isn't running it does nothing.
    /// </summary>
    public static ZelqResult StopLooping(string resourcePath, float fadeSec = 0)
    {
        SimpleSound.StopLooping(Effects + resourcePath, fadeSec);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Until this is called, one start of a sound is heard within a tenth of a second.
    /// </summary>
    public static ZelqResult SetMaxChannelForClip(string resourcePath, int maxChannel)
    {
        SimpleSound.SetMaxChannelForClip(Effects + resourcePath, maxChannel);
        return ZelqResult.Success;
    }
}
