/*
 * Moves the collect event's season, points, theme, popup flag and goals between
 * CollectEventManager and the cloud record. A restore first clears the local season, then takes
 * over a record only if its season number is the running one. Both steps ask the manager for the
 * level.
 */
namespace Orbolo;

/// <summary>Is neither reset nor restored below the event's level, and a record of another season is ignored.</summary>
public sealed class CollectEventConverter : BubbleDataConverter
{
    public override string Key => "collectevent";

    static CollectEventManager Manager => CollectEventManager.Instance;

    /// <summary>
    /// Theme and popup flag go up as whole numbers, because SaveToClient reads them back with
    /// IntValue.
    /// </summary>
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
        // Below that level it only runs for the banner's preview, and would pass for a season that he has joined.
        LocalTimerManager.RemoveTimer(TimerKeys.CollectEvent);
        if (!Manager.IsAvailableLevel)
            return;
        Manager.ForgetSeason();
        Manager.RestoreGoalSnapshot(null);
        Manager.CollectDataLoad();
    }

    public override ZelqResult SaveToClient(DataObjectBase? data)
    {
        // Success, not Failure: ignoring the record is the intended outcome at this level.
        if (!Manager.IsAvailableLevel)
            return ZelqResult.Success;
        if (!IsRecord(data, "CollectEventConverter.SaveToClient::bubbleDataObject is null", out var record))
            return ZelqResult.Failure;
        // A record without a season number is ignored too, since null never equals a number.
        if (record.IntValue("season_number") != Manager.GetSeasonNumber())
            return ZelqResult.Success;
        // A number that the enum doesn't know leaves the stored theme as it is.
        if (record.IntValue("collect_theme") is { } theme && Enum.IsDefined((CollectEventTheme)theme))
            Manager.StoredTheme = (CollectEventTheme)theme;
        Manager.RestoreGoalSnapshot(record.StringValue("goal_snapshot"));
        Manager.CollectDataLoad();
        if (record.IntValue("collect_point") is { } points)
        {
            // Set after CollectDataLoad, so that the record's points are written last. Clearing
            // removed the timer, and it is tried again only if the record has points.
            Manager.CollectPoint = points;
            Manager.TryRegisterTimer();
        }
        if (record.IntValue("seen_main_popup") is { } seen)
            Manager.HasSeenMainPopup = seen == 1;
        return ZelqResult.Success;
    }
}
