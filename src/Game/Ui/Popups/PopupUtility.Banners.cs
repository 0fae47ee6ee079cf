/*
 * Keeps one parent object for floating banners, makes it on first use or again after it was
 * destroyed, and hands out the transform that banners go under. Each read of the property also
 * sets sorting, camera and sibling place anew, so a changed camera is picked up the next time
 * someone asks.
 */
namespace Orbolo;

public static partial class PopupUtility
{
    const string FloatingBannerParentName = "FloatingBannerParent";
    const int FloatingBannerSortingOrder = 32767;

    static GameObject? floatingBannerParent;

    /// <summary>Banners below it float above every popup.</summary>
    public static Transform FloatingBannerParent
    {
        get
        {
            if (!floatingBannerParent.IsAlive())
                floatingBannerParent = MakeFloatingBannerParent();
            SetupFloatingBannerParent();
            // A parent without that path, such as the bare object made when the template is
            // missing, takes the banners itself.
            return floatingBannerParent.transform.FindChild("Canvas/Root").Live() ?? floatingBannerParent.transform;
        }
    }

    static GameObject MakeFloatingBannerParent()
    {
        var made = Templates.Get(FloatingBannerParentName)?.Create();
        if (!made.IsAlive())
        {
            DebugWrapper.CheckAssert(false, static () => "PopupUtility.FloatingBannerParent::FloatingBannerParent could not be loaded.");
            made = new GameObject(FloatingBannerParentName);
        }
        ScreenContentArea.ApplyTo(made);
        made.KeepAcrossScenes();
        return made;
    }

    /// <summary>
    /// Does nothing while there is no living parent; only the property makes one.
    /// </summary>
    public static void SetupFloatingBannerParent()
    {
        if (floatingBannerParent.Live() is not { } parent)
            return;
        if (parent.GetInChildren<Canvas>(includeInactive: true).Live() is { } canvas)
        {
            canvas.OverridesSorting = true;
            canvas.Order = FloatingBannerSortingOrder;
            canvas.Camera = CameraController.CurrentCamera;
        }
        parent.transform.SetAsLastSibling();
    }
}
