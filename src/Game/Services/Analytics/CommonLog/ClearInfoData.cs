/*
 * Gathers what happens in one play of a level and turns it into a log record. Counts and texts
 * collect in Main while the play goes on, StartProcessWith fills OnStart, and FinishProcessWith or
 * a pause fills OnFinish. SendLog then reads the three parts, mostly through derived properties
 * that have a fallback for a missing part, so a play without a start or an end can still be sent.
 * The parts are plain data, which lets ClearInfoDataSerializer store them under separate keys.
 */
using static ZelqModule.CommonLog.Sending.Constants;
using static ZelqModule.CommonLog.Sending.LogHelper;

namespace ZelqModule.CommonLog;

/// <summary>
/// The numbers themselves go into the records, so changing one changes what is reported. CANCEL
/// also stands for a play that has no end yet.
/// </summary>
public enum WinInfo { CANCEL = -1, FAIL = 0, WIN = 1 }

/// <summary>What was to do in a level, or is left.</summary>
public sealed class ClearMissionInfo
{
    public string? Name;
    public int Count;

    public ClearMissionInfo()
    {
    }

    public ClearMissionInfo(string name, int count) => (Name, Count) = (name, count);
}

/// <summary>What is counted during a play.</summary>
public sealed class ClearInfoDataMain
{
    /// <summary>
    /// ClearInfoLogger writes isPaidItemUsed as 0 or 1, like isRetry below, because the record
    /// takes it as a number.
    /// </summary>
    public int earnMoveCount, continueCount, isPaidItemUsed;
    public string? dynamicDifficulty, stageName, narrowness;
    /// <summary>
    /// A list, so an item that is used twice is named twice; the inventory is a set and names an
    /// item once.
    /// </summary>
    public List<string> usedItems = [];
    public HashSet<string> inventoryItems = [];
    public string? failReason;
    public int isRetry;
}

public sealed class ClearInfoDataOnStart
{
    public int previousStar;

    /// <summary>The level has never been cleared.</summary>
    public bool IsLastLv;
    public int givenMove;
    public ClearMissionInfo[]? startMissionInfo;

    /// <summary>In game time. A restored play moves it back by the time that was played before.</summary>
    public float playStart;
}

public sealed class ClearInfoDataOnFinish
{
    public WinInfo winInfo;
    public int currentStar, leftMove;
    public ClearMissionInfo[]? finishMissionInfos;
    public int endScore;
    public float playEnd;
}

/// <summary>One play of one level, and the record that it makes.</summary>
public sealed class ClearInfoData
{
    const int LogMaxLength = 99;
    const string Null = "NULL";

    public ClearInfoDataMain Main { get; init; } = new();

    public ClearInfoDataOnStart? OnStart { get; internal set; }

    public ClearInfoDataOnFinish? OnFinish { get; internal set; }

    /// <summary>
    /// Follows the current level until a pause copies the name into Main. From then on the play
    /// keeps its own level name, even if the record is sent in a later run.
    /// </summary>
    public string StageName => Main.stageName ?? TillowStage.StageName;

    public string Narrowness => Main.narrowness ?? "";

    /// <summary>
    /// The subtraction binds tighter than ??, so a missing start or end makes the whole difference
    /// null and the result 0. A start at 12.5 and an end at 72.5 give 60.
    /// </summary>
    public float PlayTime => OnFinish?.playEnd - OnStart?.playStart ?? 0;

    public int ClearState => (int)(OnFinish?.winInfo ?? WinInfo.CANCEL);

    /// <summary>
    /// Stars before and after, with -1 for what isn't known. Going from 2 to 3 stars gives "2_3", a
    /// first clear with 3 stars "-1_3", and a play without an end "2_-1".
    /// </summary>
    public string StarInfo =>
        $"{(OnStart is { IsLastLv: false } ? OnStart.previousStar : -1).Text()}_{(OnFinish?.currentStar ?? -1).Text()}";

    public int ScoreInfo => OnFinish?.endScore ?? 0;

    /// <summary>Given, earned, used and left.</summary>
    public string MoveInfo => (OnStart, OnFinish) is ({ givenMove: var given }, { leftMove: var left })
        ? $"{given.Text()}_{Main.earnMoveCount.Text()}_{(given + Main.earnMoveCount - left).Text()}_{left.Text()}"
        : "0_0_0_0";

    /// <summary>
    /// Replaces OnStart and leaves Main alone, so items or flags noted before the start stay in the
    /// record.
    /// </summary>
    public int StartProcessWith(int previousStar, bool isFirstTryLevel, int givenMove, ClearMissionInfo[]? startMissionInfos)
    {
        OnStart = new()
        {
            previousStar = previousStar,
            IsLastLv = isFirstTryLevel,
            givenMove = givenMove,
            startMissionInfo = startMissionInfos,
            playStart = (float)Time.Now,
        };
        return ZelqConstants.Success;
    }

    public int FinishProcessWith(WinInfo winInfo, int currentStar, int leftMove, ClearMissionInfo[]? finishMissionInfos, int endScore)
    {
        OnFinish = new()
        {
            winInfo = winInfo,
            currentStar = currentStar,
            leftMove = leftMove,
            finishMissionInfos = finishMissionInfos,
            endScore = endScore,
            playEnd = (float)Time.Now,
        };
        return ZelqConstants.Success;
    }

    /// <summary>Takes the play as it stands for its end, in case the game doesn't come back.</summary>
    public int PauseProcessWith(int currentStar, int leftMove, ClearMissionInfo[]? currentMissionInfos, int endScore)
    {
        Main.stageName = StageName;
        // Stopping with moves left counts as broken off, with none left as failed. A later real
        // finish replaces this provisional end.
        return FinishProcessWith(leftMove > 0 ? WinInfo.CANCEL : WinInfo.FAIL, currentStar, leftMove, currentMissionInfos, endScore);
    }

    public int PauseProcessWith()
    {
        Main.stageName = StageName;
        // An end that is already there stays, since the other overload may have stored one with
        // stars, moves and score that this call doesn't know.
        OnFinish ??= new() { winInfo = WinInfo.CANCEL, playEnd = (float)Time.Now };
        return ZelqConstants.Success;
    }

    /// <summary>Lists that are too long for one value follow in records of their own.</summary>
    public int SendLog()
    {
        var used = string.Join('/', Main.usedItems);
        // The wallet is asked here, at sending, so the counts are those of this moment and not of
        // when the item was added.
        var inventory = string.Join('/', Main.inventoryItems.Select(id => $"{id}_{Wallet.GetItemCount(id).Text()}"));
        // One list over the limit moves both out of the record, so that "next" stands in both
        // places. A list of exactly 99 characters still fits.
        var isTooLong = Math.Max(used.Length, inventory.Length) > LogMaxLength;
        // "NULL" means that the play lacks a start or an end; an empty text means that both are
        // there but their missions can't be paired.
        var missions = OnStart is null || OnFinish is null ? Null : MakeMissionInfo(OnStart.startMissionInfo, OnFinish.finishMissionInfos);
        Log(ClearInfoEventName,
            ClearState.Text(), PlayTime.Text("0.00"), StageName, StarInfo, Narrowness, MoveInfo,
            missions[..Math.Min(missions.Length, LogMaxLength)],
            Main.continueCount.Text(), Main.failReason ?? "", ScoreInfo.Text(), Main.isPaidItemUsed.Text(), Main.dynamicDifficulty ?? "",
            isTooLong ? "next" : used, isTooLong ? "next" : inventory, Main.isRetry.Text());
        if (isTooLong)
        {
            SendPieces("Clearinfo_usedItems", used);
            SendPieces("Clearinfo_inventoryItems", inventory);
        }
        return ZelqConstants.Success;
    }

    public int SendNarrownessLog(WinInfo winInfo) =>
        Log(ClearInfoNarrownessEventName, ((int)winInfo).Text(), Main.continueCount.Text(), StageName, Narrowness);

    /// <summary>
    /// Pairs missions by position, so both arrays must keep the same order; a null array or unequal
    /// lengths give an empty text. Missions a and b that go from 10 to 4 and from 5 to 0 give
    /// "a_10_4/b_5_0".
    /// </summary>
    static string MakeMissionInfo(ClearMissionInfo[]? start, ClearMissionInfo[]? end) => start is null || start.Length != end?.Length
        ? ""
        : string.Join('/', start.Zip(end, (before, after) => $"{before.Name}_{before.Count.Text()}_{after.Count.Text()}"));

    /// <summary>
    /// The stage name comes first, then the pieces in order: 120 characters become pieces of 99 and
    /// 21. A cut can fall inside an item id, so a reader has to join the pieces before splitting at
    /// the slashes. An empty list sends the stage name alone.
    /// </summary>
    void SendPieces(string eventName, string list) =>
        Log(eventName, [StageName, .. list.Chunk(LogMaxLength).Select(piece => new string(piece))]);
}
