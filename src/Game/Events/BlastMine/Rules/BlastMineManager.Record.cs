/*
 * Keeps the event's own notes on the device, for the start popup and the unlock effect, and reads
 * and replaces its saved record. The popup methods work as a pair: ShouldForceShowStartPopup
 * compares the noted days with now, and MarkStartPopupShown writes them.
 */
namespace Orbolo;

// What the record and the device keep of this event alone.
public sealed partial class BlastMineManager
{
    const int LastCallMinutesBeforeDayEnd = 60, LongestWaitDays = 14;
    const string StartPopupShownDatePref = "BlastMine.startPopupShownDate";
    const string StartPopupLastCallShownDatePref = "BlastMine.startPopupLastCallShownDate";
    const string UnlockEffectShownStagePref = "BlastMine.unlockEffectShownStage";

    protected override string[] OwnPrefs => [StartPopupShownDatePref, StartPopupLastCallShownDatePref, UnlockEffectShownStagePref];

    static bool IsLastCall => (BlastMineSchedule.NextDayStartUtc(Now) - Now).TotalMinutes <= LastCallMinutesBeforeDayEnd;

    public void ImportUserDataJson(string? json)
    {
        // Empty text, or text that parses to nothing, leaves the present record in place.
        if (!string.IsNullOrEmpty(json) && Parse(json) is { } imported)
            Replace(imported);
    }

    /// <summary>
    /// An unset note sorts before any day and counts as not shown. A note up to 13 days ahead still
    /// counts as shown, and from 14 days on it is ignored.
    /// </summary>
    public bool HasShownStartPopupOn(DateTime nowUtc) => IsSameOrLaterDay(Preferences.GetText(StartPopupShownDatePref), nowUtc);

    /// <summary>Once a day, and once more in the day's last hour.</summary>
    public bool ShouldForceShowStartPopup() =>
        !HasShownStartPopupOn(Now) || IsLastCall && !IsSameOrLaterDay(Preferences.GetText(StartPopupLastCallShownDatePref), Now);

    /// <summary>
    /// In the last hour both notes are written, so a popup first shown then does not come a second
    /// time that day.
    /// </summary>
    public void MarkStartPopupShown()
    {
        if (IsLastCall)
            Preferences.SetText(StartPopupLastCallShownDatePref, BlastMineSchedule.DayKey(Now));
        Mark(StartPopupShownDatePref, BlastMineSchedule.DayKey(Now));
    }

    /// <summary>
    /// Only the last marked stage is kept, so marking stage 3 makes stage 2 count as not shown
    /// again.
    /// </summary>
    public bool HasShownStageUnlockEffect(int stage) => Preferences.GetInt(UnlockEffectShownStagePref) == stage;

    public void MarkStageUnlockEffectShown(int stage)
    {
        Preferences.SetInt(UnlockEffectShownStagePref, stage);
        Preferences.Save();
    }

    /// <summary>A day much later was noted by a wrong clock, and says nothing.</summary>
    static bool IsSameOrLaterDay(string? dayKey, DateTime nowUtc) =>
        string.CompareOrdinal(dayKey, BlastMineSchedule.DayKey(nowUtc)) >= 0
        && string.CompareOrdinal(dayKey, BlastMineSchedule.DayKey(nowUtc.AddDays(LongestWaitDays))) < 0;

    protected override BlastMineUserData NewRecord() => new();

    [NonTryCatchable]
    protected override BlastMineUserData? Parse(string json) => JsonWrapper.Deserialize<BlastMineUserData>(json);
}
