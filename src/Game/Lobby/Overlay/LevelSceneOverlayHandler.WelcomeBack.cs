/*
 * Places and animates the bubble with the extra moves. Two marker transforms give the route: the
 * start, where it grows, and the point where it rests. The flight ends by calling the same method
 * that places the bubble without animation, so both ways leave it with the same anchors, position
 * and scale.
 */
namespace Orbolo;

// The bubble with the extra moves of a player who was away.
partial class LevelSceneOverlayHandler
{
    [Bound] internal GameObject welcomebackBubble = null!;
    [Bound] internal Transform welcomebackBubbleStart = null!, welcomebackBubblePoint = null!;
    [Bound] internal Label welcomebackBubbleCount = null!;

    public GameObject WelcomebackBubble => welcomebackBubble;
    public Transform WelcomebackBubbleStart => welcomebackBubbleStart;
    public Transform WelcomebackBubblePoint => welcomebackBubblePoint;
    public Label WelcomebackBubbleCount => welcomebackBubbleCount;

    /// <summary>Puts it where it rests.</summary>
    public ZelqResult SetLocationWelcomebackBubble()
    {
        // With the place's anchors it stays beside the play button in any window.
        var place = (RectTransform)welcomebackBubblePoint;
        welcomebackBubble.rect.AnchorMin = welcomebackBubble.rect.AnchorMax = place.AnchorMin;
        welcomebackBubble.transform.LocalPosition = place.LocalPosition;
        welcomebackBubble.transform.LocalScale = Vector3.One;
        return ZelqResult.Success;
    }

    public ZelqResult SetLocationWelcomebackBubbleStartPosition()
    {
        welcomebackBubble.transform.LocalPosition = welcomebackBubbleStart.LocalPosition;
        return ZelqResult.Success;
    }

    /// <summary>It grows above everything else, and flies to where it rests.</summary>
    public async Task<ZelqResult> WelcomeBackAni()
    {
        var from = welcomebackBubbleStart.LocalPosition;
        var to = welcomebackBubblePoint.LocalPosition;
        // Two middle points at one and two thirds of the line, each pushed sideways at random by
        // up to 2 * sizeX, bend the flight. From x = 0 to x = 300 they lie at 100 and 200 before
        // the sway.
        Vector3[] way = [from, Swayed((2 * from + to) / 3), Swayed((from + 2 * to) / 3), to];
        var order = welcomebackBubble.Get<Canvas>()!;
        welcomebackBubble.transform.LocalScale = Vector3.Zero;
        order.OverridesSorting = true;
        try
        {
            await Tween.Sequence().LinkTo(this)
                .Append(Tween.Scale(welcomebackBubble, 1.25f, 0.5f).Ease(Ease.OutBack, 3))
                .Wait(0.2f)
                .Append(Tween.Scale(welcomebackBubble, 1, 1).Ease(Ease.OutQuart))
                .Join(Tween.Path(welcomebackBubble, way, 1, local: true).Ease(Ease.OutQuart));
            // The overlay may have been destroyed during the flight; then the bubble must not be
            // touched any more.
            return this == null ? ZelqResult.Success : SetLocationWelcomebackBubble();
        }
        finally
        {
            // Runs also when the tween is broken off, so the bubble doesn't stay sorted above the
            // rest. The canvas may be gone by then.
            if (order != null)
                order.OverridesSorting = false;
        }

        static Vector3 Swayed(Vector3 point) => point + new Vector3(Rng.Range(-2 * Coordinate.sizeX, 2 * Coordinate.sizeX), 0, 0);
    }
}
