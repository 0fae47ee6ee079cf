namespace Orbolo;

/// <summary>The rewards of several floors in rows. The flows of the game show them through <see cref="CommonPopupParam"/>.</summary>
public class WipeUpRewardPopup : BasePopupHandler
{
    public enum Kind { Completed = 0, Unclaimed = 1 }

    /// <param name="CoinBeforeGrant">Negative for what the wallet holds.</param>
    public sealed record Param(IReadOnlyList<RewardInfo> Rewards, Kind Kind, int CoinBeforeGrant);

    const string CompletedHeadlineKey = "Congratulations!", CompletedDescKey = "You completed all the stages!";
    const string UnclaimedDescKey = "Here are your unclaimed rewards!", CommonTitleBannerName = "WipeUpTitle";
    const int MaxRows = 5, FullSizeRowCount = 3;
    const float CellPitch = 156, RowPitch = 170, CellScale = 1.3f;

    [Bound] internal Label completeDescText = null!, descText = null!;
    [Bound] internal RectTransform rowContainer = null!;
    [Bound] internal RectTransform[] rewardRows = null!;
    [Bound] internal CustomButton btnClaim = null!;
    [Bound] internal CoinStatusBarHandler coinStatusBar = null!;
    [Bound] internal RewardAnimator rewardAnimator = null!;

    readonly List<RewardDrawer> shownDrawers = [];

    bool hasCoinReward, isClaiming;

    public override bool HandleEscapeKey => false;

    public override bool HandleClickOutside => false;

    public static RewardChestNewPopup.Param CommonPopupParam(IReadOnlyList<RewardInfo> rewards, Kind kind)
    {
        var title = kind == Kind.Completed
            ? RewardChestNewPopup.TitleSpec.WithBanner(CommonTitleBannerName, Text(CompletedHeadlineKey), Text(CompletedDescKey))
            : RewardChestNewPopup.TitleSpec.WithBanner(CommonTitleBannerName, Text(UnclaimedDescKey));
        return new(rewards, title, RewardChestNewPopup.Body.None);
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param given)
        {
            DebugWrapper.LogError("WipeUpRewardPopup.OnWillEnter::invalid param");
            Scene.CloseByNamePopup(nameof(WipeUpRewardPopup));
            return ZelqResult.Failure;
        }
        ApplyTexts(given.Kind);
        BuildRewards(given.Rewards);
        hasCoinReward = given.Rewards.Any(reward => reward.ItemId == Common.ITEM_COIN);
        coinStatusBar.gameObject.SetActive(false);
        coinStatusBar.SetCoinText(given.CoinBeforeGrant < 0 ? Wallet.GetItemCount(Common.ITEM_COIN) : given.CoinBeforeGrant);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        Tweens.TimeScale = 1;
        return base.OnWillLeave();
    }

    static StringWrapper Text(string key) => new(key, isLocalized: false);

    [Template(CommonTitleBannerName)]
    static GameObject BuildTitle()
    {
        var root = GameObject.Rect(CommonTitleBannerName).rect.Sized(600, 160);
        root.Icon(WipeUpStartPopup.Look.Hero, 140).At(-220, 0);
        root.Wordmark(WipeUpStartPopup.Look.Title, KeyColour.Sky, width: 340);
        return root.gameObject;
    }

    [Template(nameof(WipeUpRewardPopup))]
    static GameObject Build() => PopupFrame.BuildBare<WipeUpRewardPopup>((popup, root) =>
    {
        root.RewardLight(0);
        root.Wordmark(WipeUpStartPopup.Look.Title, KeyColour.Sky, width: 340).At(0, 470);
        popup.completeDescText = root.Words("", 48, KeyColour.Honey, 620).At(0, 380);
        popup.descText = root.Words("", 32, KeyColour.Navy, 620).At(0, 320);
        popup.rowContainer = root.Rect("Rewards", 0, 0);
        popup.rewardRows = [.. Enumerable.Range(1, MaxRows).Select(row => popup.rowContainer.Rect($"Row {row}", 0, 0))];
        popup.btnClaim = root.ClaimButton().OnClick(popup.OnClickClaim);
        popup.coinStatusBar = root.CoinCounter().OverPageCoins();
        popup.rewardAnimator = root.RewardFlight();
    });

    static int[] GetRowLayout(int count) => RewardRowLayout.Split(Math.Min(count, MaxRows * RewardRowLayout.MaxColumns));

    void ApplyTexts(Kind kind)
    {
        completeDescText.gameObject.SetActive(kind == Kind.Completed);
        RtlTextHelper.SetText(completeDescText, LocalizationHelper.GetString(CompletedHeadlineKey));
        RtlTextHelper.SetText(descText, LocalizationHelper.GetString(kind == Kind.Completed ? CompletedDescKey : UnclaimedDescKey));
    }

    void BuildRewards(IReadOnlyList<RewardInfo> rewards)
    {
        Queue<RewardInfo> waiting = new(rewards.OrderBy(reward => reward.ItemId, RewardDrawerHolder.RewardInfoComparer));
        var layout = GetRowLayout(waiting.Count);
        rowContainer.Scaled((float)FullSizeRowCount / Math.Max(layout.Length, FullSizeRowCount));
        foreach (var (i, count) in layout.Index())
        {
            var row = rewardRows[i].At(0, ((layout.Length - 1) / 2f - i) * RowPitch);
            row.Scaled(layout.Length == 1 ? WipeUpMotion.SingleRowScale : 1);
            for (var column = 0; column < count; column++)
            {
                var cell = Templates.Get(RewardDrawer.PoolName)!.Create<RewardDrawer>(row);
                cell.DrawNewReward(waiting.Dequeue(), glow: true);
                cell.Scaled(CellScale).transform.LocalPosition = new((column - (count - 1) / 2f) * CellPitch, 0, 0);
                shownDrawers.Add(cell);
            }
        }
    }

    void OnClickClaim()
    {
        if (isClaiming)
            return;
        isClaiming = true;
        coinStatusBar.gameObject.SetActive(hasCoinReward);
        HapticHelper.TryPlayHaptic(HapticType.Light);
        btnClaim.Enabled = false;
        PlayGainAnimationAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task PlayGainAnimationAsync()
    {
        foreach (var cell in shownDrawers)
            cell.transform.SetParent(rewardAnimator.RewardObjRoot, true);
        await rewardAnimator.FlyHomeAsync(shownDrawers, btnClaim, coinStatusBar);
        Scene.CloseByNamePopup(nameof(WipeUpRewardPopup));
    }
}
