/*
 * Arranges the rewards of a bundle according to how many of its places are filled. While enabled,
 * a BundleLayout listens to its StoreItemBundle: after each redraw it calls the subclass's
 * UpdateLayout and then fits the children, and on a rise in value it pops the items in. The
 * subclasses mostly go by which objects are active, so the bundle must have switched them before
 * it raises OnAfterRedraw. HardLevelBundleDynamicLayoutHandler passes sizes on to its
 * HardLevelBundleItemHolders, while BundlePopupAnimation works apart from the layouts.
 */
namespace Popup.StorePopup;

/// <summary>Arranges the items of a bundle whenever it has been filled.</summary>
public abstract class BundleLayout : Component
{
    [Bound] internal StoreItemBundle storeItemBundle = null!;

    /// <summary>What pops in when the offer has become better.</summary>
    [Bound(Optional = true)] internal List<Transform> itemRoots = [];

    public abstract void UpdateLayout(List<RewardInfo> rewards);

    protected override void OnEnable()
    {
        storeItemBundle.OnAfterRedraw += Rearrange;
        storeItemBundle.OnValueUp += PlayValueUpAnimation;
    }

    protected override void OnDisable()
    {
        // Without this, each further OnEnable would add a second handler and arrange everything
        // twice.
        storeItemBundle.OnAfterRedraw -= Rearrange;
        storeItemBundle.OnValueUp -= PlayValueUpAnimation;
    }

    void Rearrange(List<RewardInfo> rewards)
    {
        UpdateLayout(rewards);
        // Comes after UpdateLayout so that Fit works on the new arrangement. Hidden children are
        // fitted too, ready for when they are shown.
        foreach (var room in this.AllInChildren<FitsParent>(includeInactive: true))
            room.Fit();
    }

    void PlayValueUpAnimation()
    {
        if (itemRoots.Count > 0)
            PopItemsIn().Forget();
    }

    async Task PopItemsIn()
    {
        // All vanish before the wait, so that none is seen at full size and then jumps to nothing.
        foreach (var root in itemRoots)
            root.LocalScale = Vector3.Zero;
        await Wait.Seconds(.15f, Alive);
        SoundWrapper.Play(OfferEffects.GainSound);
        foreach (var root in itemRoots)
        {
            // Ends at 1 whatever the scale was before, so a root must be one that rests at 1.
            // Hidden roots grow back too, but get no effect.
            _ = Tween.Scale(root, 1, .3f).Ease(Ease.OutBack);
            if (root.gameObject.ActiveInHierarchy)
                OfferEffects.Tick(root);
        }
    }
}

/// <summary>The shelf of a popup: the coins, and a holder for each kind of booster.</summary>
public class BundleItemLayoutHandler : BundleLayout
{
    /// <summary>From so many places on, what stands in them shrinks.</summary>
    const int Crowded = 4;

    [Bound] internal GameObject coinItemBg = null!;
    [Bound] internal List<Image> itemHolderBgs = [];
    [Bound] internal List<Transform> itemScaleTargets = [];
    [Bound] internal Sprite defaultHolderBg = null!, withCoinHolderBg = null!;

    /// <summary>It has a picture of its own, behind all holders.</summary>
    [Bound] internal RowLayout itemLayout = null!;

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        var hasCoins = coinItemBg.ActiveSelf;
        itemLayout.Spacing = hasCoins ? 5 : 10;
        itemLayout.Get<Image>()!.Enabled = hasCoins;
        foreach (var holder in itemHolderBgs)
            holder.Sprite = hasCoins ? withCoinHolderBg : defaultHolderBg;

        // The coins take a place as well: three active holders and coins make 4, and the items
        // shrink to .9.
        var places = itemHolderBgs.Count(static holder => holder.gameObject.ActiveSelf) + (hasCoins ? 1 : 0);
        foreach (var target in itemScaleTargets)
            target.Scaled(places >= Crowded ? .9f : 1);
    }
}

/// <summary>The well of a row in the store.</summary>
public class StoreItemBundleLayoutHandler : BundleLayout
{
    internal const string EndlessHolderName = "readyinfinityboosterbg";

    static readonly (float Y, float Scale) CoinIconLayoutTwoOrFewer = (10, .6f), CoinIconLayoutThreeOrMore = (20, .5f);

    /// <summary>Each stands in a holder of its own.</summary>
    [Bound] internal List<CenterGridLayoutGroup> itemHolders = [];

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        // The holder is the grid's parent, and it is the holder that is switched on and off.
        var shown = itemHolders.FindAll(static grid => grid.transform.Parent!.gameObject.ActiveSelf);
        // Null when the coin layout is missing, hidden or has no count; coins then take no place.
        var coins = storeItemBundle.CoinLayout.Live() is { ActiveSelf: true } layout ? layout.Get<ItemCountHandler>() : null;
        var places = shown.Count + (coins == null ? 0 : 1);
        foreach (var grid in shown)
            Arrange(grid, places);

        if (coins.Live()?.IconTransform is RectTransform icon)
        {
            var (y, scale) = places <= 2 ? CoinIconLayoutTwoOrFewer : CoinIconLayoutThreeOrMore;
            // Only the height changes; X stays as the template set it.
            icon.AnchoredPosition = icon.AnchoredPosition with { Y = y };
            icon.Scaled(scale);
        }
    }

    /// <summary>
    /// Called only for shown grids, so places is at least 1. Two holders with coins make 3: two
    /// columns, cells of 50 by 52 and a spacing of (10, 25), or (36, 16) for the endless holder.
    /// </summary>
    static void Arrange(CenterGridLayoutGroup grid, int places)
    {
        var isEndless = grid.transform.Parent!.Name == EndlessHolderName;
        grid.Limit = places <= 1 ? GridLimit.None : GridLimit.Columns;
        grid.LimitCount = 2;
        grid.CellSize = places <= 2 ? new(65) : new(50, 52);
        grid.Spacing = (places, isEndless) switch
        {
            ( <= 1, _) => new(5),
            (2, false) => new(15),
            (2, true) => new(40, -10),
            (_, false) => new(10, 25),
            (_, true) => new(36, 16),
        };
    }
}

/// <summary>The card of one of three deals.</summary>
public class ThreeChoicesDealItemLayoutHandler : BundleLayout
{
    /// <summary>Its children are the items.</summary>
    [Bound] internal Transform itemScaleTarget = null!;

    [Bound] internal RectTransform itemCountTarget = null!;

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        // Hidden children don't count: with three or more shown, the items shrink and the count
        // moves down from 5 to -8.
        var isCrowded = itemScaleTarget.Children.Count(static item => item.gameObject.ActiveSelf) >= 3;
        itemCountTarget.AnchoredPosition = new(0, isCrowded ? -8 : 5);
        itemScaleTarget.Scaled(isCrowded ? .9f : 1.1f);
    }
}

/// <summary>The shelf of the hard level's bundle.</summary>
public class HardLevelBundleDynamicLayoutHandler : BundleLayout
{
    [Bound] internal List<HardLevelBundleItemHolder> itemHolders = [];
    [Bound(Optional = true)] internal GameObject? playboosterLayout, readyboosterInfinityLayout;

    /// <summary>It shares the popup with the video, and moves closer together.</summary>
    internal bool isNonPuLayout;

    public override void UpdateLayout(List<RewardInfo> rewards)
    {
        // Switched before the holders are counted, since that count goes by ActiveSelf.
        playboosterLayout.Live()?.SetActive(rewards.Any(static reward => reward.IsPlayBooster));
        readyboosterInfinityLayout.Live()?.SetActive(rewards.Any(static reward => reward.IsInfinity));
        var shown = itemHolders.FindAll(static holder => holder.gameObject.ActiveSelf);
        var isCompact = shown.Count >= 2 && isNonPuLayout;
        // Two holders beside the video get scale .85, spacing -10 and 30 at the bottom, room for
        // the shared count. A single one gets 1, (15, 0) and 0.
        foreach (var holder in shown)
            holder.UpdateLayout(isCompact ? .85f : 1, isCompact ? new(-10) : new(15, 0), shown.Count >= 2 ? 30 : 0, shown.Count);
    }
}

/// <summary>One kind of booster. Beside others it writes one count for all its items, when they agree.</summary>
public class HardLevelBundleItemHolder : Component
{
    [Bound] internal CenterGridLayoutGroup layoutGroup = null!;
    [Bound] internal Label itemCount = null!;

    /// <summary>Above the holder's lower edge, for one row of items and for two.</summary>
    const float CountYBelowOneRow = 96, CountYBelowTwoRows = 36;

    public void UpdateLayout(float targetScale, Vector2 targetSpacing, int targetBottom, int activeHolderCount)
    {
        layoutGroup.Scaled(targetScale).Spacing = targetSpacing;
        layoutGroup.Padding = layoutGroup.Padding with { Bottom = targetBottom };
        // Inactive parents don't matter, so this also works before the popup is shown; only items
        // that are switched off themselves are left out.
        var counts = layoutGroup.AllInChildren<ItemCountHandler>(includeInactive: true)
            .Where(static item => item.gameObject.ActiveSelf).Select(static item => item.CountText).ToList();
        // Beside another holder, "3" and "3" give one distinct text and are shared; "3" and "1"
        // give two, so each item keeps its own. No items give none, and the shared label stays
        // hidden.
        var isShared = activeHolderCount > 1 && counts.DistinctBy(static count => count.Text).Count() == 1;
        itemCount.At(0, counts.Count <= 2 ? CountYBelowOneRow : CountYBelowTwoRows, ChildAlign.LowerCentre).gameObject.SetActive(isShared);
        foreach (var count in counts)
        {
            // Switches the counts back on as well, which undoes the sharing of an earlier fill.
            count.gameObject.SetActive(!isShared);
            // The last text wins, which is enough: the label is visible only when all are equal.
            itemCount.Text = count.Text;
        }
    }
}

/// <summary>Lets the tags of a sale beat.</summary>
public class BundlePopupAnimation : Component
{
    static readonly int On = Animator.Hash("on"), Off = Animator.Hash("off");

    [Bound] internal List<Animator> saleTags = [];

    public ZelqResult PlayValueUpAnimation(bool isOn)
    {
        // A tag that is hidden now gets no trigger and doesn't catch up when it is shown later.
        foreach (var tag in saleTags.Where(static tag => tag.gameObject.ActiveSelf))
            tag.SetTrigger(isOn ? On : Off);
        return ZelqResult.Success;
    }
}
