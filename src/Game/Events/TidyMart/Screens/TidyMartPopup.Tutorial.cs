/*
 * Runs two guided lessons, one about dragging on stage one and one about the second row on stage
 * three. StartTutorial and StartStage3Tutorial check the record and give the lesson to
 * RunTutorialAsync, which resets the shared flags and tidies up afterwards, even when the lesson
 * found no suitable shelf. The lessons wait for state that is changed elsewhere: HandleDrop sets
 * tutorialStep1Matched and OnTutorialScreenTap raises tutorialStep. Parts raised above the curtain
 * are kept in tutorialElevated so that LowerAll can put them back.
 */
namespace Orbolo.TidyMart;

// The first visit's lesson, and the one about the row behind. Each counts as seen from its first frame.
public partial class TidyMartPopup
{
    /// <summary>
    /// A tap adds one to the step, so StripStep must stay GloveStep + 1. A tap on step 100 gives
    /// 101, which matches no step, so later taps do nothing.
    /// </summary>
    const int DragStep = 1, GloveStep = 2, StripStep = 3, Stage3TutorialStep = 100, Stage3 = 3;
    const float PageDelay = .6f;

    [Bound] internal TidyMartTutorialArea tutorialArea = null!;

    /// <summary>Parts above the curtain. None of them has a canvas otherwise.</summary>
    readonly List<Component> tutorialElevated = [];

    bool tutorialActive, tutorialBusy, tutorialStep1Matched;
    /// <summary>
    /// The index is -1 while no shelf is the target. HandleDrop reads it only in the drag step.
    /// </summary>
    int tutorialStep, tutorialDstCellIdx = -1;

    bool IsTeachingTheDrag => tutorialActive && tutorialStep == DragStep;

    /// <summary>A shelf with two goods alike and a gap, and where the third one stands.</summary>
    public static (TidyMartSlotRef Src, TidyMartSlotRef Dst)? FindTutorialDragTargets(TidyMartBoardData board)
    {
        foreach (var (cellIdx, cell) in board.cells.Index())
        {
            // The pattern needs exactly two goods in the front row, and both must be of one kind.
            if (GoodsOf(cell.Front).ToList() is not [var first, var second] || first.ObjId != second.ObjId)
                continue;
            // A front row of good, gap, good gives slot 1. When no other shelf shows the third
            // good in front, the search goes on with the next shelf.
            var gap = Array.LastIndexOf(cell.Front!.slots, TidyMartBoardData.Empty);
            if (FindSourceCellWithObject(board, first.ObjId, cellIdx) is { } source)
                return (source, new(cellIdx, gap));
        }
        return null;
    }

    /// <summary>
    /// OnWillLeave calls this when the page goes away in the middle of a lesson, so the flags are
    /// reset and the raised parts lowered there too.
    /// </summary>
    public void CompleteTutorial()
    {
        MarkTutorialCompleted();
        FinishTutorial();
    }

    static TidyMartSlotRef? FindSourceCellWithObject(TidyMartBoardData board, int objId, int excludeCellIdx) =>
        board.CollectFrontSlotsByKind()[objId].FindAll(slot => slot.CellIndex != excludeCellIdx) is [var source, ..] ? source : null;

    /// <summary>
    /// Goods that are matched leave the board, so a lower count than the stage began with means
    /// that play is under way and the lesson would come too late.
    /// </summary>
    static bool IsStage3BoardUntouched() => Record.board?.CountRemainingObjects() == TidyMartStageConfig.GetStageMeta(Stage3).TotalObjects;

    /// <summary>The shelf with two goods behind its front row, or -1.</summary>
    static int FindStage3TutorialTargetCell() => Record.board!.cells.FindIndex(cell => cell.layers is [_, { GoodCount: 2 }, ..]);

    static void MarkTutorialCompleted()
    {
        // Returns early so that a second call, such as the one on leaving, does not save again.
        if (Record.tutorialCompleted)
            return;
        Record.tutorialCompleted = true;
        Manager.Save();
    }

    static void MarkStage3TutorialShown()
    {
        Record.stage3TutorialShown = true;
        Manager.Save();
    }

    void StartTutorial()
    {
        // tutorialCompleted is set as soon as the lesson begins, so tutorialActive is what tells
        // that one is still running.
        if (!tutorialActive && Record is { tutorialCompleted: false, currentStage: 1 })
            RunTutorialAsync(PlayTutorialSequenceAsync).Forget();
    }

    void StartStage3Tutorial()
    {
        if (!tutorialActive && Record is { stage3TutorialShown: false, currentStage: Stage3 } && IsStage3BoardUntouched())
            RunTutorialAsync(PlayStage3TutorialAsync).Forget();
    }

    [SkipExecTimeCheck]
    async Task RunTutorialAsync(Func<Task> lesson)
    {
        tutorialActive = true;
        tutorialBusy = false;
        tutorialStep1Matched = false;
        await lesson();
        this.Live()?.FinishTutorial();
    }

    [SkipExecTimeCheck]
    async Task PlayTutorialSequenceAsync()
    {
        MarkTutorialCompleted();
        SetProgressScrollToEnd();
        tutorialStep = DragStep;
        // Without a board or a fitting pair of slots the lesson ends here and remains marked as
        // completed.
        if (Record.board == null || FindTutorialDragTargets(Record.board) is not var (src, dst))
            return;

        var source = GetCellView(src.CellIndex)!.Slots[src.SlotIndex];
        var target = GetCellView(dst.CellIndex)!;
        tutorialDstCellIdx = dst.CellIndex;
        OpenLesson("Place goods in empty slots to match 3 identical items!", 50, target);
        // The source slot is raised above the curtain and stays interactable, so the good can be
        // picked up from there.
        ElevateUI(source, interactable: true);
        // A held good moves to the drag layer, which must be drawn above the curtain for as long
        // as this step lasts.
        SetDragLayerTutorialSorting(raise: true);
        StartTutorialHandLoop(source, target.Slots[dst.SlotIndex]);
        await Wait.Until(() => tutorialStep1Matched, Alive);

        tutorialArea.StopHand();
        SetDragLayerTutorialSorting(raise: false);
        // The drag is done, so the target is withdrawn before the pages that only want a tap.
        tutorialDstCellIdx = -1;
        await Wait.Seconds(1, Alive);

        tutorialArea.ClearDimHole();
        tutorialStep = GloveStep;
        tutorialArea.ShowDim();
        ShowPage(EarnGlovesText, btnTokenRoot);
        await Wait.Seconds(PageDelay, Alive);
        await WaitForTapAsync();

        ShowPage("Complete the stages and win amazing rewards!", progressArea);
        await Wait.Seconds(PageDelay, Alive);
        await AutoScrollProgressToStartAsync();
        await WaitForTapAsync();
    }

    [SkipExecTimeCheck]
    async Task PlayStage3TutorialAsync()
    {
        MarkStage3TutorialShown();
        // The lesson was marked as shown just before, so a board without such a shelf ends it for
        // good.
        if (GetCellView(FindStage3TutorialTargetCell()).Live() is not { } target)
            return;
        tutorialStep = Stage3TutorialStep;
        OpenLesson("Peek-a-boo! Clear the front row to uncover what’s hiding in the shadows.", 140, target);
        await Wait.Seconds(PageDelay, Alive);
        await WaitForTapAsync();
    }

    void StartTutorialHandLoop(TidyMartSlotView from, TidyMartSlotView to) => tutorialArea.StartHandDragLoop(from.Anchor, to.Anchor);

    void OpenLesson(string message, float offsetY, TidyMartCellView shelf)
    {
        SoundWrapper.Play("popup_out");
        tutorialArea.Show(LocalizationHelper.GetString(message));
        tutorialArea.SetMessageBoxOffsetY(offsetY);
        tutorialArea.SetDimHole(shelf.gameObject.rect, shelf.IsFirstInRow ? 0 : TidyMartCellView.DividerWidth);
    }

    void ShowPage(string message, Component about)
    {
        // The part from the page before goes back under the curtain, so only the new subject
        // stands out.
        LowerAll();
        SoundWrapper.Play("popup_out");
        tutorialArea.SetMessage(LocalizationHelper.GetString(message));
        tutorialArea.SetMessageBoxOffsetY(0);
        ElevateUI(about, interactable: false);
    }

    [NonTryCatchable]
    async Task WaitForTapAsync()
    {
        var step = tutorialStep;
        tutorialArea.SetTapToContinue(true);
        // Taps count from here on. The step was noted first, so the wait ends when
        // OnTutorialScreenTap raises it.
        tutorialBusy = false;
        await Wait.Until(() => tutorialStep > step, Alive);
        tutorialArea.SetTapToContinue(false);
    }

    [NonTryCatchable]
    Task AutoScrollProgressToStartAsync() => Tween.MoveAnchoredX(progressScroll.Content, 0, 1.2f).Ease(Ease.InOutSine).Await(Alive);

    void OnTutorialScreenTap()
    {
        if (tutorialBusy || tutorialStep is not (GloveStep or StripStep or Stage3TutorialStep))
            return;
        tutorialStep++;
        // Stays set until the next WaitForTapAsync, so a quick second tap does not skip the page
        // that follows.
        tutorialBusy = true;
    }

    void FinishTutorial()
    {
        tutorialActive = false;
        tutorialStep = 0;
        HideTutorialUI();
    }

    void HideTutorialUI()
    {
        tutorialArea.ClearDimHole();
        tutorialArea.Hide();
        tutorialArea.SetMessageBoxOffsetY(0);
        SetDragLayerTutorialSorting(raise: false);
        LowerAll();
    }

    void SetDragLayerTutorialSorting(bool raise)
    {
        var layer = dragLayer.Get<Canvas>()!;
        var page = Canvas.Live() ?? layer.Root;
        // A nested canvas uses its own layer and order only when it overrides sorting. Raised, it
        // lies one above the lifted parts; otherwise it lies one above the page.
        layer.OverridesSorting = true;
        (layer.SortingLayer, layer.Order) = raise ? ("Default", BoardLessonArea.RaisedOrder + 1) : (page.SortingLayer, page.Order + 1);
    }

    void ElevateUI(Component target, bool interactable)
    {
        BoardLessonArea.Raise(target, interactable: interactable);
        // Remembered so that LowerAll can undo it; a part raised without this entry would stay
        // above the curtain.
        tutorialElevated.Add(target);
    }

    void LowerAll()
    {
        tutorialElevated.ForEach(BoardLessonArea.Lower);
        tutorialElevated.Clear();
    }
}
