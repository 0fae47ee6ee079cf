using Microsoft.Data.Sqlite;

namespace Orbolo.Server;

// Opening the file, and bringing its tables up to date.
public sealed partial class Database
{
    public const string FileName = "orbolo.db";

    const int Corrupt = 11;
    const int NotADatabase = 26;

    /// <summary>A damaged file is set aside, and what can be read of it goes into a new one.</summary>
    internal static Database Open(string? folder, Action<string> log)
    {
        if (folder is null)
            return Connect(":memory:");

        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);

        var path = Path.Combine(folder, FileName);
        try
        {
            return Connect(path);
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NotADatabase)
        {
            var aside = SetAside(path);
            var database = Connect(path);
            var count = database.TakeOver(aside);
            log($"The server's database is damaged ({exception.Message}). It is kept as {aside}; {count} of its rows are in a new one.");
            return database;
        }
    }

    internal void Migrate(string owner, string[] steps)
    {
        var done = Number($"SELECT done FROM migrations WHERE owner = {owner}");
        if (done > steps.Length)
            throw new InvalidDataException("The server's database was written by a newer version of the game.");
        if (done == steps.Length)
            return;

        foreach (var step in steps.Skip((int)done))
            RunScript(step);
        Run($"INSERT OR REPLACE INTO migrations VALUES ({owner}, {steps.Length})");
    }

    static Database Connect(string source)
    {
        var database = new Database(source);
        try
        {
            database.connection.Open();
            if (database.Text($"PRAGMA quick_check(1)") is not "ok" and var fault)
                throw new SqliteException(fault, Corrupt);
            database.RunScript("""
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = FULL;
                PRAGMA foreign_keys = ON;
                CREATE TABLE IF NOT EXISTS migrations (owner TEXT PRIMARY KEY, done INTEGER NOT NULL);
                """);
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    static string SetAside(string path)
    {
        var aside = Enumerable.Range(1, int.MaxValue - 1).Select(number => $"{path}.damaged{number}").First(name => !File.Exists(name));
        foreach (var ending in (string[])["-wal", "-shm", ""])
            if (File.Exists(path + ending))
                File.Move(path + ending, aside + ending, overwrite: true);
        return aside;
    }

    void RunScript(string script)
    {
        using var command = connection.CreateCommand();
        command.CommandText = script;
        command.ExecuteNonQuery();
    }
}
