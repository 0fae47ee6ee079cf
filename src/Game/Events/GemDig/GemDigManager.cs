using Newtonsoft.Json;

namespace Orbolo;

/// <summary>Gem Dig: cleared levels earn pickaxes, and each breaks one tile of the ice over a case's gems.</summary>
public sealed partial class GemDigManager : BaseEventManager
{
    public const string LeftoverTimerKey = "GemDigLeftoverRound", EngageShownWeekKey = "GemDigEngageShownWeek";
    public const string RootBadgePath = "EventTab/GemDig", OpenBadgePath = RootBadgePath + "/Open";

    GemDigUserData? userData;
    bool isFirstTapDone;

    public static GemDigManager Instance { get; } = new();

    public GemDigUserData UserData => userData ??= GemDigUserData.Load();

    /// <summary>Earned since the lobby last showed them.</summary>
    public int AddedPickaxeCount { get; set; }

    public override int UnlockLevel => Settings.UnlockLevel;

    public override bool IsAvailableLevel => Settings.StateAllowsActive && PlayerInfo.HighestClearedLevelNumber >= UnlockLevel;

    public bool IsEventAvailable => IsAvailableLevel && (IsTimerRunning || HasExpiredPickaxes) && !UserData.isFinished;

    public int ClearedStageCountForQuest => HasLeftoverRound ? 0 : GetClearedStageCount();

    static GemDigSettings Settings => GemDigConfig.Current;

    public override ZelqResult Initialize()
    {
        Adopt(GemDigUserData.Load());
        return CheckTimer();
    }

    public void ValidateUserData() => Array.Resize(ref UserData.stageRewardClaimed, GemDigCaseConfig.MaxCaseNumber);

    public ZelqResult ResetEvent(bool dataSync)
    {
        using var _ = Preferences.Together();
        userData = new() { tutorialCompleted = UserData.tutorialCompleted };
        GemDigLogHelper.ClearEventInfoSeason();
        userData.pickaxes = 0;
        Preferences.Delete(EngageShownWeekKey);
        PrepareNewStage();
        return userData.Save(dataSync);
    }

    public ZelqResult QuitEvent()
    {
        UserData.pickaxes = 0;
        Save();
        BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
        return ZelqResult.Success;
    }

    public ZelqResult OnLevelCleared(bool isHard, bool isSuperHard, int levelNumber, int rewardMultiplier)
    {
        if (levelNumber == GemDigCaseConfig.UnlockLevelNumber)
            return ZelqResult.Success;
        var grant = GemDigCaseConfig.GetPickaxeGrant(isHard, isSuperHard) * rewardMultiplier;
        if (IsHeldByOtherMinigame)
            return IsAvailableLevel ? Bank(WindowRoundKey(), grant) : ZelqResult.Success;
        if (!IsEventAvailable || !IsTimerRunning)
            return ZelqResult.Success;

        AddedPickaxeCount += grant;
        if (HasLeftoverRound)
        {
            Bank(CurrentRoundKey, grant);
            GemDigLogHelper.SendProgressLog(1, UserData.bankPickaxes);
            return ZelqResult.Success;
        }
        UserData.pickaxes += grant;
        Save();
        GemDigLogHelper.SendProgressLog(UserData.currentStageCase, UserData.pickaxes);
        return ZelqResult.Success;
    }

    public ZelqResult UpdateFromServer(string json)
    {
        try
        {
            var compact = JsonWrapper.Deserialize<GemDigCompactData>(json) ?? throw new JsonSerializationException("The record is empty.");
            Adopt(compact.v < 1 ? JsonWrapper.Deserialize<GemDigUserData>(json)! : compact.ToUserData());
            return UserData.Save(dataSync: false);
        }
        catch (JsonException error)
        {
            DebugWrapper.CheckAssert(false, () => "GemDigManager.UpdateFromServer - Serialization error: " + error.Message);
            return new(ZelqResultType.Fail, "Have To Monitor");
        }
    }

    public void SendAutoJoinLog()
    {
        if (!IsAvailableLevel || !IsTimerRunning)
            return;
        var (pickaxes, stageCase) = HasLeftoverRound ? (UserData.bankPickaxes, 1) : (UserData.pickaxes, UserData.currentStageCase);
        GemDigLogHelper.SendJoinLog(false, pickaxes, stageCase, EventInfoLog.ENTRY_AUTO);
    }

    /// <summary>The wallet goes with the record.</summary>
    internal ZelqResult Save()
    {
        using var _ = Preferences.Together();
        Wallet.Save();
        return UserData.Save(dataSync: true);
    }

    void Adopt(GemDigUserData record)
    {
        userData = record;
        ValidateUserData();
        if (!DoesBoardFitCase())
            PrepareNewStage();
        isFirstTapDone = record.HasAnyRevealedTile();
    }

    ZelqResult Bank(string? round, int count)
    {
        SyncRoundSlot(round);
        UserData.bankPickaxes += count;
        return Save();
    }
}
