/*
 * Counts the keys won in play and turns them into tiers, gauges, badges and logs. OnGameStart
 * resets the count, OnMoveLeft and CheckAddProgress fill CollectCountInGame, and OnClearStage
 * hands it to GainTierProgress, which adds it to the saved record. In that record
 * lastCheckedProgress trails progress until the player has looked. Tier questions rest on
 * GetRewardData, which gives the tier being worked towards and not the last one reached.
 */
namespace Orbolo;

// Keys, and the tiers that they reach.
public partial class SeasonPassManager
{
    public const string RootBadgePath = "EventTab/SeasonPass";
    public const string EventStatusUnlockTier = "Unlock", EventStatusBuy = "Buy_Pass";
    public const string EventStatusClaimFree = "Claim_Free", EventStatusClaimPremium = "Claim_Premium";

    const int ChestInterval = LevelSceneHandler.PassTierMilestone, EndlessMilestone = LevelSceneHandler.PassEndlessKeysMilestone;

    /// <summary>
    /// Taken once in OnGameStart, so a level begun before the break can still collect keys when it
    /// ends within the break.
    /// </summary>
    bool cachedIsAvailableDay;

    public int CollectCountInGame { get; set; }
    public int CurRewardMultiplier { get; set; }

    /// <summary>Keys that the banner hasn't shown yet.</summary>
    public int AddedCount { get; set; }

    public bool IsNeedToUpdate { get; set; }

    public int LastCheckedEndlessBonusKeys
    {
        get => Preferences.GetInt("SEASONPASS_LAST_CHECKED_ENDLESS_KEYS");
        set => Preferences.SetInt("SEASONPASS_LAST_CHECKED_ENDLESS_KEYS", value);
    }

    public int MaxTier => Table?.MaxLevel ?? 0;
    public int MaxTierAccumulatedGoal => Table?.rewards.LastOrDefault()?.AccumulatedGoal ?? 0;

    /// <summary>The player has watched the last tier being reached.</summary>
    public bool IsClearAllTier => IsClearAllTierIfProgress(UserData.lastCheckedProgress);

    /// <summary>
    /// HasSeason has to be asked as well: without a table the goal is 0, and a count of 0 would
    /// already pass for a finished pass.
    /// </summary>
    public bool IsClearAllTierIfProgress(int keyCount) => HasSeason && keyCount >= MaxTierAccumulatedGoal;

    /// <summary>The tier that is being worked towards with so many keys. Without a table it is one that needs and pays nothing.</summary>
    public SeasonPassTierData GetRewardData(int keyCount)
    {
        // An empty reward list doesn't match either and is treated like a missing table.
        if (Table is not { rewards: [.., var last] tiers })
            return new();
        // Relies on the goals rising from tier to tier. With goals of 10 and 30, 9 keys give the
        // first tier and 10 keys already the second, since a goal that is met no longer counts as
        // ahead.
        foreach (var tier in tiers)
            if (tier.AccumulatedGoal > keyCount)
                return tier;
        // At or past the last goal this is still the last tier, so its number can't tell working
        // on it from having finished it. Callers that need to know ask IsClearAllTierIfProgress.
        return last;
    }

    /// <summary>Its number, from 1.</summary>
    public int GetTier(int keyCount) => Table is null ? 0 : GetRewardData(keyCount).Index + 1;

    /// <summary>How many tiers are reached.</summary>
    [FailureValue(0)]
    public int GetTier() => IsClearAllTierIfProgress(UserData.progress) ? MaxTier : Math.Max(0, GetTier(UserData.progress) - 1);

    public SeasonPassTierData GetNextRewardInfo() => GetRewardData(UserData.progress);
    public int GetNextGoalCount() => GetNextRewardInfo().AccumulatedGoal;
    public int GetDisplayGoalCount() => GetNextRewardInfo().howMany;

    /// <summary>What a gauge shows: the keys within the tier that is being worked towards, and the keys of that tier.</summary>
    public (int Progress, int Goal) GetDisplay(int keyCount)
    {
        // For a tier of 20 keys with an accumulated goal of 30, 15 keys show as 15 - 30 + 20 = 5
        // of 20. Past the last goal the clamp holds the gauge at full.
        var tier = GetRewardData(keyCount);
        return (Math.Clamp(keyCount - tier.AccumulatedGoal + tier.howMany, 0, tier.howMany), tier.howMany);
    }

    public bool IsSeenReached(SeasonPassTierData tier) => UserData.lastCheckedProgress >= tier.AccumulatedGoal;

    public override ZelqResult OnGameStart()
    {
        CollectCountInGame = 0;
        cachedIsAvailableDay = IsAvailableDay;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Adds the level's keys only while none are collected, so later moves don't add them again.
    /// The count of moves plays no part.
    /// </summary>
    public override ZelqResult OnMoveLeft(int count) =>
        CollectCountInGame == 0 && Scene.CurrentScene() is PlaySceneHandler { IsNewOrLeague: true }
            ? CheckAddProgress(SeasonPassMissionType.ClearLevel, CurRewardMultiplier, 1)
            : ZelqResult.Success;

    public ZelqResult CheckAddProgress(SeasonPassMissionType missionType, int howMany, int multiplier)
    {
        if (cachedIsAvailableDay && IsAvailableLevel && HasSeason && missionType == Table!.missionType)
            CollectCountInGame += howMany * multiplier;
        return ZelqResult.Success;
    }

    /// <summary>
    /// Replaces the count and doesn't add to it. If it isn't 0, OnMoveLeft and OnClearStage take
    /// the level's keys as collected.
    /// </summary>
    public ZelqResult ApplyRestored(int collectCountInGame)
    {
        CollectCountInGame = collectCountInGame;
        return ZelqResult.Success;
    }

    public ZelqResult OnClearStage()
    {
        if (PlayerInfo.HighestClearedLevelNumber > UnlockLevel && !ShowFirstSeasonpass)
            CheckTimer();
        if (!IsTimerRunning)
            return ZelqResult.Success;
        // Catches levels in which OnMoveLeft added nothing. If this adds nothing either,
        // GainTierProgress gets 0 and leaves the record as it is.
        if (CollectCountInGame == 0)
            CheckAddProgress(SeasonPassMissionType.ClearLevel, CurRewardMultiplier, 1);
        // The count isn't reset here but in the next OnGameStart, so a second call for the same
        // level would gain the keys twice.
        return GainTierProgress(CollectCountInGame, showBannerGainAnimation: true);
    }

    /// <summary>Between two seasons the record keeps them for the next.</summary>
    public ZelqResult GainTierProgress(int count, bool showBannerGainAnimation)
    {
        if (count <= 0)
            return ZelqResult.Success;
        // Comes before the checks of HasData and HasSeason, because they decide where the keys go.
        if (State == SeasonPassState.Over)
            CheckTimer();
        // Keys gained before the record has a season only raise progress. They are saved, but
        // neither logged nor announced to the banner.
        if (!UserData.HasData && IsAvailableLevel)
        {
            UserData.progress += count;
            return UserData.Save(dataSync: true);
        }
        if (!HasSeason)
            return ZelqResult.Success;
        // Goes by what the player has seen, not by progress. With a last goal of 500, progress 510
        // and 480 seen, 5 more keys still make progress 515 and leave endlessBonusKeys alone.
        if (IsClearAllTier)
            UserData.endlessBonusKeys += count;
        else
            Climb(count);
        if (showBannerGainAnimation)
        {
            IsNeedToUpdate = true;
            AddedCount += count;
        }
        return UserData.Save(dataSync: true);
    }

    /// <summary>A fifth tier was reached since the player last looked.</summary>
    public bool HasClearedRewardChestTier() => IsAvailableLevel && HasSeason && Table!.rewards.Exists(tier =>
        (tier.Index + 1) % ChestInterval == 0 && !IsSeenReached(tier) && UserData.progress >= tier.AccumulatedGoal);

    /// <summary>
    /// Whole division counts the milestones passed. If one came every 10 keys, going from 19 to 21
    /// would pass one, as 1 &lt; 2, and going from 21 to 29 none.
    /// </summary>
    public bool HasReachedEndlessBonusMilestone() => IsAvailableLevel && IsClearAllTierIfProgress(UserData.progress)
        && LastCheckedEndlessBonusKeys / EndlessMilestone < UserData.endlessBonusKeys / EndlessMilestone;

    public ZelqResult UpdateLastCheckedEndlessBonusKeys()
    {
        if (IsClearAllTier)
            LastCheckedEndlessBonusKeys = UserData.endlessBonusKeys;
        return ZelqResult.Success;
    }

    public bool HasUncheckedReward()
    {
        var seen = UserData.lastCheckedProgress;
        var progress = UserData.progress;
        // -1 counts as never having looked. The last case is needed because the tier's number
        // doesn't rise when the last tier is finished.
        return HasSeason && (seen == -1 || GetTier(seen) < GetTier(progress) || (seen < progress && IsClearAllTierIfProgress(progress)));
    }

    /// <summary>Each track of each tier counts as one.</summary>
    public int GetUnclaimedRewardCount() =>
        DebugWrapper.CheckAssert(
            Table is not null, static () => "Called SeasonPassManager.GetUnclaimedRewardCount() but rewards table is null")
        || !UserData.HasData
            ? 0
            : Table.rewards.Sum(tier => (IsOwed(tier, false) ? 1 : 0) + (IsOwed(tier, true) ? 1 : 0));

    /// <summary>
    /// rewardIndex is the tier's Index, which counts from 0, and not its number from 1.
    /// </summary>
    public static string GetBadgePath(int rewardIndex, bool isPremium) =>
        $"{RootBadgePath}/{(isPremium ? "premium" : "free")}/{rewardIndex}";

    public ZelqResult UpdateBadge()
    {
        if (!HasSeason)
            return ZelqResult.Success;
        foreach (var tier in Table!.rewards)
        {
            Set(GetBadgePath(tier.Index, isPremium: false), IsOwed(tier, isPremium: false));
            Set(GetBadgePath(tier.Index, isPremium: true), IsOwed(tier, isPremium: true));
        }
        Set(EndlessBonusPopup.BadgePath, UserData.endlessBonusKeys >= EndlessBonusPopup.MinKeyCount);
        // Called once after the paths are set, rather than for each dot.
        BadgeManager.Instance.UpdateAllBadges();
        return ZelqResult.Success;

        static void Set(string path, bool isOn)
        {
            if (isOn)
                BadgeManager.Instance.AddBadge(BadgeTypeImpl.RedDot, path);
            else if (BadgeManager.Instance.HasBadge(BadgeTypeImpl.RedDot, path))
                BadgeManager.Instance.RemoveBadge(BadgeTypeImpl.RedDot, path);
        }
    }

    /// <param name="tier">-1 for the one that is being worked towards.</param>
    public ZelqResult SendEventLog(string eventStatus, int tier, int count)
    {
        // -1 is resolved from the record's progress at this moment, so a caller has to raise
        // progress before it logs.
        if (tier == -1)
            tier = GetTier(UserData.progress);
        EventInfoLogHelper.SendLog(
            EventLogName.PREMIUMPASS, $"{GetCurrentSeasonNumber()}", eventStatus, $"{tier}", count, TillowStage.StageName);
        // Only claims and unlocks go on to the second log; a purchase or a plain progress entry
        // ends with the first. An unlock that finishes the pass is sent there as MaxTier.
        if (eventStatus is EventStatusClaimFree or EventStatusClaimPremium)
            Send("claim", tier);
        else if (eventStatus is EventStatusUnlockTier)
            Send("complete", IsClearAllTierIfProgress(UserData.progress) ? MaxTier : tier);
        return ZelqResult.Success;

        // The season comes from the player's record, while the log above uses the calendar's
        // current number. A record without a valid season number is sent as UNKNOWN.
        void Send(string action, int stage) => EventInfoLog.Send(
            LiveOpsEventId, EventInfoSeason(UserData.seasonNumber) ?? EventInfoLog.UNKNOWN, action, EventInfoLog.ENTRY_AUTO, stage,
            TillowStage.StageName);
    }

    /// <summary>The tier is reached, and this track of it is open and not claimed.</summary>
    bool IsOwed(SeasonPassTierData tier, bool isPremium) => UserData.progress >= tier.AccumulatedGoal && (!isPremium || IsPremium)
        && tier.RewardsOf(isPremium).Count > 0 && !UserData.IsReceived(tier.Index, isPremium);

    void Climb(int count)
    {
        // Read before the keys are added, as the comparison below needs the old tier.
        var before = GetTier(UserData.progress);
        var progress = UserData.progress += count;
        // Finishing the last tier doesn't change the number, so it has a check of its own and is
        // logged too.
        if (GetTier(progress) == before && !IsClearAllTierIfProgress(progress))
            return;
        SendEventLog("Progress", -1, 0);
        // GetTier names the tier now being worked on, so one less is the highest reached. A gain
        // that goes from working on tier 3 to working on tier 5 sends a single unlock, for tier 4.
        SendEventLog(EventStatusUnlockTier, GetTier(progress) - 1, progress);
    }
}
