namespace Orbolo.Merge;

/// <summary>
/// The rewards of the merge game, with the season's title. Packs are opened when the others have flown away. No flow opens it:
/// <see cref="CommonPopupParam"/> is shown in <see cref="RewardChestNewPopup"/>.
/// </summary>
public class MergeRewardPopup : RewardRowsPopup
{
    public const string DescKey = "Here are your unclaimed rewards!", CommonTitleBannerName = "M_Title";

    [Bound] internal MergeTitle title = null!;

    IReadOnlyList<RewardInfo> shownRewards = [];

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
        shownRewards = given.Rewards;
        BuildRewards(given.Rewards, given.CoinBeforeGrant);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        title.Release();
        return base.OnWillLeave();
    }

    [SkipExecTimeCheck]
    protected override async Task PlayGainAnimationAsync(List<RewardDrawer> cells)
    {
        var packs = cells.FindAll(static cell => CollectionPackItem.IsPack(cell.ItemId));
        await base.PlayGainAnimationAsync([.. cells.Except(packs)]);
        foreach (var cell in packs)
            await MergeKit.OpenPacksFromAsync(
                cell, cell.ItemId!, shownRewards.FirstOrDefault(reward => reward.ItemId == cell.ItemId)?.Count ?? 1, Alive);
    }

    [Template(nameof(MergeRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<MergeRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.title = MergeTitle.Build(root).At(0, 440);
        root.Label(DescKey, new(32, Pal.Cream), 640).At(0, 340);
        popup.BuildRows(root, cellScale: 1.35f, columnGap: 16, rowGap: 24);
    });

    /// <param name="CoinBeforeGrant">Negative shows what the wallet holds.</param>
    public sealed record Param(IReadOnlyList<RewardInfo> Rewards, int CoinBeforeGrant = -1, string? ThemeKey = null);
}
