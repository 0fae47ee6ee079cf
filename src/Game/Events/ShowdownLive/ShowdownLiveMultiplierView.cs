/*
 * Shows the row of multipliers and moves a lit frame along it. Select does the main work: it
 * limits the index, rewrites the texts, finds the slot's place as seen from the frame's parent,
 * and then jumps or starts moveTween. Both ways end in CompleteSelection, which updates the
 * display, stores selectedIndex and raises OnArrived. A move cut short by a new choice or by
 * OnDisable never gets there, so it raises no event and leaves selectedIndex as it was.
 */
namespace Orbolo;

/// <summary>How the chosen multiplier stands out.</summary>
public enum ShowdownLiveMultiplierDisplay { SlotBackground = 0, FrameText = 1 }

/// <summary>One multiplier of the row.</summary>
public class ShowdownLiveMultiplierSlot : Component
{
    [Bound(Optional = true)] internal RectTransform? frameAnchor;
    [Bound(Optional = true)] internal Image? selectedBg;
    [Bound] internal Label multiplierText = null!;

    public Transform FrameAnchor => frameAnchor.Live() ?? transform;

    public void Setup(string text) => multiplierText.Text = text;

    public void SetSelected(bool selected) => selectedBg.Live()?.gameObject.SetActive(selected);
}

/// <summary>The five multipliers in a row. A lit frame stands on the one that the next win earns.</summary>
public class ShowdownLiveMultiplierView : Component
{
    /// <summary>
    /// NoSlot means that nothing has been chosen yet; given to RefreshSlotBackgrounds, it turns
    /// every slot off.
    /// </summary>
    const int MultiplierCount = ShowdownLiveScoreCalculator.MultiplierSlotCount, NoSlot = -1;

    [Bound] internal ShowdownLiveMultiplierSlot[] slots = null!;
    [Bound] internal RectTransform selectedFrame = null!;
    [Bound(Optional = true)] internal Label? selectedFrameText;
    internal ShowdownLiveMultiplierDisplay selectionDisplay;
    internal string multiplierPrefix = "x";
    internal float moveDuration = .3f, punchScale = .08f;
    internal Ease moveEase = Ease.OutCubic;
    internal bool usePunchAnimation = true;

    int selectedIndex = NoSlot;
    Tween moveTween;

    /// <summary>Tells the multiplier that the frame has reached: inside the call for a jump, later for a move.</summary>
    public event Action<int>? OnArrived;

    /// <summary>632 x 96.</summary>
    public static ShowdownLiveMultiplierView Build(Component parent)
    {
        var view = parent.Rect("Multipliers", 632, 96).Add<ShowdownLiveMultiplierView>();
        view.Picture("showdown_multipliers");
        view.slots = [.. Enumerable.Range(0, MultiplierCount).Select(Slot)];
        view.selectedFrame = view.Picture("showdown_multiplier_frame").Rect;
        view.selectedFrameText = view.selectedFrame.Words("", 48, KeyColour.Pink, 112).At(0, 5);
        view.selectionDisplay = ShowdownLiveMultiplierDisplay.FrameText;
        return view;

        ShowdownLiveMultiplierSlot Slot(int index)
        {
            // Centres the five slots: index 2 stands at 0, index 0 at -244 and index 4 at 244.
            var slot = view.Rect($"Slot {index + 1}", 110, 60).At((index - 2) * 122, 0).Add<ShowdownLiveMultiplierSlot>();
            slot.multiplierText = slot.Label("", new(34, KeyColour.Honey.Light), 96).At(0, 2);
            return slot;
        }
    }

    /// <summary>
    /// The streak serves directly as the slot index, so 0 is the first slot, and 4 or more the
    /// last.
    /// </summary>
    public void SetWinStreak(int winStreak, bool immediate) => Select(winStreak, immediate);

    /// <summary>The first choice is always a jump.</summary>
    public void Select(int index, bool immediate)
    {
        if (selectedFrame == null || slots is not { Length: > 0 } || selectedFrame.Parent.Live() is not { } space)
            return;
        // Keeps the index within the row: a streak of 7 becomes 4, and a negative one 0.
        index = Math.Clamp(index, 0, Math.Min(slots.Length, MultiplierCount) - 1);
        SetupTexts();
        var anchor = slots[index].FrameAnchor;
        // Slot and frame may have different parents, so the slot's world position and angle are
        // converted into the space in which the frame moves.
        var position = space.ToLocal(anchor.Position);
        var angle = anchor.Angle - space.Angle;

        // An older move must stop first, or it would pull the frame away again and report its own
        // arrival.
        KillTween();
        if (immediate || selectedIndex == NoSlot)
        {
            selectedFrame.LocalPosition = position;
            selectedFrame.LocalAngle = angle;
            CompleteSelection(index);
            return;
        }

        // No slot is lit while the frame is on its way.
        RefreshSlotBackgrounds(NoSlot);
        moveTween = Tween.Sequence().LinkTo(this)
            .Append(Tween.MoveLocal(selectedFrame, position, moveDuration).Ease(moveEase))
            .Join(Tween.Rotate(selectedFrame, angle, moveDuration).Ease(moveEase))
            .Call(() => CompleteSelection(index));
        // Appended after the arrival call, so listeners hear of the arrival before the punch
        // plays, not after it.
        if (usePunchAnimation && punchScale > 0)
            moveTween.Append(Tween.PunchScale(selectedFrame, punchScale, .18f, vibrato: 1, elasticity: .5f));
    }

    protected override void OnEnable() => SetupTexts();

    protected override void OnDisable() => KillTween();

    /// <summary>A slot's number is the streak that earns it.</summary>
    static int GetMultiplier(int index) => ShowdownLiveScoreCalculator.StreakMultiplier(index);

    string FormatMultiplier(int index) => $"{multiplierPrefix}{GetMultiplier(index)}";

    /// <summary>
    /// Slots beyond the known multipliers are left alone.
    /// </summary>
    void SetupTexts()
    {
        foreach (var (index, slot) in slots.Take(MultiplierCount).Index())
            slot.Setup(FormatMultiplier(index));
    }

    void KillTween()
    {
        moveTween.Kill();
        // A punch stopped halfway would leave the frame at a wrong size.
        selectedFrame.Live()?.Scaled(1);
    }

    void CompleteSelection(int index)
    {
        if (selectionDisplay == ShowdownLiveMultiplierDisplay.FrameText && selectedFrameText != null)
            selectedFrameText.Text = FormatMultiplier(index);
        RefreshSlotBackgrounds(index);
        selectedIndex = index;
        // Raised last, when the text and the index already hold the new choice.
        OnArrived?.Invoke(GetMultiplier(index));
    }

    /// <summary>
    /// Does nothing in FrameText mode, where the frame's own text marks the choice.
    /// </summary>
    void RefreshSlotBackgrounds(int chosen)
    {
        if (selectionDisplay != ShowdownLiveMultiplierDisplay.SlotBackground)
            return;
        foreach (var (index, slot) in slots.Index())
            slot.SetSelected(index == chosen);
    }
}
