/*
 * Draws one board tile: its back, up to two rewards, the dimming and the check mark. SetState
 * draws the lasting state and stores it, while ShowLit and the preview highlights change only the
 * look, so SetState(State) can bring the tile back. SetRewards fills the drawers and sizes them
 * through RewardScale and ApplyCountStyle. Board builds the nine tiles for any tile type, the
 * probability popup's among them.
 */
namespace Orbolo;

public enum LuckyDrawSlotState
{
    /// <summary>
    /// The order of values matters: SetState takes everything from Owned upwards as owned.
    /// </summary>
    Default = 0,

    /// <summary>Just drawn.</summary>
    Highlight = 1,
    Owned = 2,

    /// <summary>Owned, and on a complete line.</summary>
    Bingo = 3,
}

/// <summary>One tile of the board, with up to two rewards.</summary>
public class LuckyDrawSlot : CustomUIBehaviour
{
    const float Width = 156, Height = 136;
    const int HundredCoinCount = 100, ThousandCoinCount = 1000;
    const string ThousandCoinSprite = "icon_coin_0000", DoubleTicketSprite = "icon_2xticket";

    /// <summary>Of whole rewards.</summary>
    const float SingleRewardScale = 1.3f, SingleCoinScale = 1.1f, MultiRewardScale = .9f, MultiPackScale = 1, MultiTicketScale = 1;

    /// <summary>Of their icons.</summary>
    const float SingleCoinIconScale = .6f, SingleHundredCoinIconScale = .52f, SingleThousandCoinIconScale = .5f,
        SingleTicketIconScale = .6f, TicketIconScale = .55f;

    /// <summary>The second is for coins beside something else.</summary>
    const float CoinRibbonScale = 1.4f, PairCoinRibbonScale = 1.15f;

    [Bound] internal RewardDrawer[] rewardDrawers = null!;
    [Bound] internal GameObject defaultBg = null!, highlightBg = null!, bingoBg = null!, dim = null!, check = null!, highlightFx = null!;
    /// <summary>
    /// Board leaves these unset, and the popup's SetOrder skips a canvas that is null.
    /// </summary>
    [Bound(Optional = true)] internal Canvas? rootCanvas, slotRewardCanvas, slotCurtainCanvas;

    /// <summary>Lights that overlap end with the last of them.</summary>
    int previewCount;

    public LuckyDrawSlotState State { get; private set; }

    /// <summary>
    /// The shared parent of the drawers, found through the first, so there must be at least one.
    /// </summary>
    public Transform RewardRoot => rewardDrawers[0].transform.Parent!;

    public Transform CheckMark => check.transform;

    public static float RewardScale(string itemId, int visibleCount)
    {
        // The count is that of the rewards shown on the tile, not the amount of the item.
        if (visibleCount == 1)
            return itemId == Common.ITEM_COIN ? SingleCoinScale : SingleRewardScale;
        // Coins in a pair have no case of their own and take the general scale of .9.
        return CollectionPackItem.IsPack(itemId) ? MultiPackScale
            : itemId == ModuleContextHelper.doubleTicketItemId ? MultiTicketScale
            : MultiRewardScale;
    }

    /// <summary>Coins wear their count on the ribbon, tickets don't; both have pictures of their own here.</summary>
    public static void ApplyCountStyle(RewardDrawer drawer, int rewardCount)
    {
        // Reads the item and count from the drawer, so the reward must be drawn before this is
        // called.
        var isCoin = drawer.ItemId == Common.ITEM_COIN;
        drawer.infRoot.Live()?.transform.Scaled(!isCoin ? 1 : rewardCount == 1 ? CoinRibbonScale : PairCoinRibbonScale);
        // Other items keep the icon and count as they were drawn; only their ribbon scale is
        // reset.
        if (!isCoin && drawer.ItemId != ModuleContextHelper.doubleTicketItemId)
            return;

        drawer.ShowCountOnRibbon(isCoin);
        // A lone coin reward below 100 sits at 8, larger or paired coins at 13, tickets at 0.
        drawer.IconTransform!.LocalPosition = new(0, !isCoin ? 0 : rewardCount == 1 && drawer.Count < HundredCoinCount ? 8 : 13, 0);
        // Tickets always change their picture, coins only from 1000 upwards.
        if (!isCoin || drawer.Count >= ThousandCoinCount)
            StoreItemBundle.Show(drawer.ItemImage, isCoin ? ThousandCoinSprite : DoubleTicketSprite);
        // Coins beside another reward give 0 and keep the scale they were drawn with.
        if (IconScaleOf(drawer.ItemId, drawer.Count, rewardCount) is > 0 and var scale)
            drawer.IconTransform.Scaled(scale);
    }

    /// <returns>0 for an icon that keeps its scale.</returns>
    public static float IconScaleOf(string? itemId, int count, int rewardCount) => itemId switch
    {
        ModuleContextHelper.doubleTicketItemId => rewardCount == 1 ? SingleTicketIconScale : TicketIconScale,
        Common.ITEM_COIN when rewardCount == 1 => count switch
        {
            >= ThousandCoinCount => SingleThousandCoinIconScale,
            >= HundredCoinCount => SingleHundredCoinIconScale,
            _ => SingleCoinIconScale,
        },
        _ => 0,
    };

    public virtual void SetState(LuckyDrawSlotState state)
    {
        State = state;
        var isOwned = state >= LuckyDrawSlotState.Owned;
        ShowBack(state switch { LuckyDrawSlotState.Highlight => highlightBg, LuckyDrawSlotState.Bingo => bingoBg, _ => defaultBg });
        dim.SetActive(isOwned);
        // A bingo tile is dimmed only lightly, so its own back stays visible; other owned tiles
        // fade much more.
        dim.Get<Image>()!.Alpha = state == LuckyDrawSlotState.Bingo ? .12f : .72f;
        check.SetActive(isOwned);
        highlightFx.SetActive(state == LuckyDrawSlotState.Highlight);
    }

    /// <summary>While its line is celebrated.</summary>
    public void ShowLit()
    {
        // State isn't touched, so a later SetState(State) takes the light away again.
        ShowBack(bingoBg);
        dim.SetActive(false);
        check.SetActive(true);
        highlightFx.SetActive(true);
    }

    public void PushPreviewHighlight()
    {
        // Each push needs its own pop: after two pushes the first pop leaves the tile lit, and the
        // second redraws it from State.
        previewCount++;
        ShowBack(highlightBg);
        highlightFx.SetActive(true);
    }

    public void PopPreviewHighlight()
    {
        // A pop without a push is ignored, so the count can't go below zero and swallow a later
        // highlight.
        if (previewCount > 0 && --previewCount == 0)
            SetState(State);
    }

    public void SetRewards(IReadOnlyList<RewardInfo> rewards)
    {
        // Too many rewards are logged, not thrown; those beyond the drawers are left out.
        if (rewards.Count > rewardDrawers.Length)
            DebugWrapper.LogError($"LuckyDrawSlot.SetRewards::{rewards.Count} rewards > {rewardDrawers.Length} drawers ({Name})");
        var shown = Math.Min(rewards.Count, rewardDrawers.Length);
        foreach (var (index, drawer) in rewardDrawers.Index())
        {
            // Spare drawers are switched off, which also keeps CollectRewardAnchors from returning
            // their old items.
            drawer.gameObject.SetActive(index < shown);
            if (index >= shown)
                continue;

            drawer.DrawNewReward(rewards[index]);
            // A lone reward sits in the middle; a pair stands at -41 and 41.
            drawer.Scaled(RewardScale(rewards[index].ItemId, shown)).At(shown == 1 ? 0 : (index * 2 - 1) * 41, 0);
            ApplyCountStyle(drawer, shown);
        }
    }

    /// <summary>While their copies fly.</summary>
    public void SetRewardsHidden(bool hidden) => RewardRoot.gameObject.SetActive(!hidden);

    /// <summary>
    /// Takes only drawers active in the hierarchy, so collect before SetRewardsHidden(true), or the
    /// list comes back empty.
    /// </summary>
    public List<LuckyDrawRewardPopup.Anchor> CollectRewardAnchors() =>
    [
        .. from drawer in rewardDrawers
           where drawer.gameObject.ActiveInHierarchy && !string.IsNullOrEmpty(drawer.ItemId)
           select new LuckyDrawRewardPopup.Anchor(drawer.ItemId!, drawer.transform.Position, drawer.transform.WorldScale),
    ];

    /// <summary>Nine tiles around the middle of the parent.</summary>
    internal static T[] Board<T>(Component parent) where T : LuckyDrawSlot, new() => [.. LuckyDrawBoard.Slots.Select(slot =>
    {
        // Slots run from the top left, row by row: slot 0 lies at (-170, 150), slot 8 at (170,
        // -150).
        var tile = parent.Rect($"Tile {slot + 1}", Width, Height).At((slot % 3 - 1) * 170, (1 - slot / 3) * 150).Add<T>();
        // Parts made later lie in front: the glow comes first, behind the backs, and the curtain
        // after the rewards, so that it dims them.
        tile.highlightFx = tile.Picture("luckydraw_tile_glow").Tinted(KeyColour.Sky.Light).Off().gameObject;
        tile.defaultBg = tile.Picture("luckydraw_tile").gameObject;
        tile.highlightBg = tile.Picture("luckydraw_tile_lit").Off().gameObject;
        tile.bingoBg = tile.Picture("luckydraw_tile_bingo").Off().gameObject;
        var rewards = tile.Rect("Rewards").At(0, 8).Scaled(.88f);
        tile.rewardDrawers = [rewards.RewardCell(), rewards.RewardCell()];
        var curtain = tile.Rect("Curtain").Fill();
        var dim = curtain.Box("luckydraw_tile", Width, Height).Tinted(KeyColour.Navy.Line).Named("Dim").Off();
        // The dimming covers the whole tile, so it must let touches through.
        dim.IsRaycastTarget = false;
        tile.dim = dim.gameObject;
        tile.check = curtain.Icon("seal_chosen", 42).At(58, 50).Off().gameObject;
        return tile;
    })];

    void ShowBack(GameObject back)
    {
        // Compares by reference, so exactly one back shows, provided that the argument is one of
        // the three.
        defaultBg.SetActive(back == defaultBg);
        highlightBg.SetActive(back == highlightBg);
        bingoBg.SetActive(back == bingoBg);
    }
}
