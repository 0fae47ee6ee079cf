/*
 * Supplies the track's tiers and keeps its one season in the preferences as JSON. The tiers come
 * from a data table, with needs replaced by the goals saved with the season, and are cached until
 * the season or the goals change. Reading SavedSeasonalDatum loads the goals along with the
 * season, and setting it writes both. For a new season CaptureGoalsForNewSeason must therefore run
 * before the season is assigned.
 */
using SeasonalEvent;
using ZelqModule.CollectionEvent;

namespace ZelqPlatform.VantrelRush.Template.League;

/// <summary>The tiers of the league's track, and its one stored season. A season keeps the needs that it began with.</summary>
public sealed class LeagueCollectionInitializer : ICollectionEventInitializer
{
    public const string SeasonalDatumKey = "LeagueCollectionInitializerSeasonalDatum";

    const string EventKey = "LeaguePersonalRewards";

    SeasonalDatum? savedSeasonalDatum;
    /// <summary>
    /// Filled by the getter of SavedSeasonalDatum or by a capture, and stored only when a season is
    /// set.
    /// </summary>
    LiveOpsGoalConfig.SavedGoals? savedGoals;
    List<LeaguePersonalTier>? tiers;

    public string EventName => EventKey;
    public int UnlockLevelIndex => VantrelLeagueHelper.RequestLevel;
    public ITimeGetter TimeGetter => new ClientTimeGetter();
    public IRecorder Recorder => new PlayerPrefsRecorder();

    /// <summary>
    /// Built on first use. Setting a season or capturing goals drops the list, so a reference held
    /// across either goes stale.
    /// </summary>
    public List<LeaguePersonalTier> Tiers => tiers ??= GenerateTiers();

    IEnumerable<Tier> ICollectionEventInitializer.Tiers => Tiers;

    /// <summary>
    /// The season is read first because that loads savedGoals; the other way round, a stored set
    /// could be missed. Goals without a season, or an empty set, count as none.
    /// </summary>
    public bool HasSavedGoals => SavedSeasonalDatum is not null && savedGoals?.Goals?.Count > 0;

    /// <summary>Null without a record, and for one that is damaged.</summary>
    public SeasonalDatum? SavedSeasonalDatum
    {
        get
        {
            // Only a season that was found is cached; without one, each read tries the preferences
            // again.
            if (savedSeasonalDatum is null
                && Json.Fields.TryRead<JsonSeasonalDatum>(Preferences.GetText(SeasonalDatumKey, ""), out var stored))
            {
                savedGoals = stored?.liveOpsGoals;
                savedSeasonalDatum = stored?.ToSeasonalDatum();
            }
            return savedSeasonalDatum;
        }
        set
        {
            // Needs a season, not null, since the JSON form reads its fields. The goals held at
            // this moment are written with it.
            savedSeasonalDatum = value;
            tiers = null;
            Preferences.SetText(SeasonalDatumKey, Json.Fields.Write(new JsonSeasonalDatum(value!) { liveOpsGoals = savedGoals }));
        }
    }

    public bool TryGetSeasonDatum(int seasonIndex, out SeasonalDatum? datum)
    {
        datum = SavedSeasonalDatum is { } season && season.seasonIndex == seasonIndex ? season : null;
        return datum is not null;
    }

    public bool TryGetSeasonDatum(DateTime dateTime, out SeasonalDatum? datum)
    {
        // The start belongs to the season and the end does not, so seasons that touch never both
        // match one moment.
        datum = SavedSeasonalDatum is { } season && season.startDate <= dateTime && dateTime < season.endDate ? season : null;
        return datum is not null;
    }

    public void CaptureGoalsForNewSeason()
    {
        savedGoals = LiveOpsGoalConfig.Capture(VantrelLeagueHelper.LiveOpsEventId);
        tiers = null;
    }

    public static List<LeaguePersonalTier>? GenerateDefaultTiers() =>
        Load("LeaguePersonalRewardsData", "LeagueCollectionInitializer.GenerateTiers::LeaguePersonalRewardsData not found");

    public static List<LeaguePersonalTier>? GenerateLegacyTiers() =>
        Load("LeaguePersonalRewardsData_Legacy",
            "LeagueCollectionInitializer.GenerateLegacyTiers::LeaguePersonalRewardsData_Legacy not found");

    [FailureValue(Neutral.Empty)]
    List<LeaguePersonalTier> GenerateTiers()
    {
        // Slot keys contain the index, which Load has already given. A goal below 1, or none,
        // keeps the table's need.
        var goals = HasSavedGoals ? savedGoals : null;
        var table = GenerateDefaultTiers() ?? [];
        foreach (var tier in table)
            if (goals?.Resolve(tier.SlotKey, 0) is int need and >= 1)
                tier.collectCount = need;
        // Numbered again because changed needs move the later totals. With needs 5, 10 and 10 and
        // a goal of 12 for the second tier, the starts become 0, 5 and 17.
        return Numbered(table);
    }

    static List<LeaguePersonalTier>? Load(string name, string complaint)
    {
        var text = DataFile.Load(name);
        // A missing table is reported and gives null, which GenerateTiers turns into an empty list
        // and the migration treats as unreadable.
        return DebugWrapper.CheckAssert(text is not null, () => complaint)
            ? null
            : Numbered(Json.Fields.Read<LeaguePersonalRewardsData>(text!)!.data);
    }

    static List<LeaguePersonalTier> Numbered(List<LeaguePersonalTier> table)
    {
        // Runs from the front, since each start is the previous tier's end. The tiers are changed
        // in place and the same list is returned.
        for (var i = 0; i < table.Count; i++)
        {
            table[i].Index = i;
            table[i].TotalCollectsToReach = i == 0 ? 0 : table[i - 1].CompletedAt;
        }
        return table;
    }
}

/// <summary>The table of that name.</summary>
public sealed class LeaguePersonalRewardsData
{
    public List<LeaguePersonalTier> data = [];
}

public sealed class LeaguePersonalTier : Tier
{
    public RewardInfo[] rewardInfos = [];

    /// <summary>Its name in the live-ops document, which may give it another need and other rewards.</summary>
    public string SlotKey => $"personal_{Index}";

    /// <summary>The total at which it is complete.</summary>
    public int CompletedAt => TotalCollectsToReach + collectCount;

    /// <summary>
    /// Resolved anew on each read, with the table's rewards as the fallback, unlike the needs,
    /// which are fixed once the tiers are built.
    /// </summary>
    public IReadOnlyList<RewardInfo> Rewards => LiveOpsRewardConfig.Resolve(VantrelLeagueHelper.LiveOpsEventId, SlotKey, rewardInfos);

    public override IEnumerable<IRewardInfo> RewardInfos => Rewards;
}

/// <summary>The game's clock in local time.</summary>
public sealed class ClientTimeGetter : ITimeGetter
{
    public DateTime Now => DateTimeWrapper.Now;
}

/// <summary>A season of the track as it is stored. Its dates are milliseconds since 1970, in two halves.</summary>
public sealed class JsonSeasonalDatum()
{
    /// <summary>
    /// Fields rather than properties, and an empty primary constructor, let the JSON reader create
    /// the object and fill it.
    /// </summary>
    public int seasonIndex;
    /// <summary>
    /// The kind is stored beside the two halves because a count of milliseconds does not tell local
    /// time from UTC.
    /// </summary>
    public int lowBitsForStartTime, highBitsForStartTime, startTimeKind;
    public int lowBitsForEndTime, highBitsForEndTime, endTimeKind;
    public LiveOpsGoalConfig.SavedGoals? liveOpsGoals;

    public JsonSeasonalDatum(SeasonalDatum season) : this()
    {
        seasonIndex = season.seasonIndex;
        BitUtility.GetBitsByDateTime(season.startDate, out lowBitsForStartTime, out highBitsForStartTime);
        startTimeKind = (int)season.startDate.Kind;
        BitUtility.GetBitsByDateTime(season.endDate, out lowBitsForEndTime, out highBitsForEndTime);
        endTimeKind = (int)season.endDate.Kind;
    }

    /// <summary>
    /// Reverses the constructor: the same halves and the same kind go back into each date.
    /// </summary>
    public SeasonalDatum? ToSeasonalDatum() => new()
    {
        seasonIndex = seasonIndex,
        startDate = BitUtility.GetDateTimeByBits(lowBitsForStartTime, highBitsForStartTime, (DateTimeKind)startTimeKind),
        endDate = BitUtility.GetDateTimeByBits(lowBitsForEndTime, highBitsForEndTime, (DateTimeKind)endTimeKind),
    };
}
