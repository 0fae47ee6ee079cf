namespace Orbolo.Device.Android;

/// <summary>The screen in which the game runs, and what is reached from it.</summary>
public sealed class Activity
{
    public Window getWindow() => new();
    public WindowManager getWindowManager() => new();
    public ContentResolver getContentResolver() => new();
    public PackageManager getPackageManager() => new();
    public Application getApplication() => new();
    public string getPackageName() => AppInfo.Identifier;
    public SharedPreferences getSharedPreferences(string name, int mode) => new();
    public Vibrator? getSystemService(string name) => name == "vibrator" ? new() : null;

    /// <summary>Starts a share: the text goes to the clipboard.</summary>
    public void startActivity(Intent intent) => Outside.Share(intent.Text);
}

public sealed class Window
{
    public Window getDecorView() => this;
    public Window getRootView() => this;
    public int getWidth() => Screen.Width;
    public int getHeight() => Screen.Height;
}

public sealed class WindowManager
{
    public Display getDefaultDisplay() => new();
}

public sealed class Display
{
    public void getMetrics(DisplayMetrics into)
    {
        into.widthPixels = Screen.Width;
        into.heightPixels = Screen.Height;
        into.xdpi = into.ydpi = DeviceInfo.Density;
    }
}

public sealed class DisplayMetrics
{
    public int widthPixels, heightPixels;
    public float xdpi, ydpi;
}

public sealed class ContentResolver;

public sealed class PackageManager
{
    public bool hasSystemFeature(string feature) => false;
}

public sealed class Application
{
    /// <summary>Who is told when memory runs short, which a desktop never says.</summary>
    public void SetListener(object listener) { }
}

public sealed class Vibrator
{
    public void vibrate(long milliseconds) => Haptics.Pulse(1, 0.5f, milliseconds / 1000f);
}
