/*
 * Shows the panels of the group that is chosen in a dropdown, and can send them to the floating
 * window. Build makes the view with its own panels; OnCreate adds copies of the registered groups
 * and fills the dropdown from the sorted list. From then on an index in the dropdown is an index
 * in cheatElements. A choice is stored through CurrentCheatGroupValue, which has SetUp pass it to
 * each group, and OnEnable applies the stored one again.
 */
namespace ZelqModule.CheatPad;

/// <summary>The tab of the panels: a list of groups over the panels of the chosen one. The choice is stored.</summary>
public class EasyCheatView : Component
{
    const string ChosenKey = "CurrentCheatGroupValue";

    /// <summary>
    /// The registered groups serve as patterns: the tab creates its own copy of each from the
    /// template that its path names, so that path must lead to one.
    /// </summary>
    static readonly List<ICheatGroup> CheatGroups = [];

    [Bound] internal List<CheatElementBase> cheatElementBases = null!;
    [Bound] internal RectTransform itemsRoot = null!;
    [Bound] internal Dropdown dropdown = null!;
    [Bound(Optional = true)] internal Button? floatAllButton;

    List<ICheatGroup> cheatElements = [new ShowNoneElement(), new ShowAllElement()];

    public IRecorder Recorder { get; private set; } = new PlayerPrefsCacheRecorder();

    public SubjectManager SubjectManager { get; } = new();

    public int CurrentCheatGroupValue
    {
        // Nothing stored reads as 0, the value of "Show None".
        get => Recorder.Get(ChosenKey, 0);
        set
        {
            Recorder.Set(ChosenKey, value);
            SetUp(value);
        }
    }

    /// <summary>For a panel that the template doesn't hold. It has to come before the tab is made.</summary>
    public static int AddCheatGroup(ICheatGroup group)
    {
        CheatGroups.Add(group);
        return ZelqConstants.Success;
    }

    public int Initialize(IRecorder? recorder = null)
    {
        // Null keeps the present recorder. A new one is only read from here on; the panels follow
        // at the next SetUp.
        Recorder = recorder ?? Recorder;
        return ZelqConstants.Success;
    }

    protected override void OnCreate()
    {
        foreach (var group in CheatGroups)
        {
            var copy = Templates.Get(group.GetPathUnderResourcesFolder!)!.Create<ICheatGroup>(itemsRoot);
            copy.Initialize();
            SubjectManager.SubscribeSubjects(group);
            cheatElements.Add(copy);
        }
        // Sorting by flag puts "Show None" (0) first, and the guide (0x20000000) before "Show All"
        // (0x3FFFFFFF). The order mustn't change after this, as the dropdown counts by it.
        cheatElements = [.. cheatElements.Concat(cheatElementBases).OrderBy(static group => group.GroupFlag)];
        dropdown.SetOptions(cheatElements.Select(static group =>
            group is CheatElementBase panel ? Flat.Captioned(group.Name, panel.NameInCode) : group.Name));
        // Where groups share a flag, the first of them is selected. This comes before the listener
        // is added, so that opening the tab doesn't store the choice again.
        dropdown.SetWithoutEvent(cheatElements.FindIndex(group => group.GroupFlag == CurrentCheatGroupValue));
        dropdown.Changed.Add(OnDropDownValueChanged);
        floatAllButton.Live()?.OnClick(OnClickFloatAll);
    }

    protected override void OnEnable()
    {
        UpdateFloatButtonVisibility(dropdown.Value);
        SetUp(CurrentCheatGroupValue);
        // Waits a frame, because SetUp has only just switched panels on and off.
        TaskManager.DoNextFrame(() => Layout.Rebuild(itemsRoot));
    }

    public int SetUp(int value)
    {
        // Each group tests the value against its own mask. 0 shares no bit with any, so it hides
        // all panels.
        foreach (var group in cheatElements)
            group.Activate(value);
        return ZelqConstants.Success;
    }

    public void OnDropDownValueChanged(int dropDownIndex)
    {
        UpdateFloatButtonVisibility(dropDownIndex);
        CurrentCheatGroupValue = cheatElements[dropDownIndex].GroupFlag;
    }

    public void UpdateFloatButtonVisibility(int dropDownIndex) =>
        floatAllButton.Live()?.gameObject.SetActive(cheatElements[dropDownIndex].CanFloating);

    public void OnClickFloatAll()
    {
        var window = FloatingCheatPopup.GetOrCreate();
        var chosen = cheatElements[dropdown.Value];
        // "Show All" stands for the registered groups; any other entry floats alone.
        foreach (var group in chosen is ShowAllElement ? CheatGroups : [chosen])
            if (group.CanFloating && !string.IsNullOrEmpty(group.GetPathUnderResourcesFolder))
                window!.AddOrShowPopup(group);
    }

    [Template(nameof(EasyCheatView))]
    static GameObject Build()
    {
        const float barHeight = 50;
        var view = GameObject.Rect(nameof(EasyCheatView)).Add<EasyCheatView>().Sized(696, 1100);
        var bar = view.FlatRow().AlongTop(barHeight);
        view.dropdown = bar.FlatDropdown(height: barHeight).Named("Groups");
        view.floatAllButton = bar.FlatButton("Float", look: FlatLook.Bar, width: 110, height: barHeight);
        view.itemsRoot = view.FlatScroll(spacing: 12).Fill(top: barHeight + 12).Content!;
        // The panels start inactive, so that one which is never chosen needn't build its rows.
        view.cheatElementBases = [
            .. CheatPanels.Names.Select(name => Templates.Get(name)!.Create<CheatElementBase>(view.itemsRoot, active: false))];
        return view.gameObject;
    }
}
