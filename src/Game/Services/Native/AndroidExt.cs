/*
 * Answers questions about the phone, such as locale, sizes, memory, camera and volume, and holds
 * what the rest of the class builds on. Helper makes the one object of the helper library on first
 * use, and the other methods call it by method name; some values come straight from Android's own
 * classes. Check guards text arguments, and IsAndroid lets methods answer without Java on other
 * platforms. The helper object and the locale are static, so they last as long as the game runs.
 */
namespace Quennick.Native;

/// <summary>The device as an Android phone answers, through the system's own classes and the game's helper library.</summary>
public sealed partial class AndroidExt : NativeInterfaceBase
{
    const string HelperClass = "com.quennick.quennickext.quennickext";

    /// <summary>
    /// One object serves all calls. The listener for answers is set on it too, so it must not be
    /// made anew while a question is open.
    /// </summary>
    static NativeObject? quennickext;
    /// <summary>
    /// The locale once it has been read; empty means not read yet.
    /// </summary>
    static string _locale = "";

    static bool IsAndroid => DeviceInfo.Platform == DevicePlatform.Android;

    /// <summary>The helper library, made on first use.</summary>
    [NonTryCatchable]
    static NativeObject Helper()
    {
        SetQuennickext();
        return quennickext!;
    }

    static void SetQuennickext()
    {
        // A repeated call keeps the object that is there, so calling this early or often does no
        // harm.
        if (quennickext is not null)
        {
            ZelqLogger.Log("quennickext instance already set!");
            return;
        }
        ZelqLogger.Log("quennickext instance set!");
        quennickext = NativeObject.New(HelperClass);
    }

    /// <summary>
    /// The name goes into the message: "OpenURL url" gives "AndroidExt.OpenURL url instance is null
    /// or empty". Callers therefore pass the method and the argument together.
    /// </summary>
    static int Check(string? argument, string name) =>
        Assertion.Check(!string.IsNullOrEmpty(argument), $"AndroidExt.{name} instance is null or empty");

    public override string GetCurrentLocaleID()
    {
        // Filling the field here also keeps the code below from asking for a Java class where
        // there is none.
        if (!IsAndroid)
            _locale = "KR";
        // Asked only while the field is empty, so a locale changed during the game isn't noticed
        // once one has been read.
        if (_locale is "" && NativeObject.Class("java.util.Locale").Call<NativeObject>("getDefault") is { } locale)
        {
            _locale = locale.Call<string>("getCountry");
            // A Java locale may have a language but no country. So "en" with "US" gives "US",
            // while "en" alone gives "en", and callers must expect either kind of code.
            if (string.IsNullOrEmpty(_locale))
                _locale = locale.Call<string>("getLanguage");
        }
        EngineLog.Info("Current Locale : " + _locale);
        return _locale;
    }

    public override int GetBundleVersionCode() => Helper().Call<int>("GetBundleVersionCode");

    public override int GetAndroidAPILevel() => NativeObject.Class("android.os.Build$VERSION").Get<int>("SDK_INT");

    /// <summary>
    /// The size of the game window's root view in pixels, which can differ from the size of the
    /// device that GetDeviceSize gets from the helper.
    /// </summary>
    public override Vector2 GetContentSize()
    {
        var view = NativeClasses.CurrentActivity.Call<NativeObject>("getWindow")
            .Call<NativeObject>("getDecorView")
            .Call<NativeObject>("getRootView");
        return new(view.Call<int>("getWidth"), view.Call<int>("getHeight"));
    }

    public override Vector2 GetDeviceSize()
    {
        var size = Helper().Call<NativeObject>("GetDeviceSize");
        return new(size.Get<int>("x"), size.Get<int>("y"));
    }

    /// <summary>
    /// The helper's methods answer with a Java long, so the type asked for must stay long; C# then
    /// widens it to float, which rounds very large values.
    /// </summary>
    public override float GetUsedMemoryByMegabytes() => Helper().Call<long>("getPSS");
    public override float GetRSSMemoryByMegabytes() => Helper().Call<long>("getRSS");
    public override float GetTotalMemoryByMegabytes() => Helper().Call<long>("getTotalMemoryByMegabytes");
    public override float GetAvailableMemoryByMegabytes() => Helper().Call<long>("getAvailableMemoryByMegabytes");

    /// <summary>
    /// Never null: a null answer becomes the text "Java NotFound", which callers must not take for
    /// a version.
    /// </summary>
    public override string? GetWebViewVersion() =>
        NativeObject.Class("com.quennick.quennickext.WebViewChecker").Call<string?>("GetWebViewVersion") ?? "Java NotFound";

    public override bool HasCamera()
    {
        var cameras = NativeObject.Class("android.hardware.Camera").Call<int>("getNumberOfCameras");
        EngineLog.Info($"AndroidExt.Camera.getNumberOfCameras : {cameras}");
        // Any camera will do, front or back.
        return cameras > 0;
    }

    public static bool HasSystemFeature(string feature)
    {
        Check(feature, "HasSystemFeature feature");
        var has = NativeClasses.CurrentActivity.Call<NativeObject>("getPackageManager").Call<bool>("hasSystemFeature", feature);
        EngineLog.Info($"AndroidExt.hasSystemFeature for {feature} returned {has}");
        return has;
    }

    public static int GetMediaVolume() => Helper().Call<int>("GetMediaVolume");

    public static int SetMediaVolume(int volume)
    {
        // Only the lower bound is checked here; 0 is allowed. The scale is that of the helper, so
        // a value from GetMediaVolume can be handed back to restore the volume.
        Assertion.Check(volume >= 0, "AndroidExt.SetMediaVolume volume instance is less than 0");
        Helper().Call("SetMediaVolume", volume);
        return ZelqConstants.Success;
    }

    /// <summary>The button of a social network that is no more.</summary>
    public static int MakePlusOneButton(string url, int annotation, int size, int x, int y)
    {
        // The platform is checked first, so elsewhere the call ends with Fail before the url is
        // looked at or the helper is made.
        if (!IsAndroid)
            return ZelqConstants.Fail;
        Check(url, "MakePlusOneButton url");
        Helper().Call("makePlusOneButton", url, annotation, size, x, y);
        return ZelqConstants.Success;
    }

    public static int RemovePlusOneButton()
    {
        if (!IsAndroid)
            return ZelqConstants.Fail;
        Helper().Call("removePlusOneButton");
        return ZelqConstants.Success;
    }
}
