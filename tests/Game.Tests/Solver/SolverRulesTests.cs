/*
 * Tests the rules beneath the solver without playing a level: the order of a run, the reading of
 * level lists, retries, validation, cache, metrics and stored results. Small handlers and clients
 * defined here answer for the game and the network and note what reaches them. Waiting is done by
 * stepping frames, so growing pauses between tries can be measured exactly. Only the HTTP client
 * is also given real time, as its reply may come from another thread.
 */
using ZelqModule.CheatPad;
using ZelqPlatform.RemoteSolver;

namespace Orbolo.Tests;

public class SolverRulesTests : GameTest
{
    /// <summary>
    /// Its last level, 12, is what closes a range with an open end: "11-" becomes 11 and 12.
    /// </summary>
    sealed class NotingHandler : ISolverHandler
    {
        public readonly List<int> Started = [];

        public int GetLastLevelIndex() => 12;
        public string GetGoogleSheetId() => "";
        public int StartSolver() => 0;
        public int StopSolver() => 0;

        public int StartLevel(int levelIndex)
        {
            Started.Add(levelIndex);
            return 0;
        }
    }

    /// <summary>
    /// Fails each time and notes the unscaled time of each try, from which the waits between tries
    /// are worked out.
    /// </summary>
    sealed class FailingClient(int status) : ILevelApiClient
    {
        public readonly List<double> Tries = [];

        public Task<string> FetchLevelAsync(
            string repoId, string branch, string levelIndicator, CancellationToken cancellationToken = default)
        {
            Tries.Add(Time.Unscaled);
            throw new ApiException(status, "no", "body");
        }
    }

    /// <summary>Status 0 stands for a network that is down.</summary>
    sealed class Replying(int status, string body) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            status == 0
                ? throw new HttpRequestException("no route")
                : Task.FromResult(new HttpResponseMessage((System.Net.HttpStatusCode)status) { Content = new StringContent(body) });
    }

    /// <summary>
    /// Order and repeats are kept. A word and a backward range such as 4-3 are dropped, while -2
    /// means 1 to 2. With two plays each level comes twice, unless the run goes on after a win, as
    /// each play here is won.
    /// </summary>
    [Theory]
    [InlineData("5,1-3,2", 1, false, "5 1 2 3 2")]
    [InlineData("11-,a,-2,4-3", 1, false, "11 12 1 2")]
    [InlineData("3,4", 2, false, "3 3 4 4")]
    [InlineData("3,4", 2, true, "3 4")]
    [InlineData("", 1, false, "")]
    public void A_run_plays_its_list_also_after_one_that_was_stopped_halfway(string levels, int plays, bool goesOnAfterWin, string played)
    {
        var solver = SolverManager.Instance;
        solver.SetSolverHandler(new NotingHandler());
        // A first run is left after one lost play out of five. Neither its level 9 nor its count
        // of plays may show in the second run.
        solver.StartSolver(new("", "9", false, 0, false, 5, 1));
        solver.OnLevelFinished(false, new SolverResult());
        solver.StopSolver();
        Frame(2);

        var handler = new NotingHandler();
        solver.SetSolverHandler(handler);
        solver.StartSolver(new("", levels, false, 0, goesOnAfterWin, plays, 1));
        while (solver.IsActive)
        {
            solver.OnLevelFinished(true, new SolverResult());
            // The next level is started over frames, not inside OnLevelFinished.
            Frame(2);
        }
        Assert.Equal(played, string.Join(' ', handler.Started));
    }

    /// <summary>
    /// Stricter than the solver's own list above: -2 is dropped here instead of being read as 1 to
    /// 2, and so is 1-2-3. Spaces around a number do no harm.
    /// </summary>
    [Theory]
    [InlineData("1-3,7, 9 ,x,5-4", "1,2,3,7,9")]
    [InlineData("-2,4,1-2-3", "4")]
    public void An_indicator_drops_what_is_no_level(string indicator, string levels) =>
        Assert.Equal(levels, new LevelIndicatorExpander(indicator).ExpandToSingleString());

    [Theory]
    [InlineData(503, 4)]
    [InlineData(429, 4)]
    [InlineData(404, 1)]
    public void A_fetch_is_tried_again_after_growing_waits_where_that_can_help(int status, int tries)
    {
        var client = new FailingClient(status);
        var fetch = ApiClientFactory.AddRetryLogic(client).FetchLevelAsync("r", "b", "1", TestContext.Current.CancellationToken);
        // The waits grow as 1, 2 and 4 seconds, each with up to one more on top, so 10 at the
        // most; eleven seconds of frames cover them.
        Frame(60 * 11);

        // The last failure comes out as it was thrown, with its status and body, not wrapped by
        // the retries.
        var failure = Assert.IsType<ApiException>(fetch.Exception!.InnerException);
        Assert.Equal((status, "body", tries), (failure.StatusCode, failure.ResponseContent, client.Tries.Count));
        for (var wait = 0; wait + 1 < tries; wait++)
            Assert.InRange(client.Tries[wait + 1] - client.Tries[wait], 1 << wait, (1 << wait) + 1.05);
    }

    [Theory]
    [InlineData(200, """{"data":{"1":{"a":2}}}""", """{"1":{"a":2}}""", false)]
    [InlineData(200, "{}", "API communication failed: Data field is missing", true)]
    [InlineData(404, "gone", "Requested resource not found: Failed to fetch level 'r'", false)]
    [InlineData(503, "", "Server temporarily unavailable", true)]
    [InlineData(0, "", "API communication failed: Network error while fetching level 'r': no route", true)]
    public void A_reply_gives_its_data_or_a_failure_in_plain_words(int status, string body, string outcome, bool isWorthAnotherTry)
    {
        using var client = new HttpLevelApiClient(new(new Replying(status, body)) { BaseAddress = new("http://levels.test") });
        var fetch = client.FetchLevelAsync("r", "b", "1", TestContext.Current.CancellationToken);
        // Steps frames while real time passes, because the reply may need both, and gives up after
        // ten real seconds.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Frame(1);
            return fetch.IsCompleted;
        }, 10_000));

        var failure = fetch.Exception?.InnerException;
        Assert.StartsWith(outcome, failure is null ? fetch.Result : ExceptionUtilities.GetUserFriendlyMessage(failure));
        // A range of 0 to 0 demands exactly no delay, both for success, where the failure is null,
        // and for failures that another try can't help. An answer without its data field does
        // count as worth one.
        var (least, most) = isWorthAnotherTry ? (3000, 5000) : (0, 0);
        Assert.InRange(ExceptionUtilities.GetRetryDelay(failure, attemptNumber: 2), least, most);
    }

    [Theory]
    [InlineData(255, 1000, ValidationLevel.Valid, 0, 0)]
    [InlineData(255, 1001, ValidationLevel.Warning, 0, 1)]
    [InlineData(256, 1001, ValidationLevel.Error, 1, 1)]
    public void The_worst_finding_of_the_rules_decides(int nameLength, int version, ValidationLevel level, int errors, int warnings)
    {
        var rules = new ValidationSystem();
        rules.AddValidationRule(new LevelAutherValidationRule());
        rules.AddValidationRule(new LevelVersionValidationRule());
        // Added a second time on purpose: one version that is too high must still give one
        // warning, not two.
        rules.AddValidationRule(new LevelVersionValidationRule());
        // With two dollar signs only doubled braces insert a value, so the single ones stay JSON.
        // The version is read from the field "index".
        var result = rules.Validate($$"""{"author": "{{new string('a', nameLength)}}", "index": {{version}}}""");
        Assert.Equal((errors == 0, level, errors, warnings), (result.IsValid, result.Level, result.Errors.Count, result.Warnings.Count));
    }

    [Fact]
    public void The_monitor_counts_a_failed_operation_and_lets_its_failure_through()
    {
        using var monitor = new CachePerformanceMonitor();
        monitor.TimeOperation("read", static () => { });
        Assert.Throws<IOException>(() => monitor.TimeOperation("read", static () => throw new IOException()));
        var report = monitor.GenerateReport();
        // Comes after the report and before its numbers are read, so the report must hold its own
        // copy of them.
        monitor.ResetMetrics();
        Assert.Equal((2, 1), ((int)report.Metrics["read"].TotalOperations, (int)report.Metrics["read"].SuccessfulOperations));
    }

    [Fact]
    public void The_solvers_tables_give_its_directions_and_priorities()
    {
        var holder = new GameObject("Solver");
        var priorities = holder.Add<SolverPriorityStorage>();
        // UpdateChanges is what carries the controller's setting into the static DeltaAngle read
        // below.
        holder.Add<SolverShootAngleController>().UpdateChanges();
        Assert.Equal(4f / 360, ZelqModule.Glimmet.Glimmet.DeltaAngle);
        Assert.Equal(20, priorities.GetAdditionalPoint(BubbleType.Butterfly, canMatch: true));
        Assert.Equal(0, priorities.GetAdditionalPoint(BubbleType.Butterfly, canMatch: false));
    }

    [Fact]
    public void The_cache_drops_what_was_used_longest_ago_and_what_is_too_old()
    {
        using var cache = new InMemoryLevelCache(2);
        cache.CacheLevel("a", "A");
        cache.CacheLevel("b", "B");
        // Reading a makes b the one used longest ago, so c pushes out b in a cache of two.
        cache.TryGetLevel("a", out _);
        // With no lifetime it is too old as soon as the clock moves, which the Frame below brings
        // about.
        cache.CacheLevel("c", "C", TimeSpan.Zero);
        // Replaces the text under the same id and needs no room, so nothing else is pushed out.
        cache.CacheLevel("a", "new");
        Frame(1);
        Assert.Equal(["new", null, null], ((string[])["a", "b", "c"]).Select(id => cache.TryGetLevel(id, out var text) ? text : null));
        // The hits are the read of a above and the one in the line before; b and c are the two
        // misses, hence the ratio of .5.
        Assert.Equal(new(2, 2, 1, .5, 1, 2), cache.GetStatistics());
    }

    [Fact]
    public void A_result_comes_back_from_its_file_as_it_was()
    {
        var result = new CustomSolverResult { LevelIndex = 12, isCleared = true, tryCount = 3, InitialMoveCount = 25, shotLog = "a\"|b" };
        var writer = new SolverResultWriter();
        // With nothing reported there is nothing to save, and that is an exception rather than an
        // empty file.
        Assert.Throws<InvalidOperationException>(() => writer.SaveToFile());
        writer.Report(result);
        // The quote and the bar in shotLog would break a careless line format. Single shows that
        // one result takes one line.
        Assert.Equal(result.GetValue(), new CustomSolverResult(File.ReadAllLines(writer.SaveToFile()).Single()).GetValue());
        // Saving again in another form still has the result, so the first save didn't use it up.
        // The shot log is the ninth value, at index 8.
        Assert.Equal("a\"|b", (string?)Json.Default.Parse(File.ReadAllText(writer.SaveToFile(FileSaveType.JSON)))![0]!["values"]![8]);
    }

    /// <summary>
    /// Four areas are one too few. The last case has the five it needs and is refused for its
    /// missing categories alone, with the same wording, so the number in the message tells the two
    /// apart.
    /// </summary>
    [Theory]
    [InlineData("{}", "응답에 군집 값이 없습니다.")]
    [InlineData("""{"data":{"999999":{"areaPriorities":[{},{},{},{}],"categories":[]}}}""", "구역 4개(최소 5개) 또는 카테고리 없음")]
    [InlineData("""{"data":{"999999":{"areaPriorities":[{},{},{},{},{}]}}}""", "구역 5개(최소 5개) 또는 카테고리 없음")]
    public void A_table_of_colour_groups_that_is_not_whole_is_refused(string reply, string complaint) =>
        Assert.Equal(complaint, Assert.Throws<FormatException>(() => RemoteColorGroupData.Parse(reply)).Message);
}
