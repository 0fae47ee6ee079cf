namespace Orbolo;

static class PopupTemplates
{
    [Template("FloatingBannerParent")]
    static GameObject FloatingBannerParent()
    {
        var root = new GameObject("FloatingBannerParent");
        root.transform.CanvasBelow().Rect("Root").Fill();
        return root;
    }
}
