/*
 * Shows the bubbles of the tutorial settings in a table with pooled rows. OnEnable attaches the
 * table's callbacks, OnWillEnter loads the list and draws it, and leaving clears first the cells
 * and then the pools. Two marks lead to the recycler: a red dot, which goes when a guide row is
 * drawn, and a "New!" badge, which lasts for one visit. Both ask IsRecyclerGuideAlertTarget, but
 * each remembers under its own preference key that it was seen.
 */
using static Orbolo.BubbleConstants.BubbleRecycler;
using BubbleInfo = Orbolo.TutorialLevelSettings.BubbleTutorialInfo;

namespace Orbolo;

/// <summary>
/// Passes on the same path under which the dot is added, looked up and removed below.
/// </summary>
public class BubbleRecyclerGuideBadgeInitializer() : RedDotInitializer(GuideBadgePath);

/// <summary>
/// Lists every kind of bubble with what it does. Players who knew the game before the recycler are led to its entry once.
/// </summary>
public class DictionaryPopupHandler : BasePopupHandler
{
    public const string PopupName = "DictionaryPopup";

    [Bound] internal TableView tableView = null!;
    internal Vector2 topSpace = new(506, 10.12f), itemSpace = new(506, 138.644f), spaceCellSize = new(455, 0);
    List<BubbleInfo> bubbleTutorialInfos = [];

    /// <summary>Pools of the live bubbles that were shown.</summary>
    readonly HashSet<string> usedTemplates = [];

    /// <summary>
    /// Kept for the whole visit, because ConsumeRecyclerGuideNew says true only once, while a row
    /// may be drawn again whenever it scrolls back into view.
    /// </summary>
    bool isRecyclerNew;

    static bool HasGuideBadge => BadgeManager.Instance.HasBadge(BadgeTypeImpl.RedDot, GuideBadgePath);

    public static bool IsRecyclerGuideAlertTarget() =>
        PuzzleCtrl.IsRecyclerAvailable(LiveOps.Gate(LiveOpsEventId, DefaultUnlockLevel),
            PlayerInfo.HighestClearedLevelNumber, 0, isSolver: false)
        && PlaySceneHandler.PeekRecyclerLegacyUser();

    /// <summary>
    /// The list is searched first because a dot without a guide row to draw could not be cleared
    /// from here.
    /// </summary>
    public static void InitRecyclerGuideBadge()
    {
        if (PlayerPrefsHelper.GetBool(GuideBadgeSeenKey) || !IsRecyclerGuideAlertTarget())
            return;
        // Only the sight of the entry takes the dot away.
        if (TutorialLevelSettings.Instance!.bubbleTutorialInfos.Any(IsRecyclerGuideItem))
            BadgeWrapper.TryAddAndUpdate(GuideBadgePath);
    }

    static void ClearRecyclerGuideBadge()
    {
        // Without a dot nothing is marked as seen, so a player who opens the dictionary too early
        // can still get the dot later.
        if (!HasGuideBadge)
            return;
        PlayerPrefsHelper.SetBool(GuideBadgeSeenKey, true);
        BadgeWrapper.TryRemoveAndUpdate(GuideBadgePath);
    }

    static bool ConsumeRecyclerGuideNew()
    {
        if (PlayerPrefsHelper.GetBool(GuideNewSeenKey) || !IsRecyclerGuideAlertTarget())
            return false;
        // Marked at opening, whether or not the player gets as far as the row.
        PlayerPrefsHelper.SetBool(GuideNewSeenKey, true);
        return true;
    }

    /// <summary>
    /// Two kinds of rows carry the badge and clear the dot, but TryFocusRecyclerItems looks only
    /// for the one with GuideUfoNameKey.
    /// </summary>
    static bool IsRecyclerGuideItem(BubbleInfo info) =>
        info.bubbleType == BubbleType.MiniLightning || info.bubbleNameKey == GuideUfoNameKey;

    protected override void OnEnable()
    {
        // Emptied before the callbacks are attached, so a table that asks before OnWillEnter has
        // loaded the list is told of 0 cells.
        bubbleTutorialInfos.Clear();
        tableView.Attach(TableViewOnOnGetTotalCellItemCount, TableViewOnOnGetCellItemSize, TableViewOnOnGetCellItem,
            TableViewOnOnReleaseCellItem);
    }

    protected override void OnDisable() => tableView.Detach();

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (!Validator.ValidateSerializeFields(this))
            return this.CloseUnseen();
        usedTemplates.Clear();
        LoadDatas();
        // Has to come before the table is drawn, as the rows read the flag while they are filled.
        isRecyclerNew = ConsumeRecyclerGuideNew();
        if (!TryFocusRecyclerItems())
            RefreshScroll(resetPos: true);
        return ZelqResult.Success;
    }

    public override ZelqResult OnWillLeave()
    {
        base.OnWillLeave();
        tableView.ClearAllCells();
        bubbleTutorialInfos.Clear();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        // OnWillLeave has cleared the table by now, so the pools are emptied only after the cells
        // are gone.
        foreach (var pool in usedTemplates)
            PoolWrapper.ClearPool(pool);
        PoolWrapper.ClearPool(nameof(DictionaryItem));
        return ZelqResult.Success;
    }

    /// <summary>
    /// Makes a new list, because OnEnable and OnWillLeave clear it and would otherwise empty the
    /// settings themselves.
    /// </summary>
    void LoadDatas() => bubbleTutorialInfos = [.. TutorialLevelSettings.Instance!.bubbleTutorialInfos];

    void RefreshScroll(bool resetPos) => tableView.RefreshAll(resetPos);

    /// <summary>Puts the recycler's entry and the one after it in the middle of the list.</summary>
    bool TryFocusRecyclerItems()
    {
        var index = bubbleTutorialInfos.FindIndex(static info => info.bubbleNameKey == GuideUfoNameKey);
        // Asked before the refresh below, since drawing the guide row takes the dot away.
        if (!HasGuideBadge || index < 0)
            return false;
        var height = tableView.Window.Size.Y;
        var reserved = 2 * itemSpace.Y + tableView.Spacing.Y;
        // Half the room that two rows leave free, as a share of the way one row can move in the
        // window. With a height of 908 and a spacing of 10, the rows reserve 287.288; half the
        // rest is 310.356, and divided by 769.356 that is about 0.403. A window too low for both
        // rows gives 0.
        var rate = height > reserved ? (height - reserved) / (2 * (height - itemSpace.Y)) : 0;
        // The spacer is cell 0, so the entry at index 4 of the list is cell 5.
        tableView.RefreshAll(resetPos: true, focusIdx: index + 1, focusPosRate: rate);
        return true;
    }

    /// <summary>The first and the last cell only keep some room.</summary>
    bool IsSpacer(int index) => index == 0 || index == bubbleTutorialInfos.Count + 1;

    /// <summary>
    /// Ten bubbles make 12 cells, with spacers at 0 and 11; an empty list has no spacers either.
    /// </summary>
    int TableViewOnOnGetTotalCellItemCount() => bubbleTutorialInfos.Count == 0 ? 0 : bubbleTutorialInfos.Count + 2;

    Vector2 TableViewOnOnGetCellItemSize(int index) => IsSpacer(index) ? topSpace : itemSpace;

    GameObject? TableViewOnOnGetCellItem(int index)
    {
        if (IsSpacer(index))
            return tableView.Content!.Rect("SpacerCell", spaceCellSize.X, spaceCellSize.Y).gameObject;
        var info = bubbleTutorialInfos[index - 1];
        // Noted so that OnDidLeave knows which bubble pools to clear.
        if (info.isUsingPrefab)
            usedTemplates.Add(info.bubbleIcon);
        if (PoolWrapper.GetItem<DictionaryItem>(nameof(DictionaryItem), tableView.Content).Data.Live() is not { } item)
            return null;
        item.SetData(info.bubbleNameKey, info.bubbleDescriptionKey, info.bubbleIcon, info.isUsingPrefab);
        var isGuide = IsRecyclerGuideItem(info);
        // Called for ordinary rows too, since a pooled row may still wear the badge from its last
        // use.
        item.SetNew(isGuide && isRecyclerNew);
        if (isGuide)
            ClearRecyclerGuideBadge();
        return item.gameObject;
    }

    void TableViewOnOnReleaseCellItem(GameObject cell)
    {
        // Rows go back to their pool; spacers are made anew each time and are destroyed.
        if (cell.Get<DictionaryItem>() != null)
            PoolWrapper.Abandon(cell);
        else
            Destroy(cell);
    }

    [Template(PopupName)]
    static GameObject Build() => PopupFrame.Build<DictionaryPopupHandler>("Dictionary", new(600, 1040), (popup, body) =>
    {
        body.Parent!.At(0, -20);
        popup.tableView = body.Well(540, 916).At(0, -26).Table(530, 908);
    }, ribbon: Tone.Blue);
}
