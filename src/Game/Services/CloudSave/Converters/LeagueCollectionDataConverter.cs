namespace Orbolo;

/// <summary>The league's personal rewards. They are restored after the other records, once the running season is known.</summary>
public sealed class LeagueCollectionDataConverter : BubbleDataConverter
{
    const string DatumKey = LeagueCollectionInitializer.SeasonalDatumKey, DatumField = "season_datum";
    const string LastActiveSeasonIndexPlayerPrefsKey = "LeaguePersonalRewards_LastActiveSeasonIndex";
    const string LastFinalizedSeasonIndexPlayerPrefsKey = "LeaguePersonalRewards_LastFinalizedSeasonIndex";

    static readonly (string Field, string Key, int Default)[] numbers =
    [
        ("collect_count", ZelqModule.CollectionEvent.CollectionEventRecorder.CountKey, 0),
        ("last_active_season_index", LastActiveSeasonIndexPlayerPrefsKey, -1),
        ("last_finalized_season_index", LastFinalizedSeasonIndexPlayerPrefsKey, -1),
    ];

    public override string Key => "league_collection";

    public override DataObjectBase? LoadFromClient(int index)
    {
        var fields = new Dictionary<string, object> { [DatumField] = Preferences.GetText(DatumKey) };
        foreach (var number in numbers)
            fields[number.Field] = Preferences.GetInt(number.Key, number.Default);
        fields["cur_stage_number"] = VantrelLeagueHelper.CurStageNumber;
        return new BubbleDataObject(fields);
    }

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
        Preferences.Delete(DatumKey);
        foreach (var number in numbers)
            Preferences.Delete(number.Key);
        Preferences.Save();
        LeagueCollectionManager.ResetInstance();
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "LeagueCollectionDataConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        if (!string.IsNullOrWhiteSpace(record.StringValue(DatumField)))
            SaveToClientInternal(record).Forget();
        return ZelqResult.Success;
    }

    static async Task<ZelqResult> SaveToClientInternal(BubbleDataObject bubbleDataObject)
    {
        TrySaveToClient(bubbleDataObject, await VantrelLeagueHelper.GetCurrentDataAsync(forceUpdate: true));
        return ZelqResult.Success;
    }

    /// <summary>False for a record of another season.</summary>
    static bool TrySaveToClient(BubbleDataObject serverDataObject, VantrelLeagueData? leagueData)
    {
        var datum = serverDataObject.StringValue(DatumField)!;
        if (leagueData?.rankingDocument is not { } ranking
            || Json.Fields.Read<JsonSeasonalDatum>(datum)?.seasonIndex != LeagueCollectionManager.GetSeasonIndexByStartTime(
                ranking.startTime))
            return false;
        if (serverDataObject.IntValue("cur_stage_number") is { } stage)
            VantrelLeagueHelper.SetCurStageNumber(stage);
        Preferences.SetText(DatumKey, datum);
        foreach (var number in numbers)
        {
            if (serverDataObject.IntValue(number.Field) is { } value)
                Preferences.SetInt(number.Key, value);
        }
        Preferences.Save();
        LeagueCollectionManager.Instance.Initialize(ranking);
        return true;
    }
}
