/*
 * Defines the small synchronous steps that settle seasons, join events and start timers when an
 * entry begins. BeginExposureSession builds them anew each time and hands them to AutoJoinService
 * with the entry's context and ledger, before it creates the popup runner, so the plan meets
 * events that are already up to date. The steps keep no state of their own: they work on the event
 * managers, and most ignore both arguments. A fault that gets out of a step and the service ends
 * in BeginExposureSession's catch, and the entry goes on without a plan.
 */
using static ZelqPlatform.BandChest.BandChestManager;

namespace Orbolo;

// What brings the events up to date on every entry, before the plan is made: seasons are settled, events joined, timers started.
public partial class LevelSceneHandler
{
    internal static IEntryStep[] BuildExposureEntrySteps() =>
    [
        new MoonMigrationEntryStep(),
        new CollectionEntryStep(),
        new GoldenSeasonSettlement(),
        new QuestSeasonEntryStep(),
        new SeasonDashEntryStep(),
        new CollectEventEntryStep(),
        new TeamChestEntryStep(),
        new BlastMineStaleClaimReset(),
        new PassSaleTimerStart(),
        new OfferTriggerEntryStep(),
        new DigMartEntryStep(),
        new MergeJoinEntryStep(),
    ];

    [NonTryCatchable]
    sealed class MoonMigrationEntryStep : IEntryStep
    {
        public string Name => "ToTheMoon.Migration";

        public void Run(EntryContext context, ExposureLedger ledger) => ToTheMoonManager.Instance.MigrateUpdateUserOnEntry();
    }

    [NonTryCatchable]
    sealed class CollectionEntryStep : IEntryStep
    {
        public string Name => "Collection.SeasonSyncAndReceive";

        public void Run(EntryContext context, ExposureLedger ledger)
        {
            // Saves only if a handled notice was really cleared. When the save fails, the reload
            // drops the change in memory too, so memory and storage agree and the next entry
            // clears the notice again.
            if (CollectionClearHandledEndNotice(CollectionManager.Data, ledger) && CollectionManager.Save().HasError())
            {
                CollectionManager.Reload();
                DebugWrapper.LogError("LevelSceneHandler::CollectionEntryStep 처리한 시즌 종료 안내 정리 저장 실패 — 다음 진입에 다시 지운다");
            }
            // One moment serves the check and both Sync calls, so a season boundary can't fall
            // between them and give two different answers.
            var now = TimeHelper.NowUtc;
            // Badges from teammates still count for the season that ends.
            if (CollectionManager.Data.pendingReceives is { Count: > 0 } && CollectionSeasonFlow.IsSeasonEnding(now))
                CollectionReceive.ProcessPending();
            // The next season may begin as the last one ends.
            if (CollectionSeasonFlow.Sync(now) == CollectionSeasonNotice.End)
                CollectionSeasonFlow.Sync(now);
            CollectionPackInbox.SweepWallet();
            // Not awaited, because Run is synchronous. The step may return, and the plan be made,
            // before the receiving is done.
            CollectionReceive.ReceiveAsync().Forget();
        }
    }

    [NonTryCatchable]
    sealed class GoldenSeasonSettlement : IEntryStep
    {
        public string Name => "Golden.SeasonSettlement";

        public void Run(EntryContext context, ExposureLedger ledger)
        {
            // Reset on every entry, whether or not a season is settled below, so a skip lasts no
            // longer than the next entry.
            CoinDashManager.SkipIntroPopupOnce = false;
            // The banner is redrawn only when a season was settled, and only if an overlay is
            // there to draw it.
            if (CoinDashManager.SettleLastSeason())
                CurrentOverlay.Live()?.RefreshCoinDashBanner();
        }
    }

    [NonTryCatchable]
    sealed class QuestSeasonEntryStep : IEntryStep
    {
        public string Name => "Quest.SeasonSettleAndJoin";

        public void Run(EntryContext context, ExposureLedger ledger)
        {
            if (DailyQuestManager.SettleSeasonOnEntry())
                CurrentOverlay.Live()?.RefreshDailyQuestBanner();
            // Comes after the settlement, so that a join is judged by the season that holds now.
            // It runs even when nothing was settled.
            DailyQuestManager.LogJoinIfNew();
        }
    }

    [NonTryCatchable]
    sealed class SeasonDashEntryStep : IEntryStep
    {
        public string Name => "SeasonDash.BoundaryAndJoin";

        public void Run(EntryContext context, ExposureLedger ledger)
        {
            // The order matters: the old season is settled, the new one is checked, and then the
            // banner is drawn from the result. The two calls after this block run on every entry.
            if (SeasonalDash.SettleEndedSeason())
            {
                SeasonalDash.CheckSeasonalDash();
                // The banners were drawn before he joined.
                RewardLobby.Page.Live()?.overlayHandler.RefreshSeasonalDashBanner();
            }
            SeasonalDash.DropUngrantableUnclaimed();
            SeasonalDash.LogJoinIfNew();
        }
    }

    [NonTryCatchable]
    sealed class CollectEventEntryStep : IEntryStep
    {
        public string Name => "CollectEvent.AutoJoin";

        /// <summary>
        /// The ledger tells whether this event's unlock popup is queued, and AutoJoin gets the
        /// answer. The key must be the one that the unlock lane uses.
        /// </summary>
        public void Run(EntryContext context, ExposureLedger ledger) =>
            CollectEventManager.Instance.AutoJoin(ledger.IsUnlockQueued(CollectEventUnlockKey));
    }

    [NonTryCatchable]
    sealed class TeamChestEntryStep : IEntryStep
    {
        public string Name => "TeamChest.Entry";

        public void Run(EntryContext context, ExposureLedger ledger)
        {
            var chest = BandChestManager.Instance;
            // Read once, so that both decisions below rest on the same state.
            var state = chest.managerState;
            // In these three states PreEventID keeps its earlier value; in any other it takes the
            // current event's id.
            if (state is not (BandChestManagerState.Disconnected or BandChestManagerState.LowLevel or BandChestManagerState.UnknownError))
                chest.PreEventID = chest.State.EventId;
            // Narrower than the check above: other states may update the id, but only Stable logs
            // a join. The reward query below starts in every state.
            if (state == BandChestManagerState.Stable)
                chest.SendJoinLog(isForcePopup: false, "auto");
            TeamChestSeasonStatus.Instance.BeginRewardQuery();
        }
    }

    [NonTryCatchable]
    sealed class BlastMineStaleClaimReset : IEntryStep
    {
        public string Name => "BlastMine.StaleClaimReset";

        public void Run(EntryContext context, ExposureLedger ledger) => BlastMineManager.Instance.ConsumeJustClaimedStaleRound();
    }

    [NonTryCatchable]
    sealed class PassSaleTimerStart : IEntryStep
    {
        public string Name => "Pass.SaleTimerStart";

        public void Run(EntryContext context, ExposureLedger ledger) => StartPassSaleIfEligible();
    }

    /// <summary>Asking for the offers starts the hours of those that coming to the lobby opens.</summary>
    [NonTryCatchable]
    sealed class OfferTriggerEntryStep : IEntryStep
    {
        public string Name => "Product.OfferTrigger";

        public void Run(EntryContext context, ExposureLedger ledger)
        {
            // An entry with ordinal 1 doesn't ask for offers, while 2 and later do. A login that
            // replaces the data on a day with an entry reuses that entry's number, so after entry
            // 1 it doesn't ask either.
            if (context.Ordinal >= 2)
                LobbyOffers();
        }
    }

    [NonTryCatchable]
    sealed class DigMartEntryStep : IEntryStep
    {
        public string Name => "DigMart.RoundAndJoin";

        public void Run(EntryContext context, ExposureLedger ledger)
        {
            // For both managers the timer is checked before the join log goes out, so the log
            // follows the round as it stands after the check.
            GemDigManager.Instance.CheckTimer();
            GemDigManager.Instance.SendAutoJoinLog();
            TidyMartManager.Instance.CheckTimer();
            TidyMartManager.Instance.SendAutoJoinLog();
        }
    }

    [NonTryCatchable]
    sealed class MergeJoinEntryStep : IEntryStep
    {
        public string Name => "Merge.Join";

        public void Run(EntryContext context, ExposureLedger ledger)
        {
            // The pattern also fails on a null Instance, so nothing is logged without a manager,
            // below the level or with the timer stopped.
            if (MergeManager.Instance is { IsAvailableLevel: true, IsTimerRunning: true })
                MergeLogHelper.SendEntryJoin();
        }
    }
}
