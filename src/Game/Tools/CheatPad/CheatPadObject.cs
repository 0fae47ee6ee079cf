/*
 * Shows and hides the cheat pad and builds its tabs. A gesture or F2 leads to OnGestureAccepted,
 * which calls Initialize the first time, shows the canvas and opens it as a modal with ReadKeys;
 * OnClickClose undoes the last two. Each tab pairs a pooled view with a pooled tab button, kept
 * together in cheatViewInfos. Build makes the object tree and sets the bound fields that the other
 * methods rely on.
 */
namespace ZelqModule.CheatPad;

/// <summary>The pad: a row of tabs over the whole screen, each with its view. While it is open the game gets no input.</summary>
public class CheatPadObject : Component
{
    const float Width = 720, TitleHeight = 68, TabHeight = 50;

    [Bound] internal GameObject canvas = null!;
    [Bound] internal ToggleGroup toggleGroup = null!;
    [Bound] internal RectTransform viewParent = null!;
    [Bound] internal Canvas canvasScaler = null!;

    readonly List<CheatViewInfo> cheatViewInfos = [];
    bool isInitialized;

    /// <param name="removeKey">By which whoever added the tab removes it.</param>
    public sealed record CheatViewInfo(string? removeKey, GameObject view, CheatPadTabView tab);

    /// <summary>
    /// Read by Initialize. A value set after the first opening doesn't rebuild the tabs.
    /// </summary>
    public ICheatPadInitializer? Initializer { get; set; }

    public IReadOnlyList<CheatViewInfo> CheatViewInfos => cheatViewInfos;

    public bool IsActive => canvas.ActiveInHierarchy;

    /// <summary>
    /// The canvas ends switched off, so the pad starts closed.
    /// </summary>
    protected override void OnCreate()
    {
        canvas.SetActive(true);
        canvas.SetActive(false);
    }

    protected override void OnUpdate()
    {
        // Only opens: with the pad open OnGestureAccepted returns early, and ReadKeys takes the
        // key for closing.
        if (Keyboard.Down(KeyCode.F2))
            OnGestureAccepted();
    }

    /// <summary>
    /// A pad can be destroyed while it is open, and its modal has to end with it.
    /// </summary>
    protected override void OnDestroy() => Modal.Close(canvas);

    /// <summary>
    /// To be called once, as each call adds the initializer's tabs; OnGestureAccepted sees to that
    /// with isInitialized.
    /// </summary>
    public int Initialize()
    {
        Initializer ??= new DefaultCheatPadInitializer();
        foreach (var creator in Initializer.CheatPadViewCreators)
            AddCheatPadView(creator, removeKey: null, isOn: false);
        canvasScaler.ReferenceSize = Initializer.ReferenceScale;
        // Chooses the first of the list, which is a tab added before the first opening if there is
        // one.
        if (cheatViewInfos is [var first, ..])
            first.tab.toggle.IsChecked = true;
        isInitialized = true;
        return ZelqConstants.Success;
    }

    public GameObject? AddCheatPadView(ICheatPadViewCreator creator, string? removeKey, bool isOn)
    {
        var view = Pool.GetObject(creator.GetTemplateName())!;
        view.transform.SetParent(viewParent, keepWorld: false);
        view.rect.Stretch();
        view.rect.LocalScale = Vector3.One;
        // Has to come before Init, which may switch the view on through the toggle.
        view.SetActive(false);
        var tab = Pool.GetObject(nameof(CheatPadTabView), toggleGroup.transform)!.Get<CheatPadTabView>()!;
        tab.Init(creator.GetTabTitle(), view, toggleGroup, isOn);
        cheatViewInfos.Add(new(removeKey, view, tab));
        return view;
    }

    public int RemoveCheatPadView(string? removeKey)
    {
        // FindAll gives a list of its own, so entries can leave cheatViewInfos during the loop.
        foreach (var viewInfo in cheatViewInfos.FindAll(info => info.removeKey == removeKey))
            RemoveCheatPadView(viewInfo);
        return ZelqConstants.Success;
    }

    public int RemoveCheatPadView(CheatViewInfo viewInfo)
    {
        Pool.ReturnObject(viewInfo.tab.gameObject);
        Pool.ReturnObject(viewInfo.view);
        cheatViewInfos.Remove(viewInfo);
        return ZelqConstants.Success;
    }

    /// <summary>Opens the pad. Its tabs are built the first time.</summary>
    public void OnGestureAccepted()
    {
        if (IsActive)
            return;
        if (!isInitialized)
            Initialize();
        canvas.SetActive(true);
        Modal.Open(canvas, ReadKeys);
    }

    public void OnClickClose()
    {
        // A second close returns here, before the modal is touched.
        if (!canvas.ActiveSelf)
            return;
        canvas.SetActive(false);
        Modal.Close(canvas);
    }

    /// <summary>Escape counts at its release, which the page behind would else take for its own back key.</summary>
    void ReadKeys()
    {
        if (Keyboard.Up(KeyCode.Escape) || Keyboard.Down(KeyCode.F2))
            OnClickClose();
    }

    [Template(nameof(CheatPadObject))]
    static GameObject Build()
    {
        var pad = new GameObject(nameof(CheatPadObject)).Add<CheatPadObject>();
        pad.Add<PreserveObject>();
        pad.Add<MultiTouchGestureDetector>().onGestureAccepted.Add(pad.OnGestureAccepted);
        pad.Add<RightClickGestureDetector>().onGestureAccepted.Add(pad.OnGestureAccepted);
        var canvas = pad.canvasScaler = pad.FlatCanvas(Flat.PadOrder).Off();
        pad.canvas = canvas.gameObject;
        canvas.FlatBackground(Pal.LagoonDeep);
        canvas.FlatBackground(Pal.LagoonDark).AlongTop(TitleHeight + TabHeight);

        var column = canvas.Rect("Pad", Width, 0);
        // Both x anchors at .5 centre the 720 wide column, and y from 0 to 1 lets it span the full
        // height.
        column.AnchorMin = new(.5f, 0);
        column.AnchorMax = new(.5f, 1);
        var title = column.FlatRow().AlongTop(TitleHeight, margin: 12);
        title.FlatText("Cheat pad", 28, Pal.White);
        title.FlatSign("close", FlatLook.Close).OnClick(pad.OnClickClose);
        var tabs = column.FlatRow(spacing: 2).AlongTop(TabHeight, TitleHeight, margin: 10);
        tabs.ExpandsWidths = tabs.ExpandsHeights = true;
        pad.toggleGroup = tabs.Add<ToggleGroup>();
        // The last inset is 68 + 50 + 12 = 130, which keeps the views clear of the title and the
        // tabs.
        pad.viewParent = column.Rect("Views").Fill(12, 12, 12, TitleHeight + TabHeight + 12);
        return pad.gameObject;
    }
}
