/*
 * Holds the rules, reminders and popup of a yearly sale. IsBlackFriday gates CanShowSalePopup, so
 * while it returns false the popup is never allowed there. The day of the last showing is kept in
 * showSalePopup and is compared by year only; ResetLastShowBundlePopup clears it, together with
 * the purchase marker, once the year has changed. The popup takes its last day from GetEndDate.
 */
namespace Orbolo;

/// <summary>A sale in late November. It is switched off.</summary>
public static class BlackFridayManager
{
    public static bool IsBlackFriday() => false;

    public static DateTime GetBeginDate() => new(DateTimeWrapper.Today.Year, 11, 20);

    /// <summary>
    /// The first day after the sale: the popup names the day before it, 26 November, as the last.
    /// </summary>
    public static DateTime GetEndDate() => new(DateTimeWrapper.Today.Year, 11, 27);
}

/// <summary>Its popup comes once a year.</summary>
public static class BlackFridaySaleManager
{
    const string PurchaseMarker = "blackbundle_purchased";

    /// <summary>
    /// DateTime.MinValue stands for "not shown"; its year, 1, never equals the current one.
    /// </summary>
    static readonly DateTimePlayerPrefs showSalePopup = new("BLACK_FRIDAY_SHOW_SALE_POPUP", DateTime.MinValue);

    public static bool CanShowSalePopup() => showSalePopup.Get().Year != DateTimeWrapper.Today.Year && BlackFridayManager.IsBlackFriday();

    /// <summary>Notes that it was shown today.</summary>
    public static ZelqResult ShowSalePopup() => showSalePopup.Set(DateTimeWrapper.Today);

    /// <summary>In a new year the sale may be shown and bought again.</summary>
    public static ZelqResult ResetLastShowBundlePopup()
    {
        var shown = showSalePopup.Get();
        // Without a showing in an earlier year there is nothing to reset, so the marker is left
        // alone too.
        if (shown == DateTime.MinValue || shown.Year == DateTimeWrapper.Today.Year)
            return ZelqResult.Success;

        showSalePopup.Set(DateTime.MinValue);
        // Uses up as many markers as the wallet holds, so that a purchase from last time no longer
        // counts.
        Wallet.Use(PurchaseMarker, Wallet.GetItemCount(PurchaseMarker));
        Wallet.Save();
        return ZelqResult.Success;
    }
}

/// <summary>Its two reminders.</summary>
public class BlackFridayAlarm
{
    const string TITLE = "Orbolo";
    const int November = 11, Hour = 17;

    /// <summary>Nothing, while the sale is off.</summary>
    public static ZelqResult RegisterAlarm() => ZelqResult.Success;

    public ZelqResult Register()
    {
        Remind("BLACK_FRIDAY_ALARM_1", day: 21, "Black Friday is coming! Come and get the special discount");
        Remind("BLACK_FRIDAY_ALARM_2", day: 30, "Hurry up! Black Friday sale event ends soon!");
        return ZelqResult.Success;
    }

    public ZelqResult Unregister() => ZelqResult.Success;

    static void Remind(string key, int day, string message)
    {
        var now = DateTimeWrapper.Now;
        if (now.Month <= November && now.Day < day)
            Alarm.Register(key, TITLE, message, new DateTime(now.Year, November, day, Hour, 0, 0));
    }
}

/// <summary>Announces the sale.</summary>
public class BlackFridaySalePopupHandler : BasePopupHandler
{
    const string PopupName = "BlackFridaySalePopup";

    [Bound] internal GameObject confetti = null!;
    [Bound] internal Label desc = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var lastDay = BlackFridayManager.GetEndDate().AddDays(-1);
        RtlTextHelper.SetText(
            desc, LocalizedStringFormatter.Format("SUPER discount in store\nuntil {0}/{1}/{2}", lastDay.Month, lastDay.Day, lastDay.Year));
        // Not awaited: the popup enters while the confetti runs its own course.
        AnimateEnterPopup().Forget();
        return ZelqResult.Success;
    }

    async Task AnimateEnterPopup()
    {
        // Held until the method ends, so for one frame and the two seconds after the confetti
        // starts.
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        confetti.SetActive(false);
        await Wait.NextFrame(Alive);
        confetti.SetActive(true);
        await Wait.Seconds(2, Alive);
    }

    [Template(PopupName)]
    static GameObject Build() => NoticeFrame.Build<BlackFridaySalePopupHandler>("Black Friday", "notice_night", (popup, body) =>
    {
        body.Picture("bundle_megasale").FromTop(0, 220).Scaled(1.25f);
        body.Seal("Sale!").FromTop(190, 150);
        // Empty until OnWillEnter writes the date, which depends on the current year.
        popup.desc = body.Label("", TextLook.Heading, lines: 2).FromTop(0, 420);
        body.NoticeButton("OK").OnClick(popup.OnClickClose);
        // Hung two levels above the body and left off; AnimateEnterPopup switches it on.
        popup.confetti = body.Parent!.Parent!.ConfettiShower().Off().gameObject;
    }, Tone.Purple);
}
