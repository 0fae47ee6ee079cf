/*
 * Holds the popup's state, its entry and exit, and the table that recycles the rows. OnWillEnter
 * attaches the table and draws the ladder at lastCheckedProgress; OnDidEnter then starts the
 * catch-up to the real progress. Row 0 is the header, rows 1 to MaxTier are the tiers and the row
 * after them is the endless bonus. Tier rows come from the pool, while the header and the bonus
 * row belong to the popup. The level bar lies among the rows and is moved to the front whenever
 * one is taken.
 */
namespace Orbolo;

/// <summary>The ladder of the pass. It shows what the player has last seen, and then plays what he has reached since.</summary>
public partial class SeasonPassPopup : BasePopupHandler, IPremiumPassBuyListener
{
    public sealed class Param
    {
        /// <summary>The pass was just bought elsewhere.</summary>
        public bool animUnlockPremiumPass;

        public How how = How.ICON_TOUCH;
        public string from = "";
        public bool showForceEndlessPopup;
    }

    /// <summary>
    /// Used for the row size and for the level bar's position, so the two stay in step.
    /// </summary>
    public const float ScrollItemHeight = 210;

    const float HeaderHeight = 16;
    /// <summary>
    /// Trigger names shared by the animator built in the template and UpdatePremiumPassBuyButton.
    /// </summary>
    const string ActiveOn = "activeOn", ActiveOff = "activeOff";

    [Bound] internal SeasonPassInfoHolder passInfoHolder = null!;
    [Bound] internal TableView tableView = null!;
    [Bound] internal SeasonPassScrollViewEndlessBonusItem fixedScrollViewBonusItem = null!;
    [Bound] internal GameObject fixedScrollViewItem = null!, seasonPassGauge = null!, endlessBonusGauge = null!, saleTagObj = null!,
        shineGroupGlow = null!;
    [Bound] internal Animator btnBuyPremiumPassAnimator = null!;
    [Bound] internal PremiumPassSpriteChanger premiumLock = null!;
    [Bound] internal SeasonPassShineSynchronizer ShineSynchronizer = null!;
    [Bound] internal SeasonPassPopupLevelLock levelBar = null!;
    [Bound] internal CustomButton btnBuyPremiumPass = null!, gaugeAreaBtn = null!;
    [Bound] internal Transform tutorialTransform1 = null!, tutorialTransform2 = null!;

    /// <summary>The unit of all its waits and motions, in seconds.</summary>
    internal float animTimeValue = 1;

    /// <summary>
    /// Lists compare by reference, so an entry is found only while RewardsOf returns the same list
    /// object.
    /// </summary>
    readonly Dictionary<List<RewardInfo>, (List<RewardInfo>, string)> shownTracks = [];
    Param popupParam = new();
    RewardBubble? rewardBubble;
    ChanceInfoLogger? buyPremiumChanceLogger;

    public override bool HandleClickOutside => false;
    public override int SortingGroupBonusOrder => 1;

    public override bool NeedSubCamera => true;

    static SeasonPassManager Manager => SeasonPassManager.Instance;
    /// <summary>
    /// With 20 tiers this is row 21, and the table has 22 rows in all.
    /// </summary>
    static int EndlessRow => Manager.MaxTier + 1;

    /// <summary>The tiers in view.</summary>
    IEnumerable<SeasonPassScrollViewItem> Rows => tableView.Content!.AllInChildren<SeasonPassScrollViewItem>();

    /// <summary>
    /// Anything but a Param is refused. popupParam must be set before the logger is made, and the
    /// table attached before RefreshPopup asks it for rows.
    /// </summary>
    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param opening)
            return Refuse(ZelqResult.Failure);

        popupParam = opening;
        tableView.Attach(static () => EndlessRow + 1, SizeOfRow, TakeRow, ReleaseRow);
        Canvas.UpdateAll();
        RefreshPopup();
        return RefreshChanceLogger();
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        // Read and then cleared, so the lesson starts only once. Clearing it sooner would mislead
        // RefreshPopup, which uses the flag on the way in to choose the row to focus.
        var hasLesson = Manager.IsNeedToTutorial;
        Manager.IsNeedToTutorial = false;
        CatchUpAsync(hasLesson).Forget();
        return Manager.UpdateLastCheckedEndlessBonusKeys();
    }

    public override ZelqResult OnWillLeave()
    {
        // Closes the log of an offer that is still open when the player leaves.
        buyPremiumChanceLogger?.EndProcessWith();
        return base.OnWillLeave();
    }

    public override ZelqResult OnDidLeave()
    {
        tableView.ClearAllCells();
        return base.OnDidLeave();
    }

    public ZelqResult RefreshPopup()
    {
        var data = Manager.UserData;
        // Chests depend on the table name and rewards on what would be paid now, so neither may
        // outlive a refresh.
        shownTracks.Clear();
        seasonPassGauge.SetActive(!Manager.IsClearAllTier);
        endlessBonusGauge.SetActive(Manager.IsClearAllTier);
        shineGroupGlow.SetActive(data.tableName != "SeasonPassTable_Summer1");
        // Replaced and saved before GetTier reads it below, so the ladder starts from a progress
        // of 0.
        if (data.lastCheckedProgress == -1)
        {
            data.lastCheckedProgress = 0;
            data.Save(dataSync: true);
            Manager.OnStateChanged();
        }
        // The head shows the current progress, while the list and the bar below stand at the last
        // one seen.
        passInfoHolder.Refresh();
        var tier = Manager.GetTier(data.lastCheckedProgress);
        // With a lesson pending the list starts at its far end, and TutorialAnim then scrolls it
        // to the first tier.
        tableView.RefreshAll(
            resetPos: true, Manager.IsNeedToTutorial || Manager.IsClearAllTier ? EndlessRow : CalculateListItemIndex(tier),
            focusPosRate: 1);
        SetLevelBar(tier);
        return UpdatePremiumPassBuyButton();
    }

    public ZelqResult SetLevelBar(int tier)
    {
        levelBar.gameObject.SetActive(!Manager.IsClearAllTier);
        // Lands on the upper edge of the tier's row: for tier 3, 16 + 2 * 210 = 436, which is
        // where row 2 ends.
        levelBar.FromTop(0, HeaderHeight + (tier - 1) * ScrollItemHeight).transform.SetAsLastSibling();
        return ZelqResult.Success;
    }

    public ZelqResult UpdatePremiumPassBuyButton()
    {
        btnBuyPremiumPassAnimator.SetTrigger(Manager.IsPremium ? ActiveOff : ActiveOn);
        btnBuyPremiumPass.Interactable = !Manager.IsPremium;
        premiumLock.ChangeSprite();
        return UpdateSaleTag();
    }

    public ZelqResult UpdateSaleTag()
    {
        saleTagObj.SetActive(Manager.IsOnSale);
        return ZelqResult.Success;
    }

    /// <summary>The row of a tier has its number.</summary>
    public static int CalculateListItemIndex(int tier) => Math.Clamp(tier, 0, EndlessRow);

    public void OnClickShowEndlessPopup()
    {
        SeasonPassScrollViewEndlessBonusItem.MarkViewed();
        // Refreshes the whole ladder once the endless popup closes, if this popup is still there.
        Scene.ShowPopup(nameof(EndlessBonusPopup), null, _ => this.Live()?.RefreshPopup());
    }

    public void OnClickShowTutorialPopup() => Scene.ShowPopup(nameof(SeasonPassTutorialPopup));

    /// <summary>The one bubble that all chests share.</summary>
    public RewardBubble GetRewardBubble() =>
        rewardBubble = rewardBubble.Live() ?? PoolWrapper.GetItem<RewardBubble>(RewardBubble.TemplateName).Data;

    /// <summary>
    /// The field is cleared, so the next GetRewardBubble takes a bubble from the pool again.
    /// </summary>
    public ZelqResult ReturnRewardBubble()
    {
        PoolWrapper.Abandon(rewardBubble.Live()?.gameObject);
        rewardBubble = null;
        return ZelqResult.Success;
    }

    /// <summary>What a track of a tier would pay now, and its chest. Worked out once, so that scrolling allocates nothing.</summary>
    internal (List<RewardInfo> Rewards, string Chest) ShownOf(SeasonPassTierData tier, bool isPremium)
    {
        var rewards = tier.RewardsOf(isPremium);
        if (shownTracks.TryGetValue(rewards, out var shown))
            return shown;
        // Index counts from zero but chests from one: index 4 is tier 5, which is red on the
        // premium track.
        var chest = SeasonPassRewardChest.SpriteName(isPremium, tier.Index + 1, SeasonPassRewardChest.Icon, Manager.UserData.tableName)!;
        return shownTracks[rewards] = (EventRewardChestPreview.ResolveRewards(rewards), chest);
    }

    /// <summary>Rows are as wide as the widest window, whose edge cuts them.</summary>
    Vector2 SizeOfRow(int index) => new(
        ScreenContentArea.MaximumWidth,
        index == 0 ? HeaderHeight : index == EndlessRow ? SeasonPassScrollViewEndlessBonusItem.Height : ScrollItemHeight);

    GameObject? TakeRow(int index)
    {
        var row = index == 0 ? fixedScrollViewItem
            : index == EndlessRow ? fixedScrollViewBonusItem.gameObject
            : PoolWrapper.GetItem(nameof(SeasonPassScrollViewItem), tableView.Content).Data;
        row.SetActive(true);
        ((RectTransform)row.transform).SizeDelta = SizeOfRow(index);
        // Row 1 shows rewards[0]. The header has neither of these components, so both calls skip
        // it.
        row.Get<SeasonPassScrollViewItem>().Live()?.SetData(Manager.Table!.rewards[index - 1], this);
        row.Get<SeasonPassScrollViewEndlessBonusItem>().Live()?.SetData(this);
        // Keeps the row just taken from covering the bar.
        levelBar.transform.SetAsLastSibling();
        return row;
    }

    /// <summary>
    /// Only tier rows go back to the pool, after letting go of their own content. The header and
    /// the bonus row are the popup's single copies, so they are just hidden.
    /// </summary>
    static void ReleaseRow(GameObject row)
    {
        if (row.Get<SeasonPassScrollViewItem>().Live() is { } tier)
        {
            tier.Abandon();
            PoolWrapper.Abandon(row);
        }
        else
            row.SetActive(false);
    }
}
