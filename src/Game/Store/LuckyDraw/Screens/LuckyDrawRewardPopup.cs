/*
 * Lays out rewards in a centred row, lets them fly in from their places on the board, and on claim
 * plays the collecting animation and closes. OnWillEnter checks the parameter and calls
 * ArrangeRewards, which fills the drawers that ClaimAnimationAsync later hands to the animator.
 * The wallet is only read here, for the coin bar's starting count.
 */
namespace Orbolo;

/// <summary>
/// Shows rewards that are granted already in the look of Lucky Draw: they fly from their tiles into a row. No flow opens it:
/// the draws show <see cref="RewardChestNewPopup"/>.
/// </summary>
public class LuckyDrawRewardPopup : BasePopupHandler
{
    /// <summary>Where in the world a reward stands on the board.</summary>
    public sealed record Anchor(string ItemId, Vector3 Position, Vector3 LossyScale);

    /// <param name="Anchors">Without them the rewards stand in their row at once.</param>
    /// <param name="PackDelayAfterCoins">Milliseconds.</param>
    /// <param name="BodyKey">Empty for the sentence that names the season.</param>
    public sealed record Param(
        IReadOnlyList<RewardInfo> Rewards, string SeasonTitleKey, IReadOnlyList<Anchor>? Anchors = null, Action? OnFlightStart = null,
        float FlySeconds = .4f, Ease FlyEase = Ease.OutCubic, float FlyScale = 1.8f, float FlyGap = 20, int PackDelayAfterCoins = 0,
        string? BodyKey = null);

    [Bound] internal RectTransform rewardContentRoot = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBarHandler = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;
    [Bound] internal RewardTitle rewardTitle = null!;
    [Bound] internal Label bodyText = null!;

    readonly List<RewardDrawer> drawers = [];
    Param opening = null!;
    bool isClaiming;

    public override bool HandleClickOutside => false;

    /// <summary>
    /// Sums every coin reward. It sets both the bar's starting count and whether the bar is shown
    /// on claim.
    /// </summary>
    int Coins => opening.Rewards.Where(static reward => reward.ItemId == Common.ITEM_COIN).Sum(static reward => reward.Count);

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Refuses a null or foreign parameter and an empty list, so the code below can count on at
        // least one reward.
        if (param is not Param { Rewards.Count: > 0 } given)
            return Refuse(ZelqResult.Success);

        opening = given;
        rewardTitle.Init(LuckyDrawTexts.RewardTitle, useDescText: false);
        RtlTextHelper.SetText(bodyText, LuckyDrawTexts.BodyOf(opening.BodyKey, opening.SeasonTitleKey));
        // The wallet holds the granted coins already, so they are taken off for the bar to start
        // from the old count: 500 in the wallet with 100 granted starts at 400. The maximum guards
        // against a wallet that has fallen below the grant.
        coinStatusBarHandler.SetCountText(Math.Max(0, Wallet.GetItemCount(Common.ITEM_COIN) - Coins));
        ArrangeRewards();
        return ZelqResult.Success;
    }

    public override void OnClickEscape()
    {
        // Escape claims instead of just closing, so the collecting animation plays either way.
        if (CanEscape())
            OnClickClaim();
    }

    public void OnClickClaim()
    {
        // Only the first tap starts the animation; later ones, and escape, find the flag set.
        if (!isClaiming)
            ClaimAnimationAsync().Forget();
        isClaiming = true;
    }

    /// <summary>A row that is too wide shrinks as a whole.</summary>
    void ArrangeRewards()
    {
        var count = opening.Rewards.Count;
        var pitch = RewardKit.CellSize * opening.FlyScale + opening.FlyGap;
        // The last cell has no gap after it. With a pitch of 200 and a gap of 20, four rewards
        // take 780, so a root 640 wide gives a factor of about .82; three take 580 and keep their
        // size.
        var shrink = Math.Min(1, rewardContentRoot.Size.X / (count * pitch - opening.FlyGap));
        // A copy, since used anchors are taken out below and the caller's list must stay whole.
        var anchors = opening.Anchors?.ToList() ?? [];
        foreach (var (index, reward) in opening.Rewards.Index())
        {
            // Places count from the middle: three cells stand at -1, 0 and 1 times the pitch, four
            // at -1.5 to 1.5.
            var cell = rewardContentRoot.RewardCell().At((index - (count - 1) / 2f) * pitch * shrink, 0).Scaled(opening.FlyScale * shrink);
            cell.DrawNewReward(reward, glow: true);
            LuckyDrawSlot.ApplyCountStyle(cell, count);
            drawers.Add(cell);
            // Taking out the anchor gives two rewards of the same item different starting tiles. A
            // reward without an anchor, or a flight time of 0, leaves the cell in its row.
            if (anchors.Find(anchor => anchor.ItemId == reward.ItemId) is { } start && anchors.Remove(start) && opening.FlySeconds > 0)
                FlyIn(cell, start);
        }
        // Called after the loop, when the cells are placed, and only if the opener gave anchors.
        if (opening.Anchors is { Count: > 0 })
            opening.OnFlightStart?.Invoke();
    }

    void FlyIn(RewardDrawer cell, Anchor start)
    {
        cell.SetActiveGlow(false);
        // The flight ends at the cell's present position and scale, so the cell must be placed in
        // the row before this is called.
        Tween.MoveLocal(cell, rewardContentRoot.ToLocal(start.Position), cell.transform.LocalPosition, opening.FlySeconds)
            .Ease(opening.FlyEase);
        // Dividing by the root's world scale turns the tile's world size into a local one, so the
        // cell starts as large as it was on the board.
        Tween.Scale(cell, start.LossyScale / rewardContentRoot.WorldScale, cell.transform.LocalScale, opening.FlySeconds)
            .Ease(opening.FlyEase)
            .OnComplete(() => cell.SetActiveGlow(true));
    }

    [SkipExecTimeCheck]
    async Task ClaimAnimationAsync()
    {
        // Finishes flights that still run, so collecting starts from the row and no tween pulls at
        // the cells.
        drawers.ForEach(static cell => Tweens.Complete(cell));
        // Build leaves the bar off; it appears only when there are coins to count.
        coinStatusBarHandler.gameObject.SetActive(Coins > 0);
        await rewardAnimator.PlayAnimationAsync(new(
            drawers, btnClaim.transform, coinStatusBarHandler.GetIconTransform(), profileEndTr: null, coinStatusBarHandler,
            stayInterval: 0, useGlow: true, packDelayAfterCoins: opening.PackDelayAfterCoins));
        Scene.CloseByNamePopup(nameof(LuckyDrawRewardPopup));
    }

    [Template(nameof(LuckyDrawRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<LuckyDrawRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        popup.rewardTitle = root.RewardTitle().At(0, 400);
        popup.bodyText = root.Label("", new(32, Pal.Cream), 620, lines: 2).At(0, 290);
        popup.rewardContentRoot = root.Rect("Rewards", 640, 200);
        root.Label(LuckyDrawTexts.RewardClaimGuide, new(28, Pal.Mint), 620).At(0, -350);
        popup.btnClaim = root.ClaimButton().At(0, -460).OnClick(popup.OnClickClaim);
        popup.coinStatusBarHandler = root.OfferCoins().Off();
        popup.rewardAnimator = root.RewardFlight();
    });
}
