/*
 * Shows the popup that trades one video for more moves. OnWillEnter takes the level's text and
 * starts a log record, and RefreshButtons picks which of two buttons stands at the same spot. A
 * press goes through OnClickWatch to RewardVideoAd, which answers in OnVideoEnded: a rewarded
 * result shows the reward and closes with true, another one leaves the popup open for a new try.
 * The log record, chanceInfoLogger, is shared by these steps and is set to null once ended.
 */
namespace Orbolo;

/// <summary>Offers three more moves for a video. It closes with true when they are earned; the play page adds them.</summary>
public class MoreBubblesPopupHandler : BasePopupHandler
{
    /// <summary>
    /// Placement doesn't begin with "continue", so a dummy video counts against the general limit,
    /// the one that IsPossibleToShowVideo() checks when called without an argument.
    /// </summary>
    const string TemplateName = "MoreBubblesPopup", Placement = "PlayBubbleButton";
    const string Place = nameof(Common.TILLOW_WHERE.event_luckychance);
    /// <summary>
    /// The label in Build spells this number out, so the two change together.
    /// </summary>
    const int Moves = 3;

    [Bound] internal CustomButton btnWatch = null!, btnWatch_disable = null!;

    ChanceInfoLogger? chanceInfoLogger;
    string levelInfo = "";

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (!Validator.ValidateSerializeFields(this))
            return Scene.CloseByNamePopup(TemplateName);
        // A parameter that is null or no string leaves the former text, at first an empty one.
        levelInfo = param as string ?? levelInfo;
        chanceInfoLogger = new(Place, How.ICON_TOUCH);
        RefreshButtons();
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        chanceInfoLogger?.EndProcessWith("");
        chanceInfoLogger = null;
        return ZelqResult.Success;
    }

    public void OnClickWatchFail() => Alert(AlertPopupHandler.ALERT_TYPE.ADS);

    public void OnClickWatch()
    {
        // Being offline also makes IsPossibleToShowVideo false, so this test comes first;
        // otherwise the player would read of missing ads instead of a missing connection.
        if (!Reachability.IsOnline)
            Alert(AlertPopupHandler.ALERT_TYPE.INTERNET);
        else if (!RewardVideoAd.IsPossibleToShowVideo())
            Alert(AlertPopupHandler.ALERT_TYPE.ADS);
        else
        {
            chanceInfoLogger?.ChanceClassfication(Classification.REWARD, "watch");
            RewardVideoAd.ShowVideoAsync(Placement, OnVideoEnded);
        }
    }

    [SkipExecTimeCheck]
    async Task OnVideoEnded(Video.Result result)
    {
        // The popup can be gone by the time the video ends.
        if (this == null)
            return;
        if (!result.IsRewarded())
        {
            chanceInfoLogger?.EndProcessWith("unknown_error");
            // The popup stays open, so the next try needs a record of its own.
            chanceInfoLogger = new(Place, How.ICON_TOUCH);
            RewardVideoAd.AlertFailure(result);
            return;
        }
        await AlertDummyRewardPopup.ShowAfter(result, AlertDummyRewardType.Continue, Moves);
        chanceInfoLogger?.EndProcessWith("success");
        // Cleared before closing, so that OnWillLeave doesn't end the same record again with an
        // empty text.
        chanceInfoLogger = null;
        LogHelper.SendCustomContinue("", TillowStatus.EARN_AD, Place, "move", Moves, levelInfo, isInst: true);
        Scene.CloseByNamePopup(TemplateName, true);
    }

    /// <summary>
    /// The connection or the day's count may have changed meanwhile, so the buttons are chosen
    /// anew, if the popup still lives.
    /// </summary>
    void Alert(AlertPopupHandler.ALERT_TYPE type) => Scene.ShowPopup("AlertPopup", type, _ => this.Live()?.RefreshButtons());

    void RefreshButtons()
    {
        var isPossible = RewardVideoAd.IsPossibleToShowVideo();
        btnWatch.gameObject.SetActive(isPossible);
        btnWatch_disable.gameObject.SetActive(!isPossible);
    }

    [Template(TemplateName)]
    static GameObject Build() => PopupFrame.Build<MoreBubblesPopupHandler>("More Bubbles", new(600, 660), (popup, body) =>
    {
        body.SkyWindow(552, 340).At(0, 120).MovesOrb(190, $"+{Moves}").transform.Parent!.At(0, -20).Bobbing();
        body.Label("Watch a video and get 3 more moves!", TextLook.Heading with { Size = 30 }, 520, lines: 2).At(0, -104);
        popup.btnWatch = body.VideoButton().At(0, -220).OnClick(popup.OnClickWatch);
        popup.btnWatch_disable = body.NoVideoButton().At(0, -220).OnClick(popup.OnClickWatchFail);
    });
}
