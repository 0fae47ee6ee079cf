/*
 * Defines what the manager can ask of a banner and leaves the work to a subclass. Create checks
 * its arguments, raises CreateInstance so that a handler can build the object, and returns null if
 * none results. The public state properties only forward to the protected Impl methods.
 */
namespace ZelqPlatform.Promotion;

/// <summary>An ad along an edge, whatever network serves it.</summary>
public abstract class Banner
{
    public delegate Banner? CreateInstanceEvent(string stype, bool bannerOnBottom, string key1, AdSize bannerSize);

    const string TAG = "Banner";

    protected bool bannerOnBottom = true;
    protected AdManagerCallbackListener admanagerCallback = new();

    /// <summary>Where a network offers to make one.</summary>
    public static event CreateInstanceEvent? CreateInstance;

    public AdManager.AdType AdType => AdManager.AdType.BANNER;

    public bool IsLoaded => IsLoadedImpl();

    public bool IsLoadable => IsLoadableImpl();

    public bool IsVisible => IsVisibleImpl();

    public bool IsHidden => IsHiddenImpl();

    public static Banner? Create(string? stype, string? key1, AdSize bannerSize, bool bannerOnBottom)
    {
        // The second check runs only if the first passes, so one bad call reports one problem.
        if (Assertion.Fails(!string.IsNullOrEmpty(stype), "Fail - stype is null")
            || Assertion.Fails(!string.IsNullOrEmpty(key1), "Fail - key1 is null"))
            return null;

        var banner = CreateInstance?.Invoke(stype, bannerOnBottom, key1, bannerSize);
        if (Assertion.Fails(banner is not null, "Fail - UnknownType " + stype))
            return null;
        // The base field starts as true, so the wanted edge has to be copied in here.
        banner.bannerOnBottom = bannerOnBottom;
        ZelqLogger.Log($"{TAG} :: {banner.GetType().Name}] Banner.Create");
        return banner;
    }

    public abstract int Reload();

    public abstract int Initialize();

    /// <summary>
    /// The callback's bool tells whether the load succeeded; AdManager still checks IsLoaded and
    /// IsHidden before it shows the banner.
    /// </summary>
    public abstract int Load(Action<bool>? callback);

    public abstract int GetBannerHeightInPixel();

    public abstract int Show();

    public abstract int Destroy();

    public abstract int Hide();

    protected abstract bool IsVisibleImpl();

    protected abstract bool IsLoadableImpl();

    protected abstract bool IsLoadedImpl();

    protected abstract bool IsHiddenImpl();
}
