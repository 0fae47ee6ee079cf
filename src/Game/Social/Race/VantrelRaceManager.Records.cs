namespace Orbolo;

// What the race keeps in the preferences beside the player's standing.
public sealed partial class VantrelRaceManager
{
    /// <summary>The levels that have counted in a season, for a player who can only play levels again.</summary>
    public sealed class MaxUserReplayData
    {
        public int SeasonNumber = -1;
        public HashSet<int> ClearedLevels = [];
    }

    public string IsVantrelEnterPopupKey => KeyOf("IsVantrelEnterPopupKey");

    public string IsCurrentSeasonKey => KeyOf("IsCurrentSeasonKey");

    public string KeyCacheVantrelRaceSeason => KeyOf("KEY_CACHE_VANTREL_RACE_SEASON");

    public bool IsVantrelEnterPopup
    {
        get => PlayerPrefsHelper.GetBool(IsVantrelEnterPopupKey);
        set => PlayerPrefsHelper.SetBool(IsVantrelEnterPopupKey, value);
    }

    public int CurrentSeasonJoinCount
    {
        get => Preferences.GetInt(IsCurrentSeasonKey);
        set => Preferences.SetInt(IsCurrentSeasonKey, value);
    }

    /// <summary>The season that was saved last; -1 for none.</summary>
    public int CacheSeason => Preferences.GetInt(KeyCacheVantrelRaceSeason, -1);

    public ZelqResult SaveRaceSeason()
    {
        Preferences.SetInt(KeyCacheVantrelRaceSeason, GetSeasonNumber());
        Preferences.Save();
        return ZelqResult.Success;
    }

    /// <summary>The player hasn't looked at this season yet.</summary>
    public bool NeedToShowSeasonOpenBadge() =>
        VantrelRaceData?.RankingDocument is { } ranking
            && PlayerPrefsHelper.GetDateTime(SeasonOpenBadgeKey, DateTimeWrapper.MinValue) < ranking.startTime;

    public ZelqResult SetSeasonOpenBadgeAsViewed() =>
        VantrelRaceData?.RankingDocument is { } ranking
            ? PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, ranking.startTime)
            : ZelqResult.Success;

    public ZelqResult ResetSeasonOpenBadge() => PlayerPrefsHelper.SetDateTime(SeasonOpenBadgeKey, DateTimeWrapper.MinValue);

    /// <summary>Who has cleared every level may count each of them once more in a season. True when this clear counts.</summary>
    public bool TryRecordUniqueClear(int levelNumber)
    {
        var season = GetSeasonNumber();
        if (!PlayerInfo.IsMaxLevel || vantrelState != VantrelRaceHelperState.Stable || season == -1)
            return false;
        var record = Json.Default.Read<MaxUserReplayData>(Preferences.GetText(MaxUserReplayDataKey));
        if (record?.SeasonNumber != season)
            record = new() { SeasonNumber = season };
        if (!record.ClearedLevels.Add(levelNumber))
            return false;
        Preferences.SetText(MaxUserReplayDataKey, Json.Default.Write(record));
        return true;
    }

    string KeyOf(string name) => UseRaceKeySuffix ? $"{name}_{RaceKeyString}" : name;
}
