/*
 * Adds the tubes of balls and the row of multipliers to the common race page. Build creates them
 * and fills the fields that the other methods use. SetMultiplier copies the manager's streak into
 * the row when the page opens and on a cheat refresh; the row doesn't follow later changes by
 * itself. A tap on the row opens a bubble that reads the streak afresh.
 */
namespace Orbolo;

/// <summary>The page of the race. It also shows by how much the player's streak multiplies the next win.</summary>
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

    static int WinStreak => ShowdownLiveManager.Instance.CurrentWinStreak;

    public override ZelqResult CheatRefresh()
    {
        SetMultiplier();
        return base.CheatRefresh();
    }

    /// <summary>
    /// Names the multiplier alone, without difficulty or double buff: a streak of 2 reads \"x10\".
    /// </summary>
    public void OnClickMultiplier()
    {
        var text = LocalizedStringFormatter.Format(MultiplierGuideStr, $"x{ShowdownLiveScoreCalculator.StreakMultiplier(WinStreak)}");
        multiplierBubble.gameObject.SetActive(true);
        multiplierBubble.ShowNotification(text, TextBubble.Side.Middle, hideDelay: 2);
    }

    protected override void RedrawBanner(LevelSceneOverlayHandler overlay) => overlay.RedrawShowdownLiveBanner();

    protected override ZelqResult PlayOpenSequence(bool isFinished)
    {
        // The row is set before the base sequence starts, so the page opens with the current
        // streak already chosen.
        SetMultiplier();
        // A finished race has no next win to multiply, so the row is hidden and the ball sound
        // left out.
        multiplierView.gameObject.SetActive(!isFinished);
        SoundWrapper.Play(OpenSmokeSound);
        if (!isFinished)
            SoundWrapper.Play(OpenBallSound, minimumInterval: .2f);
        return base.PlayOpenSequence(isFinished);
    }

    [NonTryCatchable]
    protected override async Task TeachOwnRulesAsync()
    {
        await TeachAsync(new(TutorialMessage2, tutoMsgPos2, 5), [multiplierView.gameObject]);
        await DelayBetweenTutorialSteps();
    }

    [Template(nameof(ShowdownLiveMainPopup))]
    static GameObject Build() => Build<ShowdownLiveMainPopup>(ShowdownLiveLook.Look, gaugeY: 654, (popup, page) =>
    {
        page.Stage.Picture("showdown_marquee").FromTop(0, 72);
        page.Title.Scaled(.8f);
        popup.timerHolder.FromTop(0, 160);
        // No field keeps this view, as it starts its own drop when it is enabled.
        ShowdownLiveBallDropView.Build(popup.topDecoObj).FromTop(0, 440);
        popup.multiplierView = ShowdownLiveMultiplierView.Build(page.Body).FromTop(0, 548);
        popup.multiplierView.AsTapArea().OnClick(popup.OnClickMultiplier).downScale = .98f;
        popup.multiplierBubble = page.Body.Bubble(400, 96).FromTop(0, 446);
    });

    void SetMultiplier() => multiplierView.SetWinStreak(WinStreak, immediate: true);
}
