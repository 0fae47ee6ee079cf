using Microsoft.Data.Sqlite;

namespace Orbolo.Server;

// A damaged file mostly has few pages that can't be read. The rows on all others are taken over into the new one.
public sealed partial class Database
{
    /// <summary>
    /// A sector that is lost in the middle of a text is no damage to SQLite. But a player whose JSON can't be read would keep everybody
    /// from the lists in which he stands.
    /// </summary>
    internal void DropBrokenJson(Action<string> log)
    {
        var columns = Rows(
            $"""
            SELECT t.name, c.name FROM sqlite_schema t, pragma_table_info(t.name) c WHERE t.type = 'table' AND c.name IN ('json', 'data')
            """,
            row => (Table: row.Text(0), Name: row.Text(1)));
        var count = columns.Sum(column => RunScript(column.Name == "json"
            ? $"DELETE FROM {column.Table} WHERE NOT json_valid(json)"
            : $"UPDATE {column.Table} SET data = '{{}}' WHERE NOT json_valid(data)"));
        if (count > 0)
            log($"Damaged rows of the server's database that are gone: {count}.");
    }

    /// <summary>Only rows, since what the file says of its tables may be damaged too. Answers how many.</summary>
    int TakeOver(string damagedPath, Action<Database> makeTables)
    {
        RunScript("PRAGMA journal_mode = DELETE; PRAGMA foreign_keys = OFF"); // all is in one file when it closes
        Begin();
        makeTables(this);
        using var damaged = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = damagedPath, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ToString());
        damaged.Open();
        using (var command = damaged.CreateCommand())
        {
            command.CommandText = "PRAGMA writable_schema = ON"; // or it refuses a file that has lost its end
            command.ExecuteNonQuery();
        }
        var tables = Rows(
            $"SELECT name FROM sqlite_schema WHERE type = 'table' AND name NOT IN ('migrations', 'sqlite_sequence')",
            static row => row.Text(0));
        var count = tables.Sum(table => CopyRows(damaged, table));
        DeleteOrphans();
        Commit();
        return count;
    }

    /// <summary>In their order. Where a page can't be read, it goes on with the first row behind it.</summary>
    int CopyRows(SqliteConnection damaged, string table)
    {
        var columns = Rows($"SELECT name FROM pragma_table_info({table})", static row => row.Text(0));
        using var read = damaged.CreateCommand();
        read.CommandText = $"SELECT rowid, * FROM \"{table}\" WHERE rowid >= $next ORDER BY rowid";
        var start = read.Parameters.AddWithValue("$next", 0L);
        var (count, next) = (0, 0L);
        while (next >= 0)
        {
            start.Value = next;
            try
            {
                using var reader = read.ExecuteReader();
                var names = Enumerable.Range(1, reader.FieldCount - 1).Select(reader.GetName).Intersect(columns).ToArray();
                using var write = Insertion(table, names);
                while (reader.Read())
                {
                    for (var i = 0; i < names.Length; i++)
                        write.Parameters[i].Value = reader[names[i]];
                    if (!reader.IsDBNull(1)) // or else its key is lost
                        count += write.ExecuteNonQuery();
                    next = Math.Max(next, reader.GetInt64(0) + 1);
                }
                return count;
            }
            catch (SqliteException exception) when (!IsFull(exception))
            {
                next = FindReadable(behind: next, read, start);
            }
        }
        return count;
    }

    /// <summary>Steps that double lead beyond the damage, and steps that halve back to its edge. Negative when nothing follows.</summary>
    static long FindReadable(long behind, SqliteCommand read, SqliteParameter start)
    {
        var step = 1L;
        while (!CanRead(behind + step))
        {
            step *= 2;
            if (behind + step < 0) // beyond the largest number
                return -1;
        }
        var found = behind + step;
        while ((step /= 2) > 0)
            if (CanRead(found - step))
                found -= step;
        return found;

        bool CanRead(long from)
        {
            start.Value = from;
            try
            {
                return read.ExecuteScalar() is not long id || id >= from; // what is left of a damaged row may have any number
            }
            catch (SqliteException)
            {
                return false;
            }
        }
    }

    SqliteCommand Insertion(string table, string[] columns)
    {
        var command = connection.CreateCommand();
        command.CommandText = $"INSERT OR IGNORE INTO \"{table}\" ({string.Join(", ", columns)}) VALUES (${string.Join(", $", columns)})";
        command.Parameters.AddRange(columns.Select(static column => new SqliteParameter($"${column}", null)));
        return command;
    }

    /// <summary>Rows whose account or team is lost.</summary>
    void DeleteOrphans()
    {
        while (Rows($"PRAGMA foreign_key_check", static row => (Table: row.Text(0), Id: row.Long(1))) is { Count: > 0 } orphans)
            foreach (var (table, id) in orphans)
                RunScript($"DELETE FROM \"{table}\" WHERE rowid = {id}");
    }
}
