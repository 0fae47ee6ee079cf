/*
 * Shows the rewards left over from an ended season, grants them on entry if that has not happened
 * yet, and closes with the outcome. OnWillEnter takes either a NoticeParam, whose rewards are only
 * shown, or a bare list, which makes Pay settle them through the manager. The close button, an
 * outside tap and escape all end in OnClickClose, which returns isPaid. FlyRewardsAsync is the
 * follow-up for that result and animates the rewards only when it is true.
 */
using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

/// <summary>Pays what an ended season owes, and closes with whether it was paid.</summary>
public class DailyQuestUnclaimedPopup : BasePopupHandler
{
    /// <summary>Rewards that are paid already.</summary>
    public sealed record NoticeParam(List<RewardInfo> Rewards, DailyQuestSeasonType SeasonType);

    const string descStrKey = "{0} has ended!\n Here are your unclaimed rewards!";

    [Bound] internal Label titleText = null!, descText = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal Image titleBg = null!, popupBg = null!, timerBg = null!, illustBg = null!, innerBg = null!;
    [Bound] internal RewardDrawerHolder[] rewardGroups = null!;
    [Bound] internal CustomButton claimBtn = null!;

    /// <summary>The lobby's, while it shows the coins from before the grant.</summary>
    CoinStatusBarHandler? sceneCoinBar;

    /// <summary>
    /// isPaid becomes the popup's close result. isClaiming lets the close run once, however many
    /// taps or key presses arrive.
    /// </summary>
    bool isPaid, isClaiming;

    /// <summary>
    /// Nine kinds fill three rows of 3 evenly; at four per row they would split into 4, 4 and 1.
    /// </summary>
    public static int GetPerRow(int rewardKinds) => rewardKinds == 9 ? 3 : 4;

    /// <summary>
    /// Only a closeParam that is exactly true plays the animation; null or false stops after the
    /// banner is refreshed. coinsBefore is the balance from which the coins count up.
    /// </summary>
    [SkipExecTimeCheck]
    public static async Task FlyRewardsAsync(object? closeParam, List<RewardInfo> rewards, int coinsBefore)
    {
        RewardLobby.Page.Live()?.overlayHandler.RefreshDailyQuestBanner();
        if (closeParam is true)
            await Scene.ShowAsync(nameof(RewardAnimationPopup), new RewardAnimationPopup.Param(rewards, coinStartOverride: coinsBefore));
    }

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var notice = param as NoticeParam;
        // A null, empty or unknown param closes the popup here, before anything is granted.
        if ((notice?.Rewards ?? param as List<RewardInfo>) is not { Count: > 0 } rewards)
            return Scene.CloseByNamePopup(nameof(DailyQuestUnclaimedPopup));

        // A bare list carries no season, so the active one is taken.
        SetUIData(notice?.SeasonType ?? GetActiveSeasonType());
        SetRewardGroups(rewards);
        // The short circuit matters: with a notice the rewards were granted earlier, and running
        // Pay as well would settle a second time.
        isPaid = notice is not null || Pay(rewards);
        Tween.Call(.5f, SetTimerText).LinkTo(this);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        // Ends the hold that Pay put on the lobby's coin bar, which could otherwise go on showing
        // the balance from before the grant.
        sceneCoinBar.Live()?.Refresh();
        sceneCoinBar = null;
        // SetUIData loaded the theme of the season on show, so the theme is ensured again on the
        // way out.
        DailyQuestThemeHandler.EnsureThemeLoaded();
        return base.OnWillLeave();
    }

    public override void OnClickClose()
    {
        if (isClaiming)
            return;
        isClaiming = true;
        claimBtn.Enabled = false;
        OnClickCloseReturnBool(isPaid);
    }

    public override void OnClickOutside() => OnClickClose();

    public override void OnClickEscape() => OnClickClose();

    [Template(nameof(DailyQuestUnclaimedPopup))]
    static GameObject Build() => PopupFrame.Build<DailyQuestUnclaimedPopup>("", new(672, 1000), (popup, body) =>
    {
        popup.titleText = body.FrameTitle().titleText;
        popup.titleBg = body.FrameTitle().Get<Image>()!;
        popup.popupBg = body.Box("bg_popup_dailyjourney", 0, 0).Fill(10, 22, 10, 10);
        popup.illustBg = body.Picture("img_dailyjourney").FromTop(0, 162);
        popup.timer = body.TimerPill().FromTop(0, 72);
        popup.timerBg = popup.timer.Get<Image>()!;
        popup.descText = body.Label("", TextLook.Body with { Size = 30 }, 590, lines: 2).FromTop(0, 374);
        popup.innerBg = body.Box("bg_inner_brown", 600, 384).FromTop(0, 630);
        var rows = popup.innerBg.Column(spacing: 8);
        // Three rows are the whole capacity, which makes 12 kinds at four per row or 9 at three.
        popup.rewardGroups = [.. Enumerable.Range(0, 3).Select(_ => rows.Rect("Row", 540, 110).RewardRow(spacing: 24))];
        // The button only closes the popup, because the payment was already made in OnWillEnter.
        popup.claimBtn = body.MainButton("Claim").FromTop(0, 900).OnClick(popup.OnClickClose);
    });

    bool Pay(List<RewardInfo> rewards)
    {
        // Must be read before the grant, which changes the balance.
        var coinsBefore = Wallet.GetItemCount(Common.ITEM_COIN);
        var result = GrantAndFinalizePendingSettlement();
        // The bar is held only when coins are among the rewards. Otherwise sceneCoinBar stays
        // null, and neither the next line nor OnWillLeave touches a bar.
        if (rewards.Exists(static reward => reward.ItemId == Common.ITEM_COIN))
            sceneCoinBar = RewardLobby.Page.Live()?.CoinBar;
        sceneCoinBar.Live()?.SetCoinText(coinsBefore);
        return !result.HasError();
    }

    ZelqResult SetUIData(DailyQuestSeasonType season)
    {
        var look = GetUnclaimedPopupUIData(season);
        DailyQuestThemeHandler.LoadTheme(season);
        titleText.Write(GetTitleKey(season));
        titleText.WearLetters(season);
        descText.Write(descStrKey, DailyQuestLook.Title(season));
        titleBg.Wear(look.popupTitle);
        timerBg.Wear(look.popupTimer);
        popupBg.Wear(look.popupBG);
        innerBg.Wear(look.popupInnerBg);
        illustBg.Sprite = Sprites.Get(look.popupIllust);
        SetTimerText();
        return ZelqResult.Success;
    }

    ZelqResult SetRewardGroups(List<RewardInfo> rewards)
    {
        var perRow = GetPerRow(rewards.Count);
        // Too many kinds are logged and not drawn: 13 at four per row make a fourth chunk, for
        // which there is no row.
        if (perRow * rewardGroups.Length < rewards.Count)
            DebugWrapper.LogWarning(
                $"DailyQuestUnclaimedPopup::보상 종류({rewards.Count})가 줄 용량({rewardGroups.Length}x{perRow})을 초과 — 초과분 미표시");
        // Sorting comes before chunking, so the display order runs on across the rows: 6 kinds
        // give a row of 4 and one of 2.
        var rows = RewardDrawerHolder.InDisplayOrder(rewards).Chunk(perRow).ToList();
        // Few rewards fill the room too.
        rewardGroups[0].transform.Parent!.Parent!.Scaled(rows.Count < rewardGroups.Length ? 1.15f : 1);
        foreach (var (i, row) in rewardGroups.Index())
        {
            row.transform.Parent!.gameObject.SetActive(i < rows.Count);
            if (i >= rows.Count)
                continue;
            row.DrawDrawers(rows[i], useNewDrawer: true);
            // Applies on top of the scale of the whole list. Four kinds make a single row, so the
            // list is at 1.15 and its cells at 1.2, about 1.38 together.
            row.GetDrawers().ForEach(cell => cell.Scaled(rewards.Count < 5 ? 1.2f : 1));
        }
        return ZelqResult.Success;
    }

    void SetTimerText()
    {
        // The countdown is stopped first, as its next update could overwrite the fixed text.
        timer.StopTimer();
        timer.SetTimerText("Finished", true);
    }
}
