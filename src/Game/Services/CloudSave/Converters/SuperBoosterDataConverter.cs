/*
 * Saves the super booster's gauge and first activation, and restores them on top of a manager that
 * ClearDataBeforeSaveToClient has reset.
 */
namespace Orbolo;

public sealed class SuperBoosterDataConverter : BubbleDataConverter
{
    public override string Key => "superboost";

    public override DataObjectBase? LoadFromClient(int index) => new BubbleDataObject(new()
    {
        ["cnt"] = SuperBoosterManager.Instance.SuperBoosterGauge,
        ["firstActive"] = SuperBoosterManager.Instance.FirstActivate,
    });

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) =>
        SuperBoosterManager.Instance.ResetData();

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "SuperBoosterDataConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        var booster = SuperBoosterManager.Instance;
        // Only a positive gauge is written, so 0 or a missing value keeps the state left by the
        // reset. The active flag is worked out from the gauge and not saved: one short of MaxGauge
        // restores an inactive booster.
        if (record.IntValue("cnt") is > 0 and var gauge)
        {
            booster.SuperBooster = SuperBoosterManager.SuperBoosterType.SuperBeam;
            booster.SuperBoosterGauge = gauge;
            booster.SuperBoosterActive = gauge >= SuperBoosterManager.MaxGauge;
        }
        // Written even when the gauge was skipped; a missing value becomes 0.
        booster.FirstActivate = record.IntValue("firstActive") ?? 0;
        return ZelqResult.Success;
    }
}
