/*
 * Draws the player's offer profile as coloured text, from top to bottom. DrawProfile reads the
 * live service and profile on each pass, and the small helpers turn values, dates and records into
 * marked-up strings. Section puts these on screen through Line and Take, which move the shared y
 * down, so the order of the calls is the order on the screen.
 */
namespace Orbolo;

// The offer profile in words.
public partial class OfferDebugGUI
{
    void DrawProfile()
    {
        Line("--- Offer Player Profile ---", titleStyle);
        if (offerService?.PlayerProfile is not { } player)
        {
            Line("<color=orange>OfferService not initialized.</color>");
            return;
        }

        Section("Test Controls");
        // One strip is taken and shared by three buttons. If it is 900 wide, they start at 0, 300
        // and 600 and are each 290 wide.
        var row = Take(ButtonHeight);
        if (Control(0, "Get ShopItems"))
            Retrieve(DisplayMethodType.StoreItem, "Retrieved ShopItems");
        // The title matters: DrawList compares it with Icons to decide whether the entries can be
        // clicked.
        if (Control(1, "Get Icons"))
            Retrieve(DisplayMethodType.Icon, Icons);
        // This changes the live profile in memory; nothing here saves it.
        if (Control(2, "Reset FailStreak"))
            player.FailStreak = 0;

        Section("Global Cooldown",
            $"<color=#a9d1ff>Popup Cooldown Remaining:</color> <b>{White(Cooldown(offerService.GetPopupCooldownRemaining()))}</b>");
        // Current values come from the service's session and Next values from the profile, so the
        // two can differ while a session runs.
        Section("Tier & Purchase",
            Figure("Tier (Current / Next)", $"{White(offerService.SessionTier)} / {White(player.Tier)}"),
            Figure("Value Up (Current / Next)", $"{White(offerService.SessionValueUpTier)} / {White(player.ValueUpTier)}"),
            Figure("Cumulative Purchase", White($"${player.CumulativePurchaseAmount:F2}")),
            Figure("Highest Purchase Price", White($"${player.HighestPurchasePrice:F2}")),
            Figure("Last Purchase", Date(player.LastPurchaseDate)),
            Figure("Last Tier Activity", Date(player.LastTierActivityDate)));
        Section("Player Status",
            Figure("Current Level", White(player.CurrentLevel)),
            Figure("Fail Streak", White(player.FailStreak)),
            Figure("Session Count", White(player.SessionCount)));
        Section("Records",
            Figure("Last Popup Shown", Date(player.LastPopupShownDate)),
            Listing("Lifetime Purchases", player.LifetimePurchaseLog.ConvertAll(White)),
            Listing("Recurring Purchases", player.RecurringPurchaseRecords, static (_, bought) =>
                $"Count={White(bought.Count)}, LastTime={Date(bought.LastPurchaseTime)}"),
            Listing("Appearance Records", player.OfferAppearanceRecords, (id, seen) =>
                $"Shown={White(seen.ShownCount)}, LastTime={Date(seen.LastShownTime)}, Cooldown={ProductCooldown(id)}"),
            Listing("Locked Tier Records", player.LockedOfferTiers, static (_, locked) =>
                $"Tier={White(locked.Tier)}, ValueUpTier={White(locked.ValueUpTier)}, EndTime={Date(locked.OfferEndTime)}"),
            Listing("Tier Down Records", player.OfferTierDownRecords, TierStatus),
            Listing("Value Up Records", player.OfferValueUpRecords, TierStatus));

        bool Control(int column, string text) => Button(new(column * row.Width / 3, row.Y, row.Width / 3 - Margin, row.Height), text);
    }

    /// <summary>
    /// Without lines it draws only the title and the rule, which lets the caller place buttons
    /// below. Take already leaves 10 after the previous item, so a title stands 20 below it.
    /// </summary>
    void Section(string title, params string[] lines)
    {
        y += Margin;
        Line($"<b><color=#ffc107>{title}</color></b>", headerStyle);
        Fill(Take(2), Tint.White with { A = .2f });
        if (lines.Length > 0)
            Line(string.Join('\n', lines));
    }

    string ProductCooldown(string productId)
    {
        var seconds = offerService!.GetProductPopupCooldownRemaining(productId);
        return $"<color={(seconds > 0 ? "yellow" : "white")}>{Cooldown(seconds)}</color>";
    }

    /// <summary>
    /// The id isn't used, but it makes the method fit the describe parameter of Listing.
    /// </summary>
    static string TierStatus(string id, OfferTierStatusRecord record) =>
        $"LastTier={White(record.LastShownTier)}, ShowEffect=<color={(record.ShowEffect ? "lime" : "white")}>{record.ShowEffect}</color>";

    static string Listing<T>(string title, Dictionary<string, T> records, Func<string, T, string> describe) =>
        Listing(title, [.. records.Select(record => $"{White(record.Key)}: {describe(record.Key, record.Value)}")]);

    static string Listing(string title, List<string> entries) =>
        $"<b>[{title}]</b>" + (entries is [] ? " <color=#888888>(None)</color>" : "\n- " + string.Join("\n- ", entries));

    static string Figure(string name, string value) => $"<b><color=#a9d1ff>{name}:</color></b> {value}";

    static string White<T>(T value) => $"<color=white>{value}</color>";

    /// <summary>
    /// Below one second it keeps a decimal, so 0.4 gives "0.4s". Otherwise the fraction is cut off:
    /// 125.7 becomes 125 and gives "2m 5s". Hours aren't split off, so 7200 gives "120m 0s".
    /// </summary>
    static string Cooldown(float seconds) => seconds < 1 ? $"{seconds:F1}s" : $"{(int)seconds / 60}m {(int)seconds % 60}s";

    /// <summary>
    /// Null and the zero date both show as N/A.
    /// </summary>
    static string Date(DateTime? date) =>
        date is { Ticks: > 0 } known ? White($"{Local(known):yyyy-MM-dd HH:mm:ss}") : "<color=#888888>N/A</color>";

    /// <summary>
    /// Only dates marked as UTC are converted; local and unspecified ones are taken as local
    /// already.
    /// </summary>
    static DateTime Local(DateTime date) => date.Kind == DateTimeKind.Utc ? TimeZoneInfo.ConvertTimeFromUtc(date, Time.Zone) : date;
}
