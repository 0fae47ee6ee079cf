/*
 * A window with a bar of tabs, each of which shows one floating panel. GetOrCreate gives the one
 * instance, and AddOrShowPopup adds a page with its tab, or selects the tab if the page is there
 * already. Checking a tab shows its page and has FitToPage adapt the height a frame later.
 * _popupMap ties pages to tabs and must lose an entry when its objects are destroyed. The bar
 * carries DraggableRect, and the body hangs from it, so both move together.
 */
namespace ZelqModule.CheatPad;

/// <summary>The one window that keeps copies of panels on the screen while the game is played.</summary>
public class FloatingCheatPopup : Component
{
    const float Width = 696, BarHeight = 52, HighestBody = 420;

    /// <summary>
    /// Closing doesn't clear this; GetOrCreate counts on a destroyed window being equal to null.
    /// </summary>
    static FloatingCheatPopup? _instance;

    [Bound] internal Button closeButton = null!, expandButton = null!;
    [Bound(Optional = true)] internal Button? removeCurrentButton;
    [Bound] internal GameObject panel = null!;
    [Bound] internal RectTransform popupParent = null!, toggleContainer = null!;
    [Bound] internal ToggleGroup toggleGroup = null!;
    [Bound(Optional = true)] internal Toggle? toggleTemplate;

    /// <summary>By the name of the panel's template.</summary>
    readonly Dictionary<string, (GameObject Page, Toggle Toggle)> _popupMap = [];

    /// <summary>
    /// Gives null, after a warning, where no template of the window exists.
    /// </summary>
    public static FloatingCheatPopup? GetOrCreate()
    {
        if (_instance != null)
            return _instance;
        if (Templates.Get(nameof(FloatingCheatPopup)) is { } template)
            return _instance = template.Create<FloatingCheatPopup>();
        ZelqLogger.LogWarning("[FloatingCheatPopup] Resources 폴더 하위에 'FloatingCheatPopup' 이름의 프리팹이 없습니다. "
            + "패키지에서 해당이름의 프리팹 배리언트를 생성해서 사용하세요.");
        return null;
    }

    protected override void OnCreate()
    {
        // Lets the window outlive a change of scene.
        gameObject.KeepAcrossScenes();
        closeButton.OnClick(OnClickClose);
        expandButton.OnClick(OnClickExpand);
        removeCurrentButton.Live()?.OnClick(OnClickRemoveCurrent);
        // The pattern of the tabs stays hidden and gets its group here, before any copy is made,
        // so that the copies belong to the group as well.
        if (toggleTemplate != null)
            toggleTemplate.Off().Group = toggleGroup;
    }

    public void AddOrShowPopup(ICheatGroup group)
    {
        // The path must not be null; OnClickFloatAll passes over groups without one.
        var key = group.GetPathUnderResourcesFolder!;
        if (!_popupMap.ContainsKey(key))
        {
            if (Templates.Get(key) is not { } template)
                return;
            // A new copy from the template, so the panel in the tab stays where it is.
            var page = template.Create(popupParent);
            var toggle = toggleTemplate!.gameObject.Copy(toggleContainer).Get<Toggle>()!;
            // The copy comes from a hidden pattern and has to be switched on.
            toggle.gameObject.SetActive(true);
            if (toggle.GetInChildren<Label>().Live() is { } label)
                label.Text = group.Name;
            // Added before the tab is checked below, so that the first showing runs through it
            // too. Since the group unchecks the other tabs, their pages go off in the same way.
            toggle.Changed.Add(isOn =>
            {
                page.SetActive(isOn);
                TaskManager.DoNextFrame(FitToPage);
            });
            _popupMap[key] = (page, toggle);
        }
        _popupMap[key].Toggle.IsChecked = true;
    }

    public void OnClickExpand() => panel.SetActive(!panel.ActiveSelf);

    public void OnClickRemoveCurrent()
    {
        // If no tab is checked, FirstOrDefault gives a default entry, whose key is null.
        var (key, (page, toggle)) = _popupMap.FirstOrDefault(static entry => entry.Value.Toggle != null && entry.Value.Toggle.IsChecked);
        if (key is null)
            return;
        Destroy(page);
        Destroy(toggle.gameObject);
        _popupMap.Remove(key);
    }

    public void OnClickClose()
    {
        // The pages go with the window; the next call of GetOrCreate starts an empty one.
        _popupMap.Clear();
        Destroy(gameObject);
    }

    void FitToPage()
    {
        // This runs a frame late, and the window may have been closed in between.
        if (popupParent == null)
            return;
        Layout.Rebuild(popupParent);
        // A page 300 high gives a body of 300; one of 900 stops at 420 and is scrolled. A folded
        // body is left alone.
        if (panel.ActiveSelf)
            panel.rect.SetHeight(Math.Min(popupParent.Size.Y, HighestBody));
    }

    [Template(nameof(FloatingCheatPopup))]
    static GameObject Build()
    {
        var window = new GameObject(nameof(FloatingCheatPopup)).Add<FloatingCheatPopup>();
        var bar = window.FlatCanvas(Flat.FloatingOrder).FlatBox(Pal.LagoonLight, Width, BarHeight).Named("Bar");
        bar.Scaled(.9f).At(0, 420, ChildAlign.LowerCentre).Add<DraggableRect>();

        var row = bar.FlatRow().Fill(8, 0, 8, 0);
        row.Icon("mark_menu", 24).Tinted(Pal.Mint).Taking(24, 24);
        var tabs = row.FlatRow(BarHeight, spacing: 2).Pivot(.5f, 0);
        tabs.ExpandsHeights = true;
        window.toggleContainer = (RectTransform)tabs.transform;
        window.toggleGroup = tabs.Add<ToggleGroup>();
        window.toggleTemplate = tabs.FlatTab("", Pal.Cream, Pal.Ink).Off();
        window.toggleTemplate.Mark!.rect.Stretch(bottom: -Flat.Radius, top: 8);
        window.removeCurrentButton = row.FlatButton("Remove", look: FlatLook.Dark, width: 90, height: 38);
        window.expandButton = row.FlatSign("up", FlatLook.Dark, 38).Named("Fold");
        window.closeButton = row.FlatSign("close", FlatLook.Dark, 38).Named("Close window");

        // With its pivot at the top and its place at the bar's lower edge, the body grows
        // downwards when FitToPage changes its height.
        var body = bar.FlatBox(Pal.Cream, Width, 120).Pivot(.5f, 1).At(0, 0, ChildAlign.LowerCentre).Named("Body");
        // Children are drawn over their parent, so the shadow would cover the body. The cream box
        // after it covers the middle again and leaves only the rim.
        body.FlatBox(Pal.LagoonDark with { A = .4f }).Fill(-3, -6, -3, 0).Named("Shadow");
        body.FlatBox(Pal.Cream).Fill();
        window.panel = body.gameObject;
        window.popupParent = body.FlatScroll().Content!;
        return window.gameObject;
    }
}

/// <summary>Lets the pointer move its rectangle anywhere; the spot that was grabbed stays under it.</summary>
public class DraggableRect : Component, IBeginDrag, IDrag
{
    RectTransform Own => (RectTransform)transform;

    public void OnBeginDrag(PointerEvent e)
    {
        // Starts from the point of the press, as the pointer has already moved on when a drag
        // begins.
        var grabbed = CanvasPoint.ToLocal(Own, e.PressPosition);
        // Has to be taken before the pivot changes, because local points are counted from the
        // pivot.
        var place = Own.ToWorld(new(grabbed, 0));
        // Moves the pivot to the grabbed spot: on a bar 696 wide with its pivot at .5, a grab 174
        // to the right gives .5 + .25 = .75. Setting the position to the same spot then keeps the
        // rectangle from jumping.
        Own.Pivot += grabbed / Own.Size;
        Own.Position = place;
    }

    /// <summary>
    /// The pivot is the grabbed spot by now, so the pointer's place is the position itself. The
    /// depth is kept.
    /// </summary>
    public void OnDrag(PointerEvent e) => Own.Position = new(CanvasPoint.ToWorld(Own, e.Position), Own.Position.Z);
}
