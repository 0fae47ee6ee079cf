/*
 * Follows a log from LogFileUploadHelper into a compressed file or a web request. The helper joins
 * an address, a storage that selects files and a writer that supplies lines and says whether
 * logging may start. Starting can be delayed until the writer is valid, stopping writes a file to
 * LogDumps and trims old ones, and DispatchLog sends the log while logging goes on. A fake message
 * handler answers the requests and keeps their forms.
 */
using System.IO.Compression;
using System.Net;
using WebRequest = Orbolo.Engine.WebRequest;

namespace Orbolo.Tests;

public class LogFileUploadTests : GameTest
{
    sealed class Address : IAddressData
    {
        public string GetURL => "https://logs.test/";
        public string GetRepoId => "R";
        public string GetTrovaneId => "U";
    }

    sealed class AllFiles : LogStorageBase
    {
        /// <summary>
        /// Takes the files unfiltered, so the count in the tests depends on the trimming alone.
        /// </summary>
        protected override string[] SelectLogFiles(IEnumerable<string> logFilePaths) => [.. logFilePaths];
    }

    sealed class Writer : LogWriterBase
    {
        public bool MayWrite = true;

        public Writer() => SetChild(this);

        public override bool IsValid => MayWrite;
        public override string[] GetTargetLogData() => ["first", "second"];
    }

    sealed class Service(HttpStatusCode answer) : HttpMessageHandler
    {
        public readonly List<string> Forms = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            var form = await request.Content!.ReadAsStringAsync(cancel);
            lock (Forms)
                Forms.Add(form);
            return new(answer);
        }
    }

    readonly Writer writer = new();
    readonly AllFiles storage = new();
    readonly LogFileUploadHelper helper;

    string LogFolder => Path.Combine(Folder, "LogDumps");

    public LogFileUploadTests() => helper = new(new Address(), storage, writer, null);

    public override void Dispose()
    {
        WebRequest.AnswerWith(null);
        base.Dispose();
    }

    [Fact]
    public void Logging_begins_when_it_may_and_ends_in_a_file()
    {
        writer.MayWrite = false;
        helper.StartLogging();
        helper.StartLogging();
        writer.MayWrite = true;
        Assert.False(helper.IsLogging);
        // No further start call is made: the helper itself notices within these six seconds that
        // the writer has become valid.
        Frame(count: 20, seconds: 0.3f);
        Assert.True(helper.IsLogging);

        // Set before stopping because the file is named after the time at which logging ends.
        Clock.UtcNow = new DateTime(2024, 3, 2, 13, 5, 9, DateTimeKind.Utc);
        helper.StopLogging();
        var file = Assert.Single(Directory.GetFiles(LogFolder));
        // The name joins the two ids and the time, with the hour on a twelve-hour clock, so
        // 13:05:09 becomes 010509. The content is a gzip stream and is read as such below.
        Assert.Equal("R_U_20240302010509+00.zip", Path.GetFileName(file));
        using var text = new StreamReader(new GZipStream(File.OpenRead(file), CompressionMode.Decompress));
        Assert.Equal("first\nsecond", text.ReadToEnd());
    }

    [Fact]
    public void Only_so_many_files_stay()
    {
        // With no log files yet there is nothing to trim, and the answer is Fail. The folder must
        // exist after this, as WriteAllText doesn't create it.
        Assert.Equal(ZelqConstants.Fail, storage.ControlQuantity());
        // Makes 32 files, each as many hours old as its number. Keeping 30 by last write time
        // removes 41 and 40, and 39 becomes the oldest left.
        for (var i = 10; i <= 41; i++)
        {
            var path = Path.Combine(LogFolder, $"R_U_{i}.zip");
            File.WriteAllText(path, "");
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddHours(-i));
        }
        // Stopping without having started adds no file but still trims.
        helper.StopLogging();
        Assert.Equal(30, helper.GetAllLogFilePaths().Count());
        Assert.False(File.Exists(Path.Combine(LogFolder, "R_U_40.zip")));
        Assert.True(File.Exists(Path.Combine(LogFolder, "R_U_39.zip")));
    }

    [Theory]
    [InlineData(HttpStatusCode.OK, WebOutcome.Success)]
    [InlineData(HttpStatusCode.BadGateway, WebOutcome.ProtocolError)]
    public void The_log_so_far_is_sent(HttpStatusCode answer, WebOutcome expected)
    {
        var service = new Service(answer);
        WebRequest.AnswerWith(service);
        List<WebOutcome> outcomes = [];
        List<string> errors = [];

        helper.StartLogging();
        helper.DispatchLog(outcomes.Add, errors.Add);
        // The answer comes from another thread and is delivered during a frame, so frames run
        // until it arrives, for at most 500 rounds.
        for (var i = 0; i < 500 && outcomes.Count == 0; i++, Thread.Sleep(2))
            Frame();

        Assert.Equal([expected], outcomes);
        // Sending doesn't end the logging, whether the request succeeded or not.
        Assert.True(helper.IsLogging);
        // The user id travels as the form field "username"; the blank line is what separates a
        // field's header from its value in multipart data.
        Assert.Contains("name=username\r\n\r\nU\r\n", Assert.Single(service.Forms));
        Assert.Equal(answer != HttpStatusCode.OK, errors.Count == 1);
        if (errors.Count == 1)
            ExpectFailure(errors[0]);
    }
}
