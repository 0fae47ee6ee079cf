/*
 * Holds the event's one record and derives from it, the local timer and the gate what the player
 * may see and do. A record that is loaded or comes from the server passes through Adopt, which
 * validates it and migrates its goals. Initialize then calls CheckTimer to bring the season up to
 * the clock. The state properties are worked out anew at each read, so their answers can change
 * after CheckTimer or a claim. Changes to the record count only once Save has run, and tokens are
 * saved through the wallet.
 */
using static Orbolo.AncientPulse.AncientPulseConfig;
using static Orbolo.AncientPulse.Define;

namespace Orbolo.AncientPulse;

/// <summary>
/// Ancient Pulse: cleared levels earn energy balls, which the player fires into four rune slots, each shared with a simulated partner.
/// Four runes open the treasure.
/// </summary>
public sealed partial class AncientPulseManager : BaseEventManager
{
    public const string SorvanicKey = AncientPulseConfig.SorvanicKey, RootBadgePath = AncientPulseConfig.RootBadgePath;
    public const string LiveOpsEventId = AncientPulseLiveOps.EventId;
    public static readonly string OpenBadgePath = AncientPulseConfig.OpenBadgePath;

    AncientPulseUserData? userData;

    public static AncientPulseManager Instance { get; } = new();

    public static bool IsEventShipped => HasAnySeason;

    public AncientPulseUserData UserData
    {
        get
        {
            // Loaded at the first read, if Initialize or the server hasn't set it. The result of
            // Adopt isn't used here, so migrated goals reach the disk with a later save.
            if (userData is null)
                Adopt(AncientPulseUserData.Load());
            return userData!;
        }
        set => userData = value;
    }

    /// <summary>Balls from levels that the banner hasn't shown yet.</summary>
    public int AddedTokenCount { get; set; }

    /// <summary>The popup shows an ended season, which stays in the record meanwhile.</summary>
    public bool IsResultViewOpen { get; set; }

    public LiveOpsGateValue Gate => LiveOpsCycleHelper.GateWithPendingSettlement(LiveOpsEventId, UnlockLevelNumber);

    public override int UnlockLevel => Gate.UnlockLevel;

    public bool IsEnabled => Gate.IsEnabled && !HasUnsupportedSnapshot;

    public bool IsTimerRunning => LocalTimerManager.IsRunning(TimerKeys.AncientPulse);

    public bool HasMatchedSlot => Season.MatchedSlotCount > 0;

    /// <summary>
    /// Balls left when the season is over. Without a partner they don't count, as there is no
    /// result to show with them.
    /// </summary>
    public bool HasExpiredTokens => !IsTimerRunning && UserData.TokenCount > 0 && HasMatchedSlot;

    public bool HasPendingReward => Season.SlotData.Any(slot => slot.HasClaimableStep(Tier)) || IsGrandPrizeOwed || IsFrameOwed;

    /// <summary>
    /// An ended season stays open to the player while balls or rewards are left, which is why the
    /// timer alone doesn't decide.
    /// </summary>
    public bool IsEventAvailable =>
        IsEventShipped && IsOpenToPlayer && (IsTimerRunning || HasExpiredTokens || HasPendingReward) && !UserData.isFinished;

    public bool CanUseEnergyBall => IsOpenToPlayer && IsTimerRunning && !UserData.isFinished;

    public bool ShouldShowMatchGuide => CanUseEnergyBall && Season.MatchedSlotCount < SlotCount;

    /// <summary>
    /// A player without a partner has no result to see, so this doesn't hold back the settlement
    /// for him.
    /// </summary>
    public bool IsSeasonResultPending => !IsTimerRunning && !UserData.isResultSeen && HasMatchedSlot && !UserData.isFinished;

    /// <summary>
    /// Waits until the result has been seen and its view closed, since that comes first and the
    /// rewards can be taken there.
    /// </summary>
    public bool NeedUnclaimedRewardPopup =>
        IsOpenToPlayer && !IsTimerRunning && UserData is { HasData: true, isResultSeen: true } && HasPendingReward && !IsResultViewOpen;

    /// <summary>
    /// The order matters: a player who can't join gets that answer even with a finished record, and
    /// an ended season is Finished even while rewards are owed.
    /// </summary>
    public EventState State =>
        !IsEventShipped || !IsOpenToPlayer ? EventState.CannotJoin
        : UserData.isFinished || !IsTimerRunning ? EventState.Finished
        : UserData.HasData ? EventState.InProgress
        : EventState.CanJoin;

    internal int Tier => UserData.SeasonTier;

    AncientPulseSeason Season => UserData.Season;

    bool IsOpenToPlayer => IsEnabled && IsAvailableLevel;

    static bool HasUnsupportedSnapshot => LiveOps.HasUnsupportedCycleSnapshot(LiveOpsEventId);

    public override ZelqResult Initialize()
    {
        // Saved only when goals were migrated, and before CheckTimer, which may settle the season
        // and replace the record.
        if (Adopt(AncientPulseUserData.Load()))
            Save();
        CheckTimer();
        return ZelqResult.Success;
    }

    public ZelqResult OnLevelCleared(Common.DifficultyType difficulty, bool hasDoubleBuff)
    {
        if (!IsOpenToPlayer)
            return ZelqResult.Success;
        // A season can begin while the game is open, with no timer set yet. Opening it here lets
        // this very level earn its balls.
        if (!IsTimerRunning && IsInSeasonPeriod(TimeHelper.Now))
            CheckTimer();
        // A grant of zero or less ends here, so nothing is added, saved or logged for it.
        if (!IsTimerRunning || UserData.isFinished || GetTokenGrant(difficulty, hasDoubleBuff) is not (> 0 and var grant))
            return ZelqResult.Success;

        AddedTokenCount += grant;
        GainTokens(grant);
        // Sent after the gain, so the last number is the new total: 3 balls on top of 7 are logged
        // as 3 and 10.
        AncientPulseLogHelper.SendCollectTokenLog(SeasonStartUtc, Tier, grant, UserData.TokenCount);
        RefreshBadge();
        return ZelqResult.Success;
    }

    /// <param name="viaForcePopup">The lobby has invited him.</param>
    public void MarkJoined(bool viaForcePopup)
    {
        if (!IsOpenToPlayer || UserData.isJoinLogged)
            return;
        // The mark lives in the record, so the log is sent once for each record and again after a
        // reset.
        UserData.isJoinLogged = true;
        Save();
        AncientPulseLogHelper.SendJoinSeasonLog(SeasonStartUtc, Tier, viaForcePopup, UserData.TokenCount);
    }

    public void MarkStartPopupShown()
    {
        if (!IsOpenToPlayer || UserData.isStartPopupShown)
            return;
        UserData.isStartPopupShown = true;
        Save();
    }

    public void MarkResultSeen()
    {
        if (UserData.isResultSeen)
            return;
        UserData.isResultSeen = true;
        Save();
    }

    public ZelqResult UpdateFromServer(string json)
    {
        // A copy that can't be read leaves the present record as it was.
        if (EventRecords.ReadCopy(json, AncientPulseUserData.FromJson, nameof(AncientPulseManager)) is not { } copy)
            return EventRecords.Unreadable;
        Adopt(copy);
        // The copy has come from the server, so it is stored without being synced back.
        return copy.Save(dataSync: false);
    }

    /// <summary>
    /// The badge needs something to do: balls to fire or a reward to take. Call this after changing
    /// either.
    /// </summary>
    public ZelqResult RefreshBadge() => IsEventAvailable && (UserData.TokenCount > 0 || HasPendingReward)
        ? BadgeWrapper.TryAddAndUpdate(OpenBadgePath)
        : BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);

    /// <summary>
    /// Leaves AddedTokenCount and the badge to the caller. The start grant uses it without raising
    /// the banner's count, while a cleared level raises that count itself.
    /// </summary>
    static void GainTokens(int count)
    {
        Wallet.Gain(TokenItemId, count, RewardWalletWhereStep);
        Wallet.Save();
    }

    /// <returns>Whether its goals were migrated.</returns>
    bool Adopt(AncientPulseUserData data)
    {
        // Set before the validation, so code in there that reads UserData finds this record and
        // doesn't load another.
        userData = data;
        data.Validate();
        return AncientPulseGoalMigration.TryMigrate(data);
    }

    void Save() => UserData.Save(dataSync: true);
}
