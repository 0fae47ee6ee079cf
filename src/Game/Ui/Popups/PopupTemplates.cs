/*
 * Builds the object under which floating banners hang, with a dark shade that starts switched off
 * and lets touches through.
 */
namespace Orbolo;

static class PopupTemplates
{
    [Template("FloatingBannerParent")]
    static GameObject FloatingBannerParent()
    {
        var root = new GameObject("FloatingBannerParent");
        // FloatingBannerParent in PopupUtility finds this transform by the path Canvas/Root, so
        // the name must stay.
        var notices = root.transform.CanvasBelow().Rect("Root").Fill();
        var shade = notices.Rect(DailyQuestFloatingHelper.DIMD_NAME, 4000, 400).At(0, 0, ChildAlign.UpperCentre).Off().Add<Image>();
        shade.Color = Pal.LagoonDark with { A = .35f };
        shade.IsRaycastTarget = false;
        return root;
    }
}
