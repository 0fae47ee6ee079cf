namespace Quennick;

// The screen's measures come straight from the system.
public static partial class NativeInterface
{
    const float TabletInches = 6;

    static NativeObject? displayMetrics;
    static float _screenDPI;

    static NativeObject DisplayMetrics
    {
        get
        {
            if (displayMetrics is null)
            {
                displayMetrics = NativeObject.New("android.util.DisplayMetrics");
                NativeClasses.CurrentActivity.Call<NativeObject>("getWindowManager")
                    .Call<NativeObject>("getDefaultDisplay")
                    .Call("getMetrics", displayMetrics);
            }
            return displayMetrics;
        }
    }

    /// <summary>Dots per inch, asked for once.</summary>
    public static float ScreenDPI
    {
        get
        {
            if (_screenDPI == 0)
                _screenDPI = GetScreenDPI();
            return _screenDPI;
        }
    }

    public static float GetScreenDPI() =>
        DeviceInfo.Platform == DevicePlatform.Android ? DisplayMetrics.Get<float>("ydpi") : DeviceInfo.Density;

    public static bool IsTablet()
    {
        if (DeviceInfo.Platform != DevicePlatform.Android)
            return false;
        var width = DisplayMetrics.Get<int>("widthPixels") / DisplayMetrics.Get<float>("xdpi");
        var height = DisplayMetrics.Get<int>("heightPixels") / DisplayMetrics.Get<float>("ydpi");
        return MathF.Sqrt(width * width + height * height) >= TabletInches;
    }
}
