using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Orbolo.Server;

// Opening the file, and bringing its tables up to date.
public sealed partial class Database
{
    public const string FileName = "orbolo.db";

    const int Corrupt = 11;
    const int NotADatabase = 26;

    static readonly TimeSpan salvageTime = TimeSpan.FromMinutes(2), closingTime = TimeSpan.FromSeconds(3);

    /// <summary>A damaged file is set aside, and what can be read of it goes into a new one.</summary>
    /// <exception cref="IOException">It is damaged, but a server goes on writing into it.</exception>
    internal static Database Open(string? folder, Action<Database> makeTables, Action<string> log)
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
            return Connect(path, Enter(folder, FileShare.Read, salvageTime));
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NotADatabase)
        {
            using (EnterAlone(folder, exception))
                Renew(path, exception, makeTables, log);
            return Connect(path, Enter(folder, FileShare.Read, salvageTime));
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

    static FileStream EnterAlone(string folder, SqliteException damage)
    {
        try
        {
            return Enter(folder, FileShare.None, closingTime);
        }
        catch (IOException)
        {
            throw new IOException(
                $"The server's database is damaged ({damage.Message}). Restart the server that runs on it, to save what can be read.");
        }
    }

    /// <summary>
    /// Whoever has the database open shares its folder, and only who has it alone sets the file aside. The system lets go of the folder
    /// when the program ends, also by a kill.
    /// </summary>
    static FileStream Enter(string folder, FileShare share, TimeSpan patience)
    {
        var path = Path.Combine(folder, "lock");
        for (var began = Stopwatch.GetTimestamp(); ;)
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, share);
            }
            catch (IOException) when (File.Exists(path) && Stopwatch.GetElapsedTime(began) < patience)
            {
                Thread.Sleep(100);
            }
    }

    /// <summary>The old file stays in its place until the new one is ready: a rescue that is ended begins anew at the next start.</summary>
    static void Renew(string path, SqliteException damage, Action<Database> makeTables, Action<string> log)
    {
        var newPath = path + ".new";
        File.Delete(newPath);
        int count;
        try
        {
            using var database = Connect(newPath);
            count = database.TakeOver(path, makeTables);
        }
        catch
        {
            File.Delete(newPath); // it may have filled the disk
            throw;
        }

        var aside = Enumerable.Range(1, int.MaxValue - 1).Select(number => $"{path}.damaged{number}").First(name => !File.Exists(name));
        foreach (var ending in (string[])["-wal", "-shm"])
            if (File.Exists(path + ending))
                File.Move(path + ending, aside + ending, overwrite: true);
        File.Replace(newPath, path, aside);
        log($"The server's database is damaged ({damage.Message}). It is kept as {aside}; {count} of its rows are in a new one.");
    }

    /// <param name="use">Ends with the database.</param>
    static Database Connect(string source, IDisposable? use = null)
    {
        var database = new Database(source, use);
        try
        {
            database.connection.Open();
            if (database.Text($"PRAGMA integrity_check(1)") is not "ok" and var fault)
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

    /// <summary>Answers how many rows it changed.</summary>
    int RunScript(string script)
    {
        using var command = connection.CreateCommand();
        command.CommandText = script;
        return command.ExecuteNonQuery();
    }
}
