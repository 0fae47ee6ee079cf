using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

public class DailyQuestBadgeInitializer() : RedDotInitializer(ROOT_BADGE_PATH);

/// <summary>The daily quests in the lobby.</summary>
public class DailyQuestBanner : BaseOverlayPack
{
    [Bound] internal BannerView view = null!;
    [Bound] internal BannerLockHintBubble lockedHintBubble = null!;

    public bool IsLockedPreview { get; private set; }

    public static void UpdateRedDot()
    {
        if (NeedsRedDot() && !IsSeasonFullyClaimed())
            BadgeWrapper.TryAddAndUpdate(REWARD_BADGE_PATH);
        else
            BadgeWrapper.TryRemoveAndUpdate(REWARD_BADGE_PATH);
    }

    public override void Redraw()
    {
        var isOpen = IsAvailableLevel();
        IsLockedPreview = !isOpen && DailyQuestLiveOpsConfig.IsAnyWindowOpen(DateTimeWrapper.NowUtc)
            && LiveOpsExposureHelper.IsWithinLockedPreview(DailyQuestLiveOpsConfig.UnlockLevel);
        gameObject.SetActive(IsLockedPreview || isOpen && IsInitialized && !IsSeasonFullyClaimed());
        UpdateRedDot();
        view.SetLook(new(BannerShape.Disc, KeyColour.Sky, QuestTokenIcon[GetActiveSeasonType()]));
        if (IsLockedPreview)
            view.ShowLocked(DailyQuestLiveOpsConfig.UnlockLevel);
        else if (isOpen)
            view.ShowTimer(TimerKeys.QuestSeason);
    }

    public override void OnClickBtn()
    {
        if (IsAvailableLevel())
            Scene.ShowPopup(nameof(DailyQuestMainPopup), null, result => RewardLobby.Page.Live()?.HandleDailyQuestMainPopupResultAsync(result).Forget());
        else
            lockedHintBubble.Show(LiveOpsExposureHelper.GetUnlockAtLevelText(DailyQuestLiveOpsConfig.UnlockLevel), 2);
    }

    [Template(nameof(DailyQuestBanner))]
    static GameObject Build() => BannerKit.Build<DailyQuestBanner>(new(BannerShape.Disc, KeyColour.Sky, "icon_dailyjourney"), (banner, view) =>
    {
        (banner.view, banner.btn) = (view, view.Button);
        banner.lockedHintBubble = view.LockHint(BannerSide.Right);
        view.RedDot<DailyQuestBadgeInitializer>();
    });
}
