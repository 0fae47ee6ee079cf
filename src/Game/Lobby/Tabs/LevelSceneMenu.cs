/*
 * Shows which lobby tab is chosen and passes taps on. A tap runs from the cell's button through
 * OnClick to the page; the bar itself changes only when Select or SetCurrentTab is called. Both
 * first call ShowName, which sets _currentType, and then Slide, which reads it to place the raised
 * tab, the cells and the lines. Select can animate and refreshes the badges, while SetCurrentTab
 * jumps to the end and hides the two badges of the raised tab.
 */
namespace Orbolo;

/// <summary>
/// The five tabs at the lobby's foot. It only shows the choice: a tap goes to
/// the page, which moves the pager and calls back.
/// </summary>
public partial class LevelSceneMenu : CustomUIBehaviour
{
    /// <summary>
    /// The numbers are also the pager's page indices, the indices into cellPaths and the places
    /// counted from the left in Slide, so they must stay in step with all three.
    /// </summary>
    public enum TYPE { STORE = 0, LEADERBOARD = 1, HOME = 2, TEAM = 3, COLLECTION = 4 }

    const float ReferenceTabWidthNormal = 132, ReferenceTabWidthSelected = 188, MoveSeconds = 0.2f;

    /// <summary>
    /// Paths below the menu, in the order of TYPE. The template names the cells after their last
    /// parts.
    /// </summary>
    static readonly string[] cellPaths = ["contents/shop", "contents/leaderboard", "contents/home", "contents/team", "contents/collection"];

    /// <summary>The raised tab that slides to the chosen place.</summary>
    [Bound] internal RectTransform selectedTf = null!;

    [Bound] internal Image selectedIcon = null!;
    [Bound] internal Label selectedText = null!;
    [Bound] internal Transform badgePos = null!, linesParent = null!;

    /// <summary>The dots of the tabs that the raised one covers.</summary>
    [Bound(Optional = true)] internal Badge? bandGiftBadge, collectionTabBadge;

    TYPE _currentType = TYPE.HOME;
    Tween _tween;

    public static Dictionary<TYPE, string> OnIconNames { get; } = new()
    {
        [TYPE.STORE] = "bottom_icon_shop",
        [TYPE.LEADERBOARD] = "bottom_icon_leaderboard",
        [TYPE.HOME] = "bottom_icon_home",
        [TYPE.TEAM] = "bottom_icon_team",
        [TYPE.COLLECTION] = "bottom_icon_collection",
    };

    /// <summary>Keys of the texts.</summary>
    public Dictionary<TYPE, string> OnIconTexts { get; } = new()
    {
        [TYPE.STORE] = "Shop",
        [TYPE.LEADERBOARD] = "Leaderboard",
        [TYPE.HOME] = "Map",
        [TYPE.TEAM] = "Teams",
        [TYPE.COLLECTION] = "Collection",
    };

    /// <summary>Dots that others put on the tabs until the next choice.</summary>
    public Dictionary<(TYPE, BadgeType, BadgeSize), Badge> BadgeInstances { get; } = [];

    /// <summary>
    /// Looked up at the first read and then kept, as are the two below; cells replaced later would
    /// not be noticed.
    /// </summary>
    public Dictionary<TYPE, RectTransform> CellRects =>
        field ??= Enum.GetValues<TYPE>().ToDictionary(type => type, type => (RectTransform)transform.FindChild(cellPaths[(int)type])!);

    public Dictionary<TYPE, LayoutElement> LayoutElements =>
        field ??= CellRects.ToDictionary(cell => cell.Key, cell => cell.Value.Get<LayoutElement>()!);

    /// <summary>
    /// Found by name from 1 up, so index 0 holds the line called 1, whatever the order of the
    /// children.
    /// </summary>
    public RectTransform[] LinesRT =>
        field ??= [.. Enumerable.Range(1, linesParent.ChildCount).Select(number => (RectTransform)linesParent.FindChild($"{number}")!)];

    public RectTransform Shop => CellRects[TYPE.STORE];
    public RectTransform Leaderboard => CellRects[TYPE.LEADERBOARD];
    public RectTransform Home => CellRects[TYPE.HOME];
    public RectTransform Team => CellRects[TYPE.TEAM];
    public RectTransform Collection => CellRects[TYPE.COLLECTION];
    public CustomButton? CollectionTabButton => ButtonOf(Collection);

    /// <summary>
    /// Gives null as soon as the cell, its child or the button is missing.
    /// </summary>
    static CustomButton? ButtonOf(RectTransform? cell) => cell.Live()?.FindChild("btn").Live()?.Get<CustomButton>();

    protected override void OnCreate()
    {
        foreach (var (type, cell) in CellRects)
            ButtonOf(cell)!.Clicked.Add(() => OnClick(type));
    }

    /// <summary>
    /// Does not call Select: the page decides whether and how the choice changes.
    /// </summary>
    public void OnClick(TYPE type) => GetInParents<LevelSceneHandler>()!.OnClickMenuItem(type);

    public ZelqResult Select(TYPE key, bool instant)
    {
        ZelqLogger.Log("LevelSceneMenu.Select");
        ShowName(key);
        // Hidden, not removed: the entries stay in the dictionary.
        foreach (var badge in BadgeInstances.Values)
            badge.gameObject.SetActive(false);
        // A slide still under way is stopped first, or two would write the same widths and
        // positions. The new one sets out from wherever the old one left things.
        _tween.Kill();
        _tween = Slide();
        if (instant)
            _tween.Complete();
        RefreshBottomMenuAlert();
        return ZelqResult.Success;
    }

    /// <summary>At once, for a page that is about to show.</summary>
    public ZelqResult SetCurrentTab(TYPE key)
    {
        ShowName(key);
        Slide().Complete();
        bandGiftBadge.Live()?.gameObject.SetActive(false);
        collectionTabBadge.Live()?.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    void ShowName(TYPE key)
    {
        _currentType = key;
        selectedIcon.TryShow(OnIconNames[key]);
        // Set at each call, before the text is read below, because the player may have joined or
        // left a team since.
        OnIconTexts[TYPE.TEAM] = TeamDBController.Instance.HasTeam() ? "Team" : "Teams";
        selectedText.Write(OnIconTexts[key]);
    }

    /// <summary>The raised tab, the cells and the lines between them go to their places.</summary>
    Tween Slide()
    {
        var chosen = (int)_currentType;
        var slide = Tween.Sequence()
            .Id(selectedTf)
            .LinkTo(this)
            .Append(Tween.MoveAnchoredX(selectedTf, chosen * ReferenceTabWidthNormal, MoveSeconds));
        foreach (var (type, cell) in LayoutElements)
        {
            // One tab is wide and four are normal, so the widths at rest add up to 716, the bar's
            // own width.
            var width = type == _currentType ? ReferenceTabWidthSelected : ReferenceTabWidthNormal;
            slide.Join(Tween.Value(cell.PreferredWidth, width, MoveSeconds, value => cell.PreferredWidth = value));
        }
        foreach (var (index, line) in LinesRT.Index())
        {
            var x = index * ReferenceTabWidthNormal + (chosen < index ? ReferenceTabWidthSelected - ReferenceTabWidthNormal : 0);
            slide.Join(Tween.MoveAnchoredX(line, x, MoveSeconds));
        }
        return slide;
    }

    public ZelqResult RefreshBottomMenuAlert()
    {
        // With neither badge there, the store's dot is not refreshed either.
        if (bandGiftBadge == null && collectionTabBadge == null)
            return ZelqResult.Success;
        ShowBadge(bandGiftBadge, _currentType == TYPE.TEAM);
        ShowBadge(collectionTabBadge, _currentType == TYPE.COLLECTION);
        return RefreshStoreIconBadge();
    }

    /// <summary>
    /// The badge is made active before it updates, and a hidden one is not updated at all.
    /// </summary>
    static void ShowBadge(Badge? badge, bool isShown)
    {
        badge.Live()?.gameObject.SetActive(isShown);
        if (isShown)
            badge.Live()?.UpdateBadge();
    }

    public static ZelqResult RefreshStoreIconBadge() =>
        BadgeWrapper.SetDot(FreeCoinHelper.StoreIconBadgePath, FreeCoinHelper.NeedToShowStoreIconBadge());
}
