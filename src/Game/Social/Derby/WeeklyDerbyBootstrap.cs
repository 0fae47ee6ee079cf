/*
 * Hooks the weekly derby up to login, save and profile events, and sends its analytics. Register
 * subscribes at startup; a good login or a replaced save then leads through StartAsync to the
 * manager's InitAsync, and a changed name to OnMyNameChangedAsync. These calls aren't awaited, so
 * the events don't wait for the service. The manager calls the logger when a week is joined,
 * scored in, ended or claimed.
 */
namespace Orbolo.VantrelWeekly;

/// <summary>Starts the derby after each login, and keeps the player's name in his group up to date.</summary>
static class WeeklyDerbyBootstrap
{
    static string? _lastName, _lastTeamName;

    [Startup(StartupPhase.BeforeFirstScene)]
    static void Register()
    {
        // Taking the handler off first keeps it subscribed once, even if Register runs again while
        // the static event still holds it.
        TrovaneHelper.OnCompleteInit -= OnCompleteInit;
        TrovaneHelper.OnCompleteInit += OnCompleteInit;
        TrovaneHelper.OnCompleteSocialLogin -= OnCompleteInit;
        TrovaneHelper.OnCompleteSocialLogin += OnCompleteInit;
        ReplacedSave.TakingUp += static () => StartAsync().Forget();
        TeamDBController.OnMyDataValueChanged.RemoveListener(OnMyDataChanged);
        TeamDBController.OnMyDataValueChanged.AddListener(OnMyDataChanged);
    }

    static void OnCompleteInit(LoginResult result, LoginBridge.TYPE type)
    {
        if (result is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin)
            StartAsync().Forget();
    }

    /// <summary>The login can be through before the wallet and the level data are loaded.</summary>
    [SkipExecTimeCheck]
    static async Task StartAsync()
    {
        await Wait.Until(static () => Director.IsDirectorInit);
        await WeeklyDerbyManager.Instance.InitAsync();
    }

    static void OnMyDataChanged(User user, Team team)
    {
        // The first name that is seen is no change.
        if (string.IsNullOrWhiteSpace(_lastName))
        {
            _lastName = user.Name;
            _lastTeamName = team.Name;
        }
        // A new team name alone passes as well: after Ann/Reds, Ann/Blues differs in the second
        // half and sends "Ann" again.
        if (string.IsNullOrEmpty(user.Name) || user.Name == _lastName && team.Name == _lastTeamName)
            return;
        _lastName = user.Name;
        _lastTeamName = team.Name;
        WeeklyDerbyManager.Instance.OnMyNameChangedAsync(user.Name).Forget();
    }
}

public static class WeeklyDerbyLogger
{
    const string ClaimStatus = "Claim";

    public static ZelqResult SendEventLog(EventInfoStatus eventStatus, string rankingId, int rank, int score)
    {
        EventInfoLogHelper.SendLog(EventLogName.SEASONEVENT, rankingId, eventStatus, $"{rank}", score, TillowStage.StageName);
        // Progress ends with the log above; of the rest, Join is sent as "join" and whatever else
        // comes as "end".
        return eventStatus == EventInfoStatus.Progress
            ? ZelqResult.Success
            : SendAction(rankingId, eventStatus == EventInfoStatus.Join ? "join" : "end");
    }

    public static ZelqResult SendClaimLog(string rankingId, int rank, int score)
    {
        EventInfoLogHelper.SendLog(EventLogName.SEASONEVENT, rankingId, ClaimStatus, $"{rank}", score, TillowStage.StageName);
        return SendAction(rankingId, "claim");
    }

    static ZelqResult SendAction(string rankingId, string action)
    {
        EventInfoLog.Send(WeeklyDerbyConstants.LiveOpsEventId, rankingId, action, EventInfoLog.ENTRY_AUTO, 0, TillowStage.StageName);
        return ZelqResult.Success;
    }
}
