using System.Runtime.CompilerServices;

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

    /// <summary>Every row of every table, as "table|value|value".</summary>
    protected List<string> Dump()
    {
        var tables = Server.Db.Rows(
            $"""
            SELECT t.name, group_concat('coalesce("' || c.name || '", 0)', ', ')
            FROM sqlite_schema t, pragma_table_info(t.name) c WHERE t.type = 'table' GROUP BY t.name
            """,
            row => $"SELECT concat_ws('|', '{row.Text(0)}', {row.Text(1)}) FROM {row.Text(0)}");
        return [.. tables.SelectMany(select => Server.Db.Rows(FormattableStringFactory.Create(select), row => row.Text(0)))];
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
