/*
 * Shows the Tidy Mart event: its ten stages, its lessons and the popups around them. Two helpers
 * begin the game on RoundDay. Show opens a popup by name on a fresh record, while Open first edits
 * the player's record, jumps to a stage and returns the stage's page. The clear, match, shutter
 * and final screens then act on that page, and their short waits decide which moment of the
 * animation is seen.
 */
using Orbolo.TidyMart;

namespace Orbolo.Screens;

sealed class TidyMartScreens : Journey
{
    const string RoundDay = "2027-03-13 12:00";

    /// <summary>
    /// Read anew at each use, so it follows the instance of the game that was begun last.
    /// </summary>
    static TidyMartManager Mart => TidyMartManager.Instance;

    [Screen("mart-stage-01")]
    internal void Stage1() => Open(1);

    [Screen("mart-stage-02")]
    internal void Stage2() => Open(2);

    [Screen("mart-stage-03")]
    internal void Stage3() => Open(3);

    [Screen("mart-stage-04")]
    internal void Stage4() => Open(4);

    [Screen("mart-stage-05")]
    internal void Stage5() => Open(5);

    [Screen("mart-stage-06")]
    internal void Stage6() => Open(6);

    [Screen("mart-stage-07")]
    internal void Stage7() => Open(7);

    [Screen("mart-stage-08", InAllShapes = true)]
    internal void Stage8() => Open(8);

    [Screen("mart-stage-09")]
    internal void Stage9() => Open(9);

    [Screen("mart-stage-10")]
    internal void Stage10() => Open(10);

    /// <summary>
    /// Goes through Show and not Open, so tutorialCompleted isn't set and the popup meets a player
    /// without the lesson.
    /// </summary>
    [Screen("mart-lesson", InAllShapes = true)]
    internal void Lesson()
    {
        Show(nameof(TidyMartPopup));
        Seconds(1.6f);
    }

    [Screen("mart-lesson-behind")]
    internal void LessonOfTheRowBehind() => Open(3, knowsTheRowBehind: false);

    [Screen("mart-shutter")]
    internal void Shutter()
    {
        Open(3).CheatTriggerStageClear();
        Seconds(2.6f);
    }

    [Screen("mart-clear")]
    internal void Clear()
    {
        Open(1).CheatTriggerStageClear();
        Seconds(.4f);
    }

    [Screen("mart-match")]
    internal void Match()
    {
        var page = Open(1);
        // Takes the source and gap from the board in the record, as the tutorial does. The board
        // must hold such a pair, or Value throws.
        var (source, gap) = TidyMartPopup.FindTutorialDragTargets(Mart.UserData.board!)!.Value;
        MoveGood(page, source, gap);
        Seconds(.32f);
    }

    [Screen("mart-final")]
    internal void Final()
    {
        Open(10).CheatTriggerStageClear();
        WaitFor<RewardChestNewPopup>();
        Seconds(3);
    }

    [Screen("mart-start")]
    internal void RoundStart() => Show(nameof(TidyMartStartPopup));

    [Screen("mart-start-locked")]
    internal void Locked() => Show(nameof(TidyMartStartPopup), level: 20);

    [Screen("mart-notice")]
    internal void Notice() => Show(nameof(TidyMartUpdateNoticePopup));

    [Screen("mart-no-gloves")]
    internal void NoGloves() => Show(nameof(TidyMartNoTokenPopup));

    [Screen("mart-quit")]
    internal void GiveUp() => Show(nameof(TidyMartQuitConfirmPopup));

    [Screen("mart-help")]
    internal void Help() => Show(nameof(TidyMartTutorialPopup));

    [Screen("mart-reward")]
    internal void Reward() =>
        Show(nameof(TidyMartRewardPopup), new TidyMartRewardPopup.Param([RewardInfo.Coin(300), RewardInfo.Fire()], -1));

    [Screen("mart-lobby")]
    internal void Lobby() => Begin(new() { Level = 42, Date = RoundDay });

    void Show(string popup, object? param = null, int level = 42)
    {
        Begin(new() { Level = level, Date = RoundDay });
        Scene.ShowPopup(popup, param);
        Seconds(2.5f);
    }

    /// <summary>
    /// The record's flags are set before the popup is shown, so that no lesson or first intro
    /// covers the stage; with knowsTheRowBehind false, the stage 3 lesson is left to appear. The
    /// jump also precedes ShowPopup, so the page opens on the wanted stage, and it grants no
    /// rewards on the way.
    /// </summary>
    TidyMartPopup Open(int stage, bool knowsTheRowBehind = true)
    {
        Lobby();
        var record = Mart.UserData;
        record.tutorialCompleted = record.stageIntroShown[0] = true;
        record.stage3TutorialShown = knowsTheRowBehind;
        Mart.CheatJumpToStage(stage, grantRewards: false);
        Scene.ShowPopup(nameof(TidyMartPopup));
        Seconds(1.2f);
        return Find<TidyMartPopup>();
    }
}
