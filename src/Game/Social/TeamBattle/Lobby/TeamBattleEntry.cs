/*
 * Takes a player's tap on the battle to the standings, or to a popup with the reason against it.
 * Open answers at once from the known state where it can; otherwise OpenAsync refreshes the data,
 * joins through UpdateEventDataAsync if the state is NotJoined, and asks ExplainObstacleAsync
 * whether something still stands in the way. Only then come the start popup and the standings. The
 * static connecting flag is up during the refresh and makes further calls of Open do nothing.
 */
using static ZelqPlatform.ZoziDedude.Template.TeamBattleHelper;
using InfoType = ZelqPlatform.ZoziDedude.Template.TeamBattleInfoPopupType;

namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>
/// The one way into the battle. It refreshes the data, joins the team if need
/// be, and opens the standings or says why it can't.
/// </summary>
[SkipExecTimeCheck]
public static class TeamBattleEntry
{
    const string Log = "TeamBattleEntry :: ";

    static bool connecting;

    public static string NeedNetworkMessage =>
        LocalizedStringFormatter.Format("Need network to play {0}!", LocalizationHelper.GetString(ThemeTitle));
    public static string? NetworkErrorMessage => LocalizationHelper.GetString("Your network is unstable, Please try again later!");
    /// <summary>
    /// Title and sentence are looked up together as one key, so each theme title needs its own
    /// entry.
    /// </summary>
    public static string? NotOpenMessage => LocalizationHelper.GetString(ThemeTitle + " will be opened soon!");

    public static string NeedTeamMessage => LocalizedStringFormatter.Format(
        "Collect {0} with your team\nto join {1}\nand get awesome rewards!",
        LocalizationHelper.GetString(ThemeCurrencyName), LocalizationHelper.GetString(ThemeTitle));

    /// <param name="entryPoint">"banner", "popup" or "auto", for the log of a join.</param>
    public static void Open(CancellationToken cancellation, string entryPoint)
    {
        if (connecting)
            return;
        switch (State)
        {
            case TeamBattleScreenState.Locked:
                ShowInfo(InfoType.CanNotPlay);
                break;
            case TeamBattleScreenState.Offline:
                ShowInfo(InfoType.CanNotPlay, NeedNetworkMessage);
                break;
            case TeamBattleScreenState.NoSchedule or TeamBattleScreenState.NeedTeam or TeamBattleScreenState.NotEnoughMember:
                ShowInfoForState(NotOpenMessage);
                break;
            // NotJoined, Participating and both ended states come here, and Unknown too, since a
            // refresh may settle it.
            default:
                OpenAsync(cancellation, entryPoint).Forget();
                break;
        }
    }

    public static void ShowInfo(InfoType type, string? message = null)
    {
        Scene.ShowPopup(nameof(TeamBattleInfoPopup), new TeamBattleInfoPopupParam(type, message, IsGate: false));
        // Showing the invitation counts as having seen the need for a team, whichever path led
        // here.
        if (type == InfoType.NeedTeam)
            TeamBattleSeasonStatus.MarkNeedTeamSeen();
    }

    /// <summary>
    /// The result is Success on every path that returns, even after cancellation or an obstacle, so
    /// it tells a caller nothing about what was opened.
    /// </summary>
    static async Task<int> OpenAsync(CancellationToken cancellation, string entryPoint)
    {
        // Asked before the gate is taken, since a return here skips the finally block that gives
        // it back.
        if (IsInMaintenance())
            return ZelqConstants.Success;
        bool opensStandings;

        // The lobby's own popups hold back meanwhile.
        var gate = Scene.BeginUserPopupOpen();
        try
        {
            connecting = true;
            await UpdateEventDataAsync(cancellation, entryPoint);
            // Lowered before the obstacle is explained, because that may wait for the service to
            // come back; the finally block covers a refresh that throws.
            connecting = false;
            // A cancelled call skips the explanation, so no popup appears for a caller that is
            // gone.
            opensStandings = !cancellation.IsCancellationRequested && !await ExplainObstacleAsync();
        }
        finally
        {
            connecting = false;
            Scene.EndUserPopupOpen(gate);
        }
        if (!opensStandings)
            return ZelqConstants.Success;
        await EnsureStartPopupShownAsync(cancellation);
        // Asked again, as the token may have been cancelled while the start popup was awaited.
        if (!cancellation.IsCancellationRequested)
            Scene.ShowPopup(nameof(TeamBattlePopup), EventDataHandler);
        return ZelqConstants.Success;
    }

    static async Task<int> UpdateEventDataAsync(CancellationToken cancellation, string entryPoint)
    {
        // Held until the method ends, so it covers the join as well as the refresh.
        using var _ = new ScreenLock("Loading...");
        await EventDataHandler.UpdateAsync(cancellation);
        // Without an answer the state is still that of a battle which may have ended.
        if (State != TeamBattleScreenState.NotJoined || EventData.CurrentOngoingEventInfo is not { } battle)
            return ZelqConstants.Success;
        var tier = GetTier(battle.tierInfo);
        ZelqLogger.Log($"{Log}joining : team {MyTeamId}, tier {tier}, last join {battle.lastJoinTime:u}, "
            + $"server {ServerTime.Instance.GetServerTime():u}, device {Time.UtcNow:u}, "
            + $"members {TeamDBController.Instance.TeamData.Members?.Count}");
        await EventDataHandler.JoinEventAsync(MyTeamId, tier, cancellation, entryPoint);
        return ZelqConstants.Success;
    }

    /// <summary>False when nothing keeps the player from the standings.</summary>
    static async Task<bool> ExplainObstacleAsync()
    {
        // Goes by the event's state after the refresh: OpenButNotJoined here means that no join
        // was tried or that it had no effect.
        switch (EventData.EventState)
        {
            case TeamBattleEventState.OpenButNotJoined:
                ShowInfoForNotJoined();
                return true;
            case TeamBattleEventState.NotOpen:
                ShowInfo(InfoType.CanNotPlay, NotOpenMessage);
                return true;
            // With no result to put off, HasUnrewardedEvent falls to the default and the standings
            // open.
            case TeamBattleEventState.HasUnrewardedEvent when EventData.ShouldDeferResult:
                if (await IsServiceBackAsync())
                {
                    EventData.MarkResultDeferred();
                    ZelqLogger.Log(Log + "the result hasn't arrived, and is put off");
                    ShowInfo(InfoType.CanNotPlay, NetworkErrorMessage);
                }
                // True even when the service isn't back: no info popup is shown then, but the
                // standings stay shut.
                return true;
            case TeamBattleEventState.Unknown:
                if (await IsServiceBackAsync())
                {
                    ZelqLogger.LogWarning(Log + "the event data are in an error state");
                    ShowInfo(InfoType.CanNotPlay, NeedNetworkMessage);
                }
                return true;
            default:
                return false;
        }
    }

    static void ShowInfoForNotJoined() => ShowInfoForState(Reachability.IsOnline ? NotOpenMessage : NetworkErrorMessage);

    /// <param name="otherwise">What is said when the team isn't the reason.</param>
    static void ShowInfoForState(string? otherwise)
    {
        if (State == TeamBattleScreenState.NotEnoughMember)
            ShowInfo(InfoType.NotEnoughMember);
        else if (State == TeamBattleScreenState.NeedTeam)
            ShowInfo(InfoType.NeedTeam, NeedTeamMessage);
        else
            ShowInfo(InfoType.CanNotPlay, otherwise);
    }

    static async Task<bool> IsServiceBackAsync()
    {
        await ServerUnavailableNotice.EnsureReconnectedAsync();
        return !IsInMaintenance();
    }

    static bool IsInMaintenance()
    {
        if (TrovaneHelper.IsServiceUnavailable)
            ZelqLogger.Log(Log + "service unavailable");
        // The answer comes from Contests; the flag above is just logged.
        return Contests.IsInMaintenance();
    }
}
