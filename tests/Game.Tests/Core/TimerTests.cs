/*
 * Checks stored timers, their listeners and the calls repeated at an interval. TimerManager keeps
 * start and end times in an ITimerDataSource, here the Shelf, so the tests can read what was saved
 * directly. Clock.Advance moves the time on for the end times, while the listeners and invokers
 * are driven by frames. What they hear goes to the list told, in order.
 */
using ZelqModule.TimeUtility;
using TimerManager = ZelqModule.TimeUtility.TimerManager;

namespace Orbolo.Tests.Core;

public class TimerTests : GameTest
{
    readonly TimerType gift = new(7, "gift");
    readonly Shelf shelf = new();
    readonly List<string> told = [];
    readonly TimerManager timers;

    public TimerTests()
    {
        // The manager is a shared instance, so each test first gives it an empty shelf of its own.
        timers = TimerManager.Instance;
        timers.Initialize(shelf);
    }

    [Fact]
    public void A_running_timer_grows_and_one_that_has_ended_starts_anew()
    {
        var start = Clock.UtcNow;
        timers.AddTimer(gift, 1);
        Clock.Advance(30);
        // A running timer is lengthened from its old end, not from now: one minute and 60 seconds
        // make 120 after the start, whatever the 30 seconds in between. The start stays.
        timers.AddTimerSecond(gift, 60);
        Assert.Equal((start, start.AddSeconds(120), true), (shelf.Timers[7].Item1, timers.GetEndTime(gift), timers.IsRunning(gift)));

        Clock.Advance(3600);
        // The timer ended long ago, so it starts anew with both times counted from now.
        timers.AddTimerSecond(gift, 60);
        Assert.Equal((Clock.UtcNow, Clock.UtcNow.AddSeconds(60)), shelf.Timers[7]);
        // With a date, the end is replaced and not added to. That is why 11 seconds are enough to
        // end it, although it had 60 left. Its entry has gone from the shelf then.
        timers.AddTimer(gift, Clock.UtcNow.AddSeconds(10));
        Clock.Advance(11);
        Assert.False(timers.IsRunning(gift));
        Assert.Empty(shelf.Timers);
    }

    [Fact]
    public void Listeners_hear_the_run_and_once_the_end()
    {
        timers.AddListener(gift, TimerEventType.TimerEnd, (_, _) =>
        {
            told.Add("end");
            // A listener that throws is logged, and the end must still be told once and not again
            // in the following frames.
            throw new InvalidOperationException("one fails");
        });
        timers.AddListener(gift, TimerEventType.TimerAdded, (_, _) => told.Add("added"));
        var running = timers.AddListener(gift, TimerEventType.TimerRunning, (_, _) => told.Add("runs"));
        // AddListener returns a number for the listener, and RemoveListener needs it later.
        Assert.Equal(3, running);
        Frame(25);
        timers.AddTimerSecond(gift, 1);
        Frame(60);
        timers.RemoveListener(gift, running);
        Frame(60);
        ExpectFailure("one fails");
        Assert.Equal(["added", "runs", "runs", "runs", "end"], told);
    }

    [Fact]
    public void Invokers_share_an_interval()
    {
        var game = new Invoker(told, "game");
        var real = new Invoker(told, "real");
        var manager = TimeInvokerManager.Instance;
        manager.AddTimeInvoker(100, game);
        // Adding the same invoker again for the same interval must not double its calls, so "game
        // 100" is expected once.
        manager.AddTimeInvoker(100, game);
        manager.AddRealtimeInvoker(100, real);
        // With the game's time stopped, seven frames, a little over 100 ms, reach the realtime
        // invoker alone. The second seven run after it is removed and reach the other one.
        Time.Scale = 0;
        Frame(7);
        Time.Scale = 1;
        manager.RemoveRealtimeInvoker(100, real);
        Frame(7);
        Assert.Equal(["real 100", "game 100"], told);
        // An interval of zero is refused with a code and a logged failure, not an exception.
        Assert.Equal(ZelqConstants.Fail, manager.AddTimeInvoker(0, game));
        ExpectFailure("milliSeconds 0 is invalid");
    }

    sealed class Invoker(List<string> told, string name) : ITimeInvoker
    {
        public int OnInvoke(int milliSeconds)
        {
            told.Add($"{name} {milliSeconds}");
            return ZelqConstants.Success;
        }
    }

    sealed class Shelf : ITimerDataSource
    {
        public readonly Dictionary<int, (DateTime, DateTime)> Timers = [];

        public bool GetTimer(int key, out DateTime start, out DateTime end)
        {
            // For an unknown key both times are the default value, and the result false is what
            // tells the caller so.
            var isThere = Timers.TryGetValue(key, out var timer);
            (start, end) = timer;
            return isThere;
        }

        public int SaveTimer(int key, DateTime start, DateTime end)
        {
            Timers[key] = (start, end);
            return ZelqConstants.Success;
        }

        public int ClearTimer(int key)
        {
            Timers.Remove(key);
            return ZelqConstants.Success;
        }
    }
}
