namespace Orbolo;

/// <summary>What the rounds need of a mini-game's saved record.</summary>
public interface ITokenRoundRecord
{
    /// <summary>In the wallet.</summary>
    int Tokens { get; set; }

    /// <summary>Earned while the board couldn't take them, and kept for <see cref="BankRound"/>.</summary>
    int Bank { get; set; }

    string? BankRound { get; set; }

    /// <summary>The round that has ended while tokens were left, and its end in UTC ticks.</summary>
    (string? Key, long End) Leftover { get; set; }

    bool[]? Claimed { get; }

    int Stage { get; }

    bool IsFinished { get; }

    bool IsTutorialCompleted { get; }

    bool HasData { get; }

    ZelqResult Save(bool dataSync);
}

/// <summary>A mini-game of ten stages, played with the tokens that cleared levels earn.</summary>
public abstract partial class TokenRoundManager(string eventId, string timerKey, DailyQuestType questType) : BaseEventManager
{
    public const int StageCount = 10, OpeningLevel = 40;

    public override int UnlockLevel => Settings.UnlockLevel;

    public override bool IsAvailableLevel => Settings.StateAllowsActive && PlayerInfo.HighestClearedLevelNumber >= UnlockLevel;

    public bool IsEventAvailable =>
        IsAvailableLevel && (IsTimerRunning || Record is { Tokens: > 0, IsTutorialCompleted: true }) && !Record.IsFinished;

    public int ClearedStageCountForQuest => HasLeftoverRound ? 0 : GetClearedStageCount();

    /// <summary>Earned since the lobby last showed them.</summary>
    public int AddedTokenCount { get; set; }

    internal abstract ITokenRoundRecord Record { get; }

    internal abstract string BadgePath { get; }

    internal string TimerKey => timerKey;

    protected abstract TokenRoundSettings Settings { get; }

    public static int TokensFor(bool isHard, bool isSuperHard) => isSuperHard ? 5 : isHard ? 3 : 1;

    /// <summary>A new record that keeps only what the player has learnt, and no tokens.</summary>
    public abstract ZelqResult ResetEvent(bool dataSync);

    /// <summary>A new board for the current stage.</summary>
    public abstract void PrepareNewStage();

    /// <summary>The player gives up his tokens; the board stays.</summary>
    public virtual ZelqResult QuitEvent()
    {
        using var _ = Preferences.Together();
        Record.Tokens = 0;
        Save();
        BadgeWrapper.TryRemoveAndUpdate(BadgePath);
        return ZelqResult.Success;
    }

    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int levelNumber, int rewardMultiplier)
    {
        if (levelNumber == OpeningLevel)
            return ZelqResult.Success;
        var grant = TokensFor(isHard, isSuperHard) * rewardMultiplier;
        if (IsHeldByOtherMinigame)
            return IsAvailableLevel ? AddToBank(WindowRoundKey(), grant) : ZelqResult.Success;
        if (!IsEventAvailable || !IsTimerRunning)
            return ZelqResult.Success;

        AddedTokenCount += grant;
        if (HasLeftoverRound)
        {
            AddToBank(CurrentRoundKey, grant);
            LogProgress(1, Record.Bank);
        }
        else
        {
            AddTokens(grant);
            LogProgress(Record.Stage, Record.Tokens);
        }
        return ZelqResult.Success;
    }

    public void SendAutoJoinLog()
    {
        if (!IsAvailableLevel || !IsTimerRunning)
            return;
        if (HasLeftoverRound)
            LogAutoJoin(1, Record.Bank);
        else
            LogAutoJoin(Record.Stage, Record.Tokens);
    }

    public int GetClearedStageCount() => Record.Claimed?.Count(isClaimed => isClaimed) ?? 0;

    public void SyncQuestProgress()
    {
        if (IsTimerRunning && !HasLeftoverRound)
            DailyQuestManager.SyncStageProgress(questType, GetClearedStageCount(), false, false);
    }

    /// <summary>The wallet goes with the record.</summary>
    internal ZelqResult Save()
    {
        using var _ = Preferences.Together();
        Wallet.Save();
        return Record.Save(dataSync: true);
    }

    protected abstract void LogProgress(int stage, int tokens);

    protected abstract void LogAutoJoin(int stage, int tokens);

    protected ZelqResult AddTokens(int count)
    {
        using var _ = Preferences.Together();
        Record.Tokens += count;
        return Save();
    }

    /// <summary>Claims the stages before this one, and no other.</summary>
    /// <param name="onClaimed">Hears of each stage that wasn't claimed before.</param>
    protected void ClaimStagesBefore(int stage, Action<int>? onClaimed)
    {
        var claimed = Record.Claimed!;
        for (var number = 1; number <= StageCount; number++)
        {
            var isBehind = number < Math.Min(stage, StageCount);
            if (isBehind && !claimed[number - 1])
                onClaimed?.Invoke(number);
            claimed[number - 1] = isBehind;
        }
    }

    ZelqResult AddToBank(string? round, int count)
    {
        SyncRoundSlot(round);
        Record.Bank += count;
        return Save();
    }
}
