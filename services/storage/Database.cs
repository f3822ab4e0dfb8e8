using System;
using System.Globalization;
using System.IO;
using System.Threading;
using Microsoft.Data.Sqlite;

namespace Cinderhold.Services.Storage;

/// <summary>The one SQLite file in which the services keep all that must last. Transactions run one at a time, from any thread.</summary>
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

    /// <summary>Opens the folder's database, or makes it. A damaged one is set aside, and a new one begun.</summary>
    public static Database Open(string folder)
    {
        Directory.CreateDirectory(folder);
        string file = Path.Combine(folder, FileName);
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

    /// <summary>A database that ends with its owner, for tests and scenes.</summary>
    public static Database InMemory() => new(":memory:");

    /// <summary>Runs the work as one transaction. When this returns, the changes are on the disk; when it throws, there are none.</summary>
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

    // SQLite gives its journal the rights of the database file.
    private static Database OpenPrivate(string file)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        if (!File.Exists(file)) new FileStream(file, options).Dispose();
        return new Database(file);
    }

    /// <summary>The statements that lead to a version of the schema from the one before: schema/1.sql and so on.</summary>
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
