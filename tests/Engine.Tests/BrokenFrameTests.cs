/*
 * Breaks a frame, and then the log's output, to see what survives. Payer saves and throws within
 * one frame, and a second Begin on the same folder shows which preferences were kept.
 */
namespace Orbolo.Tests;

public class BrokenFrameTests : EngineTest
{
    sealed class Payer : Component
    {
        protected internal override void OnUpdate()
        {
            Preferences.SetInt("paid", 1);
            Preferences.Save();
            throw new InvalidOperationException("no goods");
        }
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }

    [Fact]
    public void A_frame_that_breaks_off_saves_nothing_and_what_was_saved_before_stays()
    {
        Preferences.SetInt("cleared", 7);
        Preferences.Save();
        new GameObject("Payer").Add<Payer>();
        // An exception in a hook ends with the log. Here the log fails too.
        EngineLog.Received += static (_, _, exception) => throw exception!;
        // The listener from EngineTest was added first, so it has noted the message by the time
        // this one throws.
        Assert.Throws<InvalidOperationException>(() => Frame());
        ExpectFailure("no goods");
        Begin();
        Assert.Equal((7, 0), (Preferences.GetInt("cleared"), Preferences.GetInt("paid")));
    }

    [Fact]
    public void A_closed_terminal_silences_the_log_only()
    {
        EngineLog.Output = new ClosedTerminal();
        EngineLog.Error("nobody reads this");
        // The failed write takes the output away, but listeners still get the message.
        Assert.Null(EngineLog.Output);
        ExpectFailure("nobody reads this");
    }
}
