/*
 * Keeps the player's sound settings in static fields, loaded from the preferences, and stands
 * between the game and QNSound. The static constructor fills the clip table and hands over the
 * stored volumes before any member is used. Each setter goes through Change, which saves the value
 * and tells whether it differed, so that the engine is touched only on a real change. Methods that
 * start something check the matching switch first; those that stop something don't.
 */
namespace ZelqModule.QNSound;

/// <summary>The player's switches and volumes for sound, music and vibration, and the way to the package's own clips.</summary>
[NonTryCatchable]
public static class QNSoundHelper
{
    /// <summary>
    /// These initialisers run before the body of the static constructor, which relies on the
    /// volumes. A switch is stored as a number, and 1 alone means on; without a stored value,
    /// switches are on and volumes are 1.
    /// </summary>
    static bool enableSFX = Preferences.GetInt("Sound.enableSFX", 1) == 1;
    static bool enableBGM = Preferences.GetInt("Sound.enableBGM", 1) == 1;
    static bool enableHaptic = Preferences.GetInt("Sound.enableHaptic", 1) == 1;
    static float volumeMaster = Preferences.GetFloat("Sound.volumeMaster", 1);
    static float volumeSFX = Preferences.GetFloat("Sound.volumeSFX", 1);
    static float volumeBGM = Preferences.GetFloat("Sound.volumeBGM", 1);

    static QNSoundHelper()
    {
        // Has to come before SetVolumeSFX, which walks the clips that this loads.
        QNSound.Instance.Initialize();
        Vibration.Instance.Initialize();
        QNSound.Instance.SetVolumeSFX(volumeSFX);
        QNSound.Instance.SetVolumeBGM(volumeBGM);
        SoundOutput.Volume = volumeMaster;
    }

    /// <summary>
    /// Checked when an effect is started; one that runs already goes on.
    /// </summary>
    public static bool EnableSFX { get => enableSFX; set => Change(ref enableSFX, value, "Sound.enableSFX"); }

    public static bool EnableBGM
    {
        get => enableBGM;
        set
        {
            // Only a change from on to off stops the music, with the usual fade. Switching on
            // again starts nothing: the caller has to ask for music anew.
            if (Change(ref enableBGM, value, "Sound.enableBGM") && !value)
                StopBGMAll();
        }
    }

    public static bool EnableHaptic { get => enableHaptic; set => Change(ref enableHaptic, value, "Sound.enableHaptic"); }

    /// <summary>Of every sound in the game.</summary>
    public static float VolumeMaster
    {
        get => volumeMaster;
        set
        {
            if (Change(ref volumeMaster, value, "Sound.volumeMaster"))
                SoundOutput.Volume = value;
        }
    }

    public static float VolumeSFX
    {
        get => volumeSFX;
        set
        {
            if (Change(ref volumeSFX, value, "Sound.volumeSFX"))
                QNSound.Instance.SetVolumeSFX(value);
        }
    }

    public static float VolumeBGM
    {
        get => volumeBGM;
        set
        {
            if (Change(ref volumeBGM, value, "Sound.volumeBGM"))
                QNSound.Instance.SetVolumeBGM(value);
        }
    }

    /// <summary>
    /// Takes the field by reference, so that one method serves all switches. An equal value is
    /// neither written nor saved.
    /// </summary>
    static bool Change(ref bool field, bool value, string key)
    {
        if (field == value)
            return false;
        field = value;
        Preferences.SetInt(key, value ? 1 : 0);
        Preferences.Save();
        return true;
    }

    /// <summary>
    /// Compares exactly, so even a tiny step of a volume is saved.
    /// </summary>
    static bool Change(ref float field, float value, string key)
    {
        if (field == value)
            return false;
        field = value;
        Preferences.SetFloat(key, value);
        Preferences.Save();
        return true;
    }

    /// <summary>
    /// A request made while music is off is dropped, not kept for later.
    /// </summary>
    public static void PlayBGM(string clipName, int channel = 0, bool loop = true, bool useFade = true)
    {
        if (enableBGM)
            QNSound.Instance.PlayBGM(clipName, volumeBGM, channel, loop, useFade);
    }

    /// <summary>
    /// Doesn't ask for enableBGM: the setter has already cleared it when it stops the music.
    /// </summary>
    public static void StopBGM(int channel = 0, bool useFade = true, float fadeTime = QNSound.FadeSeconds) =>
        QNSound.Instance.StopBGM(channel, useFade, fadeTime);

    public static void StopBGMAll(bool useFade = true) => QNSound.Instance.StopBGMAll(useFade);

    public static void Play(string clipName, bool loop = false, float pitch = 1, float minimumInterval = 0) =>
        Play(clipName, 1, loop, pitch, minimumInterval);

    /// <summary>
    /// The volumes multiply: 0.5 in the settings and 0.4 here give 0.2. The master volume isn't
    /// part of it, as it acts on the whole output.
    /// </summary>
    public static void Play(string clipName, float volume, bool loop = false, float pitch = 1, float minimumInterval = 0)
    {
        if (enableSFX)
            QNSound.Instance.Play(clipName, volumeSFX * volume, loop, pitch, minimumInterval);
    }

    /// <summary>Unless it plays already.</summary>
    public static void PlayOnce(string clipName, float volume = 1, bool loop = false, float pitch = 1)
    {
        if (enableSFX && !IsPlaying(clipName))
            Play(clipName, volume, loop, pitch);
    }

    public static bool IsPlaying(string clipName) => QNSound.Instance.IsPlaying(clipName);
    public static void Stop(string clipName) => QNSound.Instance.Stop(clipName);
    public static void StopAll() => QNSound.Instance.StopAll();
    public static void SetMaxChannelForClip(string clipName, int maxChn) => QNSound.Instance.SetMaxChannelForClip(clipName, maxChn);

    public static void Vibrate(long androidMillisecs, Vibration.IOSVibrationType iosVibrationType)
    {
        // Support is known only after Vibration's Initialize, which the static constructor calls.
        if (Vibration.Instance.IsHapticSupported && enableHaptic)
            Vibration.Instance.Vibrate(androidMillisecs, iosVibrationType);
    }
}
