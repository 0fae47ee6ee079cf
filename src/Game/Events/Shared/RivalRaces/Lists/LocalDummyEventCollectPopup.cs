/*
 * Opens a scrolling panel of a race's steps at an anchor and brings the present step to the
 * middle, or runs through the track for a lesson. Bind chooses the content and the name of the row
 * pool, and Open then builds the rows, starts the pop tween and scrolls. Opening, closing and
 * disabling go through Interrupt, which kills running tweens and outdates centring that is still
 * waiting. Rows are kept between openings while their number fits, and go back to the pool when it
 * changes.
 */
namespace LocalDummyCommon;

/// <summary>The panel that opens under a race's gauge with all steps, the last on top. A tap beside it closes it.</summary>
public class LocalDummyEventCollectPopup : CustomUIBehaviour, IPointerClick
{
    const string DefaultItemPoolName = nameof(LocalDummyEventCollectItem);
    const float PopSeconds = .25f, Overshoot = 1.2f;

    [Bound] internal ScrollView scrollRect = null!;
    [Bound] internal LocalDummyEventCollectItem itemTemplate = null!;
    [Bound] internal RectTransform panelRoot = null!;

    /// <summary>In units of the world.</summary>
    internal Vector2 anchorOffset = Vector2.Zero;

    readonly List<LocalDummyEventCollectItem> items = new(20);
    ILocalDummyEventContent? eventContent;
    string itemPoolName = DefaultItemPoolName;
    Tween showTween, hideTween, scrollTween;
    bool isClosing;

    /// <summary>A centring that was asked for before the last opening or closing does nothing.</summary>
    int layoutRequestVersion;

    public GameObject TutorialTargetObject => panelRoot.gameObject;

    RectTransform Rows => scrollRect.Content!;

    /// <summary>
    /// The greatest scroll offset, or zero when the rows are no taller than the window.
    /// </summary>
    float FurthestY => Math.Max(0, Rows.Size.Y - scrollRect.Window.Size.Y);

    public static GameObject Build(string name)
    {
        var popup = GameObject.Rect(name).Add<LocalDummyEventCollectPopup>();
        var layer = popup.Rect("Layer").Fill().Add<Canvas>();
        layer.Add<Image>().Tinted(Tint.Clear);
        popup.panelRoot = layer.Panel(380, 540).Pivot(.5f, 1).Rect;
        popup.scrollRect = popup.panelRoot.List(340, 488, spacing: 0).At(0, 4);
        popup.itemTemplate = LocalDummyEventCollectItem.Build(popup);
        return popup.gameObject;
    }

    public void Bind(ILocalDummyEventContent? value)
    {
        var name = value is null ? DefaultItemPoolName : $"{value.PoolKey}.{DefaultItemPoolName}";
        // Must come before itemPoolName changes, because DropPool returns the rows and clears the
        // pool under the name still held there.
        if (name != itemPoolName)
            DropPool();
        eventContent = value;
        itemPoolName = name;
    }

    public void SetSortingAbove(Canvas? ownerCanvas)
    {
        // Without an owner canvas or a canvas of its own, the panel keeps its present sorting.
        if (ownerCanvas == null || GetInChildren<Canvas>(includeInactive: true).Live() is not { } canvas)
            return;
        canvas.OverridesSorting = true;
        canvas.SortingLayer = ownerCanvas.SortingLayer;
        canvas.Order = ownerCanvas.Order + 100;
        canvas.gameObject.GetOrAdd<UiRaycaster>();
        RectTf.Fill().Scaled(1).SetAsLastSibling();
    }

    /// <param name="playTutorialScroll">Runs through the whole track instead of showing the present step.</param>
    public ZelqResult Open(Transform? anchorTf, bool playTutorialScroll)
    {
        // Raises the version first, so the centring started below carries the new number and an
        // older one no longer matches.
        Interrupt();
        gameObject.SetActive(true);
        if (anchorTf != null)
            panelRoot.Position = anchorTf.Position + new Vector3(anchorOffset, 0);
        if (BuildRows().HasError())
        {
            CloseImmediate();
            return ZelqResult.Failure;
        }

        showTween = Tween.Scale(panelRoot, 0, 1, PopSeconds).Ease(Ease.OutBack, Overshoot);
        (playTutorialScroll ? ScrollThroughAsync() : CentreAfterLayoutAsync(layoutRequestVersion)).Forget();
        return ZelqResult.Success;
    }

    public void Close()
    {
        if (!gameObject.ActiveSelf || isClosing)
            return;
        Interrupt();
        // Set after Interrupt, which resets it. While it is true, further calls to Close return
        // early and the closing tween isn't restarted.
        isClosing = true;
        scrollRect.StopMovement();
        hideTween = Tween.Scale(panelRoot, 0, PopSeconds).Ease(Ease.InBack, Overshoot).OnComplete(CloseImmediate);
    }

    public void CloseImmediate()
    {
        Interrupt();
        gameObject.SetActive(false);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!CanvasPoint.Contains(panelRoot, e.Position))
            Close();
    }

    protected override void OnDisable() => Interrupt();

    protected override void OnDestroy()
    {
        // The rows go with their parent.
        items.Clear();
        // With the list already empty, this clears the pool without handing rows back one by one.
        DropPool();
    }

    void Interrupt()
    {
        layoutRequestVersion++;
        isClosing = false;
        showTween.Kill();
        hideTween.Kill();
        scrollTween.Kill();
    }

    ZelqResult BuildRows()
    {
        var count = eventContent?.ProgressTable?.MaxStep ?? 0;
        if (DebugWrapper.CheckAssert(count >= 1, static () => "LocalDummyEventCollectPopup.Build::progress table is empty")
            || !EnsureRows(count))
            return ZelqResult.Failure;

        // Index 0 gets the highest step: with 20 steps, row 0 shows step 20 and row 19 shows step
        // 1.
        foreach (var (i, item) in items.Index())
            item.SetData(eventContent, count - i);
        scrollRect.StopMovement();
        ScrollTo(0);
        return ZelqResult.Success;
    }

    bool EnsureRows(int count)
    {
        // A matching count isn't enough, since a row may have been destroyed meanwhile; one dead
        // row forces a rebuild.
        if (items.Count == count && items.TrueForAll(item => item != null))
            return true;

        ReturnRows();
        PoolWrapper.RegisterObject(itemPoolName, itemTemplate.gameObject);
        // Ends early when the pool yields no live row. The partial set is then returned, and the
        // caller gets false instead of a shortened track.
        while (items.Count < count && PoolWrapper.GetItem<LocalDummyEventCollectItem>(itemPoolName, Rows).Data.Live() is { } item)
            items.Add(item);
        if (items.Count < count)
            ReturnRows();
        return items.Count == count;
    }

    void ReturnRows()
    {
        for (var i = items.Count - 1; i >= 0; i--)
            PoolWrapper.Abandon(items[i].Live()?.gameObject);
        items.Clear();
    }

    void DropPool()
    {
        if (!PoolWrapper.HasPool(itemPoolName))
            return;
        ReturnRows();
        PoolWrapper.ClearPool(itemPoolName);
    }

    /// <summary>Twice: the rows may have their sizes only a frame later.</summary>
    [NonTryCatchable]
    async Task CentreAfterLayoutAsync(int version)
    {
        for (var frame = 0; frame < 2; frame++)
        {
            await Wait.EndOfFrame(Alive);
            if (version == layoutRequestVersion)
                CentreCurrentStep();
        }
    }

    void CentreCurrentStep()
    {
        // The layout is brought up to date before the sizes below are read.
        Canvas.UpdateAll();
        scrollRect.StopMovement();
        var column = Rows.Get<ColumnLayout>()!;
        var height = itemTemplate.RectTf.Size.Y;
        // After the last step, the present step plus one would pass the end, so the clamp holds it
        // at the last row on top, with 0 rows above.
        var rowsAbove = items.Count - Math.Clamp(eventContent!.CurrentProgressStep + 1, 1, items.Count);
        // Centre of the wanted row minus half the window. With 10 steps, 3 done, rows 112 high, no
        // padding or spacing and a window of 488, 6 rows lie above: 56 + 672 - 244 = 484, within
        // the furthest 632.
        var y = height / 2 + column.Padding.Top + (height + column.Spacing) * rowsAbove - scrollRect.Window.Size.Y / 2;
        ScrollTo(Math.Clamp(y, 0, FurthestY));
    }

    [NonTryCatchable]
    async Task ScrollThroughAsync()
    {
        // Holds the screen lock through the wait and the scroll; leaving the method releases it,
        // also when Alive cancels.
        using var _ = new ScreenMultiLock();
        await Wait.Seconds(.5f, Alive);
        Canvas.UpdateAll();
        // Kept in the field so that Interrupt can stop the scroll when the panel closes.
        scrollTween = Tween.MoveAnchoredY(Rows, FurthestY, 2).Ease(Ease.InOutCubic);
        await scrollTween.Await(Alive);
    }

    void ScrollTo(float y) => Rows.AnchoredPosition = Rows.AnchoredPosition with { Y = y };
}
