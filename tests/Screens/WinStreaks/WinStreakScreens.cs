/*
 * Plays two win streak events in long journeys that take many pictures each. Glance and Picture
 * save a picture under a name of their own, so one method with one Screen attribute yields a whole
 * series. The methods write straight into the event's UserData between pictures to reach states
 * that would take many levels to play. Popups seen before the event starts come first, as starting
 * it changes what the same start popup shows.
 */
using Orbolo.CarnivalMidway;

namespace Orbolo.Screens;

/// <summary>Cloud Climb and Dart Fair, in each of their faces.</summary>
sealed class WinStreakScreens : Journey
{
    const string ClimbDay = "2027-03-13 12:00", FairDay = "2027-03-09 12:00";

    static ToTheMoonManager Climb => ToTheMoonManager.Instance;

    static CarnivalMidwayManager Fair => CarnivalMidwayManager.Instance;

    [Screen("climb")]
    internal void CloudClimb()
    {
        Begin(new() { Level = 72, Date = ClimbDay });
        Glance("climb-start", nameof(ToTheMoonStartPopup));
        Glance("climb-help", ToTheMoonInfoPopup.TemplateName);
        Glance("climb-streak-reward", nameof(ToTheMoonStreakRewardPopup));
        // The start popup is shown once before these two calls and once after, to get both of its
        // faces. The search and the page need the event running and so come after them.
        Climb.CheckTimer();
        Climb.ResetEvent(dataSync: false);
        Glance("climb-start-running", nameof(ToTheMoonStartPopup));
        Glance("climb-search", nameof(ToTheMoonLookingPlayerPopup), seconds: 4.5f);
        Glance("climb-page", nameof(ToTheMoonPopup), seconds: 3.5f);
        // Each pair is a milestone's wins and the players left to share its pot, so the popup gets
        // MilestoneRewards[wins] / players coins. With 20 wins and one player, that one takes the
        // whole pot.
        foreach (var (wins, players) in ((int, int)[])[(3, 70), (10, 6), (20, 1)])
        {
            Climb.UserData.winingCount = wins;
            Climb.UserData.leftPlayers = players;
            Glance(
                $"climb-pot{wins}", nameof(ToTheMoonRewardPopup), (RewardInfo[])[RewardInfo.Coin(Climb.MilestoneRewards[wins] / players)],
                4);
        }

        Climb.UserData.winingCount = 9;
        Climb.UserData.leftPlayers = 40;
        Climb.UserData.isMilestone3Received = true;
        Glance("climb-page9", nameof(ToTheMoonPopup));
        // Not awaited, so that the fall can be caught 2.6 seconds in. The start popup that opens
        // after it is then waited for.
        Climb.UpdateToTheMoonDataFail(isForceFail: false, null).Forget();
        Seconds(2.6f);
        Picture("climb-fall");
        WaitFor<ToTheMoonStartPopup>();
        Picture("climb-start-waiting");
        Dismiss();
        Find<ToTheMoonBanner>().Redraw();
        Seconds(1);
    }

    [Screen("climb-locked")]
    internal void LockedClimb() => TapLocked<ToTheMoonBanner>(ClimbDay);

    [Screen("fair")]
    internal void DartFair()
    {
        Begin(new() { Level = 72, Date = FairDay });
        Glance("fair-start", nameof(CarnivalMidwayStartPopup));
        Glance("fair-start-stage2", nameof(CarnivalMidwayStartPopup), new CarnivalMidwayStartPopup.Param { stageNum = 2 });
        Glance("fair-help", nameof(CarnivalMidwayIntroTutorialPopup));
        Glance("fair-exit", nameof(CarnivalMidwayMinigameExitPopup));
        Glance("fair-end", nameof(CarnivalMidwayEndPopup));
        Glance("fair-coins", nameof(CarnivalMidwayRewardPopup), new CarnivalMidwayRewardPopup.Param { coinAmount = 64 });
        Fair.OnBannerTapped();
        Fair.StartEvent();
        // Stages count from 1, but the last argument of PageParam is one lower: stage 3 passes 2.
        for (var stage = 1; stage <= CarnivalMidwayManager.StageCount; stage++)
        {
            Fair.UserData.currentStage = stage;
            Glance($"fair-page{stage}", nameof(CarnivalMidwayMainPopup), Fair.PageParam(CarnivalMidwayClearType.Middle, false, stage - 1));
        }
        Glance("fair-first-win", nameof(CarnivalMidwayMainPopup), Fair.PageParam(CarnivalMidwayClearType.FirstOfStage, false, 1));
        Glance("fair-loss", nameof(CarnivalMidwayMainPopup), Fair.PageParam(CarnivalMidwayClearType.Fail, false, 4));
        Find<CarnivalMidwayBanner>().Redraw();
        Seconds(1);
    }

    [Screen("fair-darts")]
    internal void Darts()
    {
        Begin(new() { Level = 72, Date = FairDay });
        Fair.OnBannerTapped();
        Fair.StartEvent();
        // Stops one win short of the goal, so a goal of 5 gets four calls here. The last win comes
        // from ClearLevel, in a real level, and brings up the darts.
        for (var win = 1; win < Fair.CurrentStreakGoal; win++)
            Fair.OnFirstAttemptClear();
        ClearLevel();
        Seconds(.5f);
        Picture("fair-banner-in-level");
        DismissUntil<CarnivalMidwayMinigameTutorialPopup>();
        Seconds(1);
        Picture("fair-darts-lesson");
        // The coins are raised to the jackpot threshold before the dart flies, so that this throw
        // hits a jackpot whatever the layout held.
        Fair.UserData.minigameMidState!.balloonLayout[4].coinAmount = CarnivalMidwayMinigamePopup.JackpotCoinThreshold;
        Throw(4);
        Seconds(.7f);
        Picture("fair-darts-jackpot");
        foreach (var lesson in (string[])["Collect the coins", "Throw all your darts"])
        {
            See(lesson);
            Seconds(1);
            Leave();
        }
        // Position 4 was hit above, so these four throws go at balloons that are still there, and
        // five darts are thrown in all.
        for (var position = 0; position < 4; position++)
            Throw(position);
        Seconds(3.2f);
        Picture("fair-darts-end");
        WaitFor<RewardChestNewPopup>();
        Seconds(2);
    }

    [Screen("fair-locked")]
    internal void LockedFair() => TapLocked<CarnivalMidwayBanner>(FairDay);

    void TapLocked<T>(string date) where T : Component
    {
        Begin(new() { Level = 50, Date = date });
        Tap<T>();
        Seconds(2);
    }

    /// <summary>
    /// Single throws unless exactly one active balloon has the position, so a missing or doubled
    /// balloon stops the journey here and not at a later picture.
    /// </summary>
    void Throw(int position) => Tap(Active<CarnivalMidwayBalloon>().Single(balloon => balloon.PositionId == position).button);
}
