namespace ZelqModule.DynamicMonetization;

// Keeping the player's profile.
public sealed partial class OfferService
{
    /// <summary>The most that a noted date can lie ahead: the end of a sale, or of a journey against the sun.</summary>
    static readonly TimeSpan longestSale = TimeSpan.FromDays(60), longestTimeShift = TimeSpan.FromDays(2);

    /// <summary>Raised before the changed profile is written.</summary>
    public static event Action? OnPlayerProfileChanged;

    /// <summary>Null until the session has started.</summary>
    public OfferPlayerProfile? PlayerProfile { get; set; }

    /// <summary>For rules that only run in a session.</summary>
    OfferPlayerProfile Player => PlayerProfile!;

    static string StoredProfile => StoreCryptoUtility.DecryptOrPlain(Preferences.GetText(OfferPlayerProfile.PlayerProfileKey));

    public int LoadPlayerProfile()
    {
        if (StoredProfile is not { Length: > 0 } json)
        {
            PlayerProfile = CreateNewPlayerProfile();
            return ZelqConstants.Success;
        }

        // This one stays when the text can't be read.
        PlayerProfile = new();
        PlayerProfile = OfferPlayerProfile.LoadFromJsonStr(json) ?? PlayerProfile;
        ForgetDatesAhead();
        ZelqLogger.Log($"<color=cyan>[OfferService] playerProfile loaded. Current Tier: <b>{PlayerProfile.Tier}</b></color>");
        return ZelqConstants.Success;
    }

    public OfferPlayerProfile CreateNewPlayerProfile()
    {
        ZelqLogger.Log("<color=cyan>[OfferService] Creating new playerProfile.</color>");
        return new();
    }

    /// <summary>Does nothing when nothing has changed.</summary>
    public int SavePlayerProfile()
    {
        if (isTestMode)
            return ZelqConstants.Success;
        var before = StoredProfile;
        var after = Player.ToJsonStr();
        if (before == after)
            return ZelqConstants.Success;

        ZelqLogger.Log(
            $"<color=orange>[PlayerProfile Changed]</color>\n<b>Before:</b> {(before is "" ? "null" : before)}\n<b>After:</b>  {after}");
        OnPlayerProfileChanged?.Invoke();
        Preferences.SetText(OfferPlayerProfile.PlayerProfileKey, StoreCryptoUtility.Encrypt(after));
        Preferences.Save();
        return ZelqConstants.Success;
    }

    /// <param name="level">The highest cleared one. A new one ends the row of lost levels.</param>
    public int UpdateCurrentLevel(int level)
    {
        if (PlayerProfile is null)
            return ZelqConstants.Fail;
        if (level <= PlayerProfile.CurrentLevel)
            return ZelqConstants.Success;

        PlayerProfile.CurrentLevel = level;
        PlayerProfile.FailStreak = 0;
        return SavePlayerProfile();
    }

    public int NotifyLevelFail()
    {
        if (PlayerProfile is null)
            return ZelqConstants.Fail;
        PlayerProfile.FailStreak++;
        return SavePlayerProfile();
    }

    /// <summary>Takes a profile from the cloud, or saves one that was edited. The tiers of this session stay.</summary>
    public int UpdatePlayerProfile(OfferPlayerProfile? newProfile)
    {
        if (newProfile is null)
        {
            ZelqLogger.LogWarning("[OfferService] UpdatePlayerProfile called with a null status.");
            return ZelqConstants.Fail;
        }

        PlayerProfile = newProfile;
        ForgetDatesAhead();
        ZelqLogger.Log($"<color=cyan>[OfferService] PlayerProfile updated from data sync. New Tier: <b>{newProfile.Tier}</b></color>");
        return SavePlayerProfile();
    }

    /// <summary>What was noted by a wrong clock would stop offers until then. A purchase still counts, as one of today.</summary>
    void ForgetDatesAhead()
    {
        Player.LastPopupShownDate = UnlessAhead(Player.LastPopupShownDate);
        Player.LastTierActivityDate = UnlessAhead(Player.LastTierActivityDate);
        Player.LastValueUpActivityDate = UnlessAhead(Player.LastValueUpActivityDate);
        foreach (var (id, seen) in Player.OfferAppearanceRecords)
            if (IsAhead(seen.FirstShownTime) || IsAhead(seen.LastShownTime))
                Player.OfferAppearanceRecords.Remove(id);
        foreach (var (id, bought) in Player.RecurringPurchaseRecords)
            if (IsAhead(bought.LastPurchaseTime))
                Player.RecurringPurchaseRecords[id] = bought with { LastPurchaseTime = Now };
        foreach (var (id, locked) in Player.LockedOfferTiers)
            if (DateTimeWrapper.IsTooFarAhead(locked.OfferEndTime, longestSale))
                Player.LockedOfferTiers.Remove(id);

        static bool IsAhead(DateTime date) => DateTimeWrapper.IsTooFarAhead(date, longestTimeShift);
        static DateTime? UnlessAhead(DateTime? date) => date is { } noted && IsAhead(noted) ? null : date;
    }
}
