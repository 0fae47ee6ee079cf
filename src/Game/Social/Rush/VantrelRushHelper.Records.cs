using System.Globalization;

namespace ZelqPlatform.VantrelRush.Template;

// What the rush keeps between runs.
partial class VantrelRushHelper
{
    public const string RootBadgePath = "EventTab/SeasonalRush";
    public const string OpenBadgePath = "EventTab/SeasonalRush/Open";
    public const string EventFinishBadgePath = "EventTab/SeasonalRush/End";

    /// <summary>The theme key of a player who never had one.</summary>
    public const string NoThemeKey = "None";

    const string IsSeasonalRushCurrentSeasonKey = "IsSeasonalRushCurrentSeasonKey";
    const string IsSeasonalRushCurrentRoundKey = "IsSeasonalRushCurrentRoundKey";
    const string SeasonalRushNextRoundStartKey = "SeasonalRushNextRoundStartKey";
    const string IsShownSeasonalRushTutorialPopupKey = "IsShownSeasonalRushTutorialPopupKey";
    const string IsSeasonalCollectEventPlayFirstTimeKey = "SeasonalCollectEventPlayFirstTime";
    const string IsSeasonalCollectEventPlayLevelKey = "SeasonalCollectEventPlayLevelKey";
    const string IsSeasonalRushEnterPopupKey = "IsSeasonalRushEnterPopupKey";
    const string SeasonThemeKey = "SeasonalRushThemeKey";
    const string SeasonalRushPrevRankingKey = "SeasonalRushPrevRankingKey";
    const string IsShowStartPopupKey = "SeasonalRushStartKey";
    const string IsShowEndPopupKey = "SeasonalRushEndKey";
    const string SettledGroupKey = "SeasonalRushSettledGroupKey";
    const string RoundRankingKey = "SeasonalRushRoundRankingKey";
    const string FirstMsgEnterEventShownKey = "SeasonalFirstMsgEnterEvent";
    const string SeasonOpenBadgeKey = "PREV_STARTDATE_SEASONAL_RUSH";

    // In the common document.
    const string PrevSeasonKey = "PREV_RUSH_SEASON_NUM";
    const string PrevSeasonRankKey = "PREV_RUSH_SEASON_RANK";
    const string PrevSeasonRoundKey = "PREV_RUSH_SEASON_ROUND";

    /// <summary>The player has just climbed onto the podium, or to its top.</summary>
    public static bool isReachTopRank;

    public static int CurrentSeasonalRushJoinSeasonNumber
    {
        get => Preferences.GetInt(IsSeasonalRushCurrentSeasonKey);
        set => Preferences.SetInt(IsSeasonalRushCurrentSeasonKey, value);
    }

    public static int CurrentSeasonalRushRoundCount
    {
        get => Preferences.GetInt(IsSeasonalRushCurrentRoundKey);
        set => Preferences.SetInt(IsSeasonalRushCurrentRoundKey, value);
    }

    public static DateTime SeasonalRushNextRoundStartLocal
    {
        get => ReadDate(Preferences.GetText(SeasonalRushNextRoundStartKey)) ?? DateTimeWrapper.MinValue;
        set => Preferences.SetText(SeasonalRushNextRoundStartKey, value.ToString("o", CultureInfo.InvariantCulture));
    }

    /// <summary>1 once a level of this season has pointed at its tokens.</summary>
    public static int IsShownSeasonalRushTutorialPopup
    {
        get => Preferences.GetInt(IsShownSeasonalRushTutorialPopupKey);
        set => Preferences.SetInt(IsShownSeasonalRushTutorialPopupKey, value);
    }

    /// <summary>1 once a level of this season has carried tokens.</summary>
    public static int IsSeasonalCollectEventPlayFirstTime
    {
        get => Preferences.GetInt(IsSeasonalCollectEventPlayFirstTimeKey);
        set => Preferences.SetInt(IsSeasonalCollectEventPlayFirstTimeKey, value);
    }

    /// <summary>The new level that was tried with tokens and not cleared; 0 for none.</summary>
    public static int IsSeasonalCollectEventPlayLevel
    {
        get => Preferences.GetInt(IsSeasonalCollectEventPlayLevelKey);
        set => Preferences.SetInt(IsSeasonalCollectEventPlayLevelKey, value);
    }

    /// <summary>The ranking has been opened on this device.</summary>
    public static bool IsSeasonalRushEnterPopup
    {
        get => PlayerPrefsHelper.GetBool(IsSeasonalRushEnterPopupKey);
        set => PlayerPrefsHelper.SetBool(IsSeasonalRushEnterPopupKey, value);
    }

    public static string CurSeasonThemeKey
    {
        get => Preferences.GetText(SeasonThemeKey, NoThemeKey);
        set => Preferences.SetText(SeasonThemeKey, value);
    }

    /// <summary>The player's last known rank. Setting it may raise <see cref="isReachTopRank"/>.</summary>
    public static int PrevRanking
    {
        get => Preferences.GetInt(SeasonalRushPrevRankingKey, -1);
        set
        {
            var before = PrevRanking;
            if (value is >= 1 and <= Contests.ChestRanks && before > Contests.ChestRanks || value == 1 && before > 1)
                isReachTopRank = true;
            Preferences.SetInt(SeasonalRushPrevRankingKey, value);
        }
    }

    /// <summary>1 once the start popup of this round has shown.</summary>
    public static int SetShowStartPopup
    {
        get => Preferences.GetInt(IsShowStartPopupKey);
        set => Preferences.SetInt(IsShowStartPopupKey, value);
    }

    /// <summary>1 once the result of the last round is settled.</summary>
    public static int DidConfirmSeason
    {
        get => Preferences.GetInt(IsShowEndPopupKey);
        set => Preferences.SetInt(IsShowEndPopupKey, value);
    }

    /// <summary>The result of this round is settled, and of none that the player joins after it.</summary>
    public static void MarkSettled(VantrelMyData standing)
    {
        DidConfirmSeason = 1;
        Preferences.SetText(SettledGroupKey, MarkOf(standing));
    }

    /// <summary>A round that another device joined, or whose join was never answered, begins unsettled too.</summary>
    static void NoticeRound(VantrelMyData standing)
    {
        if (DidConfirmSeason == 1 && Preferences.GetText(SettledGroupKey) != MarkOf(standing))
            DidConfirmSeason = 0;
    }

    /// <summary>Two accounts of one computer may be in the same group.</summary>
    static string MarkOf(VantrelMyData standing) => $"{standing.groupId} {TrovaneHelper.UserId}";

    /// <summary>Theme, season and round are those of the ranking that he is in, wherever he has joined it.</summary>
    [NonTryCatchable]
    static async Task TakeRoundAsync(VantrelMyData standing)
    {
        if (Preferences.GetText(RoundRankingKey) == standing.rankingUniqueId)
            return;
        var ranking = await GetTargetRankingAsync();
        if (ranking?.rankingUniqueId != standing.rankingUniqueId)
            return;
        SetThemeKey(ranking);
        ResetSeasonData(ranking);
    }

    /// <summary>0 while the welcome message is due.</summary>
    public static int FirstShownEventKey
    {
        get => Preferences.GetInt(FirstMsgEnterEventShownKey);
        set => Preferences.SetInt(FirstMsgEnterEventShownKey, value);
    }

    public static bool IsFinalRound => CurrentSeasonalRushRoundCount == FinalRound;

    /// <summary>A value of a ranking's metadata, as text.</summary>
    public static string? MetaText(RankingDocument? ranking, string key) =>
        ranking?.metaData?.GetValueOrDefault(key) is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

    /// <summary>Takes season and round from a ranking. A new season explains its tokens again.</summary>
    public static ZelqResult ResetSeasonData(RankingDocument? rankingDoc)
    {
        if (MetaText(rankingDoc, "seasonNum") is not { } seasonText)
            return Lacks("seasonNum");
        if (int.TryParse(seasonText, out var season) && (season != CurrentSeasonalRushJoinSeasonNumber || season == 0))
        {
            CurrentSeasonalRushJoinSeasonNumber = season;
            IsShownSeasonalRushTutorialPopup = 0;
            IsSeasonalCollectEventPlayFirstTime = 0;
        }

        if (MetaText(rankingDoc, "raceNum") is not { } round)
            return Lacks("raceNum");
        if (round.Length > 0)
            CurrentSeasonalRushRoundCount = int.Parse(round, CultureInfo.InvariantCulture);
        IsSeasonalCollectEventPlayLevel = 0;
        Preferences.SetText(RoundRankingKey, rankingDoc!.rankingUniqueId);
        return ZelqResult.Success;

        static ZelqResult Lacks(string key)
        {
            ZelqLogger.LogError($"VantrelRushHelper.ResetSeasonData :: the ranking has no {key}");
            return ZelqResult.Failure;
        }
    }

    public static ZelqResult StartEventAfterJoin(RankingDocument? rankingDocument)
    {
        ResetSeasonData(rankingDocument);
        return ZelqResult.Success;
    }

    public static ZelqResult CacheNextRoundStart(RankingDocument? rankingDoc)
    {
        if (NextRoundOf(rankingDoc) is { } start)
            SeasonalRushNextRoundStartLocal = start.AddSeconds(1);
        return ZelqResult.Success;
    }

    /// <summary>Begins the break before the next round.</summary>
    public static ZelqResult SetNextRoundWaitTimer(RankingDocument? rankingDoc)
    {
        if (NextRoundOf(rankingDoc) is not { } start)
            return ZelqResult.Success;
        RemoveWaitTimer();
        // A result that is seen late may have the next round running already.
        if (start > DateTimeWrapper.Now)
            LocalTimerManager.SetTimer(TimerKeys.SeasonalRushNextRoundWait, DateTimeWrapper.Now, start);
        return ZelqResult.Success;
    }

    public static bool NeedToShowSeasonOpenBadge(RankingDocument? rankingDoc) =>
        rankingDoc is not null && PlayerPrefsHelper.GetDateTime(SeasonOpenBadgeKey, DateTimeWrapper.MinValue) < rankingDoc.startTime;

    public static ZelqResult SetSeasonOpenBadgeAsViewed(RankingDocument? rankingDoc) =>
        rankingDoc is null ? ZelqResult.Success : PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, rankingDoc.startTime);

    public static void RemoveEntryBadges()
    {
        BadgeWrapper.TryRemoveAndUpdate(RootBadgePath);
        BadgeWrapper.TryRemoveAndUpdate(OpenBadgePath);
    }

    public static ZelqResult SetThemeKey(RankingDocument? rankingDocument)
    {
        if (MetaText(rankingDocument, "raceTheme") is { Length: > 0 } theme)
            CurSeasonThemeKey = theme;
        return ZelqResult.Success;
    }

    /// <summary>The first try at a level has begun: later ones get no tokens.</summary>
    public static ZelqResult SetTryLevelHistory(int levelNum)
    {
        if (IsSeasonalCollectEventPlayFirstTime == 1 && PlayerInfo.HighestClearedLevelNumber < levelNum)
            IsSeasonalCollectEventPlayLevel = levelNum;
        return ZelqResult.Success;
    }

    public static ZelqResult SavePrevDataForJoinLog()
    {
        if (!CommonDBPrefs.IsReady)
            return ZelqResult.Success;
        CommonDBPrefs.SetInt(PrevSeasonRankKey, PrevRanking);
        CommonDBPrefs.SetInt(PrevSeasonKey, CurrentSeasonalRushJoinSeasonNumber);
        CommonDBPrefs.SetInt(PrevSeasonRoundKey, CurrentSeasonalRushRoundCount);
        CommonDBPrefs.Save();
        return ZelqResult.Success;
    }

    static void RemoveWaitTimer()
    {
        if (LocalTimerManager.IsRunning(TimerKeys.SeasonalRushNextRoundWait))
            LocalTimerManager.RemoveTimer(TimerKeys.SeasonalRushNextRoundWait);
    }

    /// <summary>In local time. The metadata hold it as a date or as text; without a zone it is UTC.</summary>
    static DateTime? NextRoundOf(RankingDocument? ranking)
    {
        var value = ranking?.metaData?.GetValueOrDefault("nextRoundTime");
        if ((value as DateTime? ?? ReadDate(value?.ToString())) is not { } date)
            return null;
        return DateTimeWrapper.ToLocal(date.Kind == DateTimeKind.Local
            ? date.ToUniversalTime()
            : DateTime.SpecifyKind(date, DateTimeKind.Utc));
    }

    static DateTime? ReadDate(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) ? date : null;
}
