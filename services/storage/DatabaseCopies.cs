using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Microsoft.Data.Sqlite;

namespace Cinderhold.Services.Storage;

/// <summary>
/// The copies of the database, in files beside it, and the way back to them. They are numbered, since their times would be in the
/// wrong order after a correction of the clock.
/// </summary>
internal sealed class DatabaseCopies(string file)
{
    private const int Kept = 3;

    /// <summary>The disk space in bytes that must remain for the database itself after a copy was made.</summary>
    private const long Reserve = 64 << 20;

    private static readonly string[] _endings = ["", "-wal", "-shm"];

    private readonly string _unfinished = file + ".new";

    private string Folder => Path.GetDirectoryName(file)!;

    /// <summary>Whether one of the copies could take the place of the database.</summary>
    public bool HaveGood => NewestFirst().Exists(IsGood);

    /// <summary>Returns the files of the copies, the newest first.</summary>
    public List<string> NewestFirst() =>
        [.. Directory.GetFiles(Folder, Path.GetFileName(Name("*"))).Where(copy => NumberOf(copy) > 0).OrderByDescending(NumberOf)];

    /// <summary>Makes a copy through a connection of its own, so that no request has to wait for it.</summary>
    /// <exception cref="SqliteException">The database is damaged, or the copy cannot be written.</exception>
    public void Make()
    {
        if (new DriveInfo(Folder).AvailableFreeSpace < new FileInfo(file).Length + Reserve)
        {
            Console.Error.WriteLine($"The disk has too little room for another copy of {file}.");
            return;
        }
        CopyChecked(file);
        // The copy must be on the disk before its name appears.
        using (var written = new FileStream(_unfinished, FileMode.Open, FileAccess.ReadWrite)) written.Flush(flushToDisk: true);
        var earlier = NewestFirst();
        File.Move(_unfinished, Name(earlier.Select(NumberOf).FirstOrDefault() + 1));
        foreach (string old in earlier.Skip(Kept - 1)) File.Delete(old);
    }

    /// <summary>Prepares a new database from the newest good copy, or an empty one if there is none.</summary>
    /// <returns>The copy; null if there is none.</returns>
    public string? PrepareNewest()
    {
        string? copy = NewestFirst().Find(IsGood);
        if (copy == null) DeleteUnfinished();
        else CopyChecked(copy);
        using var database = new Database(_unfinished);
        long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        long? copiedAt = copy == null ? null : new DateTimeOffset(File.GetLastWriteTimeUtc(copy)).ToUnixTimeMilliseconds();
        database.Run(db =>
        {
            // Running games know a newer state than the copy has. Without their tokens they must log in anew, and load what there is.
            db.Execute($"DELETE FROM tokens");
            db.Execute($"INSERT INTO restorations (at, copied_at) VALUES ({now}, {copiedAt})");
        });
        return copy;
    }

    /// <summary>
    /// Sets the damaged database aside, and puts the prepared one in its place. If this is interrupted, the next start finds no
    /// database, and goes back to a copy again.
    /// </summary>
    /// <param name="copy">The copy that the new database was made from, for the log.</param>
    /// <param name="damage">What is wrong with the old one, for the log.</param>
    public void PutInPlace(string? copy, string damage)
    {
        string aside = string.Create(CultureInfo.InvariantCulture, $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}");
        // The database goes before its journal: without it, it could look whole, and lack what was saved last.
        foreach (string ending in _endings)
            if (File.Exists(file + ending)) File.Move(file + ending, aside + ending);
        File.Move(_unfinished, file);
        Console.Error.WriteLine($"The database {file} is damaged ({damage}). It is kept as {aside}, "
            + (copy == null ? "and an empty one is begun." : $"and {copy} takes its place."));
    }

    private static int NumberOf(string copy) =>
        int.TryParse(copy[(copy.LastIndexOf('-') + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;

    private string Name(object number) => string.Create(CultureInfo.InvariantCulture, $"{file}.copy-{number}");

    private void DeleteUnfinished()
    {
        foreach (string ending in _endings) File.Delete(_unfinished + ending);
    }

    private static bool IsGood(string copy)
    {
        try
        {
            using var connection = Database.Connect(copy);
            Database.Check(connection);
            return true;
        }
        catch (Exception error) when (error is SqliteException or InvalidDataException)
        {
            Console.Error.WriteLine($"The copy {copy} cannot be used: {error.Message}");
            return false;
        }
    }

    private void CopyChecked(string source)
    {
        DeleteUnfinished();
        Database.CreatePrivate(_unfinished);
        using var connection = Database.Connect(source);
        Database.Check(connection);
        using var copying = new SqliteCommand("VACUUM INTO $copy", connection);
        copying.Parameters.AddWithValue("$copy", _unfinished);
        copying.ExecuteNonQuery();
    }
}
