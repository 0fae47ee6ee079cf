namespace ZelqModule.QNConsent;

/// <summary>Says which way up the device is held.</summary>
public interface IScreenOrientationProvider
{
    ScreenOrientation GetOrientation();
}

public readonly struct ScreenOrientationProvider : IScreenOrientationProvider
{
    public ScreenOrientation GetOrientation() => Screen.Orientation;
}
