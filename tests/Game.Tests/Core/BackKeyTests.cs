/*
 * Checks how EscapeButtonHandler passes the Escape key to a stack of listeners. PressBack queues a
 * key-down and a key-up and runs three frames, after which the listeners' counters show who was
 * told. The tests reach the handler through its shared instance.
 */
namespace Orbolo.Tests;

public class BackKeyTests : GameTest
{
    sealed class Listener : IEscapeListener
    {
        public int Calls;

        public void OnEscape() => Calls++;
    }

    readonly Listener page = new(), popup = new();
    static EscapeButtonHandler handler => EscapeButtonHandler.Instance;

    void PressBack()
    {
        InputQueue.KeyDown(KeyCode.Escape);
        InputQueue.KeyUp(KeyCode.Escape);
        Frame(3);
    }

    [Fact]
    public void Only_the_top_listener_hears_the_key()
    {
        handler.PushListener(popup);
        // Index 0 is the bottom of the stack, so the page goes beneath the popup and hears only
        // the second press, after the pop.
        handler.Insert(0, page);
        PressBack();
        handler.PopListener();
        PressBack();
        Assert.Equal((1, 1), (page.Calls, popup.Calls));
    }

    [Fact]
    public void While_locked_the_key_is_lost()
    {
        handler.PushListener(page);
        using (new EscapeLock())
        {
            // Locks nest: ending the inner one leaves the outer in force, so the press after it is
            // lost as well.
            using (new EscapeLock())
                PressBack();
            PressBack();
        }
        using (new ScreenMultiLock())
            PressBack();
        Frame(3);
        Assert.Equal(0, page.Calls);
        PressBack();
        Assert.Equal(1, page.Calls);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(2)]
    public void An_index_outside_the_stack_changes_nothing(int index)
    {
        handler.PushListener(page);
        // Insert answers Success even for an index it refuses; the refusal shows in the reported
        // failure and the unchanged count.
        Assert.Equal(ZelqConstants.Success, handler.Insert(index, popup));
        ExpectFailure($"i:{index},_listener_count:_1");
        Assert.Equal(1, handler.Count());
    }
}
