using Microsoft.Data.Sqlite;

namespace Orbolo.Server;

// A damaged file mostly has few pages that can't be read. The rows on all others are taken over into the new one.
public sealed partial class Database
{
    const string MigrationsTable = "migrations", SequenceTable = "sqlite_sequence";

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

    /// <summary>Answers how many rows it has taken over.</summary>
    int TakeOver(string damagedPath)
    {
        RunScript("PRAGMA foreign_keys = OFF");
        Begin();
        try
        {
            using var damaged = new SqliteConnection(
                new SqliteConnectionStringBuilder { DataSource = damagedPath, Mode = SqliteOpenMode.ReadOnly, Pooling = false }.ToString());
            damaged.Open();
            using (var command = damaged.CreateCommand())
            {
                command.CommandText = "PRAGMA writable_schema = ON"; // or it refuses a file that has lost its end
                command.ExecuteNonQuery();
            }
            var count = TakeOver(damaged);
            Commit();
            return count;
        }
        catch (Exception exception) when (exception is SqliteException or InvalidDataException)
        {
            RollBack();
            return 0;
        }
        finally
        {
            RunScript("PRAGMA foreign_keys = ON");
        }
    }

    int TakeOver(SqliteConnection damaged)
    {
        var count = 0;
        foreach (var (type, name, sql) in ReadSchema(damaged))
        {
            if (name == SequenceTable)
                RunScript($"DELETE FROM {SequenceTable}"); // it came with the tables, and counts the copied rows
            else if (name != MigrationsTable)
                RunScript(sql);
            if (type == "table")
                count += CopyRows(damaged, name);
        }
        if (!Exists($"SELECT 1 FROM migrations"))
            throw new InvalidDataException("Nobody knows how far its tables have come.");
        DeleteOrphans();
        return count;
    }

    /// <summary>Tables come before their indexes.</summary>
    static List<(string Type, string Name, string Sql)> ReadSchema(SqliteConnection damaged)
    {
        using var command = damaged.CreateCommand();
        command.CommandText =
            $"SELECT type, name, sql FROM sqlite_schema WHERE sql IS NOT NULL ORDER BY type = 'index', name = '{SequenceTable}', rowid";
        using var reader = command.ExecuteReader();
        var schema = new List<(string, string, string)>();
        while (reader.Read())
            schema.Add((reader.GetString(0), reader.GetString(1), reader.GetString(2)));
        return schema;
    }

    /// <summary>In their order. Where a page can't be read, it goes on with the first row behind it.</summary>
    int CopyRows(SqliteConnection damaged, string table)
    {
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
                using var write = Insertion(table, reader.FieldCount - 1);
                while (reader.Read())
                {
                    for (var i = 0; i < write.Parameters.Count; i++)
                        write.Parameters[i].Value = reader.GetValue(i + 1);
                    count += write.ExecuteNonQuery();
                    next = Math.Max(next, reader.GetInt64(0) + 1);
                }
                return count;
            }
            catch (SqliteException exception) when (exception.SqliteErrorCode == Corrupt)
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
            catch (SqliteException exception) when (exception.SqliteErrorCode == Corrupt)
            {
                return false;
            }
        }
    }

    SqliteCommand Insertion(string table, int columns)
    {
        var names = Enumerable.Range(0, columns).Select(static column => $"$v{column}").ToArray();
        var command = connection.CreateCommand();
        command.CommandText = $"INSERT OR IGNORE INTO \"{table}\" VALUES ({string.Join(", ", names)})";
        command.Parameters.AddRange(names.Select(static name => new SqliteParameter(name, null)));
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
