using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;

namespace Cinderhold.Packer;

/// <summary>Remembers what the content, the game's classes and the packed files looked like at the last packing, and its faults.</summary>
public sealed class Stamp
{
    private readonly string _outputFolder, _file, _inputs;

    public Stamp(string contentFolder, string outputFolder)
    {
        // Each program that packs has its own stamp, and so has each of its builds: the tests and the game take turns.
        var build = new DirectoryInfo(AppContext.BaseDirectory);
        (_outputFolder, _file) = (outputFolder, Path.Combine(outputFolder, $".{build.Parent?.Name}-{build.Name}"));
        _inputs = Digest(FilesBelow(contentFolder).Concat(build.EnumerateFiles("Cinderhold.*.dll"))
            .Select(file => $"{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}"));
    }

    /// <summary>The faults that were found then; null when anything changed since.</summary>
    public IReadOnlyList<string>? Faults() =>
        File.Exists(_file) && File.ReadAllLines(_file) is [var then, .. var faults] && then == Now() ? faults : null;

    public void Set(IEnumerable<string> faults) => File.WriteAllLines(_file, faults.Prepend(Now()));

    private static IEnumerable<FileInfo> FilesBelow(string folder) => new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories);

    private static string Digest(IEnumerable<string> lines) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', lines.Order(StringComparer.Ordinal)))));

    // Packed files count by their length alone, since another build may have written the same bytes again.
    private string Now() =>
        _inputs + Digest(FilesBelow(_outputFolder).Where(file => !file.Name.StartsWith('.')).Select(file => $"{file.FullName} {file.Length}"));
}
