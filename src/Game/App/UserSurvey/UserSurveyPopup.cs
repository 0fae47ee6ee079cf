/*
 * Shows one popup in two modes, chosen on entry from UserSurveyManager.HasPendingClaim. As an
 * invitation it counts down to the end of the survey, and its button opens the form and closes the
 * popup. As a claim, the button, the close button and escape all lead to Claim, which takes the
 * reward, lets the coins fly to the coin bar and then closes the popup. Build creates the objects
 * and fills the bound fields, which OnWillEnter validates before it uses them.
 */
namespace Orbolo.UserSurvey;

/// <summary>Sends the player to the survey, and hands him his coins when he is back.</summary>
public class UserSurveyPopup : BasePopupHandler
{
    const int MillisecondsAfterFlight = 1500;

    [Bound] internal Label titleText = null!, headingText = null!, bodyText = null!, remainingTimeText = null!;
    [Bound] internal CustomButton actionButton = null!;
    [Bound] internal Image illustration = null!;
    [Bound] internal Sprite surveySprite = null!, claimSprite = null!;
    [Bound] internal GameObject timerRoot = null!, surveyReward = null!;
    [Bound] internal Transform coinStart = null!;
    [Bound] internal CoinStatusBarHandler coinBar = null!;

    /// <summary>
    /// Read once on entry and kept until the next one, so a phase that changes while the popup is
    /// open doesn't switch its texts or buttons.
    /// </summary>
    bool isClaim;

    /// <summary>A tap on the claim is being handled.</summary>
    bool receiving;

    double nextRefresh;
    TimerRotator? clockRotator;

    public override bool HandleClickOutside => !isClaim;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (!Validator.ValidateSerializeFields(this))
            return ZelqResult.Failure;
        isClaim = UserSurveyManager.HasPendingClaim;
        // A successful claim leaves this true and the button disabled, so both are set anew on
        // each entry.
        receiving = false;
        // Inactive objects are searched too, since an entry as a claim switches the timer off.
        clockRotator = timerRoot.GetInChildren<TimerRotator>(includeInactive: true);
        WriteTexts();
        illustration.Sprite = isClaim ? claimSprite : surveySprite;
        timerRoot.SetActive(!isClaim);
        surveyReward.SetActive(!isClaim);
        coinBar.gameObject.SetActive(false);
        actionButton.Interactable = true;
        // OnWillLeave removes it again; otherwise a second entry would run OnAction twice for each
        // tap.
        actionButton.Clicked.Add(OnAction);
        // The bar is filled before the claim, so that it holds the old balance from which the
        // flight counts up.
        if (isClaim)
            coinBar.Refresh();
        else
            RefreshCountdown();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        actionButton.Clicked.Remove(OnAction);
        return base.OnWillLeave();
    }

    public override void OnClickClose()
    {
        if (isClaim)
            Claim();
        else
            base.OnClickClose();
    }

    public override void OnClickEscape()
    {
        // The base method isn't called for a claim, so CanEscape is asked here.
        if (!isClaim)
            base.OnClickEscape();
        else if (CanEscape())
            Claim();
    }

    protected override void OnUpdate()
    {
        if (!isClaim && Time.Unscaled >= nextRefresh)
            RefreshCountdown();
    }

    void WriteTexts()
    {
        var (heading, body) = isClaim
            ? ("Thank You!", "Thank you for your valuable opinion.\nPlease touch the button to claim your gift.")
            : ("Hello, players!", "Share your thoughts to make Orbolo better!\nComplete a survey and earn coins");
        titleText.Write("Survey");
        headingText.Write(heading);
        bodyText.Write(body);
        var action = isClaim
            ? $"{LocalizationHelper.GetString("Claim")} <sprite=0>{UserSurveyManager.REWARD_COINS}"
            : LocalizationHelper.GetString("Go to survey");
        RtlTextHelper.SetText(actionButton.GetButtonText(), action);
    }

    void RefreshCountdown()
    {
        // A refresh at 10.2 seconds makes the next one due at 11.2. Unscaled time keeps the
        // countdown going when the game's time is slowed or stopped.
        nextRefresh = Time.Unscaled + 1;
        remainingTimeText.Text = UserSurveyManager.GetRemainingTime(DateTimeWrapper.NowUtc);
        // Checked with each refresh, so the button goes dead if the survey ends while the popup is
        // open. After a failed opening the phase is NotVisited again, and he can retry.
        actionButton.Interactable = UserSurveyManager.IsAvailable && UserSurveyManager.Phase == UserSurveyPhase.NotVisited;
        clockRotator.Live()?.UpdateRotation();
    }

    void OnAction()
    {
        if (isClaim)
            Claim();
        else if (UserSurveyManager.TryOpenSurvey())
            Scene.CloseImmediate();
        else
            RefreshCountdown();
    }

    void Claim()
    {
        // Disabling the button would stop only one of the three ways into this method. A failed
        // claim clears the flag, so that he can try again.
        if (receiving)
            return;
        receiving = true;
        if (!UserSurveyManager.TryClaimReward())
        {
            receiving = false;
            return;
        }
        actionButton.Interactable = false;
        FlyCoinsAndCloseAsync().Forget();
    }

    async Task FlyCoinsAndCloseAsync()
    {
        // Held until the method ends, so the lock covers the flight and the closing, and is
        // released even if the flight throws.
        using var screenLock = new ScreenMultiLock(enableCurtain: false);
        coinBar.gameObject.SetActive(true);
        await coinBar.AnimateGain(coinStart, Wallet.GetItemCount(Common.ITEM_COIN), Alive, MillisecondsAfterFlight);
        // The popup may have been destroyed during the flight.
        if (this.IsAlive())
            Scene.CloseByNamePopup(nameof(UserSurveyPopup), true);
    }

    [Template(nameof(UserSurveyPopup))]
    static GameObject Build() => NoticeFrame.Build<UserSurveyPopup>("", "notice_survey", (popup, body) =>
    {
        popup.titleText = body.FrameTitle().titleText;
        popup.illustration = body.FindChild("Scene")!.Get<Image>()!;
        popup.surveySprite = Sprites.Get("notice_survey");
        popup.claimSprite = Sprites.Get("notice_gift");
        popup.remainingTimeText = popup.illustration.Pill("", hasClock: true);
        // The parent of the text, so that hiding it hides the whole pill and not just the time.
        popup.timerRoot = popup.remainingTimeText.transform.Parent!.At(0, 4, ChildAlign.LowerCentre).gameObject;
        popup.timerRoot.Add<TimerRotator>().secondHandTransform = popup.timerRoot.transform.GetChild(0).Get<RectTransform>()!;

        var reward = popup.illustration.Icon("icon_coin00_l", 120).At(172, -22);
        reward.Label($"{UserSurveyManager.REWARD_COINS}", TextLook.Title with { Size = 38, Outline = Tone.Yellow }, 120).At(0, -52);
        popup.surveyReward = reward.gameObject;

        popup.headingText = body.NoticeHeading("").At(0, -380, ChildAlign.UpperCentre);
        popup.bodyText = body.NoticeText("", down: 60, lines: 3);
        popup.actionButton = body.NoticeButton("");
        // The claim text refers to this sprite by its index, 0.
        popup.actionButton.GetButtonText()!.Sprites = [Sprites.Get("coin")];
        popup.coinStart = popup.actionButton.transform;
        popup.coinBar = body.Parent!.Parent!.CoinBar().At(150, -70, ChildAlign.UpperLeft).Off();
        // Otherwise switching the bar on after the claim could show the new balance before the
        // coins arrive.
        popup.coinBar.refreshOnEnable = false;
    }, Tone.Blue, more: 30);
}
