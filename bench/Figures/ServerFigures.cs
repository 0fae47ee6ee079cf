/*
 * Measures the server in three settings. PrintCostToTheGame starts the game as a process with and
 * without it and compares the two. PrintLists calls a server core within this process, under a
 * clock that it sets itself. PrintLoad starts the server as a process of its own, watches it idle,
 * lets many threads save at once and then reads the saves back.
 */
using System.Diagnostics;
using Orbolo.Server;
using Orbolo.Tests;

namespace Orbolo.Bench;

/// <summary>What the back end costs a game that carries it, and what it bears alone.</summary>
static class ServerFigures
{
    const int AccountCount = 1000, Connections = 50, SavesEach = 5;

    internal static void Print()
    {
        PrintCostToTheGame();
        PrintLists();
        PrintLoad();
    }

    static void PrintCostToTheGame()
    {
        var data = Directory.CreateTempSubdirectory("orbolo-bench-").FullName;
        // The two differ only in the server, so subtracting one from the other leaves its share.
        string[] alone = ["--data", data, "--server", "none"], served = ["--data", data];

        // In turns, so that a busy moment of the machine falls on both.
        var delays = Enumerable.Range(0, 9).Select(_ => MillisecondsToPicture(data, served) - MillisecondsToPicture(data, alone));
        // The median of nine differences, each between two neighbouring runs.
        Measure.Print("first picture, later with the server", delays.Order().ElementAt(4), "ms");
        Measure.Print("memory of the game, more with the server", Megabytes(served) - Megabytes(alone), "MB");
        Directory.Delete(data, recursive: true);
    }

    static double MillisecondsToPicture(string data, string[] arguments)
    {
        var picture = Path.Combine(data, "first.png");
        var began = DateTime.UtcNow;
        using var game = GameProcess.Start([.. arguments, "--seconds", "0.01", "--size", "90x160", "--picture", picture]);
        StartFigure.AwaitEnd(game);
        // Both times come from the wall clock, so they can be compared across processes. The wait
        // for the game's end comes first, so that the picture is fully written.
        return (File.GetLastWriteTimeUtc(picture) - began).TotalMilliseconds;
    }

    static double Megabytes(string[] arguments)
    {
        using var game = GameProcess.Start([.. arguments, "--seconds", "9", "--size", "90x160"]);
        // Reads the memory after eight of the nine seconds, when the game has settled but still
        // runs.
        Thread.Sleep(TimeSpan.FromSeconds(8));
        var bytes = game.WorkingSet64;
        StartFigure.AwaitEnd(game);
        return bytes / (double)(1 << 20);
    }

    static void PrintLists()
    {
        var now = new DateTime(2026, 3, 31, 12, 0, 0, DateTimeKind.Utc);
        // The clock reads the local variable at each call, so the later assignment to it moves the
        // server's time as well.
        using var server = new ServerCore(new() { ContentFolder = ContentSources.Folder, Clock = () => now, Seed = 1 });
        var month = Schedule.Monthly.Latest(now);
        Measure.Time("list of all residents with a month's scores", () => server.Transact(() => Reply.Json(
            from resident in server.Residents.All
            let card = server.Players.Card(resident.UserId)
            let score = resident.ScoreIn("month", new Scoring(), month.Start, now).Score
            orderby score descending
            select new { resident.UserId, resident.Name, score, metaData = card.MetaData(), card.Document })), runs: 21);

        var groups = server.Get<Groups>();
        var player = new TestPlayer(request => server.Handle(request).Text);
        Measure.Time("leaderboard of players",
            () => server.Handle(player.Signed("POST", "/boards/players/list", """{"country":"US"}"""u8.ToArray())));
        var season = new Season(1, now, now.AddDays(14));
        var group = server.Transact(() => groups.Join(new Contest("league", 50), season, player.UserId, "Ann"));
        // The group joined a season of 14 days, so its standings are now asked for long after the
        // end.
        now = now.AddYears(1);
        Measure.Time("group of 50 after a year", () => server.Transact(() => groups.Standings(group)));
    }

    static void PrintLoad()
    {
        var data = Directory.CreateTempSubdirectory("orbolo-bench-").FullName;
        using (var server = new ServeProcess(data))
        {
            using var process = Process.GetProcessById(server.Id);
            // Lets the work of starting pass, so that it doesn't count as idling.
            Thread.Sleep(TimeSpan.FromSeconds(3));
            var busyBefore = process.TotalProcessorTime;
            Thread.Sleep(TimeSpan.FromSeconds(10));
            // Processor seconds out of ten, as a percentage: 0.02 s gives 0.2.
            Measure.Print("idle server", (process.TotalProcessorTime - busyBefore).TotalSeconds * 10, "% of a core");

            var players = Enumerable.Range(0, AccountCount).Select(_ => new TestPlayer(server.Send)).ToList();
            var began = Stopwatch.GetTimestamp();
            // Each thread gets 1000 / 50 = 20 accounts of its own, so no account is saved from two
            // threads.
            var connections = players.Chunk(AccountCount / Connections).Select(share => new Thread(() => Save(share))).ToList();
            connections.ForEach(thread => thread.Start());
            connections.ForEach(thread => thread.Join());
            Measure.Print("saves of 2 KB on 50 connections",
                AccountCount * SavesEach / Stopwatch.GetElapsedTime(began).TotalSeconds, "a second");

            // Only the record of the last round counts as kept. An older one, or another player's,
            // differs in its first words.
            var kept = players.Count(player =>
                (string?)player.Do("/saves/LoadData", new { deviceId = "d" })["serverData"]!["wallet"] == Record(player, SavesEach));
            Measure.Print("accounts whose last save was lost", AccountCount - kept, "");
        }
        Directory.Delete(data, recursive: true);
    }

    static void Save(TestPlayer[] players)
    {
        // The rounds are the outer loop, so 19 other accounts are saved between two saves of the
        // same one.
        for (var round = 1; round <= SavesEach; round++)
            foreach (var player in players)
                player.PostForm("/saves/ReplaceDataIfNotEqual", ("deviceId", "d"), ("clientData[wallet]", Record(player, round)));
    }

    /// <summary>
    /// Padding brings each record to 2048 characters, and the round in front makes each save differ
    /// from the one before.
    /// </summary>
    static string Record(TestPlayer player, int round) => $"{player.UserId} {round} ".PadRight(2048, 'x');
}
