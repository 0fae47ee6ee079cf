/*
 * Copies the state of smaller features between the device and flat cloud records, one converter
 * for each feature. LoadFromClient gathers the local values into named fields, and SaveToClient
 * writes such a record back through the feature's manager or the preferences. Where a converter
 * overrides ClearDataBeforeSaveToClient, old local values are wiped first, so that fields absent
 * from the record do not keep stale ones. SaveToClient fails if IsRecord rejects its data, and a
 * missing number mostly counts as 0. The field names are the contract between both directions and
 * must change together.
 */
using System.Globalization;
using Orbolo.UserSurvey;
using ZelqModule.TimeUtility;
using static Orbolo.DailyPopupHandler;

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
        // A missing time becomes 0, which stands for a box never opened: the count below is then
        // restored as 0 and the popup is not marked as seen.
        var stamp = record.LongValue("last_open_time") ?? 0;
        var lastOpen = stamp.ToDateTime();
        PlayerPrefsHelper.SetDateTime(LuckyBoxManager.LastOpenTimeKey, lastOpen);
        LuckyBoxManager.Instance.ConsecutiveDay = record.IntValue("streak") ?? 0;
        // The saved count belongs to the day of the last opening. A record with today_count 2
        // restores 2 if that opening was today, but 0 if it was yesterday, or the player would
        // start the new day with openings already used.
        var wasToday = stamp > 0 && lastOpen.Date == DateTimeWrapper.Now.Date;
        PlayerPrefsHelper.RestoreCountToday(LuckyBoxManager.TodayCountKey, wasToday ? record.IntValue("today_count") ?? 0 : 0);
        // An opening time implies that the popup has been seen. The flag is only ever raised here,
        // so a record without a time does not take it back.
        if (stamp > 0)
            BasePopupHandler.SetHaveEverSeen("LuckyBoxPopup", true);
        // Comes last, so that whoever reacts to the change reads the restored values and not half
        // of them.
        LuckyBoxManager.Instance.NotifyStateChanged();
        return ZelqResult.Success;
    }
}

/// <summary>The week of daily rewards, and how many free coins were fetched today.</summary>
public sealed class DailyRewardConverter : BubbleDataConverter
{
    const int Days = 7;

    public override string Key => "dailyreward";

    /// <summary>
    /// The day is stored and compared as text, so the invariant culture is needed: a device with
    /// another calendar or other digits would otherwise write a day that never matches.
    /// </summary>
    static string Today => DateTimeWrapper.TodayUtc.ToString("yyMMdd", CultureInfo.InvariantCulture);

    public override DataObjectBase? LoadFromClient(int index)
    {
        // Only the number of claimed days is kept, not which ones. Flags of "1,1,0,0,0,0,0" are
        // saved as 2, and restoring sets the first two again, which relies on days being claimed
        // in order.
        var fields =
            new Dictionary<string, object> { ["count"] = Preferences.GetText(FlagsKey).Split(',').Count(static day => day == "1") };
        if (Preferences.GetText(TimeKey) is { Length: > 0 } time)
            fields["time"] = time;
        fields["daily_free_coin_count"] = $"{Today} {PlayerPrefsHelper.GetCountToday(FreeCoinHelper.TodayViewCountKey, 0)}";
        return new BubbleDataObject(fields);
    }

    /// <summary>
    /// The claim flags need no deleting, because SaveToClient rewrites all seven for a valid
    /// record. The time does, since a record may come without it.
    /// </summary>
    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) =>
        Preferences.Delete(TimeKey);

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "DailyRewardConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        // The field holds a day and a count, parted by a space. The count is restored only if that
        // day is still today in UTC and the number parses; otherwise the device's own count stays.
        if (record.StringValue("daily_free_coin_count")?.Split() is [var day, var views, ..] && day == Today
            && int.TryParse(views, out var count))
            PlayerPrefsHelper.SetCountToday(FreeCoinHelper.TodayViewCountKey, count);
        // A record without a count is taken as a full week claimed, so nothing can be claimed
        // twice. A count of 2 gives "1,1,0,0,0,0,0"; below 0 gives no claimed day, and above 7
        // gives all seven.
        var claimed = record.IntValue("count") ?? Days;
        Preferences.SetText(FlagsKey, string.Join(',', Enumerable.Range(0, Days).Select(i => i < claimed ? 1 : 0)));
        if (record.StringValue("time") is { Length: > 0 } time)
            Preferences.SetText(TimeKey, time);
        return ZelqResult.Success;
    }
}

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
        // A gauge of 0 or a missing one leaves the booster as it was after clearing. A positive
        // gauge is restored, but the booster becomes active only from MaxGauge upwards, so a
        // partly filled gauge comes back without firing.
        if (record.IntValue("cnt") is > 0 and var gauge)
        {
            booster.SuperBooster = SuperBoosterManager.SuperBoosterType.SuperBeam;
            booster.SuperBoosterGauge = gauge;
            booster.SuperBoosterActive = gauge >= SuperBoosterManager.MaxGauge;
        }
        booster.FirstActivate = record.IntValue("firstActive") ?? 0;
        return ZelqResult.Success;
    }
}

/// <summary>Is neither reset nor restored below the event's level, and a record of another season is ignored.</summary>
public sealed class CollectEventConverter : BubbleDataConverter
{
    public override string Key => "collectevent";

    static CollectEventManager Manager => CollectEventManager.Instance;

    public override DataObjectBase? LoadFromClient(int index) => new BubbleDataObject(new()
    {
        ["season_number"] = Manager.GetSeasonNumber(),
        ["collect_point"] = Manager.CollectPoint,
        ["collect_theme"] = (int)Manager.StoredTheme,
        ["seen_main_popup"] = Manager.HasSeenMainPopup ? 1 : 0,
        ["goal_snapshot"] = Preferences.GetText(CollectEventManager.GoalsKey),
    });

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects)
    {
        // The same test guards SaveToClient. Both must agree, or local progress could be wiped
        // here and then not be restored.
        if (!Manager.IsAvailableLevel)
            return;
        Manager.ResetData();
        Manager.RestoreGoalSnapshot(null);
        Manager.CollectDataLoad();
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        // Tested before the data is looked at, so below the level even a null record counts as
        // success.
        if (!Manager.IsAvailableLevel)
            return ZelqResult.Success;
        if (!IsRecord(data, "CollectEventConverter.SaveToClient::bubbleDataObject is null", out var record))
            return ZelqResult.Failure;
        // A record without a season number differs from the current one too and is skipped in the
        // same way.
        if (record.IntValue("season_number") != Manager.GetSeasonNumber())
            return ZelqResult.Success;
        // A number that this version has no theme for is dropped, and the stored theme stays.
        if (record.IntValue("collect_theme") is { } theme && Enum.IsDefined((CollectEventTheme)theme))
            Manager.StoredTheme = (CollectEventTheme)theme;
        // The goals must be in place before CollectDataLoad runs. The points follow after it, so
        // that the record's value has the last word over whatever the load sets, and the timer is
        // registered only once they are known.
        Manager.RestoreGoalSnapshot(record.StringValue("goal_snapshot"));
        Manager.CollectDataLoad();
        if (record.IntValue("collect_point") is { } points)
        {
            Manager.CollectPoint = points;
            Manager.TryRegisterTimer();
        }
        if (record.IntValue("seen_main_popup") is { } seen)
            Manager.HasSeenMainPopup = seen == 1;
        return ZelqResult.Success;
    }
}

public sealed class CoinDashDataConverter : BubbleDataConverter
{
    public override string Key => "coin_dash";

    /// <summary>
    /// A manager with nothing to save may return null, which becomes an empty record.
    /// </summary>
    public override DataObjectBase? LoadFromClient(int index) => new BubbleDataObject(CoinDashManager.LoadForSync() ?? []);

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) =>
        CoinDashManager.ClearForSync();

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "CoinDashDataConverter.SaveToClient :: data is null", out var record))
            return ZelqResult.Failure;
        // The arguments go by position and most are plain integers, so two swapped ones would
        // still compile. Missing numbers arrive as 0, a missing season as null, and pending_reset
        // is true only for 1.
        CoinDashManager.SaveFromSync(
            Number("max_tier"), Number("purchased"), Number("cleared"), Number("claimed"), Number("pending_reset") == 1,
            Number("last_season_tier"),
            Number("tier_epoch"), record.StringValue("eventinfo_season"), Number("kept_unclaimed"), Number("eventinfo_round_version"));
        return ZelqResult.Success;

        int Number(string field) => record.IntValue(field) ?? 0;
    }
}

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
        // Missing counts arrive as 0 and a missing tv_on_shown as false, but missing texts are
        // passed on as null, so SaveFromSync has to cope with that.
        LuckyDrawManager.Instance.SaveFromSync(
            record.StringValue("season"), record.IntValue("owned") ?? 0, record.IntValue("bonus") ?? 0, record.IntValue("bonus_pack") ?? 0,
            record.BoolValue("tv_on_shown") == true, record.StringValue("draws"), record.StringValue("table"));
        return ZelqResult.Success;
    }
}

public sealed class UserSurveyDataConverter : BubbleDataConverter
{
    public override string Key => "user_survey";

    /// <summary>
    /// The phase is saved as its number, so renumbering the enum would change what existing records
    /// mean. Phase 0 is also what clearing sets and what a record without the field restores.
    /// </summary>
    public override DataObjectBase? LoadFromClient(int index) => new BubbleDataObject(new() { ["phase"] = (int)UserSurveyManager.Phase });

    public override void ClearDataBeforeSaveToClient(IReadOnlyDictionary<string, DataObjectBase>? serverDataObjects) =>
        UserSurveyManager.RestorePhaseFromServer(0);

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        if (!IsRecord(data, "UserSurveyDataConverter.SaveToClient :: argumentException", out var record))
            return ZelqResult.Failure;
        UserSurveyManager.RestorePhaseFromServer(record.IntValue("phase") ?? 0);
        return ZelqResult.Success;
    }
}
