/*
 * Holds the player's one live record and replaces it as a whole. UserData loads it on first use,
 * while Initialize and UpdateFromServer pass a record through Adopt, which fits it to the
 * configured cases and works out isFirstTapDone anew. ResetEvent starts a new record, and the base
 * reaches the current one through Record.
 */
namespace Orbolo;

/// <summary>Gem Dig: cleared levels earn pickaxes, and each breaks one tile of the ice over a case's gems.</summary>
public sealed partial class GemDigManager() : TokenRoundManager(GemDigConfig.EventId, TimerKeys.GemDig, DailyQuestType.GemDigStage)
{
    public const string LeftoverTimerKey = "GemDigLeftoverRound", EngageShownWeekKey = "GemDigEngageShownWeek";
    public const string RootBadgePath = "EventTab/GemDig", OpenBadgePath = RootBadgePath + "/Open";

    GemDigUserData? userData;
    bool isFirstTapDone;

    public static GemDigManager Instance { get; } = new();

    public GemDigUserData UserData => userData ??= GemDigUserData.Load();

    public int AddedPickaxeCount { get => AddedTokenCount; set => AddedTokenCount = value; }

    internal override ITokenRoundRecord Record => UserData;

    internal override string BadgePath => OpenBadgePath;

    protected override TokenRoundSettings Settings => GemDigConfig.Current;

    public override ZelqResult Initialize()
    {
        Adopt(GemDigUserData.Load());
        return CheckTimer();
    }

    /// <summary>
    /// A null array becomes a new one, a short one is filled up with false, and a long one is cut.
    /// </summary>
    public void ValidateUserData() => Array.Resize(ref UserData.stageRewardClaimed, GemDigCaseConfig.MaxCaseNumber);

    public override ZelqResult ResetEvent(bool dataSync)
    {
        using var _ = Preferences.Together();
        // The right-hand side still reads the old record, so the tutorial flag outlives the reset.
        userData = new() { tutorialCompleted = UserData.tutorialCompleted };
        GemDigLogHelper.ClearEventInfoSeason();
        // The count lives in the wallet, so a new record alone would leave it as it was.
        userData.pickaxes = 0;
        Preferences.Delete(EngageShownWeekKey);
        PrepareNewStage();
        return userData.Save(dataSync);
    }

    public ZelqResult UpdateFromServer(string json)
    {
        // Unreadable text returns here, before the current record is touched.
        if (EventRecords.ReadCopy(json, GemDigUserData.FromJson, nameof(GemDigManager)) is not { } copy)
            return EventRecords.Unreadable;
        Adopt(copy);
        // Stored without an event id, as the copy has just come from the server.
        return copy.Save(dataSync: false);
    }

    protected override void LogProgress(int stage, int tokens) => GemDigLogHelper.SendProgressLog(stage, tokens);

    protected override void LogAutoJoin(int stage, int tokens) =>
        GemDigLogHelper.SendJoinLog(false, tokens, stage, EventInfoLog.ENTRY_AUTO);

    void Adopt(GemDigUserData record)
    {
        userData = record;
        // Comes before the board check, since currentStageCase is read from the claims.
        ValidateUserData();
        if (!DoesBoardFitCase())
            PrepareNewStage();
        isFirstTapDone = record.HasAnyRevealedTile();
    }
}
