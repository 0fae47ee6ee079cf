/*
 * Holds the event's single record and fits Tidy Mart into the rounds that TokenRoundManager runs.
 * Initialize and UpdateFromServer both bring a record in through Adopt, which repairs it, and then
 * move gloves over from the old field. CheckTimer logs an end when the timer has stopped, then
 * lets CheckRounds go through the rounds and grant the start gloves. While a leftover round still
 * holds the board, gloves for the current round go into the bank, with a granted flag apart from
 * the board's.
 */
namespace Orbolo.TidyMart;

/// <summary>Tidy Mart: cleared levels earn gloves, and each moves one good to another shelf.</summary>
public sealed partial class TidyMartManager() : TokenRoundManager(SorvanicKey, TimerKeys.TidyMart, DailyQuestType.TidyMartStage)
{
    public const string SorvanicKey = TidyMartConfig.EventId, LeftoverTimerKey = "TidyMartLeftoverRound";
    public const string RootBadgePath = "EventTab/TidyMart", OpenBadgePath = RootBadgePath + "/Open";

    TidyMartUserData? userData;

    public static TidyMartManager Instance { get; } = new();

    public static bool IsOtherMinigameActive => GemDigManager.Instance.IsTimerRunning || GemDigManager.Instance.IsEventAvailable
        || MergeManager.Instance.IsTimerRunning || MergeManager.Instance.BlocksOtherMinigames;

    public TidyMartUserData UserData => userData ??= TidyMartUserData.Load();

    /// <summary>
    /// isFinished tells a last stage that is cleared but unpaid from one already claimed.
    /// </summary>
    public bool IsFinalRewardPending => UserData is { currentStage: StageCount, isFinished: false } && UserData.IsCurrentStageClear();

    internal override ITokenRoundRecord Record => UserData;

    internal override string BadgePath => OpenBadgePath;

    protected override TokenRoundSettings Settings => TidyMartConfig.Current;

    protected override bool HasBoardLeftovers => UserData.tokens > 0 || IsFinalRewardPending;

    protected override bool IsSlotTaken => IsOtherMinigameActive;

    public static bool[] EnsureLength(bool[]? flags, int length)
    {
        // Array.Resize makes a new array for null, fills added places with false and cuts off a
        // surplus: 8 saved flags become 10, the last two false.
        Array.Resize(ref flags, length);
        return flags;
    }

    public override ZelqResult Initialize()
    {
        Adopt(TidyMartUserData.Load());
        MigrateLegacyTokensIfNeeded();
        CheckTimer();
        return ZelqResult.Success;
    }

    public void ValidateUserData()
    {
        UserData.stageRewardClaimed = EnsureLength(UserData.stageRewardClaimed, StageCount);
        UserData.stageIntroShown = EnsureLength(UserData.stageIntroShown, StageCount);
    }

    public void MigrateLegacyTokensIfNeeded()
    {
        if (UserData.legacyTokens is not (> 0 and var count))
            return;
        // Emptied before the gloves are added, so that a second call finds nothing left to move.
        UserData.legacyTokens = 0;
        AddTokens(count);
    }

    public override ZelqResult CheckTimer()
    {
        if (!Settings.StateAllowsActive)
            return ZelqResult.Success;
        // Read before CheckRounds, and the end is logged first too, so that it carries the stage
        // and gloves as they stood before the rounds are gone through. Checks may repeat;
        // SendEndLog's marks decide whether anything is sent.
        var isRunning = IsTimerRunning;
        if (!isRunning && UserData.HasData)
            TidyMartLogHelper.SendEndLog(UserData.currentStage, UserData.tokens);
        CheckRounds(isRunning);
        return ZelqResult.Success;
    }

    public override void CheckRounds(bool isRunning)
    {
        base.CheckRounds(isRunning);
        // The timer is read again, because isRunning tells only how it stood before the base call.
        if (IsTimerRunning)
            GrantSeasonStartTokenIfNeeded();
    }

    public override bool SyncRoundSlot(string? round)
    {
        var hasChanged = base.SyncRoundSlot(round);
        // The flag speaks for one bank round, so a change of round opens the way to a new grant.
        if (hasChanged)
            UserData.bankStartGranted = false;
        return hasChanged;
    }

    /// <summary>Once a round; into the bank while the board still belongs to the round before.</summary>
    public void GrantSeasonStartTokenIfNeeded()
    {
        // The bank is brought to the current round first; otherwise a flag from an earlier round
        // could hold back this round's gloves.
        if (HasLeftoverRound)
            SyncRoundSlot(CurrentRoundKey);
        if (!IsAvailableLevel || (HasLeftoverRound ? UserData.bankStartGranted : UserData.seasonStartTokenGranted))
            return;
        if (HasLeftoverRound)
        {
            UserData.bankTokens += TidyMartStageConfig.SeasonStartTokenGrant;
            UserData.bankStartGranted = true;
            Save();
        }
        else
        {
            UserData.seasonStartTokenGranted = true;
            AddTokens(TidyMartStageConfig.SeasonStartTokenGrant);
        }
    }

    /// <summary>Start gloves that come out of the bank aren't granted again.</summary>
    public override ZelqResult CloseRound()
    {
        using var _ = Preferences.Together();
        // Worked out before the base closes the round, while the bank's fields are still
        // untouched. It holds only if the banked grant was for the current round; then the board's
        // own flag is set below, which stops GrantSeasonStartTokenIfNeeded from paying twice.
        var hasStartGrant = UserData is { bankStartGranted: true, bankRound: { } round } && round == CurrentRoundKey;
        var closed = base.CloseRound();
        if (closed.HasError() || !hasStartGrant)
            return closed;
        UserData.seasonStartTokenGranted = true;
        return Save();
    }

    public override ZelqResult QuitEvent()
    {
        TidyMartLogHelper.SendQuitLog(UserData.currentStage, UserData.tokens);
        return base.QuitEvent();
    }

    public override ZelqResult ResetEvent(bool dataSync)
    {
        using var _ = Preferences.Together();
        // The initializer runs before the assignment, so UserData here is still the old record and
        // its tutorial flags survive.
        userData = new() { tutorialCompleted = UserData.tutorialCompleted, stage3TutorialShown = UserData.stage3TutorialShown };
        // The gloves are in the wallet and not in the record, so a new record alone would leave
        // them there.
        userData.tokens = 0;
        Preferences.Delete("TidyMartEngageShownWeek");
        PrepareNewStage();
        return userData.Save(dataSync);
    }

    public ZelqResult UpdateFromServer(string data)
    {
        // An unreadable copy is turned away before the present record is touched.
        if (EventRecords.ReadCopy(data, TidyMartUserData.FromJson, nameof(TidyMartManager)) is not { } copy)
            return EventRecords.Unreadable;
        Adopt(copy);
        // Adopt has repaired this same object, so the repaired form is what gets saved; dataSync
        // is false, as the data has just come from the server.
        copy.Save(dataSync: false);
        MigrateLegacyTokensIfNeeded();
        return ZelqResult.Success;
    }

    protected override void LogProgress(int stage, int tokens) => TidyMartLogHelper.SendProgressLog(stage, tokens);

    protected override void LogAutoJoin(int stage, int tokens)
    {
        TidyMartLogHelper.SendJoinLog(enteredByPlayButton: true, tokens);
        TidyMartLogHelper.SendEnterLog(stage, isActiveSeason: true);
    }

    void Adopt(TidyMartUserData record)
    {
        // Set first, since ValidateUserData and PrepareNewStage work on UserData. The flags get
        // their full length before currentStage is read from them.
        userData = record;
        ValidateUserData();
        // A missing board gives null here, which counts as not fitting, so it is built anew as
        // well.
        if (record.board?.FitsStage(record.currentStage) != true)
            PrepareNewStage();
    }
}

/// <summary>What the lobby's plan of popups asks of Tidy Mart.</summary>
public sealed class TidyMartSeasonStatus : TokenRoundSeasonStatus
{
    public static TidyMartSeasonStatus Instance { get; } = new();

    protected override TokenRoundManager Game => TidyMartManager.Instance;
}
