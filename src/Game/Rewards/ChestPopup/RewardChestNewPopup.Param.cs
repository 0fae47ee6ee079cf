namespace Orbolo;

// What a feature asks of the popup.
public partial class RewardChestNewPopup
{
    public enum Body { Chest = 0, GiftBox = 1, None = 2, FlyIn = 3 }

    public enum TitleStyle { TextOnly = 0, WithBanner = 1, EpisodeMilestone = 2, WithBannerIcon = 3 }

    public enum FlyPath { Straight = 0, Curve = 1 }

    /// <param name="rank">For skins that have several chests.</param>
    /// <param name="flyFrom">Where the rewards of <see cref="Body.FlyIn"/> come from.</param>
    /// <param name="flyPath">Null for the tuning's choice.</param>
    public class Param(
        IReadOnlyList<RewardInfo> rewards, TitleSpec title, Body body = Body.Chest,
        RewardChestBase.EventType chestSkin = RewardChestBase.EventType.None, int rank = 1, bool useConfetti = false,
        ChestLook? chestLook = null, ChestHandoff? handoff = null, ClaimOptions? claim = null,
        Action<RewardDrawer, RewardInfo>? onDrawerDrawn = null, IReadOnlyList<FlySource>? flyFrom = null, Action? onFlyStart = null,
        FlyPath? flyPath = null, Action? onConfetti = null)
    {
        public IReadOnlyList<RewardInfo> rewards = rewards;
        public TitleSpec title = title;
        public Body body = body;
        public RewardChestBase.EventType chestSkin = chestSkin;
        public int rank = rank;
        public bool useConfetti = useConfetti;
        public ChestLook? chestLook = chestLook;
        public ChestHandoff? handoff = handoff;
        public ClaimOptions? claim = claim;
        public Action<RewardDrawer, RewardInfo>? onDrawerDrawn = onDrawerDrawn;
        public IReadOnlyList<FlySource>? flyFrom = flyFrom;
        public Action? onFlyStart = onFlyStart;
        public FlyPath? flyPath = flyPath;
        public Action? onConfetti = onConfetti;
    }

    /// <summary>What stands above the rewards.</summary>
    /// <param name="title">The main line without a banner, and of a milestone.</param>
    /// <param name="bannerName">The name of a template.</param>
    /// <param name="bannerText">Written into the banner's own title.</param>
    /// <param name="main">The main line below a banner.</param>
    [NonTryCatchable]
    public readonly record struct TitleSpec(
        TitleStyle style, StringWrapper? title = null, string? bannerName = null, StringWrapper? bannerText = null,
        Action<GameObject>? configureBanner = null, StringWrapper? main = null, StringWrapper? sub = null, Sprite? icon = null)
    {
        public static TitleSpec TextOnly(StringWrapper? title, StringWrapper? sub = null) => new(TitleStyle.TextOnly, title, sub: sub);

        public static TitleSpec WithBanner(
            string? bannerName, StringWrapper? main = null, StringWrapper? sub = null, StringWrapper? bannerText = null,
            Action<GameObject>? configureBanner = null) =>
            new(TitleStyle.WithBanner, null, bannerName, bannerText, configureBanner, main, sub);

        public static TitleSpec Rank(string? bannerName, int rank, Action<GameObject>? configureBanner = null)
        {
            var place = LocalizedStringFormatter.Format("You finished in {0} place!", LocalizationUtility.GetOrdinalText(rank));
            return WithBanner(bannerName, new("Congratulations!"), new(place, isLocalized: true), configureBanner: configureBanner);
        }

        public static TitleSpec EpisodeMilestone(
            StringWrapper? title, string? ribbonName, StringWrapper? number, StringWrapper? sub = null) =>
            new(TitleStyle.EpisodeMilestone, title, ribbonName, number, sub: sub);

        public static TitleSpec WithBannerIcon(
            string? bannerName, Sprite? icon, StringWrapper? main = null, StringWrapper? sub = null, StringWrapper? bannerText = null,
            Action<GameObject>? configureBanner = null) =>
            new(TitleStyle.WithBannerIcon, null, bannerName, bannerText, configureBanner, main, sub, icon);
    }

    /// <summary>A chest of the caller's own, in place of a skin.</summary>
    public class ChestLook
    {
        /// <summary>Empty for the skin's.</summary>
        public string? templateName;
        public Sprite? capOpen, capClose, body;

        /// <summary>A state of the template's animator; empty for the usual opening.</summary>
        public string? clipState;

        /// <summary>Seconds from the start of that state: where it begins to play, and when the chest is open.</summary>
        public float clipStartSeconds, openSeconds;

        /// <summary>Played when the chest is posed, unless the state plays it later.</summary>
        public string? lidSound;
        public string? openStartSound, openEndSound;
    }

    /// <summary>The caller's own chest turns into the popup's. Times are seconds from the start of the opening state.</summary>
    public class ChestHandoff
    {
        /// <summary>Hears the popup's order, to lift its chest above it.</summary>
        public Action<int>? onSortingOrder;

        /// <summary>The popup's chest appears after it.</summary>
        public Func<Task>? waitSource;

        /// <summary>Now the caller hides its chest.</summary>
        public Action? releaseSource;

        /// <summary>The four corners of the caller's chest body, in the world.</summary>
        public Vector3[]? sourceBodyCorners;

        /// <summary>A light behind the chest, with its place and scale in the world.</summary>
        public GameObject? lightTemplate;
        public Vector3? lightPosition, lightScale;
        public float lightSeconds;
        public string? lightSound;

        public float curtainSeconds, moveStartSeconds;

        /// <summary>The way home takes this part of what is left of the state.</summary>
        public float arriveRatio = .35f;
        public Ease moveEase = Ease.OutCubic;
    }

    /// <summary>What happens when the player claims, in this order.</summary>
    public class ClaimOptions
    {
        public Action? payOnClaim;

        /// <summary>False closes the popup as not claimed.</summary>
        public Func<bool>? tryPayOnClaim;
        public bool hideTitleTextOnClaim;

        /// <summary>The popup closes, and the rewards fly over what lies behind it.</summary>
        public Func<RewardAnimationPopup.Param?>? handOffToRewardAnimation;

        /// <summary>One frame, name decoration or emblem stays behind for this last step.</summary>
        public Func<FrameClaimContext, Task>? claimFrameAsync;
    }

    /// <param name="centerPosition">The middle of the rewards, in the world.</param>
    /// <param name="descText">The main line of the title.</param>
    /// <param name="waitButtonAsync">Shows the button with the text of this key, until it is pressed.</param>
    public readonly record struct FrameClaimContext(
        RewardDrawer drawer, RewardInfo reward, ProfileBanner profileBanner, Canvas canvas, Vector3 centerPosition, Label descText,
        CancellationToken token, Func<string, Task>? waitButtonAsync = null);

    /// <summary>Where in the world a reward stood on the caller's screen.</summary>
    [NonTryCatchable]
    public readonly record struct FlySource(string itemId, Vector3 position, Vector3? lossyScale = null)
    {
        public static List<FlySource> AllFrom(IEnumerable<RewardInfo> rewards, Transform from, bool useScale = false) =>
            [.. rewards.Select(reward => new FlySource(reward.ItemId, from.Position, useScale ? from.WorldScale : null))];
    }
}
