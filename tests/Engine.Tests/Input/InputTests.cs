/*
 * Checks that nothing is lost when several input events arrive between two frames. The tests put
 * events into InputQueue, and Frame takes them out in order, leaving for the next frame what would
 * hide a press or release it has just taken. Play turns the pointer's state after each frame into
 * text, so that a whole sequence can be compared at once.
 */
namespace Orbolo.Tests;

public sealed class InputTests : EngineTest
{
    /// <summary>
    /// Gives "down held 10" in the frame of a press at x = 10, and a bare "10" once nothing is
    /// held.
    /// </summary>
    static string State => $"{(Pointer.Down ? "down " : "")}{(Pointer.Held ? "held " : "")}{(Pointer.Up ? "up " : "")}{Pointer.Position.X}";

    string Play(int frames)
    {
        var states = new List<string>();
        for (var i = 0; i < frames; i++)
        {
            Frame();
            states.Add(State);
        }
        return string.Join(" | ", states);
    }

    [Fact]
    public void Two_clicks_within_one_frame_are_seen_one_after_the_other()
    {
        InputQueue.Click(new(10, 0));
        InputQueue.Click(new(20, 0));
        InputQueue.Move(new(30, 0));
        // A press and its release never share a frame, so two clicks take four, and the move waits
        // behind them for the fifth.
        Assert.Equal("down held 10 | up 10 | down held 20 | up 20 | 30", Play(5));
    }

    [Fact]
    public void The_first_finger_is_the_mouse_and_the_second_is_not()
    {
        InputQueue.Touch(7, new(10, 0), FingerPhase.Began);
        InputQueue.Touch(8, new(90, 0), FingerPhase.Began);
        Frame();
        Assert.Equal("down held 10", State);
        Assert.Equal([new(7, new(10, 0), FingerPhase.Began), new Finger(8, new(90, 0), FingerPhase.Began)], Pointer.Fingers);
        InputQueue.Touch(7, new(10, 0), FingerPhase.Ended);
        InputQueue.Touch(8, new(95, 0), FingerPhase.Moved);
        Assert.Equal("up 10 | 10", Play(2));
        // Moved lasted for one frame; in the second the finger is still.
        Assert.Equal([new Finger(8, new(95, 0), FingerPhase.Still)], Pointer.Fingers);
        InputQueue.Touch(8, new(95, 0), FingerPhase.Ended);
        // Finger 8 is the only one left but doesn't take over as the mouse, so its end gives no
        // "up".
        Assert.Equal("10 | 10", Play(2));
        Assert.Empty(Pointer.Fingers);
    }

    [Fact]
    public void A_tap_shorter_than_a_frame_is_a_press_and_a_release()
    {
        InputQueue.Touch(1, new(10, 0), FingerPhase.Began);
        InputQueue.Touch(1, new(12, 0), FingerPhase.Ended);
        Assert.Equal("down held 10 | up 12 | 12", Play(3));
    }

    [Fact]
    public void Keys_and_pad_buttons_are_not_lost_either()
    {
        InputQueue.KeyDown(KeyCode.Escape);
        InputQueue.KeyUp(KeyCode.Escape);
        InputQueue.Pad(new() { Held = PadButtons.South });
        InputQueue.Pad(new() { Held = PadButtons.None });
        Frame();
        Assert.True(Keyboard.Down(KeyCode.Escape) && Keyboard.Held(KeyCode.Escape) && !Keyboard.Up(KeyCode.Escape));
        Frame();
        Assert.True(Keyboard.Up(KeyCode.Escape) && !Keyboard.Held(KeyCode.Escape));
        // The pad's events stand behind the key's release in the queue: South is taken in this
        // second frame, and its own release has to wait for the third.
        Assert.Equal((PadButtons.South, PadButtons.None), (Gamepad.Down, Gamepad.Up));
        Frame();
        Assert.Equal((PadButtons.None, PadButtons.South), (Gamepad.Down, Gamepad.Up));
    }

    [Fact]
    public void Text_is_taken_only_while_a_field_is_open()
    {
        // Dropped and not kept for later: it is missing from the text once a field is open.
        InputQueue.Type("lost");
        Frame();
        Assert.Equal("", Keyboard.Text);
        Keyboard.StartText(default);
        InputQueue.Type("A");
        InputQueue.Type("da");
        Frame();
        Assert.Equal("Ada", Keyboard.Text);
    }

    [Fact]
    public void A_script_plays_input_at_its_times_and_repeats()
    {
        var path = Path.Combine(Folder, "clicks.input");
        File.WriteAllText(path, """
            0.1 click 360 640   # the middle
            0.5 repeat 0
            """);
        InputScript.Load(path);
        var clicks = new List<int>();
        for (var i = 1; i <= 72; i++)
        {
            Frame();
            if (Pointer.Down)
                clicks.Add(i);
        }
        // 0.1 s is frame 6. At 0.5 s the script goes back to its start, so the click returns every
        // 30 frames.
        Assert.Equal([6, 36, 66], clicks);
        Assert.Equal(Screen.Size / 2, Pointer.Position);

        File.WriteAllText(path, "1 click 360 640\n2 klick 1 1\n");
        Assert.Contains("line 2", Assert.Throws<InvalidDataException>(() => InputScript.Load(path)).Message);
    }

    [Fact]
    public void Each_of_two_quick_taps_counts_whatever_finger_it_was()
    {
        foreach (var finger in new[] { 1, 2 })
        {
            InputQueue.Touch(finger, new(finger * 10, 0), FingerPhase.Began);
            InputQueue.Touch(finger, new(finger * 10, 0), FingerPhase.Ended);
        }
        // The first finger is up before the second comes down, so the second is the mouse in its
        // turn.
        Assert.Equal("down held 10 | up 10 | down held 20 | up 20", Play(4));
    }
}
