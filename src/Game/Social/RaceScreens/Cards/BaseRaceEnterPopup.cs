/*
 * Shows one popup in several roles: the invitation to a race, the two result cards and the notice
 * that the season has ended. OnWillEnter takes the role from its parameter, creates the token
 * source and lets SetData fill the card. When the timer runs out, an open card turns into the
 * closed one, whose Continue button settles the race. The token source lives from entering to
 * leaving, and both the start request and the timer's callback depend on it. Subclasses supply the
 * texts, the popup names and the race helper.
 */
namespace ZelqPlatform.VantrelRace.Template;

/// <summary>The invitation to a race, and its result. It closes with whether the player went on to press Play.</summary>
public abstract partial class BaseRaceEnterPopup : BasePopupHandler
{
    /// <summary>
    /// Both FINISH cards keep the Start button, so another race can follow at once; END_POPUP
    /// offers Continue instead. NONE leaves the texts and buttons untouched.
    /// </summary>
    public enum VantrelEnterType { NONE = 0, START = 1, FINISH_NO_GET_REWARD = 2, FINISH_GET_REWARD = 3, END_POPUP = 4 }

    [Bound] internal VantrelTimer timer = null!;
    [Bound] internal Label descriptionTMP = null!;
    [Bound] internal GameObject startButton = null!, continueButton = null!;
    [Bound(Optional = true)] internal Button? quitButton;
    [Bound] internal LockedStart lockedStateRoot = null!;

    VantrelEnterType vantrelEnterType;

    /// <summary>A request is on its way, and this popup holds the screen lock.</summary>
    bool connecting;

    /// <summary>
    /// Null until the popup is entered, which is why OnClickStart checks it.
    /// </summary>
    [NotCopied] CancellationTokenSource? cts;

    protected abstract string PopupName { get; }
    protected abstract string ProgressPopupName { get; }
    protected abstract string TutorialPopupName { get; }
    protected abstract IRaceHelper RaceHelper { get; }
    protected abstract string StartDescription { get; }

    /// <summary>It gets its ordinal before it is looked up: the texts hold a key for each.</summary>
    protected abstract string FinishDescriptionReward { get; }

    protected abstract string FinishDescriptionNoReward { get; }
    protected abstract string EndDescription { get; }

    protected override void OnCreate()
    {
        base.OnCreate();
        // Added at creation and not in OnWillEnter, where each opening would add the handler once
        // more. The button is optional, so a layout may lack it.
        quitButton.Live()?.Clicked.Add(OnClickQuit);
    }

    /// <summary>
    /// Stops before anything is set up if a bound field is missing. A parameter that isn't an enter
    /// type, null included, means START.
    /// </summary>
    public override ZelqResult OnWillEnter(object? param)
    {
        if (!Validator.ValidateSerializeFields(this))
        {
            ToastPopup2.Instance.Live()?.ShowError();
            return Close(false);
        }
        base.OnWillEnter(param);
        RaceHelper.IsVantrelEnterPopup = true;
        vantrelEnterType = param as VantrelEnterType? ?? VantrelEnterType.START;
        // Must exist before SetData, which starts the timer: the timer's callback reads the token
        // without a null check.
        CtsHelper.ReAllocate(ref cts);
        ShowConnecting(false);
        return SetData(RaceHelper.VantrelRaceData);
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        // Detached so that a timer that ends later can't reach for the token source released
        // below.
        timer.OnTimerFinished = null;
        return CtsHelper.TryRelease(ref cts);
    }

    public ZelqResult SetData(VantrelRaceData? data)
    {
        // Timer and lock start hidden, so nothing is left from an earlier role; the branches below
        // show what they need.
        timer.SetShown(false);
        lockedStateRoot.Off();
        if (vantrelEnterType != VantrelEnterType.END_POPUP && data?.RankingDocument is { } ranking)
        {
            timer.SetShown(true);
            timer.SetFinishTime(ranking.endTime);
            timer.OnTimerFinished = () => OnShowCloseAsync().Forget();
        }

        switch (vantrelEnterType)
        {
            case VantrelEnterType.NONE:
                return ZelqResult.Success;
            case VantrelEnterType.START:
                // Returns early to skip the badge reset at the end: an invitation dismisses the
                // badge instead, in ShowInvitation.
                return ShowInvitation();
            case VantrelEnterType.FINISH_NO_GET_REWARD:
                ShowOpen(FinishDescriptionNoReward);
                break;
            case VantrelEnterType.FINISH_GET_REWARD:
                // A PreRank of 2 turns "{0}" into "2nd"; a rank outside 1 to 3 gives "-".
                var ordinal = RaceHelper.PreRank switch { 1 => "1st", 2 => "2nd", 3 => "3rd", _ => "-" };
                ShowOpen(FinishDescriptionReward.Replace("{0}", ordinal));
                break;
            case VantrelEnterType.END_POPUP:
                ShowClose();
                break;
        }
        // After a result or an ended season the badge starts over, so that the next season can
        // show as new.
        RaceHelper.ResetSeasonOpenBadge();
        return ZelqResult.Success;
    }

    public void OnClickQuit()
    {
        RaceHelper.ShowVantrelBannerGainAnim = false;
        RaceHelper.IsVantrelEnterPopup = true;
        // Leaving the end card does the same as Continue, since the ended race would otherwise
        // stay unsettled.
        if (vantrelEnterType == VantrelEnterType.END_POPUP)
            OnClickContinue();
        else
            Close(false);
    }

    public void OnClickTutorialPopup() => Scene.ShowPopup(TutorialPopupName);

    public override void OnClickOutside()
    {
        if (CanEscape())
            OnClickQuit();
    }

    /// <summary>The back key doesn't answer an invitation.</summary>
    public override void OnClickEscape() { }

    /// <summary>
    /// Fills the bound fields that OnWillEnter validates. Continue is placed beside Start under the
    /// same parent and begins hidden, as ShowOpen and ShowClose let the two take turns.
    /// </summary>
    protected static GameObject Build<T>(EventLook look) where T : BaseRaceEnterPopup, new() =>
        EventFrame.Start<T>(look, "", (popup, start) =>
        {
            popup.timer = start.Timer().AsContestTimer();
            popup.descriptionTMP = start.Message;
            popup.startButton = start.Button.OnClick(popup.OnClickStart).gameObject;
            popup.continueButton = start.Button.transform.Parent!.PlayButton("Continue").OnClick(popup.OnClickContinue).Off().gameObject;
            popup.quitButton = start.TakeClose();
            start.Info().OnClick(popup.OnClickTutorialPopup);
            popup.lockedStateRoot = start.LockedButton();
        }, button: "Start");

    ZelqResult ShowInvitation()
    {
        ShowOpen(StartDescription);
        // The badge is dismissed only when Show answers false; it is told to lock when the
        // player's level isn't available yet.
        if (!lockedStateRoot.Show(!LiveOpsExposureHelper.IsAvailableLevel(RaceHelper.UnlockLevel), RaceHelper.UnlockLevel))
            RaceHelper.DismissOpenBadge();
        return ZelqResult.Success;
    }

    void ShowOpen(string description)
    {
        descriptionTMP.Write(description);
        startButton.SetActive(true);
        continueButton.SetActive(false);
    }

    /// <summary>
    /// Serves both END_POPUP and a timer that ran out on an open card. It therefore also removes
    /// the lock and the Start button that an invitation may have shown.
    /// </summary>
    void ShowClose()
    {
        descriptionTMP.Write(EndDescription);
        timer.SetFinishText("Finished");
        timer.EndTime();
        lockedStateRoot.Off();
        startButton.SetActive(false);
        continueButton.SetActive(true);
    }

    /// <summary>The season has ended before the player's eyes. A request that is on its way comes first.</summary>
    [SkipExecTimeCheck]
    async Task OnShowCloseAsync()
    {
        // Taken before the wait, because the popup may be left and its source released meanwhile.
        var token = cts!.Token;
        // Cancellation is part of the condition, so the wait ends normally and the branch below
        // decides, without an exception.
        await Wait.Until(() => !connecting || token.IsCancellationRequested);
        if (token.IsCancellationRequested)
            ZelqLogger.Log($"{PopupName}.OnShowCloseAsync is cancelled");
        else
            ShowClose();
    }

    /// <summary>
    /// Repeated calls with the same value do nothing, which keeps Lock and Unlock in pairs. The
    /// start request relies on it, as it calls this with false before the progress popup and again
    /// in its finally.
    /// </summary>
    void ShowConnecting(bool connect)
    {
        if (connect == connecting)
            return;
        connecting = connect;
        if (connect)
            ScreenMultiLock.Lock();
        else
            ScreenMultiLock.Unlock();
    }

    /// <summary>
    /// The value becomes the popup's result, which the banner awaits from Scene.ShowAsync and
    /// compares with true.
    /// </summary>
    ZelqResult Close(bool pressedPlay)
    {
        Scene.CloseByNamePopup(PopupName, pressedPlay);
        return ZelqResult.Success;
    }
}
