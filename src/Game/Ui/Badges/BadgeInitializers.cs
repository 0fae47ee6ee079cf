/*
 * Binds each feature's dot to the path that it watches. On creation the base class hands the path
 * to the Badge on the same object, which from then on counts what BadgeManager holds there. Paths
 * are compared part by part and exactly, so a path here must be spelled just as the feature that
 * sets the dot spells it.
 */
namespace Orbolo;

// The dots of the features, each with the path that it watches. An event's dot stands under "EventTab", whose button shows them all.

public class AncientPulseBadgeInitializer() : RedDotInitializer("EventTab/AncientPulse");
/// <summary>
/// The path starts at "AncientPulse", not at "EventTab", so this dot doesn't light the event tab's
/// button.
/// </summary>
public class AncientPulseInviteBadgeInitializer() : RedDotInitializer("AncientPulse/Invite");
public class BandChestBadgeInitializer() : RedDotInitializer("EventTab/TeamChest");
/// <summary>
/// The number is that of the path's ends. "Band/Gift" alone shows 1; with "Band/Gift/a" and
/// "Band/Gift/b" set it shows 2, as the path itself no longer counts.
/// </summary>
public class BandGiftBadgeInitializer() : RedDotInitializer("Band/Gift", showsCount: true);
public class BubbleRecyclerGuideBadgeInitializer() : RedDotInitializer("BubbleRecyclerGuide");
public class CarnivalMidwayBadgeInitializer() : RedDotInitializer("EventTab/CarnivalMidway");
public class CollectEventBadgeInitializer() : RedDotInitializer("EventTab/CollectEvent");
public class CollectionBadgeInitializer() : RedDotInitializer("Collection/Tab");
public class CollectionStarRewardBadgeInitializer() : RedDotInitializer("Collection/StarRewards");
public class EndlessBonusBadgeInitializer() : RedDotInitializer("EndlessBonus");
public class FrameTabInitializer() : RedDotInitializer(ProfileManager.FrameTabBadgePath);
public class FreeCoinBadgeInitializer() : RedDotInitializer("EventTab/FreeCoins");
public class GemDigBadgeInitializer() : RedDotInitializer("EventTab/GemDig");
public class LeagueBadgeInitializer() : RedDotInitializer("EventTab/League");
public class LuckyBoxBadgeInitializer() : RedDotInitializer("EventTab/LuckyBox");
public class MergeBadgeInitializer() : RedDotInitializer("EventTab/Merge");
public class PiggyBankBadgeInitializer() : RedDotInitializer("PiggyBank");
public class ProfileBadgeInitializer() : RedDotInitializer("Profile");
public class SeasonPassBadgeInitializer() : RedDotInitializer("EventTab/SeasonPass", showsCount: true);
public class SeasonalDashBadgeInitializer() : RedDotInitializer("EventTab/SeasonalDash");
public class SeasonalRushBadgeInitializer() : RedDotInitializer("EventTab/SeasonalRush");
public class SnsBadgeInitializer() : RedDotInitializer("SeenSns");
public class StarRaceBadgeInitializer() : RedDotInitializer(StarRaceHelper.RootBadgePath);
public class StoreFreeCoinBannerBadgeInitializer() : RedDotInitializer("Store/FreeCoinBanner");
public class StoreFreeCoinIconBadgeInitializer() : RedDotInitializer("Store/FreeCoinIcon");
public class TidyMartBadgeInitializer() : RedDotInitializer("EventTab/TidyMart");
public class ToTheMoonBadgeInitializer() : RedDotInitializer("EventTab/ToTheMoon");

public class VantrelRaceBadgeInitializer() : RedDotInitializer(VantrelRaceHelper.RootBadgePath);

/// <summary>
/// Initialize reads the property, so this override wins over the root path that the base class
/// passes to its constructor.
/// </summary>
public class VantrelRaceRewardBadgeInitializer : VantrelRaceBadgeInitializer
{
    public override string BadgePath => VantrelRaceHelper.RewardBadgePath;
}

/// <summary>One set of the badge collection.</summary>
public class CollectionSetBadgeInitializer() : RedDotInitializer("", showsCount: true)
{
    [Bound(Optional = true)] internal int setIndex;

    /// <summary>
    /// Worked out at each read, so it follows setIndex; the empty path given to the constructor is
    /// never used.
    /// </summary>
    public override string BadgePath => CollectionBadgePath.Set(setIndex);

    /// <summary>
    /// OnCreate may already have bound the badge to the former index. Running Initialize again
    /// replaces that path and counts anew.
    /// </summary>
    public void SetSetIndex(int value)
    {
        setIndex = value;
        Initialize();
    }
}

public class WipeUpBadgeInitializer() : RedDotInitializer("EventTab/WipeUp/Reward", showsCount: true);

/// <summary>
/// Watches one branch only: another path below "EventTab/BlastMine" lights the event tab but not
/// this dot.
/// </summary>
public class BlastMineNoticeBadgeInitializer() : RedDotInitializer("EventTab/BlastMine/Notice");
