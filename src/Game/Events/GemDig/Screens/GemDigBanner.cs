namespace Orbolo;

/// <summary>Gem Dig in the lobby: locked, running, or over with pickaxes left.</summary>
public class GemDigBanner : BaseOverlayPack
{
    const int GuidePickaxeThreshold = 20;
    const string EntryPoint = "banner";

    [Bound] internal BannerView view = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal EventCurrencyTextBubble usePickaxesBubble = null!;
    [Bound] internal BannerLockHintBubble lockedHintBubble = null!;

    public static bool IsEndedMode => GemDigSeasonStatus.Instance.HasUnseenPreviousResult;

    public bool IsLockedPreview { get; private set; }

    static GemDigManager Manager => GemDigManager.Instance;

    public override void Redraw()
    {
        var isOpen = IsEndedMode || Manager.IsEventAvailable;
        IsLockedPreview = !isOpen && (Manager.IsTimerRunning || Manager.HasExpiredPickaxes) && !Manager.UserData.isFinished
            && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel);
        gameObject.SetActive(isOpen || IsLockedPreview);
        if (IsLockedPreview)
            view.ShowLocked(Manager.UnlockLevel);
        if (!isOpen)
            return;
        if (IsEndedMode)
            view.ShowFinished();
        else
            view.ShowTimer(TimerKeys.GemDig);
        RefreshBadge();
    }

    public override void OnClickBtn()
    {
        if (!Manager.IsAvailableLevel)
            lockedHintBubble.Show(LiveOpsExposureHelper.GetUnlockAtLevelText(Manager.UnlockLevel), 2);
        else if (Manager.HasLeftoverRound)
            OpenLeftoverAsync().Forget();
        else
            Scene.ShowPopup(nameof(GemDigPopup), EntryPoint, OnGemDigPopupClosed);
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        var count = Manager.AddedPickaxeCount;
        if (count < 1)
            return ZelqResult.Success;
        Manager.AddedPickaxeCount = 0;
        await collectEffectHandler.ShowEffect(count, Get<TweenGroupContext>(), multiplier);
        if (this == null)
            return ZelqResult.Success;
        Redraw();
        if (Manager.UserData.pickaxes >= GuidePickaxeThreshold)
            usePickaxesBubble.Show(Manager.UserData.pickaxes, 1.5f);
        return ZelqResult.Success;
    }

    [Template(nameof(GemDigBanner))]
    static GameObject Build() => BannerKit.Build<GemDigBanner>(new(BannerShape.Tile, KeyColour.Sky, "dig_hero"), (banner, view) =>
    {
        banner.view = view;
        banner.btn = view.Button;
        banner.collectEffectHandler = view.Body.CollectEffect("icon_pickaxe");
        banner.usePickaxesBubble = view.CountBubble(BannerSide.Right, "icon_pickaxe");
        banner.lockedHintBubble = view.LockHint(BannerSide.Right);
        view.RedDot<GemDigBadgeInitializer>();
    });

    static void RefreshBadge()
    {
        if (Manager.UserData.pickaxes > 0)
            BadgeWrapper.TryAddAndUpdate(GemDigManager.OpenBadgePath);
        else
            BadgeWrapper.TryRemoveAndUpdate(GemDigManager.OpenBadgePath);
    }

    [SkipExecTimeCheck]
    async Task OpenLeftoverAsync()
    {
        var result = await Scene.ShowWithOutcomeAsync(nameof(GemDigPopup), EntryPoint);
        if (result.IsClosed)
            Manager.CloseRound();
        OnGemDigPopupClosed(result.CloseParam);
    }

    void OnGemDigPopupClosed(object? closeResult)
    {
        if (this == null)
            return;
        Redraw();
        if (RewardLobby.Page.Live() is not { } lobby)
            return;
        if (!Manager.IsEventAvailable)
            lobby.RefreshMinigameRotation();
        lobby.RefreshBottomMenuAlert();
        if (closeResult is true)
            lobby.ResolveAndOpenReadyPopupAsync().Forget();
    }
}
