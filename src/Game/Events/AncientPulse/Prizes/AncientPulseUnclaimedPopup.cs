/*
 * Shows rewards that were granted beforehand, so entering and claiming only present them.
 * OnWillEnter checks the payload, resets the state and fills pooled drawers; ClaimAsync hands out
 * the ordinary cells and then plays the frame's show. OnWillLeave equips the frame if that show
 * didn't finish, and isFrameEquipped carries this between the two. Build makes the template and
 * assigns the bound fields that the other methods use.
 */
namespace Orbolo.AncientPulse.UI;

/// <summary>
/// What an ended season has paid, in a popup of its own. No flow opens it: <see cref="AncientPulseUnclaimedFlow"/> shows
/// <see cref="RewardChestNewPopup"/>.
/// </summary>
public sealed class AncientPulseUnclaimedPopup : AncientPulseClaimPopup
{
    public const string TitleKey = "Ancient Pulse", DescKey = "Here are your unclaimed rewards!";
    const string DrawerPoolKey = RewardDrawer.PoolName;
    const float DrawerScale = 1.15f;

    [Bound] internal Label titleText = null!, descText = null!;
    [Bound] internal Transform rewardContentRoot = null!, frameCenterAnchor = null!;
    [Bound] internal LayoutGroup rewardLayout = null!;
    [Bound] internal ProfileBanner profileBanner = null!;

    /// <summary>
    /// Cells on loan from the pool. ClaimAsync animates them, and the next DrawRewards gives them
    /// back.
    /// </summary>
    [NotCopied] readonly List<RewardDrawer> rewardDrawers = [];
    RewardInfo? grantedFrame;
    bool hasCoin, isFrameEquipped;

    /// <summary>Rewards that are paid already.</summary>
    /// <param name="CoinBeforeGrant">The coin bar counts up from here.</param>
    public sealed record Param(IReadOnlyList<RewardInfo> Rewards, int CoinBeforeGrant, RewardInfo? GrantedFrame);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // A param of another type, or one with no rewards, is refused before this class changes
        // its own fields.
        if (param is not Param { Rewards.Count: > 0 } payout)
            return Refuse(ZelqResult.Failure);
        grantedFrame = payout.GrantedFrame;
        isClaimed = isFrameEquipped = false;
        titleText.Write(TitleKey);
        descText.Write(DescKey);
        descText.gameObject.SetActive(true);
        btnClaim.gameObject.SetActive(true);

        hasCoin = HasCoin(payout.Rewards);
        // The wallet already holds the paid coins, so the bar gets the earlier balance to count up
        // from. It stays hidden until ClaimAsync shows it, and then only if coins are among the
        // rewards.
        coinStatusBarHandler.Off().SetCoinText(payout.CoinBeforeGrant);
        profileBanner.Off();
        // ClaimAsync turns the layout off, so it must be on again before new cells are placed.
        rewardLayout.Enabled = true;
        DrawRewards(payout.Rewards);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        var result = base.OnWillLeave();
        if (!isFrameEquipped)
            AncientPulseFrameClaimPresentation.Equip(grantedFrame, null);
        // Set even when the fallback did the equipping, so leaving again doesn't repeat it.
        isFrameEquipped = true;
        return result;
    }

    [NonTryCatchable]
    protected override async Task ClaimAsync()
    {
        descText.Off();
        coinStatusBarHandler.gameObject.SetActive(hasCoin);
        // An active layout would rearrange the cells while they are being handed out.
        rewardLayout.Enabled = false;

        var cells =
            rewardDrawers.FindAll(static cell => cell != null && cell.gameObject.ActiveInHierarchy && !string.IsNullOrEmpty(cell.ItemId));
        // With no granted frame this compares against null, which matches nothing because cells
        // without an item id were dropped above.
        var frameDrawer = cells.Find(cell => cell.ItemId == grantedFrame?.ItemId);
        await HandOutAsync(cells.FindAll(cell => cell != frameDrawer));
        if (frameDrawer == null)
            return;
        await AncientPulseFrameClaimPresentation.PlayAsync(frameDrawer, grantedFrame!, profileBanner, Canvas, frameCenterAnchor.Position,
            AncientPulseConfig.UnclaimedFrameCenterScale, null, null, Alive);
        // Reached only when the show completes. If it throws, the flag stays false and OnWillLeave
        // equips the frame.
        isFrameEquipped = true;
    }

    [Template(nameof(AncientPulseUnclaimedPopup))]
    static GameObject Build() => PopupFrame.BuildBare<AncientPulseUnclaimedPopup>((popup, root) =>
    {
        root.RewardLight(-40);
        root.Icon("pulse_head_0", 170).At(0, 520);
        popup.titleText = root.Wordmark("", AncientPulseLook.Look.Key).At(0, 420).titleText;
        popup.descText = Line(root, 330);
        var grid = root.Rect("Rewards", 480, 520).At(0, -40).Scaled(1.3f).Add<CenterGridLayoutGroup>();
        grid.CellSize = new(RewardKit.CellSize);
        grid.Spacing = new(44);
        grid.Align = ChildAlign.Middle;
        popup.rewardLayout = grid;
        popup.rewardContentRoot = grid.transform;
        popup.frameCenterAnchor = root.Rect("Frame place", 0, 0);
        popup.profileBanner = root.ProfileCorner();
        popup.BuildClaim(root);
    });

    /// <summary>In their usual order, but the coins last.</summary>
    void DrawRewards(IReadOnlyList<RewardInfo> rewards)
    {
        // The old cells go back to the pool before the list that tracks them is cleared.
        rewardDrawers.ForEach(static cell => PoolWrapper.Abandon(cell.gameObject));
        rewardDrawers.Clear();
        foreach (var reward in RewardDrawerHolder.InDisplayOrder(rewards))
        {
            // When the pool yields no live cell, only the picture is missing; the reward itself is
            // paid.
            if (PoolWrapper.GetItem<RewardDrawer>(DrawerPoolKey, rewardContentRoot).Data.Live() is not { } cell)
                continue;
            cell.DrawNewReward(reward, glow: true);
            AncientPulseFrameClaimPresentation.ShowMyAvatarInFrame(cell, reward);
            rewardDrawers.Add(cell.Scaled(DrawerScale));
        }
        rewardDrawers.Find(static cell => cell.ItemId == Common.ITEM_COIN).Live()?.transform.SetAsLastSibling();
    }
}
