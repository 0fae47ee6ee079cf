/*
 * Defines the saved record of the fair and the small types inside it, and repairs what it reads.
 * Load and FromJson deserialize and then call Mend, which brings stage, streak and state into
 * range and drops a board that doesn't fit, so the manager can index its tables by stage. A record
 * that can't be found gives way to CreateDefault. Balloons, results and rewards are each stored as
 * a short array of numbers, whose order is part of the save format.
 */
using Newtonsoft.Json;

namespace Orbolo;

public enum CarnivalMidwayState
{
    /// <summary>
    /// The order matters: IsEventRunning takes the values 3 to 6 as one range, so a state placed
    /// among them would count as running.
    /// </summary>
    Locked = 0, Available = 1, IntroShown = 2, Active = 3, StageClear = 4,
    MinigameActive = 5, MinigameIncomplete = 6, Completed = 7, Expired = 8,
}

/// <summary>What is saved of Dart Fair: one day's session, and what the player has seen before. Its times are ticks in UTC.</summary>
public class CarnivalMidwayUserData
{
    /// <summary>
    /// Raising this makes MigrateIfNeeded drop the board of a game in play and send the player back
    /// to StageClear.
    /// </summary>
    public const int LatestDataVersion = 3;
    public const string PlayerPrefsKey = "CarnivalMidwayUserData_SAVE_KEY";

    public CarnivalMidwayState eventState;
    public int streakCount, currentStage, stageReached;
    public bool isFirstParticipant, isFirstMinigame;
    public long eventParticipationStartTime;

    /// <summary>0 for a record from before it was written.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)]
    public int eventInfoRoundVersion = 1;

    public string? eventInfoSeasonId;
    public long sessionEndTime;

    /// <summary>One for each stage.</summary>
    public CarnivalMidwayMinigameResult?[] minigameResults = null!;

    public int totalCoinEarned;
    public CarnivalMidwayMinigameMidState? minigameMidState;
    public CarnivalMidwayPendingReward? pendingReward;

    /// <summary>Spent in this session; it picks the coins under the balloons.</summary>
    public int usedCoin;

    public int dataVersion;

    [JsonIgnore] public bool IsEventRunning => eventState is >= CarnivalMidwayState.Active and <= CarnivalMidwayState.MinigameIncomplete;

    [JsonIgnore] public bool IsInMinigame => eventState is CarnivalMidwayState.MinigameActive or CarnivalMidwayState.MinigameIncomplete;

    [JsonIgnore] public bool HasPendingReward => pendingReward is not null;

    /// <summary>
    /// Says only that a board exists. One stays after its payout too, so check IsInMinigame as
    /// well.
    /// </summary>
    [JsonIgnore] public bool HasMinigameInProgress => minigameMidState is not null;

    /// <summary>
    /// Fields not set here keep their defaults: the state is Locked, sessionEndTime is 0 for no
    /// session, and eventInfoRoundVersion is 1.
    /// </summary>
    public static CarnivalMidwayUserData CreateDefault() => new()
    {
        currentStage = 1,
        isFirstParticipant = true,
        isFirstMinigame = true,
        minigameResults = new CarnivalMidwayMinigameResult?[CarnivalMidwayManager.StageCount],
        dataVersion = LatestDataVersion,
    };

    public static CarnivalMidwayUserData Load() =>
        EventRecords.Find(
            PlayerPrefsKey, FromJson, "CarnivalMidwayUserData: Deserialization is null", "CarnivalMidwayUserData exception: ")
            ?? CreateDefault();

    [NonTryCatchable]
    public static CarnivalMidwayUserData? FromJson(string json)
    {
        var data = JsonWrapper.Deserialize<CarnivalMidwayUserData>(json);
        // Runs on each record read from text, local or from the server; a null result skips it and
        // is passed on to the caller.
        data?.Mend();
        return data;
    }

    public ZelqResult Save(bool dataSync) => EventRecords.Save(this, PlayerPrefsKey, dataSync ? CarnivalMidwayConfig.EventId : null);

    /// <summary>A board that doesn't fit its stage is dropped; the manager deals a new one.</summary>
    void Mend()
    {
        const int stages = CarnivalMidwayManager.StageCount;
        // The warning comes before the repair, so that it shows the values as they were saved.
        if (currentStage is < 1 or > stages || streakCount < 0 || !Enum.IsDefined(eventState))
            DebugWrapper.LogWarning(
                $"CarnivalMidwayUserData is out of range: stage {currentStage}, streak {streakCount}, state {eventState}");
        // Must come before the board check below, where a stage out of range would make
        // GetBoardSizeForStage throw.
        currentStage = Math.Clamp(currentStage, 1, stages);
        streakCount = Math.Max(streakCount, 0);
        eventState = Enum.IsDefined(eventState) ? eventState : CarnivalMidwayState.Locked;
        sessionEndTime = StreakEvents.DateOrNone(sessionEndTime);
        // Also creates the array if it is null, pads a short one with nulls and cuts a long one.
        Array.Resize(ref minigameResults, stages);

        // Checked only during a game: a paid board remains while currentStage has already moved
        // on, and wouldn't match the new size.
        if (IsInMinigame && minigameMidState is { } mid && !mid.Fits(CarnivalMidwayManager.GetBoardSizeForStage(currentStage)))
        {
            DebugWrapper.LogWarning($"CarnivalMidwayUserData: the board doesn't fit stage {currentStage}");
            minigameMidState = null;
        }
    }
}

/// <summary>A game of darts that has begun.</summary>
public class CarnivalMidwayMinigameMidState
{
    public CarnivalMidwayBalloonInfo[] balloonLayout = [];
    public int[] revealedTapOrder = [];

    /// <summary>Balloons popped.</summary>
    public int symbolCount;

    public int dartsRemaining;

    /// <summary>
    /// The cast turns a negative position into a huge number, so one comparison covers both ends; a
    /// position off the board is worth 0.
    /// </summary>
    public int CoinsAt(int positionId) => (uint)positionId < balloonLayout.Length ? balloonLayout[positionId].coinAmount : 0;

    /// <summary>
    /// Each cell must sit at its own index, because CoinsAt looks coins up by position. Each dart
    /// left also needs an unpopped balloon: with 9 balloons and 2 taps, 7 darts pass and 8 don't.
    /// The null checks cover what JSON may leave empty.
    /// </summary>
    internal bool Fits(int boardSize) => balloonLayout?.Length == boardSize && revealedTapOrder is not null
        && balloonLayout.Index().All(cell => cell.Item?.positionId == cell.Index) && dartsRemaining <= boardSize - revealedTapOrder.Length;
}

[JsonObject(MemberSerialization.OptIn)]
public class CarnivalMidwayBalloonInfo
{
    public int positionId, visualType, coinAmount;

    /// <summary>
    /// Position, look and coins in that order: [4, 2, 10] is balloon 4 with look 2 and 10 coins.
    /// Null or another length sets the position to -1, which matches no index, so Fits rejects the
    /// board.
    /// </summary>
    [JsonProperty("bd", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public int[] Data
    {
        get => [positionId, visualType, coinAmount];
        set => (positionId, visualType, coinAmount) = value is [var position, var look, var coins] ? (position, look, coins) : (-1, 0, 0);
    }
}

[JsonObject(MemberSerialization.OptIn)]
public class CarnivalMidwayMinigameResult
{
    public int symbolCount, coinEarned;

    /// <summary>
    /// Balloons popped, then coins earned. Null or a wrong length reads as zeros.
    /// </summary>
    [JsonProperty("rd", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public int[] Data
    {
        get => [symbolCount, coinEarned];
        set => (symbolCount, coinEarned) = value is [var popped, var coins] ? (popped, coins) : default;
    }
}

[JsonObject(MemberSerialization.OptIn)]
public class CarnivalMidwayPendingReward
{
    public int stageIndex, symbolCount, coin;

    /// <summary>
    /// Three numbers in the order of the fields; anything else reads as zeros, but the object still
    /// exists, so HasPendingReward stays true.
    /// </summary>
    [JsonProperty("pd", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public int[] Data
    {
        get => [stageIndex, symbolCount, coin];
        set => (stageIndex, symbolCount, coin) = value is [var stage, var popped, var coins] ? (stage, popped, coins) : default;
    }
}
