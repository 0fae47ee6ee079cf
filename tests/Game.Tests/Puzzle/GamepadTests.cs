/*
 * Covers the gamepad from the arithmetic up to the pointer. The first tests call GamepadState's
 * functions for dead zone, aim and cursor with plain numbers, and one feeds it button states by
 * hand. The last builds a small scene with a camera, a canvas and a button, and sends pad and
 * mouse input through InputQueue, where frames must pass before the effect can be seen.
 */
namespace Orbolo.Tests;

public class GamepadTests : PuzzleTest
{
    /// <summary>
    /// The range beyond the dead zone is stretched to 0 to 1: (0.59 - 0.18) / (1 - 0.18) = 0.5. The
    /// vector (0.6, -0.8) has length 1, so the deflection is its length.
    /// </summary>
    [Theory]
    [InlineData(0.18f, 0)]
    [InlineData(0.59f, 0.5f)]
    [InlineData(1, 1)]
    public void A_stick_counts_from_its_dead_zone_on(float deflection, float expected) =>
        Assert.Equal(expected, GamepadState.ApplyDeadzone(new Vector2(0.6f, -0.8f) * deflection, 0.18f).Length(), 0.001f);

    /// <summary>
    /// The last row is 90 - 110 * 0.5 = 35, with nothing for a cross of 0.05. A whole second at
    /// that rate would end at -20, so the 10 of the first row is a bound. The cross turns by 25 a
    /// second.
    /// </summary>
    [Theory]
    [InlineData(90, 1, 0, 1, 10)]
    [InlineData(90, 0, -1, 1, 115)]
    [InlineData(90, 1, 0.05f, 0.5f, 35)]
    public void The_stick_turns_the_aim_fast_and_the_cross_slowly(float from, float stick, float cross, float seconds, float expected) =>
        Assert.Equal(expected, GamepadState.RotateAim(from, stick, cross, seconds), 0.001f);

    [Fact]
    public void The_cursor_stays_on_the_page_and_is_no_faster_askew()
    {
        var page = new Box(100, 0, 720, 1280);
        // The page spans 100 to 820 and 0 to 1280, and the cursor stops one short of the far
        // edges.
        Assert.Equal(new(819, 1279), GamepadState.MoveCursor(page.Centre, Vector2.One, page, 10));
        var way = GamepadState.MoveCursor(page.Min, Vector2.One, page, 0.5f) - page.Min;
        // Full speed is 0.75 page heights a second, here 480 in half a second. The stick's (1, 1)
        // is longer than 1 and must not add to that. The way ends well inside the page, so no edge
        // shortens it.
        Assert.Equal(0.75f * 1280 * 0.5f, way.Length(), 0.01f);
    }

    [Fact]
    public void A_button_held_while_input_was_cancelled_counts_again_after_all_were_let_go()
    {
        var state = new GamepadState();
        state.Update(GamepadButtons.None, default, default);
        state.Update(GamepadButtons.Confirm, default, default);
        Assert.True(state.IsDown(GamepadButtons.Confirm));
        state.Cancel();
        // The press and the release after the cancel are both swallowed, though the release comes
        // in the very update in which nothing is held any more.
        state.Update(GamepadButtons.Confirm, GamepadButtons.Confirm, default);
        state.Update(GamepadButtons.None, default, GamepadButtons.Confirm);
        Assert.False(state.IsDown(GamepadButtons.Confirm) || state.IsUp(GamepadButtons.Confirm));
        // A press that is over within a frame still shows both edges.
        state.Update(GamepadButtons.None, GamepadButtons.Back, GamepadButtons.Back);
        Assert.True(state.IsDown(GamepadButtons.Back) && state.IsUp(GamepadButtons.Back));
    }

    [Fact]
    public void Who_was_used_last_is_the_pointer()
    {
        new GameObject("Camera").Add<Camera>();
        new GameObject("GamepadInput").Add<GamepadInput>();
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        canvas.Add<UiRaycaster>();
        var button = GameObject.Rect("Button", canvas.transform);
        button.Add<Image>();
        var clicks = 0;
        button.Add<Button>().Clicked.Add(() => clicks++);

        void Pad(PadButtons held) => InputQueue.Pad(new() { DeviceId = 3, VendorId = 1406, Held = held });
        Pad(PadButtons.None);
        Frame(31); // without a gamepad it is looked for twice a second
        Assert.True(GamepadInput.IsRoutingPointer);
        Assert.Equal("B", GamepadInput.ConfirmLabel);
        Assert.Equal(Screen.Size / 2, GamepadInput.PointerPosition);
        Pad(PadButtons.South);
        Frame(2);
        Pad(PadButtons.None);
        Frame(2);
        // The pointer rests in the middle of the screen, where the button lies, so South clicks it
        // without any movement.
        Assert.Equal(1, clicks);

        InputQueue.Move(new(50, 60));
        Frame();
        Assert.False(GamepadInput.IsActive);
        Assert.Equal(new(50, 60), GamepadInput.PointerPosition);

        // The mouse lies still where it was left, and its first click counts.
        InputQueue.Move(Screen.Size / 2);
        Frame();
        Pad(PadButtons.East);
        Frame(2);
        Assert.True(GamepadInput.IsActive);
        InputQueue.Press(Screen.Size / 2);
        InputQueue.Release(Screen.Size / 2);
        Frame(4);
        Assert.False(GamepadInput.IsActive);
        // One click came from South and one from the mouse; East only made the gamepad active
        // again.
        Assert.Equal(2, clicks);
    }
}
