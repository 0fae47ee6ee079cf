/*
 * Checks when delayed actions, work from other threads and iterator tasks run, and in which order.
 * Each test writes short words to the list done, and their order is the result. Steps and Nested
 * supply the iterators. TaskRunner moves them on frame by frame, or to the end within one call by
 * RunSync, and one test moves them by hand.
 */
using System.Collections;
using Tasks;

namespace Orbolo.Tests.Core;

public class TaskRunnerTests : GameTest
{
    readonly List<string> done = [];

    [Fact]
    public void Actions_run_so_many_frames_or_seconds_later()
    {
        // A delay of zero frames runs inside the call itself, before any frame.
        TaskManager.DoNextFrame(() => done.Add("now"), 0);
        TaskManager.DoNextFrame(() => done.Add("1"));
        TaskManager.DoNextFrame(() => done.Add("3"), 3);
        TaskManager.DoSecondsAfter(() => done.Add("0.1 s"), 0.1f);
        Assert.Equal(["now"], done);
        Frame();
        Assert.Equal(["now", "1"], done);
        // Six more frames make seven since the start, enough for the three frames and for a tenth
        // of a second.
        Frame(6);
        Assert.Equal(["now", "1", "3", "0.1 s"], done);
    }

    [Fact]
    public void Other_threads_hand_their_work_to_the_main_thread()
    {
        StartupHooks.Run(StartupPhase.BeforeSplash); // from here on the main thread is known
        var main = Environment.CurrentManagedThreadId;
        TaskManager.ExecuteOnMainThread(() => done.Add("at once"));
        Assert.Equal(["at once"], done);

        var worker = new Thread(() =>
        {
            TaskManager.ExecuteOnMainThread(() => done.Add(main == Environment.CurrentManagedThreadId ? "first" : "astray"));
            // The empty entry and the one that throws stand between two good ones, to show that
            // neither keeps the rest of the queue from running.
            TaskManager.ExecuteOnMainThread(null);
            TaskManager.ExecuteOnMainThread(() => throw new InvalidOperationException("one fails"));
            TaskManager.ExecuteOnMainThread(() => done.Add("last"));
        });
        worker.Start();
        // The worker must have queued its work before the frame runs, otherwise the result would
        // depend on the timing of the threads.
        worker.Join();
        _ = TaskRunner.Instance;
        Frame();
        Assert.Equal(["at once", "first", "last"], done);
    }

    [Fact]
    public void Parallel_tasks_take_turns_and_serial_ones_wait_for_each_other()
    {
        var parallel = new ParallelTasks();
        parallel.Add(Steps("A", 1));
        parallel.Add(Steps("B", 2));
        parallel.Add(Steps("C", 3));
        parallel.onComplete += () => done.Add("end");
        var steps = 0;
        // Each move takes one task one step further, and the step in which a task ends counts too.
        // The yields give 1 + 2 + 3 and the endings 3 more, which makes 9.
        for (var run = parallel.GetEnumerator(); run.MoveNext();)
            steps++;
        Assert.Equal((9, "A B C A. B C B. C C. end"), (steps, string.Join(' ', done)));

        done.Clear();
        var serial = new SerialTasks();
        // A yielded iterator runs to its end before the outer one goes on, so "in." comes before
        // "out", and the second task waits for both.
        serial.Add(Nested());
        serial.Add(new FuncTask(() => done.Add("func")));
        TaskRunner.Instance.RunSync(serial);
        Assert.Equal("in in. out func", string.Join(' ', done));
    }

    [Fact]
    public void A_task_that_fails_does_not_hold_up_the_next_one()
    {
        var serial = new SerialTasks();
        serial.Add(new FuncTask(() => throw new InvalidOperationException("one fails")));
        serial.Add(new FuncTask(() => done.Add("next")));
        TaskRunner.Instance.Run(serial);
        Frame(5);
        Assert.Equal(["next"], done);
        ExpectFailure("one fails");
    }

    [Fact]
    public void Managed_routines_go_with_the_physics_and_can_be_held()
    {
        TaskRunner.Instance.RunManaged(Steps("m", 5));
        Frame(2);
        TaskRunner.Instance.PauseManaged();
        Frame(5);
        // Two steps were taken before the pause, and five frames of pause add none. Four are left,
        // three names and the ending, so the last five frames are enough.
        Assert.Equal(2, done.Count);
        TaskRunner.Instance.ResumeManaged();
        Frame(5);
        Assert.Equal("m.", done[^1]);
    }

    /// <summary>
    /// Needs one move more than count: each of the first moves adds the name, and the last one adds
    /// it with a dot.
    /// </summary>
    IEnumerator Steps(string name, int count)
    {
        for (; count > 0; count--)
        {
            done.Add(name);
            yield return null;
        }
        done.Add(name + ".");
    }

    IEnumerator Nested()
    {
        yield return Steps("in", 1);
        done.Add("out");
    }
}
