using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Microsoft.Data.Sqlite;

namespace Cinderhold.Services.Storage;

/// <summary>
/// Runs SQL statements within a transaction. Values in the braces of an interpolated statement become parameters, never part of the
/// SQL text.
/// </summary>
/// <example><code>db.Execute($"UPDATE players SET name = {name} WHERE id = {id}");</code></example>
public sealed class Transaction
{
    private readonly SqliteTransaction _transaction;

    internal Transaction(SqliteTransaction transaction) => _transaction = transaction;

    /// <returns>The number of changed rows.</returns>
    public int Execute(FormattableString statement)
    {
        using var command = Command(statement);
        return command.ExecuteNonQuery();
    }

    public List<T> Rows<T>(FormattableString query, Func<SqliteDataReader, T> read)
    {
        using var command = Command(query);
        using var row = command.ExecuteReader();
        var rows = new List<T>();
        while (row.Read()) rows.Add(read(row));
        return rows;
    }

    /// <summary>Returns the first row; null if there is none.</summary>
    public T? Row<T>(FormattableString query, Func<SqliteDataReader, T> read) where T : class => Rows(query, read).FirstOrDefault();

    /// <summary>Returns the first column of the first row; null if there is no row or no value.</summary>
    public long? Number(FormattableString query) => Rows(query, static row => row.IsDBNull(0) ? null : (long?)row.GetInt64(0)).FirstOrDefault();

    private SqliteCommand Command(FormattableString sql)
    {
        var names = Enumerable.Range(0, sql.ArgumentCount).Select(static i => (object)$"$p{i}").ToArray();
        var command = new SqliteCommand(string.Format(CultureInfo.InvariantCulture, sql.Format, names), _transaction.Connection, _transaction);
        for (int i = 0; i < names.Length; i++) command.Parameters.AddWithValue((string)names[i], sql.GetArgument(i) ?? DBNull.Value);
        return command;
    }
}
