namespace Orbolo;

/// <summary>The table "RewardPopupTuning": times in seconds, places and gaps in units, and scales of the reward chest popup.</summary>
public class RewardPopupTuning
{
    /// <summary>How the banner of a name stands in the title.</summary>
    [Serializable]
    public class BannerScale
    {
        public string bannerName = "";
        public float scale = 1;
        public Vector2 offset;
    }

    static RewardPopupTuning? shipped;

    public float sequenceStartDelay = .1f, chestAppearGap = .15f, claimButtonDelay = .3f;
    public float titleStartScale, titleAppearDuration = .35f;
    public List<BannerScale?> bannerScales = [];

    // Where the cells stand
    public float rewardsCenterY = 35, rewardsTopY = 295, rewardsBelowTitleGap = 55, rewardsMinTitleGap = 30, noChestRewardsCenterY;
    public float avatarProfileScale = .6f;
    public Vector2 cellSpacing = new(112.5f, 100);
    public float emphasisRowGap = -20, keptEmphasisRowExtraGap = 5;

    // How large they are
    public float coinCountTextScaleAt2 = .8f, emblemScaleRatio = .8f;
    public float rewardScaleLarge = 2, rewardScaleLargeEmphasis = 2.25f, rewardScaleSmall = 1.35f, rewardScaleSmallEmphasis = 2;
    public float largeRowSpacingX = .9f, shrunkRewardScaleBoost = 1.4f;

    // How they pop
    public float itemStartScale = .2f, itemPopDuration = .13f, itemOvershoot = .05f, itemSettleDuration = .17f, itemStagger = .03f;

    // How they fly in
    public float flyInDuration = .6f, flyInCurveHeight = 132.6f, flyInBendPosition = .421f, flyInBendSharpness = .28f,
        flyInStartScale = .6f;
    public bool flyInStraight = true;
    public float flyInStraightWithinX = 80, straightFlyInDuration = .5f;
    public Ease straightFlyInEase = Ease.OutCubic;

    // Chests and gift boxes
    public float giftBoxItemStagger, chestOpenSeconds = 1.3f, giftBoxOpenSeconds = 1.0667f, giftBoxCenterOffsetY = 60;
    public float chestAppearScale = 2, chestOpenedScale = 1.2f, chestOpenScaleDuration = .3f, chestOpenDropY = 10;
    public float customChestOpenedScaleRatio = .65f;

    public float confettiDelay = -.15f;
    public float emblemRowSpacing = 1.4f, nameDecoRowSpacing = 1.4f, frameRowSpacing = 1.4f;
    public float weakGlowAlpha = .53f;

    /// <summary>What the table leaves out is as it stands here.</summary>
    internal static RewardPopupTuning Shipped =>
        shipped ??= Json.Fields.TryRead<RewardPopupTuning>(DataFile.Load(nameof(RewardPopupTuning)), out var read) && read is not null
            ? read
            : new();

    public BannerScale? FindBanner(string? bannerName) => bannerScales.Find(entry => entry is not null && entry.bannerName == bannerName);

    public float? GetBannerScale(string? bannerName) => FindBanner(bannerName)?.scale;

    public Vector2 GetBannerOffset(string? bannerName) => FindBanner(bannerName)?.offset ?? Vector2.Zero;
}
