/*
 * Takes the game's requests for alerts, pickers, share sheets and the album and passes them to
 * impl; AndroidExt has the Android side of these methods. Each method names its recover point,
 * checks the texts it needs and then calls impl, in that order. The answer comes only through the
 * callback. The returned Success says that the request was passed on, not that a screen opened or
 * what the player chose, since the code from impl isn't handed back.
 */
namespace Quennick;

// Screens of the device over the game. Each sets a recover point, so that the return from it isn't taken for an entry.
public static partial class NativeInterface
{
    /// <summary>
    /// The message isn't checked here, only title and button, though AndroidExt checks it as well.
    /// A null negativeButton asks for an alert with a single button.
    /// </summary>
    public static int SystemAlert(string title, string message, string positiveButton, string? negativeButton, Action<bool>? callback)
    {
        // Set before the screen opens, because the game may lose the focus as soon as it does.
        Platform.SetRecoverPoint("alert");
        Check(title, "SystemAlert title");
        Check(positiveButton, "SystemAlert positiveButton");
        impl.SystemAlert(title, message, positiveButton, negativeButton, callback);
        return ZelqConstants.Success;
    }

    public static int ShowAlertWithLinks(
        string title, string message, string positiveButton, string[] linkTexts, string[] urls, Action<bool>? callback)
    {
        // This alert may also be shown before the platform has started; then there is no recover
        // point to set.
        if (Platform.IsInitialized)
            Platform.SetRecoverPoint("alert");
        Check(title, "ShowAlertWithLinks title");
        Check(positiveButton, "ShowAlertWithLinks positiveButton");
        impl.ShowAlertWithLinks(title, message, positiveButton, linkTexts, urls, callback);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The alert with one button. The button text isn't checked here but left to impl.
    /// </summary>
    public static int ShowAlert(string title, string message, string positiveButton, Action<bool>? callback)
    {
        BeforeAlert(title, message);
        impl.ShowAlert(title, message, positiveButton, callback);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The callback gets true for the positive button and false for the negative one or a cancel,
    /// as AndroidExt answers it.
    /// </summary>
    public static int ShowAlert(string title, string message, string positiveButton, string? negativeButton, Action<bool>? callback)
    {
        BeforeAlert(title, message);
        impl.ShowAlert(title, message, positiveButton, negativeButton, callback);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The shared first steps of both ShowAlert overloads. Their recover point has a name of its
    /// own, apart from the "alert" of SystemAlert and ShowAlertWithLinks.
    /// </summary>
    static void BeforeAlert(string title, string message)
    {
        Platform.SetRecoverPoint("showalert");
        Check(title, "ShowAlert title");
        Check(message, "ShowAlert message");
    }

    /// <summary>
    /// The callback gets the number as an int. On Android it isn't called on a cancel, as only the
    /// click on the button is listened for.
    /// </summary>
    public static int ShowAlertWithNumberInput(string title, string message, string positiveButton, Action<int>? callback)
    {
        Platform.SetRecoverPoint("showalertwithnumberinput");
        Check(title, "ShowAlertWithNumberInput title");
        Check(message, "ShowAlertWithNumberInput message");
        Check(positiveButton, "ShowAlertWithNumberInput positiveButton");
        impl.ShowAlertWithNumberInput(title, message, positiveButton, callback);
        return ZelqConstants.Success;
    }

    /// <summary>The callback gets year, month and day.</summary>
    public static int ShowDateOfBirthPicker(string title, string message, string positiveButton, Action<int, int, int>? callback)
    {
        Platform.SetRecoverPoint("showdateofbirthpicker");
        Check(title, "ShowDateOfBirthPicker title");
        Check(message, "ShowDateOfBirthPicker message");
        Check(positiveButton, "ShowDateOfBirthPicker positiveButton");
        impl.ShowDateOfBirthPicker(title, message, positiveButton, callback);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// For a caller who doesn't need to know how the share ended.
    /// </summary>
    public static int ShowShare(string title, string message)
    {
        BeforeShare(title, message);
        impl.ShowShare(title, message);
        return ZelqConstants.Success;
    }

    /// <summary>The callback gets whether the player cancelled.</summary>
    public static int ShowShare(string title, string message, Action<bool>? callback)
    {
        BeforeShare(title, message);
        impl.ShowShare(title, message, callback);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// On Android the callback is called only if the picture can't be shared for want of the
    /// permission and the texts go out alone, so nothing should wait for it.
    /// </summary>
    public static int ShowShare(string title, string message, Texture? texture, Action<bool>? callback)
    {
        BeforeShare(title, message);
        impl.ShowShare(title, message, texture, callback);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The shared first steps of the ShowShare overloads: both texts are needed, with or without a
    /// picture.
    /// </summary>
    static void BeforeShare(string title, string message)
    {
        Platform.SetRecoverPoint("showshare");
        Check(title, "ShowShare title");
        Check(message, "ShowShare message");
    }

    /// <summary>
    /// There is no text to check. The callback must be ready for a null picture, as its type allows
    /// one.
    /// </summary>
    public static int ChoosePhotoAlbum(Action<Texture?>? callback)
    {
        Platform.SetRecoverPoint("photoalbum");
        impl.ChoosePhotoAlbum(callback);
        return ZelqConstants.Success;
    }

    /// <summary>
    /// Width, height and file name are handed to impl, and the callback gets the path of the
    /// picture as text, not a texture as in ChoosePhotoAlbum. Only the file name is checked here;
    /// the sizes pass as they are.
    /// </summary>
    public static int SelectAlbum(int width, int height, string fileName, Action<string>? callback)
    {
        Platform.SetRecoverPoint("selectalbum");
        Check(fileName, "SelectAlbum fileName");
        impl.SelectAlbum(width, height, fileName, callback);
        return ZelqConstants.Success;
    }
}
