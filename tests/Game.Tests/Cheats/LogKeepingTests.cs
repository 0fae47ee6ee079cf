/*
 * Checks what is kept of the log: the messages in ConsoleLogger, the lines in LogWriter and the
 * files that LogStorage picks. The first two tests log through EngineLog and read the result back
 * newest first, while the third writes files with set ages.
 */
using ZelqModule.CheatPadConsoleLogExtension;
using ZelqModule.LogFileUploader.Extension;

namespace Orbolo.Tests;

public class LogKeepingTests : GameTest
{
    protected override bool IsDeveloperBuild => true;

    /// <param name="logged">A message for each letter; capitals are errors.</param>
    [Theory]
    [InlineData(3, 5, "abcd", "dcb")]
    [InlineData(3, 2, "ABcde", "eBA")]
    [InlineData(3, 1, "ABcd", "dcA")]
    [InlineData(3, 0, "Abcd", "dcb")]
    [InlineData(2, 5, "ABC", "BA")]
    [InlineData(0, 5, "aB", "")]
    public void The_oldest_errors_outlast_other_messages_up_to_their_quota(int capacity, int quota, string logged, string kept)
    {
        // With capacity 3 and quota 1, "ABcd" fills up with A, B and c. When d comes, A is covered
        // by the quota, so B goes and "dcA" stays. With capacity 2, A and B hold both places and C
        // finds none.
        ConsoleLogger.SetMaxCount(capacity);
        ConsoleLogger.SetMaxErrorCount(quota);
        ConsoleLogger.Activate();
        // A second activation must not listen twice, or each letter would be kept double.
        ConsoleLogger.Activate();
        foreach (var letter in logged)
        {
            if (char.IsLower(letter))
            {
                EngineLog.Info($"{letter}");
                continue;
            }
            EngineLog.Error($"{letter}");
            ExpectFailure($"{letter}");
        }
        Assert.Equal(kept, string.Concat(ConsoleLogger.GetAllLogInfos().Select(static info => info.Title)));
    }

    [Fact]
    public void The_writer_hands_over_its_newest_lines_once()
    {
        var writer = new LogWriter();
        writer.StartToWrite();
        writer.StartToWrite();
        for (var i = 0; i <= 100_000; i++)
            EngineLog.Info($"{i}");
        writer.StopWriting();
        EngineLog.Info("too late");
        var lines = writer.GetTargetLogData()!;
        Assert.Equal((100_000, "Log | 100000\n", "Log | 1\n"), (lines.Length, lines[0], lines[^1]));
        // The first call has emptied the writer.
        Assert.Empty(writer.GetTargetLogData()!);
    }

    [Fact]
    public void The_two_files_that_were_written_last_are_sent()
    {
        foreach (var (hours, name) in ((string[])["b.zip", "a.zip", "C.zip"]).Index())
        {
            var path = Path.Combine(ZelqPlatform.Diagnostics.LogStorageBase.LogDirectory, name);
            Storage.Write(path, [1]);
            // The ages are set by hand: b.zip is newest and C.zip two hours older. Neither order
            // of names gives this result.
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddHours(-hours));
        }
        Assert.Equal(["b.zip", "a.zip"], new LogStorage().GetLogPaths().Select(Path.GetFileName));
    }
}
