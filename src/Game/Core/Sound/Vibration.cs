/*
 * Makes the device vibrate through one shared Instance, which is the Android implementation.
 * Initialize has to run first, as IsHapticSupported is false until then; Vibrate itself doesn't
 * look at that flag, so the caller must.
 */
namespace ZelqModule.QNSound;

[NonTryCatchable]
public abstract class Vibration
{
    public enum IOSVibrationType
    {
        NONE = -1,
        LIGHT = 0,
        MIDIUM = 1,
        HEAVY = 2,
    }

    public static readonly Vibration Instance = new VibrationAndroid();

    protected bool isHapticSupported;

    public bool IsHapticSupported => isHapticSupported;

    public abstract void Initialize();

    /// <summary>Each platform takes the one of the two that it knows.</summary>
    public abstract void Vibrate(long androidMillisecs, IOSVibrationType iosVibrationType);
}

[NonTryCatchable]
public sealed class VibrationAndroid : Vibration
{
    /// <summary>
    /// Fetched once from the current activity and then kept.
    /// </summary>
    static readonly NativeObject vibrator = NativeClasses.CurrentActivity.Call<NativeObject>("getSystemService", "vibrator");

    public override void Initialize() => isHapticSupported = Haptics.IsSupported;

    /// <summary>
    /// Only the milliseconds count here; the iOS type is ignored.
    /// </summary>
    public override void Vibrate(long androidMillisecs, IOSVibrationType iosVibrationType) => vibrator.Call("vibrate", androidMillisecs);
}
