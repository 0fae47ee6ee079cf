namespace Orbolo.Tests;

/// <summary>A server without a game: its database in memory, and a clock that the test sets. What the server logs fails the test.</summary>
public abstract class CoreTest : IDisposable
{
    protected readonly List<string> Logged = [];

    /// <summary>A Sunday.</summary>
    protected DateTime Now = new(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);

    string? folder;

    protected CoreTest() => Server = new ServerCore(Settings);

    protected ServerCore Server { get; private set; }

    protected ServerSettings Settings => new()
    {
        Folder = folder,
        ContentFolder = ContentSources.Folder,
        Clock = () => Now,
        Seed = 1,
        Country = "US",
        Log = Logged.Add,
    };

    protected TestPlayer NewPlayer(string device = "a device") => new(request => Server.Handle(request).Text, device);

    /// <summary>One command of the operator.</summary>
    protected string Operate(params string[] words) => new Commands(Server).Run(new CommandLine(words));

    /// <summary>Begins anew with a database in a file, which outlives <see cref="Restart"/>. Answers its folder.</summary>
    protected string UseFolder()
    {
        folder = Directory.CreateTempSubdirectory("orbolo-server-").FullName;
        Restart();
        return folder;
    }

    protected void Restart(Func<ServerSettings, ServerSettings>? change = null)
    {
        Server.Dispose();
        Server = new ServerCore(change?.Invoke(Settings) ?? Settings);
    }

    protected static void AssertRefused(JsonNode reply, string? reason = null)
    {
        Assert.Equal("failure", (string?)reply["result"]);
        if (reason is not null)
            Assert.Equal(reason, (string?)reply["reason"]);
    }

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        Server.Dispose();
        if (folder is not null)
            Directory.Delete(folder, recursive: true);
        Assert.True(Logged.Count == 0, string.Join('\n', Logged));
    }
}
