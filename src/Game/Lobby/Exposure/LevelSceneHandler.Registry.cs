/*
 * Turns the force popup manager's list into the registry that the lobby's plan goes by.
 * BuildExposureRegistry passes one list through all builders, which find rows by key and replace,
 * move or insert around them, so a builder must run after those whose rows it names. The lanes are
 * put in order at the very end. BuildExposureUnlockRules stands apart: it pairs unlock keys with
 * levels, and the unlock rows are asked only while those same keys wait in the ledger.
 */
namespace Orbolo;

// Puts the registry together. It begins with the older popup methods; each feature then puts its own rows in their place.
public partial class LevelSceneHandler
{
    /// <summary>For what follows a won level's gains.</summary>
    static readonly LaneRule PostGainRule = new(PopupKind.Progress, MinOrdinal: 2, HoldIfEarly: true);

    /// <summary>
    /// Needs forcePopupManager to be set already. Each call starts over and returns a list of its
    /// own.
    /// </summary>
    [NonTryCatchable]
    internal IReadOnlyList<PopupRegistration> BuildExposureRegistry()
    {
        // The spread copies the rows into a new list, so inserting and removing below leaves the
        // manager's own collection as it was.
        List<PopupRegistration> registry = [.. forcePopupManager!.BuildLegacyRegistry()];
        AddLeagueSources(registry);
        InsertAfter(
            registry, "ShowNoticePopup", new(YulmarKey, PopupKind.Mandatory, true, CustomYulmarHelper.Mailbox, CustomYulmarHelper.Mailbox));
        // The mailbox was just put behind the notice, so this gives notice, mailbox, welcome-back.
        // Moved before the mailbox exists, the row would stay where it was and an error would be
        // logged.
        MoveAfter(registry, "ShowWelcomebackPopup", YulmarKey);
        // These three calls build a chain in front of the update notice: StoreUpdateReward,
        // GooglePlay.CoinReward, GooglePlay.ProfileReward, UserSurveyReward, ShowUpdatePopup. Each
        // link looks for the key before it, so the calls can't change places.
        AddStoreUpdateReward(registry);
        AddGooglePlayReward(registry);
        AddUserSurveyReward(registry);
        ReplaceMandatorySources(registry);
        ApplyOutOfStageRemovals(registry);

        // Both slots are never due by themselves: their test is false and their step reports that
        // nothing was shown. Added first, they hold places ahead of the rush and league rows
        // below.
        registry.Add(SlotRow("ShowVantrelRaceProgressForGain", PopupKind.Progress));
        registry.Add(SlotRow("ShowStarRaceProgressForGain", PopupKind.Progress));
        registry.Add(
            PostGainRow("ShowSeasonalRushResultPopup", ShowRushTopRankAsync, BannerPostGainKind.SeasonalRush, PostGainRule, IsRushPlay));
        // Due only on the return from a won level, and only if the league banner has a gain to
        // show. IsLeaguePlay reads from the closed popup's result whether the player wants to
        // play.
        registry.Add(
            PostGainRow("ShowLeagueResultPopup", ShowLeagueCollectionAsync, BannerPostGainKind.League, PostGainRule, IsLeaguePlay));

        // Later builders place their rows beside those of earlier ones.
        AddBlastMineRows(registry);
        AddShowdownMoonlitRows(registry);
        AddRushRows(registry);
        AddRaceRows(registry);
        AddTeamRows(registry);
        AddPulseCarnivalMoonRows(registry);
        AddWipeUpRows(registry);
        AddDigMartRows(registry);
        AddMergeLuckyDrawRows(registry);
        AddCollectEventRows(registry);
        AddGoldenRows(registry);
        AddQuestRows(registry);
        AddSeasonDashRows(registry);
        AddProductRows(registry);
        AddCollectionRows(registry);
        // Comes after the builders, so a managed event's popups stand behind the rows that those
        // have put in the same lane.
        foreach (var manager in Director.ManagedEvents)
            AppendToLane(registry, manager.LobbyPopups);

        // Has to be last. Add puts rows at the end of the whole list, and AppendToLane puts the
        // first row of an empty lane at the very front, so until here the lanes may lie out of
        // order.
        OrderExposureLanes(registry);
        return registry;
    }

    /// <summary>
    /// Only fixes the order of two builders. Where both append to the same lane, the chest's rows
    /// stand before the battle's, because AppendToLane goes behind what is already there.
    /// </summary>
    [NonTryCatchable]
    void AddTeamRows(List<PopupRegistration> registry)
    {
        AddTeamChestRows(registry);
        AddTeamBattleRows(registry);
    }

    [NonTryCatchable]
    void AddPulseCarnivalMoonRows(List<PopupRegistration> registry)
    {
        AddPulseRows(registry);
        AddCarnivalRows(registry);
        AddMoonRows(registry);
    }

    [NonTryCatchable]
    void AddDigMartRows(List<PopupRegistration> registry)
    {
        AddDigRows(registry);
        AddMartRows(registry);
    }

    [NonTryCatchable]
    void AddMergeLuckyDrawRows(List<PopupRegistration> registry)
    {
        AddMergeRows(registry);
        AddLuckyDrawRows(registry);
    }

    /// <summary>Three older rows that no season of theirs brings up any more: one goes, two become unlocks.</summary>
    [NonTryCatchable]
    void ApplyOutOfStageRemovals(List<PopupRegistration> registry)
    {
        // Both names serve twice: as the key of the row and as the key that the unlock rules queue
        // in the ledger. They must match BuildExposureUnlockRules to the letter, or IsUnlockQueued
        // stays false and the popup never comes.
        const string fountain = "ShowCoinDashIntroPopup", quests = "ShowDailyQuestRewardOrFirstPopup";
        RemoveRows(registry, "QueueSeasonPassPopup");
        // Being queued isn't enough: the feature must also be available at that moment. Rebuild
        // leaves the row's lane, place and need of the server alone.
        Rebuild(registry, fountain, () => IsUnlockQueued(fountain) && CoinDashManager.IsAvailable(), ShowCoinDashFirstSeasonAsync);
        // Unlike Rebuild, this makes a new row in the Unlock lane. Only the place and ServerBacked
        // carry over from the old one, so anything else it had must be added here.
        ReplaceRow(registry, quests, old =>
            Row(quests, PopupKind.Unlock, () => IsUnlockQueued(quests) && DailyQuestManager.CanOpenMainPopup(), ShowQuestUnlockNoticeAsync)
            with { ServerBacked = old.ServerBacked });
    }

    /// <summary>Only keeps a place for a later builder.</summary>
    static PopupRegistration SlotRow(string key, LaneRule rule) =>
        Row(key, rule, static () => false, static _ => Task.FromResult(ExposureNotShown)) with { ServerBacked = true };

    /// <summary>Due after a won level whose gains have given a banner something to show.</summary>
    PopupRegistration PostGainRow(
        string name, Func<Action, Task<PopupResult>> show, BannerPostGainKind kind,
        LaneRule rule, Func<PopupResult, bool>? isPlayPressed) =>
        Row(name, rule, context => PopupEvaluation.ReadyIf(context.Kind == EntryKind.ReturnWin && WillShowBannerPostGain(kind)), show,
            isPlayPressed)
        with { ServerBacked = true };

    /// <summary>Made anew for every entry: the levels follow the live-ops document.</summary>
    [NonTryCatchable]
    internal static UnlockRule[] BuildExposureUnlockRules() =>
    [
        new("ShowCoinDashIntroPopup", CoinDashData.UnlockLevel),
        new("ShowDailyQuestRewardOrFirstPopup", DailyQuestLiveOpsConfig.UnlockLevel),
        new(TeamChestUnlockKey, BandChestManager.ChestUnlockLevel),
        new(TeamBattleUnlockKey, TeamBattleHelper.UnlockLevel),
        new(RushUnlockKey, VantrelRushHelper.UnlockLevel),
        new(CarnivalUnlockKey, CarnivalMidwayManager.Instance.UnlockLevel),
        new(MoonUnlockKey, ToTheMoonManager.Instance.UnlockLevel),
        new(PulseUnlockKey, AncientPulseManager.Instance.UnlockLevel),
        new(ShowdownUnlockKey, ShowdownLiveManager.Instance.UnlockLevel),
        new(MoonlitUnlockKey, MoonlitHarvestManager.Instance.UnlockLevel),
        new(BlastMineUnlockKey, BlastMineManager.Instance.UnlockLevel),
        new(WipeUpUnlockKey, WipeUpManager.Instance.UnlockLevel),
        new(RaceVantrelUnlockKey, VantrelRaceHelper.UNLOCK_LEVEL),
        new(RaceStarUnlockKey, StarRaceHelper.UNLOCK_LEVEL),
        new(DigUnlockKey, GemDigManager.Instance.UnlockLevel),
        new(MartUnlockKey, TidyMartManager.Instance.UnlockLevel),
        new(MergeUnlockKey, MergeManager.Instance.UnlockLevel, static () => MergeManager.Instance.UserData?.tutorialCompleted == true),
        new(CollectEventUnlockKey, CollectEventManager.Instance.UnlockLevel),
    ];
}
