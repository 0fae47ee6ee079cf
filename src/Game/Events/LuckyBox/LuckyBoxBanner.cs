/*
 * Draws the lobby's lucky box and opens its popup. Redraw works out the whole state from the
 * manager, so it can be called at any time; it runs again when the banner's timer ends and when
 * the popup closes. The red dot is kept in step there too.
 */
namespace Orbolo.LuckyBox;

public class LuckyBoxBadgeInitializer() : RedDotInitializer(LuckyBoxManager.BadgePath);

/// <summary>The lucky box in the lobby: locked, ready until midnight, or asleep. After the day's last box it is gone.</summary>
public class LuckyBoxBanner : BaseOverlayPack
{
    [Bound] internal BannerView view = null!;
    [Bound] internal BannerLockHintBubble lockedHintBubble = null!;

    static LuckyBoxManager Manager => LuckyBoxManager.Instance;

    public override void Redraw()
    {
        // Being open and being a locked preview exclude each other, as one needs the level and the
        // other its lack. With neither, the banner is hidden.
        var isOpen = Manager.IsAvailableLevel && !Manager.IsDoneToday;
        IsLockedPreview = !Manager.IsAvailableLevel && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel);
        gameObject.SetActive(isOpen || IsLockedPreview);
        if (IsLockedPreview)
            view.ShowLocked(Manager.UnlockLevel);
        // A locked or hidden banner stops here, leaving timer and badge alone.
        if (!isOpen)
            return;

        view.SetLook(LookOf(Manager.CurrentStage));
        if (Manager.IsInCooldown)
        {
            view.ShowCaption("Zzz..");
            view.Timer.SetTimer(TimerKeys.LuckyBoxCooldown, Manager.NextAvailableTime);
            // A sleeping box has nothing to collect, so its dot goes until the cooldown ends and
            // Redraw puts it back.
            BadgeWrapper.TryRemoveAndUpdate(LuckyBoxManager.BadgePath);
        }
        else
        {
            view.ShowTimer(TimerKeys.Tomorrow);
            BadgeWrapper.TryAddAndUpdate(LuckyBoxManager.BadgePath);
        }
    }

    public override void OnClickBtn()
    {
        // A locked preview can still be tapped, and answers with the level it needs.
        if (!Manager.IsAvailableLevel)
        {
            lockedHintBubble.Show(LiveOpsExposureHelper.GetUnlockAtLevelText(Manager.UnlockLevel), 2);
            return;
        }
        Scene.ShowPopup(nameof(LuckyBoxPopup), new LuckyBoxPopup.Param(How.ICON_TOUCH, false), _ =>
        {
            // Opening a box can change the stage, start the cooldown or end the day's boxes. The
            // banner may be gone when the popup closes.
            this.Live()?.Redraw();
            RewardLobby.Page.Live()?.RefreshBottomMenuAlert();
        });
    }

    static BannerLook LookOf(int stage) => new(BannerShape.Tile, KeyColour.Teal, LuckyBoxLook.Gift(stage));

    /// <summary>
    /// The first stage's look is a placeholder for building; Redraw sets the current one.
    /// </summary>
    [Template(nameof(LuckyBoxBanner))]
    static GameObject Build() => BannerKit.Build<LuckyBoxBanner>(LookOf(1), (banner, view) =>
    {
        banner.view = view;
        banner.btn = view.Button;
        banner.lockedHintBubble = view.LockHint(BannerSide.Right);
        // Both timers end here: a finished cooldown wakes the box, and the end of the day brings a
        // fresh look at the state.
        view.Timer.onTimerEnd.Add(banner.Redraw);
        view.RedDot<LuckyBoxBadgeInitializer>();
    });
}
