/*
 * Runs the popup's per-frame work: it counts idle time, follows changes of the record and shows or
 * clears hints. OnUpdate feeds hintIdleTimer and calls ShowHint when it reaches HintIdleDelay,
 * while input goes through OnUserInput, which resets both timer and hints. A hint is either a
 * hand, drawn by the area the tutorial also uses, or two objects nudging towards each other.
 */
using static Orbolo.Merge.MergeMotion.Main;

namespace Orbolo.Merge;

// After three idle seconds the board shows a next step.
public partial class MergePopup
{
    const float HintNudge = 12;

    internal readonly List<MergeObjectView> hintingObjects = [];

    bool hintHand;
    float hintIdleTimer;

    /// <summary>Mouse, finger or the gamepad's cursor.</summary>
    public static bool IsPointerDown => GamepadInput.PointerDown;

    /// <inheritdoc cref="IsPointerDown"/>
    public static bool IsPointerHeld => GamepadInput.PointerHeld;

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        base.OnUpdate();
        MergeObjectView.CheckLostRelease(IsPointerHeld);
        var isListening = !isBusy && !tutorialActive && Scene.CurrentPopup == this;
        // A record that changed elsewhere is taken over only while this popup is on top, idle and
        // unlocked, so no running animation loses its views.
        if (isListening && shownRevision != Manager.Revision && !ScreenMultiLock.IsLock)
            FollowNewRecord();
        if (isListening && IsPointerDown)
            OnUserInput();
        // Holding a press keeps the timer at 0, so a long drag never counts as idling.
        hintIdleTimer = isListening && !IsPointerHeld ? hintIdleTimer + Time.Delta : 0;
        if (hintIdleTimer < HintIdleDelay)
            return;
        hintIdleTimer = 0;
        ShowHint();
    }

    [CalledPerFrame]
    protected override void OnLateUpdate()
    {
        // A bubble opened by this frame's press must outlive it; without the frame check it would
        // vanish at once.
        if (IsPointerDown && Time.Frame != rewardBubbleShownFrame)
            HideRewardBubble();
    }

    void OnUserInput()
    {
        hintIdleTimer = 0;
        StopAllHints();
    }

    void ShowHint()
    {
        var hint = Board.FindHint(Record.seed);
        // The type test covers both generator kinds, so a hand already showing is left in place
        // instead of restarting at each idle period.
        if (hintHand && hint.Type is MergeHintType.Generator or MergeHintType.GeneratorObject)
            return;
        StopAllHints();
        if (hint.Type == MergeHintType.Generator)
        {
            ShowHintHand(btnGenerator.transform.Position);
        }
        else if (hint.Type == MergeHintType.GeneratorObject)
        {
            ShowHintHand(PointOf(hint.Positions[0]));
        }
        else if (hint.Positions is [var one, var other])
        {
            HintTowards(one, other);
            HintTowards(other, one);
        }
    }

    void HintTowards(MergePos pos, MergePos partner)
    {
        if (GetObjectView(pos).Live() is not { } view)
            return;
        // Subtracting two points in the view's own space leaves a pure direction, free of the
        // view's position.
        var way = view.transform.ToLocal(PointOf(partner)) - view.transform.ToLocal(PointOf(pos));
        // A partner 98 units to the right gives (12, 0, 0). The length check avoids normalising a
        // zero vector, and a view that can't be picked only scales on the spot.
        var nudge = view.IsPickable && way.LengthSquared() >= .0001f ? Vector3.Normalize(way) * HintNudge : Vector3.Zero;
        view.PlayHint(nudge, scaleUp: 1.15f, halfDuration: .2f, loops: 2);
        hintingObjects.Add(view);
    }

    void ShowHintHand(Vector3 point)
    {
        tutorialArea.ShowHandOnly(point);
        hintHand = true;
    }

    void HideHintHand()
    {
        // The area belongs to the tutorial too, so it is hidden only when a hint brought up the
        // hand.
        if (hintHand)
            tutorialArea.Hide();
        hintHand = false;
    }

    void StopAllHints()
    {
        hintingObjects.ForEach(static view => view.StopHint());
        hintingObjects.Clear();
        HideHintHand();
    }
}
