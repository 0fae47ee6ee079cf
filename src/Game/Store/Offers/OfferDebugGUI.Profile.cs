namespace Orbolo;

// The offer profile in words.
public partial class OfferDebugGUI
{
    string DescribeProfile() => offerService.PlayerProfile is not { } player ? "OfferService not initialized." : string.Join('\n',
        "--- Offer Player Profile ---",
        $"Popup Cooldown Remaining: {Cooldown(offerService.GetPopupCooldownRemaining())}",
        $"Tier (Current / Next): {offerService.SessionTier} / {player.Tier}",
        $"Value Up (Current / Next): {offerService.SessionValueUpTier} / {player.ValueUpTier}",
        $"Cumulative Purchase: {player.CumulativePurchaseAmount:F2}, Highest Purchase Price: {player.HighestPurchasePrice:F2}",
        $"Last Purchase: {Date(player.LastPurchaseDate)}",
        $"Last Tier Activity: {Date(player.LastTierActivityDate)}",
        $"Current Level: {player.CurrentLevel}, Fail Streak: {player.FailStreak}, Session Count: {player.SessionCount}",
        $"Last Popup Shown: {Date(player.LastPopupShownDate)}",
        Section("Lifetime Purchases", player.LifetimePurchaseLog),
        Section("Recurring Purchases", player.RecurringPurchaseRecords, static (_, bought) =>
            $"Count={bought.Count}, LastTime={Date(bought.LastPurchaseTime)}"),
        Section("Appearance Records", player.OfferAppearanceRecords, (id, seen) =>
            $"Shown={seen.ShownCount}, LastTime={Date(seen.LastShownTime)}, Cooldown={Cooldown(offerService.GetProductPopupCooldownRemaining(id))}"),
        Section("Locked Tier Records", player.LockedOfferTiers, static (_, locked) =>
            $"Tier={locked.Tier}, ValueUpTier={locked.ValueUpTier}, EndTime={Date(locked.OfferEndTime)}"),
        Section("Tier Down Records", player.OfferTierDownRecords, TierStatus),
        Section("Value Up Records", player.OfferValueUpRecords, TierStatus));

    static string TierStatus(string id, OfferTierStatusRecord record) => $"LastTier={record.LastShownTier}, ShowEffect={record.ShowEffect}";

    static string Section<T>(string title, Dictionary<string, T> records, Func<string, T, string> describe) =>
        Section(title, [.. records.Select(record => $"{record.Key}: {describe(record.Key, record.Value)}")]);

    static string Section(string title, List<string> entries) => $"[{title}]" + (entries is [] ? " (None)" : "\n- " + string.Join("\n- ", entries));

    static string Cooldown(float seconds) => seconds < 1 ? $"{seconds:F1}s" : $"{(int)seconds / 60}m {(int)seconds % 60}s";

    static string Date(DateTime? date) => date is { Ticks: > 0 } known ? $"{known:yyyy-MM-dd HH:mm:ss}" : "N/A";
}
