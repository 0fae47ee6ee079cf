/*
 * Runs the requests behind the popup's Start and Continue buttons. Start checks the loaded data,
 * forgets the old race, joins, loads the new one and shows its progress popup, and closes this
 * popup with that one's answer. Continue asks the service again, confirms the ended race if no
 * reward would be lost, and loads what follows. Both go through ShowConnecting, whose flag turns
 * further taps away and whose screen lock is given back in a finally.
 */
namespace ZelqPlatform.VantrelRace.Template;

// Joining a race, and settling one whose season is over.
partial class BaseRaceEnterPopup
{
    /// <summary>
    /// A missing ranking is a normal answer once the season is over, but a failure while it runs.
    /// With a ranking, the answer still fails if the device remembers a join and no leaderboard
    /// came along.
    /// </summary>
    public static bool IsRequeryFailed(VantrelRaceData? latest, bool isSeasonOver, bool hasLocalJoinRecord) => latest switch
    {
        null => true,
        { RankingDocument: null } => !isSeasonOver,
        _ => hasLocalJoinRecord && latest.LeaderboardData is null,
    };

    /// <summary>Not while a reward waits: the confirmation would throw it away.</summary>
    public static bool CanSettleEndedRace(VantrelRaceData? latest) =>
        latest is not null && (!IsFinished(latest) || BaseRaceProgressPopup.CanConfirmWithoutClaim(latest.ReceiveRewardResult));

    public void OnClickStart()
    {
        RaceHelper.PlayButtonSound();
        RaceHelper.ShowVantrelBannerGainAnim = false;
        if (!connecting && cts is not null)
            OnClickStartAsync(cts.Token).Forget();
    }

    public void OnClickContinue()
    {
        RaceHelper.PlayButtonSound();
        if (!connecting)
            OnClickContinueAsync().Forget();
    }

    /// <summary>
    /// The ranking is part of the test because SettleAsync reads its season number right after it,
    /// without a null check.
    /// </summary>
    static bool IsFinished(VantrelRaceData data) =>
        data.RankingDocument is not null && RaceFlows.StateOf(data) == LeaderBoardState.Finished;

    [SkipExecTimeCheck]
    async Task<ZelqResult> OnClickStartAsync(CancellationToken token)
    {
        var step = "Initialization";
        try
        {
            if (Contests.IsInMaintenance())
                return ZelqResult.Success;

            step = "Checking user existence";
            if (!await Contests.EnsureNameAsync() || RaceHelper.IsSeasonOver())
                return ZelqResult.Success;

            step = "Getting VantrelRaceData";
            // Reads as "no data, or a remembered join without its leaderboard". In the second case
            // the player may already be racing, so he is refused rather than joined anew.
            if (RaceHelper.VantrelRaceData is not { } data || RaceHelper.HasLocalJoinRecord && data.LeaderboardData is null)
            {
                Refuse();
                return ZelqResult.Failure;
            }

            step = "Getting LeaderboardData and State";
            if (RaceFlows.StateOf(data) != LeaderBoardState.NotJoined)
                return Close(false);

            step = "Removing cache";
            // Comes after the checks above, which read the data that it forgets, and before the
            // join, so that nothing of the old race mixes with the new one.
            RaceHelper.RemoveCache();
            ShowConnecting(true);

            step = "Joining race";
            var result = await RaceHelper.JoinAsync(token);
            // Has to precede the look at the result: a cancelled join comes back as an ordinary
            // failure, and would show the refusal to a player who has left.
            if (token.IsCancellationRequested)
                return ZelqResult.Success;
            if (!result.IsJoined())
                return Refuse();
            RaceHelper.CurrentSeasonJoinCount++;

            step = "Getting VantrelRaceData after join";
            var fresh = await RaceHelper.GetVantrelRaceDataAsync(true, token);
            if (token.IsCancellationRequested)
                return ZelqResult.Success;

            step = "Sending start log";
            await StepAsideAsync();
            // The lock must go before the progress popup is awaited, or the player couldn't touch
            // it. The call in the finally then changes nothing.
            ShowConnecting(false);

            step = "Showing progress popup";
            Close(await Scene.ShowAsync(ProgressPopupName, fresh) is BaseRaceProgressPopup.ReturnParam { clickedPlayButton: true });

            step = "Saving local cache";
            RaceHelper.SaveRaceSeason();
            return ZelqResult.Success;
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            // The step names the last stage that was begun. Cancellation isn't caught here and
            // passes on to the caller.
            DebugWrapper.LogError($"{GetType()}::{step}:{e}");
            return ZelqResult.Failure;
        }
        finally
        {
            ShowConnecting(false);
        }
    }

    ZelqResult Refuse()
    {
        ShowConnecting(false);
        ServerUnavailableNotice.ShowEntryBlocked(Contests.NeedsInternetText);
        return Close(false);
    }

    [SkipExecTimeCheck]
    async Task<ZelqResult> OnClickContinueAsync()
    {
        if (Contests.IsInMaintenance())
            return Close(false);

        bool isAnswered;
        ShowConnecting(true);
        try
        {
            isAnswered = await SettleAsync();
        }
        finally
        {
            ShowConnecting(false);
        }
        // Closes whether or not the race was settled; the notice of a failure follows once the
        // lock and the popup are gone.
        Close(false);
        if (!isAnswered)
            await ServerUnavailableNotice.ShowRequestFailedAsync();
        return ZelqResult.Success;
    }

    /// <summary>False when the service hasn't answered.</summary>
    [NonTryCatchable]
    async Task<bool> SettleAsync()
    {
        var latest = await RaceHelper.GetVantrelRaceDataAsync();
        if (IsRequeryFailed(latest, RaceHelper.IsSeasonOver(), RaceHelper.HasLocalJoinRecord))
            return false;
        // A reward still waits. The race is left as it is, and true keeps the failure notice away,
        // since the service did answer.
        if (!CanSettleEndedRace(latest))
            return true;
        // A failed confirmation matters only for a finished race of the remembered season. With
        // season 12 remembered and 13 fetched, the old race is simply forgotten below.
        if (!await RaceHelper.ConfirmAsync() && IsFinished(latest!)
            && RaceHelper.CachedRankingDocument?.seasonNumber == latest!.RankingDocument!.seasonNumber)
            return false;

        RaceHelper.RemoveCache();
        await RaceHelper.GetVantrelRaceDataAsync();
        return true;
    }
}
