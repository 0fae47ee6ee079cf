/*
 * Saves when the lucky box was last opened, the streak and today's count, and restores them. The
 * count is valid only on the day of the last opening, so SaveToClient compares that day with today
 * before using it.
 */
using ZelqModule.TimeUtility;

namespace Orbolo;

public sealed class LuckyBoxDataConverter : BubbleDataConverter
{
    public override string Key => LuckyBoxManager.LiveOpsEventId;

    public override DataObjectBase? LoadFromClient(int index) => new BubbleDataObject(new()
    {
        ["last_open_time"] = PlayerPrefsHelper.GetDateTime(LuckyBoxManager.LastOpenTimeKey).ToTimestamp(),
        ["streak"] = LuckyBoxManager.Instance.ConsecutiveDay,
        ["today_count"] = LuckyBoxManager.Instance.TodayOpenCount,
    });

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "LuckyBoxDataConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        // Without a time the record counts as never opened, so today's count becomes 0 and the
        // popup's seen flag is left alone.
        var stamp = record.LongValue("last_open_time") ?? 0;
        var lastOpen = stamp.ToDateTime();
        PlayerPrefsHelper.SetDateTime(LuckyBoxManager.LastOpenTimeKey, lastOpen);
        LuckyBoxManager.Instance.ConsecutiveDay = record.IntValue("streak") ?? 0;
        var wasToday = stamp > 0 && lastOpen.Date == DateTimeWrapper.Now.Date;
        PlayerPrefsHelper.RestoreCountToday(LuckyBoxManager.TodayCountKey, wasToday ? record.IntValue("today_count") ?? 0 : 0);
        if (stamp > 0)
            BasePopupHandler.SetHaveEverSeen(nameof(LuckyBoxPopup), true);
        // Told last, so that listeners find every value already restored.
        LuckyBoxManager.Instance.NotifyStateChanged();
        return ZelqResult.Success;
    }
}
