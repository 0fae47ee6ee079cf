using Microsoft.Data.Sqlite;

namespace Orbolo.Server;

/// <summary>
/// The server's SQLite database. Statements are interpolated strings, and whatever stands in braces becomes a parameter,
/// never SQL: <c>Db.Run($"DELETE FROM gifts WHERE id = {id}")</c>. Dates are kept as <see cref="UnixTime"/>.
/// </summary>
public sealed partial class Database : IDisposable
{
    readonly SqliteConnection connection;
    readonly IDisposable? use;
    readonly Dictionary<string, SqliteCommand> prepared = [];
    long mostPages = long.MaxValue;

    Database(string source, IDisposable? use)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());
        this.use = use;
    }

    /// <summary>Answers how many rows it changed.</summary>
    public int Run(FormattableString sql) => Command(sql).ExecuteNonQuery();

    public List<T> Rows<T>(FormattableString sql, Func<Row, T> read)
    {
        var rows = new List<T>();
        using var reader = Command(sql).ExecuteReader();
        while (reader.Read())
            rows.Add(read(new Row(reader)));
        return rows;
    }

    public T? First<T>(FormattableString sql, Func<Row, T> read) where T : class => Rows(sql, read).FirstOrDefault();

    public bool Exists(FormattableString sql) => Command(sql).ExecuteScalar() is not null;

    /// <summary>The first value; 0 when there is none.</summary>
    public long Number(FormattableString sql) => Command(sql).ExecuteScalar() as long? ?? 0;

    public string? Text(FormattableString sql) => Command(sql).ExecuteScalar() as string;

    public void Dispose()
    {
        foreach (var command in prepared.Values)
            command.Dispose();
        prepared.Clear();
        connection.Dispose();
        use?.Dispose();
    }

    /// <summary>Takes the right to write at once: an operator's command may be at the same file.</summary>
    internal void Begin() => Run($"BEGIN IMMEDIATE");

    internal void Commit() => Run($"COMMIT");

    /// <summary>After some failures, such as a full disk, SQLite has done it already.</summary>
    internal void RollBack()
    {
        if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
            Run($"ROLLBACK");
    }

    /// <summary>From now on, what needs more than that fails as on a full disk.</summary>
    internal void LimitGrowth(long bytes)
    {
        const int PageSize = 4096;
        mostPages = Number($"PRAGMA page_count") + Math.Max(0, bytes / PageSize);
        RunScript($"PRAGMA max_page_count = {mostPages}");
    }

    /// <summary>Goes beyond that limit.</summary>
    internal void RunWithoutLimit(FormattableString sql)
    {
        RunScript($"PRAGMA max_page_count = {long.MaxValue}");
        Run(sql);
        RunScript($"PRAGMA max_page_count = {mostPages}");
    }

    internal static bool IsFull(Exception exception) => exception is SqliteException { SqliteErrorCode: 13 };

    SqliteCommand Command(FormattableString sql)
    {
        if (!prepared.TryGetValue(sql.Format, out var command))
        {
            var names = Enumerable.Range(0, sql.ArgumentCount).Select(index => $"$p{index}").ToArray();
            prepared[sql.Format] = command = connection.CreateCommand();
            command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, [.. names]);
            command.Parameters.AddRange(names.Select(name => new SqliteParameter(name, null)));
        }
        for (var i = 0; i < sql.ArgumentCount; i++)
            command.Parameters[i].Value = sql.GetArgument(i) switch
            {
                null => DBNull.Value,
                DateTime moment => UnixTime.Of(moment),
                var value => value,
            };
        return command;
    }
}

/// <summary>One row of an answer. Columns count from 0.</summary>
public readonly struct Row(SqliteDataReader reader)
{
    public bool IsNull(int column) => reader.IsDBNull(column);

    public string Text(int column) => reader.GetString(column);

    public int Int(int column) => reader.GetInt32(column);

    public long Long(int column) => reader.GetInt64(column);

    public bool Flag(int column) => reader.GetBoolean(column);

    public DateTime Date(int column) => UnixTime.ToDate(Long(column));

    public DateTime? DateOrNull(int column) => IsNull(column) ? null : Date(column);

    public T Json<T>(int column) => Wire.Load<T>(Text(column));

    /// <summary>A player's free data; none if today's server would refuse them, since rows may be older than its rules.</summary>
    public JsonObject FreeData(int column)
    {
        try
        {
            return Wire.Read<JsonObject>(Text(column));
        }
        catch (Refusal)
        {
            return [];
        }
    }
}
