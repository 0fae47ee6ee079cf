/*
 * Gives groups of canvases fixed sorting orders. LevelSceneTemplate fills the three lists, and
 * InitializeLayers then sets 20 for the play area and the top bar, 21 for the tab bar and 30 for
 * the banners.
 */
namespace Orbolo;

/// <summary>Gives the lobby's canvases their order.</summary>
public class LevelSceneLayerManager : Component
{
    public const int CommonLayer = 0, NavigatorLayer = 10, OverlayLayer = 20, BottomOverlayLayer = 21, BannerLayer = 30;

    [Bound] internal List<Canvas?> overlayLayers = null!, bottomOverlayLayers = null!, bannerLayers = null!;

    public ZelqResult InitializeLayers()
    {
        SetSortingOrder(overlayLayers, OverlayLayer);
        SetSortingOrder(bottomOverlayLayers, BottomOverlayLayer);
        SetSortingOrder(bannerLayers, BannerLayer);
        return ZelqResult.Success;
    }

    public static ZelqResult SetSortingOrder(List<Canvas?>? canvases, int sortingOrder)
    {
        if (canvases is null)
            return ZelqResult.Failure;
        foreach (var canvas in canvases)
            if (canvas != null)
            {
                // A nested canvas follows its parent's order unless it overrides sorting.
                canvas.OverridesSorting = true;
                canvas.Order = sortingOrder;
            }
        return ZelqResult.Success;
    }
}
