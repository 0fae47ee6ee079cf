/*
 * Shows the lobby button of the daily quests in one of three ways: hidden, as a greyed preview
 * below the unlock level, or open with the season timer. Redraw decides which, updates the red dot
 * and has SetIcon fetch the season's icon from the pool. A click opens the main popup or, below
 * the level, a hint. The templates at the end build the banner and the two icons.
 */
using static Orbolo.DailyQuestConstants;
using static Orbolo.DailyQuestManager;

namespace Orbolo;

public class DailyQuestBadgeInitializer() : RedDotInitializer(ROOT_BADGE_PATH);

/// <summary>The daily quests in the lobby.</summary>
public class DailyQuestBanner : BaseOverlayPack
{
    [Bound] internal BannerView view = null!;
    [Bound] internal BannerLockHintBubble lockedHintBubble = null!;

    GameObject? iconInstance;
    DailyQuestSeasonType type;

    public static void UpdateRedDot() => BadgeWrapper.SetDot(REWARD_BADGE_PATH, NeedsRedDot() && !IsSeasonFullyClaimed());

    public override void Redraw()
    {
        var isOpen = IsAvailableLevel();
        // The preview needs all three: level not reached, a window open now, and the player near
        // enough to the unlock level.
        IsLockedPreview = !isOpen && DailyQuestLiveOpsConfig.IsAnyWindowOpen(DateTimeWrapper.NowUtc)
            && LiveOpsExposureHelper.IsWithinLockedPreview(DailyQuestLiveOpsConfig.UnlockLevel);
        gameObject.SetActive(IsLockedPreview || isOpen && IsInitialized && !IsSeasonFullyClaimed());
        // Comes before the early return, so the dot is also updated when the banner is hidden.
        UpdateRedDot();
        if (!gameObject.ActiveSelf || SetIcon().HasError())
            return;
        if (IsLockedPreview)
            view.ShowLocked(DailyQuestLiveOpsConfig.UnlockLevel);
        else if (isOpen)
            view.ShowTimer(TimerKeys.QuestSeason);
    }

    /// <summary>The season's icon stays until the other kind of season begins.</summary>
    public ZelqResult SetIcon()
    {
        // The type counts only while an icon exists. After a failed fetch iconInstance is null, so
        // the next Redraw tries again.
        if (iconInstance != null && type == GetActiveSeasonType())
            return ZelqResult.Success;
        if (iconInstance != null)
            PoolWrapper.Abandon(iconInstance);
        type = GetActiveSeasonType();
        iconInstance = PoolWrapper.GetItem(GetActiveSeasonIconTemplate, view.Hero.transform).Data;
        if (iconInstance == null)
        {
            // Without an icon the whole banner hides, and the error makes Redraw stop before it
            // writes the lock or the timer.
            gameObject.SetActive(IsLockedPreview = false);
            return ZelqResult.Failure;
        }
        // A pooled icon may still have the scale and position of its last use.
        iconInstance.transform.Scaled(1).LocalPosition = Vector3.Zero;
        view.GreyHero();
        return ZelqResult.Success;
    }

    public override void OnClickBtn()
    {
        if (IsAvailableLevel())
            Scene.ShowPopup(
                nameof(DailyQuestMainPopup), null,
                result => RewardLobby.Page.Live()?.HandleDailyQuestMainPopupResultAsync(result).Forget());
        else
            lockedHintBubble.Show(LiveOpsExposureHelper.GetUnlockAtLevelText(DailyQuestLiveOpsConfig.UnlockLevel), 2);
    }

    [Template("QuestBanner_Journey")]
    static GameObject BuildJourneyIcon() => BuildIcon(DailyQuestSeasonType.Journey);

    [Template("QuestBanner_Rush")]
    static GameObject BuildRushIcon() => BuildIcon(DailyQuestSeasonType.Rush);

    static GameObject BuildIcon(DailyQuestSeasonType season)
    {
        var root = GameObject.Rect(QuestIconTemplate[season]).rect.Sized(70, 70);
        root.Icon(QuestTokenIcon[season], 68);
        return root.gameObject;
    }

    [Template(nameof(DailyQuestBanner))]
    static GameObject Build() =>
        BannerKit.Build<DailyQuestBanner>(new(BannerShape.Disc, KeyColour.Sky, "icon_dailyjourney"), (banner, view) =>
        {
            banner.view = view;
            banner.btn = view.Button;
            // Hero only serves as the parent of the pooled icon, so its own picture is off.
            view.Hero.Enabled = false;
            banner.lockedHintBubble = view.LockHint(BannerSide.Right);
            view.RedDot<DailyQuestBadgeInitializer>();
        });
}
