/*
 * Runs SQL on one connection, inside the transaction it was given, and turns the result into a
 * count, a number or objects. Do, Number, Rows and First each build their command with Prepare and
 * dispose of it before they return. Nothing is committed here: that is left to whoever began the
 * transaction.
 */
using Microsoft.Data.Sqlite;

namespace Lockwork.Server;

/// <summary>One transaction of the database. Values go in as $1, $2 and so on, never as text.</summary>
internal sealed class Query(SqliteConnection connection, SqliteTransaction? transaction)
{
    /// <summary>How many rows it has changed.</summary>
    public int Do(string sql, params ReadOnlySpan<object?> values)
    {
        using SqliteCommand command = Prepare(sql, values);
        return command.ExecuteNonQuery();
    }

    /// <summary>The first value of the first row; 0 when there is none.</summary>
    public long Number(string sql, params ReadOnlySpan<object?> values)
    {
        using SqliteCommand command = Prepare(sql, values);
        // Only a whole number counts: NULL, text and fractions give 0 as well.
        return command.ExecuteScalar() is long number ? number : 0;
    }

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        using SqliteCommand command = Prepare(sql, values);
        using SqliteDataReader reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public T? First<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values) where T : class
    {
        using SqliteCommand command = Prepare(sql, values);
        using SqliteDataReader reader = command.ExecuteReader();
        return reader.Read() ? read(reader) : null;
    }

    private SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        SqliteCommand command = connection.CreateCommand();
        command.Transaction = transaction;
        command.CommandText = sql;
        // Names start at 1, so values[0] is $1. The package refuses a parameter whose value is
        // plain null.
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue(Pairs.Key("$", i + 1), values[i] ?? DBNull.Value);
        return command;
    }
}
