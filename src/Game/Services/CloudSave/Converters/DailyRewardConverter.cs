/*
 * Keeps the daily rewards as a number of claimed days, the stored time text and today's free coin
 * count. The count of coins is tied to its UTC day and dropped on a restore on any other day.
 */
using System.Globalization;
using static Orbolo.DailyPopupHandler;

namespace Orbolo;

/// <summary>The week of daily rewards, and how many free coins were fetched today.</summary>
public sealed class DailyRewardConverter : BubbleDataConverter
{
    const int Days = 7;

    public override string Key => "dailyreward";

    static string Today => DateTimeWrapper.TodayUtc.ToString("yyMMdd", CultureInfo.InvariantCulture);

    public override DataObjectBase? LoadFromClient(int index)
    {
        // Only the number of claimed days goes up, not which ones: "1,1,0,0,0,0,0" gives 2.
        var fields =
            new Dictionary<string, object> { ["count"] = Preferences.GetText(FlagsKey).Split(',').Count(static day => day == "1") };
        if (Preferences.GetText(TimeKey) is { Length: > 0 } time)
            fields["time"] = time;
        fields["daily_free_coin_count"] = $"{Today} {PlayerPrefsHelper.GetCountToday(FreeCoinHelper.TodayViewCountKey, 0)}";
        return new BubbleDataObject(fields);
    }

    /// <summary>
    /// The flags need no clearing, since SaveToClient rewrites them for each valid record. The time
    /// is written only if the record has one, so an old one would survive.
    /// </summary>
    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) =>
        Preferences.Delete(TimeKey);

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "DailyRewardConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        if (record.StringValue("daily_free_coin_count")?.Split() is [var day, var views, ..] && day == Today
            && int.TryParse(views, out var count))
            PlayerPrefsHelper.SetCountToday(FreeCoinHelper.TodayViewCountKey, count);
        // A missing count passes for a fully claimed week. A count of 3 becomes "1,1,1,0,0,0,0";
        // above 7 all days are set, below 0 none.
        var claimed = record.IntValue("count") ?? Days;
        Preferences.SetText(FlagsKey, string.Join(',', Enumerable.Range(0, Days).Select(i => i < claimed ? 1 : 0)));
        if (record.StringValue("time") is { Length: > 0 } time)
            Preferences.SetText(TimeKey, time);
        return ZelqResult.Success;
    }
}
