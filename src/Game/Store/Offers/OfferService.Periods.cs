/*
 * Decides whether an offer is on sale now, whether the player may still buy it, and when it ends.
 * IsWithinSalePeriod branches on DurationType; for weekly and seasonal offers whose limit resets
 * on the next appearance, it first clears what is left of an earlier week or season.
 * HasPurchasesLeft counts purchases under the reset rule and may drop an outdated record. The
 * answers rest on records in the player's profile, so that must be loaded, and merely asking can
 * change it.
 */
namespace ZelqModule.DynamicMonetization;

// When an offer is on sale, and how often it may be bought.
public sealed partial class OfferService
{
    public bool IsWithinSalePeriod(OfferTemplate template)
    {
        var resets = template.PurchaseLimitResetRule == PurchaseLimitResetRule.OnNextAppearance;
        switch (template.DurationType)
        {
            case DurationType.Always:
                return true;

            case DurationType.Hour:
                // The hours run from the first showing. An offer not shown yet has no end and so
                // counts as on sale, which lets it appear at all.
                return CalculateExpirationDate(template) is not { } end || Now < end;

            case DurationType.Week:
                // The reset comes before the day test, so it also happens on a day when the offer
                // isn't shown.
                if (resets)
                    CheckAndResetWeeklyOfferState(template);
                return template.DisplayDaysOfWeek?.Contains(Now.DayOfWeek) == true;

            case DurationType.Seasonal:
                if (resets)
                    CheckAndResetSeasonalOfferState(template);
                // Start and end both belong to the season. Without a provider or a period the
                // offer is off sale.
                if (SeasonOf(template) is { } season)
                    return season.start <= Now && Now <= season.end;
                ZelqLogger.Log($"[OfferService] Offer '{template.ProductId}' (Seasonal) requires a realtime period provider, "
                    + "but it's not set or did not return a period.");
                return false;

            default:
                ZelqLogger.LogWarning(
                    $"[OfferService] Unhandled DurationType '{template.DurationType}' for product '{template.ProductId}'. Assuming "
                        + "it's always valid.");
                return true;
        }
    }

    public bool HasPurchasesLeft(OfferTemplate template)
    {
        var id = template.ProductId;
        var rule = template.PurchaseLimitResetRule;
        // A limit below 1 means no limit, and so does a rule that the enum doesn't define.
        if (template.PurchaseLimit < 1 || !Enum.IsDefined(rule))
            return true;
        // The log holds one entry per purchase, so with a limit of 2 the second entry closes the
        // offer for good.
        if (rule == PurchaseLimitResetRule.DoNotReset)
            return Player.LifetimePurchaseLog.Count(bought => bought == id) < template.PurchaseLimit;
        if (!Player.RecurringPurchaseRecords.TryGetValue(id, out var record))
            return true;
        // With 0 days the test further down would hold at once and lift the limit. Here a recorded
        // purchase closes the offer instead, whatever its count.
        if (rule == PurchaseLimitResetRule.ResetAfterInactivity && template.InactivityResetDays < 1)
            return false;

        // The largest int keeps a rule such as OnNextAppearance from resetting by days; its record
        // is removed in ResetOfferState.
        var daysUntilReset = rule switch
        {
            PurchaseLimitResetRule.ResetDaily => 1,
            PurchaseLimitResetRule.ResetAfterInactivity => template.InactivityResetDays,
            _ => int.MaxValue,
        };
        // The record was just found, so Remove returns true, which is also the answer. With
        // InactivityResetDays at 3, a distance of 3 days resets and 2 goes on to the count. The
        // removal is only written by a later save.
        if (DaysBetween(record.LastPurchaseTime, Now) >= daysUntilReset)
            return Player.RecurringPurchaseRecords.Remove(id);
        return record.Count < template.PurchaseLimit;
    }

    /// <summary>Forgets the sale that is over, so that a next one can begin.</summary>
    public int ResetOfferState(OfferTemplate template)
    {
        var hadAppeared = Player.OfferAppearanceRecords.Remove(template.ProductId);
        // Under another rule the purchase record must outlive the sale, or the limit would be
        // forgotten with it.
        var wasBought = template.PurchaseLimitResetRule == PurchaseLimitResetRule.OnNextAppearance
            && Player.RecurringPurchaseRecords.Remove(template.ProductId);
        if (!hadAppeared && !wasBought)
            return ZelqConstants.Success;

        ZelqLogger.Log($"<color=cyan>[OfferService] State for offer '{template.ProductId}' has been reset "
            + $"(Appearance: {hadAppeared}, Purchase: {wasBought}).</color>");
        SavePlayerProfile();
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    public void CheckAndResetWeeklyOfferState(OfferTemplate template)
    {
        // Once both records are gone LastActivityOf gives null, so repeated calls stop here until
        // the offer is shown or bought again.
        if (LastActivityOf(template) is not { } last || !IsNewWeek(last, Now, template))
            return;
        ZelqLogger.Log(
            $"<color=cyan>[OfferService] New week started for weekly offer '{template.ProductId}'. Resetting its state.</color>");
        ResetOfferState(template);
    }

    [NonTryCatchable]
    public void CheckAndResetSeasonalOfferState(OfferTemplate template)
    {
        // Activity at or after the season's start belongs to this season, and its records must
        // stay.
        if (LastActivityOf(template) is not { } last || SeasonOf(template) is not { } season || last >= season.start)
            return;
        ZelqLogger.Log(
            $"<color=cyan>[OfferService] New season started for seasonal offer '{template.ProductId}'. Resetting its state.</color>");
        ResetOfferState(template);
    }

    [NonTryCatchable]
    public bool IsNewWeek(DateTime previousDate, DateTime currentDate, OfferTemplate template)
    {
        // A week begins on the first listed display day, so the order of that list matters.
        // Without display days there is never a new week.
        return template.DisplayDaysOfWeek is [var firstDay, ..] && WeekStart(currentDate) > WeekStart(previousDate);

        // With Friday first, a Monday goes back (1 - 5 + 7) % 7 = 3 days to the Friday before.
        // Thursday goes back 6, so a new week starts between Thursday and Friday.
        DateTime WeekStart(DateTime date) => date.Date.AddDays(-DaysFrom(firstDay, date.DayOfWeek));
    }

    /// <summary>The last tick of the last day of this week's sale.</summary>
    [FailureValue(Member = nameof(currentTime))]
    public DateTime GetWeeklyExpirationDate(DateTime currentTime, List<DayOfWeek>? activeDays)
    {
        // The last day is the one furthest from the first listed, so a sale can cross the weekend.
        // For Friday to Monday the distances are 0, 1, 2 and 3, and Monday wins. Asked on a
        // Saturday, that is 2 days ahead; one more day less a tick gives Monday's end. Without a
        // list, today is the last day.
        var lastDay = activeDays is [var firstDay, ..] ? activeDays.MaxBy(day => DaysFrom(firstDay, day)) : currentTime.DayOfWeek;
        return currentTime.Date.AddDays(DaysFrom(currentTime.DayOfWeek, lastDay) + 1).AddTicks(-1);
    }

    /// <returns>Null for an offer without an end, and for one whose hours haven't begun.</returns>
    public DateTime? CalculateExpirationDate(OfferTemplate template)
    {
        switch (template.DurationType)
        {
            case DurationType.Always:
                return null;

            case DurationType.Hour:
                var start = AppearanceOf(template).FirstShownTime;
                return start == default ? null : start.AddHours(template.DurationHours);

            case DurationType.Week:
                var days = template.DisplayDaysOfWeek;
                return days?.Contains(Now.DayOfWeek) == true ? GetWeeklyExpirationDate(Now, days) : null;

            case DurationType.Seasonal:
                return SeasonOf(template)?.end;

            default:
                ZelqLogger.LogWarning(
                    $"[OfferService] Unhandled DurationType '{template.DurationType}' in CalculateExpirationDate for product "
                        + $"'{template.ProductId}'.");
                return null;
        }
    }

    [NonTryCatchable]
    static (DateTime start, DateTime end)? SeasonOf(OfferTemplate template) => GetSeasonalPeriodProvider?.Invoke(template.ProductId);

    /// <summary>When it was last shown or bought.</summary>
    [NonTryCatchable]
    DateTime? LastActivityOf(OfferTemplate template)
    {
        var shown = AppearanceOf(template).LastShownTime;
        var bought = Player.RecurringPurchaseRecords.GetValueOrDefault(template.ProductId).LastPurchaseTime;
        // A missing purchase record gives the default date, the smallest there is, so a real
        // showing wins. If both are default, nothing has happened yet.
        var last = shown > bought ? shown : bought;
        return last == default ? null : last;
    }

    /// <summary>
    /// Counts the days forward, 0 to 6. Adding 7 keeps the remainder from turning negative:
    /// Saturday to Sunday is (0 - 6 + 7) % 7 = 1.
    /// </summary>
    static int DaysFrom(DayOfWeek from, DayOfWeek to) => (to - from + 7) % 7;
}
