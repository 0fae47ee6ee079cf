/*
 * Shows the dash in the lobby and opens its page. Redraw decides from the live event, the player's
 * level and the season's timer whether the banner is hidden, a locked preview or running, and then
 * fits the icon, timer, ring and badge to that. ShowCollectEffect moves the ring after a level is
 * won. Both end in ShowOpenIfFull, which reads the ring's value, so the ring has to be set first.
 */
namespace Orbolo;

public class SeasonalDashBadgeInitializer() : RedDotInitializer(SeasonalDash.RootBadgePath);

/// <summary>The dash in the lobby: the season's globe, its time, and the stage in progress as a ring.</summary>
public class SeasonalDashBanner : BaseOverlayPack
{
    static readonly BannerLook Look = new(BannerShape.Disc, KeyColour.Sky, "icon_gift", HasRing: true);

    [Bound] internal BannerView view = null!;
    [Bound] internal ItemCollectEffectHandler collectEffectHandler = null!;
    [Bound] internal GameObject openText = null!;

    SeasonalDashBannerIcon? icon;
    /// <summary>
    /// The season the current icon was made for. None forces the next redraw to build the icon
    /// again.
    /// </summary>
    SeasonType prevSeasonType;

    public override void Redraw()
    {
        SeasonHelper.InitOrRefresh();
        var data = SeasonHelper.CurrentSeasonalDashData;
        // True here also proves that data is not null, which the later use of data relies on.
        var isOn = LiveOpsExposureHelper.IsEventEnabled(SeasonalDash.LiveOpsEventId) && data is { IsSeasonalDashActive: true };
        var isUnlocked = LiveOpsExposureHelper.IsAvailableLevel(SeasonalDash.UnlockLevel);
        var isRunning = isOn && isUnlocked && SeasonalDash.IsOpenSeasonalDash(SeasonalDash.Season) && SeasonalDash.IsTimerRunning;
        // Running needs the level and the preview needs its lack, so the two can't both hold.
        IsLockedPreview = isOn && !isUnlocked && LiveOpsExposureHelper.IsWithinLockedPreview(SeasonalDash.UnlockLevel);
        // Switched off before the early return below, so a locked preview doesn't keep the label
        // from a former state.
        openText.SetActive(false);
        if (!isOn)
            DropIcon();
        // The order matters: the icon is drawn when the banner is to be seen, which implies isOn
        // and so a season. An icon that fails hides the whole banner.
        gameObject.SetActive((isRunning || IsLockedPreview) && !RedrawSeasonIcon(data!).HasError());
        if (!gameObject.ActiveSelf || TryShowLockedPreview())
            return;
        view.ShowTimer(TimerKeys.SeasonalDash);
        view.Progress = FillOf(SeasonalDash.GetProgressInfoForLevel(SeasonalDash.GetLastLevelNumber(), isUsePrevValue: false));
        ShowOpenIfFull();
        if (SeasonalDash.NeedToShowSeasonOpenBadge() || SeasonalDash.CanReceiveSeasonalReward())
            BadgeWrapper.TryAddAndUpdate(SeasonalDash.OpenBadgePath);
    }

    public override void OnClickBtn()
    {
        // Checked at the tap, as the banner may have been drawn while the season still ran.
        if (!SeasonalDash.IsInSeason)
            Redraw(); // the season has ended under the player's eyes
        else if (LiveOpsExposureHelper.IsAvailableLevel(SeasonalDash.UnlockLevel))
            Scene.ShowPopup(SeasonalDashProgressPopupHandler.TemplateName, null, _ => OnPageClosed());
        else
            Scene.ShowPopup(
                nameof(SeasonalDashPopup), new SeasonalDashPopupParam(SeasonalDashPopupEnterType.START, SeasonalDash.Season, false));
    }

    public async Task<ZelqResult> ShowCollectEffect(int prevLevel, int currentLevel)
    {
        var before = SeasonalDash.GetProgressInfoForLevel(prevLevel, isUsePrevValue: true);
        view.Progress = FillOf(before);
        await collectEffectHandler.ShowEffect(null);
        var after = SeasonalDash.GetProgressInfoForLevel(currentLevel, isUsePrevValue: false);
        // The banner can be destroyed during the await, so it is tested before its view is touched
        // again. A negative stage means there is no progress to animate.
        if (this == null || before.stage < 0 || after.stage < 0)
            return ZelqResult.Success;
        // Passing into a new stage fills the ring instead of showing the new stage's share. From 8
        // of 10 to 1 of 10 in the next stage, it would otherwise run backwards from .8 to .1.
        var isFull = after.stage != before.stage || SeasonalDash.CanReceiveSeasonalReward() || SeasonalDash.IsAllReceived;
        await view.AnimateProgress(isFull ? 1 : FillOf(after), .5f);
        if (this != null)
            ShowOpenIfFull();
        return ZelqResult.Success;
    }

    [Template(nameof(SeasonalDashBanner))]
    static GameObject Build() => BannerKit.Build<SeasonalDashBanner>(Look, (banner, view) =>
    {
        banner.view = view;
        banner.btn = view.Button;
        view.Hero.Enabled = false;
        banner.collectEffectHandler = view.Body.CollectEffect("star");
        banner.openText = view.Body.Pill("Open", Tone.Green).transform.Parent!.At(0, -44).Off().gameObject;
        view.RedDot<SeasonalDashBadgeInitializer>();
    });

    /// <summary>
    /// A size of 0 gives an empty ring instead of a division by zero. The cast keeps the fraction:
    /// 3 of 10 is .3, not 0.
    /// </summary>
    static float FillOf((int stage, int progress, int size) info) => info.size >= 1 ? info.progress / (float)info.size : 0;

    /// <summary>Once for each season: a template of its own, or its picture on the usual one.</summary>
    ZelqResult RedrawSeasonIcon(SeasonalDashData data)
    {
        if (data.seasonType == prevSeasonType)
            return ZelqResult.Success;
        DropIcon();
        // A season without an icon name gets no icon, yet counts as drawn and succeeds.
        if (data.SeasonalDashBannerInfo is (var useTemplate, { Length: > 0 } iconName))
        {
            var template = Templates.Get(useTemplate ? iconName : nameof(SeasonalDashBannerIcon));
            // Returns before the season is noted, and DropIcon has set it to None, so the next
            // redraw tries again.
            if (DebugWrapper.CheckAssert(template is not null, () => $"SeasonalDashBanner::Redraw::{iconName} not found"))
                return ZelqResult.Failure;
            icon = template.Create<SeasonalDashBannerIcon>(view.Hero.transform);
            var (position, scale) = data.SeasonalDashBannerLegacyInfo;
            // A template of the season's own keeps its layout; the usual one needs the picture,
            // place and scale from the data.
            if (!useTemplate)
                icon.Redraw(iconName, position.X, position.Y, scale);
        }
        prevSeasonType = data.seasonType;
        view.GreyHero();
        return ZelqResult.Success;
    }

    bool TryShowLockedPreview()
    {
        if (IsLockedPreview)
            view.ShowLocked(SeasonalDash.UnlockLevel);
        return IsLockedPreview;
    }

    void DropIcon()
    {
        Destroy(icon.Live()?.gameObject);
        icon = null;
        prevSeasonType = SeasonType.None;
    }

    void ShowOpenIfFull() => openText.SetActive(view.Progress >= 1 && !SeasonalDash.IsAllReceived);

    void OnPageClosed()
    {
        // Runs when the page closes, by which time the banner or the lobby may be gone.
        if (this == null || RewardLobby.Page.Live() is not { } lobby)
            return;
        lobby.RefreshBottomMenuAlert();
        Redraw();
    }
}
