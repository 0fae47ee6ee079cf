/*
 * Holds the converters for the league's personal rewards and for the badge album. The league's
 * restore runs on after SaveToClient has returned: it fetches the current league data and writes
 * the record only if the seasons match, then initializes the manager from it. The album's restore
 * is immediate, and replaces album and profile together or not at all. Each converter leaves out
 * what it can't take over and still reports success.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Orbolo;

/// <summary>The league's personal rewards. They are restored after the other records, once the running season is known.</summary>
public sealed class LeagueCollectionDataConverter : BubbleDataConverter
{
    /// <summary>
    /// DatumKey names the preference on the device, DatumField the same text's place in the record.
    /// </summary>
    const string DatumKey = LeagueCollectionInitializer.SeasonalDatumKey, DatumField = "season_datum";
    const string LastActiveSeasonIndexPlayerPrefsKey = "LeaguePersonalRewards_LastActiveSeasonIndex";
    const string LastFinalizedSeasonIndexPlayerPrefsKey = "LeaguePersonalRewards_LastFinalizedSeasonIndex";

    /// <summary>
    /// Upload, clearing and restore all walk this table, so a new row takes part in all three. An
    /// index that was never stored goes up as -1, which keeps it apart from index 0.
    /// </summary>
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
        // Reset only after the preferences are gone, so that a manager created afterwards can't
        // pick up the old values.
        LeagueCollectionManager.ResetInstance();
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "LeagueCollectionDataConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        // The task isn't awaited. Success therefore says only that the data were a record, not
        // that the rewards are already back; a blank datum starts no restore.
        if (!string.IsNullOrWhiteSpace(record.StringValue(DatumField)))
            SaveToClientInternal(record).Forget();
        return ZelqResult.Success;
    }

    static async Task<ZelqResult> SaveToClientInternal(BubbleDataObject bubbleDataObject)
    {
        // The update is forced because the record has to be compared with the season running now.
        // Whether the record was taken is not passed on.
        TrySaveToClient(bubbleDataObject, await VantrelLeagueHelper.GetCurrentDataAsync(forceUpdate: true));
        return ZelqResult.Success;
    }

    /// <summary>False for a record of another season.</summary>
    static bool TrySaveToClient(BubbleDataObject serverDataObject, VantrelLeagueData? leagueData)
    {
        // Can't be null here, because SaveToClient starts this only for a datum that isn't blank.
        var datum = serverDataObject.StringValue(DatumField)!;
        // Nothing is written before this check, so missing league data or another season leaves
        // the device as clearing left it.
        if (leagueData?.rankingDocument is not { } ranking
            || Json.Fields.Read<JsonSeasonalDatum>(datum)?.seasonIndex != LeagueCollectionManager.GetSeasonIndexByStartTime(
                ranking.startTime))
            return false;
        if (serverDataObject.IntValue("cur_stage_number") is { } stage)
            VantrelLeagueHelper.SetCurStageNumber(stage);
        Preferences.SetText(DatumKey, datum);
        foreach (var number in numbers)
        {
            // A missing field leaves its key alone; after clearing that means unset, and the
            // default from the table applies at the next read.
            if (serverDataObject.IntValue(number.Field) is { } value)
                Preferences.SetInt(number.Key, value);
        }
        Preferences.Save();
        // Comes after the writes, so whatever the manager reads from the preferences is the
        // restored state.
        LeagueCollectionManager.Instance.Initialize(ranking);
        return true;
    }
}

/// <summary>The badge album. Unopened packs and what its tutorial has shown stay on the device.</summary>
public sealed class CollectionDataConverter : BubbleDataConverter
{
    const int BadgeCount = 135, SetCount = 15;

    public override string Key => "badge_collection";

    /// <summary>
    /// Demands the exact length and only the digits from 0 to max; null fails. With length 4 and
    /// max '1', "0110" passes, while "0120" and "011" don't.
    /// </summary>
    public static bool ValidDigits(string? value, int length, char max) =>
        value?.Length == length && value.All(digit => digit >= '0' && digit <= max);

    public override DataObjectBase? LoadFromClient(int index)
    {
        // The detour through JSON makes a separate tree, so the removals below don't touch the
        // live album.
        var album = JsonWrapper.Deserialize<JObject>(JsonWrapper.Serialize(CollectionManager.Data))!;
        album.Remove("ppk");
        album.Remove("tut");
        album.Remove("tsk");
        return new BubbleDataObject(new()
        {
            ["user_data"] = album.ToString(Formatting.None),
            ["profile_data"] = JsonWrapper.Serialize(CollectionManager.Profile),
        });
    }

    /// <summary>If the server has an album, the device's stays until that one has proved sound.</summary>
    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
        // A null dictionary compares as neither true nor false and empties nothing. Only a server
        // answer that lacks this key does.
        if (serverDataObjects?.ContainsKey(Key) == false)
            CollectionManager.Restore(new(), new(), resetPresentation: true);
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        // Both halves have to be readable before anything is replaced, so an album never gets
        // restored without its profile.
        if (Read<CollectionUserData>(data, "user_data") is not { } album
            || Read<CollectionProfileData>(data, "profile_data") is not { } profile)
            return ZelqResult.Success;
        // One digit from 0 to 9 for each of 135 badges, and 0 or 1 for each of 15 sets. If either
        // text fails, the local album stays and the result is still Success.
        if (ValidDigits(album.badgeOwned, BadgeCount, '9') && ValidDigits(album.setRewardClaimed, SetCount, '1'))
            CollectionManager.Restore(album, profile, resetPresentation: true);
        else
            DebugWrapper.LogError("CollectionDataConverter: invalid badge or claim data; keeping local progress.");
        return ZelqResult.Success;
    }

    static T? Read<T>(DataObjectBase? data, string field) where T : class =>
        (data as BubbleDataObject)?.StringValue(field) is { } json && !string.IsNullOrWhiteSpace(json)
            ? JsonWrapper.Deserialize<T>(json)
            : null;
}
