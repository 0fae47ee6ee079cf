/*
 * Builds a banner that opens the free-coin popup when tapped, and ties red dots to the badge paths
 * of FreeCoinHelper. The banner's own dot listens to BadgePath, which Redraw raises and
 * FreeCoinHelper.AddCountToday clears.
 */
namespace Orbolo;

public class FreeCoinBadgeInitializer() : RedDotInitializer(FreeCoinHelper.BadgePath);

public class StoreFreeCoinBannerBadgeInitializer() : RedDotInitializer(FreeCoinHelper.StoreBannerBadgePath);

public class StoreFreeCoinIconBadgeInitializer() : RedDotInitializer(FreeCoinHelper.StoreIconBadgePath);

/// <summary>The banner that leads to the coins for videos. No screen shows it.</summary>
public class FreeCoinBanner : Component
{
    /// <summary>
    /// Runs when the popup closes. Page is null unless the lobby is the current scene, and then
    /// nothing is refreshed.
    /// </summary>
    static readonly Action<object?> onClosed = static _ => RewardLobby.Page.Live()?.RefreshBottomMenuAlert();

    public void Redraw()
    {
        // True only while today's count is 0, so the first paid video ends it.
        if (FreeCoinHelper.NeedToShowSeasonOpenBadge())
            BadgeWrapper.TryAddAndUpdate(FreeCoinHelper.BadgePath);
    }

    public void OnClick() => Scene.ShowPopup(FreeCoinsPopupHandler.TemplateName, How.ICON_TOUCH, onClosed);

    [Template(nameof(FreeCoinBanner))]
    static GameObject Build()
    {
        var banner = GameObject.Rect(nameof(FreeCoinBanner)).rect.Sized(104, 114).Add<FreeCoinBanner>();
        var plate = banner.Icon("banner_disc", 92).At(0, 8);
        plate.AsButton().OnClick(banner.OnClick);
        plate.Icon("icon_coin00_l", 74).At(0, 4);
        plate.Icon("video_disc", 34).At(32, -16);
        plate.Pill("Free", Tone.Purple).transform.Parent!.At(0, -48).Scaled(.8f);
        var dot = plate.Rect("Dot", 24, 24).At(34, 34);
        dot.Add<Badge>();
        dot.Add<FreeCoinBadgeInitializer>();
        return banner.gameObject;
    }
}
