/*
 * Holds the look shared by the Showdown Live screens, with their templates and the behaviour of
 * the start, help and main popups. The race flow itself comes from the RivalRace base classes,
 * which receive ShowdownLiveManager.Instance and the shared look. What is added here is the row of
 * multipliers: the help and the main popup both build one and set it from the manager's
 * CurrentWinStreak without animation. The help sets it after its base has entered, the main popup
 * before its base plays the opening.
 */
namespace Orbolo;

/// <summary>A television studio, with three glass tubes of star balls.</summary>
static class ShowdownLiveLook
{
    internal static readonly RivalRaceLook Look = new(
        new("Showdown Live", KeyColour.Grape, "img_bg_showdownlive", "bg_showdownlive_open", HasWordmark: true), "showdown_ball",
        Tone.Yellow,
        "chest_showdownlive_{0}", RewardChestBase.EventType.ShowdownLiveChest, RewardChestBase.EventType.ShowdownLiveSingle, SheetTop: 552);

    [Template("ShowdownLiveTitle")]
    static GameObject Title() => EventTitles.Build("ShowdownLiveTitle", Look.Event);

    [Template("ShowdownLiveCollectPopup")]
    static GameObject Steps() => LocalDummyEventCollectPopup.Build("ShowdownLiveCollectPopup");
}

public class ShowdownLiveStartPopup() : RivalRaceStartPopup(ShowdownLiveManager.Instance)
{
    [Template(nameof(ShowdownLiveStartPopup))]
    static GameObject Build() => Build<ShowdownLiveStartPopup>(
        ShowdownLiveLook.Look, "bg_showdownlive_open", "Win levels in a row to multiply your Showdown Balls and top the show!");
}

/// <summary>The help, whose row of multipliers stands on the player's own streak.</summary>
public class ShowdownLiveTutorialPopup : SequentialTutorialPopup
{
    /// <summary>
    /// Optional for binding, so a help built without the row still opens; OnWillEnter checks for
    /// null before it touches it.
    /// </summary>
    [Bound(Optional = true)] internal ShowdownLiveMultiplierView? multiplierView;

    public override ZelqResult OnWillEnter(object? param)
    {
        // The base enters first, and the row is prepared only if that brought no error; the base's
        // own result is returned either way.
        var result = base.OnWillEnter(param);
        if (!result.HasError() && multiplierView != null)
            PrepareMultiplierBeforeAppear(multiplierView);
        return result;
    }

    [Template(nameof(ShowdownLiveTutorialPopup))]
    static GameObject Build() => EventFrame.Help<ShowdownLiveTutorialPopup>(ShowdownLiveLook.Look.Event,
    [
        new("showdown_ball", "Win levels to collect Showdown Balls!"),
        new("showdown_ball_pink", "Every win in a row multiplies them. A loss starts you over!"),
        new("event_cup", "Finish in the top ten to win ranking rewards!"),
    ], (popup, help) =>
    {
        // Index 1 is the second step, the one about wins in a row. Its picture moves up to make
        // room for the row at half size below it.
        var step = help.Steps[1];
        step.Picture!.At(0, 22);
        popup.multiplierView = ShowdownLiveMultiplierView.Build(step.Plate).Scaled(.5f).At(-14, -86);
    });

    /// <summary>The frame can only find its slot while the row has a size.</summary>
    void PrepareMultiplierBeforeAppear(ShowdownLiveMultiplierView row)
    {
        // What gets shown and scaled is the animated ancestor when there is one, as a row inside a
        // hidden or shrunken parent would have no size of its own to measure. Without such a
        // target the row stands in for it.
        var root = FindAnimateRoot(row.transform).Live() ?? row.transform;
        var wasActive = root.gameObject.ActiveSelf;
        var scale = root.LocalScale;
        try
        {
            // Full scale and active just for the measuring. The finally block puts back the saved
            // scale and active state even if SetWinStreak throws, so the appear animation starts
            // from the state it expects.
            root.Scaled(1).gameObject.SetActive(true);
            row.SetWinStreak(ShowdownLiveManager.Instance.CurrentWinStreak, immediate: true);
        }
        finally
        {
            root.LocalScale = scale;
            root.gameObject.SetActive(wasActive);
        }
    }

    /// <summary>
    /// Picks the first animation target that is the row itself or holds it; null when the row
    /// belongs to none of them.
    /// </summary>
    Transform? FindAnimateRoot(Transform row) =>
        animateTargetInfos.Select(info => info.target).FirstOrDefault(target => target != null && (row == target || row.IsInside(target)));
}

public class ShowdownLiveMainPopup() : RivalRaceMainPopup(ShowdownLiveManager.Instance, ShowdownLiveLook.Look)
{
    const string TutorialMessage1 = "Collect more Showdown Ball than other players to win ranking rewards!";
    const string TutorialMessage2 = "Win levels on your first try to collect more Showdown balls!";
    const string MultiplierGuideStr = "Complete a level and earn {0} Showdown Balls!";
    const string OpenSmokeSound = "showdownlive_main_open_smoke", OpenBallSound = "showdownlive_main_open_ball";

    [Bound] internal ShowdownLiveMultiplierView multiplierView = null!;
    [Bound] internal TextBubble multiplierBubble = null!;

    protected override Lesson RankingLesson => new(TutorialMessage1, tutoMsgPos1, 50);

    protected override Lesson ProgressLesson => new(ProgressMessage, tutoMsgPos1, 50);

    /// <summary>
    /// Read from the manager at each use, so a redraw or a tap sees the streak as it stands then.
    /// </summary>
    static int WinStreak => ShowdownLiveManager.Instance.CurrentWinStreak;

    public override ZelqResult CheatRefresh()
    {
        // The row is brought up to date before the base refreshes the rest, since the base is not
        // given the streak here.
        SetMultiplier();
        return base.CheatRefresh();
    }

    public void OnClickMultiplier()
    {
        // The number comes from the score calculator, not from the streak itself: if it returns 5
        // for the current streak, the text says "x5". The bubble's object is switched on before
        // the notification starts on it.
        var text = LocalizedStringFormatter.Format(MultiplierGuideStr, $"x{ShowdownLiveScoreCalculator.StreakMultiplier(WinStreak)}");
        multiplierBubble.gameObject.SetActive(true);
        multiplierBubble.ShowNotification(text, TextBubble.Side.Middle, hideDelay: 2);
    }

    protected override void RedrawBanner(LevelSceneOverlayHandler overlay) => overlay.RedrawShowdownLiveBanner();

    protected override ZelqResult PlayOpenSequence(bool isFinished)
    {
        // Set before the row is shown, so it appears already on the right multiplier. A finished
        // race hides the row and leaves out the ball sound, while the smoke sound plays in both
        // cases.
        SetMultiplier();
        multiplierView.gameObject.SetActive(!isFinished);
        SoundWrapper.Play(OpenSmokeSound);
        if (!isFinished)
            SoundWrapper.Play(OpenBallSound, minimumInterval: .2f);
        return base.PlayOpenSequence(isFinished);
    }

    [NonTryCatchable]
    protected override async Task TeachOwnRulesAsync()
    {
        // The lesson points at the multiplier row, and the pause after it is awaited too, so
        // whoever awaits this method goes on only after both.
        await TeachAsync(new(TutorialMessage2, tutoMsgPos2, 5), [multiplierView.gameObject]);
        await DelayBetweenTutorialSteps();
    }

    [Template(nameof(ShowdownLiveMainPopup))]
    static GameObject Build() => Build<ShowdownLiveMainPopup>(ShowdownLiveLook.Look, gaugeY: 654, (popup, page) =>
    {
        page.Stage.Picture("showdown_marquee").FromTop(0, 72);
        page.Title.Scaled(.8f);
        popup.timerHolder.FromTop(0, 160);
        ShowdownLiveBallDropView.Build(popup.topDecoObj).FromTop(0, 440);
        popup.multiplierView = ShowdownLiveMultiplierView.Build(page.Body).FromTop(0, 548);
        // The row has no surface of its own for a tap, so a transparent image is laid on it and
        // made the button that opens the bubble.
        popup.multiplierView.Add<Image>().Tinted(Tint.Clear).AsButton().OnClick(popup.OnClickMultiplier).downScale = .98f;
        popup.multiplierBubble = page.Body.Bubble(400, 96).FromTop(0, 446);
    });

    /// <summary>
    /// Immediate, because the row is being brought into line with the streak, not showing a change
    /// to it.
    /// </summary>
    void SetMultiplier() => multiplierView.SetWinStreak(WinStreak, immediate: true);
}
