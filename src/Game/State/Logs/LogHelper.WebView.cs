/*
 * Splits the web view's version at its commas and sends the first four parts to analytics, guarded
 * by a mark in the preferences.
 */
namespace Orbolo;

// Which browser shows web pages inside the game. Asked and told once for each installation.
public static partial class LogHelper
{
    const string WebViewCheckKey = "WEBVIEW_VERSION_CHECK";

    public static void WebviewLog()
    {
        if (Preferences.GetInt(WebViewCheckKey) == 1)
            return;
        // Saved before the version is asked for, so a failure further down isn't tried again.
        Preferences.SetInt(WebViewCheckKey, 1);
        Preferences.Save();

        var parts = GetWebViewVersion().Split(',', StringSplitOptions.TrimEntries);
        // "a, b" gives two parts and is sent as four x; the slice below needs at least four.
        if (parts.Length < 4)
            parts = ["x", "x", "x", "x"];
        ZelqLogger.Log("WebViewVersion: " + string.Join(", ", parts[..4]));
        AnalyticsHelper.LogEvent("WebView_Version", parts[0], parts[1], parts[2], parts[3]);
    }

    [FailureValue("")]
    public static string GetWebViewVersion() =>
        NativeObject.Class("com.quennick.quennickext.WebViewChecker").Call<string?>("GetWebViewVersion") ?? "";
}
