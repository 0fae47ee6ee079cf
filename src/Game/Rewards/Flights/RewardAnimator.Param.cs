namespace Orbolo;

public partial class RewardAnimator
{
    /// <summary>What flies, from where and to where.</summary>
    public class Param
    {
        /// <summary>The animator makes cells for them.</summary>
        public IReadOnlyList<RewardInfo>? Rewards { get; set; }

        /// <summary>Cells that stand on the screen already, and fly themselves.</summary>
        public IReadOnlyList<RewardDrawer>? ExistingDrawers { get; set; }

        public Transform? StartTr;
        public Transform? ItemEndTr, CoinEndTr, ProfileEndTr;

        /// <summary>Called for each coin that arrives.</summary>
        public Action? EndCallback;

        /// <summary>Called for each frame that arrives.</summary>
        public Action? ProfileEndCallback;

        /// <summary>Only carried for the caller.</summary>
        public float BaseScale;

        /// <summary>Counts up to what the wallet holds.</summary>
        public CoinStatusBarHandler? CoinStatusBarHandler;

        /// <summary>Milliseconds before the flight begins.</summary>
        public int StayInterval;
        public bool UseGlow, InitialSpeedUp, HideText;
        public float CoinEndScaleFactor;

        /// <summary>With them, badge packs fly and open without a show; without them they stay, and are presented afterwards.</summary>
        public IReadOnlyList<CollectionPendingPack>? CollectionPacks;

        /// <summary>Milliseconds between the last coin's arrival and the packs; negative for no wait.</summary>
        public int PackDelayAfterCoins;

        /// <summary>New cells spread into a row above their start.</summary>
        public float SpreadSpacing, SpreadRise;

        /// <summary>A target of its own for an item.</summary>
        public Func<string, Transform?>? ItemEndOf;
        public Action<string>? OnItemArrived;
        public Action? OnMoveStart;

        /// <summary>Where new cells of items stand when there is no start.</summary>
        public Transform? ItemOriginTr;

        public Param(
            IReadOnlyList<RewardDrawer> existingDrawers, Transform? itemEndTr, Transform? coinEndTr, Transform? profileEndTr,
            CoinStatusBarHandler? coinStatusBarHandler, Action? endCallback = null, Action? profileEndCallback = null, float baseScale = 0,
            int stayInterval = 500, bool useGlow = false, bool initialSpeedUp = false, bool hideText = false,
            float coinEndScaleFactor = .5f,
            IReadOnlyList<CollectionPendingPack>? collectionPacks = null, int packDelayAfterCoins = -1)
        {
            ExistingDrawers = existingDrawers;
            ItemEndTr = itemEndTr;
            CoinEndTr = coinEndTr;
            ProfileEndTr = profileEndTr;
            CoinStatusBarHandler = coinStatusBarHandler;
            EndCallback = endCallback;
            ProfileEndCallback = profileEndCallback;
            BaseScale = baseScale;
            StayInterval = stayInterval;
            CoinEndScaleFactor = coinEndScaleFactor;
            UseGlow = useGlow;
            InitialSpeedUp = initialSpeedUp;
            HideText = hideText;
            CollectionPacks = collectionPacks;
            PackDelayAfterCoins = packDelayAfterCoins;
        }

        public Param(
            IReadOnlyList<RewardInfo> rewards, Transform? startTr, Transform? itemEndTr, Transform? coinEndTr, Transform? profileEndTr,
            CoinStatusBarHandler? coinStatusBarHandler, Action? endCallback = null, Action? profileEndCallback = null, float baseScale = 0,
            int stayInterval = 500, bool useGlow = false, bool initialSpeedUp = false, bool hideText = false,
            float coinEndScaleFactor = .5f,
            IReadOnlyList<CollectionPendingPack>? collectionPacks = null, int packDelayAfterCoins = -1, float spreadSpacing = 0,
            float spreadRise = 0, Func<string, Transform?>? itemEndOf = null, Action<string>? onItemArrived = null,
            Action? onMoveStart = null, Transform? itemOriginTr = null)
            : this(existingDrawers: null!, itemEndTr, coinEndTr, profileEndTr, coinStatusBarHandler, endCallback,
                profileEndCallback, baseScale,
                stayInterval, useGlow, initialSpeedUp, hideText, coinEndScaleFactor, collectionPacks, packDelayAfterCoins)
        {
            Rewards = CollectionRewardGate.Resolve(rewards);
            StartTr = startTr;
            ItemOriginTr = itemOriginTr;
            SpreadSpacing = spreadSpacing;
            SpreadRise = spreadRise;
            ItemEndOf = itemEndOf;
            OnItemArrived = onItemArrived;
            OnMoveStart = onMoveStart;
        }
    }
}
