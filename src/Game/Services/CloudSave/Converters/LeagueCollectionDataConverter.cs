/*
 * Saves the league's seasonal datum and its counters from the preferences to the cloud, and
 * restores them. SaveToClient starts a task that writes the record at once and then asks the
 * league's service for the current season, clearing everything again if the seasons differ.
 * Reading, clearing and restoring all walk the same table of numbers, so they cover the same
 * fields.
 */
namespace Orbolo;

/// <summary>The league's personal rewards.</summary>
public sealed class LeagueCollectionDataConverter : BubbleDataConverter
{
    const string DatumKey = LeagueCollectionInitializer.SeasonalDatumKey, DatumField = "season_datum";
    const string LastActiveSeasonIndexPlayerPrefsKey = "LeaguePersonalRewards_LastActiveSeasonIndex";
    const string LastFinalizedSeasonIndexPlayerPrefsKey = "LeaguePersonalRewards_LastFinalizedSeasonIndex";

    /// <summary>
    /// A new number needs just one entry here to be saved, cleared and restored. The season indexes
    /// default to -1, so that "none yet" is not confused with index 0.
    /// </summary>
    static readonly (string Field, string Key, int Default)[] numbers =
    [
        ("collect_count", ZelqModule.CollectionEvent.CollectionEventRecorder.CountKey, 0),
        ("last_active_season_index", LastActiveSeasonIndexPlayerPrefsKey, -1),
        ("last_finalized_season_index", LastFinalizedSeasonIndexPlayerPrefsKey, -1),
        ("cur_stage_number", VantrelLeagueHelper.StageNumberKey, 0),
    ];

    public override string Key => "league_collection";

    public override DataObjectBase? LoadFromClient(int index)
    {
        var fields = new Dictionary<string, object> { [DatumField] = Preferences.GetText(DatumKey) };
        foreach (var number in numbers)
            fields[number.Field] = Preferences.GetInt(number.Key, number.Default);
        return new BubbleDataObject(fields);
    }

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) => Clear();

    static void Clear()
    {
        Preferences.Delete(DatumKey);
        foreach (var number in numbers)
            Preferences.Delete(number.Key);
        Preferences.Save();
        // Dropped after the deletions, so that a new manager instance cannot pick up the old
        // values.
        LeagueCollectionManager.ResetInstance();
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "LeagueCollectionDataConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        // A blank datum restores nothing and still counts as success. Otherwise the task runs up
        // to its first wait before control returns, so the preferences are already written then;
        // the season check finishes later, and its outcome is not part of this result.
        if (!string.IsNullOrWhiteSpace(record.StringValue(DatumField)))
            SaveToClientInternal(record).Forget();
        return ZelqResult.Success;
    }

    /// <summary>
    /// Only the league's service knows which season runs, but it may answer late or never. So the record is written first, and one of
    /// another season ends with the answer.
    /// </summary>
    static async Task<ZelqResult> SaveToClientInternal(BubbleDataObject record)
    {
        var datum = record.StringValue(DatumField)!;
        Json.Fields.Read<JsonSeasonalDatum>(datum); // a damaged record is refused whole
        Preferences.SetText(DatumKey, datum);
        foreach (var number in numbers)
        {
            // A number missing from the record is not written, so after clearing it reads as its
            // default.
            if (record.IntValue(number.Field) is { } value)
                Preferences.SetInt(number.Key, value);
        }
        Preferences.Save();

        var league = await VantrelLeagueHelper.GetCurrentDataAsync(forceUpdate: true);
        // No answer or no ranking leaves the record in place. If the manager holds season 12 and
        // the ranking's start time gives 13, everything is cleared; if both give 12, it stays.
        if (league?.rankingDocument is { } ranking
            && LeagueCollectionManager.Instance.CurSeasonIndex != LeagueCollectionManager.GetSeasonIndexByStartTime(ranking.startTime))
            Clear();
        return ZelqResult.Success;
    }
}
