/*
 * Keeps in Preferences what an ended season still owes, and later pays it through popups.
 * ResetEvent calls SaveBeforeReset, CheckShowSeasonEndPopup and NoteSettledSeason while UserData,
 * Table and the pass are still those of the old season. Tier rewards are stored as totals per item
 * and granted by QueueUnclaimedRewardsAsync when its popup shows; endless keys have their own keys
 * and popup. Stored entries go once they are paid, or when they hold too little to show, and
 * Delete also takes them out of the record of an unsent end.
 */
using Totals = System.Collections.Generic.Dictionary<string, int>;

namespace Orbolo;

// What an ended season still owes is kept, and offered in the lobby.
public partial class SeasonPassManager
{
    public const string DefaultPassName = "Premium Pass";
    public const string UnclaimedRewardsKey = "SEASONPASS_UNCLAIMED_REWARDS",
        UnclaimedPackFallbacksKey = "SEASONPASS_UNCLAIMED_PACK_FALLBACKS";
    public const string UnclaimedPassNameKey = "SEASONPASS_UNCLAIMED_PASS_NAME",
        UnclaimedEndlessKeysKey = "SEASONPASS_UNCLAIMED_ENDLESS_KEYS";
    public const string UnclaimedEndlessRewardsKey = "SEASONPASS_UNCLAIMED_ENDLESS_REWARDS";

    /// <summary>
    /// The notice holds the ended season's table name, and its presence alone makes
    /// ShowSeasonEndPopupIfPossible show the popup.
    /// </summary>
    const string EndNoticeKey = "NEED_SHOW_SPECIAL_SEASON_END_ALARM_POPUP", LastSeasonKey = "SEASON_PASS_LAST_PLAYED_SEASON_NUMBER";
    const string SettledSeasonsKey = "SEASON_PASS_SETTLED_SEASONS";
    const int LeastKeptKeys = 10;

    /// <summary>
    /// Returned where nothing was queued, so a caller can tell this from a popup that was shown.
    /// </summary>
    public static readonly PopupResult UnclaimedNotShown = new(PopupOutcome.Aborted, null);

    public static bool HasUnclaimedRewards => Preferences.Has(UnclaimedRewardsKey);
    public static bool HasUnclaimedEndlessKeys => Preferences.Has(UnclaimedEndlessKeysKey);
    public static string UnclaimedPassName => Preferences.GetText(UnclaimedPassNameKey) is { Length: > 0 } name ? name : DefaultPassName;

    /// <summary>The one that runs, or the last that did.</summary>
    public int LastSeasonNumber => UserData.HasData ? UserData.seasonNumber : Preferences.GetInt(LastSeasonKey);

    /// <summary>Adds to what earlier seasons have left.</summary>
    public ZelqResult SaveBeforeReset()
    {
        if (!HasSeason)
            return ZelqResult.Success;
        // Starting from the stored totals lets seasons add up: 50 of an item left earlier and 100
        // owed now are saved as 150.
        var totals = ReadTotals(UnclaimedRewardsKey) ?? [];
        var fallbacks = ReadTotals(UnclaimedPackFallbacksKey) ?? [];
        var owed = Table!.rewards.SelectMany(tier => Owed(tier, isPremium: false).Concat(Owed(tier, isPremium: true))).ToList();
        foreach (var reward in owed)
        {
            // A pack is stored together with its fallback, because whether the player can take
            // packs is only asked when the rewards are read.
            Add(totals, reward.ItemId, reward.Count);
            if (CollectionPackItem.IsPack(reward.ItemId) && reward.Fallback is { } fallback)
                Add(fallbacks, fallback.ItemId, fallback.Count);
        }
        // A season that owes nothing leaves the stored name alone, so the popup keeps the name of
        // the last one that did.
        if (owed.Count > 0)
        {
            Preferences.SetText(UnclaimedRewardsKey, JsonWrapper.Serialize(totals));
            Preferences.SetText(UnclaimedPassNameKey, Table.seasonDisplayName);
        }
        if (fallbacks.Count > 0)
            Preferences.SetText(UnclaimedPackFallbacksKey, JsonWrapper.Serialize(fallbacks));
        // Nine keys are dropped, while 15 added to 12 kept earlier make 27. The reward list isn't
        // merged: the latest season's replaces the stored one.
        if (IsPremium && UserData.endlessBonusKeys >= LeastKeptKeys)
        {
            Preferences.SetInt(UnclaimedEndlessKeysKey, Preferences.GetInt(UnclaimedEndlessKeysKey) + UserData.endlessBonusKeys);
            Preferences.SetText(UnclaimedEndlessRewardsKey, JsonWrapper.Serialize(UserData.liveOpsRewards ?? new()));
        }
        return ZelqResult.Success;

        // The gold frame is left out of the premium track, since ResetEvent takes that item from
        // the wallet when a season is reset.
        IEnumerable<RewardInfo> Owed(SeasonPassTierData tier, bool isPremium) => IsOwed(tier, isPremium)
            ? CollectionRewardGate.Resolve(tier.RewardsOf(isPremium), true, CollectionRewardGate.CanReceiveEnergyBall(), false)!
                .Where(reward => !isPremium || reward.ItemId != GoldFrameItem)
            : [];
    }

    /// <summary>
    /// Removing empty entries makes an empty text give no seasons instead of one blank.
    /// </summary>
    static string[] SettledSeasons => Preferences.GetText(SettledSeasonsKey).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// A season that is still current by date isn't noted, so it can go on. For a noted one,
    /// ResetEvent marks the first free reward as already taken. Union keeps a number from being
    /// listed twice.
    /// </summary>
    void NoteSettledSeason()
    {
        if (UserData.HasData && UserData.seasonNumber != GetCurrentSeasonNumber())
            Preferences.SetText(SettledSeasonsKey, string.Join(',', SettledSeasons.Union([$"{UserData.seasonNumber}"])));
    }

    /// <summary>
    /// Shows nothing itself: it leaves the notice for the lobby, and the season number that the
    /// later grant passes on.
    /// </summary>
    public ZelqResult CheckShowSeasonEndPopup()
    {
        if (!UserData.HasData)
            return ZelqResult.Success;
        Preferences.SetText(EndNoticeKey, UserData.tableName);
        Preferences.SetInt(LastSeasonKey, UserData.seasonNumber);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Null means no totals could be read, while an empty list is possible too. Nothing stored is
    /// changed here.
    /// </summary>
    public static List<RewardInfo>? ReadUnclaimedRewards()
    {
        if (ReadTotals(UnclaimedRewardsKey) is not { } totals)
            return null;
        // Either the packs or their fallbacks are paid, not both. Totals of one pack and 50 coins,
        // with a fallback of 100 coins, give the pack and 50 coins, or 150 coins if packs can't be
        // received.
        var takesPacks = CollectionRewardGate.CanReceiveExternalPack();
        foreach (var (item, count) in takesPacks ? [] : ReadTotals(UnclaimedPackFallbacksKey) ?? [])
            Add(totals, item, count);
        return [.. totals.Where(total => takesPacks || !CollectionPackItem.IsPack(total.Key))
            .Select(static total => new RewardInfo(total.Key, total.Value))];
    }

    /// <summary>
    /// The stored keys are deleted only after both kinds of reward were given, so a false result
    /// leaves them for another try.
    /// </summary>
    public static bool GrantUnclaimedRewards(List<RewardInfo> rewardInfos, int seasonNumber)
    {
        const string place = "levelscene", reason = "seasonpass_unclaimed_rewards";
        using var oneSave = Preferences.Together();
        // A lookup gives an empty sequence for a missing key, so a list without profile items
        // needs no check of its own.
        var kinds = rewardInfos.ToLookup(static reward => reward.IsProfileFrame || reward.IsProfileAvatar);
        if (kinds[true].Any() && !RewardManager.TryGiveProfileRewards(TillowStatus.EARN, place, reason, seasonNumber, [.. kinds[true]]))
            return false;
        if (kinds[false].Any() && !RewardManager.TryGiveRewards(TillowStatus.EARN, place, reason, [.. kinds[false]]))
            return false;
        DeleteUnclaimedRewardKeys();
        Wallet.Save();
        return true;
    }

    public static void DeleteUnclaimedRewardKeys() => Delete(UnclaimedRewardsKey, UnclaimedPackFallbacksKey, UnclaimedPassNameKey);
    public static void DeleteUnclaimedEndlessKeys() => Delete(UnclaimedEndlessKeysKey, UnclaimedEndlessRewardsKey);

    /// <summary>
    /// A popup that closed normally still counts as failed if the grant didn't go through; other
    /// outcomes pass unchanged.
    /// </summary>
    public static PopupResult ResolveUnclaimedOutcome(PopupResult result, bool isGranted) =>
        result.IsClosed && !isGranted ? new(PopupOutcome.Failed, null) : result;

    /// <summary>The rewards are granted as soon as the popup shows.</summary>
    [SkipExecTimeCheck]
    public async Task<PopupResult> QueueUnclaimedRewardsAsync(Action? onShown)
    {
        if (!HasUnclaimedRewards)
            return UnclaimedNotShown;
        // Keys that hold nothing payable are deleted, or HasUnclaimedRewards would stay true and
        // lead here each time.
        if (ReadUnclaimedRewards() is not { Count: > 0 } rewards)
        {
            DeleteUnclaimedRewardKeys();
            return UnclaimedNotShown;
        }

        // These three are filled when the popup shows, after the claim options below have captured
        // them. Until the grant succeeds, the hand-off gives null and no reward animation gets
        // data.
        var isGranted = false;
        var coinsBefore = 0;
        IReadOnlyList<CollectionPendingPack>? packs = null;
        var shown = CollectionRewardGate.Resolve(rewards);
        var claim = new RewardChestNewPopup.ClaimOptions
        {
            handOffToRewardAnimation = () => isGranted
                ? new(RewardDrawerHolder.InDisplayOrder(shown), coinStartOverride: coinsBefore, collectionPacks: packs)
                : null,
        };
        var param = RewardsParam(shown, "Here are your unclaimed rewards!", UnclaimedPassName);
        param.claim = claim;
        var result = await Scene.QueueWithOutcomeAsync(nameof(RewardChestNewPopup), param, () =>
        {
            // Counted before the grant, so the animation can start from the old amount: with 200
            // coins and 50 granted, it starts at 200.
            coinsBefore = Wallet.GetItemCount(Common.ITEM_COIN);
            // The popup may have waited in the queue, so the stored keys are checked again, and
            // rewards already paid or deleted meanwhile aren't granted twice.
            packs = CollectionPackInbox.PacksOf(() =>
                isGranted = HasUnclaimedRewards && GrantUnclaimedRewards(rewards, Preferences.GetInt(LastSeasonKey)));
            onShown?.Invoke();
        });
        return ResolveUnclaimedOutcome(result, isGranted);
    }

    /// <summary>Rewards without a chest, below the name of a pass.</summary>
    internal static RewardChestNewPopup.Param RewardsParam(IReadOnlyList<RewardInfo> rewards, string text, string passName) => new(
        rewards, RewardChestNewPopup.TitleSpec.WithBanner("SeasonPassTitle", new(text), bannerText: new(passName)),
        RewardChestNewPopup.Body.None, RewardChestBase.EventType.None, rank: 1, useConfetti: false);

    /// <summary>
    /// Unlike the tier rewards, the keys aren't paid here when the popup shows. They are deleted
    /// once it has closed, and any other outcome keeps them.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task<PopupResult> QueueUnclaimedEndlessKeysAsync(Action? onShown)
    {
        var keys = Preferences.GetInt(UnclaimedEndlessKeysKey);
        if (keys < EndlessBonusPopup.MinKeyCount)
        {
            DeleteUnclaimedEndlessKeys();
            return UnclaimedNotShown;
        }
        var param = new EndlessBonusPopup.Param { IsUnclaimedBonus = true, UnclaimedKeys = keys, Rewards = ReadUnclaimedEndlessRewards() };
        var result = await Scene.QueueWithOutcomeAsync(nameof(EndlessBonusPopup), param, onShown);
        if (result.IsClosed)
            DeleteUnclaimedEndlessKeys();
        return result;
    }

    /// <summary>
    /// A count below the popup's minimum could no longer be shown, so the rest is deleted.
    /// Otherwise the count is written only while the key exists, so a late call can't bring back a
    /// deleted debt.
    /// </summary>
    public void UpdateUnclaimedEndlessKeys(int remainingKeys)
    {
        if (remainingKeys < EndlessBonusPopup.MinKeyCount)
            DeleteUnclaimedEndlessKeys();
        else if (HasUnclaimedEndlessKeys)
            Preferences.SetInt(UnclaimedEndlessKeysKey, remainingKeys);
        // Delete saves by itself, but the branch that writes a new count relies on this.
        Preferences.Save();
    }

    public static LiveOpsRewardConfig.SavedRewards? ReadUnclaimedEndlessRewards() =>
        Json.Default.Read<LiveOpsRewardConfig.SavedRewards>(Preferences.GetText(UnclaimedEndlessRewardsKey));

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowUnclaimedRewardPopupIfExists()
    {
        // With the notice gone, ShowSeasonEndPopupIfPossible has nothing to show, so the player
        // isn't told of the same end twice.
        Preferences.Delete(EndNoticeKey);
        await QueueUnclaimedRewardsAsync(onShown: null);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowEndlessBonusPopupForUnclaimedKeysIfExists()
    {
        await QueueUnclaimedEndlessKeysAsync(onShown: null);
        return ZelqResult.Success;
    }

    /// <summary>
    /// Shows nothing once lastCheckedProgress has left -1.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowSeasonStartPopupIfPossible()
    {
        if (ShowSeasonPlayTutorial())
            await Scene.QueueAsync(
                nameof(SeasonPassPopup), new SeasonPassPopup.Param { from = "levelscene_start_new_season", how = How.START_EXPOSURE });
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowSeasonEndPopupIfPossible()
    {
        if (!Preferences.Has(EndNoticeKey))
            return ZelqResult.Success;
        // Read before the notice is deleted, and deleted before the wait, so a second call
        // meanwhile finds no notice.
        var ended = (false, Preferences.GetText(EndNoticeKey), Preferences.GetInt(LastSeasonKey));
        Preferences.Delete(EndNoticeKey);
        await Scene.QueueAsync(nameof(SeasonPassInfoPopup), ended);
        return ZelqResult.Success;
    }

    /// <summary>The pass wasn't opened yet this season.</summary>
    public bool ShowSeasonPlayTutorial() => HasSeason && UserData.lastCheckedProgress == -1;

    static Totals? ReadTotals(string key) =>
        EventRecords.Find<Totals>(key, errorText: "SeasonPassManager.ReadUnclaimedRewards::invalid saved data/");

    static void Add(Totals totals, string item, int count) => totals[item] = totals.GetValueOrDefault(item) + count;

    /// <summary>
    /// The keys also leave the snapshot of an unsent end. Otherwise TakeBackUnsentEnd could restore
    /// rewards that were already paid.
    /// </summary>
    static void Delete(params string[] keys)
    {
        foreach (var key in keys)
            Preferences.Delete(key);
        ForgetOwedBefore(keys);
        Preferences.Save();
    }
}
