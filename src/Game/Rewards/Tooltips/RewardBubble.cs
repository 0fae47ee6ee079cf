/*
 * Fills a bubble with rewards, enlarges it, waits and shrinks it away. Show calls InitInternal,
 * which draws the list at zero scale, and then AnimateShow; from there showSeq, waitSeq and
 * hideSeq follow one another, and the last switches the object off. A tap cuts this short, unless
 * it lands on a pack's info point, which starts the wait again. KillAll has to run before a new
 * round, or an old hide could switch off a bubble that was just refilled. Subclasses change the
 * arrangement through DrawRewards and RowMax.
 */
namespace Orbolo;

public enum VerticalPosition { Auto = 0, Above = 1, Below = 2 }

/// <summary>Where a tooltip's tail is: at <see cref="Left"/> the box reaches to the right.</summary>
public enum HorizontalPosition { Auto = 0, Left = 1, Center = 2, Right = 3 }

/// <summary>
/// The tooltip that lists rewards. Its origin is what its tail points at: place it there, call <see cref="SetTransform"/>
/// and then <see cref="Show"/>. It goes by itself, or with the next tap.
/// </summary>
public partial class RewardBubble : Component, IRewardStage
{
    public const string TemplateName = "RewardBubble";
    protected const int SingleRowMax = 5;
    const float StaySeconds = 2, HideSeconds = .25f;

    /// <summary>What a cell is wider than its picture, at least.</summary>
    const float CellMargin = 16;

    /// <summary>From the box's lower edge, and from its upper one.</summary>
    internal float lowerTailY = -12.5f, upperTailY = 16;
    [Bound] internal Transform scaleRoot = null!;
    internal bool playShowSound = true;
    [Bound(Optional = true)] internal GameObject?[]? plus;
    [Bound(Optional = true)] internal RewardDrawerHolder? rewardDrawerHolder;
    [Bound(Optional = true)] internal GameObject?[]? plus2;
    [Bound(Optional = true)] internal RewardDrawerHolder? rewardDrawerHolder2;
    [Bound(Optional = true)] internal GameObject? row2Object;

    /// <summary>Its rectangle is the box.</summary>
    [Bound] internal LayoutGroup layoutGroup = null!;
    [Bound] internal Image bubbleBg = null!;
    [Bound(Optional = true)] internal RectTransform? tailRect, upperTailRect;

    /// <summary>It is closing.</summary>
    bool busy;
    /// <summary>
    /// The width each cell had when first measured, kept as its lower limit for later lists.
    /// </summary>
    [NotCopied] readonly Dictionary<RewardDrawer, float> defaultDrawerWidths = [];
    [NotCopied] Tween hideSeq, waitSeq, showSeq;

    protected virtual int RowMax => SingleRowMax;

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        // While the bubble is closing, taps are ignored, so the shrinking isn't started over.
        if (busy || !GamepadInput.ClosesBubbles || !ScreenContentArea.ContainsScreenPoint(GamepadInput.PointerPosition))
            return;
        var camera = Canvas.Of(transform).Live()?.EventCamera;
        if (AllInChildren<RewardDrawer>().Exists(cell => cell.ContainsPackInfoPoint(GamepadInput.PointerPosition, camera)))
        {
            // This tap is meant for the cell, so the bubble stays and its two seconds begin again.
            waitSeq.Kill();
            WaitAndHide();
            return;
        }
        KillAll();
        AnimateHide();
    }

    protected override void OnDisable() => KillAll();

    /// <param name="packInfo">Badge packs get their button.</param>
    public ZelqResult Show(IReadOnlyList<RewardInfo>? rewardInfos, bool packInfo = true)
    {
        InitInternal(rewardInfos, 1, packInfo);
        AnimateShow();
        return ZelqResult.Success;
    }

    /// <summary>Fills it and switches it on, still at no size.</summary>
    /// <param name="addSortingOrder">How far above the canvas around it it is drawn.</param>
    public ZelqResult InitInternal(IReadOnlyList<RewardInfo>? rewardInfos, int addSortingOrder = 1, bool packInfo = true)
    {
        // Stops what is left of an earlier showing before the contents change.
        KillAll();
        // Keeps the bubble from appearing at full size before AnimateShow enlarges it.
        scaleRoot.LocalScale = Vector3.Zero;
        DrawRewards(CollectionRewardGate.Resolve(rewardInfos));
        // Inactive cells are included because the bubble itself may still be off here. A cell's
        // own flag tells the ones in use from the spare ones.
        foreach (var cell in AllInChildren<RewardDrawer>(includeInactive: true))
            cell.EnablePackInfo(packInfo && cell.gameObject.ActiveSelf);

        var canvas = Get<Canvas>();
        if (canvas != null)
            gameObject.GetOrAdd<UiRaycaster>();
        gameObject.SetActive(true);
        if (canvas == null)
            return ZelqResult.Success;
        // In a canvas of order 10, the default of 1 gives order 11 on the same sorting layer. With
        // zero or less the bubble doesn't override the sorting around it.
        canvas.OverridesSorting = addSortingOrder >= 1;
        if (canvas.OverridesSorting && transform.GetParentCanvas().Live() is { } around)
        {
            canvas.SortingLayer = around.SortingLayer;
            canvas.Order = around.Order + addSortingOrder;
        }
        return ZelqResult.Success;
    }

    public ZelqResult KillAll()
    {
        // Sets neither busy nor the object's active flag, so a caller that wants the bubble gone
        // has to hide it afterwards.
        showSeq.Kill();
        waitSeq.Kill();
        hideSeq.Kill();
        return ZelqResult.Success;
    }

    public ZelqResult OnPointerDownBlocker()
    {
        EngineLog.Info("OnPointerDownBlocker()");
        KillAll();
        AnimateHide();
        return ZelqResult.Success;
    }

    protected virtual void DrawRewards(IReadOnlyList<RewardInfo>? rewardInfos)
    {
        var rewards = RewardDrawerHolder.InDisplayOrder(rewardInfos ?? []);
        // With a RowMax of 5, five rewards stay in one row, six split into 3 and 3, and seven into
        // 4 and 3: an odd one goes to the first row.
        var hasTwoRows = rewards.Count > RowMax;
        var inFirst = hasTwoRows ? (rewards.Count + 1) / 2 : rewards.Count;
        DrawRow(rewardDrawerHolder, rewards[..inFirst]);
        SetPlus(plus, inFirst);
        row2Object.Live()?.SetActive(hasTwoRows);
        DrawRow(rewardDrawerHolder2, rewards[inFirst..]);
        SetPlus(plus2, rewards.Count - inFirst);
    }

    protected void DrawRow(RewardDrawerHolder? holder, IReadOnlyList<RewardInfo> rewards)
    {
        if (holder == null)
            return;
        // Switches off the cells of an empty row, so that none from an earlier list stay visible.
        if (rewards.Count == 0)
        {
            ClearRewards(holder);
            return;
        }
        holder.DrawDrawers(rewards, useNewDrawer: true, shortNameDeco: true);
        FitRewardWidths(holder);
    }

    /// <summary>A cell widens for a wide picture or name, but is never narrower than at first.</summary>
    protected void FitRewardWidths(RewardDrawerHolder holder)
    {
        foreach (var cell in holder.GetDrawers())
        {
            if (cell == null || !cell.gameObject.ActiveSelf || cell.ItemImage.Live() is not { } image
                || cell.transform is not RectTransform rect)
                continue;
            // Only the first measurement is stored. Measuring again would take a cell widened for
            // one list as the minimum for the next, and it could never shrink back.
            defaultDrawerWidths.TryAdd(cell, rect.Rect.Width);
            var name = cell.GetNameDecoWidth();
            // A name's width takes precedence over the picture's. For a cell first measured at 88,
            // content of 100 gives 116, while content of 60 gives only 76, so the cell stays at
            // 88.
            var content = name > 0 ? name : image.Rect.Rect.Width * cell.ScaleInCell(image.transform);
            rect.SetWidth(Math.Max(defaultDrawerWidths[cell], content + CellMargin));
        }
    }

    /// <summary>
    /// Three items switch on signs 0 and 1; one item or none switches all of them off. A null array
    /// is skipped, because comparing with a null length is false.
    /// </summary>
    protected static void SetPlus(GameObject?[]? pluses, int itemCount)
    {
        for (var i = 0; i < pluses?.Length; i++)
            pluses[i].Live()?.SetActive(i < itemCount - 1);
    }

    static void ClearRewards(RewardDrawerHolder holder)
    {
        foreach (var cell in holder.GetDrawers())
            cell.gameObject.SetActive(false);
    }

    void AnimateShow()
    {
        // Still true from the last closing, which would make OnUpdate ignore taps on the reopened
        // bubble.
        busy = false;
        showSeq = scaleRoot.CustomEnlarge(1).OnComplete(WaitAndHide);
        if (playShowSound)
            SoundWrapper.Play("common_button");
    }

    void WaitAndHide() => waitSeq = Tween.Call(StaySeconds, AnimateHide).Unscaled().LinkTo(this);

    void AnimateHide()
    {
        busy = true;
        // The object is switched off only after the shrinking has ended, and OnDisable then stops
        // any sequence left.
        hideSeq = scaleRoot.CustomShrink(HideSeconds).OnComplete(() => gameObject.SetActive(false));
    }
}
