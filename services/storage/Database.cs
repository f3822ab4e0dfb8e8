using System;
using System.Globalization;
using System.IO;
using System.Threading;
using Microsoft.Data.Sqlite;

namespace Cinderhold.Services.Storage;

/// <summary>The SQLite database with all lasting data of the services. Transactions run one at a time, from any thread.</summary>
public sealed class Database : IDisposable
{
    public const string FileName = "cinderhold.db";

    private const int Corrupt = 11, NotADatabase = 26;

    private readonly SqliteConnection _connection;
    private readonly Lock _turn = new();

    private Database(string source)
    {
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());
        try
        {
            _connection.Open();
            if (Pragma("quick_check(1)") is var verdict and not "ok") throw new SqliteException(verdict.ReplaceLineEndings(" "), Corrupt);
            Pragma("journal_mode = WAL");
            Pragma("synchronous = FULL");
            Upgrade(source);
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>Opens the database of a folder, or creates it. A damaged database is renamed, and a new one is created.</summary>
    public static Database Open(string folder)
    {
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, FileName);
        if (Directory.Exists(file)) throw new InvalidDataException($"{FileName} is a folder, but should be the database.");
        try
        {
            return OpenPrivate(file);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NotADatabase)
        {
            string aside = string.Create(CultureInfo.InvariantCulture, $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}");
            foreach (string ending in (string[])["", "-wal", "-shm"])
                if (File.Exists(file + ending)) File.Move(file + ending, aside + ending);
            Console.Error.WriteLine($"The database {file} is damaged ({error.Message}). It is kept as {aside}, and an empty one is begun.");
            return OpenPrivate(file);
        }
    }

    /// <summary>Creates a database in memory, for tests and scenes.</summary>
    public static Database InMemory() => new(":memory:");

    /// <summary>
    /// Runs a transaction. When the method returns, the changes are stored on the disk; when it throws, nothing has changed.
    /// </summary>
    public T Run<T>(Func<Transaction, T> work)
    {
        lock (_turn)
        {
            using var transaction = _connection.BeginTransaction();
            var result = work(new Transaction(transaction));
            transaction.Commit();
            return result;
        }
    }

    /// <inheritdoc cref="Run{T}"/>
    public void Run(Action<Transaction> work) => Run(transaction =>
    {
        work(transaction);
        return true;
    });

    public void Dispose()
    {
        lock (_turn) _connection.Dispose();
    }

    // SQLite gives its journal the same access rights as the database file.
    private static Database OpenPrivate(string file)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (!File.Exists(file)) new FileStream(file, options).Dispose();
        return new Database(file);
    }

    /// <summary>
    /// Returns the SQL statements that update the previous version of the schema to this one, from schema/1.sql and so on; null if
    /// there is no such version.
    /// </summary>
    private static string? Schema(int version)
    {
        using var stream = typeof(Database).Assembly.GetManifestResourceStream($"schema/{version}");
        return stream == null ? null : new StreamReader(stream).ReadToEnd();
    }

    private void Upgrade(string source)
    {
        int version = int.Parse(Pragma("user_version"), CultureInfo.InvariantCulture);
        if (version > 0 && Schema(version) == null)
            throw new InvalidDataException($"The database {source} has the schema version {version}, which only a newer game can read.");
        while (Schema(++version) is { } statements)
        {
            using var transaction = _connection.BeginTransaction();
            using var command = new SqliteCommand($"{statements}\nPRAGMA user_version = {version};", _connection, transaction);
            command.ExecuteNonQuery();
            transaction.Commit();
        }
    }

    private string Pragma(string pragma)
    {
        using var command = new SqliteCommand($"PRAGMA {pragma}", _connection);
        return Convert.ToString(command.ExecuteScalar(), CultureInfo.InvariantCulture) ?? "";
    }
}
