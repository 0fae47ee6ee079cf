namespace Quennick.Native;

/// <summary>The device as <see cref="NativeInterface"/> needs it. These answers need no device at all.</summary>
public abstract class NativeInterfaceBase
{
    protected const float Unknown = ZelqConstants.Success;

    public virtual bool IsMusicPlaying() => false;

    /// <summary>The country, or the language when the device names no country.</summary>
    public virtual string GetCurrentLocaleID() => "KR";
    public virtual string GetBundleVersion() => AppInfo.Version;
    public virtual int GetBundleVersionCode() => 0;
    public virtual int GetAndroidAPILevel() => 0;
    public virtual string GetBundleIdentifier() => AppInfo.Identifier;
    public virtual string? VendorIdentifier() => "empty";
    public virtual string AdvertiserIdentifier() => "empty";

    public virtual Vector2 GetContentSize() => Vector2.Zero;
    public virtual Vector2 GetDeviceSize() => Vector2.Zero;

    public virtual bool CanOpenURL(string url) => true;
    public virtual int OpenURL(string url) => ZelqConstants.Success;
    public virtual int OpenStore(string appid) => ZelqConstants.Success;
    public virtual int OpenReviewPage(string appid) => ZelqConstants.Success;

    public virtual bool IsCloudAvailable() => false;
    public virtual bool SaveUserDataToCloud() => false;
    public virtual bool LoadUserDataFromCloud() => false;

    public virtual int SystemAlert(string title, string message, string positiveButton, string? negativeButton, Action<bool>? callback) =>
        NotHere($"SystemAlert {title} Fail : Not Impl.");

    public virtual int ShowAlertWithLinks(
        string title, string message, string positiveButton, string[] linkTexts, string[] urls, Action<bool>? callback) =>
        NotHere($"SystemAlertWithLinks {title} Fail : Not Impl.");

    public virtual int ShowWebPage(string url)
    {
        Outside.OpenUrl(url).Forget();
        return ZelqConstants.Success;
    }

    public virtual int ChoosePhotoAlbum(Action<Texture?>? callback)
    {
        NotHere("ChoosePhotoAlbum is not implemented here");
        Platform.SafeCallback(callback, null);
        return ZelqConstants.Success;
    }

    public virtual bool HasCamera() => true;
    public virtual int ShowShare(string title, string message) => ZelqConstants.Success;
    public virtual int ShowShare(string title, string message, Action<bool>? callback) => ZelqConstants.Success;
    public virtual int ShowShare(string title, string message, Texture? texture, Action<bool>? callback) => ZelqConstants.Success;
    public virtual int TakePhoto(int width, int height, string fileName, Action<string>? callback) => ZelqConstants.Success;
    public virtual int GrantPermission(string permission, Action<int>? callback) => ZelqConstants.Success;
    public virtual int HasPermission(string permission) => 0;
    public virtual int SelectAlbum(int width, int height, string fileName, Action<string>? callback) => ZelqConstants.Success;

    public virtual int ShowAlert(string title, string message, string positiveButton, Action<bool>? callback) => ZelqConstants.Success;
    public virtual int ShowAlert(string title, string message, string positiveButton, string? negativeButton, Action<bool>? callback) =>
        ZelqConstants.Success;
    public virtual int ShowAlertWithNumberInput(string title, string message, string positiveButton, Action<int>? callback) =>
        ZelqConstants.Success;
    public virtual int ShowDateOfBirthPicker(string title, string message, string positiveButton, Action<int, int, int>? callback) =>
        ZelqConstants.Success;

    public virtual float GetUsedMemoryByMegabytes() => Unknown;
    public virtual float GetRSSMemoryByMegabytes() => Unknown;
    public virtual float GetTotalMemoryByMegabytes() => Unknown;
    public virtual float GetAvailableMemoryByMegabytes() => Unknown;

    public virtual float GetScreenDPI() => DeviceInfo.Density;
    public virtual string? GetWebViewVersion() => "Unknown";
    public virtual int SetPreferredMinViewSize(float width, float height) => ZelqConstants.Success;

    static int NotHere(string message)
    {
        EngineLog.Info(message);
        return ZelqConstants.Success;
    }
}

/// <summary>For a platform of which nothing is known.</summary>
public sealed class DummyExt : NativeInterfaceBase;
