/*
 * Plays a joystick and a row of buttons at random, within ranges and durations held in public
 * fields. Enabling records the buttons' heights and starts a sequence for the joystick and one for
 * each button. Each sequence carries the component as its id, draws new random values for its
 * round and calls its own method again on completion. Disabling kills them by that id and restores
 * the rest pose.
 */
namespace Orbolo;

/// <summary>Moves the machine's joystick and presses its buttons now and then, as if somebody played.</summary>
public class LuckyDrawMachineIdle : Component
{
    public float tiltAngleMin = 8, tiltAngleMax = 18, tiltSeconds = .22f, snapSeconds = .07f, snapOvershoot = .35f, settleSeconds = .18f;
    public float pressDepth = 5, pressSeconds = .06f, releaseSeconds = .1f, holdSecondsMin = .3f, holdSecondsMax = .8f,
        tapHoldSeconds = .04f;
    public float joystickWaitMin = .8f, joystickWaitMax = 2.5f, buttonWaitMin = .6f, buttonWaitMax = 2.2f;

    [Bound] internal Transform joystick = null!;
    [Bound] internal Transform[] buttons = null!;

    float[] restHeights = [];

    float Tilt => Rng.Range(tiltAngleMin, tiltAngleMax);

    static bool Heads => Rng.Value < .5f;

    protected override void OnEnable()
    {
        restHeights = [.. buttons.Select(static button => button.LocalPosition.Y)];
        MoveJoystick();
        for (var i = 0; i < buttons.Length; i++)
            Press(i);
    }

    protected override void OnDisable()
    {
        Tweens.Kill(this);
        joystick.LocalAngle = 0;
        foreach (var (button, height) in buttons.Zip(restHeights))
            button.LocalPosition = button.LocalPosition with { Y = height };
    }

    /// <summary>It tilts, and then swings to the other side or snaps back.</summary>
    void MoveJoystick()
    {
        var angle = Heads ? Tilt : -Tilt;
        // Tossed once and kept, because both the way back and the length of the last turn depend
        // on it.
        var swings = Heads;
        // The other side gets a fresh size and twice the time, as the stick crosses both halves.
        var back = swings
            ? Turn(float.CopySign(Tilt, -angle), 2 * tiltSeconds)
            : Turn(-angle * snapOvershoot, snapSeconds).Ease(Ease.OutQuad);
        Tween.Sequence().Id(this).Wait(Rng.Range(joystickWaitMin, joystickWaitMax))
            .Append(Turn(angle, tiltSeconds)).Append(back).Append(Turn(0, swings ? tiltSeconds : settleSeconds))
            .OnComplete(MoveJoystick);

        Tween Turn(float to, float seconds) => Tween.Rotate(joystick, to, seconds).Ease(Ease.InOutSine);
    }

    /// <summary>
    /// Both moves aim at the recorded height and not at the current one, so repeated rounds can't
    /// add up to a drift.
    /// </summary>
    void Press(int index) => Tween.Sequence().Id(this).Wait(Rng.Range(buttonWaitMin, buttonWaitMax))
        .Append(Tween.MoveLocalY(buttons[index], restHeights[index] - pressDepth, pressSeconds))
        .Wait(Heads ? Rng.Range(holdSecondsMin, holdSecondsMax) : tapHoldSeconds)
        .Append(Tween.MoveLocalY(buttons[index], restHeights[index], releaseSeconds))
        .OnComplete(() => Press(index));
}
