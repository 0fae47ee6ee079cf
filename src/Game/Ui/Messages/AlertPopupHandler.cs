/*
 * Shows one of a few fixed alerts, chosen by the ALERT_TYPE that it is opened with. OnWillEnter
 * first ties the ways out to one action, kept in leave, then fills the shared labels and picture
 * either as a plain notice or as a compensation. A notice simply closes. A compensation pays
 * coins, saves the wallet, lets the coin bar count up and closes after that. CheckOnline opens the
 * network notice for callers that need a connection.
 */
namespace Orbolo;

/// <summary>Says what went wrong, in a few fixed ways; or makes up for a video that failed.</summary>
public class AlertPopupHandler : BasePopupHandler
{
    const string PopupName = "AlertPopup";
    const int CompensationCoins = 10;

    public enum ALERT_TYPE
    {
        INTERNET = 0,
        STORE = 1,
        USER_CANCELLED = 2,
        ADS = 3,
        VIDEO_FAIL_REWARD = 4,
    }

    [Bound] internal Image image = null!;
    [Bound] internal Label titleText = null!;
    [Bound] internal Label text = null!;
    [Bound] internal CustomButton btnGreen = null!;
    [Bound] internal CustomButton btnExit = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBar = null!;
    [Bound] internal Label amountText = null!;
    [Bound] internal Label buttonText = null!;

    /// <summary>What every way out does: it closes the popup, or pays first.</summary>
    Action? leave;

    /// <summary>Without a network it tells the player so, and answers false.</summary>
    public static bool CheckOnline(Action<object?>? onClosed = null)
    {
        if (!Reachability.IsOnline)
            Scene.ShowPopup(PopupName, ALERT_TYPE.INTERNET, onClosed);
        return Reachability.IsOnline;
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // The type must come as an ALERT_TYPE; null or a bare number is refused before a button or
        // label is touched.
        if (param is not ALERT_TYPE type)
            return Refuse(ZelqResult.Failure);
        SetBtnEvent(type);
        coinStatusBar.gameObject.SetActive(false);
        // The bar doesn't refresh itself when it is switched on, so this puts in the balance
        // before the payout, from which ClaimAndClose later counts up.
        coinStatusBar.Refresh();
        return type == ALERT_TYPE.VIDEO_FAIL_REWARD ? ShowCompensation() : ShowNotice(type);
    }

    void SetBtnEvent(ALERT_TYPE type)
    {
        leave = type == ALERT_TYPE.VIDEO_FAIL_REWARD ? Claim : OnClickClose;
        foreach (var button in (CustomButton[])[btnGreen, btnExit])
        {
            // The former handler goes first: a popup entered again would otherwise run two actions
            // on one click, perhaps a claim left from an earlier alert.
            button.Clicked.Clear();
            button.Clicked.Add(leave);
        }
    }

    public override void OnClickOutside()
    {
        // leave is null once a claim has begun, so a touch outside or an escape then does nothing.
        if (CanEscape())
            leave?.Invoke();
    }

    public override void OnClickEscape() => OnClickOutside();

    /// <summary>
    /// ADS takes the default message and the second picture. VIDEO_FAIL_REWARD doesn't come here,
    /// since OnWillEnter sends it to ShowCompensation.
    /// </summary>
    ZelqResult ShowNotice(ALERT_TYPE type)
    {
        Write("Try Again", 34, "OK", type switch
        {
            ALERT_TYPE.INTERNET => "Please check your internet connection.",
            ALERT_TYPE.STORE => "Store is currently unavailable. Could you try again in a minute?",
            ALERT_TYPE.USER_CANCELLED => "Purchase has been cancelled.",
            _ => "Video is currently unavailable. Could you try again in a minute?",
        });
        amountText.gameObject.SetActive(false);
        // The native size belongs to the new sprite; when none is found, the image keeps both its
        // picture and its size.
        if (Draw(type is ALERT_TYPE.INTERNET or ALERT_TYPE.STORE or ALERT_TYPE.USER_CANCELLED
            ? "img_disconnection"
            : "img_disconnection_ads"))
            image.SetNativeSize();
        return ZelqResult.Success;
    }

    ZelqResult ShowCompensation()
    {
        Write("Ad Compensation", 30, "Claim", "We couldn’t load the ad, but your rewards are ready!");
        amountText.gameObject.SetActive(true);
        amountText.Text = $"+{CompensationCoins}";
        amountText.Rect.AnchoredPosition = new(60, 0);
        if (Draw("img_coin_15"))
            image.Rect.SetSize(new(100));
        return ZelqResult.Success;
    }

    void Write(string title, float titleSize, string button, string message)
    {
        // Both sizes are set at every showing because the alerts differ: 34 for a notice, 30 for
        // the longer compensation title.
        titleText.FontSize = titleText.FontSizeMax = titleSize;
        titleText.Write(title);
        text.Write(message);
        buttonText.Write(button);
    }

    /// <summary>A picture that isn't there leaves the template's.</summary>
    bool Draw(string picture)
    {
        var found = SpriteCacheWrapper.Get(picture);
        if (found.HasError())
            return false;
        image.Sprite = found.Data;
        return true;
    }

    void Claim() => ClaimAndClose().Forget();

    [SkipExecTimeCheck]
    public async Task ClaimAndClose()
    {
        // A second click would be paid again.
        btnGreen.Clicked.Clear();
        btnExit.Clicked.Clear();
        // Clearing the buttons doesn't cover OnClickOutside and OnClickEscape, which call leave
        // themselves; null shuts that way too.
        leave = null;
        // The coins are booked and saved before the first await, so the payout doesn't depend on
        // the animation running to its end.
        Wallet.Gain("coin", CompensationCoins);
        Wallet.Save();
        coinStatusBar.gameObject.SetActive(true);
        using (new ScreenMultiLock())
        {
            await coinStatusBar.AnimateGain(image.transform, afterDelay: 500);
            await Wait.Seconds(.5f, Alive);
        }
        OnClickClose();
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<AlertPopupHandler>("Try Again", new(600, 640), (popup, body) =>
    {
        popup.titleText = body.FrameTitle().titleText;
        // The field gets the inner picture, not the meadow behind it. The amount label hangs on
        // that inner picture and so moves with it.
        popup.image = body.Picture("notice_meadow").At(0, -204, ChildAlign.UpperCentre).Named("Scene")
            .Picture("img_coin_15").Named("Picture");
        popup.amountText = popup.image.Label("", TextLook.Number, 120).Pivot(0, .5f).Aligned(TextAlign.Left).At(60, 0);
        popup.text = body.Label("", TextLook.Message, lines: 3).At(0, -68);
        popup.btnGreen = body.MainButton("OK").At(0, -216);
        popup.buttonText = popup.btnGreen.GetButtonText()!;
        popup.btnExit = body.FrameClose();
        popup.coinStatusBar = popup.Canvas!.CoinBar().At(0, -60, ChildAlign.UpperCentre);
        // It appears with the old number and counts up from there.
        popup.coinStatusBar.refreshOnEnable = false;
    });
}
