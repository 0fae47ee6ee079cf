/*
 * Detects that the season differs from the one last recorded and settles what the old one left.
 * SettleEndedSeason stores the claimable stages under the old season's key, or a notice if there
 * are none, and then records the new season. The stored stages are later turned into rewards, a
 * title and claim logs by the methods that read them, until ClearUnclaimed removes them. All of
 * this state lives in Preferences, so it outlasts the session and the order of writes matters.
 */
namespace Orbolo;

// What an ended season leaves behind, the logs, and the cheats.
public static partial class SeasonalDash
{
    /// <summary>The key of the season last settled, which tells one year of a holiday from the next.</summary>
    const string PreviousSeasonKey = "PREVIOUS_SEASON_KEY";

    /// <summary>
    /// Both reads fall back to the current season, so a missing value counts as unchanged. The
    /// second test catches the same holiday under a different key.
    /// </summary>
    static bool IsSeasonChanged =>
        Preferences.GetInt(SEASONALDASH_PREV, (int)Season) != (int)Season
        || Preferences.GetText(PreviousSeasonKey, SeasonKeyOf(Season)) != SeasonKeyOf(Season);

    /// <summary>True when a change of season was settled.</summary>
    public static bool SettleEndedSeason()
    {
        var previous = (SeasonType)Preferences.GetInt(SEASONALDASH_PREV, -1);
        if ((int)previous == -1 || !IsSeasonChanged)
        {
            // Nothing was recorded yet, or just the season without its key. The current season
            // becomes the baseline, and there is no ended one to settle.
            if (!Preferences.Has(PreviousSeasonKey) || (int)previous == -1)
                RecordSeason();
            return false;
        }

        using var _ = Preferences.Together();
        // KeepUnclaimed has to run before RecordSeason, which overwrites the old key it files the
        // stages under, and before the received flag and the window are reset.
        if (SeasonHelper.ManagedSeasons.Contains(previous) && HasJoined)
            KeepUnclaimed(previous);
        IsAllReceived = false;
        CloseWindow();
        RecordSeason();
        return true;
    }

    public static Dictionary<string, int[]?> ReadUnclaimed()
    {
        var text = Preferences.GetText(SEASONALDASH_UNCLAIMED);
        try
        {
            return text.Length == 0 ? [] : Newtonsoft.Json.JsonConvert.DeserializeObject<Dictionary<string, int[]?>>(text) ?? [];
        }
        catch (Newtonsoft.Json.JsonException error)
        {
            // A text that can't be parsed is deleted as well as logged, so this read can write,
            // and the next one starts from an empty store.
            DebugWrapper.LogError($"SeasonalDash.ReadUnclaimed::invalid saved data/{error.Message}");
            ClearUnclaimed();
            return [];
        }
    }

    /// <summary>
    /// Stages of all stored seasons are added up, and a season stored with null counts as none.
    /// Amounts come from the present RewardTable, since only stage numbers are kept.
    /// </summary>
    public static List<RewardInfo> UnclaimedRewards() => SumRewards(ReadUnclaimed().Values.SelectMany(static stages => stages ?? []));

    /// <summary>
    /// Keys that don't parse or have no season data are passed over. The last one left wins, and
    /// the running season stands in if there is none.
    /// </summary>
    public static SeasonalDashData? UnclaimedSeasonData() => UnclaimedSeasons().LastOrDefault() ?? Data;

    public static string UnclaimedTitleKey() =>
        UnclaimedSeasons().LastOrDefault(static data => !string.IsNullOrEmpty(data.titleName))?.titleName ?? "Reward";

    /// <summary>
    /// Reads the store, so it must run before ClearUnclaimed or there is nothing left to log.
    /// </summary>
    public static void SendUnclaimedClaimLogs()
    {
        foreach (var (key, stages) in ReadUnclaimed())
        {
            if (stages is null || !TryParseSeasonKey(key, out var season))
                continue;
            foreach (var stage in stages)
            {
                EventInfoLogHelper.SendLog(EventLogName.SEASONEVENT, season.ToString(), "Claim", $"{stage}", 0, TillowStage.StageName);
                // The id is whatever follows the first colon: "A:B:C" gives "B:C", and a key
                // without a colon gives null.
                EventInfoLog.Send(LiveOpsEventId, key.Split(':', 2).ElementAtOrDefault(1), "claim", "auto", stage, TillowStage.StageName);
            }
        }
    }

    public static void ClearUnclaimed()
    {
        Preferences.Delete(SEASONALDASH_UNCLAIMED);
        Preferences.Save();
    }

    /// <summary>Kept stages that pay nothing become the notice that their season is over.</summary>
    public static bool DropUngrantableUnclaimed()
    {
        var store = ReadUnclaimed();
        if (store.Count == 0 || UnclaimedRewards().Count > 0)
            return false;
        // A notice that is already waiting is kept; otherwise the last stored key becomes the
        // notice.
        if (!Preferences.Has(SEASONALDASH_ENDED_NOTICE))
            Preferences.SetText(SEASONALDASH_ENDED_NOTICE, store.Keys.Last());
        ClearUnclaimed();
        return true;
    }

    /// <summary>
    /// Leaves the notice in place. The result is that of parsing, so false can come with a key that
    /// is not null.
    /// </summary>
    public static bool TryGetEndedNotice(out string? seasonKey, out SeasonType season)
    {
        seasonKey = Preferences.Has(SEASONALDASH_ENDED_NOTICE) ? Preferences.GetText(SEASONALDASH_ENDED_NOTICE) : null;
        return TryParseSeasonKey(seasonKey, out season);
    }

    public static ZelqResult SendEventLog(string eventStatus, int value)
    {
        var isJoin = eventStatus == "Join";
        // Whole hours since joining, cut off and not rounded: 5.9 hours log as 5. A join, or a
        // missing join time, logs 0.
        var hours = isJoin || GetJoinTime() == DateTime.MinValue ? 0 : (int)(DateTimeWrapper.Now - GetJoinTime()).TotalHours;
        EventInfoLogHelper.SendLog(EventLogName.SEASONEVENT, Season.ToString(), eventStatus, $"{value}", hours, TillowStage.StageName);
        if (isJoin || eventStatus == "Claim")
        {
            var seasonId = Data is { } data ? SeasonIdOf(data) : null;
            EventInfoLog.Send(LiveOpsEventId, seasonId, isJoin ? "join" : "claim", "auto", isJoin ? 0 : value, TillowStage.StageName);
        }
        return ZelqResult.Success;
    }

    public static bool LogJoinIfNew()
    {
        var key = SeasonKeyOf(Season);
        if (!HasJoined || !IsTimerRunning || Preferences.GetText(SEASONALDASH_JOIN_LOGGED) == key)
            return false;
        // Must be read before the flag is stored as 1 below; afterwards every join would look
        // already logged. The stored key makes later calls in the same season return false.
        var wasLoggedByPopup = Preferences.GetInt(SEASONALDASH_OPEN_POPUP) == 1;
        Preferences.SetText(SEASONALDASH_JOIN_LOGGED, key);
        SetJoinTime();
        Store(SEASONALDASH_OPEN_POPUP, 1);
        if (!wasLoggedByPopup)
            SendEventLog("Join", 0);
        return !wasLoggedByPopup;
    }

    public static ZelqResult ResetSeasonalDashByCheat()
    {
        if (!Scene.IsInLevelScene)
            return ZelqResult.Success;
        CloseWindow();
        for (var stage = 1; stage <= StageInfos.Count; stage++)
            ResetReceiveItem(stage);
        IsAllReceived = false;
        SeasonHelper.InitOrRefresh();
        return CheckSeasonalDash();
    }

    public static ZelqResult SetClearedLevelByCheat(int addValue)
    {
        if (SeasonHelper.IsValidateCurSeason(SeasonHelper.CurrentSeason) && IsCountBased)
            ClearedLevelCount = Math.Min(ClearedLevelCount + addValue, StageInfos[2].totalLevels + StageInfos[2].stageNums.Sum());
        return ZelqResult.Success;
    }

    /// <summary>
    /// Writes the two values that IsSeasonChanged compares. Writing one alone could make the season
    /// look changed.
    /// </summary>
    internal static void RecordSeason()
    {
        Preferences.SetText(PreviousSeasonKey, SeasonKeyOf(Season));
        Store(SEASONALDASH_PREV, (int)Season);
    }

    static void KeepUnclaimed(SeasonType ended)
    {
        // The current season is already another one, so the ended season's own data decides
        // between counts and levels. Without data it is treated as going by levels.
        var isCountBased = SeasonHelper.GetSeasonalData(ended) is { isCountBased: true };
        var reached = CountReachedStages(StageInfosFor(isCountBased), isCountBased, StartLevel, GetLastLevelNumber(), ClearedLevelCount);
        // Reached stages that are unclaimed and pay something: with 2 reached and stage 1
        // received, only 2 is kept.
        var stages = ClaimableStages(reached, IsReceivedItem).FindAll(static stage => SumRewards([stage]).Count > 0);
        var key = Preferences.GetText(PreviousSeasonKey, SeasonKeyOf(ended));
        if (stages.Count == 0)
        {
            Preferences.SetText(SEASONALDASH_ENDED_NOTICE, key);
            return;
        }
        var store = ReadUnclaimed();
        // Stages kept for other seasons remain; an entry under the same key is replaced.
        store[key] = [.. stages];
        Preferences.SetText(SEASONALDASH_UNCLAIMED, JsonWrapper.Serialize(store));
        Preferences.Delete(SEASONALDASH_ENDED_NOTICE);
    }

    static IEnumerable<SeasonalDashData> UnclaimedSeasons() => ReadUnclaimed().Keys
        .Select(static key => TryParseSeasonKey(key, out var season) ? SeasonHelper.GetSeasonalData(season) : null)
        .OfType<SeasonalDashData>();
}
