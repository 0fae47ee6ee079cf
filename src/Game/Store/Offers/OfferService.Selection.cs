/*
 * Picks the offers that may show at this moment and keeps track of what the player has been shown.
 * GetOffers filters and sorts the templates, puts each one through the display or the popup rules,
 * starts sale hours on a trigger, and lets ConstructFinalOffer build what remains. Both sets of
 * rules share IsOfferConditionsMet; popups add the product's own cooldown, the level context and
 * the fail streak. The cooldowns rest on times in the player's profile that NotifyOfferShown
 * writes, so a caller has to report each popup that it opens.
 */
namespace ZelqModule.DynamicMonetization;

// Which offers show now.
public sealed partial class OfferService
{
    /// <summary>
    /// Static, so a handler stays subscribed beyond the life of one service. GetOffers raises it
    /// only with at least one offer and passes the very list that it returns, so a handler that
    /// changes the list changes the caller's result too.
    /// </summary>
    public static event Action<DisplayMethodType, List<FinalOffer>>? OnOffersRetrieved;

    /// <summary>In the order in which they show. Asking with a trigger starts the hours of the sales that it opens.</summary>
    /// <returns>Null before the session has started.</returns>
    public List<FinalOffer>? GetOffers(DisplayMethodType displayMethod, TriggerType? triggerType = null, TriggerContext context = default)
    {
        if (repository.OfferTemplates is not { } templates)
            return null;

        var isPopup = displayMethod == DisplayMethodType.Popup;
        // While the restriction holds, products of type Dynamic drop out and the others still
        // show.
        var isSupervised = Controllers.IsRestricted(Restrictions.DynamicMerchandising);
        // Popups take turns: the one shown longest ago comes first, and a time still at its
        // default sorts before every other. Icons and rows all get the same first key, so Priority
        // alone orders them.
        var candidates = templates
            .Where(template => template.DisplayMethods?.Contains(displayMethod) == true)
            .Where(template => triggerType is null || template.Trigger?.TriggerTypes?.Contains(triggerType.Value) == true)
            .Where(template => !isSupervised || template.ProductType != ProductType.Dynamic)
            .OrderBy(template => isPopup ? AppearanceOf(template).LastShownTime : default)
            .ThenBy(static template => template.Priority)
            .ToList();

        List<FinalOffer> offers = [];
        foreach (var template in candidates)
        {
            if (isPopup ? !IsTriggeredOfferPopupValid(template, context) : !IsDisplayOfferValid(template))
                continue;
            // The hours start before the shared cooldown is asked, so a sale opens even while its
            // popup is held back. Only popup requests open one here: for the other methods
            // IsDisplayOfferValid has already turned away an hourly offer whose first time isn't
            // set.
            if (triggerType is { } trigger)
                TryStartTriggeredOfferTimer(template, trigger);
            if ((!isPopup || IsPopupCooldownOver(template)) && ConstructFinalOffer(template) is { } offer)
                offers.Add(offer);
        }

        if (offers.Count > 0)
            OnOffersRetrieved?.Invoke(displayMethod, offers);
        return offers;
    }

    /// <summary>As an icon or a row. A sale of some hours shows only once a trigger has opened it.</summary>
    public bool IsDisplayOfferValid(OfferTemplate template) =>
        IsOfferConditionsMet(template)
        && (template.DurationType != DurationType.Hour || !template.HasTriggers || AppearanceOf(template).FirstShownTime != default);

    /// <summary>All but the cooldown that the offers share.</summary>
    public bool IsTriggeredOfferPopupValid(OfferTemplate template, TriggerContext context)
    {
        // Asked first, so while the product's own cooldown runs, the conditions below aren't
        // evaluated, nor is the reset that they may cause.
        if (!IsPopupCooldownOverByProduct(template))
            return Reject(template, "Popup Cooldown.");
        return IsOfferConditionsMet(template)
            && AreContextualTriggerConditionsMet(template.Trigger, context)
            && (template.Trigger is null || IsFailStreakConditionMet(template.Trigger));
    }

    /// <summary>
    /// More than a question: outside the sale period it also calls ResetOfferState, so don't treat
    /// it as free of side effects.
    /// </summary>
    public bool IsOfferConditionsMet(OfferTemplate template)
    {
        if (!IsWithinSalePeriod(template))
        {
            ResetOfferState(template);
            return false;
        }
        if (!HasPurchasesLeft(template))
            return Reject(template, "Purchase limit reached.");
        // The level itself passes: with 10, a player at level 10 gets through and one at level 9
        // doesn't.
        if (template.Trigger is { MinLevelCleared: >= 1 and var level } && Player.CurrentLevel < level)
            return Reject(
                template, $"Required MinLevelCleared is '<b>{level}</b>', but player's current level is '<b>{Player.CurrentLevel}</b>'.");
        // A null or empty list lets all tiers through. The tier compared is the profile's present
        // one, not the session's copy by which prices are chosen.
        return template.TargetTiers is not { Count: > 0 } tiers || tiers.Contains(Player.Tier);
    }

    public bool AreContextualTriggerConditionsMet(TriggerCondition? trigger, TriggerContext context)
    {
        if (trigger is { RequiredLevelTags: { Count: > 0 } tags } && !tags.Contains(context.LevelTag))
            return Reject(trigger, $"Required LevelTag '<b>{string.Join(',', tags)}</b>', but context is '<b>{context.LevelTag}</b>'.");
        // With 5, levels 10 and 15 pass, and 12 doesn't, as 12 % 5 is 2.
        if (trigger is { EveryNLevels: >= 1 and var every } && Player.CurrentLevel % every != 0)
            return Reject(trigger, $"EveryNLevels is '<b>{every}</b>', but current level is '<b>{Player.CurrentLevel}</b>'.");
        return true;
    }

    /// <summary>
    /// An interval below 1 lets any streak through, whatever the two flags say. With an interval of
    /// 3, streaks of 3 and 6 fit and 4 doesn't; 1 fits only through TriggerOnFirstFail, and 0 only
    /// through TriggerOnZeroFail.
    /// </summary>
    public bool IsFailStreakConditionMet(TriggerCondition trigger) =>
        TriggerCondition.FitsFailStreak(
            Player.FailStreak, trigger.FailStreakInterval, trigger.TriggerOnZeroFail, trigger.TriggerOnFirstFail);

    /// <summary>
    /// Sets the first time once: a later trigger finds it set and leaves the running hours alone.
    /// Success comes back whether or not anything was started.
    /// </summary>
    public int TryStartTriggeredOfferTimer(OfferTemplate template, TriggerType triggerType)
    {
        var appearance = AppearanceOf(template);
        if (template is not { DurationType: DurationType.Hour, DurationHours: >= 1 } || appearance.FirstShownTime != default)
            return ZelqConstants.Success;

        Player.OfferAppearanceRecords[template.ProductId] = appearance with { FirstShownTime = Now };
        ZelqLogger.Log($"<color=cyan>[OfferService] Timer for '{template.ProductId}' started by trigger '{triggerType}'.</color>");
        SavePlayerProfile();
        return ZelqConstants.Success;
    }

    /// <summary>
    /// An offer that ignores the shared interval passes at once, and NotifyOfferShown doesn't let
    /// it restart that interval for the others either.
    /// </summary>
    public bool IsPopupCooldownOver(OfferTemplate template) => template.IgnoreGlobalPopupInterval || GetPopupCooldownRemaining() <= 0;

    public bool IsPopupCooldownOverByProduct(OfferTemplate template)
    {
        var shown = AppearanceOf(template).LastShownTime;
        if (SecondsLeft(shown, template.PopupIntervalMinute) <= 0)
            return true;
        ZelqLogger.Log($"[OfferService] Blocked by product popup cooldown. Time since last popup: {(Now - shown).TotalMinutes:F1} min.");
        return false;
    }

    /// <summary>Seconds until any offer may open again.</summary>
    public float GetPopupCooldownRemaining() =>
        SecondsLeft(PlayerProfile?.LastPopupShownDate ?? default, repository.Settings?.PopupIntervalMinute ?? 0);

    /// <summary>
    /// An unknown product gives 0, just like one that is free to open.
    /// </summary>
    public float GetProductPopupCooldownRemaining(string productId) =>
        FindTemplate(productId) is { } template ? SecondsLeft(AppearanceOf(template).LastShownTime, template.PopupIntervalMinute) : 0;

    /// <summary>An offer's popup is up: the cooldowns begin, and the player has seen what is new about it.</summary>
    public int NotifyOfferShown(string productId)
    {
        if (FindTemplate(productId) is not { } template)
        {
            ZelqLogger.LogWarning("[OfferService] NotifyOfferShown was called with an unknown productId: " + productId);
            return ZelqConstants.Fail;
        }

        // Only an offer with triggers is recorded. One without them begins no cooldown and keeps
        // its news marks, but the event is logged all the same.
        if (template.HasTriggers)
        {
            var appearance = AppearanceOf(template);
            Player.OfferAppearanceRecords[productId] = appearance with { LastShownTime = Now, ShownCount = appearance.ShownCount + 1 };
            if (!template.IgnoreGlobalPopupInterval)
                Player.LastPopupShownDate = Now;
            // Clearing the mark while keeping the tier makes the next status check answer Active,
            // until the tier changes again in the way that counts as news.
            foreach (var records in new[] { Player.OfferTierDownRecords, Player.OfferValueUpRecords })
                if (records.TryGetValue(productId, out var record))
                    records[productId] = record with { ShowEffect = false };
        }

        SavePlayerProfile();
        LogEvent("DM_PopupShown", GetOfferByProductId(productId, checkValidity: false)!, Success);
        return ZelqConstants.Success;
    }

    public int NotifyIconOfferClick(FinalOffer offer)
    {
        LogEvent("DM_IconClick", offer, Success);
        return ZelqConstants.Success;
    }

    public int NotifyIconOfferClick(string productId, bool isBundle)
    {
        if ((isBundle ? GetFinalPackageBundle(productId, false)!.BundleOffer : GetOfferByProductId(productId, false)) is { } offer)
            return NotifyIconOfferClick(offer);
        ZelqLogger.LogWarning("[DM] NotifyIconOfferClick: Offer is null. Logging skipped.");
        return ZelqConstants.Fail;
    }

    [NonTryCatchable]
    OfferAppearanceRecord AppearanceOf(OfferTemplate template) => Player.OfferAppearanceRecords.GetValueOrDefault(template.ProductId);

    /// <summary>
    /// With 20 minutes and a start 5 minutes ago, 900 seconds are left. A start at its default or
    /// an interval below 1 means no wait. A start that lies ahead of the clock gives more than the
    /// whole interval.
    /// </summary>
    static float SecondsLeft(DateTime since, int minutes) =>
        since == default || minutes < 1 ? 0 : (float)Math.Max(0, (since.AddMinutes(minutes) - Now).TotalSeconds);

    /// <summary>
    /// Returns false in every case, so that a rule can log its reason and fail in one statement.
    /// </summary>
    static bool Reject(OfferTemplate template, string why)
    {
        ZelqLogger.Log($"[OfferService] Validation failed for '<b>{template.ProductId}</b>': {why}");
        return false;
    }

    static bool Reject(TriggerCondition trigger, string why)
    {
        ZelqLogger.Log($"[OfferService] Trigger condition failed for '<b>{string.Join(',', trigger.TriggerTypes ?? [])}</b>': {why}");
        return false;
    }
}
