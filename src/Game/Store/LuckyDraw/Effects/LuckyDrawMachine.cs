/*
 * Keeps a machine's joystick and buttons moving with tweens that restart themselves, and walks a
 * row of UI elements across an area without end. The idle component records the buttons' heights
 * when it is enabled, then starts one sequence for the joystick and one for each button; each
 * plays a round and begins the next on completion. The parade uses no tweens and moves its walkers
 * frame by frame. Both return their parts to the rest pose when disabled, so that the next
 * enabling measures from there and not from the middle of a movement.
 */
namespace Orbolo;

/// <summary>Moves the machine's joystick and presses its buttons now and then, as if somebody played.</summary>
public class LuckyDrawMachineIdle : Component
{
    const float TiltSeconds = .22f, SnapOvershoot = .35f, PressDepth = 5, TapHoldSeconds = .04f;

    [Bound] internal Transform joystick = null!;
    [Bound] internal Transform[] buttons = null!;

    float[] restHeights = [];

    static float Tilt => Rng.Range(8f, 18);

    static bool Heads => Rng.Value < .5f;

    protected override void OnEnable()
    {
        // Has to come before Press, whose targets are counted from these heights.
        restHeights = [.. buttons.Select(static button => button.LocalPosition.Y)];
        MoveJoystick();
        for (var i = 0; i < buttons.Length; i++)
            Press(i);
    }

    protected override void OnDisable()
    {
        // Killed first, since a tween still running would move the parts again after the reset.
        Tweens.Kill(this);
        joystick.LocalAngle = 0;
        foreach (var (button, height) in buttons.Zip(restHeights))
            button.LocalPosition = button.LocalPosition with { Y = height };
    }

    /// <summary>It tilts, and then swings to the other side or snaps back.</summary>
    void MoveJoystick()
    {
        var (angle, swings) = (Heads ? Tilt : -Tilt, Heads);
        // After an angle of 12 the stick either swings to, say, -15 in .44 s, or snaps to -12 *
        // .35 = -4.2 in .07 s.
        var back = swings ? Turn(float.CopySign(Tilt, -angle), 2 * TiltSeconds) : Turn(-angle * SnapOvershoot, .07f).Ease(Ease.OutQuad);
        Tween.Sequence().Id(this).Wait(Rng.Range(.8f, 2.5f))
            .Append(Turn(angle, TiltSeconds)).Append(back).Append(Turn(0, swings ? TiltSeconds : .18f))
            .OnComplete(MoveJoystick);

        Tween Turn(float to, float seconds) => Tween.Rotate(joystick, to, seconds).Ease(Ease.InOutSine);
    }

    void Press(int index) => Tween.Sequence().Id(this).Wait(Rng.Range(.6f, 2.2f))
        .Append(Tween.MoveLocalY(buttons[index], restHeights[index] - PressDepth, .06f))
        .Wait(Heads ? Rng.Range(.3f, .8f) : TapHoldSeconds)
        .Append(Tween.MoveLocalY(buttons[index], restHeights[index], .1f))
        .OnComplete(() => Press(index));
}

/// <summary>Its children march to the left across it, and come back in from the right.</summary>
public class LuckyDrawPixelParade : CustomUIBehaviour
{
    const float WalkSpeed = 30, BobHeight = 4, BobSeconds = 1.2f;

    [Bound] internal RectTransform[] walkers = null!;

    Vector3[] restPositions = [];
    float widest, elapsed;

    protected override void OnEnable()
    {
        restPositions = [.. walkers.Select(static walker => walker.LocalPosition)];
        (widest, elapsed) = (walkers.Max(static walker => walker.Size.X), 0);
    }

    protected override void OnDisable()
    {
        foreach (var (walker, position) in walkers.Zip(restPositions))
            walker.LocalPosition = position;
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        elapsed += Time.UnscaledDelta;
        var area = RectTf.Rect;
        for (var i = 0; i < walkers.Length; i++)
        {
            var x = walkers[i].LocalPosition.X - WalkSpeed * Time.UnscaledDelta;
            // With an area from -100 to 100 and walkers 40 wide around their centre, x = -121 has
            // left it and becomes -121 + 240 = 119, with the left edge at 99.
            if (x + walkers[i].Rect.Max.X < area.X)
                x += area.Width + widest;
            var bob = BobHeight * MathF.Sin(MathF.Tau * (elapsed / BobSeconds + (float)i / walkers.Length));
            walkers[i].LocalPosition = new(x, restPositions[i].Y + bob, 0);
        }
    }
}
