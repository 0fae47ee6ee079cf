/*
 * Keeps a single object through all scene changes that draws the side strips on an overlay canvas.
 * Initialize calls EnsureExists before the first scene, and OnCreate enters the object in the
 * static instance or destroys it if another is there already. A loading picture is remembered here
 * and passed to the SideBackground child, which does the layout. When a scene is loaded,
 * OnSceneLoaded sets up its content areas first and lays the strips out last.
 */
namespace Orbolo;

/// <summary>
/// Covers the strips beside the content column, for the whole run and above everything. While the loading screen is up,
/// its picture goes on there in a mirror. It also sees to the content areas of every scene that is loaded.
/// </summary>
public class SharedSideBackground : Component
{
    const string ResourcePath = nameof(SharedSideBackground);
    const int Order = 32767;

    static SharedSideBackground? instance;

    SideBackground? background;
    Image? loadingSource;

    public static SharedSideBackground? Existing => instance.Live();

    /// <summary>
    /// Looked up on first use and again if the child was destroyed; null when there is none, so
    /// callers go through Live().
    /// </summary>
    public SideBackground? Background => background.Live() ?? (background = GetInChildren<SideBackground>(includeInactive: true));

    [Startup(StartupPhase.BeforeFirstScene)]
    public static void Initialize() => EnsureExists();

    public static SharedSideBackground? EnsureExists()
    {
        if (Existing.Live() is { } known)
            return known;
        // Inactive ones count too, or a second object would be made beside a hidden one.
        instance = SceneTree.FindComponent<SharedSideBackground>(includeInactive: true);
        if (instance != null)
            return instance;
        if (Templates.Get(ResourcePath) is not { } template)
        {
            DebugWrapper.LogError($"SharedSideBackground.EnsureExists::the template \"{ResourcePath}\" is missing");
            return null;
        }
        // Instance isn't set here; OnCreate of the new object does that.
        return template.Create<SharedSideBackground>();
    }

    public void SetLoadingBackground(Image? image)
    {
        loadingSource = image;
        Background.Live()?.SetLoadingBackground(image);
    }

    /// <summary>Whoever set a picture takes it back; by then another may have set his own.</summary>
    public void ResetLoadingBackground(Image? image)
    {
        // Example: A sets its picture, then B sets another. When A resets with its own,
        // loadingSource is B's and nothing happens. Null resets whoever's picture is shown.
        if (image != null && !ReferenceEquals(image, loadingSource))
            return;
        SetLoadingBackground(null);
    }

    public void RefreshLayout()
    {
        // Passing the same picture again doesn't start over; SideBackground then only lays out and
        // mirrors it at its new place.
        if (loadingSource.Live() is { } source)
            Background.Live()?.SetLoadingBackground(source);
        else
            Background.Live()?.RefreshLayout();
    }

    protected override void OnCreate()
    {
        // EnsureExists may have put this very object into instance already, so only a different
        // one makes this a surplus copy. It leaves before it changes the field or subscribes.
        if (Existing.Live() is { } other && other != this)
        {
            Destroy(gameObject);
            return;
        }
        instance = this;
        gameObject.KeepAcrossScenes();
        if (Get<Canvas>().Live() is { } canvas)
        {
            canvas.Mode = CanvasMode.Overlay;
            canvas.Order = Order;
        }
        // The strips catch the touches that land on them, so these don't reach what lies beneath.
        foreach (var image in AllInChildren<Image>(includeInactive: true))
            image.IsRaycastTarget = true;
        gameObject.GetOrAdd<ScreenLayoutWatcher>();
        SceneTree.OnLoaded += OnSceneLoaded;
    }

    protected override void OnDestroy()
    {
        SceneTree.OnLoaded -= OnSceneLoaded;
        // A surplus copy is destroyed while instance holds the first object, and must not clear
        // the field.
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    static void OnSceneLoaded(SceneTree scene)
    {
        // Goes through a copy of the roots, so the loop holds even if the list changes meanwhile.
        foreach (var root in scene.Roots.ToArray())
            ScreenContentArea.ApplyTo(root);
        Canvas.UpdateAll();
        ScreenContentArea.RefreshAll();
        Existing.Live()?.Background.Live()?.RefreshLayout();
    }

    [Template(ResourcePath)]
    static GameObject Build()
    {
        var root = GameObject.Rect(ResourcePath);
        root.Add<SharedSideBackground>();
        root.Add<Canvas>();
        root.Add<UiRaycaster>();
        // The strips fill everything for now; SideBackground.RefreshLayout gives them their
        // places.
        var sides = root.transform.Rect("Sides").Fill().Add<SideBackground>();
        sides.leftSide = Strip(sides, "Left", isMirrored: false);
        sides.rightSide = Strip(sides, "Right", isMirrored: true);
        return root;
    }

    /// <summary>Dark paper: leaves that hang in from the top, trees at the foot, and a light edge towards the game.</summary>
    static RectTransform Strip(SideBackground sides, string name, bool isMirrored)
    {
        var strip = sides.Rect(name).Fill();
        strip.Add<ClipBox>();
        var paper = strip.Rect("Paper").Fill().Add<RoundBox>().Tinted(Pal.Lagoon);
        paper.FootColor = Pal.LagoonDark;
        paper.Radius = 0;
        var rings = strip.Picture("side_rings").Fill();
        rings.Mode = ImageMode.Tiled;

        // It begins at the window's edge on both sides.
        var scenery = strip.Rect("Scenery").Fill();
        // Flipped, the upper left corner of the scenery becomes the upper right one, which is the
        // window's edge for the right strip.
        scenery.LocalScale = new(isMirrored ? -1 : 1, 1, 1);
        scenery.Picture("side_canopy").At(0, 0, ChildAlign.UpperLeft);
        var hills = scenery.Picture("side_grove");
        hills.Mode = ImageMode.Tiled;
        hills.Rect.AnchorMin = Vector2.Zero;
        hills.Rect.AnchorMax = new(1, 0);
        // Anchored across the whole foot, the picture is as wide as the strip when X is 0; Y keeps
        // its own height.
        hills.Rect.SizeDelta = hills.Rect.SizeDelta with { X = 0 };
        // What is in this list is hidden while a loading picture is shown. Paper and rings are not
        // in it.
        sides.scenery.Add(scenery.gameObject);

        // The window's side of the strip: 0 is left, 1 is right. The edge goes to 1 - outer, so
        // the left strip has it at its right end and the right strip at its left end, both next to
        // the column.
        var outer = isMirrored ? 1 : 0;
        var edge = strip.Rect("Edge", 4, 0).Add<Image>().Tinted(Pal.Cream);
        edge.Rect.AnchorMin = new(1 - outer, 0);
        edge.Rect.AnchorMax = new(1 - outer, 1);
        edge.Rect.Pivot = new(1 - outer, .5f);
        sides.scenery.Add(edge.gameObject);
        return strip;
    }
}
