/*
 * Runs the popup after a lost level, from drawing it to handing back the answer. OnWillEnter draws
 * the level, picks one ready booster at random as the prize for a video, and places the buttons to
 * match. A rewarded video comes back through OnVideoEnded, which gives that booster for free and
 * sets isWatchAD, so that the offer disappears. OnClickRetry closes the popup with the result and
 * the ready boosters in a dictionary. The top of the popup plays on its own in SetTopUI, which
 * OnWillEnter starts without waiting.
 */
namespace Orbolo;

public enum FAILPOPUP_RESULT { RETRY = 0, STOP = 1 }

/// <summary>The end of a lost level. Retry closes it with the chosen boosters, one of which a video can make free.</summary>
public class FailPopupHandler : LevelEntryPopup
{
    /// <param name="needToShowLoseAnimation">The loss has just cost the super beam.</param>
    public sealed record Param(Data.Level level, GameMode gameMode, bool needToShowLoseAnimation);

    const string PopupName = "FailPopup", Place = "fail";
    /// <summary>
    /// Compared with the highest level cleared, so the video is offered from the moment level 7 has
    /// been won.
    /// </summary>
    const int FirstVideoLevel = 7;
    const float RetryScaleWithWatch = .8f, RetryScaleWithoutWatch = 1;

    [Bound] internal CustomButton btnRetry = null!, btnWatch = null!;
    [Bound] internal Image rewardImg = null!;
    [Bound] internal GameObject sadOrb = null!;

    /// <summary>The cell that a video makes free.</summary>
    ReadyBooster? freeBooster;

    /// <summary>
    /// Follows one video offer in the log. It is ended and dropped when a video ends, and a new one
    /// is begun if another video can be shown.
    /// </summary>
    ChanceInfoLogger? chanceInfoLogger;
    /// <summary>
    /// Set once the reward is earned and not taken back here. It hides the video button, stops a
    /// second reward, and makes Retry log the use of the free booster.
    /// </summary>
    bool isWatchAD;

    protected override CustomButton StartButton => btnRetry;
    protected override string BundleSource => "retrypopup";

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param given)
            return Refuse(ZelqResult.Failure);
        // Comes first, because the steps below read level, gameMode and readyBoosters, which this
        // class does not set itself.
        DrawLevel(given.level, given.gameMode, DoubleTicketIcon.IconPlacement.FailPopup);
        sadOrb.SetActive(gameMode != GameMode.League);
        btnRetry.UpdateText(LocalizedStringFormatter.Format("{0}!", LocalizationHelper.GetString("Retry")), needLocalize: false);
        SetWatchFreeBooster();
        // Has to follow the choice of the booster, since without one the video button stays
        // hidden.
        UpdateBtn();
        chanceInfoLogger = new(Place, How.NONE);
        SetTopUI(given.needToShowLoseAnimation).Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        chanceInfoLogger?.EndProcessWith("");
        return base.OnWillLeave();
    }

    public override void OnClickEscape()
    {
        // Only its buttons end it.
    }

    /// <summary>
    /// Picks the prize among the cells that are not infinite. On a level with fewer than three
    /// colours tripleswap is left out too. If no cell remains, freeBooster stays null and UpdateBtn
    /// shows no video button.
    /// </summary>
    ZelqResult SetWatchFreeBooster()
    {
        var hasFewColours = level.boardCondition.color.Count() < 3;
        var candidates = Array.FindAll(readyBoosters, cell =>
            !cell.isInfinite && !(hasFewColours && cell.boosterType == ReadyBooster.BoosterType.tripleswap));
        if (candidates.Length == 0)
            return ZelqResult.Success;
        freeBooster = candidates[Rng.Range(0, candidates.Length)];
        rewardImg.TrySprite($"icon_{freeBooster.boosterType}");
        return ZelqResult.Success;
    }

    /// <summary>
    /// Retry stands at 134 beside the video button, or at 0 when it is alone. Video and network are
    /// looked at only when this runs, which is why OnClickWatchAD asks again.
    /// </summary>
    void UpdateBtn()
    {
        var canWatch = !isWatchAD && freeBooster != null && PlayerInfo.HighestClearedLevelNumber >= FirstVideoLevel
            && RewardVideoAd.IsPossibleToShowVideo() && Reachability.IsOnline;
        btnWatch.Shown(canWatch);
        btnRetry.transform.Parent!.At(canWatch ? 134 : 0, ButtonY);
        UpdateRetryButtonScale();
    }

    /// <summary>
    /// Reads whether the video button is on, so it must run after UpdateBtn has switched it. Beside
    /// it the 320 wide Retry shrinks to 256.
    /// </summary>
    void UpdateRetryButtonScale() =>
        btnRetry.transform.Parent!.Scaled(btnWatch.gameObject.ActiveSelf ? RetryScaleWithWatch : RetryScaleWithoutWatch);

    /// <summary>
    /// Shows the mission until the player has reached the banner's level, and the super beam from
    /// then on. With the beam it either draws the banner in its resting state or plays the loss and
    /// may then offer to restore it.
    /// </summary>
    Task<ZelqResult> SetTopUI(bool needToShowLoseAnimation) => Quietly.Run(async () =>
    {
        var hasBeam = PlayerInfo.HighestClearedLevelNumber >= SuperBoosterManager.FirstShowBannerLevel;
        ShowTop(hasBeam ? MissionGroupType.SuperBooster : MissionGroupType.Mission);
        if (!hasBeam)
            return;
        if (!needToShowLoseAnimation || !Booster.IsAvailableLevel)
        {
            // Who leaves before the first move still has the beam.
            var isKept = Booster.SuperBoosterActive && FailInfoHandler.ForceHideSuperBooster;
            superBoosterBanner.Redraw(isKept && Common.IsUnclearedOrLeague(level.levelNumber, gameMode));
            return;
        }
        // Holds the screen during the animation and half a second after it. The lock ends before
        // the restore offer, which needs the player's taps.
        using (new ScreenMultiLock(enableCurtain: false))
        {
            await superBoosterBanner.PlayLoseAnimationAsync().Until(Alive);
            await Wait.Seconds(.5f, Alive);
        }
        if (!Booster.HasShownRestorePopupThisSession)
            await OfferRestoreAsync();
    });

    public void OnClickWatchAD()
    {
        if (isWatchAD)
            return;
        if (!Reachability.IsOnline || !RewardVideoAd.IsPossibleToShowVideo())
        {
            Scene.ShowPopup("AlertPopup", Reachability.IsOnline ? AlertPopupHandler.ALERT_TYPE.ADS : AlertPopupHandler.ALERT_TYPE.INTERNET);
            return;
        }
        // Empty after a video that failed, so a new try needs a new one.
        chanceInfoLogger ??= new(Place, How.NONE);
        chanceInfoLogger.ChanceClassfication(Classification.REWARD, "watch");
        RewardVideoAd.ShowVideoAsync(PopupName, OnVideoEnded);
    }

    /// <summary>
    /// Closes the log entry first, whatever the result. A failed video leaves isWatchAD unset, so
    /// the button can be tried again.
    /// </summary>
    [SkipExecTimeCheck]
    async Task OnVideoEnded(Video.Result result)
    {
        chanceInfoLogger?.EndProcessWith(result.IsRewarded() ? "success" : "unknown_error");
        chanceInfoLogger = null;
        if (!result.IsRewarded())
        {
            RewardVideoAd.AlertFailure(result);
            return;
        }
        RewardVideoAd.onRewardStatusChanged?.Invoke();
        if (RewardVideoAd.IsPossibleToShowVideo())
            chanceInfoLogger = new(Place, How.NONE);
        if (freeBooster == null || isWatchAD)
            return;

        // Set before the wait below, so that a second result arriving meanwhile stops at the check
        // above.
        isWatchAD = true;
        PlaySessionRestoreManager.NotePresent(ReadyBooster.GetItemId(freeBooster.boosterType)!);
        // The sum holds only while the reward types from BoosterTripleswap on run in the same
        // order as the values of BoosterType.
        await AlertDummyRewardPopup.ShowAfter(result, AlertDummyRewardType.BoosterTripleswap + (int)freeBooster.boosterType, 1)
            .Until(Alive);
        LogFreeBooster(TillowStatus.EARN_AD, Place);
        freeBooster.GiveForFree();
        UpdateBtn();
    }

    /// <summary>
    /// Needs freeBooster. Both callers have it, since isWatchAD is set only after the check for
    /// null. An item that the inventory does not know is logged with a price of 0.
    /// </summary>
    void LogFreeBooster(TillowStatus status, string where)
    {
        var id = ReadyBooster.GetItemId(freeBooster!.boosterType)!;
        new TillowTransactionLogger()
            .SendLog(status, where, "inst_" + id, 1, TillowContext.Instance?.GetInventoryItemByID(id)?.unitPrice ?? 0, 0);
    }

    public void OnClickRetry()
    {
        // When the answer is not accepted, nothing is logged or closed.
        if (!TakeAnswer())
            return;
        if (isWatchAD)
            LogFreeBooster(TillowStatus.USE, "playscene");
        Scene.CloseByNamePopup(PopupName, new Dictionary<string, object>
        {
            ["failResult"] = FAILPOPUP_RESULT.RETRY,
            ["readyBoosters"] = readyBoosters,
        });
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<FailPopupHandler>("", new(PanelWidth, PanelHeight), (popup, body) =>
    {
        var panel = body.Parent!.At(0, -150);
        popup.BuildEntry(body, "Level failed", Tint.Hex(0xC22F3C));
        popup.btnWatch = body.VideoButton(250, 92, "Free").At(-138, ButtonY).OnClick(popup.OnClickWatchAD);
        popup.rewardImg = popup.btnWatch.Icon("disc", 66).At(106, 44).Icon("icon_magicbomb", 58);
        // The button gets a parent of its own, because UpdateBtn moves and scales the parent and
        // leaves the button itself alone.
        popup.btnRetry = body.Rect("Retry place").Button("", width: 320, height: 112).Named("Retry").OnClick(popup.OnClickRetry);

        var weather = panel.Rect("Weather", 0, 0).At(0, 0, ChildAlign.UpperCentre);
        // First among its siblings, it is drawn behind the rest of the panel.
        weather.SetAsFirstSibling();
        weather.Rect("Rain").At(10, 270).Add<Particles>().Stream(36).From(Emitter.Line(170, -102)).Look(EffectPictures.Dot)
            .Colors(Tint.Hex(0x9FDFFF, .8f)).Life(.55f).Speed(420, 520).Size(5, 6).Stretch(4.5f).Local();
        weather.Picture("sad_orb").At(0, 112).Bobbing(4, 3);
        weather.Picture("rain_cloud").At(0, 290).Bobbing(5, 4.2f);
        // Holds the whole weather, so hiding it in a league game takes the rain and the cloud away
        // as well.
        popup.sadOrb = weather.gameObject;
    });
}
