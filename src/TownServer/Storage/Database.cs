using System.Globalization;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Lanting.TownServer;

/// <summary>
/// The town's book: one file, one connection, one hand writing at a time. SQL is given as interpolated text, and whatever
/// stands in its braces travels as a parameter.
/// </summary>
sealed class Database : IDisposable
{
    readonly SqliteConnection _connection;
    readonly Dictionary<string, SqliteCommand> _commands = [];
    readonly Lock _hand = new();

    public Database(string file)
    {
        _connection = new SqliteConnection($"Data Source={file};Pooling=False");
        try
        {
            _connection.Open();
            // A killed process loses nothing that was committed; only a power cut may take the last moments.
            Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;");
            Execute(Resources.Text("schema.sql"));
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>Grows with every changed row.</summary>
    public int Changes
    {
        get
        {
            lock (_hand) return raw.sqlite3_total_changes(_connection.Handle);
        }
    }

    /// <summary>Every page can be read, and every column is there: one wrong letter in a name makes a table useless, too.</summary>
    public bool IsSound()
    {
        if (Text($"PRAGMA integrity_check(1)") != "ok") return false;
        using Database fresh = new(":memory:");
        return fresh.Columns().IsSubsetOf(Columns());
    }

    /// <summary>Writes all of a book into a new file, while others go on working with it.</summary>
    public static void Copy(string file, string to, CancellationToken end)
    {
        using SqliteConnection reader = new($"Data Source={file};Pooling=False");
        reader.Open();
        using CancellationTokenRegistration interruption = end.Register(() => raw.sqlite3_interrupt(reader.Handle));
        using SqliteCommand copy = reader.CreateCommand();
        copy.CommandText = "VACUUM INTO @file";
        copy.Parameters.AddWithValue("@file", to);
        copy.ExecuteNonQuery();
    }

    /// <summary>All of the work is kept, or none. What is returned has been committed.</summary>
    public T Transaction<T>(Func<T> work)
    {
        lock (_hand)
        {
            Execute("BEGIN IMMEDIATE");
            try
            {
                T result = work();
                Execute("COMMIT");
                return result;
            }
            catch
            {
                if (raw.sqlite3_get_autocommit(_connection.Handle) == 0) Execute("ROLLBACK");
                throw;
            }
        }
    }

    public void Transaction(Action work) => Transaction(() =>
    {
        work();
        return true;
    });

    /// <returns>How many rows changed.</returns>
    public int Run(FormattableString sql)
    {
        lock (_hand) return Command(sql).ExecuteNonQuery();
    }

    public long Number(FormattableString sql, long otherwise = 0) => Value(sql) is long number ? number : otherwise;
    public string? Text(FormattableString sql) => Value(sql) as string;
    public byte[]? Bytes(FormattableString sql) => Value(sql) as byte[];

    /// <summary>The rows as JSON objects, their members named like the columns.</summary>
    public JsonArray Rows(FormattableString sql)
    {
        lock (_hand)
        {
            using SqliteDataReader reader = Command(sql).ExecuteReader();
            JsonArray rows = [];
            while (reader.Read())
            {
                JsonObject row = [];
                for (int i = 0; i < reader.FieldCount; i++)
                    row[reader.GetName(i)] = reader.GetValue(i) switch { long number => number, string text => text, _ => null };
                rows.Add((JsonNode)row);
            }
            return rows;
        }
    }

    public JsonObject? Row(FormattableString sql) => Rows(sql) is [JsonObject first, ..] ? first : null;

    /// <summary>Writes into the bytes that a row has reserved with "zeroblob", without ever holding all of them.</summary>
    public void Fill(string table, string column, long row, Stream content)
    {
        lock (_hand)
        {
            using SqliteBlob blob = new(_connection, table, column, row);
            content.CopyTo(blob);
        }
    }

    public void Dispose()
    {
        lock (_hand)
        {
            foreach (SqliteCommand command in _commands.Values) command.Dispose();
            _connection.Dispose();
        }
    }

    HashSet<string> Columns() =>
        [.. Rows($"SELECT t.name || '.' || c.name AS name FROM sqlite_schema t JOIN pragma_table_info(t.name) c WHERE t.type = 'table'").Select(row => (string)row!["name"]!)];

    object? Value(FormattableString sql)
    {
        lock (_hand) return Command(sql).ExecuteScalar();
    }

    SqliteCommand Command(FormattableString sql)
    {
        if (!_commands.TryGetValue(sql.Format, out SqliteCommand? command))
        {
            command = _connection.CreateCommand();
            object[] names = [.. Enumerable.Range(0, sql.ArgumentCount).Select(i => $"@{i}")];
            command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
            foreach (string name in names) command.Parameters.Add(new SqliteParameter { ParameterName = name });
            _commands[sql.Format] = command;
        }
        for (int i = 0; i < sql.ArgumentCount; i++) command.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        return command;
    }

    void Execute(string sql)
    {
        using SqliteCommand command = _connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }
}

static class RowReading
{
    public static int Number(this JsonNode? row, string column) => (int)row![column]!.GetValue<long>();
}
