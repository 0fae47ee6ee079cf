/*
 * Shows a message with a row of rewards and, if they are still owed, grants them. All of it
 * happens in OnWillEnter, so the player has the gift as soon as the popup opens, not when the
 * button is pressed. Param carries the rewards, whether they were granted, and a callback for the
 * caller.
 */
namespace Orbolo;

/// <summary>An apology with a gift, which is granted once.</summary>
public class NoticePopup : BasePopupHandler
{
    const string Place = "apologize_gift";

    public sealed class Param
    {
        public List<RewardInfo>? Rewards;

        /// <summary>They were granted before, and are only shown.</summary>
        public bool IsGranted;

        public Action? OnGranted;
    }

    [Bound] internal Label descrptionText = null!;
    [Bound] internal RewardDrawerHolder rewardDrawerHolder = null!;
    List<RewardInfo>? rewardInfos;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not Param notice)
            return ZelqResult.Failure;
        descrptionText.Write("Notice_26.0304");
        rewardInfos = notice.Rewards;
        // Without rewards the message is shown alone: nothing is granted, OnGranted isn't called
        // and the row isn't drawn.
        if (rewardInfos is not { Count: > 0 })
            return ZelqResult.Success;
        if (!notice.IsGranted)
        {
            // The popup keeps no record of the grant. A caller has to note it in OnGranted and
            // pass IsGranted next time, or the same rewards are given again. GiveRewards gets a
            // list of its own, apart from the one that is drawn below.
            RewardManager.GiveRewards(TillowStatus.EARN, Place, Place, [.. rewardInfos]);
            notice.OnGranted?.Invoke();
        }
        rewardDrawerHolder.DrawDrawers(rewardInfos, setNativeSize: false, glow: false, iconScales: null, useNewDrawer: true,
            shortNameDeco: false);
        return ZelqResult.Success;
    }

    [Template(nameof(NoticePopup))]
    static GameObject Build() => NoticeFrame.Build<NoticePopup>("Notice", "notice_gift", (popup, body) =>
    {
        popup.descrptionText = body.NoticeText("");
        popup.rewardDrawerHolder = body.Well(520, 160).At(0, 260, ChildAlign.LowerCentre).RewardRow(1.2f);
        body.NoticeButton("OK").OnClick(popup.OnClickClose);
    }, Tone.Yellow, more: 150);
}
