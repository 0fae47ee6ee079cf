/*
 * Opens links, stores, share sheets, the album and permission requests on Android. Plain calls go
 * straight to the helper library, while those with an answer store a callback in a static slot and
 * pass a receiver to Show; the event methods then empty the slot through Deliver. Sharing a
 * picture goes another way: it checks the storage permission, writes a file and starts an Android
 * intent itself. The slots here aren't guarded by MayAsk, so a new request replaces a callback
 * that still waits.
 */
namespace Quennick.Native;

public sealed partial class AndroidExt
{
    /// <summary>
    /// The same code means granted both in the answer of HasPermission and in the event that
    /// follows a request.
    /// </summary>
    const int PermissionGranted = 2;
    const int PermissionCanBeAsked = 1;

    static Action<bool>? _showShareCallback;
    static Action<string>? _selectAlbumCallback;
    static Action<int>? _permissionGrantedCallback;

    public override bool CanOpenURL(string url)
    {
        Assertion.Check(!string.IsNullOrEmpty(url), "AndroidExt.CanOpenUrl url instance is null or emtpy");
        return Helper().Call<bool>("CanOpenURL", url);
    }

    public override int OpenURL(string url)
    {
        Check(url, "OpenURL url");
        Helper().Call("OpenURL", url);
        return ZelqConstants.Success;
    }

    public override int OpenStore(string appid)
    {
        Check(appid, "OpenStore appid");
        // Google's store is opened by the helper, Amazon's by a link with the app id at its end.
        // The link isn't awaited, so the returned code says nothing of how it went.
        if (ApplicationUtil.IsRuntimeGoogleStore)
            Helper().Call("OpenStore", appid);
        else if (ApplicationUtil.IsRuntimeAmazonStore)
            Outside.OpenUrl("amzn://apps/android?p=" + appid).Forget();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Opens the store page of the app, through the same choice of store as OpenStore.
    /// </summary>
    public override int OpenReviewPage(string appid)
    {
        Check(appid, "OpenReviewPage appid");
        OpenStore(appid);
        return ZelqConstants.Success;
    }

    public override int ShowWebPage(string url)
    {
        Check(url, "ShowWebPage url");
        EngineLog.Error("ShowWebPage need Etcetera Module Installed");
        return ZelqConstants.Success;
    }

    public override int ChoosePhotoAlbum(Action<Texture?>? callback)
    {
        EngineLog.Error("ChoosePhotoAlbum need Etcetera Module Installed");
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Without a callback no receiver is set, so the end of this share isn't reported.
    /// </summary>
    public override int ShowShare(string title, string message)
    {
        CheckShare(title, message);
        if (!IsAndroid)
            return ZelqConstants.Fail;
        Helper().Call("showShare", title, message);
        return ZelqConstants.Success;
    }

    public override int ShowShare(string title, string message, Action<bool>? callback)
    {
        CheckShare(title, message);
        if (!IsAndroid)
            return ZelqConstants.Fail;

        // Stored before the sheet opens; shareClosedEvent takes it out again when the sheet
        // closes.
        _showShareCallback = callback;
        var receiver = new NativeInterfaceManager();
        receiver.onShareClosed += shareClosedEvent;
        Show(receiver, "showShare", title, message);
        return ZelqConstants.Success;
    }

    /// <summary>With a picture the callback is never called; without the permission for one the texts are shared alone.</summary>
    public override int ShowShare(string title, string message, Texture? texture, Action<bool>? callback)
    {
        CheckShare(title, message);
        // The permission is needed because the picture is shared as a file. Fail here means that
        // the picture was left out: the texts are still shared, and that share takes over the
        // callback.
        if (!HasImageSharePermission("android.permission.WRITE_EXTERNAL_STORAGE"))
        {
            ShowShare(title, message, callback);
            return ZelqConstants.Fail;
        }

        var path = Storage.PathOf("shot.png");
        // The intent carries the address of a file and not the picture itself, so the file has to
        // be written before the intent is built.
        Storage.Write(path, texture!.ToPng());

        // The class object is there for its constants, such as ACTION_SEND; the second object is
        // the message that gets sent.
        var intents = NativeObject.Class("android.content.Intent");
        var intent = NativeObject.New("android.content.Intent");
        intent.Call("setAction", intents.Get<string>("ACTION_SEND"));
        intent.Call("setType", "image/*");
        intent.Call("putExtra", intents.Get<string>("EXTRA_SUBJECT"), title);
        intent.Call("putExtra", intents.Get<string>("EXTRA_TITLE"), title);
        intent.Call("putExtra", intents.Get<string>("EXTRA_TEXT"), message);

        var file = NativeObject.New("java.io.File", path);
        var address = NativeObject.Class("android.net.Uri").Call<NativeObject>("fromFile", file);
        // The picture is attached only if the file is really there; otherwise the intent goes out
        // with the texts alone.
        if (file.Call<bool>("exists"))
            intent.Call("putExtra", intents.Get<string>("EXTRA_STREAM"), address);
        NativeClasses.CurrentActivity.Call("startActivity", intent);
        return ZelqConstants.Success;
    }

    static void CheckShare(string title, string message)
    {
        Check(title, "ShowShare title");
        Check(message, "ShowShare message");
    }

    public override int SelectAlbum(int width, int height, string fileName, Action<string>? callback)
    {
        Check(fileName, "SelectAlbum fileName");
        if (!IsAndroid)
            return ZelqConstants.Fail;

        // The callback gets the path of the chosen picture as the helper reports it.
        _selectAlbumCallback = callback;
        var receiver = new NativeInterfaceManager();
        receiver.onSelectAlbumSucceeded += selectAlbumSucceededEvent;
        receiver.onSelectAlbumCanceled += selectAlbumCanceledEvent;
        Show(receiver, "selectAlbum", width, height, fileName);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Returns the helper's code unchanged: 2 for granted, 1 for a permission that can still be
    /// asked for. Other codes count as refused in HasImageSharePermission.
    /// </summary>
    public override int HasPermission(string permission)
    {
        ZelqLogger.Log("AndroidExt.HasPermission: " + permission);
        Check(permission, "HasPermission permission");
        return Helper().Call<int>("HasPermission", permission);
    }

    public override int GrantPermission(string permission, Action<int>? callback)
    {
        ZelqLogger.Log("AndroidExt.GrantPermission : " + permission);
        // Set before Show because the answer may come while the call is still running, and
        // HasImageSharePermission counts on just that.
        _permissionGrantedCallback = callback;
        Check(permission, "GrantPermission permission");
        var receiver = new NativeInterfaceManager();
        receiver.onPermissionGranted += OnPermissionGranted;
        Show(receiver, "grantPermission", NativeClasses.CurrentActivity, permission);
        return ZelqConstants.Success;
    }

    /// <summary>Answers at once: a permission that has to be asked for counts only when the answer comes within the call.</summary>
    bool HasImageSharePermission(string permissionKey)
    {
        ZelqLogger.Log("AndroidExt.HasImageSharePermission : permissionKey - " + permissionKey);
        Check(permissionKey, "HasImageSharePermission permissionKey");
        var code = HasPermission(permissionKey);
        var isPermission = code == PermissionGranted;
        // Code 2 gives true and asks nothing. Code 1 asks, and the lambda turns the result to true
        // if 2 arrives before GrantPermission returns; an answer after that changes only the
        // captured variable, not the value already returned. Any other code gives false without
        // asking.
        if (code == PermissionCanBeAsked)
            GrantPermission(permissionKey, granted => isPermission = granted == PermissionGranted);
        return isPermission;
    }

    static void shareClosedEvent(bool isCanceled)
    {
        EngineLog.Info("shareClosedEvent");
        // True means cancelled here, whereas in the alerts true means agreed.
        Deliver(ref _showShareCallback, callback => callback(isCanceled));
    }

    static void selectAlbumSucceededEvent(string filePath)
    {
        EngineLog.Info("selectAlbumSucceededEvent: " + filePath);
        Check(filePath, "selectAlbumSucceededEvent url");
        Deliver(ref _selectAlbumCallback, callback => callback(filePath));
    }

    /// <summary>
    /// A cancel is only logged, so the callback of SelectAlbum is called for a chosen file alone.
    /// </summary>
    static void selectAlbumCanceledEvent() => EngineLog.Info("selectAlbumCanceledEvent: ");

    static void OnPermissionGranted(int granted)
    {
        ZelqLogger.Log($"AndroidExt.PermissionRequestCallback : permissionGranted - {granted}");
        // The raw code is passed on, so the caller compares it with PermissionGranted itself.
        Deliver(ref _permissionGrantedCallback, callback => callback(granted));
    }
}
