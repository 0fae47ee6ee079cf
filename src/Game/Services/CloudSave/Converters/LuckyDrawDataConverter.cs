/*
 * Passes the lucky draw's state between its manager and a cloud record; the manager gathers,
 * clears and stores the values, while this class only maps fields to arguments.
 */
namespace Orbolo;

public sealed class LuckyDrawDataConverter : BubbleDataConverter
{
    public override string Key => "lucky_draw";

    public override DataObjectBase? LoadFromClient(int index) => new BubbleDataObject(LuckyDrawManager.Instance.LoadForSync() ?? []);

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) =>
        LuckyDrawManager.Instance.ClearForSync();

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "LuckyDrawDataConverter.SaveToClient :: data is null", out var record))
            return ZelqResult.Failure;
        // Three neighbouring arguments are integers, so their order matters and the compiler would
        // not notice a swap. Missing numbers become 0, a missing flag false, and missing texts
        // stay null.
        LuckyDrawManager.Instance.SaveFromSync(
            record.StringValue("season"), record.IntValue("owned") ?? 0, record.IntValue("bonus") ?? 0, record.IntValue("bonus_pack") ?? 0,
            record.BoolValue("tv_on_shown") == true, record.StringValue("draws"), record.StringValue("table"));
        return ZelqResult.Success;
    }
}
