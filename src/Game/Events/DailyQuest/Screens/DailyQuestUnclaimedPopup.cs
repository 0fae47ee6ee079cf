using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

/// <summary>Pays what an ended season owes, and closes with whether it was paid.</summary>
public class DailyQuestUnclaimedPopup : BasePopupHandler
{
    /// <summary>Rewards that are paid already.</summary>
    public sealed record NoticeParam(List<RewardInfo> Rewards, DailyQuestSeasonType SeasonType);

    [Bound] internal TitleHolder titleText = null!;
    [Bound] internal Label descText = null!;
    [Bound] internal RewardDrawerHolder[] rewardGroups = null!;

    bool isPaid;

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
        if ((notice?.Rewards ?? param as List<RewardInfo>) is not { Count: > 0 } rewards)
            return Scene.CloseByNamePopup(nameof(DailyQuestUnclaimedPopup));
        var title = GetTitleKey(notice?.SeasonType ?? GetActiveSeasonType());
        titleText.SetTitle(title);
        RtlTextHelper.SetText(descText,
            LocalizedStringFormatter.Format("{0} has ended!\n Here are your unclaimed rewards!", LocalizationHelper.GetString(title)!));
        var rows = RewardDrawerHolder.InDisplayOrder(rewards).Chunk(rewards.Count == 9 ? 3 : 4).ToList();
        foreach (var (i, row) in rewardGroups.Index())
        {
            row.gameObject.SetActive(i < rows.Count);
            if (i < rows.Count)
                row.DrawDrawers(rows[i], useNewDrawer: true);
        }
        isPaid = notice is not null || !GrantAndFinalizePendingSettlement().HasError();
        return ZelqResult.Success;
    }

    public override void OnClickClose() => OnClickCloseReturnBool(isPaid);

    public override void OnClickOutside() => OnClickClose();

    public override void OnClickEscape() => OnClickClose();

    [Template(nameof(DailyQuestUnclaimedPopup))]
    static GameObject Build() => PopupFrame.Build<DailyQuestUnclaimedPopup>(TITLE_QUEST_JOURNEY, new(620, 740), (popup, body) =>
    {
        popup.titleText = body.FrameTitle();
        popup.descText = body.Label("", TextLook.Body, 540, lines: 2).At(0, 240);
        popup.rewardGroups = [.. Enumerable.Range(0, 3).Select(i => body.Rect("Row", 540, 110).At(0, 110 - 120 * i).RewardRow())];
        body.MainButton("Claim").At(0, -280).OnClick(popup.OnClickClose);
    });
}
