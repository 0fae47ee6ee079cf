/*
 * Opens the lobby popups of leagues, the two races, the seasonal rush, team battles and the team
 * chest. The public race methods only pick a race; shared methods then do the work, and their
 * entry cards go through ShowRaceCardAsync. Several methods wait for a server or a manager first,
 * and those that do so test again afterwards whether the lobby may still open a popup. Event ids
 * are read once per method, so that the check and the mark concern the same season.
 */
using EnterType = ZelqPlatform.VantrelRace.Template.BaseRaceEnterPopup.VantrelEnterType;
using System.Runtime.CompilerServices;
using ZelqPlatform.BandChest;
using ZelqPlatform.ZoziDedude.Template;
using static ZelqPlatform.BandChest.BandChestManager;

namespace Orbolo;

// The older popup methods of races, leagues and teams. The registry takes its keys from their names, and runs steps in their place.
public partial class LevelSceneHandler
{
    /// <summary>
    /// The lobby test runs after the popup has closed, so a play answer counts only if the player
    /// is still there.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task<bool> ShowLeagueEndPopup(bool isFirst) => IsLeaguePlay(await ShowLeagueResultAsync(null)) && IsStillInLobby;

    [SkipExecTimeCheck]
    public async Task<bool> ShowLeagueStartPopup(bool isFirst)
    {
        await ShowLeagueJoinAsync(null);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowLeagueResultPopup(bool isFirst)
    {
        // The order matters: league data is fetched only when a popup is needed, and the lobby is
        // tested last because the player may leave during the fetch.
        if (LeagueCollectionManager.Instance.NeedToShowPopup && await FetchLeagueDataAsync() is { } data && IsStillInLobby)
            await Scene.ShowAsync(nameof(LeaguePopup), data);
        return false;
    }

    public Task<bool> ShowVantrelRaceStartPopup(bool isFirst) => ShowRaceStartPopup(raceVantrelSet, isFirst);
    public Task<bool> ShowStarRaceStartPopup(bool isFirst) => ShowRaceStartPopup(raceStarSet, isFirst);
    public Task<bool> ShowVantrelRaceEndPopup(bool isFirst) => ShowRaceEndPopup(raceVantrelSet);
    public Task<bool> ShowStarRaceEndPopup(bool isFirst) => ShowRaceEndPopup(raceStarSet);
    public Task<bool> ShowVantrelRaceProgressForGain(bool isFirst) => ShowRaceProgressForGainAsync(Common.EventType.WeekendRace);
    public Task<bool> ShowStarRaceProgressForGain(bool isFirst) => ShowRaceProgressForGainAsync(Common.EventType.StarRace);

    /// <summary>The lanes of a race that the last level has finished.</summary>
    [SkipExecTimeCheck]
    async Task<bool> ShowRaceProgressForGainAsync(Common.EventType raceType)
    {
        // Only the race that matches takes the request. With StarRace waiting, the call for
        // WeekendRace returns and leaves it in place.
        if (raceType != PlaySceneHandler.NeedToShowRaceProgressPopup)
            return false;
        // Reset before the wait, so a second call while the lanes are open finds nothing to show.
        PlaySceneHandler.NeedToShowRaceProgressPopup = Common.EventType.None;
        await overlayHandler.ShowRaceProgressPopupAsync(isVantrel: raceType == Common.EventType.WeekendRace);
        return false;
    }

    /// <summary>
    /// Handles the first showing, the return to a finished race and the normal start, in that
    /// order. The compiler fills opener with the name of the calling method, so the log tells the
    /// two races apart as long as callers leave it out.
    /// </summary>
    [SkipExecTimeCheck]
    static async Task<bool> ShowRaceStartPopup(RaceExposureSet race, bool isFirst, [CallerMemberName] string opener = "")
    {
        LogOpener(opener);
        var helper = race.Status.Helper;
        // The last unlocked level minus one is compared with UnlockLevel. With an UnlockLevel of
        // 30, a last unlocked level of 30 gives 29 and is refused, while 31 passes. Missing race
        // data doesn't block the popup; only a ranking that yields its place does.
        if (LevelDataManager.Instance.LastUnlockedLevelNumber - 1 < helper.UnlockLevel || !Reachability.IsOnline || !TrovaneHelper.IsReady
            || helper.VantrelRaceData?.RankingDocument is { } ranking && RaceFlows.YieldsItsPlace(ranking))
            return false;

        if (isFirst)
        {
            // The first showing happens once, and only while the highest cleared level equals the
            // unlock level.
            if (Preferences.GetInt(race.FirstShowKey) == 1 || PlayerInfo.HighestClearedLevelNumber != helper.UnlockLevel)
                return false;
            // Called before the state test further down, so it takes effect even if that test then
            // refuses the popup.
            RaceMarkFirstShown(race);
        }
        else if (helper.VantrelState == VantrelRaceHelperState.ReEnter)
        {
            // The card is chosen before the lanes open, so the reward state at that moment decides
            // it, not the state after they close.
            var card = helper.HasReward() ? EnterType.FINISH_GET_REWARD : EnterType.FINISH_NO_GET_REWARD;
            await Scene.QueueAsync(race.ProgressPopup, helper.VantrelRaceData);
            return await ShowRaceCardAsync(race, card);
        }

        if (helper.VantrelState != VantrelRaceHelperState.Enter || helper.IsVantrelEnterPopup || !helper.NeedToShowSeasonOpenBadge())
            return false;
        var pressedPlay = await ShowRaceCardAsync(race, EnterType.START);
        // Set only once the card has closed. While it is open the flag still reads false.
        helper.IsVantrelEnterPopup = true;
        return pressedPlay;
    }

    [SkipExecTimeCheck]
    async Task<bool> ShowRaceEndPopup(RaceExposureSet race, [CallerMemberName] string opener = "")
    {
        LogOpener(opener);
        var helper = race.Status.Helper;
        // Without an exposure session the wait for the race has no time limit. Within one it ends
        // after RaceInitWaitSec, and the popup is dropped if the race isn't ready by then.
        var patience = exposureSession is null ? float.PositiveInfinity : RaceInitWaitSec;
        if (!helper.IsInitialized && !await BoundedWait.UntilAsync(() => helper.IsInitialized, patience, default))
            return false;
        // Tested after the wait, because both the lobby and the race may have changed during it.
        if (!CanOpenAfterServerWait() || helper.VantrelState != VantrelRaceHelperState.EndEvent)
            return false;

        // Missing data skips only the lanes; the end card is shown either way.
        if (helper.VantrelRaceData is { } data)
            await Scene.QueueAsync(race.ProgressPopup, data);
        return await ShowRaceCardAsync(race, EnterType.END_POPUP);
    }

    /// <summary>Answers whether the player pressed Play.</summary>
    [NonTryCatchable]
    static async Task<bool> ShowRaceCardAsync(RaceExposureSet race, EnterType card)
    {
        // The banner is updated after the card closes, whatever the answer was.
        var answer = await Scene.QueueAsync(race.EnterPopup, card);
        UpdateRaceBanner(race.Status.Helper);
        return answer is true;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowSeasonalRushEndPopup(bool isFirst)
    {
        // The first entry of the day is left out: a count of 1 returns, a count of 2 may go on.
        if (ForcePopupManager.LevelSceneEnterCountToday <= 1 || !Rush.HasUnseenPreviousResult)
            return false;
        var data = await AskServer(static () => VantrelRushHelper.GetCurrentVantrelRushData());
        // The server's answer can take a while, so the lobby is tested again before anything
        // opens.
        if (!MayStillOpen)
            return false;
        // Both the ranking and the player's own data must be there. Null data fails the pattern as
        // well and leads to the warning.
        if (data is { rankingDocument: not null, myData: not null })
            await ShowRushRoundEndAsync(data, null);
        else
            DebugWrapper.LogWarning("LevelSceneHandler.ShowSeasonalRushEndPopup::invalid data");
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowSeasonalRushStartPopup(bool isFirst)
    {
        // A stored 1 holds the popup back, as does the first entry of the day.
        if (ForcePopupManager.LevelSceneEnterCountToday > 1 && VantrelRushHelper.SetShowStartPopup != 1)
            await ShowRushStartAsync(null);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowSeasonalRushResultPopup(bool isFirst)
    {
        await ShowRushTopRankAsync(null);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowTeamBattleMilestonePopup(bool isFirst)
    {
        LogOpener();
        if (!TeamBattleHelper.Initialized || !TeamBattleMilestone.CanForceShowPopup)
            return false;
        // Awaited before the board is queued, so the start popup comes first.
        await TeamBattleHelper.EnsureStartPopupShownAsync();
        await Scene.QueueAsync(nameof(TeamBattlePopup), TeamBattleHelper.EventDataHandler);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowTeamBattleResultPopup(bool isFirst)
    {
        LogOpener();
        var eventId = TeamBattleStatus.EventId;
        if (!TeamBattleHelper.Initialized || !TeamBattleFsm.IsEnded(TeamBattleHelper.State)
            || !TeamBattleHelper.CanForceShowResultPopup(eventId))
            return false;
        // Marked before the popup is queued, so an interrupted showing isn't forced again for this
        // battle.
        TeamBattleHelper.MarkForceResultPopupShown(eventId);
        await Scene.QueueAsync(nameof(TeamBattlePopup), TeamBattleHelper.EventDataHandler);
        // Holds the caller back until the claims are through, so that the next popup doesn't start
        // during them.
        await WaitForTeamBattleClaims();
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowTeamBattleStartPopup(bool isFirst)
    {
        LogOpener();
        if (!TeamBattleHelper.Initialized)
            return false;
        // Must come before the state is read below, since the state decides which intro is shown.
        TeamBattleHelper.Fsm.Refresh(TeamBattleHelper.EventData);
        // A state without an intro gives null and shows nothing.
        if (TeamBattleSeasonStatus.IntroTypeOf(TeamBattleHelper.State) is { } intro
            && TeamBattleHelper.CanForceShowStartPopup(TeamBattleStatus.EventId))
            await ShowTeamBattleInfoAsync(intro, TeamBattleStatus.EventId, null);
        return false;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowBandChestStartPopup(bool isFirst)
    {
        LogOpener();
        if (isFirst && (Preferences.GetInt(FirstBandChestShownKey) == 1 || PlayerInfo.HighestClearedLevelNumber != TeamChest.UnlockLevel))
            return false;
        if (!TeamChestStatus.IsCurrentSeasonActive || !TeamChest.NeedToShowSeasonOpenBadge())
            return false;
        var result = await ShowTeamChestUnlockPopupAsync(null);
        // The first showing is spent only if the popup really closed. One that couldn't open
        // leaves it for a later visit.
        if (isFirst && result.IsClosed)
            MarkFirstBandChestShown();
        return IsPlay(result);
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowBandChestRewardPopup(bool isFirst)
    {
        LogOpener();
        return IsPlay(await ShowTeamChestStepAsync(null));
    }

    /// <summary>Once when the team has reached all goals, and once after the player's first points.</summary>
    [SkipExecTimeCheck]
    public async Task<bool> ShowBandChestPopup(bool isFirst)
    {
        LogOpener();
        // Waits without a time limit of its own; only Alive can end it early.
        if (!TeamChest.init)
            await Wait.Until(static () => TeamChest.init, Alive);
        if (!TeamChestStatus.IsKnown || TeamChest.managerState is BandChestManagerState.LowLevel or BandChestManagerState.NoEvent)
            return false;
        // IsForcePopup remembers that the finish was shown, so reaching all goals counts as a
        // finish only once.
        var isFinish = TeamChest.Progress.DidAchieveAllTheGoals() && !TeamChest.IsForcePopup;
        // Without a finish, the popup needs a stable manager, points given by the player and no
        // earlier update showing.
        if (!isFinish && (TeamChest.IsFirstUpdate || TeamChest.managerState != BandChestManagerState.Stable || !HasGivenToTeamChest))
            return false;
        TeamChest.IsForcePopup |= isFinish;
        // Set on both routes. If the team finishes before the player's first points, the finish
        // popup sets both flags, and a later call returns at the test above.
        TeamChest.IsFirstUpdate = true;
        var param = isFinish ? new BandChestPopup.Param(ForceOpenWithFinish: true) : null;
        return await Scene.QueueAsync(nameof(BandChestPopup), param, static _ => CurrentOverlay.Live()?.UpdateBandChestBanner()) is true;
    }

    [SkipExecTimeCheck]
    public async Task<bool> ShowBandChestEndPopup(bool isFirst)
    {
        LogOpener();
        if (!TeamChestStatus.IsKnown || TeamChest.managerState == BandChestManagerState.LowLevel)
            return false;
        var eventId = TeamChestStatus.EventId;
        // The local checks come first, so progress is loaded only for a result that may be shown.
        // The lobby is tested last, after that load.
        if (TeamChestStatus.HasUnseenPreviousResult && TeamChest.CanForceShowEndPopup(eventId)
            && await TeamChest.SetTeamChestProgress(eventId) && MayStillOpen)
        {
            // A failed load never gets here, so it leaves the end popup unmarked.
            TeamChest.MarkForceEndPopupShown(eventId);
            await Scene.QueueAsync(nameof(BandChestPopup));
            // Finalizing waits for the popup to close, and the banner is updated only after it.
            await TeamChest.TryFinalizeUnclaimedRewardAsync();
            CurrentOverlay.Live()?.UpdateBandChestBanner();
        }
        // Moves on to the current event even if nothing was shown, but not after the early return
        // above.
        TeamChest.PreEventID = TeamChest.State.EventId;
        return false;
    }
}
