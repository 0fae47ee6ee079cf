/*
 * Keeps, under keys made from a popup's name, when it was last shown and whether it ever was;
 * OnWillEnter writes both, the other methods ask.
 */
namespace Orbolo;

// When a popup was last seen, by its name.
public partial class BasePopupHandler
{
    /// <summary>
    /// Saved values are found by this text, so changing it, or renaming a popup, loses them.
    /// </summary>
    public static string GetShowTimeKey(string popupName) => "POPUP_SHOW_TIME_KEY_" + popupName;

    public static string GetLifetimeShowCheckKey(string popupName) => "HAVE_EVER_SEEN_" + popupName + "_KEY";

    public static bool DidShowToday(string popupName) => PlayerPrefsHelper.GetDidToday(GetShowTimeKey(popupName));

    public static bool DidShowThisWeek(string popupName) => PlayerPrefsHelper.GetDidThisWeek(GetShowTimeKey(popupName));

    public static bool DidShowWithinTime(string popupName, TimeSpan span) =>
        PlayerPrefsHelper.GetDidWithinTime(GetShowTimeKey(popupName), span);

    public static bool HaveEverSeen(string popupName) => PlayerPrefsHelper.GetBool(GetLifetimeShowCheckKey(popupName));

    public static void SetHaveEverSeen(string popupName, bool value) =>
        PlayerPrefsHelper.SetBool(GetLifetimeShowCheckKey(popupName), value);
}
