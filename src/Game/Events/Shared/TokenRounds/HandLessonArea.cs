/*
 * Adds a hand to the lesson's curtain that acts out a drag over and over. handTween holds the
 * running animation: BeginHand kills the previous one before another starts, and StopHand, which
 * Hide also calls, ends it and hides the hand. At 30100 the hand is drawn above parts raised by
 * the default order and below the message.
 */
namespace Orbolo;

/// <summary>A lesson's curtain with a hand that shows a drag.</summary>
public abstract class HandLessonArea : BoardLessonArea
{
    const float HandTravelDuration = .9f, HandHoldDuration = .45f, HandStartDelay = .15f, HandPressDuration = .12f;
    const int HandSortingOrder = 30100;

    [Bound] internal RectTransform handIcon = null!;

    protected Tween handTween;

    public override void Hide()
    {
        StopHand();
        base.Hide();
    }

    /// <summary>The hand presses, drags, rests, and jumps back.</summary>
    public void StartHandDragLoop(Transform start, Transform end)
    {
        BeginHand();
        handIcon.Scaled(1).Position = start.Position;
        // One round takes .15 + .12 + .9 + .45 = 1.62 seconds, then the hand returns to the start
        // at full size and the loop repeats without end.
        handTween = Tween.Sequence()
            .Wait(HandStartDelay)
            .Append(Tween.Scale(handIcon, .85f, HandPressDuration))
            .Append(Tween.Value(0, 1, HandTravelDuration, Travel).Ease(Ease.InOutSine))
            .Wait(HandHoldDuration)
            .Call(() => handIcon.Scaled(1).Position = start.Position)
            .Loops(-1)
            .LinkTo(start);

        // Reads both positions at each step, so the hand keeps to its path even if the two ends
        // move.
        void Travel(float way) => handIcon.Position = Vector3.Lerp(start.Position, end.Position, way);
    }

    public void BeginHand()
    {
        handTween.Kill();
        handIcon.gameObject.SetActive(true);
        EnsureHandOnTop();
    }

    public void StopHand()
    {
        handTween.Kill();
        handIcon.gameObject.SetActive(false);
    }

    /// <summary>It never takes the press of the drag that it shows.</summary>
    void EnsureHandOnTop() => Raise(handIcon, HandSortingOrder, interactable: false);
}
