/*
 * Gives popups their visibility, draw order, animation and camera, and registers those that lie in
 * a scene. PopupManager lifts a popup with AddSortingOrder before it calls Show, and calls
 * ResetSortingOrder and Hide once the popup has left. All orders are counted from the values found
 * at first use. PopupParent hides the popups below it and adds them to the manager under the names
 * of their objects, then removes them when it is destroyed.
 */
namespace ZelqModule.Gondrel;

/// <summary>
/// The base of popups that <see cref="PopupManager"/> shows. A popup
/// that closes with the back key overrides <see cref="OnEscape"/>.
/// </summary>
public class PopupHandler : Component, IPopupHandler
{
    /// <summary>Something that is sorted, with its order in the template.</summary>
    readonly record struct SortingObject(DrawGroup Target, int InitialValue);

    [NotCopied] List<SortingObject>? _sortingObjects;
    [NotCopied] IPopupAnimation? _animation;

    /// <summary>
    /// Collected at the first use and then kept. That use must come before anything changes the
    /// orders, because the values found then count as those of the template. Groups added later
    /// aren't lifted.
    /// </summary>
    List<SortingObject> SortingObjects =>
        _sortingObjects ??= [.. AllInChildren<DrawGroup>(includeInactive: true)
            .Select(static group => new SortingObject(group, group.Order))];

    public bool IsPlayingAnimation { get; set; }

    public virtual void OnWillEnter(object? param)
    {
    }

    public virtual void OnDidEnter(object? param)
    {
    }

    public virtual void OnWillLeave()
    {
    }

    public virtual void OnDidLeave()
    {
    }

    public virtual void OnEscape()
    {
    }

    public virtual int Show()
    {
        gameObject.SetActive(true);
        return ZelqConstants.Success;
    }

    public virtual int Hide()
    {
        gameObject.SetActive(false);
        return ZelqConstants.Success;
    }

    public string? GetName() => gameObject.Name;

    [FailureValue(false)]
    public virtual bool IsActivePopup() => IsActiveAndEnabled;

    public int GetSortingOrder()
    {
        // Starts at 0, so the answer is never negative. A group that no longer exists counts with
        // its template order.
        var highest = 0;
        foreach (var (target, initialValue) in SortingObjects)
            highest = Math.Max(highest, target == null ? initialValue : target.Order);
        return highest;
    }

    /// <summary>
    /// Counts from the template and not from the present order, so calls don't add up: a group of 3
    /// lifted by 5 has 8, and lifted by 2 afterwards it has 5.
    /// </summary>
    public int AddSortingOrder(int value)
    {
        foreach (var (target, initialValue) in SortingObjects)
            if (target != null)
                target.Order = initialValue + value;
        return ZelqConstants.Success;
    }

    public int ResetSortingOrder() => AddSortingOrder(0);

    /// <summary>
    /// Looks again when the kept animation is gone or none was found before.
    /// </summary>
    public IPopupAnimation? GetAnimation() => _animation.Live() ?? (_animation = Get<IPopupAnimation>());

    // Its canvases look through the main camera, also when a new scene brings another one.

    protected override void OnEnable()
    {
        SceneTree.OnLoaded += OnSceneLoaded;
        SetCanvasCameraAsMain();
    }

    /// <summary>
    /// The event is static and would otherwise keep calling a hidden popup.
    /// </summary>
    protected override void OnDisable() => SceneTree.OnLoaded -= OnSceneLoaded;

    void OnSceneLoaded(SceneTree scene) => StartRoutine(TakeNewCamera());

    IEnumerator TakeNewCamera()
    {
        // EngineSceneManager loads the new scene beside the old one, so right after loading the
        // main camera can still be the old one.
        yield return Wait.Seconds(.1f);
        SetCanvasCameraAsMain();
    }

    public int SetCanvasCameraAsMain()
    {
        foreach (var canvas in AllInChildren<Canvas>(includeInactive: true))
            canvas.Camera = Camera.Main;
        return ZelqConstants.Success;
    }
}

/// <summary>Hides only its canvases, so that its components go on working.</summary>
public class CanvasPopupHandler : PopupHandler
{
    Canvas[] canvases = [];

    protected override void OnCreate() => canvases = [.. AllInChildren<Canvas>(includeInactive: true)];

    public override int Show()
    {
        // Must come before Switch: a popup made inactive fills canvases only when it starts, and
        // Switch would find none.
        if (!gameObject.ActiveSelf)
            gameObject.SetActive(true);
        return Switch(true);
    }

    public override int Hide() => Switch(false);

    int Switch(bool isOn)
    {
        foreach (var canvas in canvases)
            canvas.Enabled = isOn;
        return ZelqConstants.Success;
    }

    /// <summary>
    /// The object stays active after Hide, so the canvases decide. Switch sets them all alike, so
    /// the first is enough; without a canvas the popup never counts as active.
    /// </summary>
    [FailureValue(false)]
    public override bool IsActivePopup() => base.IsActivePopup() && canvases is [{ Enabled: true }, ..];
}

/// <summary>Hides the popups below it and makes them known for as long as it lives.</summary>
public class PopupParent : Component
{
    PopupHandler[] popups = [];

    protected override void OnCreate()
    {
        popups = [.. AllInChildren<PopupHandler>(includeInactive: true)];
        foreach (var popup in popups)
        {
            popup.Hide();
            // Dictionary.Add throws on a name that is already known, so names must differ across
            // all registered popups.
            PopupManager.Add(popup.gameObject.Name, popup);
        }
    }

    protected override void OnDestroy()
    {
        foreach (var popup in popups)
            PopupManager.Remove(popup.gameObject.Name);
    }
}
