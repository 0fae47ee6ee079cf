/*
 * Checks the tools that wait: the throttle, retries, delays, coroutines and cancellation sources.
 * Time passes as the tests run frames, where Frame(2, .1f) is two frames of a tenth of a second,
 * so the results don't depend on real time. Most cases count calls before and after a wait to show
 * when the work ran.
 */
namespace Orbolo.Tests.State;

public class WaitingToolTests : GameTest
{
    [Fact]
    public void Many_calls_become_one_when_it_is_quiet()
    {
        var calls = 0;
        var action = new ThrottleAction(1);
        action.AddListener(() => calls++);
        // Each call restarts the one-second wait. The ten calls come 0.2 s apart, so two seconds
        // pass without the listener being run.
        for (var i = 0; i < 10; i++)
        {
            action.ThrottleInvoke();
            Frame(2, .1f);
        }
        Assert.Equal(0, calls);
        // The 0.2 s since the last call and these 0.9 s make 1.1 s of quiet, enough for one call.
        Frame(9, .1f);
        Assert.Equal(1, calls);

        action.ThrottleInvoke();
        // An immediate call doesn't cancel the waiting one: it counts at once, and the throttled
        // call follows after its second.
        action.InvokeImmediate();
        Assert.Equal(2, calls);
        Frame(12, .1f);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void A_listener_that_fails_doesnt_end_later_calls()
    {
        var action = new ThrottleAction(.1f);
        var calls = 0;
        // The first run throws and the next one doesn't. The exception is logged, and the throttle
        // must still accept a new call.
        action.AddListener(() => { if (calls++ == 0) throw new InvalidOperationException("first"); });
        action.ThrottleInvoke();
        Frame(10);
        ExpectFailure("first");
        action.ThrottleInvoke();
        Frame(10);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void A_failed_operation_is_tried_again()
    {
        var calls = 0;
        var task = ErrorHandler.CallWithRetryAsync(
            () => Task.FromResult(++calls < 3 ? ZelqResult.Failure : new(ZelqResultType.Success, "third")), 3, 500);
        // The first attempt runs before any waiting. With 500 ms between attempts the second has
        // run by 0.7 s and the third by 1.2 s.
        Assert.Equal(1, calls);
        Frame(7, .1f);
        Assert.Equal(2, calls);
        Frame(5, .1f);
        Assert.Equal("third", task.Result.Message);

        Assert.Equal(ErrorHandler.RetryFailedMsg, ErrorHandler.CallWithRetry(() => ZelqResult.Failure, 2).Message);
        // Zero attempts are refused as a bad parameter, and the operation isn't tried even though
        // it would succeed.
        Assert.Equal(ErrorHandler.InvalidParamMsg, ErrorHandler.CallWithRetry(() => ZelqResult.Success, 0).Message);
        ExpectFailure("invalid parameter");
        calls = 0;
        Assert.Equal(ErrorHandler.ExceptionMsg, ErrorHandler.CallWithRetry(() => throw new IOException($"{++calls}"), 3).Message);
        // An exception ends the retries at once, unlike a failure result: one call is made of the
        // three allowed.
        Assert.Equal(1, calls);
        ExpectFailure("IOException");
    }

    [Fact]
    public void Waits_are_over_at_once_where_no_game_runs()
    {
        Assert.False(TaskSelector.Delay(1000).IsCompleted);
        // Delays are driven by the game loop, so once it has ended they must complete at once or
        // whoever awaits them would hang.
        GameLoop.End();
        Assert.True(TaskSelector.Delay(1000).IsCompleted && TaskSelector.NextFrame().IsCompleted);
        var steps = new List<int>();
        // With no game running, the coroutine is run to its end within this call, nested one
        // included, and there is no handle to return.
        Assert.Null(CoroutineSelector.StartTestableCoroutine(null!, Count()));
        Assert.Equal([1, 2, 3], steps);

        System.Collections.IEnumerator Count()
        {
            steps.Add(1);
            yield return More();
            steps.Add(3);
        }

        System.Collections.IEnumerator More()
        {
            yield return null;
            steps.Add(2);
        }
    }

    [Fact]
    public void A_cancellation_source_is_renewed_and_released()
    {
        CancellationTokenSource? source = null;
        CtsHelper.ReAllocate(ref source);
        // The token is taken now because ReAllocate cancels this source and puts a new one in the
        // variable.
        var first = source!.Token;
        CtsHelper.ReAllocate(ref source);
        Assert.True(first.IsCancellationRequested && source.IsValid());
        source!.Dispose();
        // Releasing must tolerate a source that is already disposed and, on the second call, a
        // variable that is already null.
        Assert.False(CtsHelper.TryRelease(ref source).HasError() || CtsHelper.TryRelease(ref source).HasError());
        Assert.Null(source);
    }
}
