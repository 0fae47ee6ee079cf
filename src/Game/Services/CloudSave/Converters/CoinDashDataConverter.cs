/*
 * Carries the coin dash state between CoinDashManager and its cloud record. Upload takes the
 * manager's own dictionary; a restore reads the fields one by one and hands them over in a single
 * call.
 */
namespace Orbolo;

public sealed class CoinDashDataConverter : BubbleDataConverter
{
    public override string Key => "coin_dash";

    public override DataObjectBase? LoadFromClient(int index) => new BubbleDataObject(CoinDashManager.LoadForSync() ?? []);

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) =>
        CoinDashManager.ClearForSync();

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "CoinDashDataConverter.SaveToClient :: data is null", out var record))
            return ZelqResult.Failure;
        // A missing owed_purchase stays null here, so the manager can tell it from 0; the other
        // numbers lose that difference.
        CoinDashManager.SaveFromSync(
            Number("max_tier"), Number("purchased"), Number("cleared"), Number("claimed"), Number("pending_reset") == 1,
            Number("last_season_tier"),
            Number("tier_epoch"), record.StringValue("eventinfo_season"), Number("kept_unclaimed"), Number("eventinfo_round_version"),
            record.IntValue("owed_purchase"));
        return ZelqResult.Success;

        // A missing field or one of another kind gives 0, so pending_reset is true only for
        // exactly 1.
        int Number(string field) => record.IntValue(field) ?? 0;
    }
}
