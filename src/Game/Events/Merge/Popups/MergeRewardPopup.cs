namespace Orbolo.Merge;

/// <summary>Shows rewards of the merge game that are granted already, and flies them away. Claim is the only way out.</summary>
public class MergeRewardPopup : BasePopupHandler
{
    public const string DescKey = "Here are your unclaimed rewards!", CommonTitleBannerName = "M_Title";

    const int FullSizeRowCount = 3, RowCount = 5;
    const float SingleRowScale = 1.1f;

    [Bound] internal MergeTitle title = null!;
    [Bound] internal RectTransform rowContainer = null!;
    [Bound] internal RectTransform[] rewardRows = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBar = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;

    readonly List<RewardDrawer> shownDrawers = [];

    List<RewardInfo> shownRewards = [];
    bool hasCoinReward, isClaiming;

    public override bool HandleEscapeKey => false;

    public override bool HandleClickOutside => false;

    public override float CurtainAlpha => .9f;

    /// <summary>The same show in the chest popup that all features share.</summary>
    public static RewardChestNewPopup.Param CommonPopupParam(IReadOnlyList<RewardInfo> rewards, string? themeKey)
    {
        var heading = RewardChestNewPopup.TitleSpec.WithBanner(CommonTitleBannerName, new(DescKey),
            configureBanner: banner => banner.GetInChildren<MergeTitle>(includeInactive: true).Live()?.Apply(themeKey));
        return new(rewards, heading, RewardChestNewPopup.Body.None);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param { Rewards.Count: > 0 } given)
        {
            Scene.CloseByNamePopup(nameof(MergeRewardPopup));
            return ZelqResult.Failure;
        }
        title.Apply(given.ThemeKey);
        BuildRewards(given.Rewards);
        hasCoinReward = shownRewards.Exists(static reward => reward.ItemId == Common.ITEM_COIN);
        coinStatusBar.SetCoinText(given.CoinBeforeGrant < 0 ? Wallet.GetItemCount(Common.ITEM_COIN) : given.CoinBeforeGrant);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        Tweens.TimeScale = 1;
        title.Release();
        return base.OnWillLeave();
    }

    [Template(nameof(MergeRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<MergeRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.title = MergeTitle.Build(root).At(0, 440);
        root.Label(DescKey, new(32, Pal.Cream), 640).At(0, 340);
        popup.rowContainer = root.Rect("Rewards");
        var rows = popup.rowContainer.Column(24, 480, 100).Scaled(1.35f);
        popup.rewardRows = [.. Enumerable.Range(0, RowCount).Select(_ => BuildRow(rows))];
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim);
        popup.coinStatusBar = root.CoinCounter().At(150, -50, ChildAlign.UpperLeft).Off();
        popup.rewardAnimator = root.RewardFlight();
    });

    static RectTransform BuildRow(Component parent)
    {
        var row = parent.Row(16, 480, RewardKit.CellSize);
        for (var i = 0; i < RewardRowLayout.MaxColumns; i++)
            row.RewardCell().Off();
        return row.gameObject.rect;
    }

    void BuildRewards(IReadOnlyList<RewardInfo> rewards)
    {
        shownRewards = [.. rewards.OrderBy(static reward => reward.ItemId, RewardDrawerHolder.RewardInfoComparer)];
        var layout = RewardRowLayout.Split(Math.Min(shownRewards.Count, RowCount * RewardRowLayout.MaxColumns));
        rowContainer.Scaled(Math.Min(1, (float)FullSizeRowCount / layout.Length));
        foreach (var (index, row) in rewardRows.Index())
        {
            var count = layout.ElementAtOrDefault(index);
            row.Scaled(layout.Length == 1 ? SingleRowScale : 1).Switch(count > 0);
            foreach (var cell in row.AllInChildren<RewardDrawer>(includeInactive: true).Take(count))
            {
                cell.Switch(true);
                cell.DrawNewReward(shownRewards[shownDrawers.Count], glow: true);
                shownDrawers.Add(cell);
            }
        }
    }

    void OnClickClaim()
    {
        if (isClaiming)
            return;
        isClaiming = true;
        coinStatusBar.Switch(hasCoinReward);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        btnClaim.Enabled = false;
        PlayGainAnimationAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task PlayGainAnimationAsync()
    {
        try
        {
            var packs = shownDrawers.FindAll(static cell => CollectionPackItem.IsPack(cell.ItemId));
            var flying = shownDrawers.Except(packs).ToList();
            flying.ForEach(cell => cell.transform.SetParent(rewardAnimator.RewardObjRoot));
            await rewardAnimator.FlyHomeAsync(flying, btnClaim, coinStatusBar);
            foreach (var cell in packs)
                await MergeKit.OpenPacksFromAsync(
                    cell, cell.ItemId!, shownRewards.Find(reward => reward.ItemId == cell.ItemId)?.Count ?? 1, Alive);
        }
        finally
        {
            if (this != null)
                Scene.CloseByNamePopup(nameof(MergeRewardPopup));
        }
    }

    /// <param name="CoinBeforeGrant">Negative shows what the wallet holds.</param>
    public sealed record Param(IReadOnlyList<RewardInfo> Rewards, int CoinBeforeGrant = -1, string? ThemeKey = null);
}
