/*
 * Feeds gamepad states into the input queue and checks that a resting stick still aims, and that
 * the pointer can take over at once. Both tests run the startup hooks before they open the level,
 * then send an idle state and wait until the game takes the pad as its input.
 */
namespace Orbolo.Tests;

/// <summary>Playing a level with a gamepad.</summary>
public class PadAimTests : PlayPageTest
{
    [Fact]
    public void A_resting_stick_aims_the_ball_that_was_just_armed()
    {
        StartupHooks.Run(StartupPhase.AfterFirstScene);
        Wallet.Gain("lightning", 1);
        Open(TestLevel.Record("""
            R G B R G B R G B R G
             R G B R G B R G B R
            """, "R", number: 17, moves: 9));
        Pad(PadButtons.None);
        Frame(60);
        Assert.True(GamepadInput.IsPlayInput && Puzzle.IsAiming);
        Assert.Null(Puzzle.grid.Get(Puzzle.ParkingState.destPoint)); // a bubble lands beside others

        // Nothing moves the stick from here on, so only the newly armed ball can change the
        // landing place from a free cell to a taken one.
        Puzzle.BallLightning(isActiveCancle: true);
        StepToTurn();
        Frame(2);
        Assert.NotNull(Puzzle.grid.Get(Puzzle.ParkingState.destPoint)); // a lightning on one
        Pad(PadButtons.South);
        Frame(2);
        Pad(PadButtons.None);
        Frame(5);
        StepToTurn();
        Assert.Equal(0, Wallet.GetItemCount("lightning"));
    }

    [Fact]
    public void The_first_click_after_the_gamepad_shoots()
    {
        StartupHooks.Run(StartupPhase.AfterFirstScene);
        Open(TestLevel.Record("R G B R G B R G B R G", "R", number: 17, moves: 9));
        Pad(PadButtons.None);
        Frame(60);
        Assert.True(GamepadInput.IsPlayInput);
        InputQueue.Press(Screen.Size / 2);
        InputQueue.Release(Screen.Size / 2);
        Frame(5);
        StepToTurn();
        // The click that takes over from the pad is not swallowed: 9 - 1 = 8.
        Assert.Equal(8, Puzzle.remainCount);
    }

    /// <summary>
    /// A button is pressed by one state and let go by the next, both from the same device.
    /// </summary>
    static void Pad(PadButtons held) => InputQueue.Pad(new() { DeviceId = 3, Held = held });
}
