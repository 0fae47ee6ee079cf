/*
 * Checks when routines, awaited tasks, worker threads and saved preferences take effect relative
 * to the frames of the engine. Tests write words into the shared list calls, step time with Frame,
 * and compare the order through Expect, which also empties the list for the next stage. Host is an
 * empty component that owns routines and whose Alive token ends waits. Begin starts a new run in
 * the middle of a test, and ExpectFailure takes up an error that was reported instead of thrown at
 * the test.
 */
using System.Collections;

namespace Orbolo.Tests;

public class WaitingTests : EngineTest
{
    readonly List<string> calls = [];

    class Host : Component;

    Host NewHost() => new GameObject("host").Add<Host>();

    void Expect(string expected)
    {
        Assert.Equal(expected, string.Join(' ', calls));
        calls.Clear();
    }

    [Fact]
    public void Who_waits_for_several_or_with_a_token_goes_on_in_the_next_task_step()
    {
        var host = NewHost();
        for (var round = 0; round < 200; round++)
        {
            var first = new Completion();
            var second = new Completion<int>();
            var both = Wait.All(first.Task, second.Task);
            var one = second.Task.Until(host.Alive);
            first.SetResult();
            second.SetResult(1);
            // Setting the results does not finish the combined waits on the spot; that takes the
            // next frame.
            Assert.False(both.IsCompleted || one.IsCompleted);
            Frame();
            Assert.True(both.IsCompleted && one.IsCompleted);
        }
    }

    [Fact]
    public void Who_waits_for_a_worker_has_been_told_when_all_work_has_ended()
    {
        var isTold = false;
        var work = Workers.Run(static () => Thread.Sleep(20));
        // The work counts as completed before this continuation has run. It runs on the worker's
        // own thread and sleeps, so a Finish that looked only at completed tasks would return
        // while isTold is still false.
        work.ContinueWith(_ =>
        {
            Thread.Sleep(50);
            isTold = true;
        }, TaskContinuationOptions.ExecuteSynchronously);
        SpinWait.SpinUntil(() => work.IsCompleted);
        Workers.Finish();
        Assert.True(isTold);
    }

    /// <summary>
    /// Logs a number for each step and the end word from its finally block, so the log shows
    /// whether a routine was closed or merely dropped.
    /// </summary>
    IEnumerator Count(int steps, string end = "end")
    {
        try
        {
            for (var i = 0; i < steps; i++)
            {
                calls.Add($"{i}");
                yield return null;
            }
        }
        finally
        {
            calls.Add(end);
        }
    }

    [Fact]
    public void A_routine_takes_its_first_step_at_once_and_then_one_a_frame()
    {
        var routine = NewHost().StartRoutine(Count(2));
        Expect("0");
        Frame();
        Expect("1");
        Frame();
        Expect("end");
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void Stopping_runs_the_closing_steps_and_abandoning_does_not()
    {
        var host = NewHost();
        host.StartRoutine(Count(9, "stopped")).Stop();
        host.StartRoutine(Count(9, "never")).Abandon();
        host.StartRoutine(Count(9, "by name"));
        host.StopRoutine(nameof(Count));
        host.StartRoutine(Count(9, "off"));
        host.gameObject.SetActive(false);
        // No frame runs here, so each routine logs only its 0 and, where it is closed, its end
        // word at once. The abandoned routine has the same name as the one stopped by name, yet
        // "never" does not appear.
        Expect("0 stopped 0 0 by name 0 off");
    }

    [Fact]
    public void Routines_wait_for_time_for_each_other_and_for_inner_ones()
    {
        var host = NewHost();
        IEnumerator Outer()
        {
            // The inner routine takes its first step at once, which logs the 0 before any frame.
            yield return Count(1, "inner");
            yield return Wait.Seconds(0.1f);
            calls.Add("time");
            yield return host.StartRoutine(Count(2, "other"));
            yield return Wait.EndOfFrame();
            calls.Add("drawn");
        }
        host.StartRoutine(Outer());
        Expect("0");
        Frame();
        // The outer routine goes on in the frame in which the inner one ends, so the wait of 0.1
        // seconds starts here and is over in the sixth frame after it.
        Expect("inner");
        Frame(5);
        Expect("");
        Frame();
        Expect("time 0");
        Frame(2);
        Expect("1 other");
        Frame();
        Expect("drawn");
    }

    [Fact]
    public void A_chain_of_awaits_costs_no_extra_frame_and_never_runs_inside_the_completing_call()
    {
        var gate = new Completion<int>();
        async Task<int> Inner() => await gate.Task + 1;
        async Task Outer()
        {
            calls.Add($"{await Inner()}");
            await Wait.NextFrame();
            calls.Add("next");
        }
        Outer().Forget();
        gate.SetResult(1);
        // SetResult must not run the waiting code inside its own call. The next frame then carries
        // the result through both awaits, as 1 + 1.
        Expect("");
        Frame();
        Expect("2");
        Frame();
        Expect("next");
    }

    [Fact]
    public void What_waits_ends_with_its_component()
    {
        var host = NewHost();
        async Task Work()
        {
            try
            {
                await Wait.Seconds(1, host.Alive);
                calls.Add("done");
            }
            catch (OperationCanceledException)
            {
                calls.Add("cancelled");
                // Throwing again is what makes the task end as cancelled; swallowing the exception
                // would let it count as completed.
                throw;
            }
        }
        var task = Work();
        Frame();
        EngineObject.DestroyNow(host.gameObject);
        Frame();
        Expect("cancelled");
        Assert.True(task.IsCanceled);
    }

    [Fact]
    public void A_failing_routine_ends_alone()
    {
        var host = NewHost();
        IEnumerator Fails()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }
        host.StartRoutine(Fails());
        host.StartRoutine(Count(2));
        // The routine started first breaks in the first of these frames, and the other one still
        // takes both of its steps.
        Frame(2);
        Expect("0 1 end");
        ExpectFailure("broken");
    }

    [Fact]
    public void Work_of_other_threads_comes_home()
    {
        var isHome = false;
        Task.Run(async () =>
        {
            await MainThread.Switch();
            isHome = MainThread.IsCurrent;
        }).Forget();
        // The pool thread needs real time to get to the switch, so frames alternate with short
        // sleeps, with a limit that keeps a failure from hanging the test.
        for (var i = 0; i < 1000 && !isHome; i++)
        {
            Frame();
            Thread.Sleep(1);
        }
        Assert.True(isHome);
    }

    [Fact]
    public void A_restart_silences_the_tasks_of_the_run_before()
    {
        var gate = new TaskCompletionSource();
        async Task Go()
        {
            await gate.Task;
            calls.Add("old");
        }
        _ = Go();
        Begin();
        // The task was started before Begin and its gate opens only after it, so its last step
        // must stay silent in the new run.
        gate.SetResult();
        Frame(2);
        Expect("");
    }

    [Fact]
    public void Preferences_survive_a_restart_and_a_damaged_file()
    {
        Preferences.SetInt("level", 7);
        Preferences.SetText("nothing", null);
        Preferences.SetText("name", "Mira");
        Preferences.SaveNow();
        Preferences.SetInt("level", 8);
        Preferences.Save();
        Preferences.SetInt("level", 9);
        Begin();
        // Save took the 8, and the 9 set after it was not saved, so it is lost with the restart.
        Assert.Equal((8, "Mira"), (Preferences.GetInt("level"), Preferences.GetText("name")));
        File.WriteAllBytes(Path.Combine(Folder, "preferences"), [1, 2, 3]);
        Begin();
        // With the newest file damaged, the values of the save before it come back, which held 7.
        Assert.Equal(7, Preferences.GetInt("level"));
    }

    [Fact]
    public void What_a_frame_saves_is_on_the_disk_as_it_stands_at_its_end()
    {
        async Task Play()
        {
            await Wait.NextFrame();
            Preferences.SetInt("level", 8);
            Preferences.Save();
            // This is set after Save but within the same frame, so it is written too. The 60 set
            // below, after the frames, is not.
            Preferences.SetInt("coins", 50);
        }
        Play().Forget();
        Frame(2);
        Preferences.SetInt("coins", 60);
        Begin();
        Assert.Equal((8, 50), (Preferences.GetInt("level"), Preferences.GetInt("coins")));
    }

    [Theory]
    [InlineData(false, 8)]
    [InlineData(true, 16)]
    public void A_task_that_waits_again_and_again_goes_on_once_each_time(bool isFixed, int expected)
    {
        var count = 0;
        async Task Loop()
        {
            for (; count < 100; count++)
                await (isFixed ? Wait.FixedStep() : Wait.EndOfFrame());
        }
        Loop().Forget();
        Frame(8, seconds: 1f / 30);
        // Eight frames of 1/30 second hold one frame end each but two fixed steps each, hence 8
        // and 16. A wait answered again within the same step would count further, up to the 100
        // that bounds the loop.
        Assert.Equal(expected, count);
    }

    [Fact]
    public void A_routine_that_switches_itself_off_ends_in_order()
    {
        var host = NewHost();
        IEnumerator Work()
        {
            try
            {
                yield return null;
                // The routine switches its owner off from inside its own step. That step still
                // runs on to its yield, and only then does the finally block close it.
                host.gameObject.SetActive(false);
                calls.Add("rest");
                yield return null;
                calls.Add("never");
            }
            finally
            {
                calls.Add("closing");
            }
        }
        host.StartRoutine(Work());
        Frame(3);
        Expect("rest closing");
    }

    [Fact]
    public void Who_waited_for_an_object_hears_of_its_end_when_it_is_over()
    {
        var host = NewHost();
        // This callback throws when the token is cancelled. The error is reported, but it keeps
        // neither End from logging "gone" nor Watch from hearing of the end.
        host.Alive.Register(() => throw new InvalidOperationException("broken"));
        async Task Watch()
        {
            await Wait.NextFrame();
            try
            {
                await new Completion().Task.Until(host.Alive);
            }
            catch (OperationCanceledException)
            {
                calls.Add("heard");
            }
        }
        async Task End()
        {
            await Wait.Frames(2);
            EngineObject.DestroyNow(host.gameObject);
            calls.Add("gone");
        }
        Watch().Forget();
        End().Forget();
        Frame(2);
        // The watcher goes on only after the step that destroyed the object has finished, though
        // still in the same frame.
        Expect("gone heard");
        ExpectFailure("broken");
    }

    [Fact]
    public void A_wait_that_can_not_be_answered_ends()
    {
        async Task Work()
        {
            // A time that is not a number ends the wait instead of holding it forever.
            await Wait.Seconds(float.NaN);
            calls.Add("on");
            // The error of the condition comes out of the await and ends Work, so it is reported
            // once and "never" is not reached.
            await Wait.Until(() => throw new InvalidOperationException("broken"));
            calls.Add("never");
        }
        Work().Forget();
        Frame(4);
        Expect("on");
        ExpectFailure("broken");
    }
}
