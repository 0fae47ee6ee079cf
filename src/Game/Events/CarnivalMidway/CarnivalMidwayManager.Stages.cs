/*
 * Counts first-attempt wins toward the goal of the current stage and decides which screens tell of
 * them. OnFirstAttemptClear raises the streak, saves it and leaves LastClearType and
 * IsNeedToUpdate for ShowClearProgressAsync, which consumes the flag and opens the page. A loss
 * goes through OnFailOrRetry, which empties the streak but keeps the stage. Reaching the goal only
 * sets StageClear; the stage number moves on after the dart game has been paid.
 */
using static Orbolo.CarnivalMidwayState;

namespace Orbolo.CarnivalMidway;

/// <summary>What has just happened, for the screens.</summary>
public enum CarnivalMidwayClearType
{
    None = 0,
    Middle = 1,
    FirstOfStage = 2,
    StageAchieved = 3,
    ResumeMinigame = 4,
    Fail = 5,
}

// The stages, counted from 1, and the streak within them.
public sealed partial class CarnivalMidwayManager
{
    public const int StageCount = 3;

    /// <summary>
    /// Indexed by stage - 1, so each table here needs StageCount entries.
    /// </summary>
    static readonly int[] StreakGoals = [5, 7, 10], DartsPerStage = [5, 7, 10], MaxSymbolsPerStage = [5, 7, 10];
    /// <summary>
    /// The sizes must match the row lengths in CoinPools, 9, 12 and 16: a loaded board is checked
    /// against them and dropped if it differs.
    /// </summary>
    static readonly int[] BoardSizes = [9, 12, 16], BoardRows = [3, 3, 4];
    static readonly string[] StageSpriteNames = ["icon_bigtop1", "icon_bigtop2", "icon_bigtop3"];

    /// <summary>A counted win waits to be shown.</summary>
    public bool IsNeedToUpdate { get; set; }

    public CarnivalMidwayClearType LastClearType { get; private set; }

    /// <summary>Until the banner has told of it.</summary>
    public bool StreakWonThisRound { get; set; }

    /// <inheritdoc cref="StreakWonThisRound"/>
    public bool StreakFailedThisRound { get; set; }

    public int CurrentStreakGoal => GetStreakGoalForStage(UserData.currentStage);

    public int CurrentDartsTotal => GetDartsForStage(UserData.currentStage);

    public int CurrentMaxSymbols => GetMaxSymbolsForStage(UserData.currentStage);

    public int CurrentBoardSize => GetBoardSizeForStage(UserData.currentStage);

    /// <summary>
    /// The stage runs from 1 to StageCount and anything else throws, as in the lookups below that
    /// index directly. Loading clamps currentStage into that range.
    /// </summary>
    public static int GetStreakGoalForStage(int stage) => StreakGoals[stage - 1];

    /// <param name="stageIdx">From 0; the first stage stands in for any that there isn't.</param>
    public static int GetStreakGoalsByStage(int stageIdx) => StreakGoals[stageIdx is >= 0 and < StageCount ? stageIdx : 0];

    public static int GetDartsForStage(int stage) => DartsPerStage[stage - 1];

    /// <summary>How many balloons a game can pop.</summary>
    public static int GetMaxSymbolsForStage(int stage) => MaxSymbolsPerStage[stage - 1];

    public static int GetBoardSizeForStage(int stage) => BoardSizes[stage - 1];

    public static int GetBoardRowsForStage(int stage) => BoardRows[stage - 1];

    public static string GetStageSpriteName(int stage) => stage is >= 1 and <= StageCount ? StageSpriteNames[stage - 1] : "";

    public override void OnFirstShoot(bool isHighestLevel)
    {
        if (State == Active)
            LastClearType = CarnivalMidwayClearType.None;
    }

    public CarnivalMidwayClearType OnFirstAttemptClear()
    {
        // A win counts only in a running session and before the goal is met; in StageClear or
        // during darts the streak stands still.
        if (State != Active || !IsTimerRunning)
            return CarnivalMidwayClearType.None;

        // In stage 1, with a goal of 5, the first win gives FirstOfStage, the second to fourth
        // Middle, and the fifth is overwritten below with StageAchieved.
        LastClearType = ++UserData.streakCount == 1 ? CarnivalMidwayClearType.FirstOfStage : CarnivalMidwayClearType.Middle;
        if (UserData.streakCount >= CurrentStreakGoal)
        {
            UserData.eventState = StageClear;
            UserData.stageReached++;
            LastClearType = CarnivalMidwayClearType.StageAchieved;
        }
        // Until it is shown, this flag also keeps the session from being ended, through
        // IsHeldByScreen.
        IsNeedToUpdate = true;
        StreakWonThisRound = true;
        Save();
        SendEventLog(UserData.currentStage, "Progress", UserData.streakCount);
        return LastClearType;
    }

    public ZelqResult OnFailOrRetry()
    {
        // With no streak there is nothing to lose or log. A stage already cleared isn't Active, so
        // a later loss can't take it back.
        if (State != Active || UserData.streakCount < 1)
            return ZelqResult.Success;
        // Logged before the reset, so that the events carry the length of the streak that was
        // lost.
        SendEventLog(UserData.currentStage, "Fail", UserData.streakCount);
        SendEventInfo("fail", UserData.currentStage);
        UserData.streakCount = 0;
        LastClearType = CarnivalMidwayClearType.None;
        return Save();
    }

    /// <summary>The page opens for a stage's first and last win; the others are shown by the banner.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowClearProgressAsync()
    {
        if (!IsNeedToUpdate)
            return ZelqResult.Success;
        // Cleared before the page is awaited, so a second call in the meantime doesn't open it
        // again.
        IsNeedToUpdate = false;
        // The && binds tighter than the ||: a cleared stage is shown even when the timer has run
        // out, a first win only while it runs.
        if (LastClearType == CarnivalMidwayClearType.StageAchieved
            || LastClearType == CarnivalMidwayClearType.FirstOfStage && IsTimerRunning)
            await ShowMainPopupSequenceAsync(LastClearType);
        return ZelqResult.Success;
    }

    /// <summary>The page, and after a game of darts or a loss the next start, or the day's end.</summary>
    [NonTryCatchable]
    public async Task ShowMainPopupSequenceAsync(CarnivalMidwayClearType clearType, int? streakCountOverride = null)
    {
        await Scene.ShowAsync(nameof(CarnivalMidwayMainPopup), PageParam(clearType, UserData.isFirstParticipant, streakCountOverride));
        if (clearType is not (CarnivalMidwayClearType.StageAchieved or CarnivalMidwayClearType.ResumeMinigame
            or CarnivalMidwayClearType.Fail))
            return;

        // The state is read only after the page has closed, as it may have changed while the page
        // was open.
        if (State == Completed)
        {
            await Scene.ShowAsync(nameof(CarnivalMidwayEndPopup));
        }
        else if (State == Active && UserData.streakCount == 0)
        {
            var preview = new CarnivalMidwayStartPopup.Param { isForceEntry = false, stageNum = UserData.currentStage };
            // Only a result of true opens the page again, and as Middle, so this method isn't
            // entered a second time.
            if (await Scene.ShowAsync(nameof(CarnivalMidwayStartPopup), preview) is true)
                await Scene.ShowAsync(nameof(CarnivalMidwayMainPopup), PageParam(CarnivalMidwayClearType.Middle, isFirstTime: false));
        }
    }

    /// <summary>
    /// An explicit streakCount lets a caller show a count that the record no longer holds, such as
    /// the one before OnFailOrRetry set it to 0.
    /// </summary>
    internal CarnivalMidwayMainPopup.Param PageParam(CarnivalMidwayClearType clearType, bool isFirstTime, int? streakCount = null) => new()
    {
        clearType = clearType,
        streakCount = streakCount ?? UserData.streakCount,
        streakGoal = CurrentStreakGoal,
        stage = UserData.currentStage,
        isFirstTime = isFirstTime,
    };
}
