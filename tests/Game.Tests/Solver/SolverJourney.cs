/*
 * Runs the solver, its sheets and the level server inside the whole game. A run starts from the
 * cheat pad, from arguments or from a settings file, and its rows end up in files below the
 * project's sheets folder, where Sheet reads them back. SitDown prepares levels, player and server
 * and so comes before Launch or Start. Unattended runs must end by themselves, and RunToItsEnd
 * checks the exit code by which a caller would learn of success.
 */
using ZelqModule.CheatPad;
using ZelqModule.CheatPadConsoleLogExtension;
using ZelqModule.GoogleSpreadSheet;

namespace Orbolo.Tests;

public class SolverJourney : DeskJourney
{
    /// <summary>
    /// An upper limit for WaitUntil, not a length: the wait ends as soon as its condition holds.
    /// </summary>
    const float LongRun = 1800;

    /// <summary>
    /// The id it gives becomes the name of the folder that Sheet("record") reads.
    /// </summary>
    sealed class RecordHandler : IPlayRecordHandler
    {
        public string GetGoogleSheetId() => "record";
    }

    /// <summary>
    /// Insists on exactly one file in the document's folder, so a second sheet made by mistake
    /// fails here. Lines are cut at each comma without regard to quotes, so cells after a quoted
    /// comma are shifted; compare only those before it.
    /// </summary>
    string[][] Sheet(string document = "solver") =>
        [.. File.ReadAllLines(Assert.Single(Directory.GetFiles(Path.Combine(Project, "sheets", document))))
            .Select(static line => line.Split(','))];

    /// <summary>
    /// Takes the failures of the run as they are: a test that expects some has to collect them
    /// afterwards.
    /// </summary>
    void RunToItsEnd(int exitCode)
    {
        Launch();
        WaitUntil(static () => GameLoop.QuitRequested, "the run didn't end", LongRun);
        Assert.Equal(exitCode, GameLoop.ExitCode);
    }

    [Fact]
    public void The_solver_tab_plays_twenty_levels_into_a_sheet_and_returns_to_the_lobby()
    {
        SitDown([]);
        Start();
        Key(KeyCode.F2);
        Tap("Solver");
        // A range without a start begins at level 1, so this is 1 to 20.
        Find<SolverView>().levels.Text = "-20";
        Time.Scale = 10;
        Tap("Solve");
        Key(KeyCode.Escape);
        WaitUntil(static () => !SolverManager.Instance.IsActive && Scene.IsInLevelScene, "the run didn't end", LongRun);

        // The first row is the header.
        var rows = Sheet()[1..];
        Assert.Equal(Enumerable.Range(1, 20).Select(static level => $"{level}"), rows.Select(static row => row[0]));
        Assert.All(rows, static row => Assert.StartsWith("{1:", row[8]));
        // The solver needn't win every level, but a run without a single win would mean that it
        // doesn't really play.
        Assert.Contains(rows, static row => row[1] == "True");
    }

    [Fact]
    public void A_run_can_be_stopped_while_a_level_starts()
    {
        SitDown([]);
        Start();
        // Each count stops the run at another moment of the level's start; with 0 the stop follows
        // the tap without a frame between. All rounds share one game, so a stop that leaves
        // something behind also spoils the next round.
        foreach (var frames in (int[])[0, 1, 2, 5, 10, 20, 40, 80])
        {
            Key(KeyCode.F2);
            Tap("Solver");
            Find<SolverView>().levels.Text = "1-3";
            Tap("Solve");
            Frame(frames);
            Find<SolverView>().OnClickStop();
            Key(KeyCode.Escape);
            Seconds(4);
            WaitUntil(static () => Scene.IsInLevelScene && !Scene.IsChanging, "it doesn't return to the lobby");
            Assert.True(ConsoleLogger.IsRunning);
        }
    }

    [Fact]
    public void An_unattended_run_goes_by_way_of_the_lobby_reports_each_play_and_quits()
    {
        // The group's name has a space and an ampersand. It has to be escaped in the address of a
        // report and still serve as the name of a folder.
        SitDown(
            [], new MadePlayer { Level = 60, Arguments = ["rungroup=a&b roundtrip", "Levels=2,3", "PlayCount=2", "MoveMultiplier=1.5"] });
        RunToItsEnd(exitCode: 0);

        var reports = Server.Exchanges.Where(static call => call.Request.Path.EndsWith("log.xlg"))
            .Select(static call => Orbolo.Server.Call.Pairs(call.Request.Query).ToDictionary()).ToList();
        // Two levels with two plays each make four reports, and the fifth, with index 0, is the
        // total.
        Assert.Equal(["2", "2", "3", "3", "0"], reports.Select(static report => report["LevelIndex"]));
        Assert.Equal(("a&b roundtrip", "TOTAL"), (reports[^1]["RunGroup"], reports[^1]["EndResult"]));
        Assert.StartsWith("OnEndSolver: ", File.ReadAllLines(Directory.GetFiles("a&b roundtrip").Single())[^1]);
        Assert.DoesNotContain(Warnings, static warning => warning.Contains("[Solver]"));
    }

    [Fact]
    public void The_settings_file_starts_a_run_whose_rows_arrive_before_it_quits()
    {
        SitDown([], "AutoSolver");
        Directory.CreateDirectory(".autoSolver");
        File.WriteAllText(".autoSolver/orbolo.config", """{ "levels": "1-2", "version": 7 }""");
        // Each reply takes half a second, so a run that quits without waiting for its rows would
        // lose some of them.
        Server.DelaySeconds = .5;
        Launch();
        // Makes the runner look for .autoSolver in the project, where the settings were just
        // written.
        CheatPad.SolverRunner.HomeFolder = Project;
        WaitUntil(static () => GameLoop.QuitRequested, "the run didn't end", LongRun);

        Assert.Equal(["레벨", "1", "2"], Sheet().Select(static row => row[0]));
        // The version from the settings, 7, becomes part of the sheet's name.
        Assert.True(File.Exists("sheets/solver/20270310#7@autoSolver.csv"));
    }

    [Fact]
    public void The_remote_solver_plays_more_levels_than_a_hundred_skips_a_missing_one_quits_and_uploads()
    {
        // 121 numbers without 7 leave 120 levels.
        var levels = Enumerable.Range(1, 121).Where(static number => number != 7).Select(static number =>
        {
            // The board is replaced by one row of like bubbles, so that each level is won and so
            // many can be played in one run.
            var level = GameLevel(1);
            (level.bubbles, level.covers) = BoardText.Read("R R R R R R R R R R R");
            level.levelNumber = number;
            return level;
        });
        SitDown(levels, new MadePlayer { Level = 1, Arguments = ["RepoId=orbolo", "Branch=main", "LevelIndicator=1-121"] });
        // A missing level is reported as a failure but doesn't spoil the run: the exit code stays
        // 0.
        RunToItsEnd(exitCode: 0);
        ExpectFailure("Level 7 didn't come");

        Quit();
        // A second launch uploads what the first one left on disk. The sheet's name tries to climb
        // out of its folder, yet Sheet has to find it as the one file under solver.
        Player = Player with { Arguments = ["--upload-results", "SheetName=../a:b#1"] };
        RunToItsEnd(exitCode: 0);
        var sheet = Sheet();
        // The header and 120 results are 121 rows, and the last of them is level 121.
        Assert.Equal(("레벨", 121, "121"), (sheet[0][0], sheet.Length, sheet[^1][0]));
        Assert.All(sheet[1..], static row => Assert.Equal("True", row[1]));

        Quit();
        // Three lost replies in a row are more than the upload bears. The results are still kept
        // after the successful upload, so all 120 are offered again and named in the failure.
        Server.LoseNextReply("/exec");
        Server.LoseNextReply("/exec");
        Server.LoseNextReply("/exec");
        RunToItsEnd(exitCode: 1);
        Assert.Contains(TakeFailures(), static failure => failure.Contains("didn't take the 120 records"));
    }

    /// <summary>
    /// RepoId is added to each case, so the second one fails for want of LevelIndicator, although
    /// the complaint names RepoId. In the third, a comma is not taken as a decimal point. The last
    /// is not refused at once but given up after its tries.
    /// </summary>
    [Theory]
    [InlineData("Branch=main LevelIndicator=50", "Level 50 not found")]
    [InlineData("Branch=main", "needs RepoId")]
    [InlineData("Branch=main LevelIndicator=1 MoveMultiplier=1,5", "is no number")]
    [InlineData("Branch=../../Data/text LevelIndicator=1", "after 4 attempt(s)")]
    public void A_remote_run_that_cannot_be_made_quits_with_a_failure(string arguments, string complaint)
    {
        SitDown([GameLevel(1)], ["RepoId=orbolo", .. arguments.Split(' ')]);
        RunToItsEnd(exitCode: 1);
        ExpectFailure(complaint);
    }

    [Fact]
    public void A_level_server_that_dies_ends_the_run_after_four_tries()
    {
        SitDown([GameLevel(1)], "RepoId=orbolo", "Branch=main", "LevelIndicator=1");
        // Set after SitDown, which prepares the server, and before the launch, so that not even
        // the first try gets through.
        Server.IsDown = true;
        RunToItsEnd(exitCode: 1);
        Assert.Contains(TakeFailures(), static failure => failure.Contains("after 4 attempt(s)"));
    }

    [Fact]
    public void A_play_record_writes_a_row_for_each_level_until_it_is_stopped()
    {
        SitDown([]);
        Start();
        var record = PlayRecordManager.Instance;
        record.AutoRun = true;
        record.SheetName = "mine";
        // Given before the first log, since it has to become the first row of the sheet.
        record.SheetHeader = new SheetDataWrapper(["head"]);
        record.SetPlayRecordHandler(new RecordHandler());
        Seconds(2);
        foreach (var row in (string[])["one", "two"])
            Await(record.SendLog(new SheetDataWrapper([row])));
        record.StopRecord();
        // A log after the stop must still complete, or Await would hang; it just writes nothing.
        Await(record.SendLog(new SheetDataWrapper(["late"])));
        Assert.Equal(["head", "one", "two"], Sheet("record").Select(static row => row[0]));
    }

    [Fact]
    public void The_sheets_answer_all_their_orders()
    {
        SitDown([]);
        Start();
        // As a document's name this would lead one folder up. The check of all files below shows
        // that it is escaped to %2E%2E instead.
        var sheets = new GoogleSheetManager("..");
        const string Name = "1#2&a/b@c:";
        Assert.False(Await(sheets.HasSheet(Name)));
        Await(sheets.CreateSheetIfNotExist(Name));
        // Rows count from 1, so an empty sheet answers 1.
        Assert.Equal(1, Await(sheets.GetFirstEmptyRow(Name)));
        // Starts at row 2, column 2. The null leaves its cell empty until SetValue fills it;
        // comma, quote and line break have to survive the file.
        Await(sheets.SetRange(Name, 2, 2, new[,] { { "a,\"b\"", "줄\n둘" }, { null, "d" } }));
        Await(sheets.SetColumn(Name, 1, 1, ["x", "y"]));
        Await(sheets.SetValue(Name, 3, 2, "\\"));
        Assert.Equal("success", Await(sheets.SetColor(Name, 1, 1, 2, 2, "#ff0000"))!.result);
        // Creating a sheet that exists must not empty it, as the next line proves.
        Await(sheets.CreateSheet(Name));

        Assert.Equal(new[,] { { "x", "", "" }, { "y", "a,\"b\"", "줄\n둘" }, { "", "\\", "d" } }, Await(sheets.GetDataRange(Name)));
        // Row 3, column 3, then two columns and one row. The second column lies beyond the data
        // and is read as empty.
        Assert.Equal(new[,] { { "d", "" } }, Await(sheets.GetRange(Name, 3, 3, 2, 1)));
        Assert.Equal(["x", ""], Await(sheets.GetRow(Name, 1, 1, 2))!);
        // Row 2, column 1, then two cells downwards: the row comes first here too, as in
        // SetColumn.
        Assert.Equal(["y", ""], Await(sheets.GetColumn(Name, 2, 1, 2))!);
        Assert.Equal("y", Await(sheets.GetValue(Name, 2, 1))!.value);
        Assert.Equal([Name], Await(sheets.GetSheetNames())!);
        Assert.All(
            Directory.GetFiles(Project, "*", SearchOption.AllDirectories),
            file => Assert.StartsWith(Path.Combine(Project, "sheets", "%2E%2E"), file));

        var logger = new SolverResultLogger("..");
        // Not awaited, so SetRow has to keep its place behind it. The header replaces x in row 1,
        // and the row numbered 2 lands in row 4, below the three that were there.
        logger.Create(Name, new SheetDataWrapper(["head"])).Forget();
        Await(logger.SetRow(2, 1, new SheetDataWrapper(["next"])));
        Assert.Equal(["head", "y", "", "next"], Await(sheets.GetColumn(Name, 1, 1, 4))!);
        Await(sheets.DeleteSheetIfExist(Name));
        Assert.Empty(Await(sheets.GetSheetNames())!);
    }

    [Theory]
    [InlineData("level=40", 40)]
    [InlineData("level=2&amp;version=main", 77)]
    public void A_link_opens_a_level_of_the_game_or_of_the_level_server(string query, int shape)
    {
        var served = GameLevel(77);
        // The server's level 2 has the board of level 77, so the number of bubbles tells where the
        // opened level came from.
        served.levelNumber = 2;
        SitDown([served], new MadePlayer { Level = 80, Link = "orbolo-deeplink://play?" + query });
        Launch();
        WaitFor<ReadyPopup>();
        Tap("Play");
        WaitUntil(static () => Scene.IsInPlayScene && !Scene.IsChanging, "no level was opened");
        Assert.Equal(GameLevel(shape).bubbles.Count, PlayPage.currentlevel!.bubbles.Count);
    }

    [Theory]
    [InlineData("<html>Out of order</html>", true)]
    [InlineData("""{ "data": { "bubbles": 3 } }""", true)]
    [InlineData("""{ "tag": "main" }""", false)]
    public void An_unreadable_answer_of_the_level_server_is_an_error_and_an_empty_one_a_warning(string answer, bool isError)
    {
        SitDown([GameLevel(1)], new MadePlayer { Level = 80 });
        Launch();
        WaitUntil(static () => Scene.IsInLevelScene && !Scene.IsChanging, "the lobby doesn't open");
        // Switched on once the lobby stands, so that the garbled reply is kept for the load below
        // and not used up by the start.
        PlayerInfo.UseRemoteLevel = true;
        Server.GarbleNextReply("/", answer);
        Assert.Null(Await(LevelDataScripts.LevelDataManager.Instance.LoadLevelAsync(1, needMasterSet: false)));
        Assert.Equal(isError, Forgive("Exception while loading level from web") > 0);
        Assert.Equal(!isError, Warnings.Any(static warning => warning.Contains("Empty level data")));
    }

    [Fact]
    public void A_long_press_reports_the_text_under_it_once()
    {
        SitDown([], "LevelEditor");
        Launch();
        WaitForEditor();
        Templates.Create("Localization/TextReporter");
        // Pressed and not released, so that holding on for three seconds could report more than
        // once; Assert.Single forbids it.
        InputQueue.Press(PlaceOf(Editor.levelIndex.transform));
        Seconds(3);
        var row = Assert.Single(Sheet("texts"));
        Assert.Equal("1", row[0]);
        Assert.Contains("EditScene/Canvas", row[1]);
        // The label takes no raycasts, so the reporter can't depend on the pointer hitting it.
        Assert.False(Editor.levelIndex.IsRaycastTarget);
    }
}
