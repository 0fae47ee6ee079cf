/*
 * Runs the merge event's tile in the lobby. Redraw reads the state from MergeManager, hides the
 * tile or shows it as locked, running or finished, and dresses it for the season. A click leads to
 * the start popup, the game or straight to the closing step, and a closed game popup passes its
 * result to the lobby page. ShowCollectEffect plays the seeds added since its last run.
 */
namespace Orbolo.Merge;

public class MergeBadgeInitializer() : RedDotInitializer(MergeManager.RootBadgePath);

/// <summary>The merge game in the lobby: locked, running, or over with things left.</summary>
public class MergeBanner : BaseOverlayPack
{
    const int UseSeedsGuideThreshold = 20;

    [Bound] internal BannerView view = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal Image[] seedImages = null!;
    [Bound] internal Transform seasonVisualRoot = null!;
    [Bound] internal EventCurrencyTextBubble useSeedsBubble = null!;
    [Bound] internal Label useSeedsMessage = null!;

    GameObject? seasonVisual;

    static MergeManager Manager => MergeManager.Instance;

    public override void Redraw()
    {
        var isOpen = Manager.IsEventAvailable;
        // The preview needs an event that is running or has things left, and a level that falls
        // within the preview range. If neither this nor isOpen holds, the tile is hidden and the
        // rest is skipped.
        IsLockedPreview = !isOpen && (Manager.IsTimerRunning || Manager.IsExpiredWithRemaining)
            && LiveOpsExposureHelper.IsWithinLockedPreview(Manager.UnlockLevel);
        gameObject.SetActive(isOpen || IsLockedPreview);
        if (!gameObject.ActiveSelf)
            return;
        ApplySeasonVisual();
        if (IsLockedPreview)
        {
            view.ShowLocked(Manager.UnlockLevel);
            return;
        }
        if (Manager.IsTimerRunning)
            view.ShowTimer(TimerKeys.Merge);
        else
            view.ShowFinished();
        RefreshBadge();
    }

    public override void OnClickBtn()
    {
        // The order matters: the level is tested first, so a player who doesn't meet it gets the
        // start popup whatever state the round is in. An abandoned last chance opens no popup and
        // goes on as if one had been closed with no result.
        if (!Manager.IsAvailableLevel)
            Scene.ShowPopup(nameof(MergeStartPopup));
        else if (Manager.IsTimerRunning && !Manager.UserData.startPopupShown)
            OpenWithStartPopupAsync().Forget();
        else if (Manager.IsLastChanceAbandoned)
            OnMergePopupClosed(null);
        else
            Scene.ShowPopup(nameof(MergePopup), null, OnMergePopupClosed);
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        var count = Manager.AddedSeedCount;
        // Taken and set to 0 before the wait, so a second call during the flight doesn't count the
        // same seeds again. The hint follows only when the flight reports true and the player
        // holds 20 seeds or more; 19 show none.
        Manager.AddedSeedCount = 0;
        if (await FlyInGainAsync(collectEffectHandler, count, multiplier) && Manager.UserData.seed >= UseSeedsGuideThreshold)
            useSeedsBubble.Show(Manager.UserData.seed, 1.5f);
        return ZelqResult.Success;
    }

    [Template(nameof(MergeBanner))]
    static GameObject Build() => BannerKit.Build<MergeBanner>(new(BannerShape.Tile, KeyColour.Leaf, MergeLooks.Look.Hero), (banner, view) =>
    {
        banner.view = view;
        banner.btn = view.Button;
        banner.seasonVisualRoot = view.Body.Rect("Season");
        banner.collectEffectHandler = view.Body.CollectEffect(MergeLooks.Look.Hero);
        var bubble = view.SpeechBubble(BannerSide.Right, out var room, width: 240, height: 84);
        var token = room.Icon(MergeLooks.Look.Hero, 44).At(-30, 16);
        banner.useSeedsMessage = room.Label("", TextLook.Small, 170).At(0, -20);
        banner.useSeedsBubble = view.Add<EventCurrencyTextBubble>();
        banner.useSeedsBubble.bubble = bubble;
        banner.useSeedsBubble.countText = room.Label("", new(28, Pal.Ink), 70).At(28, 15);
        // ApplySeasonVisual goes through these to change the tile, the hint and the flying item
        // together.
        banner.seedImages = [view.Hero, token, banner.collectEffectHandler.item.Get<Image>()!];
        view.RedDot<MergeBadgeInitializer>();
    });

    static void RefreshBadge() => BadgeWrapper.SetDot(MergeManager.OpenBadgePath, Manager.NeedsBannerBadge);

    void ApplySeasonVisual()
    {
        foreach (var image in seedImages)
            image.Sprite = MergeSeasonInfo.SeedSprite ?? image.Sprite;
        useSeedsMessage.Write("Use {0}!", MergeKit.Seeds);
        seasonVisual = MergeSeasonAssets.AttachTemplate(seasonVisualRoot, MergeSeasonInfo.BannerTemplateName, seasonVisual);
    }

    [SkipExecTimeCheck]
    async Task OpenWithStartPopupAsync()
    {
        await Scene.ShowAsync(nameof(MergeStartPopup)).Until(Alive);
        // Asked again because the event can end while the start popup is open.
        if (Manager.IsEventAvailable)
            await Scene.ShowAsync(nameof(MergePopup), null, OnMergePopupClosed);
    }

    void OnMergePopupClosed(object? result)
    {
        if (this != null)
            RewardLobby.Page.Live()?.OnMergePopupClosedInLobby(result);
    }
}
