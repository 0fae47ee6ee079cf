/*
 * Leads a new player through five fixed steps as one async sequence. PlayTutorialAsync sets
 * tutorialActive, each step sets tutorialStep and a message, and then waits on a counter that the
 * normal generate and merge code raises through OnTutorialGenerated and OnTutorialMerged.
 * Meanwhile the IsTutorial checks let through only the action the current step asks for. Parts the
 * player needs are raised above the curtain and recorded in tutorialElevated, so FinishTutorial
 * can lower whatever is left.
 */
namespace Orbolo.Merge;

// The lesson of the first opening: plant twice, merge, merge into a crate, look at the crops to come.
public partial class MergePopup
{
    /// <summary>
    /// From bottom to top: raised parts, their objects, then the drag layer, with the effects one
    /// above that at 30003.
    /// </summary>
    const int RaisedOrder = 30000, RaisedObjectOrder = 30001, RaisedDragOrder = 30002, DragOrderAbovePopup = 2;

    static readonly MergePos TutorialFirstPos = new(2, 0), TutorialSecondPos = new(3, 0), TutorialHalfPos = new(3, 1);

    [Bound] internal MergeTutorialArea tutorialArea = null!;
    [Bound] internal RectTransform progressBarRoot = null!;

    /// <summary>Where the message stands in steps 1 and 2, 3 and 4, and 5.</summary>
    [Bound] internal Transform tutorialPos1 = null!, tutorialPos2 = null!, tutorialPos3 = null!;

    internal bool tutorialActive;

    /// <summary>What stands above the curtain. None of it has a canvas otherwise.</summary>
    readonly HashSet<Transform> tutorialElevated = [];

    int tutorialStep, tutorialGenerated, tutorialMerged;
    bool tutorialDone;

    /// <summary>
    /// Steps 1 and 2 need the two free cells, and step 4 drops the merged object on the half cell,
    /// so that one must hold a matching kind and tier.
    /// </summary>
    static bool IsTutorialBoardReady() => Board.Get(TutorialFirstPos).IsFree && Board.Get(TutorialSecondPos).IsFree
        && Board.Get(TutorialHalfPos) is { state: MergeSlotState.Half, obj.id: { kind: MergeKind.A, tier: 2 } };

    void StartTutorialIfNeeded()
    {
        if (tutorialActive || Record.tutorialCompleted)
            return;
        // It can't be left, so it waits for an opening with two things to plant.
        var ownSeeds = Manager.Rules.Version <= 1 && !Record.tutorialSeedGranted ? MergeConfig.TutorialSeedGrant : 0;
        // A board that no longer fits counts as taught. With the right board but fewer than two
        // things to plant neither branch runs, so a later opening tries again.
        if (!IsTutorialBoardReady())
            Manager.CompleteTutorial();
        else if (GeneratorCount + ownSeeds >= 2)
            PlayTutorialAsync().Forget();
    }

    [SkipExecTimeCheck]
    async Task PlayTutorialAsync()
    {
        tutorialActive = true;
        tutorialDone = false;
        tutorialGenerated = 0;
        tutorialMerged = 0;
        try
        {
            Manager.TryGrantTutorialSeed();
            // Saved as completed before the first step, so a player who quits halfway isn't taken
            // through it again.
            Manager.CompleteTutorial();
            RefreshSeedUI();
            RefreshBundleBanner();
            await TeachPlantingAsync();
            await TeachMergingAsync();
            await TeachGoalAsync();
        }
        finally
        {
            // When the popup is already gone its parts must not be touched, so the clean-up runs
            // only while it is alive.
            if (!Alive.IsCancellationRequested)
                FinishTutorial();
        }
        // Puts the bar back to the real progress after the sweep of step 5.
        progressBar.Refresh(Record, Theme, animated: false);
    }

    [NonTryCatchable]
    async Task TeachPlantingAsync()
    {
        tutorialArea.Show(null);
        BeginStep(1, "Tap here to generate mergable items!", tutorialPos1);
        ElevateForTutorial(btnGenerator, elevate: true, interactable: true);
        PointHandAt(btnGenerator.transform.Position);
        await Wait.Until(() => tutorialGenerated > 0, Alive);
        await TutorialGapAsync(.5f);

        BeginStep(2, "Tap again to generate more items!", tutorialPos1);
        PointHandAt(btnGenerator.transform.Position);
        await Wait.Until(() => tutorialGenerated > 1, Alive);
        // The sack stays raised through both planting steps and is lowered only here.
        ElevateForTutorial(btnGenerator, elevate: false);
        await TutorialGapAsync(.5f);
    }

    [NonTryCatchable]
    async Task TeachMergingAsync()
    {
        BeginStep(3, "Merge identical items to create a higher level item!", tutorialPos2);
        ElevateSlots(true, TutorialFirstPos, TutorialSecondPos);
        SetDragLayerTutorialSorting(raise: true);
        StartHandDrag(TutorialFirstPos, TutorialSecondPos);
        await Wait.Until(() => tutorialMerged > 0, Alive);
        // Only the first cell is lowered: the merged object now lies in the second, which is where
        // the next drag starts.
        ElevateSlots(false, TutorialFirstPos);
        await TutorialGapAsync(.5f);

        BeginStep(4, "Merge into covered items to reveal their neighbors!", tutorialPos2);
        ElevateSlots(true, TutorialHalfPos);
        StartHandDrag(TutorialSecondPos, TutorialHalfPos);
        await Wait.Until(() => tutorialMerged > 1, Alive);
        SetDragLayerTutorialSorting(raise: false);
        ElevateSlots(false, TutorialSecondPos, TutorialHalfPos);
        await TutorialGapAsync(.8f);
    }

    [NonTryCatchable]
    async Task TeachGoalAsync()
    {
        BeginStep(5, "Find new items and win amazing rewards!", tutorialPos3);
        ElevateForTutorial(progressBarRoot, elevate: true);
        // Blocks input while the bar sweeps, so the lesson can't be tapped away before it has been
        // seen.
        using (new ScreenMultiLock(enableCurtain: false))
        {
            await Wait.Seconds(.4f, Alive);
            await progressBar.PlaySweep(1.5f).Await(Alive);
        }
        tutorialArea.SetTapToContinue(true);
        await Wait.Until(() => tutorialDone, Alive);
    }

    [NonTryCatchable]
    async Task TutorialGapAsync(float seconds)
    {
        tutorialArea.StopHand();
        tutorialArea.HideDim();
        tutorialArea.SetMessage(null);
        // The lock is released even if the wait is cancelled, but then the dim isn't shown again.
        using (new ScreenMultiLock(enableCurtain: false))
            await Wait.Seconds(seconds, Alive);
        tutorialArea.ShowDim();
    }

    void BeginStep(int step, string message, Transform place)
    {
        tutorialStep = step;
        tutorialArea.SetMessage(MergeKit.Text(message));
        tutorialArea.SetMessageBoxPosition(place);
    }

    void FinishTutorial()
    {
        tutorialActive = false;
        tutorialStep = 0;
        RefreshBundleBanner();
        tutorialArea.SetTapToContinue(false);
        tutorialArea.Hide();
        SetDragLayerTutorialSorting(raise: false);
        // Lowering removes entries from the set, so the loop needs a copy; changing a set while
        // walking it throws.
        foreach (var raised in tutorialElevated.ToList())
            ElevateForTutorial(raised, elevate: false);
    }

    bool IsTutorialGeneratorAllowed() => tutorialStep is 1 or 2;

    bool IsTutorialPickAllowed(MergePos pos) =>
        tutorialStep == 3 && pos == TutorialFirstPos || tutorialStep == 4 && pos == TutorialSecondPos;

    /// <summary>
    /// Step 3 allows only (2, 0) to (3, 0), and step 4 only (3, 0) to (3, 1).
    /// </summary>
    bool IsTutorialDropAllowed(MergePos from, MergePos to) =>
        IsTutorialPickAllowed(from) && to == (tutorialStep == 3 ? TutorialSecondPos : TutorialHalfPos);

    void OnTutorialGenerated() => tutorialGenerated += tutorialActive ? 1 : 0;

    void OnTutorialMerged() => tutorialMerged += tutorialActive ? 1 : 0;

    /// <summary>
    /// Taps in earlier steps don't count, so an early tap can't skip the ending.
    /// </summary>
    void OnTutorialScreenTap() => tutorialDone |= tutorialStep == 5;

    void PointHandAt(Vector3 point) => tutorialArea.StartHandTapLoop(point);

    void StartHandDrag(MergePos from, MergePos to) =>
        tutorialArea.StartHandDragLoop(GetSlotView(from)!.Anchor, GetSlotView(to)!.Anchor);

    void ElevateSlots(bool elevate, params MergePos[] cells)
    {
        foreach (var slot in cells.Select(cell => GetSlotView(cell)!))
        {
            ElevateForTutorial(slot, elevate);
            // The object's anchor goes one order above its cell and takes input, while the cell
            // itself is only shown.
            ElevateForTutorial(slot.Anchor, elevate, interactable: true, RaisedObjectOrder);
        }
    }

    void ElevateForTutorial(Component element, bool elevate, bool interactable = false, int order = RaisedOrder)
    {
        var part = element.transform;
        // Add and Remove report whether the set changed, so raising or lowering a part twice does
        // nothing the second time.
        if (elevate && tutorialElevated.Add(part))
            BoardLessonArea.Raise(part, order, interactable);
        else if (!elevate && tutorialElevated.Remove(part))
            BoardLessonArea.Lower(part);
    }

    void SetDragLayerTutorialSorting(bool raise)
    {
        // Outside the lesson the layers follow the popup: at canvas order 10 the drag layer gets
        // 12 and the effects 13.
        var order = raise ? RaisedDragOrder : Canvas!.Order + DragOrderAbovePopup;
        MergeTutorialArea.SetSorting(dragLayer.gameObject, order);
        MergeTutorialArea.SetSorting(effectRoot.gameObject, order + 1);
    }
}
