/*
 * Tests a cache with a lifetime of one minute whose fetches finish when the test says so. The
 * constructor's loader adds an open completion to fetches for each call; a test completes it, runs
 * some frames and then looks at the readers' tasks.
 */
using ZelqPlatform.Vantrel;

namespace Orbolo.Tests;

public class TimedCacheTests : GameTest
{
    readonly List<Completion<string?>> fetches = [];
    readonly TimerCache<string> cache;

    public TimedCacheTests() => cache = new(TimeSpan.FromMinutes(1), () =>
    {
        fetches.Add(new());
        return fetches[^1].Task;
    });

    [Fact]
    public void Readers_share_a_fetch_and_one_that_brings_nothing_keeps_the_old_value()
    {
        var first = cache.GetDataAsync();
        var second = cache.GetDataAsync();
        // A value set while a fetch is running loses to the fetch: both readers get "new".
        cache.ForceUpdate("dropped");
        Assert.Single(fetches).SetResult("new");
        Frame(3);
        Assert.Equal(("new", "new", false), (ValueOf(first), ValueOf(second), cache.IsWillUpdate));

        Clock.Advance(61);
        Frame();
        var late = cache.GetDataAsync();
        // Nothing came, so the reader gets the old value, and the cache still wants an update.
        fetches[1].SetResult(null);
        Frame(3);
        Assert.Equal(("new", true), (ValueOf(late), cache.IsWillUpdate));
    }

    [Fact]
    public void A_fetch_that_throws_leaves_nobody_waiting()
    {
        var read = cache.GetDataAsync();
        fetches[0].SetException(new InvalidOperationException("broken"));
        Frame(3);

        ExpectFailure("broken");
        Assert.Null(ValueOf(read));
        Assert.True(cache.IsReady);
    }

    [Fact]
    public void A_value_grows_old_while_the_clocks_go_back()
    {
        Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
        // In Berlin this is 02:59:30 in summer time; 61 seconds later the local clock reads
        // 02:00:31. An age reckoned in local time would be negative and the value would never
        // expire.
        Clock.UtcNow = new(2026, 10, 25, 0, 59, 30, DateTimeKind.Utc);
        cache.ForceUpdate("old");
        Assert.False(cache.IsWillUpdate);

        Clock.Advance(61);
        Assert.True(cache.IsWillUpdate);
    }

    /// <summary>
    /// Result is read from finished tasks only, since it would block on others.
    /// </summary>
    static string? ValueOf(Task<string?> read) => read.IsCompleted ? read.Result : "still waiting";
}
