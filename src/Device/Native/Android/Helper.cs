/*
 * Answers the game's calls for dialogs, sharing, links and device figures by passing them to
 * Outside, Screen, DeviceInfo and SoundOutput. Dialogs return at once: ShowButtons or Ask awaits
 * the player's answer and then tells the listener that was set when the question was put. Sharing,
 * albums and permissions tell the current listener within the call itself. So setListener has to
 * come before any call whose answer matters.
 */
namespace Orbolo.Device.Android;

/// <summary>The game's own helper on the phone: dialogs, links, sharing and figures of the device.</summary>
public sealed class Helper
{
    /// <summary>
    /// The one answer about permissions, whichever is asked for, both from HasPermission and to the
    /// listener.
    /// </summary>
    const int Granted = 2;

    /// <summary>
    /// One for the whole program: the last one set replaces the one before. While it is null,
    /// answers are dropped.
    /// </summary>
    static INativeInterfaceListener? listener;

    /// <summary>Whether the helper's background work can run.</summary>
    public static bool init() => true;

    public static void setListener(INativeInterfaceListener answersTo) => listener = answersTo;

    /// <summary>
    /// An empty negativeButton leaves a single button. Otherwise index 0 is the positive one and 1
    /// the negative.
    /// </summary>
    public static void showAlert(string title, string message, string positiveButton, string negativeButton) =>
        ShowButtons(title, message, negativeButton is "" ? [positiveButton] : [positiveButton, negativeButton], []).Forget();

    /// <summary>
    /// Texts and addresses pair up by position, and Zip stops at the shorter array: three texts
    /// with two addresses give two links.
    /// </summary>
    public static void showAlertWithLinks(string title, string message, string[] linkTexts, string[] urls, string positiveButton) =>
        ShowButtons(title, message, [positiveButton], [.. linkTexts.Zip(urls)]).Forget();

    static async Task ShowButtons(string title, string message, string[] buttons, (string, string)[] links)
    {
        // The listener of the next question may come before this answer.
        var asked = listener;
        var answer = await Outside.Ask(new(QuestionKind.Buttons, title, message, buttons, links));
        // Below zero no button was chosen. Otherwise the number is an index into buttons, and the
        // listener gets that button's text, not its index.
        if (answer.Button < 0)
            asked?.alertButtonCanceled();
        else
            asked?.alertButtonClicked(buttons[answer.Button]);
    }

    public static void showAlertWithNumberInput(string title, string message, string positiveButton) =>
        Ask(QuestionKind.Number, title, message, positiveButton, static (asked, answer) => asked.numberInputClicked(answer.Number))
            .Forget();

    public static void showDateOfBirthPicker(string title, string message, string positiveButton) =>
        Ask(QuestionKind.Date, title, message, positiveButton, static (asked, answer) =>
            asked.dateOfBirthSelected(answer.Date.Year, answer.Date.Month, answer.Date.Day)).Forget();

    /// <summary>
    /// Unlike ShowButtons, this tells the listener nothing when the question is closed without its
    /// button; tell runs only with a listener and an answer.
    /// </summary>
    static async Task Ask(QuestionKind kind, string title, string message, string button, Action<INativeInterfaceListener, Answer> tell)
    {
        var asked = listener;
        var answer = await Outside.Ask(new(kind, title, message, [button], []));
        if (asked is not null && answer.Button >= 0)
            tell(asked, answer);
    }

    public static void showShare(string title, string message)
    {
        Outside.Share($"{title}\n{message}");
        listener?.showShareClosed(false);
    }

    /// <summary>A desktop has no album.</summary>
    public static void selectAlbum(int width, int height, string fileName) => listener?.selectAlbumCanceled();

    public static void grantPermission(Activity activity, string permission) => listener?.OnPermissionGranted(Granted);

    public static int HasPermission(string permission) => Granted;

    public static bool CanOpenURL(string url) => Outside.CanOpen(url);

    public static void OpenURL(string url) => Outside.OpenUrl(url).Forget();

    /// <summary>The address of the game's page in the store, with {0} for its id; empty for none.</summary>
    public static string StorePage { get; set; } = "market://details?id={0}";

    /// <summary>
    /// The id is escaped so that its characters can't change the rest of the address. An empty
    /// StorePage makes the call do nothing.
    /// </summary>
    public static void OpenStore(string appid)
    {
        if (StorePage is not "")
            Outside.OpenUrl(string.Format(StorePage, System.Uri.EscapeDataString(appid))).Forget();
    }

    public static Point GetDeviceSize() => new() { x = Screen.Width, y = Screen.Height };

    /// <summary>
    /// Both figures are the same one, the process's working set in whole megabytes.
    /// </summary>
    public static long getPSS() => DeviceInfo.UsedMemory;
    public static long getRSS() => DeviceInfo.UsedMemory;
    public static long getTotalMemoryByMegabytes() => DeviceInfo.TotalMemory;
    public static long getAvailableMemoryByMegabytes() => DeviceInfo.FreeMemory;

    /// <summary>In percent.</summary>
    public static int GetMediaVolume() => (int)MathF.Round(100 * SoundOutput.Volume);

    /// <summary>
    /// Percent to fraction: 50 is kept as 0.5. GetMediaVolume rounds on the way back, since most
    /// hundredths aren't exact as a float and cutting off could lose one percent.
    /// </summary>
    public static void SetMediaVolume(int volume) => SoundOutput.Volume = volume / 100f;

    public static int GetBundleVersionCode() => AppInfo.VersionCode;

    // A button of a social network that is no more.
    public static void removePlusOneButton() { }
    public static void makePlusOneButton(string url, int annotation, int size, int x, int y) { }
}

public sealed class Point
{
    public int x, y;
}

public static class WebViewChecker
{
    /// <summary>A desktop shows pages in its own browser.</summary>
    public static string? GetWebViewVersion() => null;
}
