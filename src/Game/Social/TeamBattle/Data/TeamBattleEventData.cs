/*
 * Holds the state of one battle at a time and derives from it what the player can do and claim.
 * UpdateWithOngoing comes first and picks the ended, open or closed state; UpdateWithClickBattle
 * then fills in the rankings, rewards and claim flags for one team. Entering another battle drops
 * the rankings, while a result seen again for the same user and team keeps them. The last theme
 * and season are also stored in Preferences, because only an open battle has an EventInfo to read
 * them from.
 */
namespace ZelqPlatform.ZoziDedude.Template;

public enum TeamBattleEventState
{
    Unknown = 0,
    HasUnrewardedEvent = 1,
    OpenButNotJoined = 2,
    OpenAndJoined = 3,
    NotOpen = 4,
}

/// <summary>What the device knows of the battle: which one runs or waits with its rewards, and both rankings of one team in it.</summary>
public sealed class TeamBattleEventData
{
    public enum CurrentEventState { Unknown = 0, HasUnrewardedEvent = 1, NotOpen = 2, Open = 3 }

    const string BattleEventType = "battle", Log = "TeamBattleEventData :: ";
    const string LastThemeKey = "TEAM_BATTLE_LAST_THEME", LastSeasonKey = "TEAM_BATTLE_LAST_SEASON";

    /// <summary>
    /// Whether the team has joined isn't part of this state; EventState works that out from
    /// MyTeamInfo.
    /// </summary>
    public CurrentEventState eventState;
    /// <summary>
    /// Empty when no battle is known, never null through the methods here.
    /// </summary>
    public string EventId = "";

    /// <summary>The team that the rankings belong to.</summary>
    public string JoinedMyTeamId = "";

    public EventInfo? CurrentOngoingEventInfo;

    /// <summary>By rank.</summary>
    public Dictionary<int, List<RewardInfo>>? TeamRewardInfo, ContributionRewardInfo;

    /// <summary>
    /// Set from the server's answer, and ahead of it by MarkRewardClaimed; the next rankings
    /// overwrite both.
    /// </summary>
    public bool TeamRewardClaimed, ContributionRewardClaimed;
    public List<TeamInfo>? JoinedTeams;
    public List<MemberInfo>? MyTeamMembers;

    /// <summary>Null while the player's team doesn't take part.</summary>
    public TeamInfo? MyTeamInfo;

    /// <summary>
    /// Once rankings are in, this is the player's entry in MyTeamMembers, the same object and not a
    /// copy.
    /// </summary>
    public MemberInfo? MyInfo;

    /// <summary>
    /// Lets ShouldDeferResult hold a result back once while a new battle runs. It falls back to
    /// false whenever the rankings are reset.
    /// </summary>
    bool resultDeferredOnce;
    /// <summary>
    /// The user for whom the result was entered. After a change of account the same battle and team
    /// count as a new result, so the old rankings go.
    /// </summary>
    string? resultUserId;
    /// <summary>
    /// Starts in the far past, so the first refresh asks the server.
    /// </summary>
    DateTime expiredAt = DateTime.MinValue;

    /// <summary>
    /// True while MyInfo is an entry made up by EnsureMyMemberEntry.
    /// </summary>
    public bool MyMemberMissingOnServer { get; set; }
    /// <summary>
    /// True when the player takes part but the claims have no entry for his rank.
    /// </summary>
    public bool ContributionRewardMissingOnServer { get; set; }

    /// <summary>The rankings have come, or were refused for good.</summary>
    public bool HasRankingResponse { get; set; }

    /// <summary>A battle runs, also while an older one is shown.</summary>
    public bool HasOngoingRound { get; set; }

    /// <summary>
    /// An open battle counts as not joined from SetOpenedEventData until rankings arrive that list
    /// the player's team.
    /// </summary>
    public TeamBattleEventState EventState => eventState switch
    {
        CurrentEventState.HasUnrewardedEvent => TeamBattleEventState.HasUnrewardedEvent,
        CurrentEventState.NotOpen => TeamBattleEventState.NotOpen,
        CurrentEventState.Open => MyTeamInfo is null ? TeamBattleEventState.OpenButNotJoined : TeamBattleEventState.OpenAndJoined,
        _ => TeamBattleEventState.Unknown,
    };

    /// <summary>Of the open battle, or else of the last one that was open or has its rewards waiting.</summary>
    public TeamBattleTheme Theme => CurrentOngoingEventInfo?.theme ?? (TeamBattleTheme)Preferences.GetInt(LastThemeKey);

    public int Season => CurrentOngoingEventInfo?.season ?? Preferences.GetInt(LastSeasonKey);
    public TimeSpan ExpiredRemainingTime => expiredAt - ClientTime.GetClientTime();
    public bool Expired => ExpiredRemainingTime <= TimeSpan.Zero;
    public bool CanParticipate => MyInfo is { canParticipate: true };

    /// <summary>A result waits for its rankings; while a new battle runs, only once.</summary>
    public bool ShouldDeferResult =>
        eventState == CurrentEventState.HasUnrewardedEvent && !HasRankingResponse && (!HasOngoingRound || !resultDeferredOnce);

    /// <summary>An ended battle whose rewards wait comes before the one that runs.</summary>
    public void UpdateWithOngoing(GetOngoingResponse ongoingResponse)
    {
        var battle = ongoingResponse.events!.battle;
        // No battle, or one without an id, gives "" and counts as none running.
        var currentId = battle?.eventId ?? "";
        HasOngoingRound = currentId != "";
        // The running battle is left out by its id, so an unrewarded entry for it isn't mistaken
        // for an ended one.
        if (ongoingResponse.unrewarded?.Find(entry => entry.eventType == BattleEventType && entry.eventId != currentId) is { } ended)
        {
            // Has to be stored, because the ended state has no EventInfo and Theme then reads
            // Preferences. Without metadata the values noted last stay in force.
            if (ended.metaData is not null)
                NoteLast(TeamBattleThemeExtension.Parse(ended.metaData), EventInfo.ParseSeason(ended.metaData));
            SetUnCheckedEventData(ended.eventId ?? "", ended.teamId ?? "");
        }
        else if (HasOngoingRound)
            SetOpenedEventData(battle!);
        else
            SetClosedEventData();
    }

    /// <summary>
    /// Leaves expiredAt alone, as SetClosedEventData does, so an expired cache stays expired and
    /// the next refresh asks the server again.
    /// </summary>
    public void SetUnCheckedEventData(string eventId, string teamId)
    {
        ZelqLogger.Log($"{Log}SetUnCheckedEventData : eventId {eventId}, teamId {teamId}");
        // Must be worked out before Enter overwrites the fields it compares. For the same result
        // the rankings, the claim flags and the used deferral survive a repeated refresh.
        var isSame = eventState == CurrentEventState.HasUnrewardedEvent
            && EventId == eventId && JoinedMyTeamId == teamId && resultUserId == TrovaneHelper.UserId;
        Enter(CurrentEventState.HasUnrewardedEvent, eventId, teamId);
        resultUserId = TrovaneHelper.UserId;
        if (!isSame)
            ResetTeamsInfo();
    }

    public void SetClosedEventData()
    {
        ZelqLogger.Log(Log + "SetClosedEventData");
        Enter(CurrentEventState.NotOpen, "", "");
        ResetTeamsInfo();
    }

    public void SetOpenedEventData(BattleEvent battleEvent)
    {
        ZelqLogger.Log($"{Log}SetOpenedEventData : eventId {battleEvent.eventId}");
        Enter(CurrentEventState.Open, battleEvent.eventId ?? "", "");
        // Comes after Enter, which sets this field to null.
        CurrentOngoingEventInfo = EventInfo.ConvertFrom(battleEvent);
        NoteLast(CurrentOngoingEventInfo!.theme, CurrentOngoingEventInfo.season);
        // The negative limit keeps the data valid until the battle's end, so until then refreshes
        // fetch only the rankings.
        SetExpiredTime(battleEvent.endTime, -1);
        ResetTeamsInfo();
    }

    /// <summary>
    /// The order matters: the reward tables must exist before the teams and members that take their
    /// lines from them, and MyInfo must be settled before the claims are looked up by its rank.
    /// </summary>
    public void UpdateWithClickBattle(ClickBattleResponse clickBattleResponse, string myTeamId)
    {
        MyMemberMissingOnServer = false;
        HasRankingResponse = true;
        TeamRewardInfo = RewardInfo.ConvertFrom(clickBattleResponse.battle!.rewardInfo, RewardFrom.Team, Theme);
        JoinedTeams = TeamInfo.ConvertFrom(clickBattleResponse.battle.teams, TeamRewardInfo);
        ContributionRewardInfo = RewardInfo.ConvertFrom(clickBattleResponse.myTeam!.contributionRewardInfo, RewardFrom.Contribution, Theme);
        MyTeamMembers = MemberInfo.ConvertFrom(clickBattleResponse.myTeam.members, ContributionRewardInfo);
        JoinedMyTeamId = myTeamId;
        // Null when the server's list lacks the team, and this is what makes an open battle count
        // as not joined.
        MyTeamInfo = JoinedTeams?.Find(team => team.teamId == myTeamId);
        MyInfo = MyTeamMembers?.Find(static member => member.userId == TrovaneHelper.UserId);
        EnsureMyMemberEntry();
        UpdateClaimedFlags(clickBattleResponse);
    }

    /// <summary>The player is always listed: where the server doesn't know him, last and without the right to take part.</summary>
    public void EnsureMyMemberEntry()
    {
        if (MyInfo is not null || MyTeamMembers is null || string.IsNullOrEmpty(TrovaneHelper.UserId))
            return;
        // Count is read before the entry is added, so with four members the player gets rank 5.
        // canParticipate stays false and rankRewards null, so he can claim no contribution reward.
        MyInfo = new() { userId = TrovaneHelper.UserId, name = "", rank = MyTeamMembers.Count + 1 };
        MyTeamMembers.Add(MyInfo);
        MyMemberMissingOnServer = true;
        ZelqLogger.Log($"{Log}EnsureMyMemberEntry : added at rank {MyInfo.rank}");
    }

    public void UpdateClaimedFlags(ClickBattleResponse clickBattleResponse)
    {
        TeamRewardClaimed = clickBattleResponse.myRewardInfo?.rewarded == true;
        ContributionRewardClaimed = ContributionRewardMissingOnServer = false;
        // Nobody who can't take part has a contribution claim, so both flags stay false. Past this
        // line MyInfo is not null.
        if (!CanParticipate)
            return;
        var claims = clickBattleResponse.myContributionRewardInfo ?? [];
        // The claims are keyed by rank as text, so rank 3 is looked up as "3".
        if (claims.TryGetValue($"{MyInfo!.rank}", out var claim))
            ContributionRewardClaimed = claim.rewarded;
        else
        {
            // No claims at all is accepted quietly; claims for other ranks only mean that the
            // ranks disagree, which is logged.
            if (claims.Count > 0)
                ZelqLogger.LogError($"{Log}UpdateClaimedFlags : no entry for rank {MyInfo.rank}, keys : {string.Join(", ", claims.Keys)}");
            ContributionRewardMissingOnServer = true;
        }
        // Runs last, as the lines above reset the flag from the server's answer. A claim noted on
        // this device can raise it to true but never lower it.
        ApplyLocalContributionClaim();
    }

    public void ApplyLocalContributionClaim()
    {
        if (ContributionRewardClaimed || !TeamBattleLocalContributionClaim.IsClaimed(EventId))
            return;
        ContributionRewardClaimed = true;
        ZelqLogger.Log($"{Log}ApplyLocalContributionClaim : {EventId} was claimed on this device");
    }

    /// <summary>
    /// An empty id means that no rankings are held, so there is nothing that could belong to
    /// another team.
    /// </summary>
    public bool IsParticipationValidFor(string? currentTeamId) => JoinedMyTeamId == "" || JoinedMyTeamId == currentTeamId;

    public void ClearParticipation()
    {
        ZelqLogger.Log($"{Log}ClearParticipation : teamId {JoinedMyTeamId}");
        JoinedMyTeamId = "";
        ResetTeamsInfo();
    }

    /// <summary>
    /// Leaves the battle, its state and expiredAt in place, so only the rankings have to be fetched
    /// again.
    /// </summary>
    public void ResetTeamsInfo()
    {
        TeamRewardInfo = ContributionRewardInfo = null;
        JoinedTeams = null;
        MyTeamMembers = null;
        MyTeamInfo = null;
        MyInfo = null;
        MyMemberMissingOnServer = ContributionRewardMissingOnServer = false;
        TeamRewardClaimed = ContributionRewardClaimed = false;
        HasRankingResponse = resultDeferredOnce = false;
    }

    /// <summary>The team's first, then the member's.</summary>
    [FailureValue(Neutral.Empty)]
    public List<RewardInfo> GetMyReceivableRewards() =>
    [
        .. (TeamRewardClaimed ? null : MyTeamInfo?.rankRewards) ?? [],
        .. (ContributionRewardClaimed ? null : MyInfo?.rankRewards) ?? [],
    ];

    /// <summary>
    /// Makes the next refresh ask which battle runs, even if the stored end lies ahead.
    /// </summary>
    public void ExpireCache() => expiredAt = ClientTime.GetClientTime();

    /// <param name="maxMinuteTimeSpan">Negative for no limit.</param>
    public void SetExpiredTime(DateTime expiredTime, int maxMinuteTimeSpan)
    {
        // With a limit of 30, an end two hours away is cut to 30 minutes from now, while one 10
        // minutes away stays.
        var latest = ClientTime.GetClientTime().AddMinutes(maxMinuteTimeSpan);
        expiredAt = maxMinuteTimeSpan >= 0 && expiredTime > latest ? latest : expiredTime;
    }

    /// <summary>
    /// Notes nothing while no battle runs, so in that case a result can be deferred until its
    /// rankings come.
    /// </summary>
    public void MarkResultDeferred() => resultDeferredOnce |= HasOngoingRound;

    public void MarkRankingResponded() => HasRankingResponse = true;

    static void NoteLast(TeamBattleTheme theme, int season)
    {
        Preferences.SetInt(LastThemeKey, (int)theme);
        Preferences.SetInt(LastSeasonKey, season);
    }

    /// <summary>
    /// Each change of state goes through here, so that no EventInfo of an earlier battle is left.
    /// Callers decide themselves about resetting the rankings.
    /// </summary>
    void Enter(CurrentEventState state, string eventId, string teamId)
    {
        eventState = state;
        EventId = eventId;
        JoinedMyTeamId = teamId;
        CurrentOngoingEventInfo = null;
    }
}
