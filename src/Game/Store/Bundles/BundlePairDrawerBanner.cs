/*
 * Shows a primary and a secondary store banner in a row that is cut off at the right, and widens
 * it to the left to uncover the secondary. The views are switched on and off from outside; a
 * per-frame check compares their state with the last one drawn and calls Redraw, which hides the
 * drawer or the arrow as needed and ends collapsed. Clicks, Collapse and Redraw go through
 * SetExpanded. Build assembles the drawer templates, with their views switched off.
 */
namespace Orbolo;

/// <summary>
/// Two banners in the place of one: the second lies in a drawer that an arrow opens. Either may have another in its place.
/// </summary>
public class BundlePairDrawerBanner : CustomUIBehaviour
{
    /// <summary>
    /// ArrowWidth sizes the button in Build and, as padding in Redraw, holds its place when it is
    /// hidden. GetCollapsedWidth reads the button's own width instead, so the two must agree.
    /// </summary>
    const float SlideSeconds = .25f, ArrowWidth = 30;

    [Bound] internal CustomUIBehaviour primaryBundle = null!, secondaryBundle = null!;
    [Bound(Optional = true)] internal CustomUIBehaviour? alternatePrimaryBundle, alternateSecondaryBundle;
    [Bound] internal CustomButton arrowBtn = null!;

    /// <summary>Its width is what shows of the row.</summary>
    [Bound] internal RectTransform containerRt = null!;

    [Bound] internal RowLayout iconsRowLayout = null!;

    /// <summary>What showed at the last redraw.</summary>
    (bool, bool, bool, bool)? drawn;

    public bool IsExpanded { get; private set; }

    public bool HasAlternatePrimary => IsShown(alternatePrimaryBundle);

    public bool HasAlternate => IsShown(alternateSecondaryBundle);

    public CustomUIBehaviour ActivePrimary => HasAlternatePrimary ? alternatePrimaryBundle! : primaryBundle;

    public CustomUIBehaviour ActiveSecondary => HasAlternate ? alternateSecondaryBundle! : secondaryBundle;

    (bool, bool, bool, bool) Shown => (IsShown(ActivePrimary), IsShown(ActiveSecondary), HasAlternatePrimary, HasAlternate);

    /// <summary>
    /// Gives the view in the fixed slot, even while its alternate shows, and null when it is of
    /// another type. ActivePrimary is the one that follows the alternate.
    /// </summary>
    public T? GetPrimary<T>() where T : class => primaryBundle as T;

    public T? GetSecondary<T>() where T : class => secondaryBundle as T;

    public T? GetAlternatePrimary<T>() where T : class => alternatePrimaryBundle as T;

    public T? GetAlternateSecondary<T>() where T : class => alternateSecondaryBundle as T;

    public float GetCollapsedWidth() => arrowBtn.RectTf.SizeDelta.X + iconsRowLayout.Spacing + ActivePrimary.RectTf.SizeDelta.X;

    public float GetExpandedWidth() => GetCollapsedWidth() + iconsRowLayout.Spacing + ActiveSecondary.RectTf.SizeDelta.X;

    protected override void OnStart() => arrowBtn.Clicked.Add(OnClickArrow);

    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        // drawn starts as null, which differs from any tuple, so the first check redraws.
        // Switching from primary to alternate leaves the first flag true and flips only the third,
        // which is why the alternates have flags of their own.
        if (drawn != Shown)
            Redraw();
    }

    public ZelqResult Redraw()
    {
        drawn = Shown;
        var hasPrimary = IsShown(ActivePrimary);
        var hasSecondary = IsShown(ActiveSecondary);
        gameObject.SetActive(hasPrimary || hasSecondary);
        arrowBtn.gameObject.SetActive(hasPrimary && hasSecondary);
        // A single banner stands where the first of two does.
        iconsRowLayout.Padding = new(Left: hasPrimary && hasSecondary ? 0 : ArrowWidth + iconsRowLayout.Spacing);
        SetExpanded(false, animate: false);
        return ZelqResult.Success;
    }

    public ZelqResult Collapse(bool animate)
    {
        // A drawer that is already closing is left alone; SetExpanded would cut its tween short.
        if (IsExpanded)
            SetExpanded(false, animate);
        return ZelqResult.Success;
    }

    public void OnClickArrow() => SetExpanded(!IsExpanded, animate: true);

    public void SetExpanded(bool expanded, bool animate)
    {
        IsExpanded = expanded;
        // Ends a slide still under way, so that two tweens don't pull at the same width. Without
        // animation the new tweens are ended at once below, which puts both at their targets.
        Tweens.Complete(this);
        var size = containerRt.SizeDelta with { X = expanded ? GetExpandedWidth() : GetCollapsedWidth() };
        Tween.Size(containerRt, size, SlideSeconds).Id(this);
        Tween.ScaleX(arrowBtn.transform.GetChild(0), expanded ? -1 : 1, SlideSeconds).Id(this);
        if (!animate)
            Tweens.Complete(this);
    }

    /// <summary>
    /// Looks at the view's own flag, not at its parents', so hiding the whole drawer doesn't make
    /// its banners count as hidden.
    /// </summary>
    static bool IsShown(Component? view) => view != null && view.gameObject.ActiveSelf;

    [Template("SeasonWeekendDrawer")]
    static GameObject SeasonWeekend() => Build("SeasonalBundleButton", "WeekendBundleButton");

    [Template("LevelClearThreeChoiceDrawer")]
    static GameObject LevelClearThreeChoice() =>
        Build("LevelClearBundleButton", "ThreeChoiceDealButton", alternatePrimary: nameof(LuckyDrawBanner));

    [Template("GoldenPiggyDrawer")]
    static GameObject GoldenPiggy() => Build(nameof(CoinDashBanner), nameof(PiggyBankIcon));

    static GameObject Build(string primary, string secondary, string? alternatePrimary = null)
    {
        const float headroom = 60;
        var drawer = GameObject.Rect(nameof(BundlePairDrawerBanner)).rect.Sized(BannerKit.Width, BannerKit.Height)
            .Add<BundlePairDrawerBanner>();
        drawer.containerRt = drawer.Rect("Drawer", ArrowWidth + BannerKit.Width, BannerKit.Height).Pivot(1, .5f)
            .At(0, 0, ChildAlign.MiddleRight);
        // Cut at the right only: gains fly in from the left.
        var window = drawer.containerRt.Rect("Window").Fill(-300, -headroom, 0, -headroom);
        window.Add<ClipBox>();
        // The window reaches 300 past the left and 60 past the top and bottom; these insets take
        // that back, so the row matches the container.
        var row = drawer.iconsRowLayout = window.Row(spacing: 0).Fill(300, headroom, 0, headroom);
        row.Align = ChildAlign.MiddleLeft;

        drawer.arrowBtn = row.Box("card", ArrowWidth, 60).Named("Arrow").AsButton();
        drawer.arrowBtn.Mark("back", size: 26).At(0, 2);
        drawer.alternatePrimaryBundle = alternatePrimary is null ? null : View(alternatePrimary);
        drawer.primaryBundle = View(primary);
        drawer.secondaryBundle = View(secondary);
        return drawer.gameObject;

        CustomUIBehaviour View(string template) => Templates.Get(template)!.Create<CustomUIBehaviour>(row.transform, active: false);
    }
}
